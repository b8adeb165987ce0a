#include <algorithm>
#include <optional>

#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/seasons/ConfigConvertGunToReward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/TextChangeEff.hpp"

namespace game {
namespace {

using Money = DialogNotEnough::eTypeMoney;

// The least that counts as a large purchase.
constexpr int LargeGoldSpend = 9;
constexpr int LargeCashSpend = 9000;

bool FallsShort(int balance, int change) { return change < 0 && Add(balance, change) < 0; }

int PriceOf(int spend) { return Div(spend, -1); }

void OpenNotEnoughDialog(const Values& arguments) {
    const Ref<GuiManager> screens = GuiManager::instance();
    if (screens) screens->Show(screens->dialogNotEnoughController, arguments);
}

/// A player who has come this far and spends this much has something to lose with the device.
void RemindOfCloudSync(ZSystem& hub) {
    constexpr float Delay = 0.2f;
    if (hub.curSceneID == SceneID::Map && hub.IsOwnedTheFirstShotgun(GunInfos::M3S90))
        hub.RunRoutineOnHub(hub.QuickRemindSyncDataWhenShoppingSuccessful_WithDelay(Delay));
}

/// Adds to one counter of every mini-event that is running; with a form, only of those that have it.
void AddToActiveWeeks(ZSystem& hub, int MiniEventStoreData::*counter, int value, std::optional<MiniEventForm> form) {
    // Whoever has not looked at the event yet has no record of it.
    EventGunTrial::initMiniEventUserData();
    for (const MiniEventInfo& week : *EventStatics::miniEventInfos) {
        MiniEventStoreData* progress = LazyEventController::GetMiniEventUserData(week.week);
        if (!progress || (form && week.form != form)) continue;
        if (LazyEventController::GetMiniEventStatus(week.week) != MiniEventStatus::Active) continue;
        progress->*counter = Add(progress->*counter, value);
        hub.MarkChanged();
    }
}

void PayReward(ZSystem& hub, std::string_view reward, int amount) {
    if (reward == "GOLD") hub.AddPayMoney(amount);
    if (reward == "CASH") hub.AddGameMoney(amount);
    if (reward == "GRENADE") hub.UpdateGrenades(amount, false);
    if (reward == "AIDKIT") hub.UpdateAidKit(amount, false);
}

}  // namespace

int ZSystem::payMoney() const { return userData->payMoney; }

void ZSystem::SetPayMoney(int value) {
    userData->payMoney = value;
    PaymoneyChange.Raise();
}

int ZSystem::gameMoney() const { return userData->gameMoney; }

void ZSystem::SetGameMoney(int value) {
    if (value >= 0) userData->gameMoney = value;
    GamemoneyChange.Raise();
}

int ZSystem::pvpMedal() const { return userData->pvpMedal; }

void ZSystem::SetPvpMedal(int value) {
    userData->pvpMedal = value;
    PvPMedalChange.Raise();
}

int ZSystem::lazyEventTokens() const { return userData->lazyEventTokens; }

void ZSystem::SetLazyEventTokens(int value) {
    userData->lazyEventTokens = value;
    LazyEventTokensChange.Raise();
}

int ZSystem::grenadesCount() const { return userData->grenadesCount; }

void ZSystem::SetGrenadesCount(int value) {
    userData->grenadesCount = value;
    GrenadesCountChange.Raise();
}

int ZSystem::aidKitCount() const { return userData->aidKitCount; }

void ZSystem::SetAidKitCount(int value) {
    userData->aidKitCount = value;
    AidKitCountChange.Raise();
}

int ZSystem::currSkull() const { return userData->currSkull; }

void ZSystem::SetCurrSkull(int value) {
    userData->currSkull = value;
    CurrSkullChange.Raise();
}

void ZSystem::ShowNotEnough(PriceType currency, int price, int openNotEnoughPopupFrom) {
    const Ref<GuiManager> screens = GuiManager::instance();
    if (screens && screens->dialogNotEnoughController->isShowing) return;

    using enum PriceType;
    if (currency == PriceTypePay) {
        isSpentGoldSuccess = false;
        OpenNotEnoughDialog({Money::PayMoney, price});
    } else if (currency == PriceTypeGame) {
        OpenNotEnoughDialog({Money::GameMoney, price, openNotEnoughPopupFrom});
    } else if (currency == PriceTypeMedal || currency == PricePVPMedal) {
        isSpentPVPMedalSuccess = false;
        OpenNotEnoughDialog({Money::PvPMedal, price});
    }
}

bool ZSystem::AddPayMoney(int value) {
    *TextChangeEff::paymoney = value;
    if (value == 0) return true;
    if (FallsShort(payMoney(), value)) {
        ShowNotEnough(PriceType::PriceTypePay, PriceOf(value));
        return false;
    }
    SetPayMoney(Add(payMoney(), value));
    MarkChanged();
    if (value > 0)
        DailyQuestManager::Counter(DailyQuestType::MakeGold, value);
    else
        isSpentGoldSuccess = true;
    if (value <= -LargeGoldSpend) RemindOfCloudSync(*this);
    return true;
}

bool ZSystem::AddGameMoney(int value, int openNotEnoughPopupFrom) {
    *TextChangeEff::gamemoney = value;
    if (value == 0) return true;
    if (FallsShort(gameMoney(), value)) {
        ShowNotEnough(PriceType::PriceTypeGame, PriceOf(value), openNotEnoughPopupFrom);
        return false;
    }
    SetGameMoney(Add(gameMoney(), value));
    MarkChanged();
    if (value > 0) {
        QuestManager::Counter(QuestType::GameMoney, -1, value);
        if (achievementManager) achievementManager->MoneyChangeMonitor(gameMoney());
    }
    if (value <= -LargeCashSpend) RemindOfCloudSync(*this);
    return true;
}

bool ZSystem::AddPvPMedal(int value) {
    *TextChangeEff::pvpmedal = value;
    if (value == 0) return true;
    if (FallsShort(pvpMedal(), value)) {
        ShowNotEnough(PriceType::PriceTypeMedal, PriceOf(value));
        return false;
    }
    SetPvpMedal(Add(pvpMedal(), value));
    MarkChanged();
    if (value < 0) isSpentPVPMedalSuccess = true;
    return true;
}

void ZSystem::AddPayMoneyInvi(int value) {
    userData->payMoney = Add(payMoney(), value);
    DailyQuestManager::Counter(DailyQuestType::MakeGold, std::max(0, value));
    MarkChanged();
    PaymoneyChangeInvi.Raise();
}

void ZSystem::AddGameMoneyInvi(int value) {
    userData->gameMoney = std::max(0, Add(gameMoney(), value));
    GamemoneyChangeInvi.Raise();
    QuestManager::Counter(QuestType::GameMoney, -1, value);
    MarkChanged();
}

void ZSystem::AddPvPMedalInvi(int value) {
    userData->pvpMedal = Add(pvpMedal(), value);
    MarkChanged();
    PvPMedalChangeInvi.Raise();
}

bool ZSystem::AddLazyEventTokens(int value, bool invi) {
    if (value == 0) return true;
    if (FallsShort(lazyEventTokens(), value)) return false;
    if (value > 0 && !invi) *TextChangeEff::tokenamount = value;
    SetLazyEventTokens(Add(lazyEventTokens(), value));
    MarkChanged();
    return true;
}

void ZSystem::UpdateGrenades(int value, bool invi) {
    SetGrenadesCount(Add(grenadesCount(), value));
    MarkChanged();
    if (!invi) ShowBoostAmount(TextChangeEff::GrenadeKind, value);
}

void ZSystem::UpdateAidKit(int value, bool invi) {
    SetAidKitCount(Add(aidKitCount(), value));
    MarkChanged();
    if (!invi) ShowBoostAmount(TextChangeEff::AidKitKind, value);
}

void ZSystem::ShowBoostAmount(int kind, int amount) {
    if (BoostItemChange.IsEmpty()) return;
    *TextChangeEff::boostId = kind;
    *TextChangeEff::boostAmount = amount;
    BoostItemChange.Raise();
}

void ZSystem::AddSkinPart(int gunid, int skinid, int number, bool invi) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunid);
    SkinData* skins = gun ? userData->gunSkinData.Find(gun->picName) : nullptr;
    if (!skins) return;
    skins->AddPart(skinid, number);
    MarkChanged();
    if (!invi) {
        *TextChangeEff::skinpartamount = number;
        *TextChangeEff::gunid = gunid;
        *TextChangeEff::skinid = skinid;
    }
    SkinPartChange.Raise();
}

