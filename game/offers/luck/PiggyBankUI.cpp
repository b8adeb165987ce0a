#include "game/offers/luck/PiggyBankUI.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/luck/TextIds.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr float SecondsOfFlight = 0.75f;
constexpr float SecondsUntilLastCoinLeaves = 1.5f;
constexpr int MostCoins = 60;

/// None when the table is empty.
Row<ConfigPiggyBankRecord> CurrentPig() {
    const int level = Profile().piggyBank_PigLevel;
    return ConfigManager::instance()->configPiggyBankInfo()->GetPiggyBankInfoByLevel(level);
}

bool FillsPiggyBank(RegionMissionType kind) {
    using enum RegionMissionType;
    return kind == Main || kind == Special || kind == Farm;
}

}  // namespace

void PiggyBankUI::Describe(ClassList<PiggyBankUI>& it) {
    FIELDS(PiggyIcon, PiggyPopup, PiggyIcon_GoldNum, PiggyIcon_GoldTweenScale, PiggyIcon_TransBG, PiggyIcon_GoldIcon,
           PiggyIcon_PosSource, PiggyIcon_PosTarget, PiggyIcon_Full, PiggyPopup_GoldNum, PiggyPopup_Text,
           PiggyPopup_Story, price, PiggyPopup_TweenScale);
    METHODS(Init, IconPiggy_OnClick, PopupPiggy_CloseButton_OnClick, PopupPiggy_OpenButton_OnClick);
}

void PiggyBankUI::Init() {
    // A battle that is left before its result is settled, and fills the bank, while the map loads.
    LoadingManager::instance()->LoadingSceneEnd.Add(this, &PiggyBankUI::Hide);
    Hide();
}

void PiggyBankUI::Check() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!RegionManager::IsPiggyBankUnlock() || !FillsPiggyBank(hub->GetCurRegionMissionType()) || !hub->IsWin()) return;
    // A purchase that lies far ahead was made before the clock was put back.
    const double daysSincePurchase = std::abs((Clock::Local() - Date{hub->userData->piggyBank_BuyingTime}).TotalDays());
    if (const auto pig = CurrentPig(); pig && daysSincePurchase > pig->ShowingDayDistance) Show();
}

void PiggyBankUI::Show() {
    UserData& profile = Profile();
    const ConfigPiggyBankRecord& pig = *CurrentPig();
    PreGoldNum = profile.piggyBank_CurGoldAmount();
    profile.piggyBank_CurStep = Add(profile.piggyBank_CurStep, 1);
    CurGoldNum = profile.piggyBank_CurGoldAmount();

    Object().SetOn(true);
    PiggyPopup_GoldNum->SetText(ZUtil::GetStringFormatNum(CurGoldNum));
    PiggyPopup_Text->SetText(ZUtil::GetString(CurGoldNum < pig.GoldMax ? "PIGGY BANK" : "PIGGY BANK IS FULL"));
    PiggyPopup_Story->SetText(ZUtil::ParseString(TextId::PiggyBankStory, ZUtil::GetStringFormatNum(pig.GoldMax)));
    PiggyIcon_Full->SetOn(CurGoldNum >= pig.GoldMax);
    price->SetText(PaymentController::GetLocalizedPrice(pig.PurchaseID, ToText(pig.Price)));

    const bool isPopup = pig.CanShowPiggyBankPopup(profile.piggyBank_CurStep);
    ShowAs(isPopup);
    if (!isPopup && PreGoldNum < CurGoldNum) LetCoinsFly(std::min(pig.GoldPerStep, MostCoins));
}

void PiggyBankUI::Hide() {
    RemoveAllGoldIconClone();
    Object().SetOn(false);
}

void PiggyBankUI::ShowAs(bool isPopup) {
    RemoveAllGoldIconClone();
    ShowIconGold(CurGoldNum);
    PiggyIcon->SetOn(!isPopup);
    PiggyPopup->SetOn(isPopup);
    if (isPopup) PiggyPopup_TweenScale->Restart();
}

void PiggyBankUI::PopupPiggy_OpenButton_OnClick() {
    PaymentController::instance()->purchaseItemClick(static_cast<PurchaseItems>(CurrentPig()->PurchaseID));
}

void PiggyBankUI::LetCoinsFly(int count) {
    ShowIconGold(PreGoldNum);
    PiggyIcon_TransBG->SetOn(true);
    for (int index = 0; index < count; ++index) {
        const float delay = SecondsUntilLastCoinLeaves * static_cast<float>(index) / static_cast<float>(count);
        const Ref<SceneObject> coin = Scenes::Copy(PiggyIcon_GoldIcon, PiggyIcon_GoldIcon->Parent());
        coin->SetPosition(PiggyIcon_PosSource->Position());
        coin->SetOn(true);
        flyingCoins.push_back(coin);

        const Ref<TweenAlpha> fadeIn = WidgetTween::Of<TweenAlpha>(coin, SecondsOfFlight);
        fadeIn->delay = delay;
        fadeIn->Restart();
        Tween::Position(
            coin, PiggyIcon_PosTarget->Position(), SecondsOfFlight,
            {.delay = delay, .onRealTime = true, .done = On(this, [this, coin] { DestroyGoldIcon(coin); })});
    }
}

void PiggyBankUI::DestroyGoldIcon(Ref<SceneObject> coin) {
    if (std::erase(flyingCoins, coin) == 0) return;
    coin->Destroy();
    PreGoldNum = flyingCoins.empty() ? CurGoldNum : std::min(PreGoldNum + 1, CurGoldNum);
    ShowIconGold(PreGoldNum);
    PiggyIcon_GoldTweenScale->Restart();
    PiggyIcon_TransBG->SetOn(!flyingCoins.empty());
}

void PiggyBankUI::RemoveAllGoldIconClone() {
    for (const Ref<SceneObject> coin : std::exchange(flyingCoins, {})) coin->Destroy();
    PiggyIcon_TransBG->SetOn(false);
}

void PiggyBankUI::ShowIconGold(int gold) { PiggyIcon_GoldNum->SetText(ZUtil::GetStringFormatNum(gold)); }

}  // namespace game
