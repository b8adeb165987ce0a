#include "game/quests/event_screens/EventItemController.hpp"

#include <algorithm>

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/events/EventController.hpp"
#include "game/events/EventDialog.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

constexpr bool Silently = true;

struct RewardKind {
    eEventReward kind;
    std::string_view sprite;
    BoostItems boost = BoostItems::None;
};

constexpr RewardKind RewardKinds[] = {
    {eEventReward::PayMoney, "Icon_Gold0"},
    {eEventReward::AidKit, "ItemAID"},
    {eEventReward::Grenades, "ItemGra"},
    {eEventReward::InfiniteBullets, "InfiBullet", BoostItems::NoLimitBullet},
    {eEventReward::BuffDamage, "50Dam", BoostItems::IncreaseDamage50},
    {eEventReward::DoubleMoney, "DoubleCash", BoostItems::DoubleGold},
    {eEventReward::NoReload, "NoReload", BoostItems::NeverReload},
    {eEventReward::FireRate, "30Firerate", BoostItems::IncreaseFireSpeed30},
    {eEventReward::DoubleCritical, "DoubleFatal", BoostItems::DoubleFatalRate},
    {eEventReward::NeverRepair, "NeverRepair", BoostItems::NeverRepair},
};

/// None for a number that stands for no reward.
Row<const RewardKind> KindOf(eEventReward reward) {
    const auto found = std::ranges::find(RewardKinds, reward, &RewardKind::kind);
    return found == std::end(RewardKinds) ? nullptr : &*found;
}

void Grant(const RewardKind& reward, int amount) {
    ZSystem& hub = *ZSystem::instance();
    switch (reward.kind) {
    case eEventReward::PayMoney: hub.AddPayMoney(amount); break;
    case eEventReward::AidKit: hub.UpdateAidKit(amount, Silently); break;
    case eEventReward::Grenades: hub.UpdateGrenades(amount, Silently); break;
    default: hub.AddBoostItems(reward.boost, amount, Silently);
    }
}

}  // namespace

void EventItemController::Describe(ClassList<EventItemController>& it) {
    FIELDS(iconReward, numberReward, numberEventItem, iconEventItem, progressBar, buttonChange, buttonText);
    METHODS(BtnChangeClick);
}

int EventItemController::Owned() const {
    const int* count = Profile().eventItems.Find(data.idEventItem);
    return count ? *count : 0;
}

bool EventItemController::WasExchanged() const {
    const int* mark = Profile().eventItems.Find(data.vitualIDEventItem);
    return mark && *mark == 1;
}

void EventItemController::UpdateValue(Ref<EventController> screen, const EventItemData& offer, Ref<Image> itemPicture) {
    eventController = screen;
    data = offer;
    Object().SetOn(true);
    if (const Row<const RewardKind> reward = KindOf(data.rewardType)) {
        iconReward->SetSpriteName(reward->sprite);
        ZUtil::CheckAtlatHaveSprite(iconReward);
    }
    numberEventItem->SetText(ToText(data.numberEventItem));
    numberReward->SetText(ToText(data.numberReward));
    if (itemPicture) iconEventItem->SetImage(itemPicture);
    ShowState();
}

void EventItemController::ShowState() {
    const int owned = Owned();
    progressBar->Object().SetOn(owned > 0);
    progressBar->SetFill(static_cast<float>(owned) / static_cast<float>(std::max(data.numberEventItem, 1)));
    SwitchButton(*buttonChange, CanExchange());
    buttonText->SetText(ZUtil::GetString(WasExchanged() ? "received" : "Exchange"));
}

void EventItemController::BtnChangeClick() {
    if (!CanExchange()) return;
    ZSystem& hub = *ZSystem::instance();
    hub.userData->eventItems.Set(data.vitualIDEventItem, 1);
    if (const Row<const RewardKind> reward = KindOf(data.rewardType)) {
        Grant(*reward, data.numberReward);
        eventController->eventDialog->Show(reward->sprite, ToText(data.numberReward));
    }
    hub.SaveChange();
    ShowState();
}

}  // namespace game
