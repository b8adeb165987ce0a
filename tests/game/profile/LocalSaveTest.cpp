/*
 * Saves the profile to the preferences and loads it back, checking the stored texts, the defaults
 * of a new player and the repair of older entries. Tests either set the live profile and read the
 * texts that SaveGameLocal leaves, or plant texts and look at what LoadGameLocal makes of them.
 * Where a restart matters, the store is flushed or a frame is run first, and the next start sees
 * only what was written. A load that fails also blocks later saves, so damaged entries stay as
 * they are.
 */
#include <cmath>

#include "engine/core/Clock.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/profile/SavedTexts.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "tests/game/profile/StoredProfile.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

// The fixture adds the short way to a stored text and a full turn of saving, restarting and
// loading.
class LocalSave : public StoredProfile {
protected:
    // Gives the empty text for an absent entry too, so tests that care about absence ask
    // Preferences::Has.
    static std::string Text(const char* name) { return Preferences::Get(name, ""); }

    /// Saves, lets the frame end, and starts again from what reached the disk.
    [[nodiscard]] bool SaveAndStartAgain() {
        // The order matters. The save is written out as the frame ends, and only then does
        // StartFrom replace the preferences in memory by the stored ones; without it the load
        // could find values that never reached the store.
        hub->SaveGameLocal();
        RunFrames();
        Preferences::StartFrom(Preferences::Saved());
        Restart();
        return hub->LoadGameLocal();
    }
};

// With an empty store the load still succeeds and gives the starting values.
TEST_F(LocalSave, NewPlayer) {
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(hub->level(), 1);
    EXPECT_EQ(hub->gameMoney(), 2500);
    EXPECT_EQ(hub->payMoney(), 15);
    // The first load does not count a session. A stored number is raised by one, as the tests
    // below show.
    EXPECT_EQ(profile().sessionId, 0);
    EXPECT_EQ(profile().ammoInventory.At(2), 90);
    EXPECT_EQ(profile().unlockinventory.At(2), 1);
    EXPECT_EQ(profile().equipedItems.At(1), -1);
    EXPECT_EQ(profile().inventoryBoostItem.Count(), 8);
    EXPECT_THAT(profile().numOfFreeSpin, ElementsAre(1, 1, 1));
    EXPECT_TRUE(hub->IsAPFull(ActionPointType::MAIN));
    EXPECT_FALSE(profile().questMissionData);
}

