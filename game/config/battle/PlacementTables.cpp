/*
 * Loads the tables that say where things stand or move in a battle: surroundings, gifts,
 * decorations, victims, fences and the player. Each table builds its indexes in OnDataLoaded, and
 * some also fill fields there that are no columns, so lookups belong after loading. Most getters
 * just search an index, but the random positions of surroundings and gifts come from pools per
 * scene that shrink with each draw and are kept between calls. The player's positions are found by
 * scene and index together, through one combined key.
 */
#include "engine/core/ClassList.hpp"
#include "game/config/LogRecord.hpp"
#include "game/config/battle/ConfigDecor.hpp"
#include "game/config/battle/ConfigEnvironmentPosition.hpp"
#include "game/config/battle/ConfigFence.hpp"
#include "game/config/battle/ConfigGiftPosition.hpp"
#include "game/config/battle/ConfigGiftRoute.hpp"
#include "game/config/battle/ConfigOBRandomScene.hpp"
#include "game/config/battle/ConfigPlayerMoving.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/battle/ConfigSceneRotate.hpp"
#include "game/config/battle/ConfigSwitchDirection.hpp"
#include "game/config/battle/ConfigVictim.hpp"
#include "game/config/battle/ConfigVictimOnMap.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

/// Takes a random point out of a scene's pool, which `allPoints` fills anew once it is used up.
template <class Point, class AllPoints>
Row<Point> TakeFromPool(Rows<Point>& pool, AllPoints allPoints) {
    // The pool is a reference into the table's own store, so what is taken here stays taken for
    // later calls. A scene's first draw finds it empty and fills it, just as the draw after a
    // finished round does.
    if (pool.empty()) pool = allPoints();
    // Still empty after filling means that the scene has no points at all. The check must come
    // before the draw, which would otherwise ask for a number below -1.
    if (pool.empty()) return nullptr;

    // The last point stays out of the draw: it ends each round.
    const auto drawn = pool.begin() + ZSystem::instance()->random.Below(static_cast<int>(pool.size()) - 1);
    // The row is copied out first because erasing makes the iterator invalid. With points A, B and
    // C, the first draw takes A or B, the second the other one, and the third C; that last draw
    // asks for Below(0) and relies on getting 0.
    const Row<Point> point = *drawn;
    pool.erase(drawn);
    return point;
}

// The scene fills the upper 32 bits and the index the lower, so two places never share a key:
// scene 3 with index 2 gives 3 * 4294967296 + 2 = 12884901890. Widening before the shift matters,
// since an int of 32 bits could not hold the result.
constexpr std::int64_t PlaceKey(int scene, int index) { return (std::int64_t{scene} << 32) + index; }

}  // namespace

void ConfigEnvironmentPositionRecord::Describe(ClassList<ConfigEnvironmentPositionRecord>& it) {
    FIELDS(ID, IDScene, pX, pY, pZ, iTypeEnviroment);
}

// Copies the three columns into one vector and takes over the kind only if it lies from FuelTank
// to EventObject. With another number typeEnviroment keeps the value it had, so a new kind outside
// that range needs this check widened.
void ConfigEnvironmentPositionRecord::ParseData() {
    position = {pX, pY, pZ};
    const auto kind = static_cast<eEnvironment>(iTypeEnviroment);
    if (kind >= eEnvironment::FuelTank && kind <= eEnvironment::EventObject) typeEnviroment = kind;
}

ConfigEnvironmentPosition::ConfigEnvironmentPosition() : KConfigDataTable("ConfigEnvironmentPosition") {}

void ConfigEnvironmentPosition::OnDataLoaded() {
    RebuildIndexField("ID");
    RebuildIndexField("IDScene");
    // The getters hand out rows as they are, so position and typeEnviroment have to be filled
    // here. The indexes can be built before this, as ParseData touches neither ID nor IDScene.
    for (const Row<ConfigEnvironmentPositionRecord> row : records) row->ParseData();
}

Row<ConfigEnvironmentPositionRecord> ConfigEnvironmentPosition::GetConfigById(int id) const { return Find("ID", id); }

Rows<ConfigEnvironmentPositionRecord> ConfigEnvironmentPosition::GetConfigByIDScene(int iDScene) const {
    return FindAll("IDScene", iDScene);
}

// No point of a scene comes twice within a round, though the last of one round may also open the
// next if the scene has just one. The result is null for a scene without points.
Row<ConfigEnvironmentPositionRecord> ConfigEnvironmentPosition::GetRadomPosition(int iDScene) {
    return TakeFromPool(temp[iDScene], [&] { return GetConfigByIDScene(iDScene); });
}

