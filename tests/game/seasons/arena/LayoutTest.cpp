/*
 * Holds the two shipped arena maps to what a fight asks of their covers. For both, the cover
 * layout is put below the map's solids, the covers are linked, a navigation mesh is built, and one
 * agent is sent from cover to linked cover. A map passes with at least twelve covers, two links a
 * cover and a whole way along each link.
 */
#include "engine/assets/Resources.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

TEST(ShippedCovers, AreEnoughAndEachCanBeReachedFromItsNeighbours) {
    for (const auto& [solids, layout] : {std::pair{"Scenes/Harbour/Solids", "PvP/PvP_Positions_Harbour"},
                                         {"Scenes/EVR_ChinaTown/Solids", "PvP/PvP_Positions_ChinaTown"}}) {
        SCOPED_TRACE(layout);
        const Ref<SceneObject> ground = Scenes::Copy(Resources::Get<Template>(solids));
        const std::vector<Ref<BattleObstacle>> covers =
            Scenes::Copy(Resources::Get<Template>(layout), ground)->AllBelow<BattleObstacle>(Which::Active);
        EXPECT_GE(covers.size(), 12U);
        for (const Ref<BattleObstacle> cover : covers) cover->Generate2DirLinks();

        NavMesh::BuildAnew();
        const Ref<NavAgent> scout = Scenes::Make("Scout", ground)->Add<NavAgent>();
        for (const Ref<BattleObstacle> cover : covers) {
            SCOPED_TRACE(cover->Object().name);
            EXPECT_GE(cover->links.size(), 2U);
            const Vec3 place = cover->Object().Position();
            // Within 0.3 of the mesh, or the test stops here: a way begun off the mesh would say
            // nothing about the links.
            const std::optional<Vec3> onMesh = NavMesh::Nearest(place, 0.3f);
            ASSERT_TRUE(onMesh);
            for (const Ref<BattleObstacle> link : cover->links) {
                scout->PlaceAt(place);
                scout->GoTo(link->Object().Position());
                NavAgent::StepAll();
                EXPECT_EQ(scout->Way(), WayState::Whole) << link->Object().name;
            }
        }
        // Covers and scout hang below ground, so this clears them too before the next map's mesh
        // is built.
        ground->Destroy();
        RunFrames(1);
    }
}

}  // namespace
}  // namespace game
