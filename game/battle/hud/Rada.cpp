#include "game/battle/hud/Rada.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/hud/RadaObjectController.hpp"

namespace game {
namespace {

constexpr int MarkersMadeAhead = 15;

}  // namespace

void Rada::Describe(ClassList<Rada>& it) { FIELDS(radaPool, itemPrefab); }

void Rada::OnStart() { radaPool->Prepare(itemPrefab, MarkersMadeAhead); }

Ref<RadaObjectController> Rada::CreateRadaEffect(Ref<SceneObject> zombie, float despawnTimer) {
    const Ref<RadaObjectController> marker =
        radaPool->Spawn(itemPrefab, Object().Position())->Get<RadaObjectController>();
    marker->Init(zombie, despawnTimer);
    return marker;
}

void Rada::Despawn(Ref<SceneObject> marker) { radaPool->Return(marker); }

}  // namespace game
