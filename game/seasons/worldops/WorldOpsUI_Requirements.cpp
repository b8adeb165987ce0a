#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/RequiredGunClass.hpp"
#include "game/missions/requirements/BattleRequireItem.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/WorldOpsDifficulty.hpp"
#include "game/seasons/worldops/GunRule.hpp"
#include "game/seasons/worldops/RequiredGunItem.hpp"
#include "game/seasons/worldops/WorldOpsUI.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {
namespace {

Row<ConfigWeapon> Guns() { return ConfigManager::instance()->configItem(); }

/// None when the player's hands are empty.
Row<ItemConfig> EquippedGun() { return Guns()->GetConfigByID(GunInSlot(FirstSlot)); }

bool IsOwned(const ItemConfig& gun) { return Profile().guns().Has(gun.idItem); }

/// The word stands beside the class's sign, as the table has it.
void ShowGunClass(BattleRequireItem& row, const WorldOpsDifficulty& difficulty, Handler<> onTap) {
    if (const Row<ItemConfig> gun = EquippedGun())
        row.SetUp(ClassRequirement(difficulty, *gun), false, std::move(onTap));
    row.lbvalue->SetText(difficulty.gunType);
}

void ShowDamage(BattleRequireItem& row, const WorldOpsDifficulty& difficulty, bool isMet, Handler<> onTap) {
    const auto status = isMet ? BattleRequirementStatus::Pass : BattleRequirementStatus::Warning;
    const auto damage = static_cast<float>(difficulty.damageRequired);
    row.SetUp({BattleRequirementType::Pow_Damage, status, damage}, false, std::move(onTap));
}

}  // namespace

// ---- The rules, and their rows on the screen

bool WorldOpsUI::RequiredGunOK() const {
    const Row<ItemConfig> gun = EquippedGun();
    return gun && IsGunAllowed(Difficulty(), *gun);
}

bool WorldOpsUI::RequiredDamageOK() const { return DamageOfGun(GunInSlot(FirstSlot)) >= Difficulty().damageRequired; }

void WorldOpsUI::ChangeGunRequirement() {
    const Row<ItemConfig> gun = EquippedGun();
    gunPicture->Show(GunInSlot(FirstSlot), GunSkinManager::WornSkinIndex(GunInSlot(FirstSlot)));
    gunName->SetText(gun ? ZUtil::GetString(gun->idName) : "");

    const bool needsListedGun = Difficulty().gunType.empty() && !Difficulty().listGunName.empty() && !RequiredGunOK();
    mixRequiredItem->SetOn(needsListedGun);
    gunRequiredItem->Object().SetOn(!needsListedGun);
    ShowGunClass(*gunRequiredItem, Difficulty(), On(this, &WorldOpsUI::RequiredGunOnClick));
    ShowDamage(*damRequiredItem, Difficulty(), RequiredDamageOK(), On(this, &WorldOpsUI::RequiredDamageOnClick));
}

void WorldOpsUI::RequiredGunOnClick() {
    if (!RequiredGunOK()) ShowGunListPopup();
}

void WorldOpsUI::RequiredDamageOnClick() {
    if (!RequiredGunOK()) return ShowGunListPopup();
    if (!RequiredDamageOK()) ShowDamageWarningPopup();
}

// ---- The popup for a gun that is not allowed

void WorldOpsUI::ShowGunListPopup() {
    suggestedGunId = NoGun;
    const bool asksForGun = !IsOpenToAllGuns(Difficulty()), hasList = !Difficulty().listGunName.empty();
    gunRequiredItem2->Object().SetOn(asksForGun && !hasList);
    gunRequiredList2->Object().SetOn(asksForGun && hasList);
    gunListPopup->SetOn(true);
    if (hasList)
        ShowRequiredGuns();
    else
        SuggestGunOfClass();

    const Row<ItemConfig> suggested = Guns()->GetConfigByID(suggestedGunId);
    equipButton->SetOn(static_cast<bool>(suggested));
    equipButton_Text->SetText(suggested ? ZUtil::GetString("EQUIP") + "\n" + ZUtil::GetString(suggested->idName) : "");
    buttonList->LayOut();
}

/// Of several that the player owns, the last is suggested.
void WorldOpsUI::ShowRequiredGuns() {
    constexpr float CardPitch = 250;
    SceneObject& list = gunRequiredList2->Object();
    for (const Ref<SceneObject> card : list.Children()) card->DestroyNow();

    const std::vector<std::string>& names = Difficulty().listGunName;
    float x = -CardPitch / 2 * static_cast<float>(names.size() - 1);
    for (const std::string& name : names) {
        const Ref<SceneObject> card = Scenes::Copy(gunItem, list);
        card->SetLocalPosition({x, 0, 0});
        card->Get<RequiredGunItem>()->SetUp(RequiredGunItem::Full, name, {});
        x += CardPitch;
        const Row<ItemConfig> gun = Guns()->GetConfigByName(name);
        if (gun && IsOwned(*gun)) suggestedGunId = gun->idItem;
    }
    gunRequiredList2->Reset();
}

/// The best that the player owns: the table begins with the weakest.
void WorldOpsUI::SuggestGunOfClass() {
    ShowGunClass(*gunRequiredItem2, Difficulty(), {});
    const RequiredGunClass* wanted = RequiredGunClass::Named(Difficulty().gunType);
    if (!wanted) return;
    for (const Row<ItemConfig> gun : *Guns())
        if (NewGunType{gun->gunType} == wanted->gunType && IsOwned(*gun)) suggestedGunId = gun->idItem;
}

void WorldOpsUI::EquipGunOnClick() {
    if (suggestedGunId == NoGun) return;
    CloseGunListPopup();
    ZSystem::instance()->EquipedItems(FirstSlot, suggestedGunId);
    ZSystem::instance()->SaveChange();
    ChangeGunRequirement();
}

void WorldOpsUI::WeaponShopOnClick() {
    CloseGunListPopup();
    if (const std::vector<std::string>& names = Difficulty().listGunName; !names.empty()) {
        if (const Row<ItemConfig> gun = Guns()->GetConfigByName(names.front()))
            ControlShop::ShowShop(gun->idItem, false, false);
        return;
    }
    ControlShop::ShowShop();
    if (const RequiredGunClass* wanted = RequiredGunClass::Named(Difficulty().gunType))
        ControlShop::instance()->SetGunTab(wanted->gunType, false);
}

// ---- The popup for a gun that is too weak

void WorldOpsUI::ShowDamageWarningPopup() {
    ShowDamage(*damRequiredItem2, Difficulty(), RequiredDamageOK(), {});
    damWarningPopup->SetOn(true);
}

void WorldOpsUI::UpgradeGunOnClick() {
    CloseDamageWarningPopup();
    ControlShop::ShowShop(GunInSlot(FirstSlot), false, false);
    ControlShop::instance()->ShowUpgradePart(true, {}, GunPartType::Ammo);
}

}  // namespace game
