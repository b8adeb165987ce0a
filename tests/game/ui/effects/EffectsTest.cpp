#include "engine/animation/Spline.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/ui/TextChangeEff.hpp"
#include "game/ui/effects/SplineRenderer.hpp"
#include "game/ui/effects/SplineSkinner.hpp"
#include "game/ui/effects/Text3D.hpp"
#include "game/ui/effects/TextAnim.hpp"
#include "game/ui/effects/TextChangeEffect.hpp"
#include "game/ui/effects/TextTyper.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Pictures.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

Ref<Label> LabelShowing(std::string_view text) {
    const Ref<Label> label = Scenes::Make("Text")->Add<Label>();
    label->SetText(text);
    return label;
}

class FloatingAmounts : public testing::Test {
protected:
    FloatingAmounts() { RunFrames(); }

    /// Icon and text of each, oldest first.
    std::vector<std::string> Floating() const {
        std::vector<std::string> all;
        for (const Ref<TextChangeEff> each : listener->Object().AllBelow<TextChangeEff>(Which::Active)) {
            if (each == listener) continue;
            std::string shown;
            for (const Ref<Sprite> icon : each->Object().AllBelow<Sprite>(Which::Active))
                if (icon->Object().name != "Plate") shown += icon->SpriteName();
            all.push_back(shown + " " + each->textlb->Text());
        }
        return all;
    }

    const Ref<TextChangeEff> listener = PutUpShell()->textChangeEff;
    const Ref<ZSystem> hub = ZSystem::instance();
};

TEST_F(FloatingAmounts, ChangesShowOneAfterTheOtherAndGo) {
    hub->AddGameMoney(1500);
    hub->AddPayMoneyInvi(7);
    hub->AddGameMoney(-200);
    hub->AddBoostItems(BoostItems::DoubleGold, 1, false);
    RunFrames();
    EXPECT_THAT(Floating(), IsEmpty());
    RunSeconds(0.25);
    EXPECT_THAT(Floating(), ElementsAre("Icon_Money0 +1,500"));
    RunSeconds(0.8);
    EXPECT_THAT(Floating(), ElementsAre("Icon_Money0 +1,500", "Icon_Money0 -200", "DoubleCash "));
    DrawPicture("floating-amounts");
    RunSeconds(1.5);
    EXPECT_THAT(Floating(), IsEmpty());
}

TEST_F(FloatingAmounts, AGivenPlaceHoldsForOneChangeAndTwoListenersShowItOnce) {
    const Ref<TextChangeEff> second = Scenes::Make("Second", &listener->Object())->Add<TextChangeEff>();
    second->goCen = listener->goCen;
    RunFrames();
    *TextChangeEff::isShowAtPos = true;
    *TextChangeEff::posShow = {0.5f, -0.5f, 9};
    *TextChangeEff::paymoney = 3;
    hub->PaymoneyChange.Raise();
    RunFrames(2);

    const std::vector<Ref<Label>> texts = listener->Object().AllBelow<Label>(Which::Active);
    ASSERT_EQ(texts.size(), 1u);
    EXPECT_THAT(texts[0]->Object().Parent()->Position(), IsNear(Vec3(0.5f, -0.5f, 0), 1e-4f));
    EXPECT_FALSE(*TextChangeEff::isShowAtPos);
}

TEST(TextEffects, ARewardTextRisesOverItsPointAndFades) {
    PutUpShell();
    Scenes::Make("Eye")->Add<Camera>();
    const Ref<Label> label = LabelShowing("");
    const Ref<Text3D> text = label->Object().Add<Text3D>();
    text->label = label;
    text->icon = Scenes::Make("Icon")->Add<Picture>();
    text->icons = {Held<Image>::Make(), Held<Image>::Make()};
    text->Init("+5", {0, 0, 10}, {1, 0, 0, 1}, 2);
    RunSeconds(0.5);
    EXPECT_EQ(text->icon->GetImage().Get(), text->icons[0].Get());
    EXPECT_NEAR(label->Alpha(), 0.5, 0.02);
    EXPECT_THAT(text->Object().Position(), IsNear(Vec3(0, 0.078f, 0), 0.005f));
}

