#include "engine/assets/ContentCheck.hpp"
#include "game/config/CheckRows.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(CheckRows, NamesWhatAMissionLacks) {
    PutTable<ConfigRegionMission>("Config/Regions/configregionmission_5_11",
                                  "Id\tRegionId\tType\tDesId\tBattleId\n7\t1\tM\t22001\t101\n8\t1\tM\t22001\t99");
    ContentCheck check;
    TakeLog();
    CheckRows(check);

    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("the row 8 lacks a row 99 in Config/Regions/ConfigBattleRegion")));
}

}  // namespace
}  // namespace game
