#include "game/battle/zombies/body/ZombieSbApEffControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/ListBelow.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieHits.hpp"
#include "game/battle/zombies/body/EffectSkillOnPart.hpp"
#include "game/battle/zombies/body/ZombieBone.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"

namespace game {
namespace {

constexpr float SecondsBetweenTicks = 1;

bool IsBlazing(Skill_Type type) {
    return type == Skill_Type::Fire || type == Skill_Type::FireEnvir || type == Skill_Type::FireMiniGrenade;
}

AnimSkill AnimSkillOf(Skill_Type type) {
    return IsBlazing(type) || type == Skill_Type::FireSpecal ? AnimSkill::Fire : static_cast<AnimSkill>(type);
}

/// The fire ability takes a share of a boss's full health, and may kill any other zombie outright.
int FirstHitOf(const SkillSpAbConfig& ability, Skill_Type type, const ZombieBase& target) {
    if (type != Skill_Type::Fire) return ability.totalDam;
    if (ZombieBase::IsBossOrSinger(target.ZOMBIE_TYPE()))
        return Whole(static_cast<float>(ability.percentdamageonboss) / 100 * static_cast<float>(target.totalHP));
    return ability.instancekill == 1 ? target.totalHP : ability.totalDam;
}

void CountFrozenZombie() {
    QuestManager::Counter(QuestType::FreezeZombie);
    ZSystem::instance()->questManager->CheckProperty(QuestType::FreezeZombieConc, 1);
    DailyQuestManager::Counter(DailyQuestType::FreezeZombie);
}

}  // namespace

void ZombieSbApEffControl::Describe(ClassList<ZombieSbApEffControl>& it) { FIELDS(zombie); }

// ---- Setting up

void ZombieSbApEffControl::OnStart() {
    if (!zombie) zombie = Get<ZombieBase>();
    if (!zombie) return;
    zombie->OnZombieInit.AddSingle(this, &ZombieSbApEffControl::EndWithLife);
    zombie->OnZombieDestroyed.AddSingle(this, &ZombieSbApEffControl::EndWithLife);

    SceneObject& body = zombie->Object();
    if (!body.Below<EffectSkillOnPart>(Which::Active)) AddScriptEffectOnZombie(*zombie);
    const auto found = ListBelow<EffectSkillOnPart>(body, Which::Any);
    holders.assign(found.begin(), found.end());
}

void ZombieSbApEffControl::AddScriptEffectOnZombie(ZombieBase& owner) {
    using enum BonePartName;
    SceneObject& body = owner.Object();
    for (const BonePartName limb : {KneeLeft, KneeRight, ForeArmLeft, ForeArmRight}) AddScriptEffectTo(body, limb);
    if (const Ref<EffectSkillOnPart> belly = AddScriptEffectTo(body, AbdominalCenter)) belly->isCanEffIce = true;
    if (!body.Below<EffectSkillOnPart>(Which::Active)) body.Add<EffectSkillOnPart>()->isCanEffIce = true;
}

Ref<EffectSkillOnPart> ZombieSbApEffControl::AddScriptEffectTo(const SceneObject& root, BonePartName bone) {
    const Ref<SceneObject> found = ZombieBone::Find(root, bone);
    return found ? found->Add<EffectSkillOnPart>() : nullptr;
}

// ---- A running effect

void ZombieSbApEffControl::InitializeSpAb(const SkillSpAbConfig& fireSpABConfig, const Vec3& pointHit,
                                          Skill_Type _Skill_Type, bool isRagdoll, std::uint8_t freezeTime) {
    if (!zombie) return;
    BreakOff();
    skilltype = _Skill_Type;
    damPerSecond = fireSpABConfig.damPerSecond;
    timeAlive = freezeTime != 0 ? freezeTime : fireSpABConfig.timeAlive;
    IsUpdateSpab = true;

    if (skilltype == Skill_Type::Lightning)
        zombie->SetAnimationSpeed(static_cast<float>(fireSpABConfig.specialEff) / 100);
    if (skilltype == Skill_Type::Ice) zombie->FreezeZombie();
    ActiveEffect();
    zombie->BeHitSkill({.amount = FirstHitOf(fireSpABConfig, skilltype, *zombie),
                        .skill = AnimSkillOf(skilltype),
                        .point = pointHit,
                        .direction = zombie->Object().Position() - pointHit,
                        .type = skilltype,
                        .isRagdoll = isRagdoll});
    if (freezeTime != 0) CountFrozenZombie();
}

void ZombieSbApEffControl::OnFrame() {
    if (!IsUpdateSpab) return;
    elapsedTime += Clock::FrameTime();
    if (elapsedTime <= SecondsBetweenTicks) return;
    elapsedTime = 0;
    Tick();
}

void ZombieSbApEffControl::Tick() {
    if (zombie->IsInitialized() && !zombie->isDeadAlready)
        zombie->ReduceHPBySkill(AnimSkillOf(skilltype), damPerSecond);
    if (--timeAlive > 0) return;
    IsUpdateSpab = false;
    DeActiveEffect(skilltype);
}

void ZombieSbApEffControl::BreakOff() {
    DeActiveEffect();
    if (std::exchange(IsUpdateSpab, false) && skilltype == Skill_Type::Lightning) zombie->SetAnimationSpeed(1);
}

void ZombieSbApEffControl::EndWithLife() {
    BreakOff();
    elapsedTime = 0;
}

// ---- Its look

void ZombieSbApEffControl::ActiveEffect(Skill_Type type) {
    if (!zombie) return;
    const float size = zombie->Object().LocalScale().x * (IsBlazing(type) ? 2 : 1);
    for (const Ref<EffectSkillOnPart> holder : holders) {
        if (holder && holder->Object().IsActive()) holder->PlayEffect(type, size);
    }
}

void ZombieSbApEffControl::DeActiveEffect(Skill_Type type) {
    if (!zombie) return;
    zombie->UnfreezeZombie();
    if (type == Skill_Type::Lightning) zombie->SetAnimationSpeed(1);
    for (const Ref<EffectSkillOnPart> holder : holders) {
        if (holder) holder->StopEffect(type);
    }
}

void ZombieSbApEffControl::DeActiveEffect() {
    if (zombie && zombie->beingFrozen) zombie->UnfreezeZombie();
    for (const Ref<EffectSkillOnPart> holder : holders) {
        if (holder) holder->StopEffect();
    }
}

}  // namespace game
