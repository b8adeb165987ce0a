#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// One line of a pack's contents, and how the card shows it. A depth of 0 leaves the widget's own.
struct RecommendPackItemRecord {
    std::uint8_t index = 0;
    std::uint8_t packID = 0;  ///< the `index` of its pack
    std::string item;         ///< a gun's picture name, or the name of a boost
    std::string type;   ///< "NONE", "GUN", "SKIN", "SKIN_ONLY", "GOLD", "CASH", "MEDAL", "GRENADE", "AIDKID", "BOOST"
    std::string icon;   ///< of a skin, also its name
    int amount = 0;     ///< of the piggy bank's gold, see `AsSoldNow`
    int totalGold = 0;  ///< text id that names the contents on some cards
    float scale = 0, posX = 0, posY = 0;  ///< of the icon

    std::string label1;
    float posX1 = 0, posY1 = 0;
    std::string color1;
    int size1 = 0, depth1 = 0;
    std::string label2;
    float posX2 = 0, posY2 = 0;
    std::string color2;
    int size2 = 0, depth2 = 0;

    // The mark "exclusive".
    bool hasExclusive = false;
    std::string exImage;
    float exScale = 0, exPosX = 0, exPosY = 0;
    int exDimW = 0, exDimH = 0;  ///< -1 in either = its own size
    int exDepth = 0;

    // The description and its arrow.
    std::string labelDes;
    float desScale = 0, desPosX = 0, desPosY = 0;
    float desRotX = 0, desRotY = 0, desRotZ = 0;
    int desAlign = 0;
    std::string desColor;
    int desSize = 0;
    float desArrowPosX = 0;  ///< 10000 hides the arrow, below 0 mirrors it
    float desArrowPosY = 0;  ///< 10000 leaves it where it is

    bool hasEventLabel = false;  ///< shows `eventName` while the store's sale runs
    std::string eventName;
    bool isShow = false;
    int fakeAmount = 0;  ///< struck through; shown when above 0 and not the `amount`
    float fakeAmountX = 0, fakeAmountY = 0;
    int redLineSize = 0;
    std::string extraIcon;                         ///< may be empty
    int label1FontStyle = 0, label2FontStyle = 0;  ///< below 0 = the label's own

    static void Describe(ClassList<RecommendPackItemRecord>& it);
};

/// The contents of the packs of one set of offers.
class ConfigRecommendPackItem : public KConfigDataTable<RecommendPackItemRecord> {
public:
    ConfigRecommendPackItem();

    /// May be none.
    Row<RecommendPackItemRecord> GetConfigByIndex(std::uint8_t index) const;

    /// In table order.
    Rows<RecommendPackItemRecord> GetListItemByPackID(int packID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
