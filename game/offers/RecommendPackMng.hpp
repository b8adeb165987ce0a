#pragma once

#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/offers/RecommendPackID.hpp"
#include "game/offers/RecommendPackType.hpp"

namespace game {

class ConfigRecommend;
class ConfigRecommendPack;
class ConfigRecommendPackItem;

/// The three tables of one kind of offer.
struct RecommendSet {
    Row<ConfigRecommend> promotions;
    Row<ConfigRecommendPack> packs;
    Row<ConfigRecommendPackItem> items;
};

/// Knows which offer packs are on sale. It stands in the hub's scene.
class RecommendPackMng : public Component {
public:
    using TYPE = RecommendPackType;

    static inline Static<bool> isBattleWin;  ///< for the offer rules: the last battle was a win that paid cash

    /// All none for `OTHER`, and for the special offers before the registry's `Init`.
    static RecommendSet GetConfigRecommendSet(TYPE type);

    /// The starter offer and the special offers that are running.
    static std::vector<RecommendPackID> GetStarterAndSpeicalOffer() {
        PENDING("lists the running starter and special offers");
        return {};
    }

    static void Describe(ClassList<RecommendPackMng>&) {}
};

}  // namespace game
