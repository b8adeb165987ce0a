/*
 * Turns the live profile into a binary record and loads records back, to check what a copy
 * restores, what stays with the device and which damage gets a record refused. Many tests take a
 * record with ToBinayData, put other values into the live profile and compare after
 * ToThisByBinaryData; others build odd records entry by entry. A refused load has to leave the
 * profile as it was. The later tests change the event numbers between saving and loading, because
 * event progress may arrive before its event is configured.
 */
#include <climits>
#include <functional>

#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/OtherEventEntries.hpp"
#include "tests/game/profile/StoredProfile.hpp"
#include "tests/game/support/Boot.hpp"

// Keys stand here as numbers: servers hold records with them, whatever the game calls them.

namespace game {
namespace {

using ::testing::IsSupersetOf;

// Written fills both bytes and reader, so a test can look into a record entry by entry and then
// load the same bytes.
class CloudRecord : public StoredProfile {
protected:
    // Builds a record from nothing but the given entries, so that tests can leave keys out or give
    // them contents the profile itself would not write. The result tells whether the load accepted
    // it.
    bool Load(const std::function<void(FBEncode&)>& addEntries) {
        FBEncode record;
        addEntries(record);
        return profile().ToThisByBinaryData(record.bytes());
    }

    /// Writes the live profile; the reader is good until the next call.
    const FBDecode& Written() {
        // The bytes are kept in the fixture because getBinary points into what was decoded: they
        // have to live as long as the reader is used.
        bytes = profile().ToBinayData();
        // The reader serves several calls. Checks for absent keys must see this record alone, so
        // it is emptied first.
        reader.Clear();
        EXPECT_TRUE(reader.decode(bytes));
        return reader;
    }

    /// As a save to the cloud does.
    Bytes Save() {
        Bytes record = profile().ToBinayData();
        // This step is what sets Save apart from Written: the entries are noted in
        // OtherEventEntries, from where a later record made without an event number can still take
        // them.
        OtherEventEntries::KeepSaved(record);
        return record;
    }

    // Decodes the record nested under a key. Calls can be chained to go down several levels, as
    // the pack tests do.
    static FBDecode Inside(const FBDecode& record, int key) {
        FBDecode element;
        EXPECT_TRUE(element.decode(record.getBinary(key)));
        return element;
    }

    /// A nested record of ints under the keys 0, 1, 2...
    static void AddInts(FBEncode& record, int key, std::vector<int> values) {
        // Inside the callback the same encoder writes into the nested record, so {9, 2} becomes 9
        // under key 0 and 2 under key 1.
        record.addRecord(key, [&] {
            for (std::size_t part = 0; part < values.size(); ++part)
                record.addInt(static_cast<int>(part), values[part]);
        });
    }

