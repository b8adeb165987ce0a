#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/cloud/GPGSManager.hpp"

namespace game {

RegionManager& ZSystem::regionManager() {
    if (!_regionManager) {
        // Stored first: its `Init` reads tables, which ask it for the kind of mission.
        _regionManager = std::make_shared<RegionManager>();
        _regionManager->Init();
    }
    return *_regionManager;
}

GPGSManager& ZSystem::gPGSManager() {
    if (!_gPGSManager) _gPGSManager = std::make_shared<GPGSManager>();
    return *_gPGSManager;
}

}  // namespace game
