#pragma once

#include <vector>

#include "engine/drawing/Material.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Renderer;
}

namespace game {

class ZombieBase;

/// Eats a dead zombie's meshes away and then despawns it. A death clip may start it by name.
class ZombieDissolve : public Component {
public:
    Ref<ZombieBase> zombieRoot;
    float m_fDestruktionSpeed = 0.4f;  ///< the share that goes in a second; at 0.7 the zombie is gone

    void Dissolve();

    static void Describe(ClassList<ZombieDissolve>& it);

private:
    /// A mesh that is dissolving, and what it wears in life.
    struct Dissolving {
        Ref<Renderer> renderer;
        std::vector<Held<Material>> materials;
    };

    void OnFrame() override;
    void Finish();

    std::vector<Dissolving> meshes;
    float m_fTime = 0;
    bool isNeedUpdate = false;
};

}  // namespace game
