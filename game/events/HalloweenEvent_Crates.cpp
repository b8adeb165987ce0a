#include <algorithm>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using enum LazyEventRewardEnum;

constexpr int ConsolationCash = 1000;

// The share of a bar by which it moves in a second.
constexpr float BarGrowth = 0.1f, BarDrain = 0.75f;

constexpr Colour GoldColour{1, 0.7f, 0.22f};

void ShowSkin(const SceneObject& item, const std::string& gunName, int skin) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(gunName);
    const int gunId = gun ? gun->idItem : 0;
    item.Below<GunPicture>(Which::Any)->Show(gunId, skin);
    item.Child("name")->Get<Label>()->SetText(gun ? ZUtil::GetString(GunSkinManager::GetNameID(gunId, skin)) : "");
}

bool IsSkin(const LazyEventReward& reward) { return reward.rewardId == FARM_SKIN || reward.rewardId == PAY_SKIN; }

}  // namespace

// ---- The run of one kind of crate

int CrateView::CountAfter(int opened) const { return runLength > 0 ? opened % runLength : 0; }

void CrateView::ShowCount(int count) { lbprogress->SetText(runLength > 0 ? Fill("{0}/{1}", count, runLength) : ""); }

void CrateView::ShowProgress(int opened) {
    progress->SetFill(ShareAfter(opened));
    ShowCount(CountAfter(opened));
}

// ---- Buying

void HalloweenEvent::Buy(LazyEventCrate crate) {
    ZSystem& hub = *ZSystem::instance();
    LazyEventController& event = *hub.lazyEventController;
    if (!IsIdle() || !event.IsOnSale(crate)) return;
    const int cost = event.GetTokensCost(crate);
    if (hub.lazyEventTokens() < cost) {
        const Ref<GuiManager> gui = GuiManager::instance();
        return gui->Show(gui->dialogNotEnoughController, {DialogNotEnough::eTypeMoney::Pumpkin, 0});
    }
    hub.AddLazyEventTokens(-cost, true);

    int& opened = OpeningsOf(crate);
    ++opened;
    curRewards = event
                     .GetRewards(crate, opened, !hub.userData->isLazyEventPaidUser,
                                 hub.IsOwnSkin(*EventStatics::eventFarmGun, *EventStatics::eventFarmSkinId),
                                 hub.IsOwnSkin(*EventStatics::eventPayGun, *EventStatics::eventPaySkinId))
                     .value_or(std::vector<LazyEventReward>());
    if (curRewards.empty()) curRewards = {{CASH, ConsolationCash, ""}};
    RandomRewardAppear();
    GiveHalloweenGift();

    opening = crate;
    curProgress = 0;
    const bool isSilver = crate == LazyEventCrate::CHEAP;
    ShowSprite(*boxClosed, isSilver ? SILVER_BOX_CLOSED_SPRITE_NAME : GOLDEN_BOX_CLOSED_SPRITE_NAME);
    ShowSprite(*boxOpened, isSilver ? SILVER_BOX_OPENED_SPRITE_NAME : GOLDEN_BOX_OPENED_SPRITE_NAME);
    CrateView& view = ViewOf(crate);
    view.willReset = view.runLength > 0 && opened % view.runLength == 0;
    view.ShowCount(view.willReset ? view.runLength : view.CountAfter(opened));
}

/// Skins keep their places.
void HalloweenEvent::RandomRewardAppear() {
    const int count = RewardCount();
    for (LazyEventReward& reward : curRewards) {
        if (IsSkin(reward)) continue;
        LazyEventReward& other = curRewards[static_cast<std::size_t>(Random::Shared().Below(count))];
        if (!IsSkin(other)) std::swap(reward, other);
    }
}

