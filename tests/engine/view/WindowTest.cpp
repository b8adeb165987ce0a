#include <cstdlib>

#include <SDL2/SDL_events.h>

#include "engine/core/ClassList.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/TouchArea.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/DeveloperPanel.hpp"
#include "engine/view/View.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

class PauseRecorder : public Component {
public:
    std::vector<bool> pauses;

private:
    void OnPause(bool paused) override { pauses.push_back(paused); }
};

class Door : public Component {
public:
    Ref<SceneObject> room;  ///< a click brings it up

    static void Describe(ClassList<Door>& it) { METHODS(OnClick); }

private:
    void OnClick() { room->SetOn(true); }
};

/// A real window in all but that the library shows it nowhere.
class InAWindow : public ::testing::Test {
protected:
    void SetUp() override {
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        Device::SetScreenSize(480, 360);
        ASSERT_TRUE(View::Open(View::Mode::Window, "Test"));
        Send({});
    }
    void TearDown() override { unsetenv("SDL_VIDEODRIVER"); }

    static void Send(std::vector<SDL_Event> events) {
        for (SDL_Event& event : events) SDL_PushEvent(&event);
        View::ReadEvents();
        RunFrames();
    }

    static SDL_Event Mouse(Uint32 type, int x, int y) {
        if (type == SDL_MOUSEMOTION) return {.motion = {.type = type, .x = x, .y = y}};
        return {.button = {.type = type, .button = SDL_BUTTON_LEFT, .x = x, .y = y}};
    }
    static SDL_Event Touch(Uint32 type, SDL_FingerID id, float x) {
        return {.tfinger = {.type = type, .fingerId = id, .x = x, .y = 0.25f}};
    }
    static SDL_Event Change(Uint8 what, int width = 0, int height = 0) {
        return {.window = {.type = SDL_WINDOWEVENT, .event = what, .data1 = width, .data2 = height}};
    }
    /// The mouse is captured, and then freed by a dialog or by the last key that was pressed.
    static void FreeMouseAfter(SDL_Keycode lastKey) {
        Input::KeepMouseCaptured();
        Send({{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = lastKey}}}});
        Send({});
    }
    /// Answers whether the game gets it.
    static bool Click(int x = 100, int y = 60) {
        Send({Mouse(SDL_MOUSEBUTTONDOWN, x, y)});
        const bool isTaken = !Input::Fingers().empty();
        Send({Mouse(SDL_MOUSEBUTTONUP, x, y)});
        return isTaken;
    }
    static void ClickInPanel(int x, int y) {
        Send({Mouse(SDL_MOUSEMOTION, x, y)});
        Send({Mouse(SDL_MOUSEBUTTONDOWN, x, y), Mouse(SDL_MOUSEBUTTONUP, x, y)});
        EXPECT_TRUE(Input::Fingers().empty()) << "the game must not get it";
        RunFrames();
    }
};

TEST_F(InAWindow, MouseTouchesAndKeysBecomeInput) {
    Send({Mouse(SDL_MOUSEBUTTONDOWN, 100, 60), {.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_ESCAPE}}}});
    ASSERT_EQ(Input::Fingers().size(), 1);
    EXPECT_EQ(Input::Fingers()[0].place, Vec2(100, 300));
    EXPECT_TRUE(Input::WentDown(Key::Back));

    Send({Mouse(SDL_MOUSEBUTTONUP, 100, 60),
          {.text = {.type = SDL_TEXTINPUT, .text = "ä"}},
          {.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_RETURN}}}});
    EXPECT_EQ(Input::TypedText(), "ä\n");

    Send({Touch(SDL_FINGERDOWN, 7001, 0.25f), Touch(SDL_FINGERDOWN, 7002, 0.5f)});
    Send({Touch(SDL_FINGERUP, 7001, 0.25f), Touch(SDL_FINGERMOTION, 7002, 0.75f)});
    ASSERT_EQ(Input::Fingers().size(), 2);
    EXPECT_TRUE(Input::Fingers()[0].IsLifted());
    EXPECT_EQ(Input::Fingers()[1].place, Vec2(360, 270));
}

TEST_F(InAWindow, WhoeverStillFiresWhenADialogFreesTheMouseClicksNothingUntilHePauses) {
    for (const auto& [pause, shots] : {std::pair(6, 12), std::pair(20, 2)}) {
        FreeMouseAfter(SDLK_r);
        for (int shot = 0; shot < shots; ++shot) {
            RunFrames(pause);
            EXPECT_FALSE(Click()) << "shot " << shot << " after a pause of " << pause;
        }
        RunFrames(30);
        EXPECT_TRUE(Click());
    }

    for (const SDL_Keycode key : {SDLK_ESCAPE, SDLK_LALT}) {
        FreeMouseAfter(key);
        EXPECT_TRUE(Click()) << SDL_GetKeyName(key);
    }
}

