#include "game/framework/GlobalData.hpp"

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Scenes.hpp"

namespace game {
namespace {

Static<OrderedMap<std::string, Ref<SceneObject>>> cache;

}  // namespace

void GlobalData::Clear() { cache->Clear(); }

void GlobalData::OnCreate() {
    Ref<SceneObject>& first = (*cache)[Object().name];
    if (first) {
        Log::Warning("Object [{}] exists. Destroy new one", Object().name);
        Object().DestroyNow();
        return;
    }
    first = Object();
    Scenes::Keep(first);
}

}  // namespace game
