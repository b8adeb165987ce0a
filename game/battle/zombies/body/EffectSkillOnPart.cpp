#include "game/battle/zombies/body/EffectSkillOnPart.hpp"

#include <algorithm>
#include <array>

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigSkillSpAbEff.hpp"

namespace game {
namespace {

/// The objects that are the middle of some kind's body.
constexpr std::array<std::string_view, 6> TrunkNames{"Bip001 Spine1",         "ZM_Eff_Fly",    "Boomer_FastCollider",
                                                     "Desmodus_FastCollider", "Bip002 Spine2", "ToadHead_FastCollider"};

bool ShowsOnTrunkAlone(Skill_Type type) {
    using enum Skill_Type;
    return type == Fire || type == Ice || type == FireEnvir || type == FireMiniGrenade;
}

}  // namespace

void EffectSkillOnPart::Describe(ClassList<EffectSkillOnPart>& it) { FIELDS(isCanEffIce); }

void EffectSkillOnPart::OnStart() {
    if (std::ranges::count(TrunkNames, Object().name) > 0) isCanEffIce = true;
}

void EffectSkillOnPart::PlayEffect(Skill_Type type, float size) {
    if (ShowsOnTrunkAlone(type) && !isCanEffIce) return;
    Ref<SceneObject>& effect = dicGOEff[type];
    if (!effect) {
        const std::string& path =
            ConfigManager::instance()->configSkillSpAbEff()->GetSkillSpAbEff(type, StepSkill::Step4);
        if (!path.empty()) effect = EffectPoolManager::instance()->SpawnEff(path, Object().Position());
        if (!effect) return;
    }
    effect->PutUnder(Object());
    effect->SetLocalPosition({});
    effect->SetLocalScale(1);
    if (const Ref<Particles> particles = effect->Get<Particles>()) particles->size = size;
    effect->SetTreeOn(true);
}

void EffectSkillOnPart::StopEffect(Skill_Type type) {
    const auto kept = dicGOEff.find(type);
    if (kept != dicGOEff.end() && kept->second) kept->second->SetOn(false);
}

void EffectSkillOnPart::StopEffect() {
    for (const auto& [type, effect] : dicGOEff) StopEffect(type);
}

}  // namespace game