    Bytes bytes;
    FBDecode reader;
};

/// What a record does not carry, and what the preferences do not give back as it was.
const std::set<std::string> KeptByTheDevice{"CurrentBoxBonusEndlessWave",
                                            "CutSceneMapPlayed",
                                            "curWorldOpsDiff",
                                            "dataPreviewZombieTemp",
                                            "dicVideoAdsInfo",
                                            "isFirstIAPSession",
                                            "isLoginGoogle",
                                            "isSynchonized",
                                            "lastLocalTimePlaying",
                                            "numberOf100Pack",
                                            "numberOf50Pack",
                                            "sessionId",
                                            "skipEventPopupToday",
                                            "skipTracking",
                                            "skippedQuest",
                                            "timePopupRemindFB"};
// Fields that a trip through the preferences may alter. They are added to the expected differences
// only after the restart, since the record itself has to bring them back exactly.
const std::set<std::string> ChangedByARestart{"piggyBank_BuyingTime",
                                              "lastTimeFreeSpin",
                                              "remainFreeSpinTime",
                                              "abTestingManager",
                                              "intersAmountOfDay",
                                              "isBoughtCurrentSpeicalOfferPack1",
                                              "isBoughtCurrentSpeicalOfferPack2",
                                              "isBoughtCurrentSpeicalOfferForm2Pack1",
                                              "isBoughtCurrentSpeicalOfferForm2Pack2"};

/// Over the game of another player, whose world map is up and follows the rank.
TEST_F(CloudRecord, EveryFieldComesBack) {
    // The last case has empty lists, which must replace the filled ones of the other player
    // instead of leaving them standing.
    struct Case {
        int form;  ///< of the running event
        int rank;
        int size;  ///< of each list that the copy has
    };
    for (const auto& [form, rank, size] : {Case{1, 6, 2}, Case{2, 7, 2}, Case{1, 7, 0}}) {
        SCOPED_TRACE("form " + std::to_string(form) + ", lists of " + std::to_string(size));
        StartProgramAgain();
        hub = BootToMap();
        RunEverything(form);
        ProfileFiller(form, size).FillLive(*hub);
        // Set after the filler, which would otherwise decide the rank.
        profile().level = rank;
        if (size == 0) {
            profile().recommendGunInfo.reset();
            // These every player has.
            profile().armor = {{profile().curArmor, {1, 20}}};
            hub->ResetFreeBoxTime();
        }
        // Values, mod texts and record are taken at the same moment, before the profile is
        // overwritten. The mods are compared as texts because ModManager holds them outside
        // UserData.
        const UserData written = profile();
        const std::string mods = ModTexts();
        const Bytes record = profile().ToBinayData();

        // The next form gives the live profile other values, so a field that the load forgets
        // shows up as a difference instead of agreeing by luck.
        ProfileFiller(form + 1).FillLive(*hub);
        hub->SaveGameLocal(true);
        ASSERT_TRUE(profile().ToThisByBinaryData(record));
        std::set<std::string> different = KeptByTheDevice;
        different.insert("abTestingInfo");  // a campaign that it lacks is looked at
        different.merge(FieldsOfOtherForm(form));
        // Equality works both ways: a lost field fails the test, and so does a listed one that
        // suddenly comes back.
        EXPECT_EQ(FieldsOtherThanIn(written), different);
        EXPECT_EQ(ModTexts(), mods);
        // The profile's own lastLocalTimePlaying stays with the device, yet the time from the
        // record must reach the hub.
        EXPECT_EQ(hub->lastplayinglocaltime, written.lastLocalTimePlaying);

        // The preferences still hold the other player's game from the save above. This one has to
        // replace it before the restart reads them.
        hub->SaveGameLocal(true);
        Restart();
        ASSERT_TRUE(hub->LoadGameLocal());
        different.insert(ChangedByARestart.begin(), ChangedByARestart.end());
        // A superset is enough here, because a field that may change in a restart can also happen
        // to agree.
        EXPECT_THAT(different, IsSupersetOf(FieldsOtherThanIn(written)));
        EXPECT_EQ(ModTexts(), mods);
    }
}

// Pins the numbers of the keys. A change that moves an entry would still pass the round trips
// above, but would no longer read records that exist already.
TEST_F(CloudRecord, EntriesLieWhereServersAndOlderVersionsLookForThem) {
    *EventStatics::currentEventCodeNumer = 17;
    profile().lazyEventTokens = 8;
    profile().eventItems = {{"Pumpkin", 4}};
    profile().boughtRecommendPack[RecommendPackType::STARTER][6] = {1, 2};
    profile().ignoredRecommendPack[RecommendPackType::TRIGGER][5] = {3};
    profile().upgradeDeliveryTime[2][GunPartType::Grip] = 77;
    // The middle one is left as constructed, to see what an unset point does to the places of its
    // neighbours.
    profile().AP = {ActionPoint(0, 1, 2, 300), ActionPoint(), ActionPoint(1, 3, 4, 900)};

    const FBDecode& record = Written();
    EXPECT_EQ(record.getString(6), "2500");
    // Event entries lie in steps of twenty per event number: 34001 + 20 * 17 = 34341 holds the
    // tokens.
    EXPECT_EQ(record.getInt(34341, 0), 8);
    EXPECT_EQ(record.getString(39000), "null");
    EXPECT_EQ(record.getInt(11001, 0), 1);
    EXPECT_EQ(Inside(record, 11002).getString(0), "Pumpkin");
    // Three levels down: the kind of pack, then the pack, then its indexes as an int array.
    EXPECT_THAT(Inside(Inside(Inside(record, 35001), 1), 36002).getArrayInt(1), ElementsAre(1, 2));
    EXPECT_EQ(Inside(Inside(Inside(record, 40001), 1), 41002).getInt(0, 0), 5);
    EXPECT_EQ(Inside(Inside(record, 42001), 43001).getLong(1), 77);
    EXPECT_EQ(Inside(record, 38001).getInt(3, 0), 1);
    // The count is 3 although only two points are written. The second would lie under 173 and is
    // absent, while the third keeps its place at 174, so places follow the index and not the
    // number of entries written.
    EXPECT_EQ(record.getInt(171, 0), 3);
    EXPECT_EQ(Inside(record, 174).getFloat(3, 0), 900);
    for (const int absent : {173, 199, 170, 185, 201, 32000, 34351, 34355}) EXPECT_FALSE(record.containsKey(absent));
}

// Nothing in this test asks for guns before the record is made, so the stored text is the source.
// In the nested record key 0 is the id, key 1 the number of parts, and the parts start at key 2;
// the fifth part therefore lies under key 6.
TEST_F(CloudRecord, GunsThatWereNeverAskedForAreWrittenFromTheLocalSave) {
    Preferences::Set("gunstore", "9|1|2|3|4|5|0|");
    EXPECT_EQ(Inside(Written(), 45001).getInt(6, 0), 5);
}

// A record with few keys, short nested records and entries of another kind must still load. What
// is missing gets a default or keeps the live value, depending on the field.
TEST_F(CloudRecord, RecordOfAnOlderVersionGivesDefaults) {
    ProfileFiller(1).FillLive(*hub);
    const UserData before = profile();
    ASSERT_TRUE(Load([](FBEncode& record) {
        record.addString(3, "player");
        record.addString(7, "-4");
        record.addString(8, "another kind");
        record.addInt(20000, 1);
        // The older form has one count for each gun. It is padded, so gun 5 ends with 7 and 0.
        AddInts(record, 20001, {5, 7});
        record.addInt(7000, 2);
        // Both missions carry the number 9, and a single one is left. The second gives no
        // position, so it is filed under the one that MisssionInfo works out for battle 2.
        AddInts(record, 7001, {9, 1, 0, 3});
        AddInts(record, 7002, {9, 2});
        // The count promises an item but 2001 is absent. The missing id is read as -1, which is
        // the key expected in the inventory below.
        record.addInt(2000, 1);
        record.addInt(55000, 1);
    }));

    EXPECT_EQ(profile().woid, "player");
    EXPECT_EQ(profile().payMoney, 0);
    EXPECT_EQ(profile().tapjoyMoney, -1);
    // Money and level keep what the live profile had, whereas XP further down falls back to 0.
    EXPECT_EQ(profile().gameMoney, before.gameMoney);
    EXPECT_EQ(profile().level, before.level);
    EXPECT_TRUE(profile().regionStoreDatas.empty());
    EXPECT_TRUE(profile().crossbowminieventdata.empty());
    EXPECT_EQ(profile().XP, 0);
    EXPECT_EQ(profile().currSkull, -1);
    EXPECT_EQ(profile().CurMissionSniper, 1);
    EXPECT_TRUE(profile().TrialAK47);
    EXPECT_EQ(profile().armor.Count(), 1) << "the first one, as for every player of that rank";
    EXPECT_THAT(profile().inventory.Keys(), ElementsAre(-1));
    EXPECT_TRUE(profile().equipedPVPItems.IsEmpty());
    EXPECT_THAT(profile().dicMission.Keys(), ElementsAre(MisssionInfo(2).idPosition));
    EXPECT_THAT(profile().EndlessGunUsed_v2.At(5), ElementsAre(7, 0));
    EXPECT_TRUE(profile().EndlessGunUsed.IsEmpty());
    EXPECT_TRUE(profile().gunSkinData == ZSystem::InitDefaultGunSkin());
    EXPECT_FALSE(profile().LootBoxSlots_NextFreeTime.IsEmpty());
    EXPECT_TRUE(hub->IsAPFull(ActionPointType::FARM));
}

TEST_F(CloudRecord, LastModThatWasEquippedElsewhereIsNotOwnedTwice) {
    ModManager& mods = ModManager::Instance();
    mods.InitSlot("2:0:7:1:0:|");
    const std::string equipped = ModTexts();
    const Bytes record = profile().ToBinayData();

    mods.InitSlot("");
    // The same mod lies unequipped in the live inventory, while the record has it in a slot. A
    // load that merely added to the inventory would leave the player with two.
    mods.modInventoryData = {{7}};
    ASSERT_TRUE(profile().ToThisByBinaryData(record));
    EXPECT_EQ(ModTexts(), equipped);
}

TEST_F(CloudRecord, RecordThatBreaksOffChangesNothing) {
    ProfileFiller(1).FillLive(*hub);
    const Bytes whole = profile().ToBinayData();
    // The live profile must differ from the broken record, or a half finished load would go
    // unnoticed.
    ProfileFiller(2).FillLive(*hub);
    const UserData before = profile();

    FBDecode decoded;
    decoded.decode(whole);
    // The view ends three bytes into the first gun, so the cut falls within a nested record. The
    // second attempt lacks just the last byte of the whole.
    const ByteView insideAGun(whole.data(), decoded.getBinary(45001).data() + 3);
    EXPECT_FALSE(profile().ToThisByBinaryData(insideAGun));
    EXPECT_FALSE(profile().ToThisByBinaryData(ByteView(whole).first(whole.size() - 1)));
    EXPECT_THAT(FieldsOtherThanIn(before), IsEmpty());
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("breaks off"), HasSubstr("breaks off")));
}