TEST(TextEffects, DotsGrowToFourAndBeginAgain) {
    const Ref<Label> label = LabelShowing("Wait");
    label->Object().Add<TextAnim>();
    RunSeconds(0.1);
    for (const char* expected : {"Wait .", "Wait ..", "Wait ...", "Wait ....", "Wait ."}) {
        EXPECT_EQ(label->Text(), expected);
        RunSeconds(0.2);
    }
}

TEST(TextEffects, TheTyperTypesWholeCharactersAndWithoutASpeedAllAtOnce) {
    const Ref<Label> label = LabelShowing("old");
    const Ref<TextTyper> typer = label->Object().Add<TextTyper>();
    typer->StartTyper("Жди", 2);
    RunSeconds(0.7);
    EXPECT_EQ(label->Text(), "Жд");
    RunSeconds(0.5);
    EXPECT_FALSE(typer->isTyping());
    typer->StartTyper("Now", 0);
    EXPECT_EQ(label->Text(), "Now");
}

TEST(TextEffects, AFlipShowsTheLastTextAndEndsStraightAlsoWhenCutShort) {
    const Ref<Label> label = LabelShowing("10");
    const Ref<TextChangeEffect> flipper = label->Object().Add<TextChangeEffect>();
    flipper->targetOB = &label->Object();
    const auto tilt = [&] { return Angle(label->Object().LocalRotation(), Quat()); };
    const auto beginFlipTo = [&](std::string_view text) {
        flipper->SetText(text);
        RunFrames(4);
        EXPECT_GT(tilt(), 30);
        EXPECT_NE(label->Text(), text);
    };

    flipper->SetText("11");
    beginFlipTo("12");
    RunSeconds(0.2);
    EXPECT_EQ(label->Text(), "12");
    EXPECT_NEAR(tilt(), 0, 0.1);

    beginFlipTo("13");
    flipper->SetText("12");
    RunSeconds(0.3);
    EXPECT_EQ(label->Text(), "12");
    EXPECT_NEAR(tilt(), 0, 0.1);
}

TEST(SplineEffects, TheRingGoesThroughItsCornersAndItsPictureScrolls) {
    const Ref<SceneObject> object = Scenes::Make("Ring");
    const Ref<Spline> spline = object->Add<Spline>();
    spline->SetNodes(std::vector<Vec3>(4));
    spline->SetClosed(true);
    const Ref<Line> line = object->Add<Line>();
    const Ref<SplineRenderer> ring = object->Add<SplineRenderer>();
    ring->step = 8;
    ring->Reset({4, 3, 4});
    ASSERT_EQ(line->points.size(), 8u);
    EXPECT_THAT(line->points[6], IsNear(Vec3(-2, 3, -2), 0.01f));

    ring->curve = Curve::Straight(0, 0, 1, 1);
    RunSeconds(0.25);
    EXPECT_NEAR(line->OwnMaterial()->pictureOffset.x, 0.75, 0.03);
    ring->animType = SplineRenderer::AnimType::Pingpong;
    ring->speed = 2;
    RunSeconds(0.8);
    EXPECT_NEAR(line->OwnMaterial()->pictureOffset.x, 0.4, 0.08);
}

TEST(SplineEffects, BonesAreSpreadFromStartToEnd) {
    const Ref<Spline> spline = Scenes::Make("Way")->Add<Spline>();
    spline->SetNodes({{0, 0, 0}, {4, 0, 0}});
    const Ref<SceneObject> first = Scenes::Make("P_0");
    const Ref<SceneObject> middle = Scenes::Make("P_1", Scenes::Make("Skin", first));
    const Ref<SceneObject> last = Scenes::Make("P_2", middle);
    first->Add<SplineSkinner>()->spline = spline;
    RunFrames();
    EXPECT_THAT(middle->Position(), IsNear(Vec3(2, 0, 0), 0.01f));
    EXPECT_THAT(last->Position(), IsNear(Vec3(4, 0, 0), 0.01f));
    EXPECT_THAT(last->Forward(), IsNear(Axis::Right, 0.01f));
}

}  // namespace
}  // namespace game
