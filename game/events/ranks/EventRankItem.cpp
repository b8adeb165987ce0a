#include "game/events/ranks/EventRankItem.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/events/ConfigLazyEvent2ItemRequired.hpp"
#include "game/config/events/ConfigLazyEvent2Reward.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/StPatrickEvent.hpp"
#include "game/events/ranks/EventGloveInfo.hpp"
#include "game/events/ranks/EventSkinInfo.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/GlovePicture.hpp"
#include "game/shop/skins/ItemGloveDetail.hpp"
#include "game/shop/skins/ItemSkinDetail.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using enum LazyEventRewardEnum;

struct RewardSlot {
    LazyEventRewardEnum kind;
    int index, width;
};
constexpr RewardSlot Slots[] = {
    {GOLD, 0, 84},
    {CASH, 1, 100},
    {ITEM_GRENADE, 2, 50},
    {ITEM_AIDKIT, 3, 70},
    {BOOST_50DAMAGE, 4, 60},
    {BOOST_30FIRERATE, 5, 72},
    {BOOST_X2CRITICAL, 6, 50},
    {UNBREAKABLE, 7, 140},
    {FARM_SKIN, 8, 180},
    {PAY_SKIN, 9, 200},
    {NORELOAD, 10, 140},
    {INFINITYBULLET, 11, 140},
    {DOUBLECASH, 12, 140},
    {GLOVE, 13, 120},
    {GUN_PIECE, 14, 200},
};

constexpr int CashGap = 10;
constexpr int HighestPlainReward = 9999;  ///< ids above it name an item, too

/// Kinds that the row does not know look like cash.
const RewardSlot& SlotFor(LazyEventRewardEnum kind) {
    const auto found = std::ranges::find(Slots, kind, &RewardSlot::kind);
    return found != std::end(Slots) ? *found : Slots[1];
}

Colour ColourOfRank(int rankId) {
    constexpr Colour Top = Colour::FromBytes(254, 122, 64), High{1, 0.92f, 0.016f};
    if (rankId <= StPatrickEvent::TopRanks) return Top;
    return rankId <= 6 ? High : Colour();
}

using RewardDetail = LazyEventController::RewardDetail;

RewardDetail SkinOf(LazyEventRewardEnum kind, const std::string& gunName, int skinId) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(gunName);
    return {kind, gun ? gun->idItem : 0, skinId};
}

/// None for an id that names nothing.
std::optional<RewardDetail> DetailOf(int rewardId) {
    if (rewardId > HighestPlainReward) return LazyEventController::GetRewardDetail(rewardId);
    const auto kind = static_cast<LazyEventRewardEnum>(rewardId);
    if (kind == FARM_SKIN) return SkinOf(kind, *EventStatics::eventFarmGun, *EventStatics::eventFarmSkinId);
    if (kind == PAY_SKIN) return SkinOf(kind, *EventStatics::eventPayGun, *EventStatics::eventPaySkinId);
    return RewardDetail{kind};
}

LazyEventController& Rules() { return *ZSystem::instance()->lazyEventController; }

Ref<Label> NumberOf(const SceneObject& slot) { return slot.Child("Number")->Get<Label>(); }

/// A claim gives nothing for what the player already has.
void MarkAsOwned(const SceneObject& slot) { slot.Child("Name")->Get<Label>()->SetText(ZUtil::GetString("Owned")); }

bool IsSkinOwned(int gunId, int skinIndex) {
    const ZSystem& hub = *ZSystem::instance();
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    return gun && hub.CheckHaveGun(gunId) && hub.IsOwnSkin(gun->picName, skinIndex);
}

}  // namespace

void EventSkinInfo::Describe(ClassList<EventSkinInfo>& it) { METHODS(OnTap); }
void EventSkinInfo::OnTap() { Object().InParents<EventRankItem>()->OnSkinClick(GunID, SkinIndex); }

void EventGloveInfo::Describe(ClassList<EventGloveInfo>& it) { METHODS(OnTap); }
void EventGloveInfo::OnTap() { Object().InParents<EventRankItem>()->OnGloveClick(handId); }

void EventRankItem::Describe(ClassList<EventRankItem>& it) {
    FIELDS(lbRankName, lbItemRequired, rewards, btnClaim, claimed, tokenIcon);
    METHODS(OnClaimClick);
}

int EventRankItem::RankId() const { return RankRecord->RandId; }

void EventRankItem::SetData(Row<ConfigLazyEvent2ItemRequiredRecord> rank) {
    RankRecord = rank;
    RankReward = Rules().GetRewardRank(RankId());
    lbRankName->SetText(rank->RandName);
    lbRankName->SetColour(ColourOfRank(RankId()));
    lbItemRequired->SetText(ZUtil::GetStringFormatNum(rank->ItemRequired));
    StPatrickEvent::ShowTokenIcon(*tokenIcon);
    UpdateBtnClaim();
    UpdateReward();
}

// ---- Claiming

