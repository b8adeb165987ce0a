#include "game/config/offers/ConfigPromoPack.hpp"
#include "game/config/offers/ConfigPromoPackItem.hpp"
#include "game/config/offers/ConfigPromos.hpp"
#include "game/framework/Utils.hpp"

namespace game {

void PromosRecord_::Describe(ClassList<PromosRecord_>& it) {
    FIELDS(id, curUserType, name, title1, posX1, posY1, color1, size1, title2, posX2, posY2, color2, size2, title3,
           posX3, posY3, color3, size3, title4, posX4, posY4, color4, size4, nextPromo, userType1, userType2, lifeTime,
           alertTime, delayTime);
}

ConfigPromos::ConfigPromos() : OfferTable("ConfigPromos") {}

void PromoPackRecord_::Describe(ClassList<PromoPackRecord_>& it) {
    FIELDS(index, promoType, posX, posY, sizeX, sizeY, purchaseId, name, balanceUserType, price, fakePrice, fPosX,
           fPosY, fColor, fSize, hasArrow, aPosX, aPosY, aScale, label1, posX1, posY1, color1, size1, label2, posX2,
           posY2, color2, size2);
}

ConfigPromoPack::ConfigPromoPack() : PackTable("ConfigPromoPack") {}

Rows<PromoPackRecord_> ConfigPromoPack::GetListConfigByType(int type) const {
    Rows<PromoPackRecord_> packs = PackTable::GetListConfigByType(type);
    if (type == 0)
        std::erase_if(packs, [](Row<PromoPackRecord_> pack) { return (pack->index == 0) == Utils::is_JP_KR(); });
    return packs;
}

void PromoPackItemRecord_::Describe(ClassList<PromoPackItemRecord_>& it) {
    FIELDS(index, packID, item, type, icon, amount, totalGold, scale, posX, posY, label1, posX1, posY1, color1, size1,
           depth1, label2, posX2, posY2, color2, size2, depth2, hasExclusive, exImage, exScale, exPosX, exPosY, exDepth,
           labelDes, desPosX, desPosY, desColor, desSize, desArrowPosX, desArrowPosY);
    for (const char* column : {"depth1", "depth2", "exDepth"}) it.WhenEmpty(column, "0");
}

ConfigPromoPackItem::ConfigPromoPackItem() : KConfigDataTable("ConfigPromoPackItem") {}

void ConfigPromoPackItem::OnDataLoaded() {
    RebuildIndexField("index");
    RebuildIndexField("packID");
}

Row<PromoPackItemRecord_> ConfigPromoPackItem::GetConfigByIndex(std::uint8_t index) const {
    return Find("index", index);
}

Rows<PromoPackItemRecord_> ConfigPromoPackItem::GetListItemByPackID(int packID) const {
    return FindAll("packID", packID);
}

}  // namespace game
