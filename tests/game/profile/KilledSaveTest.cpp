#include <csignal>

#include <sys/wait.h>
#include <unistd.h>

#include "engine/app/App.hpp"
#include "engine/assets/Files.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "tests/game/profile/StoredProfile.hpp"
#include "tests/support/TemporaryFolder.hpp"

namespace game {
namespace {

/// Saves go in rounds. The profiles of even and of odd rounds agree in no field, and a counter names the round.
class KilledSave : public StoredProfile {
protected:
    KilledSave() {
        App::Reset();
        Files::SetFolder(folder.Path());
        Restart();
    }
    ~KilledSave() override { App::Reset(); }

    [[nodiscard]] bool StartAgain() {
        StartProgramAgain();
        Restart();
        return hub->LoadGameLocal();
    }

    int& round() { return hub->playingFailed; }

    /// As the game saves: the disk is written beside the frames.
    void SaveNextRound() {
        ++round();
        ProfileFiller(1 + round() % 2).FillLive(*hub);
        profile().moneyGameRewardLimit = round() % 2;  // a process's first fill leaves another value than later ones
        hub->SaveGameLocal();
        RunFrames();
    }

    /// Writes each third round to `report` once it is on the disk.
    [[noreturn]] void SaveUntilKilled(int report) {
        if (!StartAgain()) _exit(1);
        for (int count = 0;; ++count) {
            SaveNextRound();
            if (count % 3 == 0 && (!Preferences::Flush() || write(report, &round(), sizeof(int)) < 0)) _exit(1);
        }
    }

    /// Gives the last round that the killed game knew to be on the disk.
    int RunAGameAndKillItAfter(int microseconds) {
        StartProgramAgain();  // so that no thread and no open file is forked
        int reports[2];
        EXPECT_EQ(pipe(reports), 0);
        const pid_t saver = fork();
        if (saver < 0) Fail("no process can be started");
        if (saver == 0) SaveUntilKilled(reports[1]);
        close(reports[1]);

        int stored = 0;
        const auto takeReport = [&] { return read(reports[0], &stored, sizeof stored) > 0; };
        takeReport();
        usleep(static_cast<useconds_t>(microseconds));
        kill(saver, SIGKILL);
        int end = 0;
        waitpid(saver, &end, 0);
        EXPECT_TRUE(WIFSIGNALED(end));
        while (takeReport()) continue;
        close(reports[0]);
        return stored;
    }

    TemporaryFolder folder;
};

TEST_F(KilledSave, TheGameStartsWithTheOldOrTheNewProfile) {
    UserData wholeProfiles[2];
    std::string wholeMods[2];
    for (const int parity : {1, 0}) {
        SaveNextRound();
        Preferences::Flush();
        ASSERT_TRUE(StartAgain());
        wholeProfiles[parity] = profile();
        wholeMods[parity] = ModTexts();
    }

    Random random(1);
    for (int life = 0; life < 12; ++life) {
        const int stored = RunAGameAndKillItAfter(random.Below(60'000));
        ASSERT_TRUE(StartAgain());
        ASSERT_GE(round(), stored);
        // Each save counts these waits down by the time that has passed, and notes when that was.
        profile().remainFreeSpinTime = wholeProfiles[round() % 2].remainFreeSpinTime;
        profile().lastTimeFreeSpin = wholeProfiles[round() % 2].lastTimeFreeSpin;
        ASSERT_THAT(FieldsOtherThanIn(wholeProfiles[round() % 2]), IsEmpty()) << "in round " << round();
        ASSERT_EQ(ModTexts(), wholeMods[round() % 2]);
    }
}

}  // namespace
}  // namespace game
