#include "engine/assets/ContentCheck.hpp"
#include "game/config/CheckTables.hpp"
#include "game/config/text/ConfigLoadingTip.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(CheckTables, NamesWhatIsWrongWithAFile) {
    UseOnlyContent({{"Good.txt", "ID\tPercent\tGunId\r\n1\t2\t3"},
                    {"Swapped.txt", "ID\tGunId\tPercent\n"},
                    {"Damaged.txt", "ID\tPercent\tGunId\n1\t300\t3"}});
    ContentCheck check;
    TakeLog();

    ConfigLoadingTip table;
    for (const char* path : {"Good", "Swapped", "Damaged", "Missing"}) CheckTableFile(check, table, path);
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Swapped.txt: its header must name these columns: ID, Percent, GunId"),
                                       HasSubstr("Damaged.txt: line 2"), HasSubstr("Missing.txt")));
}

}  // namespace
}  // namespace game
