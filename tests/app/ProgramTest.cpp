#include <filesystem>

#include "engine/core/Text.hpp"
#include "tests/app/Program.hpp"
#include "tests/support/LoopbackServer.hpp"

namespace engine {
namespace {

TEST_F(Program, HelpFitsOneScreen) {
    EXPECT_EQ(Shell("vexhollow --help"), 0);
    const std::vector<std::string> lines = Split(Trim(output), '\n');
    EXPECT_LE(lines.size(), 24u);
    for (const std::string& line : lines) EXPECT_LE(line.size(), 80u) << line;
}

TEST_F(Program, RefusesAWrongCommandLineWithoutQuotingValues) {
    for (const std::string arguments : {"--frames", "--frames -1", "--size 0x5", "--date 2025-02-30", "--set hunter2",
                                        "--sett=key=hunter2", "--fast=hunter2"}) {
        EXPECT_EQ(Shell("vexhollow " + arguments), 2) << arguments;
        EXPECT_THAT(output, AllOf(HasSubstr("--help"), Not(HasSubstr("hunter2"))));
    }
}

TEST_F(Program, AScriptThatFailsOrIsCutShortNamesItsLine) {
    WriteScript("frames 5\ncheck frame == 5\ncheck frame == 6\n");
    EXPECT_EQ(Shell("vexhollow --script a.journey"), 1);
    EXPECT_THAT(output, HasSubstr("a.journey:3: the check fails: frame is \"5\""));
    EXPECT_EQ(Shell("vexhollow --script a.journey --frames 4"), 1);
    EXPECT_THAT(output, HasSubstr("a.journey:1: the program ended"));
}

TEST_F(Program, TheSameSeedAndDateGiveTheSameRunAndLeaveNoSaves) {
    const auto digests = [&](const std::string& options) {
        EXPECT_EQ(Shell("HOME=. XDG_DATA_HOME= vexhollow --frames 20 --digest d " + options +
                        " 2>log && ls -A --ignore=.cache && cat d"),
                  0);
        EXPECT_THAT(output, ::testing::StartsWith("d\nlog\n1 "));
        return output;
    };
    const std::string first = digests("--seed 1 --date 2026-03-01");
    EXPECT_EQ(digests("--seed 1 --date 2026-03-01"), first);
    EXPECT_NE(digests("--seed 2 --date 2026-03-01"), first);
    EXPECT_NE(digests("--seed 1 --date 2026-03-01T10:30"), first);
}

TEST_F(Program, KeepsItsStateOverARestartWithTheStandInsAndOffline) {
    const std::string root = std::filesystem::current_path();
    for (const std::string journey : {"online", "offline"}) {
        EXPECT_EQ(Shell(fmt::format("{0}/tools/play-journey vexhollow {0}/tests/journeys/{1}", root, journey)), 0)
            << output;
    }
}

TEST_F(Program, ANamedServerIsAskedAndTheOtherStandInsStay) {
    LoopbackServer named;
    WriteScript("wait hasFirstBundle == True\n");
    const std::string option = "--game-server " + Replace(named.Address(), "http://", "");
    EXPECT_EQ(Shell("vexhollow --script a.journey " + option), 0) << output;
    const std::size_t requests = named.Requests().size();
    EXPECT_GT(requests, 0u);

    EXPECT_EQ(Shell("vexhollow --frames 300 --offline " + option), 0) << output;
    EXPECT_EQ(named.Requests().size(), requests);
}

TEST_F(Program, WithoutADisplayItSaysWhatToDoAndThatWorks) {
    EXPECT_EQ(Shell("env -u DISPLAY -u WAYLAND_DISPLAY -u SDL_VIDEODRIVER vexhollow --data d"), 1);
    EXPECT_THAT(output, HasSubstr("--frames 600 --picture shot.png"));
    EXPECT_EQ(Shell("vexhollow --frames 6 --picture shot.png --size 64x48 && test -s shot.png"), 0) << output;
}

TEST_F(Program, QuitsProperlyOnASignal) {
    for (const std::string signal : {"INT", "TERM", "HUP"}) {
        EXPECT_EQ(Shell("vexhollow --frames 999999999 2>" + signal + " & until [ -s " + signal +
                        " ] || ! kill -0 $!; do sleep 0.05; done; kill -" + signal + " $!; wait $! || ! cat " + signal),
                  0)
            << output;
    }
}

TEST_F(Program, PlaysOnWhenItsLogCannotBeWritten) {
    EXPECT_EQ(Shell("vexhollow --frames 300 2>/dev/full"), 0);
    EXPECT_EQ(Shell("{ vexhollow --frames 300 2>&1; echo $? >code; } | true; exit $(cat code)"), 0);
}

}  // namespace
}  // namespace engine
