#pragma once

#include "engine/drawing/Material.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Renderer;
}

namespace game {

class ZombieBase;

/// Eats a dead zombie's meshes away and then despawns it. `ZombieBase` starts it for a body that cannot stay, and a
/// death clip may start it by name.
class ZombieDissolve : public Component {
public:
    Ref<ZombieBase> zombieRoot;        ///< that of its own object, unless the template names another
    float m_fDestruktionSpeed = 0.4f;  ///< the share that goes in a second; at 0.7 the zombie is gone

    void Dissolve();
    /// Seconds from there to the despawn.
    float Duration() const;

    static void Describe(ClassList<ZombieDissolve>& it);

private:
    /// A mesh that is dissolving, and how many of `worn` it wears in life.
    struct Dissolving {
        Ref<Renderer> renderer;
        std::size_t wornCount;
    };

    void OnCreate() override;
    void OnFrame() override;
    void Finish();

    RecycledVector<Dissolving> meshes;
    Materials worn;  ///< one mesh after the other
    float m_fTime = 0;
    bool isNeedUpdate = false;
};

}  // namespace game
