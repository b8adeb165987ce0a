#include "engine/core/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/TextInput.hpp"
#include "engine/ui/Toggle.hpp"
#include "engine/ui/TouchArea.hpp"
#include "tests/engine/ui/UiFixture.hpp"
#include "tests/support/Touch.hpp"

namespace engine {
namespace {

class TouchRecorder : public Component {
public:
    std::vector<std::string> calls;
    Vec2 dragged;
    std::int64_t lastDragFrame = 0;
    std::int64_t releaseFrame = 0;
    int frames = 0;

    static void Describe(ClassList<TouchRecorder>& it) { METHODS(OnPress, OnDrag, OnRelease, OnClick); }

private:
    void OnFrame() override { ++frames; }
    void OnPress(bool isDown) { calls.emplace_back(isDown ? "down" : "up"); }
    void OnRelease() { releaseFrame = Clock::FrameNumber(); }
    void OnClick() { calls.emplace_back(Input::Hovered() == &Object() ? "click" : "click on another"); }
    void OnDrag(Vec2 movement) {
        dragged += movement;
        lastDragFrame = Clock::FrameNumber();
    }
};

Ref<TouchRecorder> MakeTouchable(Ref<SceneObject> parent, const Vec2& place = {}) {
    const Ref<SceneObject> box = MakeBox(parent, place);
    box->Add<Button>();
    return box->Add<TouchRecorder>();
}

void TapUnits(const Vec2& units) { TapAt(UiRoot::UnitsToPixels(units)); }

TEST(Touch, ClickNeedsAShortWayAndAReleaseOnTheSameObject) {
    const Ref<TouchRecorder> box = MakeTouchable(MakeRoot(), {200, 100});
    Drag(box->Object(), {19, 0});
    EXPECT_THAT(std::exchange(box->calls, {}), ElementsAre("down", "up", "click"));
    Drag(box->Object(), {21, 0});
    EXPECT_THAT(std::exchange(box->calls, {}), ElementsAre("down", "up"));

    Input::Feed::Press(0, UiRoot::UnitsToPixels({245, 100}));
    Input::Feed::Release(0, UiRoot::UnitsToPixels({255, 100}));
    RunFrames(2);
    EXPECT_THAT(std::exchange(box->calls, {}), ElementsAre("down", "up"));

    // At its very edge, which the pressed button shrinks away from.
    TapUnits({249, 100});
    EXPECT_THAT(box->calls, ElementsAre("down", "up", "click"));
}

TEST(Touch, FrameOfTheReleaseDeliversADragAndNoMovementIsLost) {
    const Ref<TouchRecorder> box = MakeTouchable(MakeRoot());
    Drag(box->Object(), {300, -60}, 3);
    EXPECT_EQ(box->lastDragFrame, box->releaseFrame);
    EXPECT_THAT(Vec3(box->dragged, 0), IsAt(300, -60));
}

TEST(Touch, WhatIsHiddenOrOffLetsTheTouchThrough) {
    using Hide = void (*)(SceneObject & screen, SceneObject & cover);
    const std::pair<const char*, Hide> ways[] = {
        {"scale 0", [](auto& screen, auto&) { screen.SetLocalScale(0); }},
        {"scale 1/1000", [](auto& screen, auto&) { screen.SetLocalScale(0.001f); }},
        {"edge-on about x", [](auto& screen, auto&) { screen.SetLocalEuler(Vec3(90, 0, 0)); }},
        {"edge-on about y", [](auto& screen, auto&) { screen.SetLocalEuler(Vec3(0, 90, 30)); }},
        {"far away", [](auto& screen, auto&) { screen.SetLocalPosition(Vec3(5000, 0, 0)); }},
        {"alpha 0", [](SceneObject&, SceneObject& cover) { cover.Get<Widget>()->SetAlpha(0); }},
        {"panel faded", [](SceneObject& screen, SceneObject&) { screen.Get<Panel>()->alpha = 0; }},
        {"panel off", [](SceneObject& screen, SceneObject&) { screen.Get<Panel>()->SetOn(false); }},
        {"cut away",
         [](SceneObject& screen, SceneObject&) {
             screen.Get<Panel>()->clipSize = {40, 40};
             screen.Get<Panel>()->clipOffset = {30, 0};
         }},
        {"area off", [](SceneObject&, SceneObject& cover) { cover.Get<TouchArea>()->SetOn(false); }},
        {"button off", [](SceneObject&, SceneObject& cover) { cover.Get<Button>()->SetOn(false); }},
    };
    for (const auto& [name, hide] : ways) {
        const Ref<SceneObject> root = MakeRoot();
        const Ref<TouchRecorder> behind = MakeTouchable(root);
        const Ref<SceneObject> screen = Scenes::Make("Screen", root);
        screen->Add<Panel>();
        const Ref<TouchRecorder> cover = MakeTouchable(screen);
        TapUnits({});
        hide(*screen, cover->Object());
        TapUnits({});

        EXPECT_EQ(cover->calls.size(), 3u) << name;
        EXPECT_EQ(behind->calls.size(), 3u) << name;
        EXPECT_EQ(cover->frames, 4) << name;
        root->DestroyNow();
    }
}

TEST(Touch, GoesToTheTopmostByRootThenPanelThenDepth) {
    const Ref<TouchRecorder> inFrontRoot = MakeTouchable(MakeRoot(1));
    const Ref<SceneObject> root = MakeRoot();
    const Ref<TouchRecorder> inFrontPanel = MakeTouchable(root);
    inFrontPanel->Object().Add<Panel>()->depth = 1;
    const Ref<TouchRecorder> deep = MakeTouchable(root);
    deep->Get<Widget>()->SetDepth(99);
    const Ref<TouchRecorder> older = MakeTouchable(root);
    const Ref<TouchRecorder> younger = MakeTouchable(root);

    for (const Ref<TouchRecorder> expected : {inFrontRoot, inFrontPanel, deep, younger, older}) {
        EXPECT_EQ(TouchArea::At({}), expected->Get<TouchArea>());
        expected->Object().Destroy();
    }
    EXPECT_FALSE(TouchArea::At({}));
}

TEST(Touch, EachFingerHoldsItsOwnObjectUntilReset) {
    const Ref<SceneObject> root = MakeRoot();
    const Ref<TouchRecorder> fire = MakeTouchable(root, {200, 0});
    const Ref<TouchRecorder> aim = MakeTouchable(root, {-200, 0});
    Input::Feed::Press(0, PixelsOf(fire->Object()));
    Input::Feed::Press(1, PixelsOf(aim->Object()));
    Input::Feed::Move(1, PixelsOf(fire->Object()));
    RunFrames(3);
    EXPECT_THAT(Vec3(aim->dragged, 0), IsAt(400, 0));
    EXPECT_EQ(fire->dragged, Vec2());
    EXPECT_TRUE(Input::IsOverUi());

    aim->Object().DestroyNow();
    Input::Reset();
    RunFrames();
    EXPECT_THAT(fire->calls, ElementsAre("down", "up"));
    EXPECT_FALSE(Input::IsOverUi());
}

TEST(Button, ShowsItsStateAndIsClickedByTellOnlyWhileOn) {
    const Ref<SceneObject> box = MakeBox(MakeRoot());
    const Ref<Sprite> sprite = box->Get<Sprite>();
    const Ref<Button> button = box->Add<Button>();
    button->hoverSprite = "Lit";
    button->disabledSprite = "Grey";
    Reports clicks(button->clicked);

    Input::Feed::Point(PixelsOf(box));
    RunFrames();
    EXPECT_EQ(sprite->SpriteName(), "Lit");
    EXPECT_EQ(Input::Hovered(), box);

    Input::Feed::Press(0, PixelsOf(box));
    RunFrames();
    EXPECT_LT(box->LocalScale().x, 1);
    box->SetOn(false);
    EXPECT_EQ(box->LocalScale().x, 1);
    EXPECT_EQ(sprite->SpriteName(), "Box");

    button->SetOn(false);
    box->SetOn(true);
    EXPECT_EQ(sprite->SpriteName(), "Grey");
    Tell(box, "OnClick");
    button->SetOn(true);
    Tell(box, "OnClick");
    EXPECT_THAT(clicks.values, ElementsAre(box));
}

TEST(Slider, ReportsItsOpeningValueOnceThenEachRealChange) {
    const Ref<SceneObject> track = MakeBox(MakeRoot(), {100, 0}, {200, 20});
    track->SetOn(false);
    const Ref<Slider> slider = track->Add<Slider>();
    slider->front = MakeBox(track, {}, {200, 20})->Get<Sprite>();
    slider->thumb = MakeBox(track, {}, {20, 20});
    Reports reports(slider->changed);

    track->SetOn(true);
    slider->SetValue(0.3f);
    RunFrames(2);
    TapUnits({150, 0});
    EXPECT_THAT(slider->thumb->LocalPosition(), IsAt(50, 0));
    EXPECT_FLOAT_EQ(slider->front.As<Sprite>()->Fill(), 0.75f);

    for (const float share : {7.f, 1.f, std::nanf("")}) slider->SetValue(share);
    EXPECT_THAT(reports.values, ElementsAre(0.3f, testing::FloatEq(0.75f), 1, 0));
}

TEST(Toggle, ReportsOnlyChangesByHand) {
    const Ref<SceneObject> box = MakeBox(MakeRoot());
    const Ref<Toggle> toggle = box->Add<Toggle>();
    toggle->mark = MakeBox(box);
    Reports reports(toggle->changed);

    Tap(box);
    EXPECT_TRUE(toggle->mark->IsOn());
    toggle->SetValue(false);
    EXPECT_FALSE(toggle->mark->IsOn());
    EXPECT_THAT(reports.values, ElementsAre(true));
}

TEST(TextInput, TakesTypingUpToItsLimitPastTheHookAndCommitsOnce) {
    *Label::hook = [](Label&, std::string& text) {
        text = "<" + text + ">";
        return true;
    };
    const Ref<SceneObject> box = MakeBox(MakeRoot());
    const Ref<Label> label = Scenes::Make("Label", box)->Add<Label>();
    const Ref<TextInput> input = box->Add<TextInput>();
    input->limit = 4;
    input->SetPlaceholder("Name");
    Reports commits(input->committed);
    TypeText("nobody listens");
    EXPECT_EQ(label->Text(), "<Name>");

    Tap(box);
    TypeText("\bЖук\bкиии\nlate");
    EXPECT_EQ(label->Text(), "Жуки");

    Tap(box);
    TypeText("\b");
    TapUnits({300, 0});
    TapUnits({300, 0});
    EXPECT_THAT(commits.values, ElementsAre("Жуки", "Жук"));
}

TEST(TextInput, WithParagraphsTheEnterKeyBeginsOneAndTypingGoesOn) {
    const Ref<SceneObject> box = MakeBox(MakeRoot());
    const Ref<Label> label = Scenes::Make("Label", box)->Add<Label>();
    label->SetSize({100, 60});
    const Ref<TextInput> input = box->Add<TextInput>();
    input->hasParagraphs = true;
    Tap(box);
    TypeText("One\nTwo");
    EXPECT_EQ(input->Text(), "One\nTwo");
    EXPECT_TRUE(input->IsSelected());

    // Of a long text its end shows, in letters that can be read.
    TypeText("\n3\n4\n5\n6\n7\n8\n9");
    EXPECT_THAT(label->Text(), AllOf(Not(HasSubstr("One")), HasSubstr("8\n9")));
    EXPECT_GT(label->Layout().FontSize(), 14);

    // Also of a long paragraph, when a short one follows it.
    input->SetText("");
    TypeText("one two three four five six seven eight nine ten eleven twelve\nEnd");
    EXPECT_THAT(label->Text(), AllOf(Not(HasSubstr("one")), HasSubstr("twelve\nEnd")));
}

TEST(TextInput, OfOneLineShowsAllOfALongName) {
    const Ref<SceneObject> box = MakeBox(MakeRoot());
    const Ref<Label> label = Scenes::Make("Label", box)->Add<Label>();
    label->SetSize({144, 28});
    const Ref<TextInput> input = box->Add<TextInput>();
    input->SetText("末日僵尸猎人太郎冒险者王在此");
    EXPECT_EQ(label->Text(), "末日僵尸猎人太郎冒险者王在此");
}

}  // namespace
}  // namespace engine
