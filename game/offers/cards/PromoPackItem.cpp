#include "game/offers/cards/PromoPackItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/Utils.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/PromoPack.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/offers/cards/CardLayout.hpp"
#include "game/offers/cards/TextIds.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/payments/StoreSaleoffController.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using namespace CardLayout;
using ItemRow = RecommendPackItemRecord;

constexpr std::string_view DailyAmountKey = "+{0} Daily";
constexpr float DailyAmountWidth = 530;
constexpr Vec2 ShrunkCaptionShift{-20, 10};
constexpr float NoArrow = 10000;

bool IsGunRow(const ItemRow& row) { return row.type == "GUN" || row.type == "SKIN" || row.type == "SKIN_ONLY"; }

int ShrunkByAFifth(int fontSize) { return fontSize - fontSize / 5; }

/// A whole number gets its separators; any other text stays.
std::string Written(const std::string& label) {
    const std::optional<int> number = ParseWhole(label);
    return number ? ZUtil::GetStringFormatNum(*number) : label;
}

/// The number in the first label of a cash row, scaled for the active region. None for any other row.
std::optional<int> RegionalCash(const ItemRow& row) {
    const std::optional<int> base = row.item == "CASH" ? ParseWhole(Replace(row.label1, ",", "")) : std::nullopt;
    if (!base) return std::nullopt;
    return CashForActiveRegion(*base);
}

/// What a cash pack gives beyond the amount in its first label. None when the tables lack the pack.
std::optional<int> CashBonus(const ItemRow& row) {
    ConfigManager& tables = *ConfigManager::instance();
    const Row<RecommendPackRecord> pack = tables.configGameMoneyPack()->GetConfigByIndex(row.packID);
    const Row<PackConfig> product =
        pack ? tables.configBasicGamePack()->GetConfigByPaymentIdx(pack->purchaseId) : nullptr;
    if (!product) return std::nullopt;
    const std::int64_t whole = product->getValueWithStore(ZSystem::instance()->paymentStore);
    return Saturated<int>(whole - RegionalCash(row).value_or(0));
}

std::string AmountText(const ItemRow& row) {
    if (const std::optional<int> cash = RegionalCash(row)) return ZUtil::GetStringFormatNum(*cash);
    if (!row.label1.empty()) return Written(row.label1);
    if (row.type == "BOOST" && row.item == "NOLIMITBULLET") return "INFINITE BULLETS";
    if (row.type == "BOOST" && row.item == "NEVERRELOAD") return "NO RELOAD";
    return ToText(row.amount);
}

std::string CaptionText(const ItemRow& row) {
    if (row.item == "CASH" && row.label2.starts_with('+')) {
        if (const std::optional<int> bonus = CashBonus(row)) return "+" + ZUtil::GetStringFormatNum(*bonus);
    }
    std::string text;
    for (const std::string& line : Split(row.label2, "\\n"))
        text += (text.empty() ? " " : "\n") + ZUtil::GetString(line);
    return text;
}

/// None for a row whose sprite is in the game's own atlases.
Ref<Atlas> EventAtlasFor(const ItemRow& row) {
    const GuiManager& screens = *GuiManager::instance();
    if (row.type == "EVENT" || row.type == "X2TOKEN") return *EventStatics::FULL_UI ? screens.uiAtlasEventCDN : nullptr;
    const bool isOfMiniGame = row.type == "MONKEYEVENT" || row.type == "GACHATICKET" || row.type == "BULSEYETICKET";
    return isOfMiniGame ? screens.uiAtlasMonkeyEvent : nullptr;
}

/// A depth of 0 and a style below 0 leave the label's own.
void SetDepthAndStyle(Label& label, int depth, int fontStyle) {
    if (depth != 0) label.SetDepth(depth);
    if (fontStyle >= 0) label.SetStyle(FontStyle{fontStyle});
}

}  // namespace

void PromoPackItem::Describe(ClassList<PromoPackItem>& it) {
    FIELDS(promoItemImg, promoItemTex, promoItemLablel1, promoItemLablel2, ownedMark, promoItemFakeAmount,
           promoItemFakeAmount_Label, promoItemFakeAmount_RedLine, exclusiveImg, extraPic, goDes, lbDes, goDesArrow);
}

