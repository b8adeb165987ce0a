#include "game/offers/luck/VideoGift.hpp"

#include "engine/core/Random.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/analytics/TrackingManager.hpp"

namespace game {
namespace {

using GiftKind = VideoGift::Kind;

constexpr int VideosWithBetterGifts = 2;
constexpr VideoGift BetterGifts[] = {{GiftKind::GOLD, 5}, {GiftKind::CASH, 5000}};

struct GiftOdds {
    int percent;
    VideoGift gift;
};

constexpr GiftOdds FreeGift[] = {
    {15, {GiftKind::GOLD, 1}},    {15, {GiftKind::GOLD, 2}},   {5, {GiftKind::GOLD, 3}},    {5, {GiftKind::GOLD, 4}},
    {5, {GiftKind::GOLD, 5}},     {10, {GiftKind::CASH, 150}}, {10, {GiftKind::CASH, 200}}, {10, {GiftKind::CASH, 250}},
    {10, {GiftKind::CASH, 300}},  {5, {GiftKind::CASH, 350}},  {2, {GiftKind::GRENADE, 1}}, {2, {GiftKind::AID, 1}},
    {2, {GiftKind::CRITICAL, 1}}, {2, {GiftKind::DMG, 1}},     {2, {GiftKind::FIRE, 1}},
};

VideoGift UsualGift(int roll) {
    const GiftOdds* odds = FreeGift;
    while ((roll -= odds->percent) >= 0) ++odds;
    return odds->gift;
}

}  // namespace

VideoGift VideoGift::GetWorldMapGift(int videosWatched, int level) {
    if (videosWatched < VideosWithBetterGifts) return BetterGifts[Random::Shared().Below(2)];
    VideoGift gift = UsualGift(Random::Shared().Below(100));
    if (gift.kind == Kind::CASH) gift.amount = Saturated<int>(std::int64_t{gift.amount} * level * level);
    return gift;
}

void VideoGift::Grant() const {
    ZSystem& hub = *ZSystem::instance();
    switch (kind) {
    case Kind::GOLD:
        hub.AddPayMoney(amount);
        TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::WATCH_VIDEOS, amount,
                                        TrackingManager::LogDashboard::FACEBOOK);
        break;
    case Kind::CASH: hub.AddGameMoney(amount); break;
    case Kind::AID: hub.UpdateAidKit(amount, false); break;
    case Kind::GRENADE: hub.UpdateGrenades(amount, false); break;
    case Kind::FIRE: hub.AddBoostItems(BoostItems::IncreaseFireSpeed30, amount, false); break;
    case Kind::DMG: hub.AddBoostItems(BoostItems::IncreaseDamage50, amount, false); break;
    case Kind::CRITICAL: hub.AddBoostItems(BoostItems::DoubleFatalRate, amount, false); break;
    }
    hub.SaveChange();
}

}  // namespace game