void EventRankItem::UpdateBtnClaim() {
    const bool isClaimed = Rules().IsClaimRewardRank(RankId());
    const bool isReached = ZSystem::instance()->lazyEventTokens() >= RankRecord->ItemRequired;
    btnClaim->Object().SetOn(!isClaimed);
    claimed->SetOn(isClaimed);
    btnClaim->SetNormalSprite(isReached ? "button-green" : "button-black");
}

void EventRankItem::OnClaimClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    StPatrickEvent& screen = *GuiManager::instance()->stpatrickEvent;
    if (Rules().IsClaimRewardRank(RankId())) return;
    if (hub->lazyEventTokens() < RankRecord->ItemRequired) return screen.GotoStoreForToken();

    const bool wereTopRanksShown = StPatrickEvent::AreTopRanksUnlocked();
    Rules().ClaimRank(RankId());
    hub->SaveChange();
    if (!wereTopRanksShown && StPatrickEvent::AreTopRanksUnlocked()) screen.ShowTop3Rank();
    screen.CheckRollToReward();
}

// ---- Rewards

int EventRankItem::GetRewardIndex(LazyEventRewardEnum kind) { return SlotFor(kind).index; }

int EventRankItem::GetRewardSize(LazyEventRewardEnum kind) { return SlotFor(kind).width; }

std::string EventRankItem::GetRewardNumber(const ConfigLazyEvent2RewardsRecord& reward) {
    return reward.RewardId <= static_cast<int>(ITEM_AIDKIT) ? ZUtil::GetStringFormatNum(reward.Number) : "";
}

void EventRankItem::UpdateReward() {
    for (const Ref<SceneObject> slot : rewards) slot->SetOn(false);
    int cursor = 0;
    for (const auto reward : RankReward) ShowReward(*reward, cursor);
}

void EventRankItem::ShowReward(const ConfigLazyEvent2RewardsRecord& reward, int& cursor) {
    const std::optional<RewardDetail> detail = DetailOf(reward.RewardId);
    if (!detail) return;
    const auto [kind, itemid, skinid] = *detail;

    SceneObject& slot = *rewards.at(static_cast<std::size_t>(GetRewardIndex(kind)));
    slot.SetOn(true);
    const int width = GetRewardSize(kind);
    slot.SetLocalPosition({width / 2 + cursor, 0, 0});
    cursor += width + (kind == CASH ? CashGap : 0);
    NumberOf(slot)->SetText(GetRewardNumber(reward));

    switch (kind) {
    case FARM_SKIN:
    case PAY_SKIN: return UpdateRewardSkin(slot, itemid, skinid);
    case GLOVE: return UpdateRewardGlove(slot, itemid);
    case GUN_PIECE: return UpdateRewardGunPiece(slot, itemid, reward.Number);
    default: return;
    }
}

void EventRankItem::UpdateRewardSkin(SceneObject& slot, int itemid, int skinid) {
    slot.Child("Icon")->Get<GunPicture>()->Show(itemid, skinid);
    const Ref<EventSkinInfo> info = slot.Child("SkinInfo")->Get<EventSkinInfo>();
    info->GunID = itemid;
    info->SkinIndex = skinid;
    if (IsSkinOwned(itemid, skinid)) MarkAsOwned(slot);
}

void EventRankItem::UpdateRewardGlove(SceneObject& slot, int itemid) {
    constexpr float Scale = 0.4f;
    slot.Child("GloveInfo")->Get<EventGloveInfo>()->handId = itemid;
    const auto glove = ConfigManager::instance()->configHandSkin()->GetIDSkinRecords(itemid);
    if (!glove) return;
    ShowGlovePicture(slot.Child("Icon")->Get<Sprite>(), glove->picName, Scale);
    if (ZSystem::instance()->IsOwnGlove(glove->picName)) MarkAsOwned(slot);
}

void EventRankItem::UpdateRewardGunPiece(SceneObject& slot, int itemid, int number) {
    slot.Child("Icon")->Get<GunPicture>()->Show(itemid);
    NumberOf(slot)->SetText(ToText(number));
}

void EventRankItem::OnSkinClick(int gunId, int skinIndex) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(gunId);
    const Row<WeaponSkinRecord> skin = gun ? tables->configItemSkin()->GetSkinRecord(gun->picName, skinIndex) : nullptr;
    if (!skin) return;
    StPatrickEvent& screen = *GuiManager::instance()->stpatrickEvent;
    screen.goSkinDetail->Get<ItemSkinDetail>()->SetData(gun, skin, true);
    screen.ShowSkinDetail();
}

void EventRankItem::OnGloveClick(int handid) {
    const Row<HandSkinRecord> glove = ConfigManager::instance()->configHandSkin()->GetIDSkinRecords(handid);
    if (!glove) return;
    const Ref<ItemGloveDetail> page = GuiManager::instance()->stpatrickEvent->glovedetail;
    page->Object().SetOn(true);
    page->SetData(*glove);
}

}  // namespace game