int PromoPackItem::GetGunID(std::string_view picName) { return ZSystem::GetGunID(picName); }

bool PromoPackItem::IsScaleFontSize(const ItemRow& row) {
    return row.type == "BOOST" && ZSystem::instance()->langUseByCountry() == Country_Use_Lang::DE &&
           IsLasting(BoostOfKey(row.item));
}

bool PromoPackItem::IsScaleFontSize(const ItemRow& row, std::string_view /*name*/) {
    using enum Country_Use_Lang;
    if (row.type != "GUN" && row.type != "SKIN") return false;
    const Country_Use_Lang language = ZSystem::instance()->langUseByCountry();
    return language == BRA_POR || language == IT || language == ES;
}

void PromoPackItem::InitInfo(const ItemRow& row) {
    extraPic->SetOn(row.type == "SKIN_PIECE");
    promoItemImg->Object().SetOn(!IsGunRow(row));
    promoItemTex->Object().SetOn(IsGunRow(row));
    if (IsGunRow(row)) {
        ShowGun(row);
    } else {
        ShowSprite(row);
        ShowAmount(row);
    }
    StyleFirstLabel(row);
    ShowSecondLabel(row);
    ShowExclusiveMark(row);
    ShowDescription(row);
    ShowFormerAmount(row);
}

float PromoPackItem::UpdateTweenDelay(float currentDelay, float delayStep) {
    if (!goDes->IsOn()) return currentDelay;
    return Utils::UpdateTweenerDelay(goDes->Get<TweenAlpha>(), currentDelay, delayStep, true);
}

void PromoPackItem::ShowGun(const ItemRow& row) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(row.item);
    if (!gun) return promoItemLablel1->SetText("");
    const int skin = row.icon == row.item ? 0 : std::max(ZSystem::GetSkinIndex(row.item, row.icon), 0);
    promoItemTex->Show(gun->idItem, skin);
    promoItemTex->Object().Parent()->SetLocalScale(row.scale);
    promoItemLablel1->SetText(row.label1.empty() ? ZUtil::GetString(gun->idName) : Written(row.label1));
    // Under a skin's own name the mark would speak of the skin.
    const bool isNamedAsSkin = row.type == "SKIN" && !row.label1.empty();
    if (isNamedAsSkin ? ZSystem::instance()->IsOwnSkin(row.item, skin) : RecommendPackMng::IsOfOwnedGun(row))
        ShowOwnedMark(row);
}

/// In the place of the second label, which makes room.
void PromoPackItem::ShowOwnedMark(const ItemRow& row) {
    ownedMark->Object().SetOn(true);
    PlaceAt(ownedMark->Object(), row.posX2, row.posY2);
    ownedMark->SetFontSize(row.size2);
}

void PromoPackItem::ShowSprite(const ItemRow& row) {
    promoItemImg->SetSpriteName(row.extraIcon.empty() ? row.icon : row.extraIcon);
    ZUtil::CheckAtlatHaveSprite(promoItemImg);
    if (const Ref<Atlas> atlas = EventAtlasFor(row)) promoItemImg->SetAtlas(atlas);
    if (row.type == "EQUIPMENT" && !ZUtil::CheckAtlasGloveHaveSprite(promoItemImg)) return FetchGloveSprite(row.scale);
    SizeSprite(row.scale);
}

void PromoPackItem::FetchGloveSprite(float scale) {
    ZSystem& hub = *ZSystem::instance();
    const std::string& sprite = promoItemImg->SpriteName();
    if (!hub.isNetworkAvailable() && !DownloadManager::Instance()->IsBundleCached(ZUtil::AntiSpace(sprite) + ".qmobj"))
        return;
    const auto onArrival = [this, scale] {
        if (ZUtil::CheckAtlasGloveHaveSprite(promoItemImg)) SizeSprite(scale);
    };
    hub.RequestDownloadSkinFromCDN(sprite, On(this, onArrival), {});
}

