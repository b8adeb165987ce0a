#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/ui/widgets/TweenCallFunction.hpp"
#include "game/ui/widgets/TweenNumber.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"
#include "game/ui/widgets/UICheckBox.hpp"
#include "game/ui/widgets/UIRotateObject.hpp"
#include "game/ui/widgets/UpParticleUI.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Texts = std::vector<std::string>;

class LabelTweens : public testing::Test {
protected:
    LabelTweens() {
        reveal->OnComplete = Unowned([this] { ++completions; });
    }

    /// Each text that the label shows in this time, once.
    Texts Watch(double seconds) const {
        Texts shown;
        for (const double end = Clock::RealTime() + seconds; Clock::RealTime() < end;) {
            RunFrames();
            if (!label->Text().empty() && (shown.empty() || shown.back() != label->Text()))
                shown.push_back(label->Text());
        }
        return shown;
    }

    const Ref<GuiManager> gui = PutUpShell();
    const Ref<Label> label = Scenes::Make("Text")->Add<Label>();
    const Ref<TweenNumber> counter = label->Object().Add<TweenNumber>();
    const Ref<TweenTextMatrix> reveal = label->Object().Add<TweenTextMatrix>();
    int completions = 0;
};

TEST_F(LabelTweens, ANumberWaitsEmptyThenCountsUpFastAtFirst) {
    counter->delay = 0.5f;
    counter->dur = 1;
    label->SetText("1200");
    counter->Play("1");
    EXPECT_EQ(Watch(0.45), Texts{});
    EXPECT_NEAR(*ParseWhole(Watch(0.55).back()), 900, 40);
    EXPECT_EQ(Watch(0.6).back(), "1,200");

    label->SetText("2147483647");
    counter->Play("1");
    EXPECT_EQ(Watch(2).back(), "2,147,483,647");
}

TEST_F(LabelTweens, ANumberStandsStillByItsFlagWithSeparatorsOrWhileInactive) {
    counter->indexCode = 1;
    const struct {
        std::string_view text, code;
        bool isActive, counts;
    } cases[] = {{"12", "10", true, false},
                 {"1,200", "11", true, false},
                 {"12", "11", false, false},
                 {"12", "01", true, true},
                 {"12", "0", true, true}};
    for (const auto& each : cases) {
        label->Object().SetOn(each.isActive);
        label->SetText(each.text);
        counter->Play(each.code);
        EXPECT_EQ(label->Text(), each.counts ? "" : each.text) << each.code;
    }
}

TEST_F(LabelTweens, ACursorLeadsTheRevealAlsoInAPausedGame) {
    Clock::SetScale(0);
    reveal->numTextEff = 0;
    reveal->PlayEffText("HELLO");
    EXPECT_EQ(Watch(1), (Texts{"H_", "HE_", "HEL_", "HELL_", "HELLO"}));
    EXPECT_EQ(completions, 1);
}

TEST_F(LabelTweens, TheRandomRunGrowsShiftsAndShrinksWithinTheTranslatedText) {
    ZSystem::instance()->isClickPlay = true;
    ZSystem::instance()->SetLangUseByCountry(Country_Use_Lang::RU);
    reveal->numTextEff = 2;
    reveal->srtRand = "#";
    reveal->speed = 100;
    reveal->PlayEffText("Notice");
    EXPECT_EQ(Watch(0.25), (Texts{"В#", "Вн##", "Вни##"}));
    EXPECT_EQ(Watch(1), (Texts{"Вни##", "Вним##", "Внима##", "Вниман##", "Внимани#", "Внимание"}));
}

TEST_F(LabelTweens, AReplacedRevealIsNeverCompletedAndASkippedOneOnce) {
    reveal->CompleteEff();
    reveal->PlayEffText("The first text");
    RunFrames(3);
    reveal->PlayEffText("The second text");
    RunFrames(3);
    reveal->PlayEffText(false);
    RunFrames(3);
    EXPECT_EQ(completions, 0);

    reveal->CompleteEff();
    reveal->CompleteEff();
    EXPECT_EQ(Watch(1), Texts{"The second text"});
    EXPECT_EQ(completions, 1);
}

TEST_F(LabelTweens, ATutorialRevealsTheLastTextAgainAndOthersTheLabelsOwn) {
    reveal->PlayEffText("Last");
    RunSeconds(1);
    for (const bool isForTutorial : {true, false}) {
        label->SetText("Own");
        reveal->PlayEffText(isForTutorial);
        EXPECT_EQ(Watch(1).back(), isForTutorial ? "Last" : "Own");
    }
}

TEST(TweenCallFunction, TakesItsTimeAndMovesNothing) {
    const Ref<SceneObject> object = Scenes::Make("Timer");
    const Ref<TweenCallFunction> timer = TweenCallFunction::Begin(object, 1, {5, 5, 5});
    RunSeconds(0.9);
    EXPECT_TRUE(timer->IsOn());
    RunSeconds(0.2);
    EXPECT_FALSE(timer->IsOn());
    EXPECT_EQ(timer->position(), Vec3());
}

TEST(CheckBox, ShowsItsMarkWhileCheckedAndNeedsNone) {
    const Ref<UICheckBox> box = Scenes::Make("Box")->Add<UICheckBox>();
    const Ref<Sprite> mark = box->CheckSprite = Scenes::Make("Mark")->Add<Sprite>();
    RunFrames();
    EXPECT_FALSE(mark->Object().IsOn());
    Tell(box->Object(), "OnClick");
    EXPECT_TRUE(mark->Object().IsOn());

    box->CheckSprite = nullptr;
    box->OnClick();
    EXPECT_FALSE(box->IsCheck());
}

TEST(Turntable, IsFlungAgainstTheDragWithinItsLimitsAndSettles) {
    const Ref<UIRotateObject> table = Scenes::Make("Table")->Add<UIRotateObject>();
    const Ref<SceneObject> model = Scenes::Make("Model");
    table->Target = {model};
    const auto speed = [&] {
        const Quat before = model->LocalRotation();
        RunSeconds(0.1);
        const Vec3 turned = glm::inverse(before) * model->LocalRotation() * Axis::Forward;
        return glm::degrees(std::atan2(turned.x, turned.z)) * 10;
    };
    RunFrames(2);
    EXPECT_NEAR(speed(), 20, 1);
    table->OnDrag({1000, 0});
    EXPECT_NEAR(speed(), -499, 2);
    RunSeconds(10);
    EXPECT_NEAR(speed(), -297, 2);
    table->OnDrag({0, 500});
    EXPECT_NEAR(speed(), -20, 1);

    table->ResetRotate();
    EXPECT_NEAR(Angle(model->LocalRotation(), Quat()), 0, 0.01);
    EXPECT_NEAR(speed(), 20, 1);
}

TEST(ParticlesOverTheUi, GetAMaterialOfTheirOwnThatGoesWithThem) {
    const Held<Material> shared = Held<Material>::Make();
    const Ref<Particles> sparks = Scenes::Make("Sparks")->Add<Particles>();
    sparks->SetMaterial(shared);
    sparks->Object().Add<UpParticleUI>();
    RunFrames();
    const Ref<Material> copy = sparks->SharedMaterial();
    EXPECT_EQ(copy->queue, 2900);
    EXPECT_EQ(shared->queue, 0);
    EXPECT_EQ(sparks->sortOrder, 5);

    sparks->Object().Destroy();
    RunFrames(2);
    EXPECT_FALSE(copy);
}

}  // namespace
}  // namespace game
