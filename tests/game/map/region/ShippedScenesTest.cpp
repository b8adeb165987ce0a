#include <cmath>
#include <map>

#include "engine/assets/Resources.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/scene/SceneList.hpp"
#include "engine/scene/SceneTemplate.hpp"
#include "game/battle/player/GunRules.hpp"
#include "game/battle/zombies/TargetPositionZombie.hpp"
#include "game/battle/zombies/pool/ZombiePlacement.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigMission.hpp"
#include "game/config/battle/ConfigPlayerMoving.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/hub/enums/SceneID.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "standins/servers/Cdn.hpp"
#include "tests/game/map/region/OnRegionMap.hpp"
#include "tests/game/support/Battle.hpp"
#include "tests/game/support/PublishedBundles.hpp"
#include "tests/game/support/TestServer.hpp"

namespace game {
namespace {

using ::testing::Contains;
using ::testing::IsSupersetOf;
using ::testing::Not;

constexpr std::string_view PrisonBundle = "EVR_Prison_001.qmobj", TrollBundle = "Zombie_boss_troll.qmobj";

/// The second region is the latest, and the server has the bundles that the stand-in CDN packs for it.
class ShippedDownload : public OnRegionMap {
protected:
    ShippedDownload() {
        for (const std::string_view file : {std::string_view("BM.data"), PrisonBundle, TrollBundle}) Serve(file);
        OpenWith({{1, true}, {2}});
    }
    std::string BytesOf(std::string_view file) { return cdn.File(file, {}).value(); }
    void Serve(std::string_view file) {
        server.Spoil(BundlePath(file), TestServer::Fault::None);
        server.PutFile(BundlePath(file), BytesOf(file));
    }

