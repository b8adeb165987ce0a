#include "game/seasons/worldops/RequiredGunItem.hpp"

#include <optional>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"
#include "game/shop/guns/TextIds.hpp"

namespace game {
namespace {

/// With no levels given, that of the highest.
int DamageAt(int gunId, std::optional<InfoGun::PartLevels> levels) {
    GunPowerCalculator stats(gunId, levels);
    stats.Calculate();
    return stats.damage;
}

std::string DamageLine(std::string_view textKey, int damage) {
    return ZUtil::GetString(textKey) + " " + ToText(damage);
}

}  // namespace

void RequiredGunItem::Describe(ClassList<RequiredGunItem>& it) {
    FIELDS(Type1, Type2, gunImage1, gunImage2, gunName1, gunName2, gunRegion2, minDamage2, maxDamage2);
    METHODS(OnClick);
}

void RequiredGunItem::SetUp(int type, std::string_view picName, Handler<> action) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(picName);
    Type1->SetOn(gun && type == Compact);
    Type2->SetOn(gun && type == Full);
    if (!gun) return;

    actionOnClick = std::move(action);
    if (type == Compact) return SetGeneralInfo(*gun, gunImage1, *gunName1);
    SetGeneralInfo(*gun, gunImage2, *gunName2);
    gunRegion2->SetText(ZUtil::ParseString(TextId::RegionOfGun, gun->levelUnlock));
    minDamage2->SetText(DamageLine("Min Damage", DamageAt(gun->idItem, InfoGun::PartLevels{})));
    maxDamage2->SetText(DamageLine("Max Damage", DamageAt(gun->idItem, std::nullopt)));
}

void RequiredGunItem::SetGeneralInfo(const ItemConfig& gun, Ref<GunPicture> picture, Label& name) {
    name.SetText(ZUtil::GetString(gun.idName));
    FetchGunModel(gun, On(picture, [picture, gunId = gun.idItem] { picture->Show(gunId); }), {});
}

}  // namespace game