// The text under 200 is enough to refuse a record, as the next test shows. The mission before it
// can have been read by then, and nothing of it may remain in the profile.
TEST_F(CloudRecord, AMapPointOfARefusedRecordSetsNoRewardLimit) {
    const UserData before = profile();
    EXPECT_FALSE(Load([](FBEncode& record) {
        record.addInt(7000, 1);
        AddInts(record, 7001, {5000, 5000, 5000});
        record.addString(200, "2:0:x|");
    }));
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("refused")));
    EXPECT_THAT(FieldsOtherThanIn(before), IsEmpty());
}

// Each fault is loaded over the same profile without repairing it in between, so the comparison at
// the end catches a change left by any of them.
TEST_F(CloudRecord, DamagedTextOrRepeatedGunChangesNothing) {
    const std::function<void(FBEncode&)> faults[] = {
        [](FBEncode& record) { record.addString(6, "much"); },
        [](FBEncode& record) { record.addString(123, "yesterday"); },
        [](FBEncode& record) { record.addString(170, "2:1:5|"); },
        [](FBEncode& record) { record.addString(39000, "1;2;3;1;null;7:1:7:2:|"); },
        [](FBEncode& record) { record.addString(185, "offer|gun|0|1|2"); },
        [](FBEncode& record) { record.addString(200, "2:0:x|"); },
        [](FBEncode& record) { record.addString(201, "7:2.3:0:1:|12|"); },
        [](FBEncode& record) {
            // The two guns share the id 2. A repeated gun refuses the record; the later one does
            // not simply win.
            record.addInt(45000, 2);
            AddInts(record, 45001, {2});
            AddInts(record, 45002, {2});
        },
        [](FBEncode& record) {
            record.addInt(2000, 1);
            // addBinary puts the bytes in as they are, so the outer record stays readable and the
            // fault is met only inside the entry.
            record.addBinary(2001, Bytes{0x02, 0x00});
        },
    };
    ProfileFiller(1).FillLive(*hub);
    // Waiting writes must reach the store before the snapshot is taken, else they would later look
    // like changes made by a refused load.
    Preferences::Flush();
    const UserData before = profile();
    const std::string mods = ModTexts();
    const std::vector<Preference> saved = Preferences::Saved();

    for (const auto& fault : faults) {
        EXPECT_FALSE(Load(fault));
        EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("refused")));
    }
    Preferences::Flush();
    EXPECT_THAT(FieldsOtherThanIn(before), IsEmpty());
    EXPECT_EQ(ModTexts(), mods);
    EXPECT_EQ(hub->lastplayinglocaltime, before.lastLocalTimePlaying);
    EXPECT_TRUE(Preferences::Saved() == saved);
}

