/*
 * Sets up the tables of offers, packs and pack items, and works out how long an offer runs in the
 * player's current repeat. The tables chain by number: an offer's `id` is the `promoType` of its
 * packs, and a pack's `index` is the `packID` of its items. Offer rows are changed in place, so
 * `lifeTime` settles a row once and `ResetLifeTime` must run before another repeat's time can
 * replace it.
 */
#include <algorithm>

#include "engine/core/Text.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/OfferTable.hpp"
#include "game/config/offers/PackTable.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/config/offers/RecommendRecord.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

// `round` must be 1 or more, which `lifeTime` checks first: 0 would index before the first entry.
// With "3600;1800", round 1 gives 3600, and rounds 2 and 5 both give 1800, since the position is
// capped at the last entry.
std::optional<std::int64_t> LifeTimeOfRepeat(std::string_view timePerRepeat, int round) {
    const std::vector<std::string> times = SplitNonEmpty(timePerRepeat, ';');
    if (times.empty()) return std::nullopt;
    return ParseWhole<std::int64_t>(times[std::min(static_cast<std::size_t>(round), times.size()) - 1]);
}

}  // namespace

void RecommendRecord::Describe(ClassList<RecommendRecord>& it) {
    FIELDS(id, curUserType, name, title1, posX1, posY1, color1, size1, title2, posX2, posY2, color2, size2, title3,
           posX3, posY3, color3, size3, title4, posX4, posY4, color4, size4, nextPromo, userType1, userType2, lifeTime_,
           alertTime, delayTime, repeat, timePerRepeat);
}

std::int64_t RecommendRecord::lifeTime() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int round = hub ? hub->userData->curPromoRepeat() : 0;
    if (round <= 0 || round > repeat || lifeTime_change) return lifeTime_;

    // Set before parsing, so a list that yields no time is tried and logged once, not at each
    // call; `lifeTime_` then keeps its former value.
    lifeTime_change = true;
    if (const auto seconds = LifeTimeOfRepeat(timePerRepeat, round))
        lifeTime_ = *seconds;
    else
        Log::Once("Offer {} has no life time for repeat {}", id, round);
    return lifeTime_;
}

ConfigRecommend::ConfigRecommend() : OfferTable("ConfigRecommed") {}

void ConfigRecommend::OnDataLoaded() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub && hub->isUseCheat)
        for (const auto offer : records) offer->delayTime = 1;
    // The base builds the `id` index that `GetConfigById` looks up, so this override has to call
    // it.
    OfferTable::OnDataLoaded();
}

// Clears the flags only. Each `lifeTime_` stays as it was last settled until `lifeTime` is next
// called in a round from 1 to `repeat`.
void ConfigRecommend::ResetLifeTime() {
    for (const auto offer : records) offer->lifeTime_change = false;
}

void RecommendPackRecord::Describe(ClassList<RecommendPackRecord>& it) {
    FIELDS(index, promoType, posX, posY, sizeX, sizeY, purchaseId, name, balanceUserType, price, fakePrice, fPosX,
           fPosY, fColor, fSize, hasArrow, aPosX, aPosY, aScale, label1, dim1, posX1, posY1, color1, size1, label2,
           dim2, posX2, posY2, color2, size2, hasOffer, offerStr, buyTimes, bgExt, highlightText, highlightItem,
           highlightItemX, highlightItemY, hasBandroll, bandrollText, highlightItem2, highlightItem2X, highlightItem2Y,
           nameColor, priceX, priceY, priceColor, priceSize, timerColor, timerX, timerY, timerSize);
}

ConfigRecommendPack::ConfigRecommendPack() : PackTable("ConfigRecommendPack") {}

void RecommendPackItemRecord::Describe(ClassList<RecommendPackItemRecord>& it) {
    FIELDS(index, packID, item, type, icon, amount, totalGold, scale, posX, posY, label1, posX1, posY1, color1, size1,
           depth1, label2, posX2, posY2, color2, size2, depth2, hasExclusive, exImage, exScale, exPosX, exPosY, exDimW,
           exDimH, exDepth, labelDes, desScale, desPosX, desPosY, desRotX, desRotY, desRotZ, desAlign, desColor,
           desSize, desArrowPosX, desArrowPosY, hasEventLabel, eventName, isShow, fakeAmount, fakeAmountX, fakeAmountY,
           redLineSize, extraIcon, label1FontStyle, label2FontStyle);
    // An empty cell in these three columns counts as 0.
    for (const char* column : {"depth1", "depth2", "exDepth"}) it.WhenEmpty(column, "0");
}

ConfigRecommendPackItem::ConfigRecommendPackItem() : KConfigDataTable("ConfigRecommendPackItem") {}

void ConfigRecommendPackItem::OnDataLoaded() {
    RebuildIndexField("index");
    // Many items can share a `packID`; this index serves `GetListItemByPackID`, the one above
    // serves `GetConfigByIndex`.
    RebuildIndexField("packID");
}

Row<RecommendPackItemRecord> ConfigRecommendPackItem::GetConfigByIndex(std::uint8_t index) const {
    return Find("index", index);
}

Rows<RecommendPackItemRecord> ConfigRecommendPackItem::GetListItemByPackID(int packID) const {
    return FindAll("packID", packID);
}

}  // namespace game
