#include "game/offers/cards/PromoPackObject.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/RecommendPackRecord.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/CardLayout.hpp"
#include "game/offers/cards/PromoPackItem.hpp"
#include "game/offers/cards/TextIds.hpp"
#include "game/payments/PaymentController.hpp"
#include "game/payments/bank/ShopItems.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

using namespace CardLayout;

/// The places along a card's top, which depend on its width.
struct HeaderPlaces {
    float titleWidth, titleX, badgeX, bandX;
};
constexpr HeaderPlaces NarrowHeader{.titleWidth = 210, .titleX = -134, .badgeX = -82, .bandX = 105};
constexpr HeaderPlaces WideHeader{.titleWidth = 500, .titleX = -284, .badgeX = -228, .bandX = 255};
constexpr float TitleHeight = 30;
constexpr float TitleMiddleBesideBadge = 36;

constexpr float ExtraTextWidening = 250, ExtraTextHeight = 150, ExtraTextMargin = 50;
constexpr float TitleWidthBesideCountdown = 120;
constexpr float SaleNoteY = -275, SaleTextY = -350;
constexpr int SaleTextSize = 50;

const HeaderPlaces& HeaderOf(const RecommendPackRecord& pack) {
    return PromoPackObject::IsNarrow(pack) ? NarrowHeader : WideHeader;
}

bool HasBonusBadge(const RecommendPackRecord& pack) { return pack.hasOffer && !pack.offerStr.empty(); }

void ShowAtOrHide(SceneObject& object, bool isShown, float x, float y) {
    object.SetOn(isShown);
    if (isShown) PlaceAt(object, x, y);
}

/// The background less a margin, in the units of a text's parent.
Vec2 RoomFor(const Label& text, const Widget& background) {
    const Vec3 scale = text.Object().Parent()->LocalScale();
    const auto room = [](float length, float factor) {
        return factor > 0 ? std::trunc(length / factor) - ExtraTextMargin : 0;
    };
    return {room(background.Width(), scale.x), room(background.Height(), scale.y)};
}

/// `dimensions` is "width:height", where 0 takes all the room. Any other text leaves the size.
void SizeExtraText(Label& text, std::string_view dimensions, const Widget& background) {
    const std::vector<std::string> parts = SplitNonEmpty(dimensions, ':');
    if (parts.size() != 2) return;
    const Vec2 asked(ParseWhole(parts[0]).value_or(0), ParseWhole(parts[1]).value_or(0));
    const Vec2 room = RoomFor(text, background);
    text.SetSize({asked.x == 0 ? room.x : asked.x, asked.y == 0 ? room.y : asked.y});
}

}  // namespace

void PromoPackObject::Describe(ClassList<PromoPackObject>& it) {
    FIELDS(promoPackTitle, btnBuy, promoPackPrice, promoPackPriceIcon, promoPackFakePrice, arrowFakePrice, itemsPos,
           cellTemplate, moneyCellTemplate, bgSprite, extraText1, extraText2, lifeTimeObj, lifeTimeText, bgBonus,
           bgBonusDes, bandRoll, bandRollText, highlightText, highlightItem, highlightItem2, lbRegionInfo, DroneObj,
           DroneIcon);
    METHODS(BtnBuyPack);
}

Ref<PromoPackObject> PromoPackObject::Make(Ref<Template> original, Ref<SceneObject> parent, const Vec2& place) {
    const Ref<SceneObject> card = Scenes::Copy(original, parent);
    PlaceAt(*card, place.x, place.y);
    return card->Get<PromoPackObject>();
}

bool PromoPackObject::IsNarrow(const RecommendPackRecord& pack) { return pack.bgExt.starts_with("bg1"); }

bool PromoPackObject::IsSaleOffNoreload(const RecommendPackRecord& pack) {
    return ShopItems::BoostOf(-pack.purchaseId) == BoostItems::NeverReload && NoReloadSale::IsOn();
}

bool PromoPackObject::IsChestCard() const {
    return crtType == RecommendPackType::BATTLECHEST || crtType == RecommendPackType::BATTLECHEST_EVENT;
}

Row<KLootBox> PromoPackObject::Chest() const {
    if (!IsChestCard()) return nullptr;
    const int id = purchaseIdOfBtn < 0 ? -purchaseIdOfBtn : cofPack_temp->balanceUserType;
    return ConfigManager::instance()->configKLootBox()->GetLootBox(id);
}

void PromoPackObject::InitInfo(Row<RecommendPackRecord> pack, RecommendPackType type, std::int64_t lifeTime,
                               int purchaseId_fakePrice) {
    const Row<ConfigRecommendPackItem> table = RecommendPackMng::GetConfigRecommendSet(type).items;
    InitInfo(pack, table->GetListItemByPackID(pack->index), type, lifeTime, purchaseId_fakePrice);
}