TEST_F(CloudRecord, HugeCountsAreHeldToTheirRoom) {
    ASSERT_TRUE(Load([](FBEncode& record) {
        // The counts come without their entries. A reader that believed them would try to make
        // room for INT_MAX elements; the quests stop at 999.
        for (const int countKey : {171, 15000, 38000, 2000}) record.addInt(countKey, INT_MAX);
        record.addInt(45000, 1);
        AddInts(record, 45001, {2, INT_MAX});
    }));
    EXPECT_EQ(profile().dailyQuestData.size(), 999u);
    EXPECT_EQ(profile().AP.size(), 2u) << "those of the table";
}

TEST_F(CloudRecord, GunWithFewerThanSixPartsIsPaddedAndCanBeSaved) {
    ASSERT_TRUE(Load([](FBEncode& record) {
        record.addInt(45000, 1);
        // Id 9, then the number of parts, 2, then the parts 4 and 5. The stored text needs six
        // parts, so four zeros follow.
        AddInts(record, 45001, {9, 2, 4, 5});
    }));
    hub->SaveGameLocal(true);
    EXPECT_EQ(Preferences::Get("gunstore", ""), "9|4|5|0|0|0|0|");
}

// With 1001 entries each, inventory loses ids 0 and 1 and keeps 999. The event items have their
// count at 11001, one key later, and so keep 998, which leaves room up to 11999.
TEST_F(CloudRecord, CollectionKeepsItsNewest999) {
    profile().inventory.Clear();
    for (int id = 0; id < 1001; ++id) {
        profile().inventory.Set(id, 1);
        profile().eventItems.Set(std::to_string(id), 1);
    }
    const Bytes record = profile().ToBinayData();
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("2 oldest of key 2000"), HasSubstr("3 oldest of key 11001")));

    ASSERT_TRUE(profile().ToThisByBinaryData(record));
    EXPECT_EQ(profile().inventory.Keys().front(), 2);
    EXPECT_EQ(profile().inventory.Keys().back(), 1000);
    EXPECT_EQ(profile().eventItems.Count(), 998);
}

