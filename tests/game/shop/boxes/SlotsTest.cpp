/*
 * Follows loot boxes through the three slots of a player: how they wait, become ready and are
 * opened, what opening early costs, and what becomes of boxes that the table does not know. Time
 * passes only as the tests skip the clock, and a slot's state follows when the slots are updated.
 * A wait ends only while the server's time is known.
 */
#include "engine/core/Clock.hpp"
#include "game/config/offers/ConfigConvertEventLootBox.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "tests/game/shop/boxes/Boxes.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using namespace Shipped;

/// A letter a slot: empty "-", Idle, Locked, Waiting, Ready or Opened.
std::string States() {
    std::string states;
    // The state's value picks the letter, so the letters must stand in the order of the states,
    // with Idle at 0.
    for (const auto& box : LootBoxManager::data().LootBoxSlots) states += box ? "ILWRO"[box->state] : '-';
    return states;
}

void WaitFor(double seconds) {
    Clock::Skip(seconds);
    LootBoxManager::instance()->UpdateLootBoxSlots();
}

TEST(Slots, UnlockOneBoxAtATime) {
    NewPlayersHub();
    ServerConfigManager::instance()->HaveServerTime = true;
    // Static because the listener is a plain function pointer and can capture nothing; cleared
    // because it outlives a repeated run of the test.
    static std::vector<std::pair<int, int>> changes;
    changes.clear();
    LootBoxManager::instance()->boxDataChanged.Add(+[](int slot, int state) { changes.push_back({slot, state}); });

    LootBoxManager::AddLootBox(*Box(FieldBox), false);
    LootBoxManager::AddLootBox(*Box(TinBox), false);
    LootBoxManager::ActiveBox(1);
    LootBoxManager::ActiveBox(0);
    LootBoxManager::AddLootBox(*Box(TinBox), true);
    EXPECT_EQ(States(), "LWR");
    // Both boxes arrive Idle (0). Slot 1 starts to wait (2), so the try to start slot 0 only locks
    // it (1). The third box is added Ready (3).
    EXPECT_EQ(changes, (decltype(changes){{0, 0}, {1, 0}, {1, 2}, {0, 1}, {2, 3}}));
    // All three slots are taken, so a won battle brings no box.
    EXPECT_FALSE(LootBoxManager::RandomBox(KLootBox::Mode::WinBig));

    // The flag decides whether a box may be opened before its time; without it a waiting box stays
    // shut.
    EXPECT_THAT(LootBoxManager::OpenBox(1, false), IsEmpty());
    EXPECT_EQ(LootBoxManager::OpenBox(2, false).size(), 2);
    EXPECT_THAT(LootBoxManager::OpenBox(2, true), IsEmpty());
    EXPECT_TRUE(LootBoxManager::RandomBox(KLootBox::Mode::Lose));
    WaitFor(30 * 60 - 1);
    EXPECT_EQ(States(), "LWL");

    ServerConfigManager::instance()->HaveServerTime = false;
    // The wait is over by now, but without the server's time the box does not become ready.
    WaitFor(1);
    EXPECT_EQ(States(), "LWL");
    ServerConfigManager::instance()->HaveServerTime = true;
    WaitFor(0);
    // Once no box waits, the locked ones are Idle again and can be started.
    EXPECT_EQ(States(), "IRI");

    LootBoxManager::ActiveBox(0);
    EXPECT_EQ(LootBoxManager::OpenBox(0, true).size(), 3);
    EXPECT_EQ(States(), "-RI");
}

TEST(Slots, AWaitThatBeganByAWrongClockIsNoLongerThanTheBoxes) {
    NewPlayersHub();
    ServerConfigManager& server = *ServerConfigManager::instance();
    LootBoxManager::AddLootBox(*Box(TinBox), false);
    LootBoxManager::ActiveBox(0);
    // Sets the server's time back a year after the wait began. The stored end then lies a year too
    // far ahead, and the update must cut the wait to the box's own 30 minutes.
    server.lServerTimeFromStartUp -= Duration::FromDays(365).steps;
    server.HaveServerTime = true;
    WaitFor(0);
    EXPECT_EQ(States(), "W--");
    WaitFor(30 * 60);
    EXPECT_EQ(States(), "R--");
}

TEST(Slots, ThePriceFallsByStepsAndNeverPays) {
    PutTable<KLootBoxConfig>("Config/LootBox/klootbox",
                             "id\twaitTime\ttimePerReduceGoldStep\tinstantOpenPrice\n1\t60\t600\t60\n2\t60\t0\t60");
    NewPlayersHub();
    const auto priceAfter = [](std::int64_t waited, int boxId = 1) {
        return LootBoxData{LootBoxData::STATE_WAITING, boxId, LootBoxManager::CurrentTime() + 3600 - waited}
            .GetInstantPriceByTime();
    };
    // The price of 60 falls by 10 for each full 600 seconds: 1250 hold two steps and leave 40. The
    // last two values do not fit into 32 bits and check that the price stays within 0 and 60.
    const std::pair<std::int64_t, int> cases[] = {
        {0, 60}, {599, 60}, {600, 50}, {1250, 40}, {3600, 0}, {13'000'000'000, 0}, {-13'000'000'000, 60}};
    for (const auto& [waited, price] : cases) EXPECT_EQ(priceAfter(waited), price) << waited;
    // Box 2 has a step of 0, which must not be divided by; its price does not fall.
    EXPECT_EQ(priceAfter(1250, 2), 60);
    EXPECT_EQ((LootBoxData{LootBoxData::STATE_LOCKED, 1}.GetInstantPriceByTime()), 60);
}

void HoldEventBoxes() {
    PutTable<ConfigConvertEventLootBox>("Config/LootBox/ConvertEventLootBox", "EventBoxId\tTargetBoxId\n70\t2");
    NewPlayersHub()->userData->LootBoxSlots = {LootBoxData{LootBoxData::STATE_LOCKED, 70},
                                               LootBoxData{LootBoxData::STATE_WAITING, 71},
                                               LootBoxData{LootBoxData::STATE_READY, TinBox}};
}

TEST(Slots, BoxesOfAPastEventAreExchangedOrDropped) {
    HoldEventBoxes();
    LootBoxManager::ConvertUnknownBoxes();
    // Box 70 has a row of exchange and becomes an idle box 2, box 71 has none and leaves its slot
    // empty, and the known box keeps its state.
    EXPECT_EQ(States(), "I-R");
    EXPECT_EQ(LootBoxManager::BoxIn(0)->boxId, FieldBox);
}

TEST(Slots, KeepTheirBoxesWhileTheTableHasNoRows) {
    // With only a header all boxes are unknown, yet none may be dropped or exchanged, and opening
    // a ready one gives nothing and keeps it.
    PutTable<KLootBoxConfig>("Config/LootBox/klootbox", "id");
    HoldEventBoxes();
    LootBoxManager::ConvertUnknownBoxes();
    EXPECT_THAT(LootBoxManager::OpenBox(2, true), IsEmpty());
    EXPECT_EQ(States(), "LWR");
}

}  // namespace
}  // namespace game
