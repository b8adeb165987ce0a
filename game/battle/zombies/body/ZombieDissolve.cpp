#include "game/battle/zombies/body/ZombieDissolve.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Renderer.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"

namespace game {
namespace {

constexpr float AllDissolved = 0.7f;

}  // namespace

void ZombieDissolve::Describe(ClassList<ZombieDissolve>& it) {
    FIELDS(zombieRoot, m_fDestruktionSpeed);
    METHODS(Dissolve);
}

void ZombieDissolve::OnCreate() {
    if (!zombieRoot) zombieRoot = Get<ZombieBase>();
}

float ZombieDissolve::Duration() const { return AllDissolved / m_fDestruktionSpeed; }

void ZombieDissolve::Dissolve() {
    if (isNeedUpdate) return;
    for (const Ref<SceneObject> mesh : zombieRoot->skinnedMesh) {
        if (!mesh) continue;
        const Ref<Renderer> renderer = mesh->Get<Renderer>();
        Materials& materials = renderer->materials;
        meshes.push_back({renderer, materials.size()});
        worn.insert(worn.end(), materials.begin(), materials.end());
        materials.assign(1, ZombieModelData::instance()->_materialDissolve());
    }
    isNeedUpdate = true;
    // A zombie that is taken back earlier must not melt in its next life.
    zombieRoot->OnZombieInit.AddSingle(this, &ZombieDissolve::Finish);
}

void ZombieDissolve::OnFrame() {
    if (!isNeedUpdate) return;
    m_fTime += Clock::FrameTime() * m_fDestruktionSpeed;
    if (m_fTime > AllDissolved || zombieRoot->isDespawned()) {
        isNeedUpdate = false;
        return zombieRoot->ZombieDisappear();
    }
    for (const Dissolving& mesh : meshes) mesh.renderer->ownValues.SetNumber("_Amount", m_fTime);
}

void ZombieDissolve::Finish() {
    auto next = worn.begin();
    for (const Dissolving& mesh : meshes) {
        const auto end = next + static_cast<std::ptrdiff_t>(mesh.wornCount);
        if (mesh.renderer) mesh.renderer->materials.assign(next, end);
        next = end;
    }
    meshes.clear();
    worn.clear();
    m_fTime = 0;
    isNeedUpdate = false;
}

}  // namespace game