void PromoPackObject::InitInfo(Row<RecommendPackRecord> pack, Items items, RecommendPackType type,
                               std::int64_t lifeTime, int purchaseId_fakePrice) {
    crtType = type;
    cofPack_temp = pack;
    cofItemPack_temp = std::move(items);
    purchaseIdOfBtn = pack->purchaseId;
    Object().name = ZUtil::AntiSpace(pack->name);
    const Row<KLootBox> chest = Chest();

    ShowBackground(*pack);
    ShowTitle(*pack);
    ShowPrice(*pack);
    ShowFormerPrice(*pack, purchaseId_fakePrice);
    ShowExtraTexts(*pack);
    MakeCells(chest);
    ShowDecorations(*pack);
    StartCountdown(*pack, lifeTime);
    CheckShowTextRegionInfo(cofItemPack_temp);
    CheckSaleOffNoReload(*pack);
    ShowForcedDrone(chest);
}

float PromoPackObject::UpdateTweenDelay(float currentDelay, float delayStep) {
    for (const Ref<SceneObject> cell : itemsPos->Children())
        currentDelay = cell->Get<PromoPackItem>()->UpdateTweenDelay(currentDelay, delayStep);
    return currentDelay;
}

void PromoPackObject::Highlight() {
    highlightText->Object().SetOn(true);
    highlightText->SetWidth(WidthOf(*cofPack_temp));
}

void PromoPackObject::ShowBackground(const RecommendPackRecord& pack) {
    bgSprite->SetSpriteName(pack.bgExt);
    ZUtil::CheckAtlatHaveSprite(bgSprite);
    if (IsNarrow(pack) || pack.bgExt.starts_with("bg2")) {
        bgSprite->SetSize({WidthOf(pack), CardHeight});
        Get<Widget>()->SetSize(bgSprite->Size());
    }
    if (const Ref<Button> wholeCard = Get<Button>()) wholeCard->target = bgSprite;
}

void PromoPackObject::ShowTitle(const RecommendPackRecord& pack) {
    const HeaderPlaces& header = HeaderOf(pack);
    const bool yieldsToBadge = HasBonusBadge(pack) && IsNarrow(pack);
    promoPackTitle->SetSize({header.titleWidth, TitleHeight});
    if (yieldsToBadge) promoPackTitle->SetPivot(Pivot::Centre);
    // On a wide card the badge lies over the title's left end.
    if (HasBonusBadge(pack) && !IsNarrow(pack)) promoPackTitle->SetAlignment(Alignment::Centre);
    MoveToX(promoPackTitle->Object(), yieldsToBadge ? TitleMiddleBesideBadge : header.titleX);

    // The first text is translated; its capitals would not be.
    promoPackTitle->SetText(pack.name);
    promoPackTitle->SetText(Upper(promoPackTitle->Text()));
    if (!pack.nameColor.empty()) promoPackTitle->SetColour(ZUtil::HexToColor(pack.nameColor));
}

void PromoPackObject::ShowPrice(const RecommendPackRecord& pack) {
    const bool restores = PurchaseItems{pack.purchaseId} == PurchaseItems::RestorePurchase;
    const bool costsGold = pack.purchaseId < 0 && !restores;
    PlaceAt(*btnBuy, pack.priceX, pack.priceY);
    promoPackPriceIcon->SetOn(costsGold);
    if (costsGold) {
        promoPackPrice->SetText(ShopItems::PriceText(pack.price));
        promoPackPrice->SetPivot(Pivot::Right);
        MoveToX(promoPackPrice->Object(), 0);
    } else {
        promoPackPrice->SetText(restores ? ""
                                         : PaymentController::GetLocalizedPrice(pack.purchaseId, ToText(pack.price)));
    }
    Style(*promoPackPrice, pack.priceColor, pack.priceSize);
}

void PromoPackObject::ShowFormerPrice(const RecommendPackRecord& pack, int purchaseId_fakePrice) {
    promoPackFakePrice->Object().SetOn(!pack.fakePrice.empty());
    if (!pack.fakePrice.empty()) {
        promoPackFakePrice->SetText(purchaseId_fakePrice == PriceByText
                                        ? PaymentController::GetLocalizedPriceBySearchingTemplate(pack.fakePrice)
                                        : PaymentController::GetLocalizedPrice(purchaseId_fakePrice, pack.fakePrice));
    }
    PlaceAndStyle(*promoPackFakePrice, pack.fPosX, pack.fPosY, pack.fColor, pack.fSize);
    ShowAtOrHide(*arrowFakePrice, pack.hasArrow, pack.aPosX, pack.aPosY);
    if (pack.hasArrow) arrowFakePrice->SetLocalScale(pack.aScale);
}

void PromoPackObject::ShowExtraTexts(const RecommendPackRecord& pack) {
    const auto fill = [&](Label& label, const std::string& text, std::string_view dimensions) {
        label.Object().SetOn(!text.empty());
        if (!text.empty()) label.SetText(text);
        label.SetSize({static_cast<float>(pack.sizeX) + ExtraTextWidening, ExtraTextHeight});
        SizeExtraText(label, dimensions, *bgSprite);
    };
    fill(*extraText1, pack.label1, pack.dim1);
    PlaceAndStyle(*extraText1, pack.posX1, pack.posY1, pack.color1, pack.size1);
    fill(*extraText2, pack.label2, pack.dim2);
    PlaceAndStyle(*extraText2, pack.posX2, pack.posY2, pack.color2, pack.size2);
}

