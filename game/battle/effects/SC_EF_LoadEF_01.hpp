#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Template;
}  // namespace engine

namespace game {

/// A scripted sequence, such as a boss's death: a clip, two effects and an object that is hidden. Each may be left
/// out, and each comes after its own delay in seconds.
class SC_EF_LoadEF_01 : public Component {
public:
    bool startFlag = false;  ///< raise it to play the sequence once

    Ref<SceneObject> clipObject;
    std::string clipName;
    float DelayAnimation = 0;

    Ref<Template> Effect1;
    bool shrinksAway = true;  ///< its own object goes out of sight as that comes, as a boss does; scenery does not
    Ref<SceneObject> PosEffect1;
    Vec3 RandomPosEf;  ///< how far to each side of that it may come
    float DelayEffect1 = 0;

    Ref<SceneObject> hideObject;
    float DelayDeactive = 0;

    Ref<Template> Effect2;
    Ref<SceneObject> PosEffect2;
    float DelayEffect2 = 0;

    static void Describe(ClassList<SC_EF_LoadEF_01>& it);

private:
    void OnStart() override { startFlag = false; }
    void OnFrame() override;

    Routine PlayClip();
    Routine ShowFirstEffect();
    Routine Hide();
    Routine ShowSecondEffect();
};

}  // namespace game
