#include "game/hub/SaveWarnings.hpp"

#include <utility>

#include "engine/assets/Preferences.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/UIResultControl.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::string_view EarlierSaveReadText =
    "Your latest save was damaged, so the one before it was loaded. Your last steps may be missing.";
constexpr std::string_view AllSavesLostText =
    "Your save was damaged and could not be loaded. The damaged file is kept in the game's data folder.";
constexpr std::string_view CannotSaveText =
    "Your progress cannot be saved. Check that the disk has room and can be written to. The game will keep trying.";
constexpr std::string_view LastSaveFailedWording =
    "Your last steps could not be saved. Check that the disk has room and can be written to.";

/// The damage that the player has not confirmed yet, as a `Preferences::Damage`.
constexpr std::string_view UnreadDamageKey = "unreadSaveDamage";

/// What this run has dealt with. It outlives the hub, which a restart builds anew.
struct Done {
    bool isDamageNoted = false;
    bool isFailureConfirmed = false;
};
Static<Done> done;

/// The first save sets a damaged file aside, so that the next start finds nothing wrong.
void NoteDamage() {
    const Preferences::Damage damage = Preferences::DamageFound();
    if (damage == Preferences::Damage::None || std::exchange(done->isDamageNoted, true)) return;
    Preferences::Set(UnreadDamageKey, static_cast<int>(damage));
    Preferences::Save();
}

void ForgetDamage() {
    Preferences::Delete(UnreadDamageKey);
    Preferences::Save();
}

bool IsResultShown() {
    const Ref<UIResultControl> screen = GuiManager::instance()->uiResultControl;
    const Ref<ControlResult> result = screen ? screen->GetControlResult() : nullptr;
    return result && result->IsPromptShown();
}

bool IsPlayerFreeToRead(const ZSystem& hub) {
    if (ZMessageBox::instance()->isMessageBoxShowing) return false;
    const GameState state = hub.gameCurState();
    const bool isAtTitleMenu = state == GameState::GAME_STATE_CHECK_SAVEGAME && !hub.isGameLogoShowing;
    return isAtTitleMenu || state == GameState::GAME_STATE_MAP || IsResultShown();
}

/// Only the button confirms a warning: one whose box was replaced by another comes again.
void Warn(std::string_view text, void (*confirm)()) {
    if (IsPlayerFreeToRead(*ZSystem::instance())) ShowOkBox(ZUtil::GetString(text), Unowned(confirm));
}

}  // namespace

Routine WarnOfSaveTrouble() {
    NoteDamage();
    while (true) {
        co_await NextFrame();
        if (const int damage = Preferences::Get<int>(UnreadDamageKey))
            Warn(damage == static_cast<int>(Preferences::Damage::AllLost) ? AllSavesLostText : EarlierSaveReadText,
                 ForgetDamage);
        if (Preferences::IsSavingFailing() && !done->isFailureConfirmed)
            Warn(CannotSaveText, [] { done->isFailureConfirmed = true; });
    }
}

std::string LastSaveFailedText() {
    return ZSystem::instance() ? ZUtil::GetString(LastSaveFailedWording) : std::string(LastSaveFailedWording);
}

}  // namespace game
