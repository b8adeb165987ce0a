#include "game/ui/ZMessageBox.hpp"

#include <algorithm>
#include <utility>

#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/GlovePicture.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/TongleButton.hpp"

namespace game {
namespace {

using enum ZMessageType;

/// Counts on over the game's restart, so that no later message is taken for an earlier one.
Static<int> messages;

constexpr float HiddenHeight = 99999;
constexpr int LastStar = 4;
constexpr float GloveScale = 0.75f;

/// While it lives labels translate their texts, also on the title screen.
class Translating {
public:
    Translating() : before(std::exchange(hub->isClickPlay, true)) {}
    Translating(const Translating&) = delete;
    ~Translating() {
        if (hub) hub->isClickPlay = before;
    }

private:
    Ref<ZSystem> hub = ZSystem::instance();
    bool before;
};

void SetTexts(const std::vector<Ref<Label>>& labels, std::string_view text, std::string_view otherwise) {
    for (const Ref<Label> label : labels) label->SetText(text.empty() ? otherwise : text);
}

bool IsVideoOnOffer() {
    return ZSystem::instance()->adsManager->IsVideoAdsAvailable(AdsManager::MEDIATION_TYPE::REWARDED_VIDEO,
                                                                AdsManager::MEDIATION_STATE::WORLDMAP);
}

}  // namespace

void ZMessageBox::Describe(ClassList<ZMessageBox>& it) {
    FIELDS(mainUI, background, border, header, footer, btnBack, goLoading, txtTitle, txtCaption, txtChildCaption,
           txtGDPRPolicy, lbWarningText, GroupYesNo, GroupOK, GroupCustomOfferWall, GroupExitGame, GroupCustomRateApp,
           GroupGetReward, GroupGDPRQuestion, GroupGDPROKOnly, yesLabels, noLabels, backLabels, okLabels, GroupPrice,
           iconPayMoney, iconGameMoney, lbNameWithThe, lbOHCaption, priceLBQuestion, GroupPrice_Simple,
           iconPayMoney_Simple, iconGameMoney_Simple, iconPVPMedal_Simple, lbOHCaption_Simple, priceLBQuestion_Simple,
           goItemShow, Icon, iconMoney, lbInfo, lbInfo2, lbInfo3, lbNameItem, lbAmount, lbAmountX, lbX, lbPrice,
           lbNoVideo, lbVideoAvailble, iconbtnAds, btnTri, starList, customRateThankyou, skinItem, rewardGun,
           skinCaption);
    METHODS(Init, OnBtnBack, OnBtnBackOnly, OnBtnOK, OnBtnYes, OnBtnNo, OnBtnTri);
}

Ref<ZMessageBox> ZMessageBox::instance() { return GuiManager::instance()->zMessageBox(); }

Handler<> ZMessageBox::Closing() {
    return Unowned([] { instance()->Hide(); });
}

void ZMessageBox::Show(ZMessageType type, std::string title, std::string caption, Handler<> yesAction,
                       Handler<> noAction, bool isShowLoading, std::string warningText) {
    ShowFreeGold(type, std::move(title), std::move(caption), std::move(yesAction), noAction, noAction, isShowLoading,
                 std::move(warningText));
}

void ZMessageBox::ShowFreeGold(ZMessageType type, std::string title, std::string caption, Handler<> yesAction,
                               Handler<> noAction, Handler<> triAction, bool isShowLoading, std::string warningText) {
    Show({.type = type,
          .title = std::move(title),
          .caption = std::move(caption),
          .yesAction = std::move(yesAction),
          .noAction = std::move(noAction),
          .triAction = std::move(triAction),
          .isShowLoading = isShowLoading,
          .warningLabel = std::move(warningText)});
}

void ZMessageBox::ShowCustom(ZMessageType type, std::string title, std::string caption, Handler<> yesAction,
                             Handler<> noAction, std::string yesLabel, std::string noLabel) {
    Show({.type = type,
          .title = std::move(title),
          .caption = std::move(caption),
          .yesAction = std::move(yesAction),
          .noAction = noAction,
          .triAction = noAction,
          .txtYes = std::move(yesLabel),
          .txtNo = std::move(noLabel)});
}

void ZMessageBox::Show(ZMessage message) {
    const Translating translating;
    isMessageBoxShowing = true;
    messageNumber = ++*messages;
    YesAction = std::move(message.yesAction);
    NoAction = std::move(message.noAction);
    TriAction = std::move(message.triAction);

    FillFrame(message);

    goItemShow->SetTreeOn(message.itemInfoShow.isShow);
    if (message.itemInfoShow.isShow) {
        const bool isCaptionShown = message.type == QuestionBuyWithPrice || message.type == QuestionBuyWithPrice_Simple;
        FillItemCaption(message.itemInfoShow.itemType, isCaptionShown ? "" : message.caption);
        FillItemRow(message.itemInfoShow);
    }

    SetTexts(yesLabels, message.txtYes, "YES");
    SetTexts(noLabels, message.txtNo, "NO");
    SetTexts(backLabels, message.txtBack, "BACK");
    SetTexts(okLabels, message.txtOk, "OK");
}

void ZMessageBox::FillFrame(const ZMessage& message) {
    Get<Panel>()->SetOn(true);
    mainUI->SetTreeOn(true);
    MoveTo(0);
    Zoom({message.boxZoomWidth, message.boxZoomHeight});
    ShowGroupsOf(message);
    FillKind(message);

    txtTitle->SetText(message.title);
    txtTitle->SetTextUnhooked(Upper(txtTitle->Text()));
    goLoading->SetOn(message.isShowLoading);
    lbWarningText->Object().SetOn(!message.warningLabel.empty());
    lbWarningText->SetText(message.warningLabel);
}

void ZMessageBox::Hide() {
    isMessageBoxShowing = false;
    MoveTo(HiddenHeight);
    mainUI->SetTreeOn(false);
    PopupController::PopIfOfType(POPUP_TYPE::MESSAGEBOX);
}

void ZMessageBox::OnBtnBack() {
    if (YesAction) {
        YesAction();
    } else {
        Hide();
    }
}

void ZMessageBox::MoveTo(float height) { Object().SetLocalPosition({0, height, Object().LocalPosition().z}); }

void ZMessageBox::Zoom(const Vec2& factor) {
    if (!plainFrame) {
        plainFrame = {background->Size(), border->Size(), header->LocalPosition().y, footer->LocalPosition().y,
                      txtTitle->Object().LocalPosition().y};
    }
    background->SetSize(glm::trunc(plainFrame->backgroundSize * factor));
    border->SetSize(glm::trunc(plainFrame->borderSize * factor));
    header->SetLocalPosition({0, plainFrame->headerY * factor.y, 0});
    footer->SetLocalPosition({0, plainFrame->footerY * factor.y, 0});
    txtTitle->Object().SetLocalPosition({0, plainFrame->titleY * factor.y, 0});
}

void ZMessageBox::ShowGroupsOf(const ZMessage& message) {
    const ZMessageType type = message.type;
    const bool isConsent = type == GDPRQuestion || type == GDPROKOnly;
    const bool isGunWon = type == GetReward && message.idGun > 0;
    btnBack->SetOn(type == Information);
    GroupYesNo->SetOn(type == Question || type == QuestionBuyWithPrice || type == QuestionBuyWithPrice_Simple ||
                      isGunWon);
    GroupOK->SetOn(type == OKBtnOnly || (type == GetReward && !isGunWon));
    GroupPrice->SetOn(type == QuestionBuyWithPrice);
    GroupCustomOfferWall->SetOn(type == CustomOfferWall);
    GroupExitGame->SetOn(type == ExitGame);
    GroupCustomRateApp->SetOn(type == CustomRateApp);
    GroupPrice_Simple->SetOn(type == QuestionBuyWithPrice_Simple);
    GroupGetReward->SetOn(type == GetReward);
    GroupGDPRQuestion->SetOn(type == GDPRQuestion);
    GroupGDPROKOnly->SetOn(type == GDPROKOnly);
    txtGDPRPolicy->Object().SetOn(isConsent);
    txtCaption->Object().SetOn(!isConsent);
}

void ZMessageBox::FillKind(const ZMessage& message) {
    txtCaption->SetText("");
    switch (message.type) {
    case QuestionBuyWithPrice: return FillGunPrice(message);
    case QuestionBuyWithPrice_Simple: return FillSimplePrice(message);
    case CustomRateApp: return FillRating(message.caption);
    case GetReward: return FillReward(message);
    case GDPRQuestion:
    case GDPROKOnly: return txtGDPRPolicy->SetText(message.caption);
    case CustomOfferWall: FillFreeGold(); [[fallthrough]];
    default: txtCaption->SetText(message.caption);
    }
}

void ZMessageBox::FillGunPrice(const ZMessage& message) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(message.idGun);
    const std::string gunName = gun ? ZUtil::GetString(gun->idName) : "";
    lbNameWithThe->SetText("[ffffff]" + ZUtil::GetString("The") + "  [ffbf3a]" + gunName + "[ffffff]");
    lbOHCaption->SetText(message.caption);

