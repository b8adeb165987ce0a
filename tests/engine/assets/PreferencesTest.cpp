/*
 * Checks that preferences outlive restarts, killed processes, failed writes and damaged files, and
 * that other files are replaced whole. Values are set in memory and reach the disk through Save at
 * the end of a frame, through a pause, or through Flush at once; StartProgramAgain then makes the
 * next read come from the disk. The fixture StoredPreferences gives its tests a known folder and
 * numbered rounds of values, so that a mixture of two saves is noticed. Beside preferences.db the
 * tests look at .new, .previous and .damaged files.
 */
#include <csignal>
#include <filesystem>
#include <fstream>
#include <iterator>

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/app/App.hpp"
#include "engine/assets/Files.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/assets/PreferencesFile.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "tests/support/TemporaryFolder.hpp"
#include "tests/support/Testing.hpp"

namespace engine {
namespace {

TEST(Preferences, AreReadBackAtOnceByTheirOwnType) {
    Preferences::Set("level", 7);
    Preferences::Set("name", "");
    EXPECT_EQ(Preferences::Get<int>("level"), 7);
    // The stored whole number is not converted: asked for as a float, the key counts as missing
    // and the default comes back.
    EXPECT_EQ(Preferences::Get("level", 1.5f), 1.5f);
    // An empty text is a stored value, so the default is not used.
    EXPECT_EQ(Preferences::Get("name", "nobody"), "");
    Preferences::Delete("name");
    EXPECT_FALSE(Preferences::Has("name"));
    EXPECT_EQ(Preferences::Get("name", "nobody"), "nobody");
}

TEST(Preferences, ASaveTakesThemAsTheyStandAtTheEndOfItsFrame) {
    // Save takes effect at the end of the frame, so the 2 set after it is stored. The 3 and "cash"
    // belong to a later frame without a Save and are lost in the restart.
    Preferences::Set("gold", 1);
    Preferences::Save();
    Preferences::Set("gold", 2);
    App::RunFrame();
    Preferences::Set("gold", 3);
    Preferences::Set("cash", 3);
    App::RunFrame();

    StartProgramAgain();
    EXPECT_EQ(Preferences::Get<int>("gold"), 2);
    EXPECT_FALSE(Preferences::Has("cash"));
}

class StoredPreferences : public testing::Test {
protected:
    static constexpr int KeyCount = 300;

    // The folder has to be chosen before the first use of the preferences, after which SetFolder
    // throws.
    void SetUp() override { Files::SetFolder(folder.Path()); }
    // Runs before the member `folder` is destroyed, so the program has let go of the files by
    // then.
    void TearDown() override { App::Reset(); }

    /// Stores the keys that every round has, and one that only this round has.
    static void SetRound(int round) {
        Preferences::Clear();
        Preferences::Set("round", round);
        Preferences::Set("only" + ToText(round), 1);
        for (int key = 0; key < KeyCount; ++key) Preferences::Set(ToText(key), TextOfRound(round));
    }

    static void ExpectWholeRound(int round) {
        // The two beyond the numbered keys are "round" and "only<round>". A key left over from
        // another round would raise the count.
        ASSERT_EQ(std::ssize(Preferences::Saved()), KeyCount + 2);
        ASSERT_TRUE(Preferences::Has("only" + ToText(round)));
        for (int key = 0; key < KeyCount; ++key) ASSERT_EQ(Preferences::Get(ToText(key), ""), TextOfRound(round));
    }

    /// Long, so that a write takes a while.
    static std::string TextOfRound(int round) { return std::string(900, '.') + ToText(round); }

    std::string PathOf(const char* ending = "") const { return folder.Path() + "/preferences.db" + ending; }

    std::string BytesOf(const char* ending = "") const {
        std::ifstream file(PathOf(ending));
        return {std::istreambuf_iterator(file), {}};
    }

