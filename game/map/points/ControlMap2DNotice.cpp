#include "game/map/points/ControlMap2DNotice.hpp"

#include <algorithm>
#include <array>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/points/MapNews.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/EventQuestManager.hpp"

namespace game {
namespace {

constexpr int NoBoostOnSale = -1;
constexpr int NoGunWithParts = -1;
constexpr std::string_view StoreButton = "C_Store";

std::string NoNews(ZSystem& /*hub*/) { return ""; }

std::string AchievementNews(ZSystem& /*hub*/) { return BadgeOfCount(CountAchievementsToClaim()); }

std::string QuestNews(ZSystem& hub) {
    const bool isEventLive = ControlMap2D::IsEventLive();
    const bool hasEventQuests = isEventLive && *EventStatics::Form == EventStatics::FormOfCrates;
    if (AreDailyQuestsNew() || (hasEventQuests && hub.userData->eventQuestNewFeature)) return "New";
    const int ofEvent = isEventLive ? hub.eventQuestManager->CountFinishedQuestButNotClaimed() : 0;
    return BadgeOfCount(CountQuestsToClaim() + ofEvent);
}

std::string GunNews(ZSystem& hub) {
    if (IsNewGunOnSale()) return "Sale";
    return hub.CheckUpgradesArrived() != NoGunWithParts ? "!" : "";
}

std::string StoreNews(ZSystem& hub) {
    const int* owned = hub.userData->inventoryBoostItem.Find(BoostItems::NeverReload);
    if (hub.idBoostSale() != NoBoostOnSale && (!owned || *owned <= 0)) return "Sale";
    return hub.userData->curPromo() >= 0 && *ZSystem::showNotiForPromoPack ? "!" : "";
}

std::string EventNews(ZSystem& hub) {
    return ControlMap2D::IsEventLive() ? BadgeOfCount(hub.lazyEventController->NumOfRewardAvailable()) : "";
}

template <BoostItems Boost>
std::string TrialBattlesLeft(ZSystem& hub) {
    return BadgeOfCount(hub.GetTimeOfTrialBoost(Boost));
}

struct BadgeRule {
    std::string_view button;
    std::string (*text)(ZSystem& hub);
    std::array<Event<> ZSystem::*, 3> changes{};  ///< after which the text is made anew; the unused ones are null
    bool showsButton = false;                     ///< the button is there only while the badge says something
};

template <BoostItems Boost>
constexpr BadgeRule TrialBadge(std::string_view button) {
    return {button, TrialBattlesLeft<Boost>, {&ZSystem::InventoryBoostItemChange}, true};
}

constexpr BadgeRule BadgeRules[] = {
    {"BtnNotification", NoNews, {&ZSystem::ActivityNotifications}},
    {"5btnAddFriend", NoNews, {&ZSystem::NewFriendNotifications}},
    {"A_DailyReward", NoNews},
    {"B_Achievement", AchievementNews, {&ZSystem::AchievementComplete}},
    {"Quest", QuestNews, {&ZSystem::QuestComplete, &ZSystem::UnlockDailyQuest, &ZSystem::ResetDailyQuest}},
    {"D_Weapon", GunNews, {&ZSystem::idGunSaleChange, &ZSystem::GunUpgradesArrived}},
    {StoreButton, StoreNews, {&ZSystem::idBoostSaleChange, &ZSystem::CheckPromoNotification}},
    TrialBadge<BoostItems::NoLimitBullet>("InfiniteBullets"),
    TrialBadge<BoostItems::NeverReload>("NoReload"),
    TrialBadge<BoostItems::NeverRepair>("Unbreakable"),
    TrialBadge<BoostItems::DoubleGold>("DoubleCash"),
    {"Halloween", EventNews, {&ZSystem::LazyEventTokensChange}},
};

const BadgeRule* RuleOf(Ref<SceneObject> button) {
    if (!button) return nullptr;
    const auto rule = std::ranges::find(BadgeRules, button->name, &BadgeRule::button);
    return rule != std::end(BadgeRules) ? rule : nullptr;
}

}  // namespace

void ControlMap2DNotice::Describe(ClassList<ControlMap2DNotice>& it) { FIELDS(grid, plate); }

void ControlMap2DNotice::RegisterListener() {
    const BadgeRule* rule = RuleOf(Object().Parent());
    if (!rule) return;
    ZSystem& hub = *ZSystem::instance();
    hub.DoneToLoadGameData.AddSingle(this, &ControlMap2DNotice::DetectNotificationShow);
    for (const auto change : rule->changes)
        if (change) (hub.*change).AddSingle(this, &ControlMap2DNotice::DetectNotificationShow);
    DetectNotificationShow();
}

void ControlMap2DNotice::DetectNotificationShow() {
    const Ref<SceneObject> button = Object().Parent();
    const BadgeRule* rule = RuleOf(button);
    if (!rule || !Get<Label>()) return;

    const std::string text = rule->text(*ZSystem::instance());
    Say(text);
    if (!rule->showsButton) return;
    button->SetOn(!text.empty());
    if (grid) grid->LayOutLater();
}

void ControlMap2DNotice::Say(std::string_view text) {
    Get<Label>()->SetText(text);
    if (plate) plate->SetOn(!text.empty());
}

/// The store's badge ends a boost sale whose time is up.
void ControlMap2DNotice::OnFrame() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->idBoostSale() == NoBoostOnSale || Object().Parent()->name != StoreButton) return;
    if (hub->userData->timeSaleBoostEnd <= ZUtil::GetNumberOfSecondsFromMilestone()) hub->SetIdBoostSale(NoBoostOnSale);
}

}  // namespace game