    const bool isCash = message.priceTypeQuestion == PriceType::PriceTypeGame;
    priceLBQuestion->SetText(ZUtil::GetStringFormatNum(message.priceQuestion));
    iconGameMoney->SetOn(isCash);
    iconPayMoney->SetOn(!isCash);
}

void ZMessageBox::FillSimplePrice(const ZMessage& message) {
    lbOHCaption_Simple->SetText(message.caption);
    priceLBQuestion_Simple->SetText(ZUtil::GetStringFormatNum(message.priceQuestion));
    iconPayMoney_Simple->SetOn(message.priceTypeQuestion == PriceType::PriceTypePay);
    iconGameMoney_Simple->SetOn(message.priceTypeQuestion == PriceType::PriceTypeGame);
    iconPVPMedal_Simple->SetOn(message.priceTypeQuestion == PriceType::PricePVPMedal);
}

void ZMessageBox::FillFreeGold() {
    const bool hasVideo = IsVideoOnOffer();
    lbVideoAvailble->SetOn(hasVideo);
    lbNoVideo->SetOn(!hasVideo);
    btnTri->SetOn(hasVideo);
    iconbtnAds->SetSpriteName(hasVideo ? "button-green" : "button-black");
}

void ZMessageBox::FillRating(const std::string& caption) {
    txtChildCaption->SetText(caption);
    customRateThankyou->SetText(ZUtil::GetString(TextId::ThanksForRating));
    customRateThankyou->Object().SetOn(false);
    for (const Ref<TongleButton> star : starList) star->ForceSingleMode(true);
}

