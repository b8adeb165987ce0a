#include "game/battle/zombies/bosses/snake/ZombieGiantSnakeHead.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/Rada.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/bosses/snake/ZombieGiantSnake.hpp"
#include "game/hub/sound/SoundManager.hpp"

namespace game {
namespace {

constexpr std::string_view MarkTemplate = "Prefab/Zombie/Zombie_MarkPoint";
constexpr std::string_view PoisonTemplate = "Prefab/ObjectThrow/Z_Boss_Butcher_Attack_Poison";
constexpr std::string_view DeathEffect = "Effects/Ef_ZombieBoomExplosion_01";

constexpr float MarkScale = 3.2f;
constexpr int ClipVariants = 2;
constexpr int HitsThatAnAttackWithstands = 1;
constexpr float ShortestPreviewPause = 1, LongestPreviewPause = 3;

// Rising and the strike itself have no state of their own: the head stays hidden, or attacking, through them.
constexpr AnimatorName HeadStates[] = {
    {"Idle_1", ZombieState::Idle},      {"Idle_2", ZombieState::Idle}, {"Die_1", ZombieState::Dead},
    {"Die_2", ZombieState::Dead},       {"Behit", ZombieState::BeHit}, {"Pre-attack", ZombieState::Attack},
    {"GetOff", ZombieState::ClimbDown},
};

}  // namespace

void ZombieGiantSnakeHead::Describe(ClassList<ZombieGiantSnakeHead>& it) {
    FIELDS(anim);
    METHODS(OnHit);
}

void ZombieGiantSnakeHead::Begin(Ref<ZombieGiantSnake> owner, int share, bool show) {
    snake = owner;
    hp = share;
    isPreview = show;
    isDying = false;
    sm.Begin(anim);
    if (!isPreview) return PrepareForBattle();

    sm.Handle(ZombieState::Idle, this, &ZombieGiantSnakeHead::StateIdlePreview);
    SetState(ZombieState::Idle);
}

void ZombieGiantSnakeHead::PrepareForBattle() {
    sm.Handle(ZombieState::ClimbDown, this, &ZombieGiantSnakeHead::StateHide);
    sm.Handle(ZombieState::Idle, this, &ZombieGiantSnakeHead::StateIdle);
    sm.Handle(ZombieState::Attack, this, &ZombieGiantSnakeHead::StateAttack);
    sm.Handle(ZombieState::BeHit, this, &ZombieGiantSnakeHead::StateBeHit);
    sm.Handle(ZombieState::Dead, this, &ZombieGiantSnakeHead::StateDead);

    for (const Ref<ZombiePartDetectOnHit> part : Object().AllBelow<ZombiePartDetectOnHit>(Which::Any))
        colliders[part->part] = part;
    if (!mark_point) mark_point = Scenes::CopySwitchedOff(Resources::Get<Template>(MarkTemplate), Object());
    mark_point->SetLocalScale(MarkScale);
    poison.Fill(PoisonTemplate, 1);
}

void ZombieGiantSnakeHead::OnFrame() {
    if (!snake) return;
    sm.Follow(HeadStates);
    sm.Update(Clock::FrameTime());
}

// What it asks of its animator

void ZombieGiantSnakeHead::RandomAnim() {
    anim->Set("PrimaryAnim", Random::Shared().Below(ClipVariants));
    anim->Set("SecondaryAnim", Random::Shared().Below(ClipVariants));
}

void ZombieGiantSnakeHead::SetState(ZombieState state) {
    RandomAnim();
    anim->Set("State", NumberOf(state));
}

void ZombieGiantSnakeHead::setAttack() {
    RandomAnim();
    anim->Trigger("Attack");
}

void ZombieGiantSnakeHead::setBeHit() {
    RandomAnim();
    anim->Trigger("BeHit");
}

void ZombieGiantSnakeHead::setDead() {
    PlaceMark();
    EffectPoolManager::instance()->SpawnEff(DeathEffect, mark_point->Position() - Axis::Up);
    RandomAnim();
    anim->Trigger("Dead");
}

void ZombieGiantSnakeHead::UpdateSpeed() { anim->speed = snake->moveSpeed; }

// Hits, by it and on it

void ZombieGiantSnakeHead::OnHit(const std::string& attack) {
    if (isPreview || snake->isDead()) return;
    if (attack == "hit") snake->AttackDone();
    if (attack == "poison") ShootPoison();
}

void ZombieGiantSnakeHead::ShootPoison() {
    poison.TakeUp(*snake, Part(ZombiePart::Head)->Object());
    SoundManager::instance()->PlayAudio2D(EffectID::fire_explosion);
    poison.Throw(*snake);
}

bool ZombieGiantSnakeHead::Owns(Ref<ZombiePartDetectOnHit> part) const {
    const auto own = colliders.find(part->part);
    return own != colliders.end() && own->second == part;
}

void ZombieGiantSnakeHead::TakeHit(ZombiePart part, int dam) {
    hp -= dam;
    if (part == ZombiePart::BodyBelow) --knockback;
}

void ZombieGiantSnakeHead::checkHpToDead() {
    if (hp < 1 && !std::exchange(isDying, true)) setDead();
}

void ZombieGiantSnakeHead::setCollider(bool on) {
    for (const auto& [part, collider] : colliders) {
        if (collider->fastCollider) collider->fastCollider->isActive = on;
    }
}

void ZombieGiantSnakeHead::PlaceMark() {
    mark_point->SetPosition(Part(ZombiePart::BodyBelow)->fastCollider->colliderNodes.at(0).GetWorldCenter());
    if (const Ref<Camera> camera = Camera::Primary()) mark_point->SetForward(camera->Object().Forward());
}

// Its states

void ZombieGiantSnakeHead::StateHide(Phase phase) {
    if (phase != Phase::Update) setCollider(phase == Phase::Exit);
}

void ZombieGiantSnakeHead::StateIdle(Phase phase) {
    if (phase == Phase::Update) checkHpToDead();
}

void ZombieGiantSnakeHead::StateAttack(Phase phase) {
    switch (phase) {
    case Phase::Enter:
        knockback = HitsThatAnAttackWithstands;
        mark_point->SetOn(true);
        PlaceMark();
        Radar()->CreateRadaEffect(mark_point, 0);
        return;
    case Phase::Update:
        checkHpToDead();
        PlaceMark();
        if (knockback < 0) setBeHit();
        return;
    case Phase::Exit:
        mark_point->SetOn(false);
        anim->ClearTrigger("BeHit");
        return;
    }
}

void ZombieGiantSnakeHead::StateBeHit(Phase phase) {
    if (phase == Phase::Update) checkHpToDead();
    if (phase == Phase::Exit) anim->Set("State", NumberOf(ZombieState::ClimbDown));
}

void ZombieGiantSnakeHead::StateDead(Phase phase) {
    if (phase == Phase::Enter) setCollider(false);
}

void ZombieGiantSnakeHead::StateIdlePreview(Phase phase) {
    switch (phase) {
    case Phase::Enter: timer = Random::Shared().Real(ShortestPreviewPause, LongestPreviewPause); return;
    case Phase::Update:
        timer -= sm.deltaTime();
        if (timer <= 0) setAttack();
        return;
    case Phase::Exit: anim->ClearTrigger("Attack"); return;
    }
}

}  // namespace game
