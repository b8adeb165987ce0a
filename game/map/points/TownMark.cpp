#include "game/map/points/TownMark.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"

namespace game {

void TownMark::Describe(ClassList<TownMark>& it) {
    FIELDS(region, marker, sign, zone);
    METHODS(Enter);
}

void TownMark::Enter() { ControlMap2D::instance()->EnterTown(region); }

void TownMark::OnFrame() {
    const bool isOpen = region <= RegionMap::GetLastestUnlockedRegionId();
    const int specialOp = isOpen ? std::max(RegionManager::GetCurProgress(region, RegionMissionType::Special), 1) : 0;
    if (shownAt != specialOp) ShowAt(specialOp);
}

void TownMark::ShowAt(int specialOp) {
    shownAt = specialOp;
    const auto specialOps =
        ConfigManager::instance()->configRegionMission()->GetConfigByRegion(region, RegionMissionType::Special);
    const bool isCleared = specialOp > static_cast<int>(specialOps.size()), isInfested = specialOp > 0 && !isCleared;
    marker->SetSpriteName(isInfested ? "marker" : isCleared ? "marker-cleared" : "marker-closed");
    sign->SetSpriteName(isInfested ? "biohazard" : isCleared ? "check" : "lock");
    zone->SetAlpha(isInfested ? 1.f : 0.f);
}

}  // namespace game