void ZMessageBox::RateStarBoxHandle(int starID) {
    for (int index = 0; const Ref<TongleButton> star : starList) star->ForceSingleMode(index++ > starID);
    customRateThankyou->Object().SetOn(starID == LastStar);
}

int ZMessageBox::CountHilightStar() const {
    return static_cast<int>(
        std::ranges::count_if(starList, [](Ref<TongleButton> star) { return star->IsHilightMode(); }));
}

void ZMessageBox::FillReward(const ZMessage& message) {
    skinCaption->SetText(message.caption);
    rewardGun->ShowOrFetch(message.idGun, message.gunSkin);
    if (message.spriteNameItem.empty()) return skinItem->SetSpriteName("");
    ShowGlovePicture(skinItem, message.spriteNameItem, GloveScale);
}

void ZMessageBox::FillItemCaption(int itemType, const std::string& caption) {
    for (const Ref<Label> label : {txtCaption, lbInfo, lbInfo2, lbInfo3}) label->SetText("");
    if (itemType == 0) {
        // The label is white and the mark gives the colour, so that marks inside the caption are not tinted.
        const bool hasMarks = caption.find("[-]") != caption.npos;
        if (hasMarks) lbInfo->SetColour({});
        lbInfo->SetText(hasMarks ? "[DFAE2E]" + caption + "[-]" : caption);
    } else if (itemType == 1) {
        const std::vector<std::string> parts = Split(caption, ':');
        if (!parts.empty()) lbInfo2->SetText(parts[0]);
        if (parts.size() > 1) lbInfo3->SetText(parts[1]);
    }
}

void ZMessageBox::FillItemRow(const ItemInfoShow& item) {
    Icon->SetSpriteName(item.nameIcon);
    Icon->NaturalSize();
    lbNameItem->SetText(item.nameItem);

    const bool isGold = item.priceType == PriceType::PriceTypePay;
    const bool hasCurrency = isGold || item.priceType == PriceType::PriceTypeGame;
    lbPrice->SetText(ZUtil::GetStringFormatNum(item.price));
    iconMoney->SetSpriteName(isGold ? "Icon_Gold0" : "Icon_Money0");
    iconMoney->NaturalSize();
    lbPrice->Object().SetOn(hasCurrency && item.price != 0);
    iconMoney->Object().SetOn(hasCurrency && item.price != 0);

    lbAmount->SetText(item.strX.empty() ? ZUtil::GetStringFormatNum(item.amount) : "");
    lbAmountX->SetText(item.strX.empty() ? "" : ZUtil::GetStringFormatNum(item.amount));
    lbX->SetText(item.strX);
    for (const Ref<Label> label : {lbAmount, lbAmountX, lbX}) label->Object().SetOn(hasCurrency && item.isShowAmount);
}

}  // namespace game
