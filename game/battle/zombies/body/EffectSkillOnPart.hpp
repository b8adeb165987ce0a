#pragma once

#include "engine/core/Recycling.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/Skill_Type.hpp"

namespace game {

/// A place on a zombie's body where the flames, ice or sparks of an ability show.
class EffectSkillOnPart : public Component {
public:
    bool isCanEffIce = false;  ///< false: it shows neither fire nor ice

    /// `size` is that of the effect's particles.
    void PlayEffect(Skill_Type type, float size);
    void StopEffect(Skill_Type type);
    void StopEffect();

    static void Describe(ClassList<EffectSkillOnPart>& it);

private:
    void OnStart() override;

    /// Each is taken from the effect pool at first use, and kept.
    RecycledMap<Skill_Type, Ref<SceneObject>> dicGOEff;
};

}  // namespace game
