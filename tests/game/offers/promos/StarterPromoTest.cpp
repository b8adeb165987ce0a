// The chain of starter promotions: which runs, for how long, and which comes next.

#include "engine/core/Clock.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigPromoRule.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/offers/promos/StarterPromo.hpp"
#include "game/profile/UserData.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"
#include "tests/support/TimeZone.hpp"

namespace game {
namespace {

constexpr RecommendPackType Starter = RecommendPackType::STARTER;
constexpr double Day = 24 * 3600;

/// What the world map is told to offer.
class Offers : public Tracked {
public:
    // Subscribes to the hub's offer event, so the hub has to exist before this object does.
    explicit Offers(ZSystem& hub) { hub.StarterPromoOffer.Add(this, &Offers::Note); }
    // Empties the record as it reads it, so each expectation covers just what was offered since
    // the last call.
    std::string Take() { return std::exchange(offers, ""); }

private:
    void Note(bool opensDialog) { offers += opensDialog ? "dialog " : "button "; }
    std::string offers;
};

// Each test starts with the first promotion already running and its "button" offer taken from the
// record, so later expectations see new offers alone.
class StarterPromos : public ::testing::Test {
protected:
    // The shipped promotions, and guns that earn the second and the third.
    static constexpr int Hunter = 1, Rampage = 2;
    static constexpr int P90 = 4, AK47 = 10;

    StarterPromos() {
        StarterPromo::ComeToWorldMap();
        EXPECT_EQ(offers.Take(), "button ");
    }

    void GiveGun(int gunId) { hub->InventoryUpdate(gunId, 1); }
    // Sets up what a return to the map needs before it offers again: a mission won in this section
    // and no promotion shown in it yet. Without the win, ComeToWorldMap offers nothing, as the
    // repeat test below checks first.
    void WinSpecialOpAndComeBack() {
        *ZSystem::showPromoPackCurSection = false;
        *ZSystem::countWinMissionCurSection = 1;
        profile().isPlayedSpecOps1 = true;
        StarterPromo::ComeToWorldMap();
    }
    // Replaces the whole rule table. Rows are tab-separated in the order of the header, and an
    // empty cell leaves that limit open. In the last two columns the promotion to follow a
    // purchase stands before the one to follow a refusal.
    static void UseRules(RecommendSytem scheme, const std::string& rows) {
        *ZSystem::recommendSystemType = scheme;
        ConfigManager::instance()->SetConfigPromoRule_FUser(TableFrom<ConfigPromoRule>(
            "promoID\tgunPicMin\tgunPicMax\trankMin\trankMax\tnextID_Bought\tnextID_Ignored\n" + rows));
    }
    UserData& profile() { return *hub->userData; }

