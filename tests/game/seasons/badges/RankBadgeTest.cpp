/*
 * Checks the badge that is put together from a table row, and the panel that lists the ranks. The
 * first test puts its own small tables in place before it copies the badge, then feeds InitIcon
 * one level after another and reads name, transparency, size and parent of the same sprite. The
 * second puts none, so its count belongs to the game's own tables.
 */
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/progress/ConfigRankIcon.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/seasons/badges/PvPRankInfo.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "tests/game/events/HubWithEvents.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Pictures.hpp"

namespace game {
namespace {

class RankBadge : public ::testing::Test {
protected:
    void MakeBadge() {
        HubWithEvents();
        badge = Scenes::Copy(Resources::Get<Template>("Prefab/UI/Seasons/RankBadge"),
                             GuiManager::instance()->_UIcamera->Object())
                    ->Get<RankIconControl>();
        composed = badge->Object().Child("Badge");
        // Found before the first InitIcon, which moves the sprite out of this path and below
        // Kind2; the reference is kept through the move.
        symbol = composed->Child("Icon3")->Get<Sprite>();
    }

    Ref<RankIconControl> badge;
    Ref<SceneObject> composed;
    Ref<Sprite> symbol;
};

TEST_F(RankBadge, TakesItsLayersAndTheirArrangementFromTheTable) {
    PutTable<ConfigLevelPvP>("Config/ConfigLevelPvP", "level\texp\n1\t100\n2\t200\n3\t300");
    PutTable<ConfigRankIcon>("Config/Rank/ConfigRankIcon",
                             "ID\tback2\ticon1\ticon2\ticon3\ticon4\ticon5\tobIndexNeo\tadjustY\n"
                             "0\tplate-red\tstar\tE\tE\tE\tE\t0\t0\n"
                             "1\tplate-gold\tstar\tstar\tE\tE\tE\t1\t7\n"
                             "2\tplate-steel\tskull\tskull\tskull\tE\tE\t2\t4");
    MakeBadge();
    badge->InitIcon(1);
    // Row 1 joined: star, star and three E. The E of the third layer makes it transparent,
    // obIndexNeo 1 picks Kind2, and adjustY 7 becomes its height.
    EXPECT_EQ(badge->nameIcon, "starstarEEE");
    EXPECT_LT(symbol->Alpha(), 0.02f);
    EXPECT_EQ(symbol->Object().Path(), composed->Path() + "/Kind2/Icon3/Icon3");
    EXPECT_EQ(composed->Child("Kind2")->LocalPosition().y, 7);

    // Shown twice, since doubling the present width instead of the picture's would give 44 the
    // second time.
    for (int time = 0; time < 2; ++time) badge->InitIcon(2);
    EXPECT_EQ(symbol->Alpha(), 1);
    EXPECT_EQ(symbol->Width(), 22) << "twice its picture's, however often it was shown";

    // 256 wraps to 0 in a byte, so row 0 is read.
    badge->InitIcon(256);
    EXPECT_EQ(badge->nameIcon, "starEEEE") << "a level counts as a byte";
    EXPECT_FALSE(composed->IsOn()) << "no such level is reached";
    // Switched on from outside, it has to be hidden again by the badge itself.
    composed->SetOn(true);
    RunFrames();
    EXPECT_FALSE(composed->IsOn());
}

TEST_F(RankBadge, AllLevelsButTheFirstAreListed) {
    HubWithEvents();
    const Ref<PvPRankInfo> panel = GuiManager::instance()->pvpRankInfo();
    EXPECT_FALSE(panel->IsActive());
    panel->Show();
    RunFrames(2);
    DrawPicture("RankInfo");
    EXPECT_EQ(panel->Object().Descendant("Ranks")->ChildCount(), 29);
    EXPECT_THAT(TextsOf(panel->Object()), HasSubstr("Rank 2 | "));
    TapButton(panel->Object(), "CLOSE");
    EXPECT_FALSE(panel->IsActive());
}

}  // namespace
}  // namespace game
