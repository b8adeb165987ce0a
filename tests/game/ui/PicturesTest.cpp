#include "engine/input/Device.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/PopupController.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/ui/PretendScreen.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

// These leave build/pictures/shell-*.png for people to look at.

namespace game {
namespace {

constexpr Colour PanelColour = Colour::FromBytes(0x19, 0x20, 0x29);
/// The panel has a gradient.
constexpr float PanelTolerance = 0.06f;
constexpr Rect BoxArea{{-305, -195}, {305, 195}};

/// Draws the screen; a dialog must stand on it, and have something on it.
void ExpectDialog(const std::string& name) {
    RunFrames();
    const float bareShare = ShareOfColour(*DrawPicture("shell-" + name), BoxArea, PanelColour, PanelTolerance);
    EXPECT_GT(bareShare, 0.5f) << name;
    EXPECT_LT(bareShare, 0.99f) << name;
}

TEST(ShellPictures, AScreenIsQueuedShownAskedAQuestionAndHidden) {
    Device::SetScreenSize(800, 450);
    const Ref<GuiManager> gui = PutUpShell();
    const Ref<PretendController> pretend = PretendController::Make();
    PopupController::Instance()->Push(On(gui, [=] { gui->Show(pretend); }), POPUP_NAME::PERSONALREWARD,
                                      POPUP_TYPE::CONTROLLER, DISPLAY_TYPE::ANYWHERE);
    RunFrames(3);
    ExpectDialog("screen");

    const auto take = [=] {
        gui->zMessageBox()->Hide();
        gui->Hide(pretend);
    };
    gui->zMessageBox()->Show({.type = ZMessageType::Question,
                              .title = "Supply drop",
                              .caption = "Take these now?",
                              .yesAction = On(gui, take),
                              .itemInfoShow = {true, "Icon_Medal0", "Aid kit", 3, "uses", 20, PriceType::PriceTypePay},
                              .warningLabel = "Your pack is nearly full."});
    ExpectDialog("question");

    AnswerMessageBox("YES");
    EXPECT_EQ(ShareOfColour(*DrawPicture("shell-hidden"), BoxArea, PanelColour, PanelTolerance), 0);
}

TEST(ShellPictures, EveryKindOfBoxInFiveLanguagesOnTallAndNarrowScreens) {
    using enum Country_Use_Lang;
    struct Wording {
        Country_Use_Lang language;
        const char* title;
        const char* caption;
    };
    const Wording wordings[] = {
        {US, "Supplies", "The convoy leaves at dawn. Do you want to take this with you before the gate closes?"},
        {DE, "Ausrüstungsübersicht",
         "Der Konvoi fährt im Morgengrauen. Möchtest du das mitnehmen, bevor das Tor schließt?"},
        {RU, "Припасы", "Колонна уходит на рассвете. Хотите взять это с собой, пока ворота не закрылись?"},
        {JP, "補給品", "輸送隊は夜明けに出発します。門が閉まる前に、これを持って行きますか？"},
        {TH, "เสบียง", "ขบวนรถจะออกเดินทางตอนรุ่งสาง คุณต้องการนำสิ่งนี้ไปด้วยก่อนที่ประตูจะปิดหรือไม่"},
    };
    PutContent({{"Atlases/Shop.atlas.json", R"({"sprites": {"Skin": {"size": [480, 240], "colour": "#8a6d3b"}}})"}});
    PutUpShell();
    ZSystem::instance()->isClickPlay = true;

    // Neighbours differ in language and in shape, so twelve pictures show them all.
    for (int kind = 1; kind <= 12; ++kind) {
        const Wording& wording = wordings[(kind - 1) % 5];
        Profile().langUse = wording.language;
        Device::SetScreenSize(kind % 2 ? 975 : 600, 450);
        ZMessageBox::instance()->Hide();
        ZMessageBox::instance()->Show(
            {.type = static_cast<ZMessageType>(kind),
             .title = wording.title,
             .caption = kind == NumberOf(ZMessageType::CustomOfferWall) ? "" : wording.caption,
             .priceQuestion = 12500,
             .priceTypeQuestion = PriceType::PriceTypeGame,
             .isShowLoading = kind == 4,
             .spriteNameItem = "Skin"});
        if (kind == 8) ZMessageBox::instance()->RateStarBoxHandle(2);
        ExpectDialog(fmt::format("box-{:02}", kind));
    }
}

}  // namespace
}  // namespace game
