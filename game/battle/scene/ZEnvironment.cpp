#include "game/battle/scene/ZEnvironment.hpp"

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/ControlDynamicObject.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigEnvironmentPosition.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/quests/EventQuestManager.hpp"

namespace game {
namespace {

constexpr float SecondsOfBurstEventObject = 4.25f;

int PresentScene() { return static_cast<int>(ZSystem::instance()->curSceneID); }

}  // namespace

void ZEnvironment::Describe(ClassList<ZEnvironment>& it) { FIELDS(environmentPool, itemPrefabs); }

// ---- Placing

void ZEnvironment::CreateEnvironment() {
    if (const auto row = ConfigManager::instance()->configEnvironmentPosition()->GetRadomPosition(PresentScene()))
        CreateEnvironment(row->typeEnviroment, row->position);
}

void ZEnvironment::CreateEnvironment(std::uint16_t id) {
    if (const auto row = ConfigManager::instance()->configEnvironmentPosition()->GetConfigById(id))
        CreateEnvironment(row->typeEnviroment, row->position);
}

void ZEnvironment::CreateEventObject() {
    const Ref<LazyEventController> event = ZSystem::instance()->lazyEventController;
    if (!event || !event->isValidEventTimeAndDownloadDone() || !event->HaveQuestShotEventObject()) return;
    const Row<ConfigEnvironmentPosition> positions = event->configEventObjectPos();
    const auto row = positions ? positions->GetRadomPosition(PresentScene()) : nullptr;
    if (!row) return;
    row->ParseData();
    CreateEnvironment(row->typeEnviroment, row->position);
}

void ZEnvironment::CreateEnvironment(eEnvironment value, const Vec3& pos) {
    const Quat heading = AroundAxis(static_cast<float>(Random::Shared().Below(360)), Axis::Up);
    if (const Ref<SceneObject> item = SpawnItem(static_cast<int>(value), pos, heading))
        item->Get<ControlDynamicObject>()->Init(eDynamicObject::Environment);
}

Ref<SceneObject> ZEnvironment::SpawnItem(int index, const Vec3& position, const Quat& rotation) {
    if (!environmentPool || index < 0 || index >= std::ssize(itemPrefabs)) return nullptr;
    const Ref<SceneObject> item = environmentPool->Spawn(At(itemPrefabs, index), position, rotation);
    if (const Ref<ZombiePartDetectOnHit> part = item->Get<ZombiePartDetectOnHit>()) {
        part->Init();
        fastColliderSpawned.push_back(part->fastCollider);
    }
    return item;
}

// ---- Bursting and taking back

void ZEnvironment::DestroyEnvironment(Ref<SceneObject> environment, eTypeDynamicObject typeDynamicObject) {
    const Ref<ZSystem> hub = ZSystem::instance();
    switch (typeDynamicObject) {
    case eTypeDynamicObject::EventObject:
        SoundManager::instance()->PlayAudio2D(EffectID::Firework_Lunarnewyear);
        Run(Despawn(environment, SecondsOfBurstEventObject));
        break;
    case eTypeDynamicObject::LiquidNitrogen:
        hub->player->UseNovaSpAb(environment->Position());
        Despawn(environment);
        break;
    case eTypeDynamicObject::FuelTank:
        SoundManager::instance()->PlayAudio2D(EffectID::Grenades_Explose);
        hub->player->UseFireEnvirSpAb(environment->Position());
        Despawn(environment);
        break;
    default: return;
    }
    // Quests know these objects by the number of their kind.
    hub->eventQuestManager->Counter(EventQuestType::Destroy, 1, static_cast<int>(typeDynamicObject));
}

void ZEnvironment::Despawn(Ref<SceneObject> obj) {
    if (!environmentPool || !obj) return;
    std::erase(fastColliderSpawned, obj->Get<FastCollider>());
    environmentPool->Return(obj);
}

Routine ZEnvironment::Despawn(Ref<SceneObject> obj, float time) {
    co_await Seconds(time);
    Despawn(obj);
}

void ZEnvironment::DespawnAll() {
    StopRoutines();
    fastColliderSpawned.clear();
    if (environmentPool) environmentPool->ReturnAll();
}

bool ZEnvironment::StillHaveObjectOnMap() const { return environmentPool && !environmentPool->Out().empty(); }

}  // namespace game