TEST_F(LocalSave, EveryFieldComesBack) {
    // Two forms are needed because some fields cannot be checked in one of them; FieldsOfOtherForm
    // names those.
    for (const int form : {1, 2}) {
        RunEverything(form);
        ProfileFiller(form).FillLive(*hub);
        // More than 32 bits can hold, so a narrower type on the way to the store and back would
        // show.
        hub->playingTimeInMin = 5'000'000'000;
        hub->consWin = 7;
        hub->consWinFullHP = 3;
        hub->prevPurchased = "pack";
        UserData written = profile();
        const std::string mods = ModTexts();
        ASSERT_TRUE(hub->SaveGameLocal());
        const auto now = static_cast<float>(Clock::RealTime());
        // The save takes the time that has passed off the waits. The expected copy is lowered by
        // the same amount, otherwise remainFreeSpinTime would count as lost.
        for (float& wait : written.remainFreeSpinTime) wait -= now;
        Preferences::Flush();
        const std::vector<Preference> saved = Preferences::Saved();

        Restart();
        // Fills in other values first, so that a field the load skips is seen. The store is put
        // back after this step, so nothing the filler may have stored can get into the load.
        ProfileFiller(form + 1).FillLive(*hub);
        Preferences::StartFrom(saved);
        ASSERT_TRUE(hub->LoadGameLocal());

        // The session is counted, the time of the save noted, the piggy bank's rounded; the others are not read back.
        std::set<std::string> different{"sessionId",
                                        "lastTimeFreeSpin",
                                        "piggyBank_BuyingTime",
                                        "abTestingManager",
                                        "dataPreviewZombieTemp",
                                        "intersAmountOfDay",
                                        "skippedQuest",
                                        "isBoughtCurrentSpeicalOfferPack1",
                                        "isBoughtCurrentSpeicalOfferPack2",
                                        "isBoughtCurrentSpeicalOfferForm2Pack1",
                                        "isBoughtCurrentSpeicalOfferForm2Pack2"};
        different.merge(FieldsOfOtherForm(form));
        EXPECT_EQ(FieldsOtherThanIn(written), different) << "form " << form;
        EXPECT_EQ(profile().sessionId, written.sessionId + 1);
        // The time passes through a float, which holds whole numbers exactly only up to 16777216;
        // 16777217, for example, would come back as 16777216.
        EXPECT_EQ(profile().piggyBank_BuyingTime, std::int64_t(float(written.piggyBank_BuyingTime)));
        EXPECT_EQ(ModTexts(), mods);
        EXPECT_EQ(hub->playingTimeInMin, 5'000'000'000);
        EXPECT_THAT((std::array{hub->consWin, hub->consWinFullHP}), ElementsAre(7, 3));
        EXPECT_EQ(hub->prevPurchased, "pack");
        EXPECT_THAT(hub->listToInviteByUniqueId, ElementsAre(written.friendlist.strInvitedList));
    }
}

// Pins the stored texts mark by mark. A round trip alone would not notice a changed form, though
// existing saves could then no longer be read.
TEST_F(LocalSave, TextsHaveTheFormThatExistingSavesHave) {
    UserData& it = profile();
    it.boughtPromoPack = {3, -1};
    it.inventory = {{1, 2}, {3, 4}};
    // The key 9 and the position 5 differ on purpose. The text holds both, and the mission reader
    // files the entry under the position.
    it.dicMission.Set(9, MisssionInfo(300, 2)).idPosition = 5;
    it.armor = {{1, {2, 30}}};
    it.EndlessGunUsed_v2 = {{7, {3, 0}}};
    it.upgradeDeliveryTime[2] = {{GunPartType::Grip, 77}};
    it.currAchievementActive = {{AchievementType(4), true}};
    it.questMissionData = {{{8, QuestData{1, QuestType(2), 3, 4, 5, 6, 7, true, 9}}}};
    it.dailyQuestData = {{DailyQuestType(1), 2, 3, 4, 5, 6, 7, 8, DailyQuestDifficulty::HARD, DailyQuestStatus::DONE}};
    // Pack 5 has two indexes and pack 6 has none, which is written as an empty list and not left
    // out.
    it.boughtRecommendPack[RecommendPackType::STARTER] = {{5, {1, 2}}, {6, {}}};
    // The state 2 comes first in the struct but third in the text, after 4 and 99. Empty slots are
    // written as null, so the box keeps its place.
    it.LootBoxSlots[1] = LootBoxData{2, 4, 99, true};
    it.LootBoxSlots_NextFreeTime = {{1, {2, 3}}};
    it.gunSkinData = {{"Gun", {12, 2, {{0, 5}, {2, 30}}}}};
    // Region 3 is not opened and leaves no trace in the text. Region 4 sets only its flag, and the
    // numbers after it are written as 1.
    it.regionStoreDatas = {{2, true, 5, 3, 1}, {3}, {4, true}};
    it.crossbowminieventdata = {{3, 0, 1, true, {2, 5}, {}}};
    it.recommendGunInfo = RecommendGunInfo{"a", 4, PriceType(1), 80, 12.5f};
    // The unset point appears in the list as type -1, but gets no entries of its own; the check
    // for typeAP_-1 below relies on that.
    it.AP = {ActionPoint(0, 1, 2, 300), ActionPoint()};
    ModManager::Instance().modInventoryData = {{7, 2.3f, false, 1}, {12, 1, true, 3}};
    hub->SaveGameLocal();

    const std::pair<const char*, const char*> texts[] = {
        {"boughtPromoPack", "3|-1|"},
        {"inventory", "1|2|3|4|"},
        {"dicMissionV2", "9|300|2|5|"},
        {"armor", "1|2|30|"},
        {"gunstore", "2|0|0|0|0|0|0|"},
        {"EndlessGunUsed_v2", "7:3:0:|"},
        {"upgradeDeliveryTime", "2:3:77:|"},
        {"currAchievementActive", "4:True|"},
        {"questMissionData", "8:1;2;3;4;5;6;7;True;9|"},
        {"dailyQuestData", "0:1:1;2;3;4;5;6;7;8;3;1|"},
        {"boughtRecommendPack", "1:5,1,2,;6,;|"},
        {"lootBoxData", "null|4;99;2;True|null|"},
        {"lootBoxFreeTimeInfo", "1;2;3|"},
        {"gunSkinData", "Gun|12;2;0:5:2:30:|"},
        {"regionStoreDatas", "2:1:5:3:1|4:1:1:1:1|"},
        {"0crossbowminieventstoredata", "3;0;1;1;2:5:;null|"},
        {"recommendGunInfo", "a|4|1|80|12.5"},
        {"listAPTypes", "0;-1;"},
        {"rechargeTimeAP_0", "300"},
        {"modInventoryData", "7:2.3:0:1:|12:1:1:3:|"},
        {"memorialday2017tokens", "0"},
        {"gameMoney", "2500"},
    };
    for (const auto& [name, text] : texts) EXPECT_EQ(Text(name), text) << name;
    // These must be absent altogether, which comparing with an empty text could not tell.
    for (const char* name : {"woid", "listHandSkin", "typeAP_-1", "LasttimePlayEndless"})
        EXPECT_FALSE(Preferences::Has(name)) << name;
}

TEST_F(LocalSave, FlagsAreStoredAsWords) {
    SaveBoolArrayData("flags", {true, false});
    EXPECT_EQ(Text("flags"), "True|False|");
    // Capitals do not matter when reading. The last word has no closing mark and is dropped, so
    // three words give two flags.
    Preferences::Set("flags", "false|TRUE|True");
    EXPECT_THAT(LoadBoolArrayData("flags"), ElementsAre(false, true));
    EXPECT_THAT(LoadBoolArrayData("absent"), IsEmpty());
}

// The readers differ in what they forgive, and existing saves depend on it. Each line pins one
// such habit.
TEST_F(LocalSave, ReadersSkipOnlyWhatTheirFormAllows) {
    const auto stored = [](const char* text) {
        Preferences::Set("text", text);
        return "text";
    };
    EXPECT_THAT(LoadListInt(stored("a|5||7")), ElementsAre(5, 7));
    EXPECT_THAT(LoadIntArrayData(stored("1| +2|x")), ElementsAre(1, 2));
    // The second pair lacks its closing mark and counts as incomplete, so only key 1 is left.
    EXPECT_THAT(LoadDictionaryIntInt(stored("1|2|3|4")).Keys(), ElementsAre(1));
    EXPECT_THAT(LoadMission(stored("9|300|2|5|")).Keys(), ElementsAre(5));
    // A gun takes seven numbers, its id and six parts. The two that follow do not make a whole gun
    // and are left out.
    EXPECT_THAT(LoadDictionaryIntInfoGun(stored("2|0|0|0|0|0|1|9|1|")).Keys(), ElementsAre(2));
    // Pieces that do not have exactly two parts are skipped. Type 1 appears twice, and the later
    // value 9 wins.
    EXPECT_EQ(LoadAchievementData(stored("1:2|3|4:5:6|1:9|")).At(AchievementType(1)), 9);
    EXPECT_TRUE(LoadDictionaryRecommendInfo(stored("1:|")).IsEmpty());
    // The box has three of its four parts, and the missing flag is read as true. The third slot is
    // not in the text and stays empty.
    EXPECT_EQ(LoadLootBoxData(stored("null|4;9;2|")), (UserData::BoxSlots{{{}, LootBoxData{2, 4, 9, true}}}));
    EXPECT_TRUE(LoadMiniEventData(stored("1;2;3;0;null|")).at(0).timenextfree.IsEmpty());
}

TEST_F(LocalSave, DamagedEntryFailsTheLoadAndIsNeverOverwritten) {
    // Among these are a repeated key, a battle number of 65536, which is one more than 16 bits
    // hold, and a time too long for 64 bits. Each one alone must fail the whole load.
    const std::pair<const char*, const char*> faults[] = {
        {"payMoney", "many"},
        {"inventory", "1|2|1|3|"},
        {"dicMissionV2", "1|65536|0|0|"},
        {"gunstore", "2|a|0|0|0|0|0|"},
        {"gunSkinData", "Gun|12|"},
        {"dailyQuestData", "0:0:1;2|"},
        {"regionStoreDatas", "2:1|"},
        {"timeSaleEnd", "99999999999999999999"},
        {"modEquip", "2:0|"},
    };
    // The message box needs the shell, so it is put up before the first load fails.
    PutUpShell();
    for (const auto& [name, text] : faults) {
        Preferences::Clear();
        Preferences::Set(name, text);
        Restart();
        // The caller stores the result in the hub, and SaveGameLocal goes by that flag.
        hub->isDataLoadOK = hub->LoadGameLocal();
        EXPECT_FALSE(hub->isDataLoadOK) << name;
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Load error: ")));
        EXPECT_THAT(MessageBoxText(), HasSubstr("Something wrong when loading"));
        ZMessageBox::instance()->Hide();
        // Even a forced save is turned down here, unlike in the tutorial. Writing the defaults
        // would destroy the entry that could still be rescued.
        EXPECT_FALSE(hub->SaveGameLocal(true));
        Preferences::Flush();
        // The store holds the damaged entry and nothing else, so neither the failed load nor the
        // refused save added anything.
        EXPECT_THAT(Preferences::Saved(), ElementsAre(Preference{name, text}));
    }
}

TEST_F(LocalSave, LoadRepairsWhatOlderVersionsStored) {
    // The old skin entry names a weapon, and giving its parts needs both tables, so they are set
    // before the restart.
    ConfigManager::instance()->SetConfigItem(TableFrom<ConfigWeapon>("idItem\tpicName\n1\tAK47"));
    ConfigManager::instance()->SetConfigItemSkin(TableFrom<ConfigWeaponSkin>("picName\tindex\tnumOfPart\nAK47\t1\t1"));
    Restart();
    // Each entry is out of range, too short or under an older name. The load has to mend them
    // instead of failing as it does for damaged ones.
    Preferences::StartFrom({{"ggid", "abc"},
                            {"SessionId", 4},
                            {"CurMissionSniper", 0},
                            {"curHandSkin", -3},
                            {"gameMoney", "-9"},
                            {"EndlessGunUsed", "7|3|"},
                            {"curStepStories", "-1|"},
                            {"gunSkinInfo", "AK47|1|"},
                            {"inventoryBoostItem", "1|3|"},
                            {"isEnableSoundBG", 2},
                            {"PlayEndlessPerDayCounter", 6}});
    ASSERT_TRUE(hub->LoadGameLocal());

    EXPECT_EQ(profile().woid, "abc");
    EXPECT_EQ(profile().sessionId, 5);
    EXPECT_EQ(profile().CurMissionSniper, 1);
    EXPECT_EQ(profile().curHandSkin, 0);
    EXPECT_EQ(profile().gameMoney, 0);
    EXPECT_FALSE(profile().isEnableSoundBG);
    EXPECT_THAT(profile().EndlessGunUsed_v2.At(7), ElementsAre(3, 0));
    // One stored step is padded with zeros to four.
    EXPECT_THAT(profile().curStepStories, ElementsAre(-1, 0, 0, 0));
    // The old text says only that skin 1 is owned. In the new form this becomes skin 1 with one
    // piece of part 1.
    EXPECT_EQ(profile().gunSkinData.At("AK47").ToString(), "1;1;1:1:");
    EXPECT_EQ(profile().inventoryBoostItem.Count(), 8);
    EXPECT_EQ(hub->GetRemainBoostItemValue(BoostItems::NeverReload), 3);
    EXPECT_EQ(hub->battleEndlessPlayedPerDay, 6);

    ASSERT_TRUE(SaveAndStartAgain());
    // Had the old entry been applied again on the second load, the part would now count 2.
    EXPECT_EQ(profile().gunSkinData.At("AK47").GetPart(1), 1) << "the skin is given once";
}

TEST_F(LocalSave, TutorialHoldsBackAllButForcedSaves) {
    hub->isShowFirstPlay = true;
    // The hold needs both conditions that this test sets: the first play is on, and the tutorial's
    // manager does not permit saving.
    Scenes::Make("Tutorial")->Add<TutorialManager>()->isTutorialCanSave = false;
    EXPECT_FALSE(hub->SaveGameLocal());
    EXPECT_FALSE(Preferences::Has("level"));
    EXPECT_TRUE(hub->SaveGameLocal(true));
    EXPECT_TRUE(Preferences::Has("level"));
}

TEST_F(LocalSave, TheWaitsOfFreeSpinsGoOnWhileTheGameIsClosed) {
    // Pairs of seconds closed and seconds left from 100. After 40 seconds 60 remain, a clock put
    // back by an hour takes nothing off, and 5000 seconds end at 0 and not below.
    for (const auto& [secondsClosed, left] : {std::pair(0, 100), {40, 60}, {-3600, 100}, {5000, 0}}) {
        Clock::Skip(50);
        // Marks the waits as counted up to now, so the save that follows takes off nothing and
        // only the closed time is measured.
        hub->lastRealTimeFreeSpin.fill(Clock::RealTime());
        profile().remainFreeSpinTime = {100, 0, 0};
        const Date closedAt = Clock::Utc();
        ASSERT_TRUE(SaveAndStartAgain());
        Clock::SetUtc(closedAt + Duration::FromSeconds(secondsClosed));
        // Loaded a second time because SaveAndStartAgain has already loaded once, before the clock
        // was moved.
        ASSERT_TRUE(hub->LoadGameLocal());
        hub->SaveGameLocal();
        EXPECT_NEAR(profile().remainFreeSpinTime[0], left, 1) << secondsClosed;
    }
}

TEST_F(LocalSave, SaveCountsDownTheWaitsOfFreeSpins) {
    profile().remainFreeSpinTime = {100, 10, 0};
    Clock::Skip(30);
    hub->SaveGameLocal();
    // No time passes between the two saves, so the second must take off nothing: 100 - 30 stays
    // 70. The wait of 10 ends at 0 instead of -20.
    hub->SaveGameLocal();
    EXPECT_EQ(Text("remainFreeSpinTime"), "70|0|0|");
}

TEST_F(LocalSave, MarkInsideATextShiftsNoOtherPair) {
    // The mark that parts the entries is stored as an underscore. This makes x|y the same name as
    // x_y, and one pair remains, with the value 2.
    profile().abTestingInfo = {{"first", "a|b"}, {"x|y", "1"}, {"x_y", "2"}};
    profile().usedGiftCode = {"A|B"};
    ASSERT_TRUE(SaveAndStartAgain());
    EXPECT_EQ(Text("abTestingInfo"), "first|a_b|x_y|2|");
    EXPECT_THAT(profile().usedGiftCode, ElementsAre("A_B"));
}

TEST_F(LocalSave, LastModThatIsGoneStaysGone) {
    ModManager::Instance().modInventoryData = {{7}};
    ASSERT_TRUE(SaveAndStartAgain());
    ASSERT_EQ(ModManager::Instance().modInventoryData.size(), 1u);
    // An empty inventory must replace the stored text too. If the save skipped empty lists, the
    // mod would return with the next load.
    ModManager::Instance().modInventoryData.clear();
    ASSERT_TRUE(SaveAndStartAgain());
    EXPECT_THAT(ModManager::Instance().modInventoryData, IsEmpty());
}

TEST_F(LocalSave, FloatsAreReadWithPointOrComma) {
    // The decimal comma is read like a point, and so is the form with an exponent: 1E+03 gives
    // 1000.
    Preferences::StartFrom({{"remainFreeSpinTime", "1,5|2.5|1E+03|"}, {"modInventoryData", "7:2,3:0:1:|"}});
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_THAT(profile().remainFreeSpinTime, ElementsAre(1.5f, 2.5f, 1000.f));
    EXPECT_EQ(ModManager::Instance().modInventoryData.at(0).level, 2.3f);
}

TEST_F(LocalSave, NothingIsWrittenThatTheNextLoadWouldRefuse) {
    profile().remainFreeSpinTime[0] = std::nanf("");
    // The battle 70'000 does not fit into the 16 bits the loader accepts. It is left out with a
    // note in the log, while the other mission is kept.
    profile().dicMission = {{1, MisssionInfo(70'000, 0, 1)}, {2, MisssionInfo(5, 0, 2)}};
    EXPECT_TRUE(SaveAndStartAgain());
    // The key is asked for, not assumed, since the load files missions by their position.
    const auto positions = profile().dicMission.Keys();
    ASSERT_EQ(positions.size(), 1u);
    EXPECT_EQ(profile().dicMission.Find(positions[0])->battleInfoID, 5);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("battle 70000")));
}

// The name of the event is part of the entry names, so changing to another event finds no tokens
// and changing back finds the old 40. Loading the second event must not overwrite those of the
// first.
TEST_F(LocalSave, EachEventHasItsOwnEntries) {
    profile().lazyEventTokens = 40;
    hub->SaveGameLocal();
    *EventStatics::currentEventCodeName = "autumn";
    hub->LoadEventDataInfos();
    EXPECT_EQ(profile().lazyEventTokens, 0);
    *EventStatics::currentEventCodeName = "memorialday2017";
    hub->LoadEventDataInfos();
    EXPECT_EQ(profile().lazyEventTokens, 40);
}

TEST_F(LocalSave, ClearingLeavesMedalsAndGunsInTheStore) {
    hub->SetGameMoney(9);
    hub->SetPvpMedal(7);
    hub->SaveGameLocal();
    hub->ClearDataLocal();
    // Clearing empties the live profile at once. The load then shows what was left in the store:
    // the medals return, while the money starts again at 2500.
    EXPECT_EQ(hub->pvpMedal(), 0);
    ASSERT_TRUE(hub->LoadGameLocal());
    EXPECT_EQ(hub->gameMoney(), 2500);
    EXPECT_EQ(hub->pvpMedal(), 7);
}

TEST_F(LocalSave, LastingBoostThatRunsOutIsReportedOnce) {
    // Boost 1 is NeverReload with 3 left, so the first save has nothing to report.
    Preferences::Set("inventoryBoostItem", "1|3|5|2|");
    ASSERT_TRUE(hub->LoadGameLocal());
    hub->SaveGameLocal();
    EXPECT_FALSE(Preferences::Has("BoostProblem_NeverReload"));

    // The counts are put back directly in the inventory, past the hub. The next save notices the
    // drop to 0 and writes the report.
    hub->InitDefaultBoost(profile().inventoryBoostItem);
    hub->SaveGameLocal();
    EXPECT_EQ(Text("BoostProblem_NeverReload"), "S:NeverReload;Local;IS:False;S:D0:0;E:0");
    EXPECT_FALSE(Preferences::Has("BoostProblem_DoubleXP"));
    // Once reported, the tracker has nothing more to tell about this boost.
    EXPECT_EQ(hub->GetBoostItemLogFromTracker(BoostItems::NeverReload, 0), "na");
}

TEST_F(LocalSave, SavedModSlotsOpenButNeverLockThoseOfTheTable) {
    ModManager& mods = ModManager::Instance();
    ASSERT_EQ(mods.modSlots.at(0).slotstatus, SlotStatus::Empty);
    ASSERT_EQ(mods.modSlots.at(1).slotstatus, SlotStatus::Lock);
    // The second slot is locked in the table and its saved status 9 is none of the usual ones. It
    // comes out open with status 1 and its mod 7, while the first keeps the status of the table.
    mods.InitSlot("0:0:0:1:0:|2:9:7:2.3:55:|");
    EXPECT_THAT(mods.SlotToString(), ::testing::StartsWith("1:0:0:1:0:|2:1:7:2.3:55:|"));
}

TEST_F(LocalSave, PromotionAndPiggyBankAreHeldToTheirTables) {
    PutTable<ConfigPiggyBankInfo>("Config/PiggyBank/ConfigPiggyBankInfo", "PigLevel\tGoldPerStep\tGoldMax\n1\t30\t100");
    profile().piggyBank_CurStep = 3;
    // Three steps of 30 make 90. Five would make 150, which is held to the table's 100.
    EXPECT_EQ(profile().piggyBank_CurGoldAmount(), 90);
    profile().piggyBank_CurStep = 5;
    EXPECT_EQ(UserData().piggyBank_CurGoldAmount(), 100);

    profile().SetCurPromo(700);
    hub->SaveGameLocal();
    // With 700 as the fallback, a missing entry fails this check as well as a number that was not
    // held to the table.
    EXPECT_LT(Preferences::Get("curPromo_v2", 700), 700);
}

TEST_F(LocalSave, MiniEventIsReadOnceItsNumberIsKnown) {
    *EventStatics::currentMonkeyEventCodeNumer = 3;
    profile().crossbowminieventdata.emplace_back().ticket = 7;
    ASSERT_TRUE(hub->SaveGameLocal());

    *EventStatics::currentMonkeyEventCodeNumer = 0;
    // At this start the number is still 0, so the load cannot find the mini event.
    // LoadEventDataInfos has to read it afterwards, and the ticket 7 appears as the second value
    // of the text.
    Restart();
    ASSERT_TRUE(hub->LoadGameLocal());
    *EventStatics::currentMonkeyEventCodeNumer = 3;
    hub->LoadEventDataInfos();
    EXPECT_EQ(profile().MiniEventDataToString(), "0;7;0;0;null;null|");
}

TEST_F(LocalSave, NoOtherBoxLetsThePlayerPastADamagedSave) {
    PutUpShell();
    Preferences::Set("timeSaleEnd", "damaged");
    hub->isDataLoadOK = hub->LoadGameLocal();
    TakeLog();

    // This box takes the place of the error message. Once it is closed the message must return
    // within a few frames, or the player could go on with a profile that was not loaded.
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "Notice", "A newer build is out", ZMessageBox::Closing());
    RunFrames(2);
    EXPECT_THAT(MessageBoxText(), HasSubstr("newer build"));
    ZMessageBox::instance()->Hide();
    RunFrames(2);
    EXPECT_THAT(MessageBoxText(), HasSubstr("Something wrong when loading"));
}

}  // namespace
}  // namespace game
