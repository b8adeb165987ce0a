/*
 * Tests the list that lets opponents turn up one by one before a fight and then counts down. Begin
 * gives the season a new bot manager and calls Init; from there running frames drives the state,
 * from MATCHINGPLAYER to WAITSTARTBATTLE, or through ERROR to NONE if there is nobody to fight or
 * no network. The order matters, since Init starts with the manager that the season has at that
 * moment.
 */
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/net/Net.hpp"
#include "engine/scene/Template.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/bots/PvPBotManager.hpp"
#include "game/seasons/fight/PVPMatchingPlayer.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

using State = PVPMatchingPlayer::state;

// No valid JSON until Begin has put the number of opponents in place of the $.
constexpr std::string_view Rules = R"({
    "botalias": ["US,Ann;GB,Bob;DE,Cleo;FR,Dan"], "num_bot_per_battle": $, "fakebot_percent": 100, "gear_map": [1, 0, 11],
    "bot_stronger": {}, "bot_weaker": {}, "accuracy": "1-1", "target_time": "1-1", "delay_time": "1-1"})";

/// The list, over a shell with a network.
class Matching : public ::testing::Test {
protected:
    Matching() {
        PutUpShell();
        Net::SetReach(NetReach::LocalNetwork);
        list = Scenes::Copy(Resources::Get<Template>("Prefab/UI/PvP/Matching"),
                            GuiManager::instance()->_UIcamera->Object())
                   ->Get<PVPMatchingPlayer>();
    }
    // The reach is shared by the whole program and would otherwise outlive the test.
    ~Matching() override { Net::SetReach(std::nullopt); }

    void Begin(int opponents) {
        const std::string rules = Replace(Rules, "$", ToText(opponents));
        season().PvPBotMng = std::make_shared<PvPBotManager>(OpenBundle({{"pvpbots.json", rules}}));
        list->Init();
    }
    static PvPManager& season() { return ZSystem::instance()->pvpManager(); }
    /// How many turned up, and the state.
    std::pair<int, State> AfterSeconds(double seconds) {
        RunSeconds(seconds);
        int shown = 0;
        // Counts the rows that are switched on, since rows of an earlier showing may be kept
        // switched off.
        list->Object().Child("Players")->ForEachChild([&](const SceneObject& row) { shown += row.IsActive(); });
        return {shown, list->stateMatching};
    }

    Ref<PVPMatchingPlayer> list;
};

TEST_F(Matching, ShowsOneAfterTheOtherAndCountsDown) {
    Begin(4);
    EXPECT_EQ(AfterSeconds(0.6), std::pair(0, State::MATCHINGPLAYER));
    // Nobody after 0.6 seconds and one after 1.1: about one opponent a second.
    EXPECT_EQ(AfterSeconds(0.5), std::pair(1, State::MATCHINGPLAYER));
    EXPECT_THAT(TextsOf(list->Object()), HasSubstr("Looking for players"));
    ASSERT_TRUE(RunUntil([&] { return list->stateMatching == State::WAITSTARTBATTLE; }, 300));
    // Looks 0.1 seconds into the countdown and then a second later each time, which keeps clear of
    // the moments when the number changes.
    for (const int left : {3, 2, 1}) {
        EXPECT_EQ(AfterSeconds(left == 3 ? 0.1 : 1), std::pair(4, State::WAITSTARTBATTLE));
        EXPECT_THAT(TextsOf(list->Object()), HasSubstr(": " + ToText(left)));
    }

    // Another time there can be more of them than rows so far.
    Begin(2);
    EXPECT_EQ(AfterSeconds(0).first, 0);
    EXPECT_EQ(AfterSeconds(2.2).first, 2);
    // Six are more than the four rows needed so far, so new ones have to be made.
    Begin(6);
    EXPECT_EQ(AfterSeconds(6.1).first, 6);
}

TEST_F(Matching, EndsInAnErrorForOneFrameWithoutOpponentsOrNetwork) {
    const auto framesOfError = [this] {
        int frames = 0;
        // Ends with NONE, so it must be called after Init has left that state; otherwise it
        // returns 0.
        while (list->stateMatching != State::NONE) {
            RunFrames();
            frames += list->stateMatching == State::ERROR;
        }
        return frames;
    };
    Begin(0);
    EXPECT_EQ(framesOfError(), 1);
    // No manager at all has to end in the same way as one without opponents.
    season().PvPBotMng.reset();
    list->Init();
    EXPECT_EQ(framesOfError(), 1);

    Begin(4);
    Net::SetReach(NetReach::None);
    EXPECT_EQ(framesOfError(), 1);
    // Though the network was gone from the first frame on, one opponent has turned up, and the row
    // stays.
    EXPECT_EQ(AfterSeconds(0), std::pair(1, State::NONE));
}

}  // namespace
}  // namespace game
