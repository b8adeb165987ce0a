#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

PriceType CurrencyOfBullets(const UpgradeWeaponRecord& gun) {
    const bool isCash = static_cast<PriceType>(gun.ammoPriceType) == PriceType::PriceTypeGame;
    return isCash ? PriceType::PriceTypeGame : PriceType::PriceTypePay;
}

bool IsInCrossbowBattle(const ZSystem& hub) {
    using enum MissionType;
    const MissionType kind = hub.missiontype;
    return hub.gameCurState() == GameState::GAME_STATE_ACTION_PHRASE &&
           (kind == CrossbowEventTrialTarget || kind == CrossbowEventTrialZombie || kind == CrossbowEventTrialBullseye);
}

void SayMoneyIsShort() {
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, ZUtil::GetString(TextId::WarningTitle),
                                  ZUtil::GetString(TextId::NotEnoughMoney), ZMessageBox::Closing());
}

/// Analytics hear the table's price, also for a clip that was free.
void ReportClip(int gunId, const UpgradeWeaponRecord& gun, int rank) {
    const Row<ItemConfig> item = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    const char* currency = CurrencyOfBullets(gun) == PriceType::PriceTypeGame ? "GAME_CASH" : "GOLD";
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::BULLETS, rank, "",
        {{DNAPackageType::ITEM, "Ammo_" + (item ? item->picName : ""), "PREMIUM", gun.clipSize()}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, currency, "PREMIUM", gun.ammoPrice}}, -1);
}

}  // namespace

int ZSystem::GetCurBulletGun(int idGun) {
    const Row<UpgradeWeaponRecord> gun = PlainGun(idGun);
    return gun ? gun->clipSize() : 0;
}

void ZSystem::AddBulletGun(int idGun, int bulletAdd) {
    int& stock = userData->ammoInventory[idGun];
    stock = Add(stock, bulletAdd);
    AmmoChange.Raise();
}

bool ZSystem::CheckCanBuySomeBullet(int idItem) const {
    const Row<UpgradeWeaponRecord> gun = PlainGun(idItem);
    return gun && CanPay(CurrencyOfBullets(*gun), gun->ammoPrice);
}

void ZSystem::BuySomeBullet(int idItem) {
    const Row<UpgradeWeaponRecord> gun = PlainGun(idItem);
    if (!gun) return;

    const int price = IsInCrossbowBattle(*this) ? 0 : gun->ammoPrice;
    if (!CanPay(CurrencyOfBullets(*gun), price)) return SayMoneyIsShort();
    Pay(CurrencyOfBullets(*gun), price);
    AddBulletGun(idItem, gun->clipSize());
    ReportClip(idItem, *gun, level());
    QuestManager::Counter(QuestType::AmmoGun, idItem);
}

}  // namespace game
