#include "game/services/analytics/DeltaDNATrackingMng.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Analytics.hpp"
#include "engine/services/Settings.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/AppsFlyerManager.hpp"
#include "game/services/analytics/EventBlocks.hpp"
#include "game/services/analytics/EventParameters.hpp"
#include "game/services/analytics/Report.hpp"

namespace game {

void DeltaDNATrackingMng::Init(std::string ddsdk_user_id) {
    Report([&] {
        const Ref<ZSystem> hub = ZSystem::instance();
        if (!hub || !hub->deltaDNATrackingManager) return;

        Analytics& service = Services::Get<Analytics>();
        service.Start({.clientVersion = Replace(Device::Info().version, ".", ""),
                       .environmentKey = Settings::Get("analyticsKey"),
                       .collectUrl = Settings::Get("analyticsCollectUrl"),
                       .engageUrl = Settings::Get("analyticsEngageUrl")},
                      std::move(ddsdk_user_id));
        hub->userData->abTesting_ddsdk_user_id = service.UserId();
        hub->deltaDNATrackingManager->isInitiate = true;
        AppsFlyerManager::Init(service.UserId());
    });
}

void DeltaDNATrackingMng::RecordEvent(std::string_view name, ValueMap parameters) {
    const Ref<DeltaDNATrackingMng> manager = ZSystem::instance()->deltaDNATrackingManager;
    if (manager && manager->isInitiate && manager->requestSendLog)
        Services::Get<Analytics>().LogEvent(std::string(name), std::move(parameters));
}

bool DeltaDNATrackingMng::canPushLogPerDay(std::string_view log, int maxPerDay) {
    const std::string countKey = fmt::format("LimitTimeCounterPerDay_{}", log);
    const std::string stampKey = fmt::format("CrtDay_{}", log);
    const Date now = Clock::Local();

    int count = Preferences::Get(countKey, 0);
    if (count >= maxPerDay) {
        // A stamp that cannot be read is replaced: it would silence these events for good.
        const auto stamp = ParseWhole<std::int64_t>(Preferences::Get(stampKey, ToText(now.steps))).value_or(0);
        if ((now - Date{stamp}).TotalDays() < 1) return false;
        count = 0;
    }
    Preferences::Set(countKey, count + 1);
    Preferences::Set(stampKey, ToText(now.steps));
    return true;
}

ValueMap DeltaDNATrackingMng::ParseProductRewards(const Products& rewards) {
    Values items, virtualCurrencies;
    ValueMap realCurrency;
    for (const auto& [packageType, name, type, amount] : rewards) {
        switch (packageType) {
        case DNAPackageType::ITEM:
        case DNAPackageType::VIRTUAL_ITEM:
            items.push_back(ValueMap{{"itemName", name}, {"itemType", type}, {"itemAmount", amount}});
            break;
        case DNAPackageType::REAL_CURRENCY:
            realCurrency = {{"realCurrencyType", type}, {"realCurrencyAmount", amount}};
            break;
        case DNAPackageType::VIRTUAL_CURRENCIES:
            virtualCurrencies.push_back(ValueMap{
                {"virtualCurrencyName", name}, {"virtualCurrencyType", type}, {"virtualCurrencyAmount", amount}});
            break;
        }
    }
    const bool hasItems = !items.empty(), hasVirtualCurrencies = !virtualCurrencies.empty();
    return Parameters({
        {"items", std::move(items), hasItems},
        {"realCurrency", realCurrency, !realCurrency.IsEmpty()},
        {"virtualCurrencies", std::move(virtualCurrencies), hasVirtualCurrencies},
    });
}

void DeltaDNATrackingMng::PreLevelUp(const LevelUpConfig& levelConfig) {
    using enum DNAPackageType;
    Products rewards;
    if (levelConfig.payMoney > 0) rewards.push_back({VIRTUAL_CURRENCIES, "GOLD", "GRIND", levelConfig.payMoney});
    if (levelConfig.boostNum > 0)
        rewards.push_back({ITEM, ZSystem::GetBoostNameById(levelConfig.boostID), "GRIND", levelConfig.boostNum});
    // The service takes no reward without products.
    if (levelConfig.gameMoney > 0 || rewards.empty())
        rewards.push_back({VIRTUAL_CURRENCIES, "GAME_CASH", "GRIND", std::max(levelConfig.gameMoney, 1)});
    LevelUp(rewards);
}

void DeltaDNATrackingMng::LevelUp(const Products& rewards) {
    if (!canPushLogPerDay("levelUp", 10)) return;
    const ZSystem& hub = *ZSystem::instance();
    const std::string levelName = fmt::format("Level {}", hub.level());
    const ValueMap reward = Parameters({
        {"rewardName", levelName + " Reward"},
        {"rewardProducts", ParseProductRewards(rewards)},
    });
    const ValueMap event = Parameters({
        {"levelUpName", levelName},
        {"userLevel", hub.level()},
        {"userXP", hub.XP()},
        {"reward", reward},
        {"userTotalMoneySpent", hub.userData->purchasedMoney},
        {"clientVersion", ClientVersion()},
    });
    RecordEvent("levelUp", event);
}

void DeltaDNATrackingMng::TutorialTrack(std::string_view tutorialStep) {
    if (!canPushLogPerDay("tutoriral", 50)) return;
    const ZSystem& hub = *ZSystem::instance();
    const ValueMap event = Parameters({
        {"userLevel", hub.level()},
        {"userXP", hub.XP()},
        {"tutorialStep", tutorialStep},
    });
    RecordEvent("tutorial", event);
}

}  // namespace game