    standins::Cdn cdn;
    TestServer server;
};

TEST_F(ShippedDownload, ThatIsMissingDamagedOrCutShortSaysSoAndCostsNothing) {
    using Harm = std::function<void(std::string_view file)>;
    const auto answerWith = [this](TestServer::Fault fault) -> Harm {
        return [this, fault](std::string_view file) { server.Spoil(BundlePath(file), fault); };
    };
    const Harm changeOneByte = [this](std::string_view file) {
        std::string bytes = BytesOf(file);
        ++bytes[bytes.size() / 2];
        server.PutFile(BundlePath(file), bytes);
    };
    const std::pair<std::string_view, Harm> harms[] = {{"missing", answerWith(TestServer::Fault::Refusal)},
                                                       {"cut short", answerWith(TestServer::Fault::Cut)},
                                                       {"empty", answerWith(TestServer::Fault::Empty)},
                                                       {"a web page", answerWith(TestServer::Fault::Garbage)},
                                                       {"one byte changed", changeOneByte}};
    // The cache would keep the bosses' bundle, so it is spoiled along with the scene's too.
    for (const std::string_view file : {PrisonBundle, TrollBundle}) {
        for (const auto& [name, harm] : harms) {
            SCOPED_TRACE(fmt::format("{}: {}", file, name));
            harm(file);
            harm(TrollBundle);
            Press("Request/Go");
            ASSERT_TRUE(RunUntil([] { return CanPress("Request/Go"); }));
            EXPECT_THAT(Text("Request/Text"), HasSubstr("did not finish"));
            EXPECT_FALSE(DownloadManager::Instance()->IsBundleCached(file));
            EXPECT_FALSE(CanPress("Mission/Start"));
            EXPECT_EQ(Energy(), 20);

            map->ChangeRegion(1, false);
            EXPECT_TRUE(RunUntil([] { return CanPress("Mission/Start"); }));
            map->ChangeRegion(2, false);
            ASSERT_TRUE(RunUntil([] { return CanPress("Request/Go"); }));
            Serve(file);
            Serve(TrollBundle);
            TakeLog();
        }
    }

    Press("Request/Go");
    ASSERT_TRUE(RunUntil([] { return CanPress("Mission/Start"); }));
    map->StartMissionOk(true);
    PlayLoadedBattle();
    EXPECT_EQ(Scenes::CurrentName(), "EVR_Prison_001");
    EXPECT_EQ(Energy(), 18);
}

ZombieModel KindOf(const ConfigMissionRecord& group, const ConfigZombie& zombies) {
    return static_cast<ZombieModel>(zombies.GetZombieRecord(group.IDZombie)->zombieType);
}

/// Bats and crawlers come by routes, whose numbers stand where other rows have a spawn point.
bool ComesByRoute(const ConfigMissionRecord& group) {
    const ZombieModel kind = KindOf(group, *ConfigManager::instance()->configZombieRegion());
    return kind == ZombieModel::Desmodus || kind == ZombieModel::CrawlCeiling;
}

int StandInWave(const BattleConfig& battle, int wave) {
    int stand = battle.PlayerPos;
    for (const auto& move : ConfigManager::instance()->configPlayerMoving()->GetConfigsById(battle.PlayerMoveId))
        if (move->Wave <= wave) stand = move->PlayerPos;
    return stand;
}

const SceneObject& RootOfScene(std::size_t sceneIndex) {
    return Resources::Get<SceneTemplate>(SceneList::PathOf(SceneList::Read().at(sceneIndex).name))->Root();
}

std::vector<Ref<SceneObject>> SpawnPointsOf(std::size_t sceneIndex) {
    return RootOfScene(sceneIndex).Below<Gameplay>(Which::Any)->zombieSpawnPoints;
}

TEST(ShippedWaves, ComeOnlyFromWhereTheirStandCanTurnTo) {
    BootToTitleMenu();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    for (const Row<BattleConfig> battle : tables->configBattleRegion(RegionMissionType::Main)->records) {
        const std::uint16_t scene = tables->configPosition()->GetConfigByID(battle->idPosition)->idScene;
        const std::vector<Ref<SceneObject>> points = SpawnPointsOf(scene);
        const Rows<ConfigMissionRecord> groups = tables->configMissionRegion()->GetConfigByMission(battle->missionID);
        EXPECT_FALSE(groups.empty()) << "battle " << battle->battleInfoID;
        for (const Row<ConfigMissionRecord> group : groups) {
            if (ComesByRoute(*group)) continue;
            SCOPED_TRACE(
                fmt::format("battle {}, wave {}, point {}", battle->battleInfoID, group->Wave, group->Position));
            const auto stand = tables->configPlayerPos()->GetConfigBySceneId(scene, StandInWave(*battle, group->Wave));
            ASSERT_TRUE(stand);
            ASSERT_LT(group->Position, points.size());
            const Vec3 way = points[group->Position]->Position() - stand->position();
            const float heading = glm::degrees(std::atan2(way.x, way.z));
            EXPECT_EQ(HoldAngle(heading, stand->RotateMinX, stand->RotateMaxX), heading);
        }
    }
}

/// The names of a scene's spawn points from which no way leads to the player while its doors and fences stand.
std::vector<std::string> ShutInPointsOf(std::uint16_t scene) {
    const Ref<SceneObject> ground = Scenes::Make("Ground");
    for (const std::string_view part : {"Solids", "SpawnPoints"}) Scenes::Copy(RootOfScene(scene).Child(part), ground);
    NavMesh::BuildAnew();
    const Vec3 eye = ConfigManager::instance()->configPlayerPos()->GetConfigBySceneId(scene, 0)->position();

    const Ref<NavAgent> scout = Scenes::Make("Scout", ground)->Add<NavAgent>();
    std::vector<std::string> shutIn;
    for (const Ref<SceneObject> point : SpawnPointsOf(scene)) {
        scout->PlaceAt(point->Position());
        scout->GoTo(eye - Axis::Up * TargetPositionZombie::PlayerHeight);
        NavAgent::StepAll();
        if (scout->Way() != WayState::Whole) shutIn.push_back(point->name);
    }
    ground->Destroy();
    RunFrames(1);
    return shutIn;
}

// Boomers and scientists break nothing: out of sight behind a door, one would keep its wave open for ever. From a point
// for long-range attacks a scientist throws, and is in sight.
TEST(ShippedWaves, ShutNoBoomerOrScientistIn) {
    BootToTitleMenu();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    std::map<std::uint16_t, std::vector<std::string>> shutIn;
    const auto check = [&](std::uint16_t scene, const auto& groups, const ConfigZombie& zombies) {
        for (const Row<ConfigMissionRecord> group : groups) {
            const ZombieModel kind = KindOf(*group, zombies);
            if (kind != ZombieModel::Boomer && kind != ZombieModel::Scientist) continue;
            const Ref<SceneObject> point = SpawnPointsOf(scene).at(group->Position);
            if (kind == ZombieModel::Scientist && point->Get<ZombiePlacement>()->longRangeAttack) continue;
            if (!shutIn.contains(scene)) shutIn[scene] = ShutInPointsOf(scene);
            EXPECT_THAT(shutIn[scene], Not(Contains(point->name)))
                << "scene " << scene << ", mission " << group->Mission << ", wave " << group->Wave;
        }
    };

    for (const Row<BattleConfig> battle : tables->configBattleRegion(RegionMissionType::Main)->records)
        check(tables->configPosition()->GetConfigByID(battle->idPosition)->idScene,
              tables->configMissionRegion()->GetConfigByMission(battle->missionID), *tables->configZombieRegion());
    check(NumberOf(SceneID::RailRoad), tables->configEndlessMission()->records, *tables->configZombie());
    // The scout does notice doors.
    EXPECT_THAT(shutIn[NumberOf(SceneID::RailRoad)], ElementsAre("Shed", "Depot", "Fence"));
    // Behind the lanes' fences no way leads round the houses either: whoever took it would be out of sight for long.
    EXPECT_THAT(shutIn[NumberOf(SceneID::Slum)], IsSupersetOf({"SluiceLane", "MarketLane"}));
}

}  // namespace
}  // namespace game
