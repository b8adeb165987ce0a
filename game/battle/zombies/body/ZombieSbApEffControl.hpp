#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/Skill_Type.hpp"

namespace game {

enum class BonePartName;
class EffectSkillOnPart;
struct SkillSpAbConfig;
class ZombieBase;

/// Carries an ability on a zombie: one hit at once, then one each second, while ice holds it still and lightning slows
/// it. The effect ends when its seconds are over, or with the zombie's life in the field.
class ZombieSbApEffControl : public Component {
public:
    Ref<ZombieBase> zombie;  ///< that of its own object, unless the template names another

    /// Replaces a running effect. A `freezeTime` other than 0 stands for the record's seconds, and counts for quests.
    void InitializeSpAb(const SkillSpAbConfig& fireSpABConfig, const Vec3& pointHit, Skill_Type _Skill_Type,
                        bool isRagdoll, std::uint8_t freezeTime);

    /// Only shows the look of an ability on the body.
    void ActiveEffect(Skill_Type type);
    void ActiveEffect() { ActiveEffect(skilltype); }
    // Both thaw the zombie and hide the look of one ability, or of all. The hits of a running effect go on.
    void DeActiveEffect(Skill_Type type);
    void DeActiveEffect();

    /// Gives a zombie places for the looks: knees, forearms and belly, else its own object.
    static void AddScriptEffectOnZombie(ZombieBase& owner);
    /// None when the zombie lacks that bone.
    static Ref<EffectSkillOnPart> AddScriptEffectTo(const SceneObject& root, BonePartName bone);

    static void Describe(ClassList<ZombieSbApEffControl>& it);

private:
    void OnStart() override;
    void OnFrame() override;

    void Tick();
    void BreakOff();
    void EndWithLife();

    std::vector<Ref<EffectSkillOnPart>> holders;
    Skill_Type skilltype = Skill_Type::None;
    int damPerSecond = 0;
    int timeAlive = 0;      ///< ticks to come
    float elapsedTime = 0;  ///< seconds since the last tick
    bool IsUpdateSpab = false;
};

}  // namespace game
