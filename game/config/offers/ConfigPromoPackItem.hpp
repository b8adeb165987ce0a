#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// Its columns mean what they do in a `RecommendPackItemRecord`.
struct PromoPackItemRecord_ {
    std::uint8_t index = 0, packID = 0;
    std::string item, type, icon;
    int amount = 0, totalGold = 0;
    float scale = 0, posX = 0, posY = 0;
    std::string label1;
    float posX1 = 0, posY1 = 0;
    std::string color1;
    int size1 = 0, depth1 = 0;
    std::string label2;
    float posX2 = 0, posY2 = 0;
    std::string color2;
    int size2 = 0, depth2 = 0;
    bool hasExclusive = false;
    std::string exImage;
    float exScale = 0, exPosX = 0, exPosY = 0;
    int exDepth = 0;
    std::string labelDes;
    float desPosX = 0, desPosY = 0;
    std::string desColor;
    int desSize = 0;
    float desArrowPosX = 0, desArrowPosY = 0;

    static void Describe(ClassList<PromoPackItemRecord_>& it);
};

/// The contents of packs in the earlier format.
class ConfigPromoPackItem : public KConfigDataTable<PromoPackItemRecord_> {
public:
    ConfigPromoPackItem();

    /// May be none.
    Row<PromoPackItemRecord_> GetConfigByIndex(std::uint8_t index) const;

    /// In table order.
    Rows<PromoPackItemRecord_> GetListItemByPackID(int packID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
