#include "game/seasons/worldops/WorldOpsUI.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/requirements/BattleRequireItem.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/seasons/worldops/BoxRewardModels.hpp"
#include "game/seasons/worldops/TextIds.hpp"
#include "game/seasons/worldops/WorldOpsOffers.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/mods/ModInventoryControl.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

bool IsRoomForChest() {
    for (int slot = 0; slot < ZDefine::NUM_LOOT_BOX_SLOTS; ++slot)
        if (!LootBoxManager::BoxIn(slot)) return true;
    return false;
}

}  // namespace

void WorldOpsUI::Describe(ClassList<WorldOpsUI>& it) {
    FIELDS(diffname, rewardADN, gunPicture, gunName, mixRequiredItem, gunRequiredItem, damRequiredItem, gunListPopup,
           gunRequiredItem2, gunRequiredList2, gunItem, buttonList, equipButton, equipButton_Text, damWarningPopup,
           damRequiredItem2);
    METHODS(DiffNext, DiffPre, OnPlay, SetMods_OnClick, ChestOnClick, GlobalRankingOnClick, PersonalRankingOnClick,
            SquadRankingOnClick, RequiredGunOnClick, CloseGunListPopup, EquipGunOnClick, WeaponShopOnClick,
            CloseDamageWarningPopup, UpgradeGunOnClick);
}

void WorldOpsUI::OnCreate() {
    SeasonScreen::OnCreate();
    *made = this;
}

// ---- Opening

void WorldOpsUI::Show(RankingType tabIndex) {
    Open(static_cast<int>(tabIndex));
    Run(FetchBoxRewardModels());
}

bool& WorldOpsUI::isLoginWorldOps() { return Season::Of(RegionMissionType::WorldOps).isLoggedIn; }

void WorldOpsUI::OpenAfterLogin() {
    Show(RankingType::Total);
    isLoginWorldOps() = true;
}

void WorldOpsUI::Fill() {
    SeasonScreen::Fill();
    ChangeDiff();
}

void WorldOpsUI::Refresh() {
    SeasonScreen::Refresh();
    CheckGunOffer();
    CheckBoxOffer();
}

void WorldOpsUI::CloseOverlays() {
    CloseGunListPopup();
    CloseDamageWarningPopup();
}

void WorldOpsUI::SetMods_OnClick() { GuiManager::instance()->modInventoryControl()->Show(); }

// ---- Difficulties

const WorldOpsDifficulty& WorldOpsUI::Difficulty() {
    return ZSystem::instance()->worldOpsManager().GetCurDifficutyConfig();
}

void WorldOpsUI::ChooseDiff(int step) {
    WorldOpsManager& season = ZSystem::instance()->worldOpsManager();
    const int next = season.curDiffIndex + step;
    if (next < 0 || next >= std::ssize(season.difficultys)) return;
    season.curDiffIndex = next;
    ChangeDiff();
}

void WorldOpsUI::ChangeDiff() {
    diffname->SetText(Upper(Difficulty().name));
    rewardADN->SetText(ZUtil::GetStringFormatNum(Difficulty().maxScore));
    ChangeGunRequirement();
}

// ---- Into a battle

void WorldOpsUI::OnPlay() {
    if (!RequiredGunOK()) return ShowGunListPopup();
    if (!RequiredDamageOK()) return ShowDamageWarningPopup();
    OnPlayOk();
}

void WorldOpsUI::OnPlayOk() {
    if (!HasEnergy()) return NotEnoughEnergyRequestBuyPopup(true);
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(GunInSlot(FirstSlot));
    if (!FindGunModel(*gun)) return FetchGun(*gun, On(this, &WorldOpsUI::OnPlayOk));
    if (IsRoomForChest()) return SpendEnergy();
    ZMessageBox::instance()->ShowCustom(ZMessageType::Question, NoticeTitle(), ZUtil::GetString(TextId::NoRoomForChest),
                                        CloseBoxThen(On(this, &WorldOpsUI::SpendEnergy)), ZMessageBox::Closing(),
                                        "START", "CANCEL");
}

void WorldOpsUI::AlmostReadyToPlay() {
    HideIconWaiting();
    ZSystem::instance()->worldOpsManager().StartWorldOpsMission();
}

}  // namespace game
