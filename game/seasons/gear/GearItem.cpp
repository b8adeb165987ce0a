#include "game/seasons/gear/GearItem.hpp"

#include "engine/assets/Bundle.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigGearUpgrade.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/gear/GearUI.hpp"

namespace game {

void GearItem::Describe(ClassList<GearItem>& it) {
    FIELDS(icon, level, itemName, price, forSale, selected, locked, owned, equiped, tweenupgradeeffect);
    METHODS(OnItemClick);
}

void GearItem::Init(Row<GearRecord> record, Ref<GearUI> screen) {
    gearrecord = record;
    root = screen;
    Object().name = record->iconName;
    SetSelected(false);
    Refresh();
}

GearItem::GearItemStatus GearItem::status() const {
    const UserData& player = Profile();
    const int* worn = player.gearEquiped.Find(gearrecord->gearTypeId);
    if (worn && *worn == Id()) return GearItemStatus::Equiped;
    if (player.gearInventory.Has(Id())) return GearItemStatus::Owned;
    return player.level_pvp >= gearrecord->levelUnlock ? GearItemStatus::Unlocked : GearItemStatus::Locked;
}

int GearItem::Level() const {
    const int* held = Profile().gearInventory.Find(Id());
    return held ? *held : 1;
}

int GearItem::MaxLevel() const { return ConfigManager::instance()->configGearUpgrade()->GetMaxLevel(Id()); }

void GearItem::Refresh() {
    constexpr float IconScale = 0.9f;
    if (const Ref<Bundle> bundle = *BundleUtil::pvpBundles) icon->SetAtlas(bundle->Get<Atlas>("GearAtlas"));
    icon->SetSpriteName(gearrecord->iconName);
    icon->NaturalSize();
    icon->Object().SetLocalScale(IconScale);

    const GearItemStatus now = status();
    itemName->SetText(ZUtil::GetString(gearrecord->nameId));
    level->SetText(Level() < MaxLevel() ? fmt::format("Lv.{}", Level()) : "Lv Max");
    level->Object().SetOn(IsOwned());
    locked->SetOn(now == GearItemStatus::Locked);
    owned->SetOn(now == GearItemStatus::Owned);
    equiped->SetOn(now == GearItemStatus::Equiped);
    forSale->SetOn(!IsOwned() && gearrecord->priceMedal > 0);
    price->SetText(ZUtil::GetStringFormatNum(gearrecord->priceMedal));
}

void GearItem::SetSelected(bool isSelected) {
    _selected = isSelected;
    selected->SetOn(isSelected);
}

void GearItem::PlayUpgradeEffect(Ref<Particles> effect) {
    effect->Object().SetPosition(Object().Position());
    effect->Play();
    tweenupgradeeffect->Restart();
}

void GearItem::OnItemClick() { root->OnGearClick(this); }

}  // namespace game
