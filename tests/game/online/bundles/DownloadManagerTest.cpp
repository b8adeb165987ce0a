/*
 * Tests the list of bundles and the download manager that works from it, against a local server
 * that can answer badly, late or not at all. The usual path is PublishBundles, LoadList, then
 * Fetch, which waits for one file and returns its opened bundle. StartAgain begins a new program
 * run while the data folder and the server's record of requests stay, so a test can tell what was
 * kept on disk from what was asked for again. For time limits the clock is run to just short of
 * the limit and then past it.
 */
#include "engine/assets/BundleCache.hpp"
#include "engine/assets/Preferences.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Clock.hpp"
#include "engine/services/Settings.hpp"
#include "tests/game/online/bundles/Downloading.hpp"

namespace game {
namespace {

constexpr const char* Suffix = R"({"bundleSuffix": "qmobj"})";

TEST(BundleListTest, RefusesTextsThatAreNoList) {
    EXPECT_TRUE(BundleList::FromTexts("[]", "[]", "{}"));
    EXPECT_FALSE(BundleList::FromTexts("", "[]", "{}"));
    EXPECT_FALSE(BundleList::FromTexts("[]", "{}", "{}"));
    EXPECT_FALSE(BundleList::FromTexts("[]", "[]", "[]"));
    EXPECT_FALSE(BundleList::FromTexts(R"([{"name": "A"}, {"name": "A"}])", "[]", "{}"));
    EXPECT_FALSE(BundleList::FromTexts("[]", R"([{"bundleName": "A"}, {"bundleName": "A"}])", "{}"));
}

TEST(BundleListTest, AChainOfParentsEndsAlsoWhenItLoopsOrLeavesTheList) {
    const auto list = BundleList::FromTexts(R"([{"name": "Tail", "parent": "A"}, {"name": "A", "parent": "B"},
        {"name": "B", "parent": "A"}, {"name": "Self", "parent": "Self"}, {"name": "Stray", "parent": "Gone"},
        {"name": "Late", "parent": "Tail"}])",
                                            "[]", Suffix);
    // The outermost parent comes first. From Late the chain runs Tail, A, B and stops where A
    // would come a second time. B and Self lead back to themselves and Stray names a parent
    // outside the list; these give an empty list, as an unknown name does.
    EXPECT_THAT(list->getDependList("Late"), ElementsAre("B", "A", "Tail"));
    for (const char* name : {"B", "Self", "Stray", "Unlisted"}) EXPECT_THAT(list->getDependList(name), IsEmpty());
}

using ListOfBundles = Downloading;

TEST_F(ListOfBundles, IsFetchedAnewAtEveryStartAndKeptForOneWithoutNetwork) {
    PublishBundles(server, {{"A"}});
    LoadList();
    EXPECT_EQ(Preferences::Get<int>("BMDataVersion"), 1);

    StartAgain();
    PublishBundles(server, {{"A"}, {"B", {{"Note.txt", "kept"}}}});
    LoadList();
    // The new list names B, but nothing has fetched it yet; being listed does not count as being
    // cached.
    EXPECT_FALSE(Downloads()->IsBundleCached("B.qmobj"));
    Fetch("B.qmobj");

    StartAgain();
    Net::SetReach(NetReach::None);
    // B's file is on the disk by now, yet the answer is no until the list is loaded.
    EXPECT_FALSE(Downloads()->IsBundleCached("B.qmobj"));
    LoadList();
    EXPECT_EQ(Preferences::Get<int>("BMDataVersion"), 2);
    EXPECT_TRUE(Downloads()->IsBundleCached("B.qmobj"));
    EXPECT_EQ(Fetch("B.qmobj")->Get<TextAsset>("Note")->text, "kept");
    // A was listed in each run but never fetched, so without a network there is nothing to open.
    EXPECT_FALSE(Fetch("A.qmobj"));
}

