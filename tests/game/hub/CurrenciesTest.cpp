/*
 * Checks the rules for everything the player holds a number of: spending is all or nothing, gains
 * stop at the largest int, and a change stays marked until a save has written it. Two tables, one
 * of ways to spend and one of ways to gain, pair each hub call with the profile field it changes,
 * so that one loop can put them all through the same checks. The remaining tests cover the mini
 * event weeks, the notices shown to the player and the rewards paid for a gun.
 */
#include <limits>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/seasons/ConfigConvertGunToReward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/crossbow/EventGunTrial.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/TextChangeEff.hpp"
#include "tests/game/hub/PlayersHub.hpp"
#include "tests/game/support/Tables.hpp"

namespace game {
namespace {

using enum BoostItems;
using Currencies = PlayersHub;

constexpr int Most = std::numeric_limits<int>::max();

/// Something that the player holds a number of, and the way to change it.
struct Purse {
    const char* name;
    // Returns a reference, so a test can set the balance beforehand as well as read it afterwards.
    int& (*balance)(UserData&);
    bool (*change)(ZSystem&, int);  ///< a negative amount spends
};

// The last two rows call a method that takes the amount to use up, so they turn the sign round.
// They do it through Div because the tests also pass the lowest int, which has no positive
// counterpart in an int.
const Purse Purses[] = {
    {"gold", [](UserData& it) -> int& { return it.payMoney; },
     [](ZSystem& hub, int by) { return hub.AddPayMoney(by); }},
    {"cash", [](UserData& it) -> int& { return it.gameMoney; },
     [](ZSystem& hub, int by) { return hub.AddGameMoney(by); }},
    {"medals", [](UserData& it) -> int& { return it.pvpMedal; },
     [](ZSystem& hub, int by) { return hub.AddPvPMedal(by); }},
    {"tokens", [](UserData& it) -> int& { return it.lazyEventTokens; },
     [](ZSystem& hub, int by) { return hub.AddLazyEventTokens(by, false); }},
    {"boosts", [](UserData& it) -> int& { return it.inventoryBoostItem[DoubleXP]; },
     [](ZSystem& hub, int by) { return hub.SubBoostItems(DoubleXP, Div(by, -1)); }},
    {"trial battles", [](UserData& it) -> int& { return it.inventoryBoostItemTimeOfPlay[NeverReload]; },
     [](ZSystem& hub, int by) { return hub.SubBoostItems(NeverReload, Div(by, -1)); }},
};

TEST_F(Currencies, EverySpendTakesThePriceAndSaysSoOrDoesNeither) {
    constexpr int Held = 10;
    hub->regionManager();  // its first use writes to the profile, and the not-enough dialog uses it
    // With 10 held, spending 1 or 10 succeeds, while 11 and the lowest int are refused, whether or
    // not the dialog is open.
    for (const Purse& purse : Purses)
        for (const bool isDialogOpen : {false, true})
            for (const int spend : {-1, -Held, -Held - 1, -Most - 1}) {
                SCOPED_TRACE(Fill("{0} {1}, dialog open: {2}", spend, purse.name, isDialogOpen));
                screens->dialogNotEnoughController->isShowing = isDialogOpen;
                purse.balance(profile()) = Held;
                hub->isGameResourceChanged = false;
                // Compares without negating spend, which would overflow for the lowest int.
                const bool isAffordable = spend >= -Held;
                // Copied after the balance is set, so comparing whole profiles also catches a
                // change to any other compared field.
                UserData expected = profile();
                if (isAffordable) purse.balance(expected) += spend;

                EXPECT_EQ(purse.change(*hub, spend), isAffordable);
                EXPECT_TRUE(profile() == expected);
                EXPECT_EQ(hub->isGameResourceChanged, isAffordable);
            }
}

TEST_F(Currencies, ShortfallOpensTheDialogAndAnOpenDialogKeepsTheSuccessFlag) {
    // Picks gold and medals by position, so reordering Purses would pair a flag with the wrong
    // currency.
    const std::pair<Purse, bool ZSystem::*> flags[] = {{Purses[0], &ZSystem::isSpentGoldSuccess},
                                                       {Purses[2], &ZSystem::isSpentPVPMedalSuccess}};
    for (const auto& [purse, wasSpent] : flags) {
        SCOPED_TRACE(purse.name);
        BeginAnew();
        purse.balance(profile()) = 10;
        purse.change(*hub, -5);
        EXPECT_TRUE((*hub).*wasSpent);

        // With 5 left, a spend of 6 is short by one. While the dialog is showing, the refusal
        // neither opens it again nor clears the flag left by the earlier success; the same spend
        // with the dialog closed does both.
        screens->dialogNotEnoughController->isShowing = true;
        EXPECT_FALSE(purse.change(*hub, -6));
        EXPECT_TRUE((*hub).*wasSpent);
        EXPECT_FALSE(*DialogNotEnough::isOpen);

        screens->dialogNotEnoughController->isShowing = false;
        purse.change(*hub, -6);
        EXPECT_FALSE((*hub).*wasSpent);
        EXPECT_TRUE(*DialogNotEnough::isOpen);
    }
}

TEST_F(Currencies, LargeSpendOnTheMapRemindsAShotgunOwnerOfTheCloud) {
    const struct {
        int gold, cash;
        SceneID scene;
        bool ownsShotgun, isReminded;
    } cases[] = {
        {9, 0, SceneID::Map, true, true},      {0, 9000, SceneID::Map, true, true},
        {8, 8999, SceneID::Map, true, false},  {9, 9000, SceneID::Hospital, true, false},
        {9, 9000, SceneID::Map, false, false},
    };
    for (const auto& spend : cases) {
        SCOPED_TRACE(&spend - cases);
        BeginAnew();
        profile().payMoney = profile().gameMoney = 10000;
        hub->curSceneID = spend.scene;
        if (spend.ownsShotgun) profile().inventory.Set(9, 1);
        hub->AddPayMoney(-spend.gold);
        hub->AddGameMoney(-spend.cash);
        // The reminder does not appear during the spend itself, only once the game has run for a
        // moment.
        EXPECT_EQ(MessageBoxText(), "");
        RunSeconds(0.25);
        EXPECT_EQ(!MessageBoxText().empty(), spend.isReminded);
    }
}

/// Something that the player is given, and where it is counted.
struct Gain {
    const char* name;
    void (*give)(ZSystem&, int);
    int& (*count)(UserData&);
};

// The call must name its amount n, since that is the lambda's parameter. Its text becomes the name
// shown on failure, and whatever it returns is dropped, so calls of any return type fit.
#define GAIN(call, field)                                                                             \
    {                                                                                                 \
#call, [](ZSystem & hub, int n) { hub.call; }, [](UserData & it) -> int& { return it.field; } \
    }
// The record indexes of the mini event rows rely on RunMiniEvents: 0 and 1 are the running weeks
// of forms 1 and 3, and 2 is the week on screen, which takes battle tokens although it is over.
const Gain Gains[] = {
    GAIN(AddPayMoney(n), payMoney),
    GAIN(AddPayMoneyInvi(n), payMoney),
    GAIN(AddGameMoney(n), gameMoney),
    GAIN(AddGameMoneyInvi(n), gameMoney),
    GAIN(AddPvPMedal(n), pvpMedal),
    GAIN(AddPvPMedalInvi(n), pvpMedal),
    GAIN(AddLazyEventTokens(n, true), lazyEventTokens),
    GAIN(UpdateGrenades(n, true), grenadesCount),
    GAIN(UpdateAidKit(n, true), aidKitCount),
    GAIN(AddSkinPart(2, 1, n, true), gunSkinData.At("M1911").PartInfo[1]),
    GAIN(AddBoostItems(DoubleXP, n, true), inventoryBoostItem[DoubleXP]),
    GAIN(AddBoostItemTrial(DoubleGold, n), inventoryBoostItemTimeOfPlay[DoubleGold]),
    GAIN(AddMonkeyEventTiketsFromIAP(n, true), crossbowminieventdata.at(0).ticket),
    GAIN(AddMonkeyEventGachaTicketFromIAP(n, MiniEventForm::Form3), crossbowminieventdata.at(1).ticket),
    GAIN(AddMonkeyEventTokensFromIAP(n, true), crossbowminieventdata.at(0).token),
    GAIN(AddMonkeyEventTokensFromBattle(n, true), crossbowminieventdata.at(2).token),
    GAIN(AddMonkeyEventZombieKillFromBattle(n), crossbowminieventdata.at(1).token),
};
#undef GAIN

/// Weeks 1 and 2 run, with forms 1 and 3; week 3 is over but on screen; week 4 runs and has no record.
void RunMiniEvents(UserData& profile) {
    using enum MiniEventWeek;
    using enum MiniEventForm;
    *EventStatics::miniEventInfos = {{Week1, Form1}, {Week2, Form3}, {Week3, Form1}, {Week4, Form1}};
    // Three records for four weeks leave week 4 without one.
    profile.crossbowminieventdata.resize(3);
    ServerConfigManager& server = *ServerConfigManager::instance();
    // These are indexes, so they stand for weeks 1, 2 and 4.
    for (const int running : {0, 1, 3}) {
        server.*ServerConfigManager::MiniGames[running].start = server.ServerNow() - Duration::FromDays(1);
        server.*ServerConfigManager::MiniGames[running].end = server.ServerNow() + Duration::FromDays(1);
    }
    GuiManager::instance()->eventGunTrial()->curEventWeek = Week3;
}

TEST_F(Currencies, EveryGainIsMarkedSoThatTheNextSaveKeepsIt) {
    for (const Gain& gain : Gains) {
        SCOPED_TRACE(gain.name);
        BeginAnew();
        RunMiniEvents(profile());
        // A new profile may already hold some, so the gain is measured from here.
        const int before = gain.count(profile());
        gain.give(*hub, 7);
        hub->SaveGame();

        StartAgain();
        EXPECT_EQ(gain.count(profile()), before + 7);
    }
}

TEST_F(Currencies, NoGainOverflows) {
    RunMiniEvents(profile());
    for (const Gain& gain : Gains) {
        // Set anew for each row because several rows share a field. Adding 2 would pass the limit
        // by one, so the count must stop at Most.
        gain.count(profile()) = Most - 1;
        gain.give(*hub, 2);
        EXPECT_EQ(gain.count(profile()), Most) << gain.name;
    }
}

TEST_F(Currencies, TicketsAndTokensGoOnlyToRunningWeeksOfTheirForm) {
    RunMiniEvents(profile());
    hub->AddMonkeyEventTiketsFromIAP(1, true);
    hub->AddMonkeyEventGachaTicketFromIAP(10, MiniEventForm::Form3);
    hub->AddMonkeyEventTokensFromIAP(100, true);
    hub->AddMonkeyEventZombieKillFromBattle(1000);
    // Week 4 runs but has no record, so these 5 tokens are dropped and no record is made for them.
    screens->eventGunTrial()->curEventWeek = MiniEventWeek::Week4;
    hub->AddMonkeyEventTokensFromBattle(5, true);

    std::vector<int> counts;
    for (const MiniEventStoreData& week : profile().crossbowminieventdata)
        counts.insert(counts.end(), {week.ticket, week.token});
    // The amounts are powers of ten, so each sum shows its sources. The bought ticket reaches both
    // running weeks, giving 1 and 1 + 10 = 11; the 100 tokens go to form 1 only, the 1000 kills to
    // form 3 only, and week 3 gets nothing.
    EXPECT_THAT(counts, ElementsAre(1, 100, 11, 1000, 0, 0));
}

TEST_F(Currencies, ChangeStaysMarkedUntilASaveHasWrittenIt) {
    const Ref<TutorialManager> tutorial = Scenes::Make("Tutorial")->Add<TutorialManager>();
    hub->isShowFirstPlay = true;
    hub->AddPayMoney(100);
    // Tries to save and checks that the mark and the stored value exclude each other: a refused
    // save keeps the mark, and a successful one clears it.
    const auto saves = [&] {
        hub->SaveGame();
        EXPECT_NE(hub->isGameResourceChanged, Preferences::Has("payMoney"));
        return Preferences::Has("payMoney");
    };

    BeIn(GameState::GAME_STATE_SPLASH);
    EXPECT_FALSE(saves());
    BeIn(GameState::GAME_STATE_MAP);
    tutorial->isTutorialCanSave = false;
    EXPECT_FALSE(saves());
    tutorial->isTutorialCanSave = true;
    hub->isDataLoadOK = false;
    EXPECT_FALSE(saves());
    hub->isDataLoadOK = true;
    EXPECT_TRUE(saves());

    // With the mark gone, another save has nothing to write, so the cleared value stays absent.
    Preferences::Clear();
    hub->SaveGame();
    EXPECT_FALSE(Preferences::Has("payMoney"));
}

TEST_F(Currencies, OnlyVisibleChangesShowTheirAmount) {
    const Raises shown(hub->GamemoneyChange), refreshed(hub->GamemoneyChangeInvi), items(hub->BoostItemChange);
    hub->AddGameMoney(40);
    hub->AddGameMoneyInvi(2);
    EXPECT_EQ(*TextChangeEff::gamemoney, 40);
    EXPECT_EQ(shown.count, 1);
    EXPECT_EQ(refreshed.count, 1);

    hub->UpdateGrenades(3, false);
    hub->UpdateAidKit(4, true);
    // The aid kits were added silently, so the id and amount shown are still those of the
    // grenades.
    EXPECT_EQ(items.count, 1);
    EXPECT_EQ(*TextChangeEff::boostId, 2001);
    EXPECT_EQ(*TextChangeEff::boostAmount, 3);
}

TEST_F(Currencies, CashNeverGoesBelowZero) {
    hub->SetGameMoney(5);
    const Raises shown(hub->GamemoneyChange);
    hub->SetGameMoney(-1);
    EXPECT_EQ(hub->gameMoney(), 5);
    // The negative value is refused, yet the change is still announced once.
    EXPECT_EQ(shown.count, 1);

    // Unlike AddGameMoney, which refuses a spend that is too large, this takes what there is and
    // stops at zero.
    hub->AddGameMoneyInvi(-6);
    EXPECT_EQ(hub->gameMoney(), 0);
}

TEST_F(Currencies, PartsOfAnUnknownGunGoNowhere) {
    const Raises shown(hub->SkinPartChange);
    hub->AddSkinPart(999, 1, 5, false);
    // Gun 2 is M1911; without its record in the profile, its parts are dropped just like those of
    // the unknown gun 999.
    profile().gunSkinData.Remove("M1911");
    hub->AddSkinPart(2, 1, 5, false);
    EXPECT_EQ(shown.count, 0);
    EXPECT_FALSE(hub->isGameResourceChanged);
}

TEST_F(Currencies, OwnedPrizeGunPaysItsSoundRewards) {
    // Empty names are skipped without using up an amount, so AIDKIT pairs with 2 and GRENADE with
    // 3. The amounts -4 and x and the name HAT pay nothing, leaving gold at 10. The MP5 row has
    // two names but one amount and pays nothing at all, and M3S90 has no row.
    PutTable<ConfigConvertGunToReward>("Config/WorldOps/ConfigConvertGunToReward",
                                       "GunPic\tRewardList\tAmountList\n"
                                       "M1911\tGOLD|CASH||AIDKIT|GRENADE|GOLD|GOLD|HAT|\t10|500|2|3|-4|x|9\n"
                                       "MP5\tGOLD|CASH\t10");
    profile().payMoney = profile().gameMoney = profile().aidKitCount = profile().grenadesCount = 0;
    for (const char* gun : {"M1911", "MP5", "M3S90"})
        hub->ConvertGunToRewards(ConfigManager::instance()->configItem()->GetConfigByName(gun));
    EXPECT_THAT((std::array{hub->payMoney(), hub->gameMoney(), hub->aidKitCount(), hub->grenadesCount()}),
                ElementsAre(10, 500, 2, 3));
}

}  // namespace
}  // namespace game
