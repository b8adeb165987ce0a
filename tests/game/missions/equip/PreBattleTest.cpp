#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "tests/game/missions/Missions.hpp"

namespace game {
namespace {

class PreBattle : public OnWorldMap {
protected:
    void SetUp() override { Boot(); }
};

TEST_F(PreBattle, TheGunThatWillFightIsHeldAgainstTheSuggestedRifle) {
    hub->curMissionSelect = PatrolPoint;
    const std::tuple<int, int, bool> cases[] = {
        {-1, -1, false}, {Pistol, Rifle, false}, {Rifle, Pistol, true}, {BetterRifle, -1, true}, {777, -1, false}};
    for (const auto& [first, second, isEnough] : cases) {
        hub->userData->equipedItems = {{0, first}, {1, second}};
        EXPECT_EQ(BattleEquip::HaveEnoughPowerForBattle(), isEnough) << first << " " << second;
    }
}

TEST_F(PreBattle, AStrongGunEntersWithoutAWarningAndTakesNoEnergy) {
    hub->InventoryUpdate(Rifle, 5);
    hub->EquipedItems(0, Rifle);
    const Ref<SceneObject> screen = OpenPreBattleScreen()->Object();
    EXPECT_EQ(TextsOf(screen->Descendant("Slot1")->Child("Gun")), "Hornet | EQUIPPED");
    TapButton(screen, "FIGHT");
    EXPECT_EQ(hub->gameNextState, GameState::GAME_STATE_LOADING_SENCE);
    EXPECT_EQ(hub->trk_totalMainMissionPlayedCounter, 1);
    EXPECT_TRUE(hub->IsAPFull(ActionPointType::MAIN));
}

TEST_F(PreBattle, WornArmourCanBeRepaired) {
    const Ref<SceneObject> armour = OpenPreBattleScreen()->Object().Descendant("Armour");
    EXPECT_THAT(TextsOf(armour), HasSubstr("Unlock at Rank 5"));
    hub->SetLevel(5);
    InfoArmor& worn = *hub->userData->armor.Find(hub->userData->curArmor);
    const int whole = worn.durability;
    worn.durability -= 10;
    gui->battleEquip()->RefreshShow();
    EXPECT_THAT(TextsOf(armour), Not(HasSubstr("Unlock")));
    EXPECT_THAT(TextsOf(armour), HasSubstr(fmt::format("{}/{}", whole - 10, whole)));

    TapButton(armour, "REPAIR");
    AnswerMessageBox("YES");
    EXPECT_THAT(TextsOf(armour), HasSubstr(fmt::format("{0}/{0}", whole)));
}

TEST_F(PreBattle, EndlessBattlesAreCountedUntilADayPassesWithoutOne) {
    hub->missiontype = MissionType::Endless;
    std::vector<int> counts;
    for (const int minutes : {0, 23 * 60, 23 * 60, 24 * 60 + 1}) {
        Clock::Skip(minutes * 60);
        BattleEquip::EnterBattle();
        counts.push_back(Preferences::Get<int>("PlayEndlessPerDayCounter"));
    }
    EXPECT_THAT(counts, ElementsAre(1, 2, 3, 1));
    EXPECT_EQ(Preferences::Get("LasttimePlayEndless", ""), ToText(Clock::Local().steps));
}

}  // namespace
}  // namespace game
