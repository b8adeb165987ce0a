#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/config/text/ConfigLoadingTip.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/hub/ZSystem.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(TextTables, FindsTheFirstRowOfAWordingInAnyLetterCase) {
    const auto texts = TableFrom<ConfigResourceString>("id\tEnglish\n7\tPlay\n8\tPLAY\n9\tCAFÉ\n10\t");

    EXPECT_EQ(texts->GetConfigByTextE("pLaY")->id, 7);
    EXPECT_EQ(texts->GetConfigByTextE("café")->id, 9);
    EXPECT_EQ(texts->GetConfigByID(8)->English, "PLAY");
    EXPECT_FALSE(texts->GetConfigByTextE(""));
    EXPECT_FALSE(texts->GetConfigByID(11));
}

TEST(TextTables, AnEmptyTableFindsNothingAlsoAfterItHadRows) {
    const auto texts = TableFrom<ConfigResourceString>("id\tEnglish");
    EXPECT_FALSE(texts->GetConfigByID(7));
    EXPECT_FALSE(texts->GetConfigByTextE("Play"));

    texts->LoadFromString(TableText(*texts, "id\tEnglish\n7\tPlay"));
    texts->LoadFromString(TableText(*texts, "id"));
    EXPECT_FALSE(texts->GetConfigByID(7));
}

}  // namespace
}  // namespace game
