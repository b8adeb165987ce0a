/*
 * Checks that screens stay usable in windows of any listed shape and that the fonts can show all
 * letters of the text tables. The layout tests build a screen and pass it to
 * ExpectWholeInEveryShape, which resizes the window, lets the layout follow and has ExpectWhole
 * compare the buttons' bounds. The same living screen goes through all shapes in turn, so whatever
 * one size leaves behind shows in the next.
 */
#include <set>

#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/input/Device.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Font.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/Typeface.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/ui/Widget.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// 16:9, 4:3, the narrowest at which nothing shrinks, 21:9, and 4:3 again.
constexpr glm::ivec2 WindowShapes[] = {{1280, 720}, {1024, 768}, {1139, 720}, {1720, 720}, {800, 600}};

/// Every button that can be seen lies on the screen, and clear of the others.
void ExpectWhole(const SceneObject& screen) {
    // Each button is compared with those before it, so every pair is tested once.
    std::vector<std::pair<std::string, Rect>> seen;
    for (const Ref<Button> button : screen.AllBelow<Button>(Which::Active)) {
        const Widget& face = *button->target;
        const Placement placement = Placement::Of(face.Object());
        const Rect bounds = BoundsOnScreen(face.Object(), face.Area());
        // Buttons that are fully transparent or turned edge-on cannot be seen, and may lie
        // anywhere.
        if (placement.alpha == 0 || IsFlatOnScreen(face.Object())) continue;

        const std::string path = button->Object().Path();
        // Cutting to the screen changes a rectangle that sticks out, so equality means that it
        // lies wholly inside.
        EXPECT_EQ(bounds.CutTo(UiRoot::Screen()), bounds) << path << " is cut off";
        for (const auto& [other, taken] : seen)
            EXPECT_TRUE(bounds.CutTo(taken).IsEmpty()) << path << " covers " << other;
        seen.emplace_back(path, bounds);
    }
    // A screen that is hidden or empty would otherwise pass.
    EXPECT_GT(seen.size(), 1u);
}

void ExpectWholeInEveryShape(const SceneObject& screen) {
    for (const glm::ivec2& shape : WindowShapes) {
        SCOPED_TRACE(fmt::format("{} x {}", shape.x, shape.y));
        // The layout follows a new size in the frames after it, so the bounds are read only then.
        // The last shape stays set for whatever the caller does next.
        Device::SetScreenSize(shape.x, shape.y);
        RunFrames(2);
        ExpectWhole(screen);
    }
}

TEST(WindowShape, TheTitleMenuAndTheChooserStayWholeThroughEveryResize) {
    const Ref<ZSystem> hub = BootToTitleMenu();
    // Switched on by hand, so that their places are checked too.
    for (const Ref<SceneObject> button : {hub->btnLoad, hub->btnSave}) button->SetOn(true);
    ExpectWholeInEveryShape(*hub->goSuperMenu);
    // The window is still 800 by 600 from the last shape, hence the name.
    DrawPicture("title-4x3");
    hub->ChooseLangClick();
    ExpectWholeInEveryShape(*hub->goLangChoose);
}

TEST(WindowShape, TheWorldMapStaysWholeThroughEveryResize) {
    BootToMap();
    ExpectWholeInEveryShape(ControlMap2D::instance()->Object());
}

TEST(Kit, AScreenMadeOfItIsWholeInEveryShape) {
    const Ref<SceneObject> screen =
        Scenes::Copy(Resources::Get<Template>("Kit/Example"), PutUpShell()->_UIcamera->Object());
    RunFrames(2);
    DrawPicture("kit-example");
    ExpectWholeInEveryShape(*screen);
    DrawPicture("kit-example-4x3");
}

TEST(Kit, EveryLetterOfEveryLanguageCanBeShownInEveryFont) {
    std::set<char32_t> letters;
    for (const char* table : {"Config/ConfigResourceString", "Config/LocalizeStaticText/ConfigLocalizeStatic"}) {
        // TakeCharacter removes what it reads from the front of the text, which ends the loop.
        for (std::string_view text = Resources::Get<TextAsset>(table)->text; !text.empty();)
            letters.insert(TakeCharacter(text));
    }
    // Line breaks, tabs and other control characters need no picture in a font.
    std::erase_if(letters, [](char32_t letter) { return letter < ' '; });
    ASSERT_GT(letters.size(), 1000u);

    for (const std::string& path : Resources::Paths<Font>("Fonts")) {
        const Ref<Font> font = Resources::Get<Font>(path);
        for (const char32_t letter : letters) {
            for (const FontStyle style : {FontStyle::Normal, FontStyle::Bold}) {
                // FaceFor picks the face for a letter, and that face must really have it. The
                // letter is printed as a number, since these streams do not accept a char32_t.
                EXPECT_TRUE(font->FaceFor(letter, style).Has(letter))
                    << path << " lacks letter " << std::uint32_t{letter};
            }
        }
    }
}

}  // namespace
}  // namespace game
