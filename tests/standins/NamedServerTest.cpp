#include <fstream>
#include <iterator>

#include "engine/script/ScriptPlayer.hpp"
#include "engine/services/Settings.hpp"
#include "game/online/HttpClient.hpp"
#include "standins/StandIns.hpp"
#include "tests/game/support/Boot.hpp"
#include "tests/game/support/TestServer.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// As with --game-server: the stand-ins are there for all but that one.
TEST(NamedGameServer, PlaysTheCloudJourneyToo) {
    TestServer server;
    for (const std::string_view name : {Settings::Cdn, Settings::FeedbackServer, std::string_view("timeService")})
        Settings::Set(name, "");
    standins::Install();
    HttpClient::instance()->Object().DestroyNow();  // the game brings its own
    StartGame();

    const std::string journey = "tests/journeys/cloud.journey";
    std::ifstream file(journey);
    ScriptPlayer(journey, std::string(std::istreambuf_iterator<char>(file), {})).Play();
    constexpr int Ask = 102, Load = 103, Save = 104, Delete = 114;
    const std::vector<int> commands = server.CommandIds();
    EXPECT_THAT(commands, ::testing::IsSupersetOf({Ask, Load, Save, Delete}));
}

}  // namespace
}  // namespace game