// Counts the scene's rows in the table, not what is left in its pool. This is also the length of a
// round: so many draws from a full pool give different rows before they start again.
int ConfigEnvironmentPosition::GetMaxNumberEnvironmentInScence(int IDScene) const {
    return static_cast<int>(GetConfigByIDScene(IDScene).size());
}

void ConfigGiftPositionRecord::Describe(ClassList<ConfigGiftPositionRecord>& it) { FIELDS(ID, IDScene, pX, pY, pZ); }

ConfigGiftPosition::ConfigGiftPosition() : KConfigDataTable("ConfigGiftPosition") {}

void ConfigGiftPosition::OnDataLoaded() {
    RebuildIndexField("ID");
    RebuildIndexField("IDScene");
    for (const Row<ConfigGiftPositionRecord> row : records) row->ParseData();
}

Rows<ConfigGiftPositionRecord> ConfigGiftPosition::GetConfigByIDScene(int iDScene) const {
    return FindAll("IDScene", iDScene);
}

// Gifts have pools of their own, so drawing them does not use up the points for surroundings.
Row<ConfigGiftPositionRecord> ConfigGiftPosition::GetRadomPosition(int iDScene) {
    return TakeFromPool(temp[iDScene], [&] { return GetConfigByIDScene(iDScene); });
}

void DecorRecord::Describe(ClassList<DecorRecord>& it) { FIELDS(decorID, decorName, mapID, mapName, posX, posY, posZ); }

void DecorRecord::PrintDebug() const { LogRecord(*this); }

ConfigDecor::ConfigDecor() : KConfigDataTable("ConfigDecor") {}

void ConfigDecor::OnDataLoaded() {
    RebuildIndexField("decorID");
    RebuildIndexField("mapID");
    // This pass only writes the loaded rows to the log; the lookups do not depend on it.
    for (const Row<DecorRecord> decor : records) decor->PrintDebug();
}

Row<DecorRecord> ConfigDecor::GetIDDecor(int decorID) const { return Find("decorID", decorID); }

Rows<DecorRecord> ConfigDecor::GetDecorByMapID(int mapID) const { return FindAll("mapID", mapID); }

void ConfigPlayerPositionRecord::Describe(ClassList<ConfigPlayerPositionRecord>& it) {
    // placeKey is left out because it is no column; OnDataLoaded computes it.
    FIELDS(PlayerPosId, SceneId, PosIndex, PosX, PosY, PosZ, RotateMinX, RotateMaxX, RotateMinY, RotateMaxY, PlayerY,
           SwitchL, SwitchM, SwitchR, Random);
}

ConfigPlayerPosition::ConfigPlayerPosition() : KConfigDataTable("ConfigPlayerPosition") {}

void ConfigPlayerPosition::OnDataLoaded() {
    RebuildIndexField("PlayerPosId");
    // The keys must be set before their index is built, or it would be built on the initial 0 of
    // each row. The index is given the member itself, as there is no column of that name to go by.
    for (const Row<ConfigPlayerPositionRecord> row : records) row->placeKey = PlaceKey(row->SceneId, row->PosIndex);
    RebuildIndexField("placeKey", &ConfigPlayerPositionRecord::placeKey);
}

Row<ConfigPlayerPositionRecord> ConfigPlayerPosition::GetConfigPlayerPosRecordById(int id) const {
    return Find("PlayerPosId", id);
}

// Builds its key with the same PlaceKey as the loading code; a change to the packing in only one
// of the two places would make the search miss.
Row<ConfigPlayerPositionRecord> ConfigPlayerPosition::GetConfigBySceneId(int sceneid, int pos) const {
    return Find("placeKey", PlaceKey(sceneid, pos));
}

void PlayerMovingRecord::Describe(ClassList<PlayerMovingRecord>& it) { FIELDS(Id, Wave, SceneId, PlayerPos, Speed); }

ConfigPlayerMoving::ConfigPlayerMoving() : KConfigDataTable("ConfigPlayerMoving") {}

void ConfigPlayerMoving::OnDataLoaded() { RebuildIndexField("Id"); }

// Returns the whole set of moves; choosing the one for a wave by its Wave field is up to the
// caller.
Rows<PlayerMovingRecord> ConfigPlayerMoving::GetConfigsById(int id) const { return FindAll("Id", id); }

void ConfigVictimRecord::Describe(ClassList<ConfigVictimRecord>& it) {
    FIELDS(Id, Name, HP, Radius, Path, NameDisplayId);
}

