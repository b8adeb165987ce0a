#include "game/offers/daily/DialogLoginReward.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/promos/DialogSkinPack.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

constexpr int LoginGold = 10;
constexpr int LoginBoostsOfEachKind = 2;
constexpr BoostItems LoginBoosts[] = {BoostItems::IncreaseDamage50, BoostItems::IncreaseFireSpeed30,
                                      BoostItems::DoubleFatalRate};

constexpr int FarmSkinPack = 0, PaySkinPack = 1;

int LoginCash() { return Saturated<int>(std::int64_t{*EventStatics::loginRewardMoney} * ZSystem::instance()->level()); }

/// An event need not sell its skins.
bool IsForSale(int skinPack) {
    const RecommendSet offers = RecommendPackMng::GetConfigRecommendSet(RecommendPackType::EVENT_SKIN);
    return !offers.packs->GetListConfigByType(skinPack).empty();
}

std::optional<int> SkinPackToOffer() {
    if (*EventStatics::Form != EventStatics::FormOfCrates) return {};
    const ZSystem& hub = *ZSystem::instance();
    if (!hub.IsOwnSkin(*EventStatics::eventPayGun, *EventStatics::eventPaySkinId) && IsForSale(PaySkinPack))
        return PaySkinPack;
    if (!hub.IsOwnSkin(*EventStatics::eventFarmGun, *EventStatics::eventFarmSkinId) && IsForSale(FarmSkinPack))
        return FarmSkinPack;
    return {};
}

}  // namespace

void DialogLoginReward::Describe(ClassList<DialogLoginReward>& it) {
    FIELDS(title, moneyAmount, Dialog_Reward, Dialog_SkinPack);
    METHODS(BtnOKClick);
}

void DialogLoginReward::ShowMe() {
    // Both the map's first showing and the end of the event's download queue it.
    if (Profile().hadGetLoginReward) return HideMe();
    title->SetText(Upper(ZUtil::GetString(TextId::EventTitle)));
    moneyAmount->SetText(ZUtil::GetStringFormatNum(LoginCash()));
    Dialog_Reward->SetOn(true);
    if (Dialog_SkinPack) Dialog_SkinPack->Object().SetOn(false);
    Object().SetOn(true);
}

void DialogLoginReward::BtnOKClick() {
    ClaimRewards();
    Dialog_Reward->SetOn(false);
    const std::optional<int> pack = SkinPackToOffer();
    if (!pack || !Dialog_SkinPack) return HideMe();
    Dialog_SkinPack->SetPackId(*pack);
    Dialog_SkinPack->Object().SetOn(true);
}

void DialogLoginReward::ClaimRewards() {
    ZSystem& hub = *ZSystem::instance();
    if (std::exchange(hub.userData->hadGetLoginReward, true)) return;
    hub.AddGameMoney(LoginCash());
    hub.AddPayMoney(LoginGold);
    for (const BoostItems boost : LoginBoosts) hub.AddBoostItems(boost, LoginBoostsOfEachKind, false);
    hub.userData->skipEventPopupToday = true;  // that announces the event, too
    hub.SaveChange();
}

void DialogLoginReward::RebuildSkinPacks() {
    if (Dialog_SkinPack) Dialog_SkinPack->Rebuild();
}

void DialogLoginReward::HideMe() {
    Object().SetOn(false);
    ReleasePopupQueue();
}

}  // namespace game
