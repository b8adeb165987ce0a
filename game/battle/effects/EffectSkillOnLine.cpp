#include "game/battle/effects/EffectSkillOnLine.hpp"

#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"

namespace game {

void EffectSkillOnLine::PlayEffect(Ref<SceneObject> from, Ref<SceneObject> to, float seconds) {
    constexpr float SecondsOfEmptyLink = 1;
    goNode1 = from;
    goNode2 = to;
    const std::string& path =
        ConfigManager::instance()->configSkillSpAbEff()->GetSkillSpAbEff(Skill_Type::Lightning, StepSkill::Step5);
    if (from && to) effect = EffectPoolManager::instance()->SpawnEff(path, Middle());
    Object().DestroyAfter(effect ? seconds : SecondsOfEmptyLink);
}

void EffectSkillOnLine::OnFrame() {
    if (effect && goNode1 && goNode2) effect->SetPosition(Middle());
}

void EffectSkillOnLine::OnDestroy() {
    if (EffectPoolManager::IsInstanceValid()) EffectPoolManager::instance()->DeSpawnEff(effect);
}

}  // namespace game