TEST_F(ListOfBundles, AReplyThatIsNoListNeverReplacesTheGoodOne) {
    PublishBundles(server, {{"A"}});
    LoadList();
    // Each bad reply is met by a fresh start, which must still end with the one listed bundle and
    // version 1. A rise to 2 would mean that the bad reply was taken for a new list.
    const auto expectGoodList = [&] {
        StartAgain();
        LoadList();
        EXPECT_EQ(Downloads()->BuiltBundles().size(), 1u);
        EXPECT_EQ(Preferences::Get<int>("BMDataVersion"), 1);
        TakeLog();
    };
    for (const Fault fault : {Fault::Garbage, Fault::Cut, Fault::Empty, Fault::Error, Fault::Refusal}) {
        server.Spoil(BundlePath("BM.data"), fault);
        expectGoodList();
    }
    server.Spoil(BundlePath("BM.data"), Fault::None);
    // This reply is a sound bundle, unlike the spoilt ones, but the list text in it is empty. It
    // must not push out the kept list either.
    server.PutFile(BundlePath("BM.data"), BundleBytes({{"BundleData.json", "[]"}}));
    expectGoodList();
}

TEST_F(ListOfBundles, BehindASignInPageTheKeptOneIsTakenWithoutAsking) {
    PublishBundles(server, {{"A"}});
    LoadList();
    StartAgain();
    hub->SetIsNetworkAvailable(false);
    hub->isAuthenNetwork = true;
    LoadList();
    EXPECT_TRUE(Downloads()->ConfigLoaded());
    // The one request is from the first start; the second start got its list without reaching the
    // server.
    EXPECT_EQ(server.Downloads().size(), 1u);
}

