#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Text.hpp"
#include "game/config/CheckRows.hpp"
#include "tests/support/Content.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

struct Slip {
    std::string_view row;  ///< its first cells
    std::string_view column, written;
};

/// The shipped table with an author's slips in it.
TestFile Spoiled(const std::string& path, std::initializer_list<Slip> slips) {
    std::vector<std::string> lines = Split(Resources::Get<TextAsset>(path)->text, '\n');
    const std::vector<std::string> columns = Split(Trim(lines.at(0)), '\t');
    for (const Slip& slip : slips) {
        const auto line = std::ranges::find_if(
            lines, [&](const std::string& text) { return text.starts_with(std::string(slip.row) + '\t'); });
        std::vector<std::string> cells = Split(*line, '\t');
        cells.at(static_cast<std::size_t>(std::ranges::find(columns, slip.column) - columns.begin())) = slip.written;
        *line = Join(cells, "\t");
    }
    return {path + ".txt", Join(lines, "\n")};
}

TEST(CheckRows, NamesWhatCouldNotBePlayedOrBought) {
    PutContent(
        {Spoiled("Config/Regions/ConfigBattleRegion_5.13",
                 {{"102", "ChallengeId", "8"}, {"103", "battleInfoID", "104"}, {"105", "numberEnvironment", "1|400"}}),
         Spoiled("Config/Regions/ConfigMissionRegion_5.13", {{"2", "Wave", "3"}}),
         Spoiled("Config/Regions/ConfigZombieRegion", {{"4", "zombieId", "2"}}),
         Spoiled("Config/Map/ConfigChallengeMission", {{"3", "ID", "2"}}),
         Spoiled("Config/Quest/ConfigQuest", {{"1", "questType", "23"}}),
         Spoiled("Config/Quest/ConfigDailyQuest_1Easy", {{"4", "counter", "5"}}),
         Spoiled("Config/AllItem/ConfigWeaponPart_5.15", {{"2\t0\t3", "level", "9"}})});
    ContentCheck check;
    TakeLog();

    CheckRows(check);
    const std::vector<std::string> faults = TakeLog();
    for (const std::string_view fault :
         {"ConfigBattleRegion_5.13.txt: the row 102 asks for 8 kills by its ChallengeId 8, but its waves bring 0",
          "ConfigBattleRegion_5.13.txt: the row 104 has an id that is taken",
          "ConfigBattleRegion_5.13.txt: the row 105 lacks a row 400 for the scene 2",
          "configregionmission_5_11.txt: the row 103 lacks a row 103",
          "ConfigMissionRegion_5.13.txt: the row 2 brings wave 3 of mission 101 out of turn",
          "ConfigZombieRegion.txt: the row 2 has an id that is taken",
          "ConfigChallengeMission.txt: the row 2 has an id that is taken",
          "ConfigQuest.txt: the row 1 lacks a row 23 in Config/Quest/ConfigQuestType.txt",
          "ConfigDailyQuest_1Easy.txt: the row 4 has an objective, but nothing counts towards a daily quest",
          "ConfigWeapon_5.3.txt: the row 2 lacks the level 3 of its part 0"})
        EXPECT_THAT(faults, testing::Contains(HasSubstr(fault)));
}

}  // namespace
}  // namespace game
