#include "game/battle/zombies/bosses/snake/ZombieGiantSnake.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/bosses/BossFight.hpp"
#include "game/battle/zombies/bosses/snake/ZombieGiantSnakeHead.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float AppearanceSeconds = 2;
constexpr float BlastDelay = 1.5f, RemovalDelay = 6;

constexpr int HeadsAtAppearance = 5, HeadsThatRiseTogether = 3;
constexpr std::size_t HeadsSentBack[] = {1, 2};
constexpr int HealthOfPreviewHead = 100;

Ref<ZombieGiantSnakeHead> FirstLiving(const ZombieGiantSnake::Heads& heads) {
    const auto head = std::ranges::find_if(heads, [](Ref<ZombieGiantSnakeHead> each) { return each->hp > 0; });
    return head == heads.end() ? nullptr : *head;
}

}  // namespace

// Set-up and start

void ZombieGiantSnake::AttachStateManager() {
    ZSystem::instance()->boss = this;
    sm.Begin(nullptr);
    sm.Handle(ZombieState::Appear, this, &ZombieGiantSnake::StateAppear);
    sm.Handle(ZombieState::Idle, this, &ZombieGiantSnake::StateIdle);
    sm.Handle(ZombieState::Dead, this, &ZombieGiantSnake::StateDead);
}

void ZombieGiantSnake::BeginAction(AppearanceType /*appType*/) {
    SetMoveSpeed(originalSpeed);
    ShowBossBar();
    sm.Switch(ZombieState::Appear);
}

void ZombieGiantSnake::InitHeads(bool show) {
    heads = Object().AllBelow<ZombieGiantSnakeHead>(Which::Any);
    for (const Ref<ZombieGiantSnakeHead> head : heads) {
        head->Begin(this, show ? HealthOfPreviewHead : totalHP / static_cast<int>(heads.size()), show);
        OnSpeedChanged.AddSingle(head, &ZombieGiantSnakeHead::UpdateSpeed);
        if (!show) head->sm.OnStateChanged.AddSingle(this, &ZombieGiantSnake::OnHeadStateChanged);
    }
    OnZombiePartHit.AddSingle(this, &ZombieGiantSnake::OnPartHit);

    hidingHeads = heads;
    Random::Shared().Shuffle(hidingHeads);
    attackingHeads.clear();
    lastHeadGotDam = nullptr;
}

// Its states

void ZombieGiantSnake::OnFrame() {
    if (!StepSetUp()) return;
    sm.Update(Clock::FrameTime());
    UpdateHeadCollider();
    StepFrame();
}

void ZombieGiantSnake::StateAppear(Phase phase) {
    if (phase == Phase::Enter) {
        timer = AppearanceSeconds;
        TakeStartPlace(*this);
        InitHeads(false);
        for (int count = 0; count < HeadsAtAppearance; ++count) popHead();
        for (const std::size_t index : HeadsSentBack) heads.at(index)->SetState(ZombieState::ClimbDown);
    } else if (phase == Phase::Update) {
        timer -= sm.deltaTime();
        if (timer <= 0) sm.Switch(ZombieState::Idle);
    }
}

void ZombieGiantSnake::StateIdle(Phase phase) {
    if (phase == Phase::Enter) timer = 0;
    if (phase != Phase::Update) return;

    UpdateHeadHp();
    timer -= sm.deltaTime();
    if (timer <= 0) {
        StrikeWithAnyHead();
        timer = ATTACK_TIMER;
    }
    if (isDead()) sm.Switch(ZombieState::Dead);
}

void ZombieGiantSnake::StrikeWithAnyHead() {
    Random::Shared().Shuffle(attackingHeads);
    for (const Ref<ZombieGiantSnakeHead> head : attackingHeads) {
        if (head->isReadyToAttack()) return head->setAttack();
    }
}

