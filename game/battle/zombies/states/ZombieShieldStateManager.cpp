/*
 * Runs the body and shield clips of a shield bearer together and turns losses into changes of
 * layer. An exploding hit on shield or legs requests a layer; the machine then reports the clips
 * in between, and the last of them swaps the manager. The shared handling of a report has to run
 * before that swap.
 */
#include "game/battle/zombies/states/ZombieShieldStateManager.hpp"

#include <utility>

#include "game/battle/zombies/equipment/ShieldAnimation.hpp"
#include "game/battle/zombies/states/StateNames.hpp"
#include "game/battle/zombies/states/ZombieWalkStateManager.hpp"

namespace game {
namespace {

constexpr std::pair<ZombieState, ShieldAnimation> ShieldClipsByState[] = {
    {ZombieState::Idle, ShieldAnimation::AnimIdle},     {ZombieState::Move, ShieldAnimation::AnimMove},
    {ZombieState::Attack, ShieldAnimation::AnimAttack}, {ZombieState::BeHit, ShieldAnimation::AnimBehit},
    {ZombieState::Dead, ShieldAnimation::AnimDead},
};

}  // namespace

const StateNames& ZombieShieldStateManager::Names() const {
    static const StateNames names{
        {ZombieState::Idle, "BringShield.Idle"},
        {ZombieState::Move, "BringShield.Move"},
        {ZombieState::Attack, "BringShield.Attack"},
        {ZombieState::BeHit, "BeHitBS.", {StateNames::Parts, StateNames::Skills, StateNames::Burns}},
        {ZombieState::BeHit, "BeHitBS.Shield"},
        {ZombieState::Dead, "DeadBS.", {StateNames::Parts, StateNames::Skills, StateNames::Burns}},
        {ZombieState::ChangeState, "BringShield.BeforeCrawl"},
    };
    return names;
}

void ZombieShieldStateManager::BeHit(ZombiePart beHitPart, AnimSkill beHitSkill, bool isExplode) {
    // Only a hit on the shield alone ends here; one that also names a body part goes on below.
    if (beHitPart == ZombiePart::Shield) {
        if (isExplode) RequestLayer(StateManagerID::Normal);
        return;
    }
    // When the layer is refused, the shared BeHit drops the hit too, since the same locks stop it.
    if (isExplode && HasAny(beHitPart, ZombieParts::Legs) && RequestLayer(StateManagerID::Crawl)) return;
    ZombieStateManager::BeHit(beHitPart, beHitSkill, isExplode);
}

void ZombieShieldStateManager::OnStateChanged(const AnimationInfo& previous, const AnimationInfo& current) {
    const ZombieState entered = Names().Of(current.stateName);
    // A state without a pair, such as ChangeState, starts no new shield clip.
    for (const auto& [state, shieldClip] : ShieldClipsByState)
        if (state == entered) zombie->PlayShieldAnimation(shieldClip, current.speed);
    ZombieStateManager::OnStateChanged(previous, current);

    if (current.IsName("BringShield.BeforeCrawl")) return ForgetNextLayer();
    if (current.IsName("BringShield.NormalIde")) return BeginWalking();
    if (current.IsName("BringShield.CrawlIde")) return BeginCrawling();
}

void ZombieShieldStateManager::BeginWalking() {
    // Cleared even for a dying zombie, or the machine could take the change of layer again.
    ForgetNextLayer();
    if (IsLock(AnimLock::BeingDead)) return;
    UnLock(AnimLock::ChangingState);
    ChangeStateManager<ZombieWalkStateManager>();
}

}  // namespace game
