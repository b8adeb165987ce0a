#include "engine/core/At.hpp"
#include "engine/core/Error.hpp"
#include "game/battle/zombies/animation/AnimationLoader.hpp"
#include "game/battle/zombies/animation/AnimationMapLoader.hpp"
#include "game/battle/zombies/animation/AnimationStatesLoader.hpp"
#include "game/battle/zombies/animation/AnimationTransitionsLoader.hpp"
#include "game/battle/zombies/animation/AnimatorEventLayer.hpp"
#include "game/battle/zombies/animation/StateData.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using ::testing::ThrowsMessage;

AnimationStatesLoader StatesFrom(const std::string& rows) {
    AnimationStatesLoader states;
    states.LoadAllState(*TableFrom<StateData>("id\tname\ttype\n" + rows));
    return states;
}

/// Every state's clip is 1.5 seconds long, and the fade 0.2.
AnimationConditions Parsed(std::string_view text) {
    return {text, 0.2f, [](int) { return 1.5f; }};
}

TEST(AnimationStates, TheTypeTextGivesTypeSpeedAndFractions) {
    using enum AnimationStateType;
    const struct {
        std::string text;
        AnimationStateType type;
        float speed;
        std::vector<float> numbers;
    } cases[] = {
        {"Attack|0.3||0.8", Attack, 1, {0.3f, 0.8f}},
        {"Move|1.5", Move, 1.5f, {1.5f}},
        {"AttackMove|2", Move, 2, {2}},
        {"BeHit|0.5", None, 1, {0.5f}},
        {"AppearJump", Jump, 1, {}},
        {"Jump", None, 1, {}},
    };
    for (const auto& one : cases) {
        const AnimationStateData state = StatesFrom("0\tA\t" + one.text).stateData.at(0);
        EXPECT_EQ(state.type, one.type) << one.text;
        EXPECT_EQ(state.speed, one.speed) << one.text;
        EXPECT_EQ(state.eventInfos, one.numbers) << one.text;
    }
}

TEST(AnimationStates, SenselessRowsGiveOneLineEachAndNoZombieThatCannotGoOn) {
    const AnimationStatesLoader states = StatesFrom("1\tBite\tAttack\n0\tWalk\tMove|0");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Walk"), HasSubstr("Bite")));
    EXPECT_EQ(states.stateData.at(0).speed, 1);
    EXPECT_THAT(states.stateData.at(1).eventInfos, ElementsAre(0.5f));

    EXPECT_EQ(StatesFrom("0\tA\tIdle\n7\tB\tIdle").defaultState(), -1);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("none with the id 1")));
}

TEST(AnimationConditions, EveryItemMustHold) {
    AnimationVars vars{};
    vars.Set("Count", 2);
    vars.Set("Armed", true);
    vars.Set("Pace", 0.5f);
    vars.curStateID = 4;
    vars.curDeltaTime = 1.31f;
    const std::pair<std::string_view, bool> cases[] = {
        {"", true},
        {",<int><Count><==><2>,,bool<Armed>=< TRUE >,<float><Pace><!=><1>", true},
        {"<int><Count><==><2>,<bool><Armed><==><false>", false},
        {"<int><Count><>=><1>", false},  // the bracket of the operator is lost: it asks for equality
        {"<int><Count><<=><2>", true},
        {"<Int><Count><==><3>", true},  // an unknown type is left out
        {"<ExitTime><4>", true},
        {"<ExitTime><5>", false},
        {"<ExitTime><5><6>", true},
    };
    for (const auto& [text, holds] : cases) EXPECT_EQ(Parsed(text).isEligible(vars), holds) << text;

    vars.curDeltaTime = 1.29f;
    EXPECT_FALSE(Parsed("<ExitTime><4>").isEligible(vars));
}

TEST(AnimationConditions, WrongFormsFailAtLoadAndUnknownNamesWhenAsked) {
    for (const std::string_view text : {"<int><Count><>><1>", "<int><Count><==><many>", "<ExitTime><soon>"})
        EXPECT_THAT([&] { Parsed(text); }, ThrowsMessage<Error>("Format exception. Wrong condition !!!")) << text;

    AnimationVars vars{};
    vars.Set("Count", 2);
    const AnimationConditions unknownOperator = Parsed("<int><Count><~><2>");
    EXPECT_THAT([&] { unknownOperator.isEligible(vars); }, ThrowsMessage<Error>("Invalid supported type !!!"));

    const AnimationConditions undeclared = Parsed("<float><Count><!=><1>");
    EXPECT_FALSE(undeclared.isEligible(vars));
    EXPECT_FALSE(undeclared.isEligible(vars));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Count")));
}

TEST(AnimationLoader, VariablesStartByTypeAndOutliveAFailedReload) {
    PutContent({{"Config/Animation/Variables.txt", "name\ttype\nA\tbool\nB\tint\nC\tfloat\nD\ttext"}});
    AnimationLoader loader;
    EXPECT_TRUE(loader.Variables().Get<bool>("A"));
    EXPECT_EQ(loader.Variables().Get<int>("B"), 0);
    EXPECT_EQ(loader.Variables().count(), 3);

    UseOnlyContent({});
    loader.LoadVariables();
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Variables")));
    EXPECT_EQ(loader.Variables().count(), 3);
}

TEST(AnimationLoader, ABossFamilyComesAtFirstUseAndGoesWithTheBattle) {
    PutContent({{"Config/Animation/Boss_States.txt", "header\n0\tBoss.Idle\t0\tIdle"}});
    AnimationLoader loader;
    loader.LoadAll();
    const auto slot = [&](AnimGlobalState family) { return At(loader.animStates, NumberOf(family)); };
    EXPECT_EQ(slot(AnimGlobalState::Fly)->defaultState(), -1);
    EXPECT_FALSE(slot(AnimGlobalState::Boss));

    EXPECT_EQ(loader.StatesOf(AnimGlobalState::Boss)->count(), 1);
    loader.UnLoadAllStates();
    EXPECT_FALSE(slot(AnimGlobalState::Boss));
    EXPECT_TRUE(slot(AnimGlobalState::Walk));
}

TEST(AnimatorEventLayer, TheFirstNameOfAHashCounts) {
    AnimatorEventLayer layer{._stateKeys = {7, 7, 9}, ._stateNames = {"Idle", "Run"}};
    layer.MakeDictionaries();
    layer.MakeDictionaries();
    EXPECT_EQ(layer.GetStateName(7), "Idle");
    EXPECT_THAT(layer._stateKeys, IsEmpty());
    EXPECT_ANY_THROW(layer.GetStateName(9));
}

}  // namespace
}  // namespace game
