#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

Colour ColourOfCount(int count) { return count >= 1 ? GuiPayment::colorHaveBoost : GuiPayment::colorEmpty; }

/// The sign for "for good" when it is owned; else "x" and its trial battles.
void ShowLastingBoost(BoostItems boost, Label& count, Label& times, Sprite& infinity) {
    const ZSystem& hub = *ZSystem::instance();
    const bool isOwned = hub.GetRemainBoostItemValue(boost) >= 1;
    const int trials = hub.GetTimeOfTrialBoost(boost);
    infinity.Object().SetOn(isOwned);
    infinity.SetColour(isOwned ? GuiPayment::colorHaveBoost : GuiPayment::colorEmpty);
    times.SetText(isOwned ? "" : "x");
    times.SetColour(ColourOfCount(trials));
    count.SetText(isOwned ? "" : ToText(trials));
    count.SetColour(ColourOfCount(trials));
}

void ShowCountedBoost(BoostItems boost, Label& count) {
    const int* stock = Profile().inventoryBoostItem.Find(boost);
    count.SetText(stock ? ToText(*stock) : "");
    count.SetColour(ColourOfCount(stock ? *stock : 0));
}

}  // namespace

void GuiPayment::AidKitCountChange() { textAidKitCount->SetText(ToText(ZSystem::instance()->aidKitCount())); }

void GuiPayment::GrenadesCountChange() { textGrenadesCount->SetText(ToText(ZSystem::instance()->grenadesCount())); }

void GuiPayment::PvPMedalChange() {
    textMedalCount->SetText(ZUtil::GetStringFormatNum(ZSystem::instance()->pvpMedal()));
}

void GuiPayment::InventoryBoostItemChange() {
    using enum BoostItems;
    ShowLastingBoost(NoLimitBullet, *textBoost1, *goXBoost1InfiBullet, *spBoost1Infi);
    ShowLastingBoost(NeverReload, *textBoost2, *goXBoost2NoReload, *spBoost2Infi);
    ShowCountedBoost(IncreaseDamage50, *textBoost3);
    ShowCountedBoost(IncreaseFireSpeed30, *textBoost4);
    ShowLastingBoost(DoubleGold, *textBoost5, *goXBoost5DoubleCash, *spBoost5Infi);
    ShowCountedBoost(DoubleXP, *textBoost6);
    ShowCountedBoost(DoubleFatalRate, *textBoost7);
    ShowLastingBoost(NeverRepair, *textBoost8, *goXBoost8NeverRepair, *spBoost8Infi);
}

void GuiPayment::ShowBoostSale() {
    lbSaleOfBoost->SetText(BoostItems{ZSystem::instance()->idBoostSale()} == BoostItems::None ? "" : "Sale");
}

}  // namespace game