void ZSystem::AddMonkeyEventTiketsFromIAP(int value, bool /*invi*/) {
    AddToActiveWeeks(*this, &MiniEventStoreData::ticket, value, std::nullopt);
    if (*EventGunTrial::HAS_INSTANCE) GuiManager::instance()->eventGunTrial()->UpdateCurrentScore();
}

void ZSystem::AddMonkeyEventGachaTicketFromIAP(int value, MiniEventForm form) {
    AddToActiveWeeks(*this, &MiniEventStoreData::ticket, value, form);
    if (*EventGunTrial::HAS_INSTANCE) GuiManager::instance()->eventGunTrial()->UpdateCurrentScore();
}

void ZSystem::AddMonkeyEventTokensFromIAP(int value, bool /*invi*/) {
    AddToActiveWeeks(*this, &MiniEventStoreData::token, value, MiniEventForm::Form1);
    if (*EventGunTrial::HAS_INSTANCE) GuiManager::instance()->eventGunTrial()->UpdateData();
}

void ZSystem::AddMonkeyEventTokensFromBattle(int value, bool /*invi*/) {
    MarkChanged();
    const int index = static_cast<int>(GuiManager::instance()->eventGunTrial()->curEventWeek) - 1;
    std::deque<MiniEventStoreData>& progress = userData->crossbowminieventdata;
    if (index < 0 || index >= std::ssize(progress)) return;
    int& tokens = progress[static_cast<std::size_t>(index)].token;
    tokens = Add(tokens, value);
}

void ZSystem::AddMonkeyEventZombieKillFromBattle(int value) {
    AddToActiveWeeks(*this, &MiniEventStoreData::token, value, MiniEventForm::Form3);
}

void ZSystem::ConvertGunToRewards(Row<ItemConfig> itemConfig) {
    const Row<ConfigConvertGunToRewardRecord> conversion =
        ConfigManager::instance()->configConvertGunToReward()->GetConfigByGunPic(itemConfig->picName);
    if (!conversion) return;
    const std::vector<std::string> rewards = SplitNonEmpty(conversion->RewardList, '|');
    const std::vector<std::string> amounts = SplitNonEmpty(conversion->AmountList, '|');
    if (rewards.size() != amounts.size()) return;
    for (std::size_t index = 0; index < rewards.size(); ++index)
        if (const int amount = ParseWhole(amounts[index]).value_or(0); amount > 0)
            PayReward(*this, rewards[index], amount);
}

}  // namespace game