Vec3 ZombieGiantSnake::FootPointNear(const Vec3& burst) const {
    if (attackingHeads.empty()) return FootPoint();
    const auto distance = [&](Ref<ZombieGiantSnakeHead> head) {
        return glm::distance(head->Object().Position(), burst);
    };
    return (*std::ranges::min_element(attackingHeads, {}, distance))->Object().Position();
}

void ZombieGiantSnake::StateDead(Phase phase) {
    if (phase != Phase::Enter) return;
    // Slowed by rage or ice, now or in a moment, her heads would still stand when the survivors come out.
    SetMoveSpeed(originalSpeed);
    OnSpeedChanged.Clear();
    KillAllHeads();
    PlayBossDeath(*this, BlastDelay, RemovalDelay);
}

// Heads going down and coming up

Ref<ZombieGiantSnakeHead> ZombieGiantSnake::popHead() {
    if (hidingHeads.empty()) return nullptr;
    const Ref<ZombieGiantSnakeHead> head = hidingHeads.back();
    hidingHeads.pop_back();
    attackingHeads.push_back(head);
    head->SetState(ZombieState::Idle);
    return head;
}

void ZombieGiantSnake::OnHeadStateChanged(StateMachine& machine) {
    const Ref<ZombieGiantSnakeHead> head =
        *std::ranges::find_if(heads, [&](Ref<ZombieGiantSnakeHead> each) { return &each->sm == &machine; });
    const bool hides = head->sm.Is(ZombieState::ClimbDown);
    if (!hides && !head->sm.Is(ZombieState::Dead)) return;

    // A head that dies on its way down must not be called up again: the others would wait for it for ever.
    if (!hides) std::erase(hidingHeads, head);
    if (std::erase(attackingHeads, head) == 0) return;
    if (hides) hidingHeads.push_back(head);
    if (!attackingHeads.empty() || isDead()) return;
    for (int count = 0; count < HeadsThatRiseTogether; ++count) popHead();
}

void ZombieGiantSnake::KillAllHeads() {
    for (const Ref<ZombieGiantSnakeHead> head : attackingHeads) head->hp = 0;
}

// Sharing its health

void ZombieGiantSnake::OnPartHit(Ref<ZombiePartDetectOnHit> part, int dam) {
    for (const Ref<ZombieGiantSnakeHead> head : attackingHeads) {
        if (!head->Owns(part)) continue;
        lastHeadGotDam = head;
        head->TakeHit(part->part, dam);
    }
}

/// What the boss has lost without a head, as by a grenade, is charged to the head that was hit last.
void ZombieGiantSnake::UpdateHeadHp() {
    const int uncharged = HealthOfHeads() - curTotalHP;
    if (uncharged > 0 && lastHeadGotDam) lastHeadGotDam->hp = std::max(lastHeadGotDam->hp - uncharged, 0);

    // The remainder of the shares belongs to no head, and no shot could take it.
    if (HealthOfHeads() > 0 || isDead()) return;
    curTotalHP = 0;
    Dead(ZombiePart::Head, AnimSkill::None, AnimStrength::Normal);
}

int ZombieGiantSnake::HealthOfHeads() const {
    int sum = 0;
    for (const Ref<ZombieGiantSnakeHead> head : heads) sum += std::max(head->hp, 0);
    return sum;
}

// What the rage, the drone and the bot aim at

void ZombieGiantSnake::UpdateHeadCollider() {
    Ref<ZombieGiantSnakeHead> head = FirstLiving(attackingHeads);
    if (!head) head = FirstLiving(hidingHeads);
    headCollider = head ? head->Part(ZombiePart::Head)->fastCollider : nullptr;
    if (!head) return;
    headPart = head->Part(ZombiePart::Head);
    bodyPart = head->Part(ZombiePart::BodyUpper);
}

std::span<const Ref<SceneObject>> ZombieGiantSnake::GetAllPoisons() {
    poisons.clear();
    for (const Ref<ZombieGiantSnakeHead> head : attackingHeads)
        std::ranges::copy(head->poison.Objects(), std::back_inserter(poisons));
    return poisons;
}

}  // namespace game
