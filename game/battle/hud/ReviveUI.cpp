#include "game/battle/hud/ReviveUI.hpp"

#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/BattleState.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/Rada.hpp"
#include "game/battle/hud/RadaController.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/UIResultControl.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// The player's death has emptied the radar, and the result screen has hidden it.
void RestoreRadar() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Show(gui->radaController);
    for (const Ref<ZombieBase> zombie : ZSystem::instance()->zombilePool->zombiesSpawned)
        if (zombie && zombie->isStartedAction) Radar()->CreateRadaEffect(zombie->Object(), 0);
}

/// From then on the battle's drops are paid and its mission is closed.
bool IsLossSettled() {
    const Ref<ControlResult> result = GuiManager::instance()->uiResultControl->GetControlResult();
    return result && result->IsSettled();
}

/// The death has ended the battle by the time that a revive comes, and the result screen has frozen it.
void TakeLossBack() {
    GuiManager::instance()->uiResultControl->DestroyThisUI();
    *ZSystem::battleState = BattleState::START;
    Player().gun->isEndBattle = false;
    SoundManager::instance()->PlayBackSound();
    Hud()->VisibleAll(true);
    RestoreRadar();
    Gameplay::instance()->ResumeSpawning();
}

}  // namespace

void ReviveUI::Describe(ClassList<ReviveUI>& it) {
    FIELDS(price, timeAlive, maxWid, priceSP, timeBack);
    METHODS(CancleClick, OkClick, VideoClick);
}

void ReviveUI::OnCreate() {
    currTime = timeAlive;
    CalculateRevive();
}

void ReviveUI::CalculateRevive() { priceSP->SetText(ZUtil::GetStringFormatNum(price)); }

void ReviveUI::Show() {
    Gameplay::instance()->PauseAllZombie();
    CancleClick();
}

void ReviveUI::Hide() {
    Object().SetOn(false);
    ZSystem::instance()->isGameAskRevive = false;
}

void ReviveUI::OnFrame() {
    if (!isCheckAutoDie) return;
    currTime -= Clock::FrameTime();
    timeBack->SetWidth(std::trunc(currTime / timeAlive * maxWid));
    if (currTime <= 0) CancleClick();
}

void ReviveUI::CancleClick() {
    SetAutoDie(false);
    Hide();
    Gameplay::instance()->Lose("KILLED");
}

void ReviveUI::OkClick() { ReSpawn(!ZSystem::instance()->IsChinaTownMap(), false); }

bool ReviveUI::HaveVideoForFreeRevive() const {
    if (isUsingAdsRevive || ZSystem::isLowMemory()) return false;
    return ZSystem::instance()->adsManager->IsVideoAdsAvailable(AdsManager::MEDIATION_TYPE::REWARDED_VIDEO,
                                                                AdsManager::MEDIATION_STATE::RESPAWN);
}

void ReviveUI::VideoClick() {
    if (!ZSystem::instance()->isNetworkAvailable()) return ShowOkBox(ZUtil::GetString(TextId::NoNetwork));
    const Ref<AdsManager> ads = ZSystem::instance()->adsManager;
    if (!ads->Show(AdsManager::TAG_POST_RESPAWN, AdsManager::MEDIATION_TYPE::REWARDED_VIDEO)) return;
    ads->SetState(AdsManager::MEDIATION_STATE::RESPAWN);
    isUsingAdsRevive = true;
}

void ReviveUI::ReSpawn(bool isUseGrenades, bool isFree) {
    if (IsLossSettled()) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    --battle->remainReviveTimeEndless;
    SetAutoDie(false);
    *isNeedPauseZB = false;
    if (!isFree && !Pay()) return;

    Hide();
    battle->ResumeAllZombie();
    hub->player->Revive(isUseGrenades);
    ++hub->endlessRebornPerMatchCounter;
    TakeLossBack();
}

bool ReviveUI::Pay() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->payMoney() < price || !hub->AddPayMoney(-price)) {
        SayGoldIsShort();
        return false;
    }
    TrackingManager::ReviveIncrease();
    hub->IncreaseTrackingTotalReviveCounter(1);
    DeltaDNATrackingMng::Transaction_BuySomethings(DNATransactionBuy::BATTLE_REBORN, hub->level(), "",
                                                   {{DNAPackageType::VIRTUAL_ITEM, "BattleRevive", "GRIND", 1}},
                                                   {{DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", "PREMIUM", price}},
                                                   -1);
    return true;
}

void ReviveUI::SayGoldIsShort() {
    const auto countOn = [this] {
        SetAutoDie(true);
        *isNeedPauseZB = true;
    };
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, ZUtil::GetString(TextId::WarningTitle),
                                  ZUtil::GetString(TextId::NotEnoughMoney), CloseBoxThen(On(this, countOn)));
}

}  // namespace game
