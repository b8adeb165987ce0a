#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

struct RecommendPackRecord;

/// A small card for one pack of event tokens; its template is "Prefab/UI/Offers/TokenPack".
class PromoPackPumpkinItem : public Component {
public:
    int purchaseIdOfBtn = 0;  ///< the store product

    void UpdateInfo(const RecommendPackRecord& pack);
    void BtnBuyPack();

    static void Describe(ClassList<PromoPackPumpkinItem>& it);

private:
    Ref<Label> packName, price, number;
};

}  // namespace game
