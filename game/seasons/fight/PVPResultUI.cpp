#include "game/seasons/fight/PVPResultUI.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Combo.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/payments/SellingAPType.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/seasons/PvPServerController.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/fight/PVPBattleReward.hpp"
#include "game/seasons/fight/PVPBattleScore.hpp"
#include "game/seasons/fight/PVPRespawnUI.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

constexpr float NarrowScale = 0.8f;
constexpr float NarrowHeight = 45;

// They can send any score, so the released program has none.
#ifdef NDEBUG
constexpr bool HasDeveloperControls = false;
#else
constexpr bool HasDeveloperControls = true;
#endif

bool IsDeveloper() { return HasDeveloperControls && ZSystem::instance()->isUseCheat; }

void EndFight(ZSystem& hub) {
    hub.isGameEnded = true;
    KillCombo()->EndCombo();
    Hud()->DisableEffect();
    Hud()->StopGunAnimation();
    SoundManager::instance()->ForceStopSoundBack();
    hub.player->gun->isEndBattle = true;
}

/// What may stand open when the time runs out.
void CloseWhatStandsOver(const BattlePlayer& fighter) {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (fighter.IsIn(BattlePlayer::STATE_DEAD)) gui->pvpRespawnUI()->Hide();
    if (gui->IsScreenActive(ScreenId::optionControllerController)) gui->Hide(gui->optionControllerController);
}

}  // namespace

void PVPResultUI::Describe(ClassList<PVPResultUI>& it) {
    FIELDS(battlescoreboard, battleReward, goBtnVideo, lbx2Cash, cheatObj, rankPoint);
    METHODS(Close, OnClickShowVideoAds, Cheat_IncPoint_OnClick, Cheat_DesPoint_OnClick);
}

void PVPResultUI::Show() {
    ZSystem& hub = *ZSystem::instance();
    const BattlePlayer& fighter = *hub.player->battlePlayer;
    isSaveResource = false;
    Object().SetOn(true);
    battlescoreboard->Show(Gameplay::instance()->GetBattlePlayers(), false);
    EndFight(hub);
    CloseWhatStandsOver(fighter);
    battleReward->ShowReward(fighter);

    GuiManager::instance()->manualScale->isScaleChanged.AddSingle(this, &PVPResultUI::AutoScale34);
    AutoScale34();
    cheatObj->SetOn(IsDeveloper());
    rankPoint->SetText("0");
    ShowAdsVideoButton();
}

void PVPResultUI::AutoScale34() {
    SceneObject& board = battlescoreboard->Object();
    wideLayout.Restore({&board});
    if (!GuiManager::instance()->manualScale->isScale) return;
    const Vec3 place = board.LocalPosition();
    board.SetLocalScale({NarrowScale, NarrowScale, 1});
    board.SetLocalPosition({place.x, NarrowHeight, place.z});
}

void PVPResultUI::ShowAdsVideoButton() {
    const bool hasVideo = ZSystem::instance()->adsManager->IsVideoAdsAvailable(
        AdsManager::MEDIATION_TYPE::REWARDED_VIDEO, AdsManager::MEDIATION_STATE::DOUBLE_CASH_PVP);
    goBtnVideo->SetOn(hasVideo);
    if (!hasVideo) return SavePvPResource();
    lbx2Cash->SetText("x2 " + ZUtil::GetString("Medal"));
}

/// Waits for the video that may be watched, since the server is told of the medals too.
void PVPResultUI::SavePvPResource() {
    if (!std::exchange(isSaveResource, true)) PVPBattleReward::AddPvPResource();
}

void PVPResultUI::OnClickShowVideoAds() {
    TrackingManager::LogImpressedByAds(TrackingManager::IMPRESSADS_TYPE::DOUBLE_CASH_PVP,
                                       TrackingManager::IMPRESSADS_RESULT::WATCHED, TrackingManager::LogDashboard::ALL);
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->isNetworkAvailable()) return ShowOkBox(ZUtil::GetString(TextId::NoNetwork));
    if (hub->adsManager->Show(AdsManager::TAG_POST_VICTORY, AdsManager::MEDIATION_TYPE::REWARDED_VIDEO))
        hub->adsManager->SetState(AdsManager::MEDIATION_STATE::DOUBLE_CASH_PVP);
}

void PVPResultUI::DoubleReward() {
    if (isSaveResource || !goBtnVideo->IsOn()) return;
    goBtnVideo->SetOn(false);
    battleReward->DoubleReward();
}

void PVPResultUI::Close() {
    Object().SetOn(false);
    GuiManager::instance()->autoShowQ = true;
    ControlMap2D::instance()->ActiveAPBar(SellingAPType::OFFLINE);
    ZSystem::instance()->SwitchState(GameState::GAME_STATE_LOADING_MAP);
    if (const int madeUp = ParseWhole(rankPoint->Text()).value_or(0); IsDeveloper() && madeUp > 0)
        PvPServerController::PVPRequest_PushScore(madeUp, 0, 0);
    SavePvPResource();
}

// ---- For developers

void PVPResultUI::Cheat_IncPoint_OnClick() {
    if (IsDeveloper()) rankPoint->SetText(ToText(ParseWhole(rankPoint->Text()).value_or(0) + 1));
}

void PVPResultUI::Cheat_DesPoint_OnClick() {
    if (IsDeveloper()) rankPoint->SetText(ToText(ParseWhole(rankPoint->Text()).value_or(0) - 1));
}

}  // namespace game