    TemporaryFolder folder;
};

TEST_F(StoredPreferences, AreOnDiskAfterAPauseWithoutASave) {
    // Listed in the order of their keys, since Saved() is compared as a whole. The values are ones
    // that a careless format would change: a text with a zero byte and a byte that is not UTF-8,
    // digits that must stay text, a float without a fraction, and the smallest float above zero.
    const std::vector<Preference> odd{{"", INT32_MIN},
                                      {"'; DROP TABLE preferences", 5.0f},
                                      {"bytes", std::string("a\0\xFF", 3)},
                                      {"digits", "007"},
                                      {"empty", ""},
                                      {"tiny", 1e-45f}};
    for (const auto& [key, value] : odd) {
        if (const int* whole = std::get_if<int>(&value)) Preferences::Set(key, *whole);
        if (const float* real = std::get_if<float>(&value)) Preferences::Set(key, *real);
        if (const auto* text = std::get_if<std::string>(&value)) Preferences::Set(key, *text);
    }
    App::Pause(true);

    StartProgramAgain();
    EXPECT_TRUE(Preferences::Saved() == odd);
    EXPECT_EQ(Preferences::Get("digits", ""), "007");
}

TEST_F(StoredPreferences, ASaveWithoutAChangeWritesNothing) {
    SetRound(1);
    Preferences::Flush();
    Preferences::Set("round", 1);
    Preferences::Delete("never set");
    EXPECT_TRUE(Preferences::Flush());
    // A second write would have turned the first save into .previous. A file that does not exist
    // reads as empty here.
    EXPECT_THAT(BytesOf(".previous"), IsEmpty());
}

TEST_F(StoredPreferences, WhatIsFlushedTwiceOutlivesTheLossOfEitherSave) {
    for (const std::string damaged : {"", ".previous"}) {
        StartProgramAgain();
        // Removes the spare of the turn before, so that both files must come from this FlushTwice.
        // The text differs in each turn for the same reason: an old value cannot pass for the new
        // one.
        std::filesystem::remove(PathOf(".previous"));
        Preferences::Set("medals", "550 " + damaged);
        EXPECT_TRUE(Preferences::FlushTwice());
        StartProgramAgain();
        std::ofstream(PathOf(damaged.c_str())) << "rubbish";
        EXPECT_EQ(Preferences::Get("medals", ""), "550 " + damaged);
        TakeLog();
    }
}

TEST_F(StoredPreferences, AKilledProcessLeavesOneWholeSave) {
    SetRound(0);
    Preferences::Flush();
    // The fixed seed gives the same series of delays in each run.
    Random random(1);
    for (int life = 0; life < 40; ++life) {
        StartProgramAgain();
        // The child sends a round's number through this pipe once Flush has reported it stored, so
        // the parent knows what must not be lost.
        int confirmations[2];
        ASSERT_EQ(pipe(confirmations), 0);
        const pid_t saver = fork();
        ASSERT_GE(saver, 0);
        if (saver == 0) {
            // Continues after the round on disk, so the numbers keep growing from life to life.
            for (int round = Preferences::Get<int>("round") + 1;; ++round) {
                SetRound(round);
                // _exit ends the child without running the test program's own clean-up a second
                // time. The parent notices such an end because it expects death by a signal.
                if (!Preferences::Flush() || write(confirmations[1], &round, sizeof round) < 0) _exit(1);
            }
        }
        // As long as the parent kept its own writing end open, the read after the child's death
        // would wait for ever instead of reporting the end.
        close(confirmations[1]);
        int confirmed = 0;
        const auto takeConfirmation = [&] { return read(confirmations[0], &confirmed, sizeof confirmed) > 0; };
        // Every fourth dies while it opens the file, the others among their writes.
        if (life % 4 != 0) takeConfirmation();
        usleep(static_cast<useconds_t>(random.Below(20'000)));
        kill(saver, SIGKILL);
        int end = 0;
        waitpid(saver, &end, 0);
        while (takeConfirmation()) continue;
        close(confirmations[0]);

        ASSERT_TRUE(WIFSIGNALED(end));
        const int round = Preferences::Get<int>("round");
        // The kill can fall between Flush and the confirmation, so the file may be newer than the
        // last number received, but not older.
        ASSERT_GE(round, confirmed);
        // A failed ASSERT leaves just the helper it stands in; this wrapper ends the test too.
        ASSERT_NO_FATAL_FAILURE(ExpectWholeRound(round));
    }
}

TEST_F(StoredPreferences, AFailedWriteIsLoggedAndSoonMadeUpFor) {
    SetRound(1);
    Preferences::Flush();

    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    // A round takes about 300 times 900 bytes, or 270,000, so the write breaks off partway at this
    // limit.
    const rlimit fullDisk{100'000, usual.rlim_max};
    // By default this signal ends the process. Ignored, it lets the write return an error like
    // that of a full disk.
    const auto usualHandler = std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &fullDisk);
    SetRound(2);
    const bool isStored = Preferences::Flush();
    // The limit is lifted before the handler returns, and both before the checks, so that no later
    // write is caught by them.
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, usualHandler);

    EXPECT_FALSE(isStored);
    EXPECT_TRUE(Preferences::IsSavingFailing());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("cannot save")));
    // Saved() still gives round 1, the last one stored, while memory already holds round 2.
    EXPECT_THAT(Preferences::Saved(), testing::Contains(Preference{"round", 1}));

    // Nothing asks for another save here: the retry has to start by itself within these seconds,
    // and WaitForDisk lets it finish.
    RunSeconds(6);
    Preferences::WaitForDisk();
    EXPECT_FALSE(Preferences::IsSavingFailing());
    StartProgramAgain();
    ExpectWholeRound(2);
}

TEST_F(StoredPreferences, NoFlippedBitOrCutPassesUnnoticedOrCostsMoreThanOneSave) {
    // Two saves leave 25 in the main file and 24 in .previous. Reading 24 therefore proves that
    // the damage was noticed and cost one save.
    for (const int gold : {24, 25}) {
        Preferences::Set("payMoney", gold);
        Preferences::Set("name", "Ada");
        Preferences::Set("volume", 0.5f);
        Preferences::Flush();
    }
    const std::string sound = BytesOf();
    Random random(1);
    for (int attempt = 0; attempt < 1000; ++attempt) {
        std::string bytes = sound;
        const auto place = static_cast<std::size_t>(random.Below(static_cast<int>(bytes.size())));
        // Every fourth attempt cuts the file, by at least one byte since `place` is below its
        // size; the others flip one bit. The shift binds more tightly than the ^.
        if (attempt % 4 == 0)
            bytes.resize(place);
        else
            bytes[place] = static_cast<char>(bytes[place] ^ 1 << random.Below(8));
        StartProgramAgain();
        std::ofstream(PathOf()) << bytes;

        ASSERT_EQ(Preferences::DamageFound(), Preferences::Damage::EarlierSaveRead);
        ASSERT_EQ(Preferences::Get<int>("payMoney"), 24);
        ASSERT_THAT(TakeLog(), ElementsAre(HasSubstr("preferences.db is damaged")));
    }
}

TEST_F(StoredPreferences, DamagedFilesAreKeptAndNeverBecomeTheSpare) {
    for (const int round : {1, 2}) {
        SetRound(round);
        Preferences::Flush();
    }
    // The main file held round 2 and the spare round 1, so round 1 is read. Were the rubbish moved
    // to .previous by the next save, the second turn would find no sound file to fall back on.
    for (const char* rubbish : {"first", "second"}) {
        StartProgramAgain();
        std::ofstream(PathOf()) << rubbish;
        ExpectWholeRound(1);
        EXPECT_TRUE(Preferences::Flush());
    }
    StartProgramAgain();
    EXPECT_EQ(Preferences::DamageFound(), Preferences::Damage::None);

    StartProgramAgain();
    std::ofstream(PathOf()) << "third";
    std::ofstream(PathOf(".previous")) << "fourth";
    EXPECT_EQ(Preferences::DamageFound(), Preferences::Damage::AllLost);
    Preferences::Set("new", 1);
    EXPECT_TRUE(Preferences::Flush());
    EXPECT_THAT((std::vector{BytesOf(".damaged"), BytesOf(".damaged2"), BytesOf(".damaged3"), BytesOf(".damaged4")}),
                ElementsAre("first", "second", "third", "fourth"));
    // One line for each start that met damage: the third found both files damaged at once.
    EXPECT_EQ(TakeLog().size(), 3u);
}

TEST_F(StoredPreferences, AreStoredInAFolderThatVanishedWhilePlaying) {
    SetRound(1);
    Preferences::Flush();
    std::filesystem::remove_all(folder.Path());
    SetRound(2);
    EXPECT_TRUE(Preferences::Flush());
    // A claim that still belonged to the removed folder would not keep a second game out of the
    // new one.
    EXPECT_TRUE(PreferencesFile(folder.Path()).IsClaimedByAnother()) << "the new folder is claimed, too";
    StartProgramAgain();
    ExpectWholeRound(2);
}

TEST_F(StoredPreferences, AFolderInThePlaceOfASaveIsSetAside) {
    // A file cannot be moved over a folder, and the "kept" inside prevents a simple removal. Two
    // rounds are saved afterwards so that .previous is needed as well.
    for (const char* ending : {"", ".new", ".previous"}) std::filesystem::create_directories(PathOf(ending) + "/kept");
    EXPECT_EQ(Preferences::DamageFound(), Preferences::Damage::AllLost);
    TakeLog();
    for (const int round : {1, 2}) {
        SetRound(round);
        EXPECT_TRUE(Preferences::Flush());
    }
    for (const char* ending : {".damaged", ".damaged2", ".damaged3"})
        EXPECT_TRUE(std::filesystem::exists(PathOf(ending) + "/kept")) << ending;
    StartProgramAgain();
    ExpectWholeRound(2);
}

TEST_F(StoredPreferences, ASaveThatStoppedBeforeItsLastMoveIsTheNewest) {
    for (const int round : {1, 2}) {
        SetRound(round);
        Preferences::Flush();
    }
    StartProgramAgain();
    // Recreates the moment when the old save has become .previous and the finished .new has not
    // yet taken its place. That state is no damage, and .new holds round 2.
    std::rename(PathOf().c_str(), PathOf(".new").c_str());
    ExpectWholeRound(2);
    EXPECT_EQ(Preferences::DamageFound(), Preferences::Damage::None);
}

TEST_F(StoredPreferences, OnceErasedNothingIsLeftAndNothingComesBack) {
    for (const int round : {1, 2}) {
        SetRound(round);
        Preferences::Flush();
    }
    for (const char* ending : {".damaged", ".damaged2"}) std::ofstream(PathOf(ending)) << "unreadable";
    // Leaves a save pending, which must not write the file again after the erasing.
    Preferences::Set("gold", 3);
    Preferences::Save();
    EXPECT_TRUE(Preferences::EraseForGood());
    EXPECT_TRUE(std::filesystem::is_empty(folder.Path()));
    EXPECT_FALSE(Preferences::Has("round"));

    // Until the program starts again, neither a save, a pause nor a flush may store anything.
    Preferences::Set("gold", 4);
    Preferences::Save();
    App::RunFrame();
    App::Pause(true);
    EXPECT_FALSE(Preferences::Flush());
    StartProgramAgain();
    EXPECT_THAT(Preferences::Saved(), IsEmpty());
    EXPECT_EQ(Preferences::DamageFound(), Preferences::Damage::None);
}

TEST_F(StoredPreferences, ASecondGameLeavesTheFirstOnesFileAlone) {
    // The optional lets the claim on the folder be given up midway. It is taken before the
    // preferences are first used, so they find the folder occupied.
    std::optional<PreferencesFile> firstGame(folder.Path());
    firstGame->Write({{"gold", 500}});

    EXPECT_TRUE(Preferences::AreInUseElsewhere());
    Preferences::Set("gold", 0);
    EXPECT_FALSE(Preferences::Flush());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("another game")));

