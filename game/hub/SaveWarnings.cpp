#include "game/hub/SaveWarnings.hpp"

#include "engine/assets/Preferences.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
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

/// What the player has confirmed. It outlives the hub, which a restart builds anew.
struct ConfirmedWarnings {
    bool damage = false;
    bool failure = false;
};
Static<ConfirmedWarnings> confirmedWarnings;

bool IsPlayerFreeToRead(const ZSystem& hub) {
    const GameState state = hub.gameCurState();
    const bool isAtTitleMenu = state == GameState::GAME_STATE_CHECK_SAVEGAME && !hub.isGameLogoShowing;
    return (isAtTitleMenu || state == GameState::GAME_STATE_MAP) && !ZMessageBox::instance()->isMessageBoxShowing;
}

/// Only the button confirms a warning: one whose box was replaced by another comes again.
void WarnOnce(std::string_view text, bool ConfirmedWarnings::*isConfirmed) {
    if ((*confirmedWarnings).*isConfirmed || !IsPlayerFreeToRead(*ZSystem::instance())) return;
    ShowOkBox(std::string(ZUtil::GetString(text)),
              Unowned([isConfirmed] { (*confirmedWarnings).*isConfirmed = true; }));
}

}  // namespace

Routine WarnOfSaveTrouble() {
    using enum Preferences::Damage;
    while (true) {
        co_await NextFrame();
        if (const Preferences::Damage damage = Preferences::DamageFound(); damage != None)
            WarnOnce(damage == AllLost ? AllSavesLostText : EarlierSaveReadText, &ConfirmedWarnings::damage);
        if (Preferences::IsSavingFailing()) WarnOnce(CannotSaveText, &ConfirmedWarnings::failure);
    }
}

}  // namespace game