ConfigVictim::ConfigVictim() : KConfigDataTable("ConfigVictim") {}

void ConfigVictim::OnDataLoaded() {
    RebuildIndexField("Id");
    RebuildIndexField("Name");
}

Row<ConfigVictimRecord> ConfigVictim::GetRecordById(int id) const { return Find("Id", id); }

// Searches the second index, by name, since the steps of a zombie's plan give a victim's name and
// not its number.
Row<ConfigVictimRecord> ConfigVictim::GetRecordByName(std::string_view victimName) const {
    return Find("Name", victimName);
}

void ConfigVictimOnMapRecord::Describe(ClassList<ConfigVictimOnMapRecord>& it) {
    FIELDS(Id, VictimId, Rotate, PosX, PosY, PosZ, HPBias);
}

ConfigVictimOnMap::ConfigVictimOnMap() : KConfigDataTable("ConfigVictimOnMap") {}

void ConfigVictimOnMap::OnDataLoaded() { RebuildIndexField("Id"); }

Row<ConfigVictimOnMapRecord> ConfigVictimOnMap::GetRecordById(int id) const { return Find("Id", id); }

// Searches the same Id column as GetRecordById, but returns all rows with that number, so one
// objective can have several victims placed.
Rows<ConfigVictimOnMapRecord> ConfigVictimOnMap::GetRecordByMission(int npc) const { return FindAll("Id", npc); }

void ConfigSceneRotateRecord::Describe(ClassList<ConfigSceneRotateRecord>& it) {
    FIELDS(IDScene, minX, maxX, minY, maxY, PlayerY);
}

ConfigSceneRotate::ConfigSceneRotate() : KConfigDataTable("ConfigSceneRotate") {}

void ConfigSceneRotate::OnDataLoaded() { RebuildIndexField("IDScene"); }

Row<ConfigSceneRotateRecord> ConfigSceneRotate::GetConfigSceneRotateRecordByIDScene(int IDScene) const {
    return Find("IDScene", IDScene);
}

void SwitchDirectionConfig::Describe(ClassList<SwitchDirectionConfig>& it) { FIELDS(IDMap, L, M, R); }

ConfigSwitchDirection::ConfigSwitchDirection() : KConfigDataTable("ConfigSwitchDirection") {}

void ConfigSwitchDirection::OnDataLoaded() { RebuildIndexField("IDMap"); }

Row<SwitchDirectionConfig> ConfigSwitchDirection::GetConfigByMapID(int IDMap) const { return Find("IDMap", IDMap); }

void ConfigGiftRouteRecord::Describe(ClassList<ConfigGiftRouteRecord>& it) {
    FIELDS(index, speed, alphaSpeed, timeSpawn, alphaTimeSpawn);
}

ConfigGiftRoute::ConfigGiftRoute() : KConfigDataTable("ConfigGiftRoute") {}

void ConfigGiftRoute::OnDataLoaded() { RebuildIndexField("index"); }

// Builds a new map on each call, so a caller that needs it often should keep it. Its values still
// refer to the table's own rows, and a change made through them reaches the table.
OrderedMap<int, Row<ConfigGiftRouteRecord>> ConfigGiftRoute::GetDicRecord() const {
    OrderedMap<int, Row<ConfigGiftRouteRecord>> byIndex;
    for (const Row<ConfigGiftRouteRecord> route : records) byIndex.Set(route->index, route);
    return byIndex;
}

void FenceConfig::Describe(ClassList<FenceConfig>& it) { FIELDS(idFence, HP); }

ConfigFence::ConfigFence() : KConfigDataTable("ConfigFence") {}

void ConfigFence::OnDataLoaded() { RebuildIndexField("idFence"); }

Row<FenceConfig> ConfigFence::GetFenceBygId(int idFence) const { return Find("idFence", idFence); }

void OBRandomSceneConfig::Describe(ClassList<OBRandomSceneConfig>& it) { FIELDS(tt, name); }

ConfigOBRandomScene::ConfigOBRandomScene() : KConfigDataTable("ConfigOBRandomScene", {.hasComments = true}) {}

void ConfigOBRandomScene::OnDataLoaded() { RebuildIndexField("tt"); }

// Unlike the position pools, this draws from the whole table each time, so a name can come twice
// in a row. The check for an empty table comes first because there would be no row to read; the
// draw advances the table's own generator, which is why the method is not const.
std::string ConfigOBRandomScene::GetRandomName() { return isEmpty() ? "" : RowAt(ran.Below(count()))->name; }

}  // namespace game