void PromoPackObject::MakeCells(Row<KLootBox> chest) {
    for (const Row<RecommendPackItemRecord> row : cofItemPack_temp) {
        if (!row->isShow) continue;
        RecommendPackItemRecord item = AsSoldNow(*row, crtType);
        if (chest && item.type == "GUN" && chest->stepToForceGetGun >= 1)
            item.label1 = Fill(ZUtil::GetString("100% GET GUN on {0}th box"), chest->stepToForceGetGun);

        const bool isMoney = item.item == "GOLD_1" || item.item == "CASH_1";
        const Ref<SceneObject> cell = Scenes::Copy(isMoney ? moneyCellTemplate : cellTemplate, itemsPos);
        PlaceAt(*cell, item.posX, item.posY);
        cell->Get<PromoPackItem>()->InitInfo(item);
    }
}

void PromoPackObject::ShowDecorations(const RecommendPackRecord& pack) {
    bgBonus->SetOn(HasBonusBadge(pack));
    if (bgBonus->IsOn()) {
        MoveToX(*bgBonus, HeaderOf(pack).badgeX);
        bgBonusDes->SetText(pack.offerStr);
    }

    bandRoll->Object().SetOn(pack.hasBandroll && !pack.bandrollText.empty());
    if (bandRoll->Object().IsOn()) {
        MoveToX(bandRoll->Object(), HeaderOf(pack).bandX);
        bandRoll->SetSpriteName(pack.bandrollText);
        bandRollText->SetText("");
    }

    highlightText->Object().SetOn(false);
    if (pack.highlightText) Highlight();
    ShowAtOrHide(*highlightItem, pack.highlightItem, pack.highlightItemX, pack.highlightItemY);
    ShowAtOrHide(*highlightItem2, pack.highlightItem2, pack.highlightItem2X, pack.highlightItem2Y);
}

void PromoPackObject::CheckShowTextRegionInfo(const Items& items) {
    Rows<ItemConfig> guns;
    for (const Row<RecommendPackItemRecord> item : items) {
        if (item->type != "GUN" || RecommendPackMng::IsOfOwnedGun(*item)) continue;
        if (const auto gun = ConfigManager::instance()->configItem()->GetConfigByName(item->item)) guns.push_back(gun);
    }
    lbRegionInfo->Object().SetOn(!guns.empty() && !IsChestCard());
    if (!lbRegionInfo->Object().IsOn()) return;

    int region = 0;
    for (const Row<ItemConfig> gun : guns) region = std::max<int>(region, gun->levelUnlock);
    const NewGunType kind{guns.front()->gunType};
    if (guns.size() > 1) {
        lbRegionInfo->SetText(ZUtil::ParseString(TextId::GunsUpToRegion, region));
    } else if (kind == NewGunType::ShotGun) {
        lbRegionInfo->SetText(ZUtil::ParseString(TextId::ShotgunOfRegion, region));
    } else if (kind == NewGunType::Riffle) {
        lbRegionInfo->SetText(ZUtil::ParseString(TextId::RifleOfRegion, region));
    }
}

void PromoPackObject::CheckSaleOffNoReload(const RecommendPackRecord& pack) {
    if (IsChestCard() || !IsSaleOffNoreload(pack)) return;
    promoPackTitle->SetWidth(TitleWidthBesideCountdown);
    promoPackPrice->SetText(ShopItems::PriceText(NoReloadSale::Price));
    promoPackFakePrice->Object().SetOn(true);
    promoPackFakePrice->SetText(ShopItems::PriceText(pack.price));
    Highlight();

    PlaceAt(extraText1->Object(), 0, SaleNoteY);
    extraText2->Object().SetOn(true);
    extraText2->SetText("SALE 30% OFF");
    extraText2->SetSize({RoomFor(*extraText2, *bgSprite).x, SaleTextSize});
    PlaceAndStyle(*extraText2, 0, SaleTextY, "FFFFFF", SaleTextSize);
}

/// The card comes back when a box's show ends, and that box may have held the sure drone.
void PromoPackObject::OnEnable() {
    if (cofPack_temp) ShowForcedDrone(Chest());
}

void PromoPackObject::ShowForcedDrone(Row<KLootBox> chest) {
    DroneObj->SetOn(chest && chest->canForceGetDrone());
    if (!DroneObj->IsOn()) return;
    const Row<ModRecord> drone = ConfigManager::instance()->configMod()->GetModConfigById(chest->forcedDroneId);
    DroneIcon->SetSpriteName(drone ? drone->iconName : "");
    ZUtil::CheckAtlatHaveSprite(DroneIcon);
    DroneIcon->NaturalSize();
}

}  // namespace game
