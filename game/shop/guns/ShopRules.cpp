#include "game/shop/guns/ShopRules.hpp"

#include <algorithm>

#include "game/battle/player/GunInfos.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {
namespace {

constexpr int OwnLook = 0;  ///< the skin whose counter holds the pieces of the gun itself

bool HasRifle() {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    return std::ranges::any_of(Profile().inventory, [&](const auto& owned) {
        const Row<ItemConfig> gun = guns->GetConfigByID(owned.key);
        return gun && NewGunType{gun->gunType} == NewGunType::Riffle;
    });
}

}  // namespace

GunPrice GunPrice::Of(int priceType, int amount) {
    using enum PriceType;
    return {PriceType{priceType} == PriceTypeGame ? PriceTypeGame : PriceTypePay, amount};
}

bool CheckAffordable(GunPrice price) {
    ZSystem& hub = *ZSystem::instance();
    if (hub.CanPay(price.currency, price.amount)) return true;
    hub.ShowNotEnough(price.currency, price.amount);
    return false;
}

GunPrice ShopPriceOf(const ItemConfig& gun) {
    const GunPrice price = GunPrice::Of(gun.priceType, gun.price);
    if (gun.idItem != GunInfos::MP5 || HasRifle()) return price;
    return {price.currency, std::min(price.amount, ZSystem::instance()->gameMoney())};
}

GunPrice UnlockPriceOf(const ItemConfig& gun) {
    const bool isOnSale = ZSystem::instance()->IsGunSale(gun.idItem);
    return GunPrice::Of(gun.priceTypeUnlock, isOnSale ? gun.priceSale : gun.priceUnlock);
}

std::string DiscountText(float fullPrice, float salePrice) {
    return fullPrice > 0 ? ToText(Whole(100. * (fullPrice - salePrice) / fullPrice)) + "%" : "";
}

bool IsCraftedOnly(const ItemConfig& gun) { return gun.levelUnlock < 0; }

GunPieces GunPieces::Of(int gunId) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    const Row<UpgradeWeaponRecord> row = PlainGun(gunId);
    if (!gun || !row || !IsCraftedOnly(*gun)) return {};
    const SkinData* skins = Profile().gunSkinData.Find(gun->picName);
    return {skins ? skins->GetPart(OwnLook) : 0, row->price};
}

void GunPieces::Take(int gunId, int amount) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    Profile().gunSkinData[gun->picName].AddPart(OwnLook, -amount);
}

bool IsOfLaterRegion(const ItemConfig& gun) {
    return ZSystem::instance()->regionManager().curActiveRegion < gun.levelUnlock;
}

std::string ShownNameOf(int gunId) {
    const std::string& name = ZUtil::GetString(GunSkinManager::GetNameID(gunId, GunSkinManager::WornSkinIndex(gunId)));
    return Contains(name, "E:") ? "?" : name;
}

int PartLevelOf(int gunId, GunPartType part) {
    const Row<InfoGun> gun = Profile().GetInfoGunById(gunId);
    return gun ? std::clamp(gun->LevelOf(part), 0, PartsOfGun(gunId)->NumPartLevels(part)) : 0;
}

Delivery Delivery::Of(int gunId, GunPartType part) {
    const UserData::Deliveries* deliveries = Profile().upgradeDeliveryTime.Find(gunId);
    const std::int64_t* arrival = deliveries ? deliveries->Find(part) : nullptr;
    if (!arrival || *arrival < 0) return {};
    return {*arrival == 0 ? State::Arrived : State::Running, *arrival};
}

GunPartType ArrivedPartOf(int gunId) {
    GunPartType arrived = GunPartType::Total;
    if (const UserData::Deliveries* deliveries = Profile().upgradeDeliveryTime.Find(gunId)) {
        for (const auto& [part, arrival] : *deliveries)
            if (arrival == 0) arrived = part;
    }
    return arrived;
}

}  // namespace game