/// Saves the price, the count and the rewards together, so that no end of the program can part them.
void HalloweenEvent::GiveHalloweenGift() const {
    ZSystem& hub = *ZSystem::instance();
    for (const auto& [kind, amount, icon] : curRewards) {
        switch (kind) {
        case CASH: hub.AddGameMoneyInvi(amount); break;
        case GOLD: hub.AddPayMoneyInvi(amount); break;
        case BOOST_50DAMAGE: hub.AddBoostItems(BoostItems::IncreaseDamage50, amount, true); break;
        case BOOST_30FIRERATE: hub.AddBoostItems(BoostItems::IncreaseFireSpeed30, amount, true); break;
        case BOOST_X2CRITICAL: hub.AddBoostItems(BoostItems::DoubleFatalRate, amount, true); break;
        case ITEM_GRENADE: hub.UpdateGrenades(amount, true); break;
        case ITEM_AIDKIT: hub.UpdateAidKit(amount, true); break;
        case FARM_SKIN: hub.UnlockGunByEvent(*EventStatics::eventFarmGun, *EventStatics::eventFarmSkinId); break;
        case PAY_SKIN: hub.UnlockGunByEvent(*EventStatics::eventPayGun, *EventStatics::eventPaySkinId); break;
        default: break;
        }
    }
    hub.SaveChange();
}

// ---- The bars

void HalloweenEvent::UpdateOpenBoxProgress() {
    CrateView& view = ViewOf(*opening);
    const float growth = Clock::FrameTime() * BarGrowth;
    curProgress += growth;
    view.progress->SetFill(view.progress->Fill() + growth);
    if (curProgress <= view.Step()) return;

    view.progress->SetFill(view.willReset ? 1 : view.ShareAfter(OpeningsOf(*opening)));
    ShowHalloweenBoxReward();
}

void HalloweenEvent::UpdateResetBox() {
    if (opening) return;
    for (CrateView* view : {&silver, &golden}) {
        if (!view->willReset) continue;
        view->progress->SetFill(view->progress->Fill() - Clock::FrameTime() * BarDrain);
        if (view->progress->Fill() > 0) return;
        view->willReset = false;
        view->ShowCount(0);
    }
}

// ---- Opening a crate

void HalloweenEvent::ShowHalloweenBoxReward() {
    state = State::Reiceve;
    for (const Ref<SceneObject> item : rewardItems) item->SetOn(false);
    goGetReward->SetOn(true);
    BeginShow();
}

void HalloweenEvent::ShakeDone() {
    opening.reset();
    BoxOpening::ShakeDone();
    willShowOpenBox = true;
}

float HalloweenEvent::SecondsBetweenFireworks() const {
    const LazyEventRewardEnum kind = curRewards.at(static_cast<std::size_t>(curRewardIndex)).rewardId;
    return kind == FARM_SKIN ? 0.35f : kind == PAY_SKIN ? 0.5f : 1;
}

void HalloweenEvent::ShowItem() {
    const LazyEventReward& reward = curRewards.at(static_cast<std::size_t>(curRewardIndex));
    const int shown = reward.rewardId == FARM_SKIN  ? FARM_SKIN_REWARD_INDEX
                      : reward.rewardId == PAY_SKIN ? PAY_SKIN_REWARD_INDEX
                                                    : static_cast<int>(reward.rewardId);
    for (int index = 0; const Ref<SceneObject> item : rewardItems) item->SetOn(index++ == shown);
    if (reward.rewardId == FARM_SKIN) {
        ShowSkin(*rewardItems[FARM_SKIN_REWARD_INDEX], *EventStatics::eventFarmGun, *EventStatics::eventFarmSkinId);
    } else if (reward.rewardId == PAY_SKIN) {
        ShowSkin(*rewardItems[PAY_SKIN_REWARD_INDEX], *EventStatics::eventPayGun, *EventStatics::eventPaySkinId);
    } else if (shown < FARM_SKIN_REWARD_INDEX) {
        const Ref<Label> number = rewardItems[static_cast<std::size_t>(shown)]->Child("number")->Get<Label>();
        const bool isMoney = reward.rewardId == CASH || reward.rewardId == GOLD;
        number->SetColour(reward.rewardId == GOLD ? GoldColour : Colour());
        number->SetText((isMoney ? "" : "x") + ZUtil::GetStringFormatNum(reward.amount));
    }
}

void HalloweenEvent::EndShow() {
    goGetReward->SetOn(false);
    if (const Ref<ControlMap2D> map = ControlMap2D::instance()) map->UpdateGoldAndCash();
    state = State::ExChange;
}

}  // namespace game
