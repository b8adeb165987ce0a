#include "game/offers/RecommendGunInfo.hpp"

#include "game/profile/TextPieces.hpp"

namespace game {

std::string RecommendGunInfo::ToStringData() const {
    std::string text;
    AppendEach(text, '|', id, gunId, priceType, offerRate1);
    AppendPiece(text, offerRate2);
    return text;
}

RecommendGunInfo RecommendGunInfo::FromStringData(std::string_view text) {
    const TextPieces pieces = TextPieces::NotEmpty(text, '|');
    RecommendGunInfo offer;
    if (pieces.Count() == 5) pieces.Read(0, offer.id, offer.gunId, offer.priceType, offer.offerRate1, offer.offerRate2);
    return offer;
}

}  // namespace game