    // Declared before offers, which subscribes to this hub while it is being constructed.
    Ref<ZSystem> hub = NewPlayersHub();
    Offers offers{*hub};
};

TEST_F(StarterPromos, AnEarnedOneWaitsForTheStarterPackAndCutsAnyOtherShort) {
    // The gun for the second promotion arrives while the starter pack still runs, so nothing is
    // queued yet. It is named as next only once the two days are over.
    GiveGun(P90);
    EXPECT_EQ(hub->nextPromo, StarterPromo::None);
    Clock::Skip(2 * Day + 1);
    EXPECT_TRUE(StarterPromo::MoveOnFromEnded(*StarterPromo::Current()));
    EXPECT_EQ(hub->nextPromo, Hunter);

    // The queued promotion begins 30 seconds after the move: at 29.9 BeginWaiting changes nothing,
    // and 0.1 later it starts Hunter and opens the dialog.
    RunSeconds(29.9);
    StarterPromo::BeginWaiting();
    EXPECT_EQ(profile().curPromo(), StarterPromo::First);
    RunSeconds(0.1);
    StarterPromo::BeginWaiting();
    EXPECT_EQ(profile().curPromo(), Hunter);
    EXPECT_EQ(offers.Take(), "dialog ");

    // Now a later promotion is running, not the starter pack, so the new gun ends it at once:
    // Rampage is queued and the packs of Hunter count as ignored without any wait.
    GiveGun(AK47);
    EXPECT_EQ(hub->nextPromo, Rampage);
    EXPECT_TRUE(hub->IsIgnoredAllPackInPromoType(Hunter, Starter));
}

TEST_F(StarterPromos, OneThatRanOutComesBackTwiceForLessTimeAndThenEnds) {
    StarterPromo::ComeToWorldMap();
    EXPECT_EQ(offers.Take(), "") << "no mission was won";
    // The first run lasts up to two days, the first repeat one day and the second half a day.
    // Skipping two days and a second outlasts each run, so every pass begins from an ended
    // promotion.
    for (const double life : {Day, Day / 2}) {
        Clock::Skip(2 * Day + 1);
        WinSpecialOpAndComeBack();
        ASSERT_EQ(profile().curPromo(), StarterPromo::First);
        EXPECT_NEAR(StarterPromo::TimeLeft(*StarterPromo::Current()).TotalSeconds(), life, 1);
        EXPECT_EQ(offers.Take(), "dialog ");
    }
    // Packs count as ignored only when the last repeat is over, not while the promotion can still
    // come back.
    EXPECT_FALSE(hub->IsIgnoredAnyPackInPromoType(StarterPromo::First, Starter));

    Clock::Skip(Day);
    WinSpecialOpAndComeBack();
    EXPECT_EQ(profile().curPromo(), StarterPromo::None);
    EXPECT_FALSE(StarterPromo::Current());
    EXPECT_TRUE(hub->IsIgnoredAllPackInPromoType(StarterPromo::First, Starter));
}

TEST_F(StarterPromos, OneLastsAsLongWhenTheDevicesClocksChange) {
    // Summer time starts on 31 March 2030 and ends on 27 October 2030, so the local days after the
    // two dates last 23 and 25 hours. Time left that was worked out from local time would be an
    // hour off; it has to shrink by exactly 24 hours.
    const TimeZone centralEurope("CET-1CEST,M3.5.0,M10.5.0/3");
    for (const Date dayBefore : {Date::Of(2030, 3, 30, 13), Date::Of(2030, 10, 26, 13)}) {
        Clock::SetUtc(dayBefore);
        StarterPromo::Begin(StarterPromo::First, false);
        const Duration life = StarterPromo::TimeLeft(*StarterPromo::Current());
        Clock::Skip(Day);
        EXPECT_EQ(StarterPromo::TimeLeft(*StarterPromo::Current()), life - Duration::FromDays(1));
    }
}

// Each case adds one rule after those for 0 and 1, which fit the player's level. Hunter as the
// answer therefore means that the added rule did not apply. Level range 9 to 9 does not fit this
// player, which leaves the guns to decide: P90 lies between MP5 and AK47, while neither owned gun
// lies between AK47 and Laser. Rule 7 leads on to the 2 in its ignored column, but with 0 there
// the answer falls back to Hunter.
TEST_F(StarterPromos, TheLastRuleThatFitsLevelOrGunNamesTheNext) {
    const struct {
        const char* rule;
        int next;
    } cases[] = {
        {"2\t\t\t1\t5\t-1\t-1", Rampage},
        {"2\t\t\t2\t5\t-1\t-1", Hunter},
        {"2\tMP5\tAK47\t9\t9\t-1\t-1", Rampage},
        {"2\tAK47\tLaser\t9\t9\t-1\t-1", Hunter},
        {"2\tAK47;P90\t\t9\t9\t-1\t-1", Rampage},
        {"2\t\tP90\t9\t9\t-1\t-1", Rampage},
        {"2\t\tMP5\t9\t9\t-1\t-1", Hunter},
        {"7\t\t\t1\t5\t8\t2", Rampage},
        {"7\t\t\t1\t5\t0\t0", Hunter},
    };
    GiveGun(P90);
    GiveGun(GunInfos::Sniper_AWM);
    for (const auto& [rule, next] : cases) {
        UseRules(RecommendSytem::TYPE2, std::string("0\t\t\t1\t5\t-1\t-1\n1\t\t\t1\t5\t-1\t-1\n") + rule);
        EXPECT_EQ(StarterPromo::Next(), next) << rule;
    }
    // The one rule left names the promotion that is already running, so nothing can follow.
    UseRules(RecommendSytem::TYPE2, "0\t\t\t1\t5\t-1\t-1");
    EXPECT_EQ(StarterPromo::Next(), StarterPromo::None);
}

TEST_F(StarterPromos, AChainFollowsWhatWasBoughtAndEndsInACycle) {
    // Reads as 0 to 2 if bought and to 1 if ignored, 1 to 2, and 2 back to 1. Nothing is bought
    // yet, so the first answer is 1.
    UseRules(RecommendSytem::TYPE1, "0\t\t\t0\t0\t2\t1\n1\t\t\t0\t0\t2\t2\n2\t\t\t0\t0\t1\t1");
    EXPECT_EQ(StarterPromo::Next(), Hunter);
    Clock::Skip(2 * Day + 1);
    EXPECT_TRUE(StarterPromo::MoveOnFromEnded(*StarterPromo::Current()));
    EXPECT_EQ(profile().curPromoRepeat(), 1) << "this scheme repeats as soon as the time is up";

    hub->SetBoughtAllPackInPromoType(StarterPromo::First, Starter);
    EXPECT_EQ(StarterPromo::Next(), Rampage);
    // With 0 bought the chain reaches 2, and once that is done its row leads to 1.
    hub->SetIgnoredAllPackInPromoType(Rampage, Starter);
    EXPECT_EQ(StarterPromo::Next(), Hunter);
    // Packs set as ignored also answer yes to the question whether they were bought.
    EXPECT_TRUE(hub->IsBoughtAllPackInPromoType(Rampage, Starter));
    // Now 0 leads to 2, 2 to 1 and 1 back to 2. All are used up, so the search has to stop instead
    // of circling.
    hub->SetIgnoredAllPackInPromoType(Hunter, Starter);
    EXPECT_EQ(StarterPromo::Next(), StarterPromo::None);
}

}  // namespace
}  // namespace game