TEST_F(ListOfBundles, TheBuiltInUrlsChooseThePlaceAndWhetherItIsKept) {
    PutContent(
        {{"Urls.json", R"({"downloadFromOutput": true, "outputs": {"Standalones": "HTTP://Host/$(Platform)/"}})"}});
    // $(Platform) becomes the name of the chosen output, and the configured address keeps its
    // capitals. An address passed in whole is taken as it is, except that its scheme and host turn
    // to lower case while the file name does not.
    EXPECT_EQ(Downloads()->formatUrl("A.qmobj"), "HTTP://Host/Standalones/A.qmobj");
    EXPECT_EQ(Downloads()->formatUrl("HTTP://Other/A.qmobj"), "http://other/A.qmobj");

    StartAgain();
    PutContent({{"Urls.json", "{}"}});
    PublishBundles(server, {{"A"}});
    LoadList();
    EXPECT_TRUE(Downloads()->ConfigLoaded());
    // With an empty Urls.json the list is used for this run, but no version of it is remembered
    // for a later one.
    EXPECT_FALSE(Preferences::Has("BMDataVersion"));
}

TEST_F(ListOfBundles, AfterAFailureALaterUseTriesAgainAndEarlyRequestsGoOut) {
    const Ref<DownloadManager> downloads = Downloads();
    // Both requests come before there is a list. They must wait, survive the failed start and
    // count as one, so that A is asked for once at the end.
    downloads->StartDownload("A.qmobj");
    downloads->StartDownload("A.qmobj");
    LoadList();
    EXPECT_TRUE(DownloadManager::IsInitFailed());

    // A screen may ask in each frame.
    const std::size_t asked = server.Downloads().size();
    for (int frame = 0; frame < 30; ++frame) {
        Downloads();
        RunFrames();
    }
    EXPECT_EQ(server.Downloads().size(), asked);

    PublishBundles(server, {{"A"}, {"B"}});
    // The pause before a new attempt has to pass first; the thirty frames above were too short for
    // it, the five seconds are enough.
    RunSeconds(5);
    EXPECT_TRUE(Fetch("B.qmobj"));
    RunFrames(5);
    EXPECT_THAT(AskedBundles(), ::testing::UnorderedElementsAre("A", "B"));
    EXPECT_FALSE(DownloadManager::IsInitFailed());
    // The object held since before the failure still has its flag set, although the static answer
    // has gone back to false.
    EXPECT_TRUE(downloads->isFailToLoadOrDownloadBMData);
}

using Waiting = Downloading;

TEST_F(Waiting, EndsAtOnceWithoutAContentServer) {
    Settings::Set(Settings::Cdn, "");
    // The handle is already empty when Run returns, so no frame is needed for these routines to
    // end.
    EXPECT_FALSE(hub->Run(Downloads()->WaitDownload("A.qmobj")));
    EXPECT_FALSE(hub->Run(Downloads()->FirstInit()));
}

TEST_F(Waiting, EndsWhenTheListNeverComesOrIsNeverAskedFor) {
    RoutineHandle waiting = hub->Run(Downloads()->WaitDownload("A.qmobj"));
    // Nobody has called Init here, and the wait gives up by itself between 29 and 31 seconds. The
    // second half asks for the list but gets no reply, and ends within the same limit.
    RunSeconds(29);
    EXPECT_TRUE(waiting);
    RunSeconds(2);
    EXPECT_FALSE(waiting);

    server.Spoil(BundlePath("BM.data"), Fault::Late);
    Downloads()->Init();
    waiting = hub->Run(Downloads()->WaitDownload("A.qmobj"));
    RunSeconds(31);
    EXPECT_FALSE(waiting);
}

TEST_F(Waiting, EndsWhenTheServerFallsSilent) {
    // Without retries the first timeout is final. With them a failed bundle is asked for again,
    // which would stretch the wait past the 31 seconds checked here.
    PublishBundles(server, {{"A"}}, R"("downloadRetryTime": 0)");
    server.Spoil(BundlePath("A.qmobj"), Fault::Late);
    LoadList();
    const RoutineHandle waiting = hub->Run(Downloads()->WaitDownload("A.qmobj"));
    RunSeconds(29);
    EXPECT_TRUE(waiting);
    RunSeconds(2);
    EXPECT_FALSE(waiting);
    EXPECT_EQ(Downloads()->GetError("A.qmobj"), "timed out");
}

TEST(SlowDownload, SilenceCountsFromTheLastBytesThatCame) {
    LoopbackServer server;
    server.Serve("/A", {.body = "half", .bytesWithheld = 4});
    const std::shared_ptr<BundleRequest> request = BundleCache::FetchUncached(server.Address("/A"));
    Net::SetPatience(0.5);
    // Twenty seconds pass before the first bytes are seen. Another 29 make 49 since the request,
    // and it still runs, because each arrival starts the count anew; only 31 seconds of silence
    // end it.
    Clock::Skip(20);
    ASSERT_TRUE(RunUntil([&] { return request->Progress() > 0; }));
    RunSeconds(29);
    EXPECT_FALSE(request->IsDone());
    RunSeconds(2);
    EXPECT_EQ(request->Error(), "timed out");
}

TEST_F(Waiting, EndsForABundleThatIsUnlistedOrWhoseParentFails) {
    PublishBundles(server, {{"Parent"}, {.name = "Child", .parent = "Parent"}});
    server.Spoil(BundlePath("Parent.qmobj"), Fault::Refusal);
    LoadList();
    EXPECT_FALSE(Fetch("Unlisted.qmobj"));
    EXPECT_FALSE(Fetch("Child.qmobj"));
    // The three entries are the first try and two more for Parent. Child is never asked for once
    // its parent has failed, and the unlisted name causes no request at all.
    EXPECT_THAT(AskedBundles(), ElementsAre("Parent", "Parent", "Parent"));

    server.Spoil(BundlePath("Parent.qmobj"), Fault::None);
    EXPECT_TRUE(Fetch("Child.qmobj"));
}

using Queue = Downloading;

TEST_F(Queue, StartsFromTheLowestPriorityAndTheLatestRequest) {
    PublishBundles(server, {{"A"}, {"B"}, {"C"}, {.name = "Low", .priority = -5}, {"Moved"}, {"Stopped"}});
    LoadList();
    // Low goes first by its -5 and Moved last by its 9. Among equals the latest request wins,
    // which gives C, B, A: the second request for A neither adds an entry nor moves it ahead of C.
    // No frame runs in between, so the whole queue is known before the order is chosen.
    for (const std::string name : {"Low", "A", "B", "Stopped", "C", "Moved", "A"})
        Downloads()->StartDownload(name + ".qmobj");
    Downloads()->StartDownload("Moved.qmobj", 9);
    Downloads()->StopDownload("Stopped.qmobj");
    RunFrames(10);
    EXPECT_THAT(AskedBundles(), ElementsAre("Low", "C", "B", "A", "Moved"));
}

TEST_F(Queue, ParentsComeFirstHoweverManySlotsAndAreOpenedWithTheirChild) {
    PublishBundles(server, {{.name = "Child", .parent = "Parent"}, {.name = "Parent", .parent = "Root"}, {"Root"}},
                   R"("downloadThreadsCount": 4)");
    LoadList();
    EXPECT_TRUE(Fetch("Child.qmobj"));
    // Four slots could take all three at once, so the order shows that a child is held back until
    // its parents are there.
    EXPECT_THAT(AskedBundles(), ElementsAre("Root", "Parent", "Child"));
    EXPECT_EQ(Bundle::AllOpen().size(), 3u);
}

TEST_F(Queue, AFailedBundleCanBeAskedForAgainAndKeepsItsFirstError) {
    PublishBundles(server, {{"A"}}, R"("useCRC": true)");
    LoadList();
    server.Spoil(BundlePath("A.qmobj"), Fault::Cut);
    EXPECT_FALSE(Fetch("A.qmobj"));
    server.Spoil(BundlePath("A.qmobj"), Fault::Error);
    EXPECT_FALSE(Fetch("A.qmobj"));
    // Each failed Fetch makes three tries, so two of them make six. The error text stays that of
    // the first failure, though the second failed in another way.
    EXPECT_EQ(AskedBundles().size(), 6u);
    EXPECT_EQ(Downloads()->GetError("A.qmobj"), "the checksum differs");

    server.Spoil(BundlePath("A.qmobj"), Fault::None);
    EXPECT_TRUE(Fetch("A.qmobj"));
}

TEST_F(Queue, AWebPageInPlaceOfABundleIsNotKeptAndIsAskedForAgain) {
    PublishBundles(server, {{"A"}});
    LoadList();
    server.Spoil(BundlePath("A.qmobj"), Fault::Garbage);
    EXPECT_FALSE(Fetch("A.qmobj"));
    // The transfer itself succeeded, so there is a finished request, but its content does not open
    // as a bundle. It is asked for once, without retries, and a later Fetch must go to the server
    // again; the one after that finds the bundle there.
    EXPECT_TRUE(Downloads()->GetFinishedRequest("A.qmobj"));
    EXPECT_FALSE(Downloads()->IsBundleCached("A.qmobj"));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("refused")));

    server.Spoil(BundlePath("A.qmobj"), Fault::None);
    EXPECT_TRUE(Fetch("A.qmobj"));
    EXPECT_TRUE(Fetch("A.qmobj"));
    EXPECT_EQ(AskedBundles().size(), 2u);
}

TEST_F(Queue, ANewVersionInTheListIsDownloadedAndAnOldOneIsNot) {
    PublishBundles(server, {{"Same"}, {"Changed"}});
    LoadList();
    Fetch("Same.qmobj");
    Fetch("Changed.qmobj");

    StartAgain();
    PublishBundles(server, {{"Same"}, {.name = "Changed", .version = 2}});
    LoadList();
    EXPECT_FALSE(Downloads()->IsBundleCached("Changed.qmobj"));
    EXPECT_TRUE(Fetch("Same.qmobj") && Fetch("Changed.qmobj"));
    // The record spans both starts: Same appears once because its file was kept, Changed twice
    // because version 2 made the kept file stale.
    EXPECT_THAT(AskedBundles(), ElementsAre("Same", "Changed", "Changed"));
}

TEST_F(Queue, ProgressCountsBytesWithParentsAndResumingNeverTakesTheLastStep) {
    PublishBundles(server,
                   {{.name = "Parent", .size = 1'000'000}, {.name = "Child", .parent = "Parent", .size = 3'000'000}});
    server.Spoil(BundlePath("Child.qmobj"), Fault::Late);
    LoadList();
    Downloads()->StartDownload("Child.qmobj");
    RunFrames(5);
    const std::vector<std::string> files{"Child.qmobj", "Parent.QMOBJ", "Readme.txt"};
    // Parent has arrived and Child is withheld: 1 of 4 million bytes is 0.25. Parent counts once,
    // though it is both named, in other capitals, and the parent of Child; Readme.txt adds
    // nothing.
    EXPECT_EQ(Downloads()->ProgressOfBundles(files, true), 0.25f);
    EXPECT_EQ(Downloads()->GetDownloadBundleDetail(), "1.00MB/4.00MB");

    server.AnswerLate();
    RunFrames(2);
    // Everything has arrived now, yet with true the value stays at 0.25; only false lets it reach
    // 1.
    EXPECT_EQ(Downloads()->ProgressOfBundles(files, true), 0.25f);
    EXPECT_EQ(Downloads()->ProgressOfBundles(files, false), 1);
    EXPECT_EQ(Downloads()->ProgressOfBundles({"Unlisted.qmobj"}, false), 0);
    EXPECT_EQ(Downloads()->GetDownloadBundleDetail(), "");
}

}  // namespace
}  // namespace game
