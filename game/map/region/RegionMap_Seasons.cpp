#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/services/TrackingManager.hpp"

namespace game {

void RegionMap::ReopenSeasonScreen() { PENDING("opens World Ops or PvP again after one of their battles"); }

void RegionMap::UpdateWorldOpsStatus() { PENDING("notices the end of the World Ops season"); }

void RegionMap::UpdatePvPStatus() { PENDING("notices the end of the PvP season"); }

void RegionMap::CheckWorldOpsRewards() { PENDING("queues the popup with the World Ops season's rewards"); }

void RegionMap::CheckPvPRewards() { PENDING("queues the popup with the PvP season's rewards"); }

void RegionMap::OpenPopupRegisterWO(Handler<> /*loginAction*/) { PENDING("asks for an alias, then logs in"); }

void RegionMap::CallOnClickWO() { PENDING("selects World Ops and opens its screen"); }

void RegionMap::CallOnClickPVP() { PENDING("acts as a tap on the PvP icon"); }

void RegionMap::StartMissionOk_PVP() { PENDING("fetches the guns of the PvP loadout and starts the matching"); }

void RegionMap::StartBattlePVP() {
    constexpr int ArenaMission = 2002;
    ZSystem::instance()->regionManager().StartMission(ArenaMission, RegionMissionType::PvP);
    TrackingManager::LogStartMission("PvP", ArenaMission, GetCurMissionId(), TrackingManager::AllDashboards);
}

}  // namespace game
