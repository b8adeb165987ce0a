#include "game/framework/ZUtil.hpp"
#include "game/hub/GunRecords.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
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
    PENDING("reports BULLETS, at the table's price, to Transaction_BuySomethings and AmmoGun to QuestManager::Counter");
}

}  // namespace game
