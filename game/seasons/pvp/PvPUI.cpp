#include "game/seasons/pvp/PvPUI.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/seasons/gear/GearManager.hpp"
#include "game/seasons/gear/GearUI.hpp"
#include "game/seasons/pvp/PVPInfo.hpp"
#include "game/seasons/pvp/PvPLoadout.hpp"
#include "game/seasons/pvp/TextIds.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/seasons/tiers/PersonalTierRankingUI.hpp"
#include "game/seasons/tiers/TierRankingRewardPopup.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

void PvPUI::Describe(ClassList<PvPUI>& it) {
    FIELDS(contentPVPInfo, gearPoint, rankIcon, btnStartBattle);
    METHODS(OnPlay, OnClickOpenGear, GlobalRankingOnClick, PersonalRankingOnClick);
}

// ---- Opening and closing

void PvPUI::OnCreate() {
    SeasonScreen::OnCreate();
    GearManager::Instance().InitFirstGearForUser();
}

void PvPUI::Show(PvPTabIndex tabIndex) {
    btnStartBattle->SetOn(true);
    Open(static_cast<int>(tabIndex));
}

bool& PvPUI::isLoginPvP() { return Season::Of(RegionMissionType::PvP).isLoggedIn; }

void PvPUI::OpenAfterLogin() {
    Show(PvPTabIndex::Total);
    isLoginPvP() = true;
}

void PvPUI::Hide() {
    if (stateMatching == PVPMatchingPlayer::state::NONE) SeasonScreen::Hide();
}

void PvPUI::Refresh() {
    SeasonScreen::Refresh();
    gearPoint->SetText(ToText(GearManager::Instance().GetTotalGearPoint()));
    rankIcon->InitIcon(ZSystem::instance()->level_pvp());
}

void PvPUI::OnClickOpenGear() { GuiManager::instance()->gearUI()->Show(); }

// ---- Into a fight

void PvPUI::OnPlay() {
    if (!PvPGunRow(ShotgunSlot) || !PvPGunRow(RifleSlot)) return ShowOkBox(ZUtil::GetString(TextId::BothGunsNeeded));
    if (!ZSystem::instance()->pvpManager().CanFight())
        return ShowOkBox(ZUtil::GetString(TextId::NeedsServerConnection));
    OnPlayOk();
}

void PvPUI::OnPlayOk() {
    if (!HasEnergy()) return NotEnoughEnergyRequestBuyPopup(true);
    for (const int slot : {ShotgunSlot, RifleSlot}) {
        const Row<ItemConfig> gun = PvPGunRow(slot);
        if (!FindGunModel(*gun)) return FetchGun(*gun, On(this, &PvPUI::OnPlayOk));
    }
    SpendEnergy();
}

void PvPUI::AlmostReadyToPlay() {
    HideIconWaiting();
    btnStartBattle->SetOn(false);
    ZSystem::instance()->pvpManager().StartPvPMission();
}

void PvPUI::OnFrame() {
    SeasonScreen::OnFrame();
    UpdateMatchingPvP();
}

void PvPUI::UpdateMatchingPvP() {
    using enum PVPMatchingPlayer::state;
    const PVPMatchingPlayer::state now = contentPVPInfo->matchingPlayer->stateMatching;
    if (std::exchange(stateMatching, now) == now) return;
    btnBack->SetOn(now == NONE);
    if (now != ERROR) return;
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Warning!", ZUtil::GetString(TextId::NeedsServerConnection),
                                  CloseBoxThen(On(this, &PvPUI::Hide)));
}

}  // namespace game
