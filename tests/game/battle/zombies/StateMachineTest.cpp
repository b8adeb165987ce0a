/*
 * Tests the state machine alone, without a battle. Diary registers one handler for states 1 to 3
 * and a listener for changes, and both write into the same list, so the tests can check the order
 * of leaving, entering and telling as well as the calls themselves.
 */
#include "engine/core/Enum.hpp"
#include "game/battle/zombies/StateMachine.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using Phase = StateMachine::Phase;

/// Writes down what its machine does. State 3 gives way to state 1 in its first step.
struct Diary : Tracked {
    StateMachine machine{this};
    std::vector<std::string> lines;

    Diary() {
        for (const int key : {1, 2, 3}) machine.RegisterState(key, this, &Diary::Note);
        machine.OnStateChanged.Add(this, &Diary::NoteChange);
    }
    void Note(StateMachine& running, Phase phase) {
        lines.push_back(fmt::format("{} {}", NameOf(phase), running.cur_state()));
        // The line is written before the switch, because SwitchState runs the Exit and Enter
        // handlers inside this very call.
        if (phase == Phase::Update && running.IsCurrentState(3)) running.SwitchState(1);
    }
    void NoteChange(StateMachine& changed) {
        lines.push_back(fmt::format("{} to {}", changed.prev_state(), changed.cur_state()));
    }
    // Hands the lines over and empties the diary, so each check sees just what came after the last
    // one.
    std::vector<std::string> Take() { return std::exchange(lines, {}); }
};

TEST(StateMachine, LeavesEntersAndThenTells) {
    Diary diary;
    diary.machine.Update(1);
    EXPECT_THAT(diary.Take(), IsEmpty());

    diary.machine.SwitchState(2);
    // Switching to the current state is no change, so no second Enter follows.
    diary.machine.SwitchState(2);
    diary.machine.Update(0.5f);
    EXPECT_THAT(diary.Take(), ElementsAre("Enter 2", "-1 to 2", "Update 2"));
    EXPECT_EQ(diary.machine.deltaTime(), 0.5f);

    // State 9 has no handler: the switch still takes place and is told, but its Update and Exit
    // write nothing. -1 is the state a machine starts in.
    diary.machine.SwitchState(9);
    diary.machine.Update(1);
    diary.machine.SwitchState(-1);
    EXPECT_THAT(diary.Take(), ElementsAre("Exit 2", "2 to 9", "9 to -1"));
}

TEST(StateMachine, AHandlerMaySwitch) {
    Diary diary;
    diary.machine.SwitchState(3);
    diary.Take();
    diary.machine.Update(1);
    EXPECT_THAT(diary.Take(), ElementsAre("Update 3", "Exit 3", "Enter 1", "3 to 1"));
}

TEST(StateMachine, AHandlerIsReplacedOnlyOnPurpose) {
    Diary diary;
    const auto other = [&](StateMachine&, Phase) { diary.lines.emplace_back("other"); };
    // Refused with a log entry, since state 1 has a handler already; the next line passes true and
    // replaces quietly.
    diary.machine.RegisterState(1, other);
    diary.machine.RegisterState(2, other, true);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("State 1 was registed")));

    diary.machine.SwitchState(1);
    diary.machine.SwitchState(2);
    // The "other" is state 2 being entered through its new handler.
    EXPECT_THAT(diary.Take(), ElementsAre("Enter 1", "-1 to 1", "Exit 1", "other", "1 to 2"));
}

}  // namespace
}  // namespace game
