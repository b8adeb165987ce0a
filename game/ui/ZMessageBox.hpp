#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/ui/ZMessage.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;
class TongleButton;

/// The one modal message box. A new message replaces the one shown.
/// No button closes it, except a back button without an action: actions call `Hide`, or are `ZMessageBox::Closing()`.
class ZMessageBox : public Component {
public:
    bool isMessageBoxShowing = false;
    int messageNumber = 0;  ///< counts the messages
    Handler<> YesAction, NoAction, TriAction;

    /// Makes it at the first call. Throws without the screen shell.
    static Ref<ZMessageBox> instance();
    /// The action that only hides the box.
    static Handler<> Closing();

    void Show(ZMessage message);
    /// Whether the message with that number still stands, and no other has taken its place.
    bool IsShowing(int number) const { return isMessageBoxShowing && messageNumber == number; }
    /// The third button takes `noAction` too.
    void Show(ZMessageType type, std::string title, std::string caption, Handler<> yesAction = {},
              Handler<> noAction = {}, bool isShowLoading = false, std::string warningText = {});
    void ShowFreeGold(ZMessageType type, std::string title, std::string caption, Handler<> yesAction,
                      Handler<> noAction, Handler<> triAction, bool isShowLoading = false,
                      std::string warningText = {});
    void ShowCustom(ZMessageType type, std::string title, std::string caption, Handler<> yesAction, Handler<> noAction,
                    std::string yesLabel, std::string noLabel);
    /// Also frees the popup queue when that waits for a message box.
    void Hide();
    void Init() { Hide(); }

    void OnBtnBack();
    void OnBtnBackOnly() { Hide(); }
    void OnBtnOK() { YesAction(); }
    void OnBtnYes() { YesAction(); }
    void OnBtnNo() { NoAction(); }
    void OnBtnTri() { TriAction(); }

    /// A tap on star 0 to 4 leaves it and those before it lit.
    void RateStarBoxHandle(int starID);
    int CountHilightStar() const;

    static void Describe(ClassList<ZMessageBox>& it);

private:
    /// What a zoom changes.
    struct Frame {
        Vec2 backgroundSize, borderSize;
        float headerY, footerY, titleY;
    };

    void FillFrame(const ZMessage& message);
    void MoveTo(float height);
    void Zoom(const Vec2& factor);
    void ShowGroupsOf(const ZMessage& message);
    void FillKind(const ZMessage& message);
    void FillGunPrice(const ZMessage& message);
    void FillSimplePrice(const ZMessage& message);
    void FillFreeGold();
    void FillRating(const std::string& caption);
    void FillReward(const ZMessage& message);
    void FillItemCaption(int itemType, const std::string& caption);
    void FillItemRow(const ItemInfoShow& item);

    Ref<SceneObject> mainUI;  ///< holds all that is seen
    Ref<Sprite> background, border;
    Ref<SceneObject> header, footer, btnBack, goLoading;
    Ref<Label> txtTitle, txtCaption, txtChildCaption, txtGDPRPolicy, lbWarningText;
    std::optional<Frame> plainFrame;  ///< as the template has it; taken at the first showing

    Ref<SceneObject> GroupYesNo, GroupOK, GroupCustomOfferWall, GroupExitGame, GroupCustomRateApp, GroupGetReward;
    Ref<SceneObject> GroupGDPRQuestion, GroupGDPROKOnly;
    std::vector<Ref<Label>> yesLabels, noLabels, backLabels, okLabels;

    Ref<SceneObject> GroupPrice, iconPayMoney, iconGameMoney;
    Ref<Label> lbNameWithThe, lbOHCaption, priceLBQuestion;
    Ref<SceneObject> GroupPrice_Simple, iconPayMoney_Simple, iconGameMoney_Simple, iconPVPMedal_Simple;
    Ref<Label> lbOHCaption_Simple, priceLBQuestion_Simple;

    Ref<SceneObject> goItemShow;
    Ref<Sprite> Icon, iconMoney;
    Ref<Label> lbInfo, lbInfo2, lbInfo3, lbNameItem, lbAmount, lbAmountX, lbX, lbPrice;

    Ref<SceneObject> lbNoVideo, lbVideoAvailble;
    Ref<Sprite> iconbtnAds;
    Ref<Button> btnTri;

    std::vector<Ref<TongleButton>> starList;
    Ref<Label> customRateThankyou;

    Ref<Sprite> skinItem;
    Ref<GunPicture> rewardGun;
    Ref<Label> skinCaption;
};

}  // namespace game
