#include "tests/app/Program.hpp"

namespace engine {
namespace {

using Saves = Program;

constexpr std::string_view EnterTheMap = R"(
    wait pressable Menu/Play
    press Menu/Play
    wait state == GAME_STATE_MAP
)";

TEST_F(Saves, ADamagedOneIsToldOfUntilThatIsReadAndTheOneBeforeIsPlayedOn) {
    WriteScript(EnterTheMap);
    ASSERT_EQ(Shell("vexhollow --data d --script a.journey && vexhollow --data d --script a.journey"), 0) << output;

    WriteScript(R"(
        wait visible 220ZMessageBox
        check text 220ZMessageBox/txtCaption contains "the one before it was loaded"
    )");
    // The first start ends before its box.
    const int exitCode = Shell(
        "truncate -s 100 d/preferences.db && vexhollow --data d --frames 30 && vexhollow --data d --script a.journey");
    EXPECT_EQ(exitCode, 0) << output;
    EXPECT_EQ(Shell("test $(stat -c %s d/preferences.db.damaged) = 100"), 0);
}

TEST_F(Saves, AFullDiskIsToldOfAndFailsTheRun) {
    WriteScript(R"(
        wait text 220ZMessageBox/txtCaption contains "cannot be saved"
        press 220ZMessageBox/GroupOK/OK
    )" + std::string(EnterTheMap));
    // A limit on the size of files stops even root from writing.
    Shell("ulimit -f 0 && vexhollow --data d --script a.journey");
    EXPECT_THAT(output, AllOf(HasSubstr("cannot save"), HasSubstr("it played to its end")));
    EXPECT_EQ(Shell("ulimit -f 0 && vexhollow --data d --frames 300"), 1);
}

TEST_F(Saves, ASecondGameOnTheSameFolderSaysSoAndEnds) {
    EXPECT_EQ(Shell("mkdir d && flock d vexhollow --data d --frames 300"), 1);
    EXPECT_THAT(output, HasSubstr("running already"));
    EXPECT_EQ(Shell("test -z \"$(ls d)\""), 0);
}

}  // namespace
}  // namespace engine