void PromoPackItem::SizeSprite(float scale) {
    promoItemImg->NaturalSize();
    promoItemImg->Object().Parent()->SetLocalScale(scale);
}

void PromoPackItem::ShowAmount(const ItemRow& row) {
    if (row.label1 != DailyAmountKey) return promoItemLablel1->SetText(AmountText(row));
    promoItemLablel1->SetWidth(DailyAmountWidth);
    promoItemLablel1->SetText(ZUtil::ParseString(TextId::AmountEachDay, ZUtil::GetStringFormatNum(row.amount)));
}

void PromoPackItem::StyleFirstLabel(const ItemRow& row) {
    const int fontSize = IsScaleFontSize(row) ? ShrunkByAFifth(row.size1) : row.size1;
    PlaceAndStyle(*promoItemLablel1, row.posX1, row.posY1, row.color1, fontSize);
    SetDepthAndStyle(*promoItemLablel1, row.depth1, row.label1FontStyle);
}

void PromoPackItem::ShowSecondLabel(const ItemRow& row) {
    promoItemLablel2->Object().SetOn(!row.label2.empty());
    if (row.label2.empty()) return;
    promoItemLablel2->SetText(CaptionText(row));
    const bool shrinks = IsScaleFontSize(row, row.item);
    Vec2 place{row.posX2, row.posY2};
    if (ownedMark->Object().IsOn())
        place.y -= ownedMark->Height();
    else if (shrinks)
        place += ShrunkCaptionShift;
    PlaceAndStyle(*promoItemLablel2, place.x, place.y, row.color2, shrinks ? ShrunkByAFifth(row.size2) : row.size2);
    SetDepthAndStyle(*promoItemLablel2, row.depth2, row.label2FontStyle);
}

void PromoPackItem::ShowExclusiveMark(const ItemRow& row) {
    SceneObject& mark = exclusiveImg->Object();
    mark.SetOn(row.hasExclusive || (StoreSaleoffController::IsShowLabelSaleoff() && row.hasEventLabel));
    if (row.exDepth != 0) exclusiveImg->SetDepth(row.exDepth);
    if (!mark.IsOn()) return;
    PlaceAt(mark, row.exPosX, row.exPosY);
    mark.SetLocalScale(row.exScale);
    if (!row.exImage.empty()) exclusiveImg->SetSpriteName(row.exImage);
    if (row.exDimW != -1 && row.exDimH != -1) exclusiveImg->SetSize(Vec2(row.exDimW, row.exDimH));
}

void PromoPackItem::ShowDescription(const ItemRow& row) {
    const bool namesTheSale = row.labelDes.empty() && StoreSaleoffController::IsShowLabelSaleoff();
    const std::string& text = namesTheSale ? row.eventName : row.labelDes;
    goDes->SetOn(!text.empty());
    if (text.empty()) return;

    lbDes->SetText(text);
    lbDes->SetFontSize(row.desSize);
    lbDes->SetAlignment(Alignment{row.desAlign});
    goDes->SetLocalScale({row.desScale, row.desScale, 1});
    PlaceAt(*goDes, row.desPosX, row.desPosY);
    goDes->SetLocalEuler({row.desRotX, row.desRotY, row.desRotZ});

    goDesArrow->SetOn(row.desArrowPosX != NoArrow && row.desArrowPosY != NoArrow);
    if (!goDesArrow->IsOn()) return;
    PlaceAt(*goDesArrow, row.desArrowPosX, row.desArrowPosY);
    goDesArrow->SetLocalEuler({0, row.desArrowPosX < 0 ? 180 : 0, 0});
}

void PromoPackItem::ShowFormerAmount(const ItemRow& row) {
    promoItemFakeAmount->SetOn(row.fakeAmount >= 1 && row.fakeAmount != row.amount);
    if (!promoItemFakeAmount->IsOn()) return;
    PlaceAt(*promoItemFakeAmount, row.fakeAmountX, row.fakeAmountY);
    promoItemFakeAmount_Label->SetText(ZUtil::GetStringFormatNum(row.fakeAmount));
    promoItemFakeAmount_RedLine->SetWidth(static_cast<float>(row.redLineSize));
}

}  // namespace game