    firstGame.reset();
    StartProgramAgain();
    EXPECT_EQ(Preferences::Get<int>("gold"), 500);
}

TEST(Files, AreReplacedWholeAndReadUpToALimit) {
    EXPECT_FALSE(Files::Read("note"));
    EXPECT_TRUE(Files::Write("note", "long text"));
    // Shorter than the first text, so bytes left over from it would show.
    EXPECT_TRUE(Files::Write("note", "ab"));
    EXPECT_TRUE(Files::Write("empty", ""));
    // The limit is inclusive: two bytes pass with a limit of 2. Beyond it the read gives nothing
    // rather than a shortened text.
    EXPECT_THAT(Files::Read("note", 2), testing::Optional(ElementsAre('a', 'b')));
    // An empty file reads as present but empty, unlike the missing one at the start.
    EXPECT_THAT(Files::Read("empty"), testing::Optional(IsEmpty()));
    EXPECT_FALSE(Files::Read("note", 1));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("larger than")));
    EXPECT_THAT(Files::Names("no"), ElementsAre("note"));
    EXPECT_TRUE(Files::Delete("note"));
    EXPECT_THAT(Files::Names(), ElementsAre("empty"));
}

TEST(Files, NoNameLeadsOutOfTheFolderOrToThePreferences) {
    using namespace std::string_view_literals;
    // The sv suffix keeps the zero byte inside "a\0b"; as a plain C string the name would end
    // after the "a".
    for (const std::string_view name :
         {""sv, "."sv, ".."sv, "../x"sv, "/tmp/x"sv, "a\\b"sv, "a\0b"sv, "preferences.db.previous"sv}) {
        EXPECT_FALSE(Files::Write(name, "x"));
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("cannot name a file")));
    }
}

TEST(Files, WithoutAChosenFolderNothingIsLeftBehind) {
    Files::Write("note", "x");
    // The path is copied before the reset, so that the check afterwards looks at the folder that
    // was in use.
    const std::string path = Files::Folder();
    App::Reset();
    EXPECT_NE(access(path.c_str(), F_OK), 0);
}

TEST(Files, AFolderChosenTooLateIsRefused) {
    // The first use of the preferences settles the folder.
    Preferences::Set("gold", 1);
    EXPECT_THROW(Files::SetFolder("elsewhere"), Error);
}

}  // namespace
}  // namespace engine