TEST_F(InAWindow, AScreenThatComesUpUnderTheMouseTakesTheClicksOfWhoeverLooksAndNotOfWhoeverNeverPauses) {
    const Ref<SceneObject> root = Scenes::Make("Ui");
    root->Add<UiRoot>();
    const auto makeScreen = [&](int depth) {
        const Ref<SceneObject> screen = Scenes::Make("Screen", root);
        screen->Add<Panel>()->depth = depth;
        screen->Add<TouchArea>()->size = {100, 100};
        return screen;
    };
    const auto clickAfter = [](int frames) {
        RunFrames(frames);
        return Click(240, 180);
    };
    const Ref<SceneObject> first = makeScreen(1), next = makeScreen(2);
    next->SetOn(false);
    Send({Mouse(SDL_MOUSEMOTION, 240, 180)});
    EXPECT_TRUE(clickAfter(20));

    next->SetOn(true);
    for (int click = 0; click < 6; ++click) EXPECT_FALSE(clickAfter(8)) << click;
    EXPECT_TRUE(clickAfter(20));
    EXPECT_TRUE(clickAfter(4));

    // A finger is no surer of what it hits.
    const auto tapAfter = [](int frames) {
        RunFrames(frames);
        Send({Touch(SDL_FINGERDOWN, 7001, 0.5f)});
        const bool isTaken = !Input::Fingers().empty();
        Send({Touch(SDL_FINGERUP, 7001, 0.5f)});
        return isTaken;
    };
    next->SetOn(false);
    EXPECT_FALSE(tapAfter(8));
    EXPECT_TRUE(tapAfter(20));

    // What comes up long after the escape key is not its doing.
    next->SetOn(false);
    Send({{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_ESCAPE}}}});
    Send({});
    RunFrames(60);
    next->SetOn(true);
    EXPECT_FALSE(clickAfter(1));

    // The player moves the mouse to what has been there for a while.
    next->SetOn(false);
    Send({Mouse(SDL_MOUSEMOTION, 20, 20)});
    Send({});
    next->SetOn(true);
    RunFrames(20);
    Send({Mouse(SDL_MOUSEMOTION, 240, 180)});
    EXPECT_TRUE(clickAfter(1));

    // Three clicks wait while frames take a second.
    const Ref<SceneObject> last = makeScreen(3);
    for (const Ref<SceneObject> screen : {next, last}) screen->SetOn(false);
    first->Add<Door>()->room = next;
    next->Add<Door>()->room = last;
    Send({});
    RunFrames(20);
    const SDL_Event press = Mouse(SDL_MOUSEBUTTONDOWN, 240, 180), release = Mouse(SDL_MOUSEBUTTONUP, 240, 180);
    Send({press, release, press, release, press, release});
    for (int frame = 0; frame < 8; ++frame) {
        Send({});
        Clock::Skip(1);
    }
    EXPECT_TRUE(next->IsOn());
    EXPECT_FALSE(last->IsOn());
}

TEST_F(InAWindow, HidingPausesOnceResizingReachesThePictureAndClosingAsksToQuit) {
    const auto recorder = Scenes::Make("Recorder")->Add<PauseRecorder>();
    Send({Change(SDL_WINDOWEVENT_MINIMIZED), Change(SDL_WINDOWEVENT_HIDDEN)});
    EXPECT_TRUE(View::IsHidden());
    Send({Change(SDL_WINDOWEVENT_SHOWN), Change(SDL_WINDOWEVENT_RESTORED)});
    EXPECT_THAT(recorder->pauses, ElementsAre(true, false));

    Send({Change(SDL_WINDOWEVENT_SIZE_CHANGED, 400, 300), {.type = SDL_QUIT}});
    EXPECT_EQ(View::Capture()->Width(), 400);
    EXPECT_TRUE(Device::WantsToQuit());
}

TEST_F(InAWindow, AWindowOfAnOddShapeHasBarsAndTouchesStillHitWhatIsSeen) {
    struct Case {
        glm::ivec2 window, screen;
    };
    const Case cases[] = {{{400, 900}, {400, 300}}, {{1200, 300}, {720, 300}}, {{688, 288}, {688, 288}}};
    for (const Case& one : cases) {
        Send({Change(SDL_WINDOWEVENT_SIZE_CHANGED, one.window.x, one.window.y)});
        EXPECT_EQ(Device::ScreenSize(), Vec2(one.screen));

        const glm::ivec2 middle = one.window / 2;
        Send({Mouse(SDL_MOUSEBUTTONDOWN, middle.x + 10, middle.y - 20)});
        ASSERT_EQ(Input::Fingers().size(), 1);
        EXPECT_EQ(Input::Fingers()[0].place, Vec2(one.screen / 2 + glm::ivec2(10, 20)));
        Send({Mouse(SDL_MOUSEBUTTONUP, middle.x, middle.y)});

        Send({Touch(SDL_FINGERDOWN, 1, 0.75f)});
        ASSERT_EQ(Input::Fingers().size(), 1);
        EXPECT_NEAR(Input::Fingers()[0].place.x, one.screen.x / 2.0 + one.window.x / 4.0, 0.01);
        Send({Touch(SDL_FINGERUP, 1, 0.75f)});
    }
}

TEST_F(InAWindow, ADeveloperPanelTakesItsClicksAndTypingFromTheGame) {
    int fills = 0;
    int wins = 0;
    std::string command;
    DeveloperPanel::Show("Cheats", Unowned([&](DeveloperPanel& panel) {
                             ++fills;
                             wins += panel.Button("Win") ? 1 : 0;
                             panel.TextField("Command", command);
                             panel.Text("100% of the money");
                         }));
    RunFrames();
    ClickInPanel(40, 55);
    ClickInPanel(60, 80);
    Send({{.text = {.type = SDL_TEXTINPUT, .text = "gold"}}});
    EXPECT_EQ(Input::TypedText(), "");
    EXPECT_EQ(wins, 1);
    EXPECT_EQ(command, "gold");
    EXPECT_FALSE(LooksLike(DrawPicture("developer-panel")->Pixel(200, 330), {0, 0, 0}));

    fills = 0;
    View::SkipNextDrawing();
    RunFrames(2);
    EXPECT_EQ(fills, 1);
}

}  // namespace
}  // namespace engine
