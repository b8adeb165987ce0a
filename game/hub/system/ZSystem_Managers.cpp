#include "game/battle/scene/AutoPlay.hpp"
#include "game/battle/zombies/animation/AnimationLoader.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/WorldOpsManager.hpp"

namespace game {
namespace {

template <class Manager>
Manager& MadeOnce(std::shared_ptr<Manager>& held) {
    if (!held) held = std::make_shared<Manager>();
    return *held;
}

/// Held before its `Init`, which reads tables that may ask for the manager again.
template <class Manager>
Manager& InitialisedOnce(std::shared_ptr<Manager>& held) {
    if (!held) MadeOnce(held).Init();
    return *held;
}

}  // namespace

RegionManager& ZSystem::regionManager() {
    MadeOnce(_regionManager).Init();
    return *_regionManager;
}

WorldOpsManager& ZSystem::worldOpsManager() { return InitialisedOnce(_worldopsmanager); }

PvPManager& ZSystem::pvpManager() { return InitialisedOnce(_pvpmanager); }

AutoPlay& ZSystem::autoPlay() { return MadeOnce(_autoplay); }

GPGSManager& ZSystem::gPGSManager() { return MadeOnce(_gPGSManager); }

AnimationLoader& ZSystem::animLoader() { return MadeOnce(_animLoader); }

}  // namespace game
