#include "game/seasons/pvp/PVPInfo.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/fight/PVPMatchingPlayer.hpp"
#include "game/seasons/pvp/PVPGunItem.hpp"
#include "game/seasons/pvp/PVPGunSlot.hpp"
#include "game/shop/guns/ControlShop.hpp"

namespace game {
namespace {

/// In the order in which the player got them.
std::vector<int> OwnedGuns(NewGunType type) {
    std::vector<int> guns;
    for (const auto& [gunId, level] : Profile().inventory) {
        const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
        if (gun && NewGunType{gun->gunType} == type) guns.push_back(gunId);
    }
    return guns;
}

void FillNewSlot(NewGunType type) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->userData->equipedPVPItems.Has(SlotFor(type))) return;
    if (const std::vector<int> guns = OwnedGuns(type); !guns.empty()) hub->EquipedPVPItems(SlotFor(type), guns.front());
}

}  // namespace

void PVPInfo::Describe(ClassList<PVPInfo>& it) {
    FIELDS(contentInfo, matchingPlayer, popupChoiceGun, gun_Rifle, gun_ShotGun, gunItem, gunList, gunScrollView,
           noGuns);
    METHODS(OnClickEquipGunShotgun, OnClickEquipGunRifle, OnClickExitEquipGun, OnClickGunShop);
}

/// The player may come back from the shop with other guns. A matching that another screen has covered goes on.
void PVPInfo::OnEnable() {
    if (matchingPlayer->stateMatching == PVPMatchingPlayer::state::NONE) Init();
}

void PVPInfo::Init() {
    ShowGuns(true);
    popupChoiceGun->SetOn(false);
    FillNewSlot(NewGunType::Riffle);
    FillNewSlot(NewGunType::ShotGun);
    gun_Rifle->SetDamInfo();
    gun_ShotGun->SetDamInfo();
}

void PVPInfo::MatchingPlayer() {
    ShowGuns(false);
    matchingPlayer->Init();
}

/// The matching has begun the fight, or could not go on.
void PVPInfo::OnFrame() {
    if (!contentInfo->IsOn() && matchingPlayer->stateMatching == PVPMatchingPlayer::state::NONE) ShowGuns(true);
}

void PVPInfo::ShowGuns(bool isShown) {
    contentInfo->SetOn(isShown);
    matchingPlayer->Object().SetOn(!isShown);
}

// ---- The list of guns

void PVPInfo::ShowListGunEquip(NewGunType gunType) {
    curGunType = gunType;
    popupChoiceGun->SetOn(true);

    const int slotID = SlotFor(gunType);
    const std::vector<int> guns = OwnedGuns(gunType);
    noGuns->SetOn(guns.empty());
    std::size_t chosen = 0;
    for (std::size_t index = 0; index < guns.size(); ++index) {
        if (guns[index] == GunInPvPSlot(slotID)) chosen = index;
        const Ref<PVPGunItem> item = ListItem(index);
        item->Object().SetOn(true);
        item->Init(guns[index], slotID);
    }
    for (std::size_t index = guns.size(); index < gunItemData.size(); ++index)
        gunItemData[index]->Object().SetOn(false);

    gunList->LayOut();
    gunScrollView->SetBarValue(guns.size() > 1 ? static_cast<float>(chosen) / static_cast<float>(guns.size() - 1) : 0);
}

Ref<PVPGunItem> PVPInfo::ListItem(std::size_t index) {
    if (index == gunItemData.size()) gunItemData.push_back(Scenes::Copy(gunItem, gunList->Object())->Get<PVPGunItem>());
    return gunItemData[index];
}

void PVPInfo::OnClickEquipGun(int gunID, int slotID) {
    ZSystem::instance()->EquipedPVPItems(slotID, gunID);
    (slotID == ShotgunSlot ? gun_ShotGun : gun_Rifle)->SetDamInfo();
    OnClickExitEquipGun();
}

void PVPInfo::OnClickExitEquipGun() {
    popupChoiceGun->SetOn(false);
    curGunType = NewGunType::Unknown;
}

void PVPInfo::OnClickGunShop() {
    if (curGunType == NewGunType::Unknown) return;
    ControlShop::ShowShop();
    ControlShop::instance()->SetGunTab(curGunType, false);
    OnClickExitEquipGun();
}

}  // namespace game