// STATE_NONE belongs to a box that is there. It must not be taken for an empty slot, which holds
// no box at all.
TEST_F(CloudRecord, LootBoxThatWaitsToBeStartedIsNotLost) {
    profile().LootBoxSlots[1] = LootBoxData{LootBoxData::STATE_NONE, 4, 99, false};
    const UserData::BoxSlots slots = profile().LootBoxSlots;
    ASSERT_TRUE(profile().ToThisByBinaryData(profile().ToBinayData()));
    EXPECT_EQ(profile().LootBoxSlots, slots);
}

TEST_F(CloudRecord, SaveWithoutTheEventConfigurationKeepsTheRunningEvent) {
    RunEverything(1);
    ProfileFiller(1).FillLive(*hub);
    const UserData inEvent = profile();
    const Bytes fromOtherDevice = profile().ToBinayData();

    Preferences::Clear();
    *EventStatics::currentEventCodeNumer = *EventStatics::currentMonkeyEventCodeNumer = 0;
    // The foreign copy is loaded while no event is known, and another restart follows, so its
    // event entries have to be kept beyond the running program.
    Restart();
    ASSERT_TRUE(profile().ToThisByBinaryData(fromOtherDevice));
    Restart();
    // Saving twice matters: the first save knows no event, and must not replace the kept entries
    // with nothing before the second one needs them.
    Save();
    const Bytes unconfigured = Save();

    RunEverything(1);
    ASSERT_TRUE(profile().ToThisByBinaryData(unconfigured));
    EXPECT_EQ(profile().lazyEventTokens, inEvent.lazyEventTokens);
    EXPECT_EQ(profile().eventQuestData, inEvent.eventQuestData);
    EXPECT_TRUE(profile().crossbowminieventdata == inEvent.crossbowminieventdata);

    // Nor does it go back behind a later save that knew the event.
    profile().lazyEventTokens = 5;
    Save();
    *EventStatics::currentEventCodeNumer = 0;
    // The tokens of event 49 are expected at 34001 + 980 = 34981. The value is the 5 saved last,
    // not the older amount from the other device.
    EXPECT_EQ(Written().getInt(34001 + 20 * 49, 0), 5);
}

TEST_F(CloudRecord, EventNumberOutsideItsRangeSpoilsNoOtherKey) {
    *EventStatics::currentEventCodeNumer = 50;
    profile().boughtRecommendPack[RecommendPackType::STARTER][6] = {1};
    profile().boughtRecommendPack[RecommendPackType::TRIGGER][7] = {2};
    const UserData::PackIndexes bought = profile().boughtRecommendPack;
    profile().lazyEventTokens = 3;
    // With the number 50 the tokens would fall on 34001 + 20 * 50 = 35001, the key of the bought
    // packs. The fallback of -1 shows that no int was written there.
    EXPECT_EQ(Written().getInt(35001, -1), -1);
    ASSERT_TRUE(profile().ToThisByBinaryData(bytes));
    EXPECT_TRUE(profile().boughtRecommendPack == bought);
}

