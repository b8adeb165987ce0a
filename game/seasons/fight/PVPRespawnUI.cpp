#include "game/seasons/fight/PVPRespawnUI.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/fight/PVPBattleScore.hpp"
#include "game/seasons/fight/TextIds.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float SecondsOfCountdown = 10;
constexpr int PriceOfRespawn = 10;  ///< gold

void SwitchHud(bool isOn) {
    if (const Ref<MainUIEvent> hud = Hud()) hud->Object().SetOn(isOn);
}

}  // namespace

void PVPRespawnUI::Describe(ClassList<PVPRespawnUI>& it) {
    FIELDS(contentObj, battlescoreboard, lbtimeRespawn, lbtimeRemain);
    METHODS(OnRespawnClick, OnClickIGM);
}

void PVPRespawnUI::Show() {
    timerespawn = SecondsOfCountdown;
    SwitchHud(false);
    contentObj->SetOn(true);
    battlescoreboard->Show(Gameplay::instance()->GetBattlePlayers(), true);
    *isShow = true;
    ShowTimes();
}

void PVPRespawnUI::Hide() {
    *isShow = false;
    SwitchHud(true);
    contentObj->SetOn(false);
}

void PVPRespawnUI::OnFrame() {
    if (!*isShow) return;
    timerespawn -= Clock::FrameTime();
    ShowTimes();
    if (timerespawn > 0) return;
    Hide();
    // It can only be about the respawn that has now come by itself.
    if (ZMessageBox::instance()->isMessageBoxShowing) ZMessageBox::instance()->Hide();
}

void PVPRespawnUI::ShowTimes() {
    const int toRespawn = Whole(timerespawn);
    if (respawnWatch.HasChanged(Duration::FromSeconds(toRespawn))) ShowCountdown(toRespawn);

    const int toEnd = std::max(0, Whole(Gameplay::instance()->challengeChecker()->SurviveTime()));
    if (remainWatch.HasChanged(Duration::FromSeconds(toEnd))) lbtimeRemain->SetText(ZUtil::SecondToShortString(toEnd));
}

/// In the middle of a fight, so it reuses the text's memory.
void PVPRespawnUI::ShowCountdown(int seconds) {
    constexpr std::string_view Placeholder = "{0}";
    countdown = ZUtil::GetString(TextId::RespawnCountdown);
    if (const std::size_t at = countdown.find(Placeholder); at != std::string::npos)
        countdown.replace(at, Placeholder.size(), ToText(seconds));
    lbtimeRespawn->SetText(countdown);
}

void PVPRespawnUI::OnRespawnClick() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.payMoney() < PriceOfRespawn) {
        return ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, ZUtil::GetString(TextId::WarningTitle),
                                             ZUtil::GetString(TextId::NotEnoughMoney), ZMessageBox::Closing());
    }
    if (!hub.AddPayMoney(-PriceOfRespawn)) return;
    Hide();
    hub.player->battlePlayer->RespawnNow();
}

void PVPRespawnUI::OnClickIGM() {
    GuiManager::instance()->Open(ScreenId::optionControllerController);
    ZSystem::instance()->SwitchState(GameState::GAME_STATE_IGM);
    contentObj->SetOn(false);
}

}  // namespace game
