#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Drawable;
class Particles;
}  // namespace engine

namespace game {

/// The rings that build up along the sonic gun after a shot, one in each step.
class EF_GunRing_01 : public Component {
public:
    Ref<Particles> MainPar;              ///< in its own space; its object's scale is the unit of the rings
    std::vector<Ref<SceneObject>> Poss;  ///< the points of one ring
    Ref<Drawable> Enagy;                 ///< glows brighter with each ring; may be none
    float speed = 0.1f;                  ///< seconds of a step
    int ParCount = 20;                   ///< rings
    float ParDistance = 0.01f;           ///< between two
    int delay = 5;                       ///< steps before the first

    bool testPlay = false;  ///< in its next frame it clears the rings and plays

    void Play();

    static void Describe(ClassList<EF_GunRing_01>& it);

private:
    void OnStart() override;
    void OnFrame() override;
    void Step();
    void EmitRing();
    void SetGlow(float brightness);

    bool playing = false;
    float timeDelta = 0;  ///< seconds since the last step
    int tempCount = 0;    ///< rings so far; below 0 during the delay
};

}  // namespace game