TEST_F(CloudRecord, EventProgressLoadedBeforeTheConfigurationArrivesWithIt) {
    RunEverything(1);
    ProfileFiller(1).FillLive(*hub);
    const UserData inEvent = profile();
    const Bytes fromOtherDevice = profile().ToBinayData();

    // Plays a start in which the configuration comes late: the local save is loaded without event
    // numbers, something may happen meanwhile, then the event gets its name and number and its
    // data is read.
    const auto startAndConfigure = [&](const std::function<void()>& meanwhile) {
        *EventStatics::currentEventCodeName = "old";
        *EventStatics::currentEventCodeNumer = *EventStatics::currentMonkeyEventCodeNumer = 0;
        Restart();
        ASSERT_TRUE(hub->LoadGameLocal());
        meanwhile();
        *EventStatics::currentEventCodeName = "new";
        RunEverything(1);
        hub->LoadEventDataInfos();
    };
    const auto expectProgress = [&] {
        EXPECT_EQ(profile().lazyEventTokens, inEvent.lazyEventTokens);
        EXPECT_EQ(profile().eventQuestData, inEvent.eventQuestData);
        EXPECT_TRUE(profile().crossbowminieventdata == inEvent.crossbowminieventdata);
    };

    Preferences::Clear();
    startAndConfigure([&] { ASSERT_TRUE(profile().ToThisByBinaryData(fromOtherDevice)); });
    expectProgress();
    // This start loads no copy, so the progress has to come from what the device itself holds by
    // now.
    startAndConfigure([] {});
    expectProgress();

    // What was spent since does not come back.
    profile().lazyEventTokens = 0;
    // After this save the stored 0 counts. Entries kept from the copy must not be applied a second
    // time.
    hub->SaveGameLocal();
    startAndConfigure([] {});
    EXPECT_EQ(profile().lazyEventTokens, 0);
}

TEST_F(CloudRecord, EventProgressThatTheCopyLacksIsGoneOnceTheConfigurationIsThere) {
    // Taken before any event runs, so this copy carries no progress. The device then saves some of
    // its own, which the load has to put aside even though no event is configured at that moment.
    const Bytes withoutEvent = profile().ToBinayData();
    RunEverything(1);
    ProfileFiller(1).FillLive(*hub);
    ASSERT_TRUE(hub->SaveGameLocal());

    *EventStatics::currentEventCodeNumer = *EventStatics::currentMonkeyEventCodeNumer = 0;
    Restart();
    ASSERT_TRUE(hub->LoadGameLocal());
    ASSERT_TRUE(profile().ToThisByBinaryData(withoutEvent));
    // The second pass starts from the save made by the first, to show that the old progress is
    // gone from the store and not just from memory.
    for (const char* start : {"this", "the next"}) {
        SCOPED_TRACE(start);
        RunEverything(1);
        hub->LoadEventDataInfos();
        EXPECT_EQ(profile().lazyEventTokens, 0);
        EXPECT_TRUE(profile().eventQuestData.empty());
        EXPECT_TRUE(profile().crossbowminieventdata.empty());
        hub->SaveGameLocal();
        Restart();
        ASSERT_TRUE(hub->LoadGameLocal());
    }
}

TEST_F(CloudRecord, ADailyBonusThatWasLeftOpenIsNotPaidOnTopOfALoadedGame) {
    Preferences::Set("unpaidDailyBonusDay", 3);
    // An accepted load has to remove the open bonus, even if the record is the profile's own.
    ASSERT_TRUE(profile().ToThisByBinaryData(profile().ToBinayData()));
    EXPECT_FALSE(Preferences::Has("unpaidDailyBonusDay"));
}

TEST_F(CloudRecord, RowsThatScreensHoldOutliveALoad) {
    // A Row is held across both loads, as a screen would do. The refused load must leave the very
    // same object in place; after the accepted one the row must still lead to gun 2.
    const Row<InfoGun> gun = profile().GetInfoGunById(2);
    Written();
    const Bytes unknownType{20};
    ASSERT_FALSE(profile().ToThisByBinaryData(unknownType));
    TakeLog();
    EXPECT_EQ(&*gun, profile().guns().Find(2));

    ASSERT_TRUE(profile().ToThisByBinaryData(bytes));
    EXPECT_EQ(gun->gun_id, 2);
}

}  // namespace
}  // namespace game
