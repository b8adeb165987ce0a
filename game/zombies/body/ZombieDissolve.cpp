/*
 * Swaps a dead zombie's materials for the dissolve material, raises `_Amount` frame by frame and
 * despawns the zombie past the threshold. `Dissolve` stores the original materials, `OnFrame`
 * advances the time, and `Finish` restores everything when `OnZombieInit` is raised.
 */
#include "game/zombies/body/ZombieDissolve.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Renderer.hpp"
#include "game/zombies/ZombieBase.hpp"
#include "game/zombies/body/ZombieModelData.hpp"

namespace game {
namespace {

// At the default speed of 0.4 a second, the time passes 0.7 after about 1.75 seconds.
constexpr float AllDissolved = 0.7f;

}  // namespace

void ZombieDissolve::Describe(ClassList<ZombieDissolve>& it) {
    FIELDS(zombieRoot, m_fDestruktionSpeed);
    METHODS(Dissolve);
}

void ZombieDissolve::Dissolve() {
    if (isNeedUpdate) return;
    for (const Ref<SceneObject> mesh : zombieRoot->skinnedMesh) {
        const Ref<Renderer> renderer = mesh->Get<Renderer>();
        meshes.push_back({renderer, std::move(renderer->materials)});
        renderer->materials.assign(1, ZombieModelData::instance()->_materialDissolve());
    }
    isNeedUpdate = true;
    // A zombie that is taken back earlier must not melt in its next life.
    zombieRoot->OnZombieInit.AddOnce(this, &ZombieDissolve::Finish);
}

void ZombieDissolve::OnFrame() {
    if (!isNeedUpdate) return;
    m_fTime += Clock::FrameTime() * m_fDestruktionSpeed;
    if (m_fTime > AllDissolved || zombieRoot->isDespawned) {
        // Cleared first, so that `Despawn` is asked for once. The stored materials wait for
        // `Finish`.
        isNeedUpdate = false;
        return zombieRoot->Despawn(false);
    }
    for (const Dissolving& mesh : meshes) mesh.renderer->ownValues.SetNumber("_Amount", m_fTime);
}

void ZombieDissolve::Finish() {
    for (Dissolving& mesh : meshes) mesh.renderer->materials = std::move(mesh.materials);
    meshes.clear();
    m_fTime = 0;
    isNeedUpdate = false;
}

}  // namespace game
