/*
 * Runs one zombie's animation state machine over the shared tables of its family. A variable that
 * is set, or the end of the current clip, raises a flag; the next `Update` then looks for a
 * transition whose conditions hold, switches the state, informs the listeners and starts the new
 * clip over the old one. The current state and its elapsed time live among the variables, where
 * the conditions read them. `TakeUp` must come before `StartOver`, and `Update` calls
 * `InitAppearState` itself if that has not succeeded yet. Without tables `Update` does nothing.
 */
#include "game/battle/zombies/animation/AnimationManager.hpp"

#include <algorithm>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/At.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/animation/AnimationLoader.hpp"
#include "game/battle/zombies/animation/AnimationMapLoader.hpp"
#include "game/battle/zombies/animation/AnimationStatesLoader.hpp"
#include "game/battle/zombies/animation/AnimationTransitionsLoader.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr std::string_view IdleClip = "Idle";
constexpr float FirstFadeSeconds = 0.1f;

/// The current state's clip fades in on the front layer, over the previous one's.
constexpr int BackLayer = 0;
constexpr int FrontLayer = 1;

/// The type of the state in which a family makes an appearance.
struct Entrance {
    AnimGlobalState family;
    AnimAppearType appearance;
    AnimationStateType state;
};

/// A family that is not listed always begins in its default state.
constexpr Entrance Entrances[] = {
    {AnimGlobalState::Walk, AnimAppearType::ClimbUp, AnimationStateType::AppearClimbUp},
    {AnimGlobalState::Walk, AnimAppearType::CreepOut, AnimationStateType::AppearCreepOut},
    {AnimGlobalState::Walk, AnimAppearType::FallDown, AnimationStateType::AppearFallDown},
    {AnimGlobalState::Walk, AnimAppearType::JumpLeft, AnimationStateType::AppearJumpLeft},
    {AnimGlobalState::Walk, AnimAppearType::JumpRight, AnimationStateType::AppearJumpRight},
    {AnimGlobalState::Walk, AnimAppearType::Jump_Window1, AnimationStateType::AppearJumpWindow1},
    {AnimGlobalState::Walk, AnimAppearType::Jump_Window2, AnimationStateType::AppearJumpWindow2},
    {AnimGlobalState::Walk, AnimAppearType::Jump_Window3, AnimationStateType::AppearJumpWindow3},
    {AnimGlobalState::Walk, AnimAppearType::Jump_Window4, AnimationStateType::AppearJumpWindow4},
    {AnimGlobalState::Walk, AnimAppearType::Jump_Tube, AnimationStateType::AppearJumpTube},
    {AnimGlobalState::Walk, AnimAppearType::Jump_Container, AnimationStateType::AppearJumpContainer},
    {AnimGlobalState::Walk, AnimAppearType::Jump_Railing, AnimationStateType::AppearJumpRailing},
    {AnimGlobalState::Butcher, AnimAppearType::Angry, AnimationStateType::Angry},
    {AnimGlobalState::Butcher, AnimAppearType::Jump, AnimationStateType::Jump},
    {AnimGlobalState::Scientist, AnimAppearType::ClimbUp, AnimationStateType::AppearClimbUp},
    {AnimGlobalState::Scientist, AnimAppearType::None, AnimationStateType::Idle},
    {AnimGlobalState::Chief, AnimAppearType::Jump, AnimationStateType::Jump},
    {AnimGlobalState::Queen, AnimAppearType::Jump, AnimationStateType::Jump},
};

bool HasEntrances(AnimGlobalState family) {
    return std::ranges::find(Entrances, family, &Entrance::family) != std::end(Entrances);
}

/// `None` when the family cannot appear that way.
AnimationStateType EntranceOf(AnimGlobalState family, AnimAppearType appearance) {
    for (const Entrance& entrance : Entrances)
        if (entrance.family == family && entrance.appearance == appearance) return entrance.state;
    return AnimationStateType::None;
}

void SetSpeedOfAllClips(ClipPlayer& player, float speed) {
    for (const auto& clip : player.States()) clip->speed = speed;
}

// Null at the first missing link: no zombie on the object, no equipment, no shield, or no clip
// player on the shield.
Ref<ClipPlayer> ShieldClipsOf(const SceneObject& owner) {
    const Ref<ZombieBase> zombie = owner.Get<ZombieBase>();
    const Ref<ZombieEquipment> equipment = zombie ? zombie->zombieEquipment : nullptr;
    return equipment && equipment->ShieldObject ? equipment->ShieldObject->Get<ClipPlayer>() : nullptr;
}

}  // namespace

// Beginning and ending

AnimationManager::AnimationManager(AnimGlobalState family, SceneObject& object)
    : animVars(ZSystem::instance()->animLoader().Variables()) {
    TakeUp(family, object);
    StartOver();
    // The default state's clock does not run until the state is entered anew.
    animVars.curStateTime = 0;
    animation->Pose();
}

void AnimationManager::TakeUp(AnimGlobalState family, SceneObject& object) {
    ownFamily = family;
    owner = object;
    animation = object.GetOrAdd<ClipPlayer>();
    animation->wrap = WrapMode::Default;
    // The loader would throw for `Singer` and `Sailor`, which have no slot. The three parts stay
    // null here, which relies on `Deactive` having dropped those of a former family.
    if (!AnimConst::HasTables(family)) return;

    AnimationLoader& loader = ZSystem::instance()->animLoader();
    animStates = loader.StatesOf(family);
    animMap = loader.ClipsOf(family);
    animTrans = loader.TransitionsOf(family);
    for (const AnimationMapData& row : animData()) animation->Add(row.clip, row.name);
}

void AnimationManager::Reset(AnimGlobalState family, SceneObject& object) {
    // The same body coming back keeps its tables and clips. A null `animMap` means that `Deactive`
    // has run or that the family has no tables, and then everything is taken up afresh.
    if (family != ownFamily || owner != &object || !animMap) {
        // Must come first: it removes the old clips by way of the old player and table, which
        // `TakeUp` replaces.
        Deactive();
        TakeUp(family, object);
    }
    StartOver();
}

void AnimationManager::StartOver() {
    // `SetCurStateID` moves the present id to `prevStateID`; clearing it first leaves the new life
    // without a previous state.
    animVars.curStateID = AnimationVars::NoState;
    SetCurStateID(animStates ? animStates->defaultState() : AnimationVars::NoState);
    curMoveSpeed = animVars.Find<float>(AnimVar::Speed).value_or(0);
    curAnimSpeed = 1;

    // Nothing of a former life may cover the first clip of this one, or hold it frozen.
    animation->Stop();
    for (const AnimationMapData& row : animData()) {
        ClipState& clip = animation->State(row.name);
        clip.layer = row.layer;
        clip.wrap = WrapMode::Once;
        clip.speed = curAnimSpeed;
    }
    animation->Play(IdleClip);
    isNeedUpdateAnimation = true;
}

void AnimationManager::Deactive() {
    if (animation) {
        animation->Stop();
        // The names come from `animMap`, so the clips must go before the tables are released.
        for (const AnimationMapData& row : animData()) animation->Remove(row.name);
    }
    animMap.reset();
    animStates.reset();
    animTrans.reset();
    animVars.prevStateID = animVars.curStateID = AnimationVars::NoState;
    animVars.curStateTime = animVars.curDeltaTime = 0;
}

bool AnimationManager::InitAppearState(AnimAppearType appearType) {
    if (!HasStates()) return false;

    // These families ignore `appearType` and fade from the idle clip into the clip of the current
    // state.
    if (!HasEntrances(ownFamily)) {
        StartAnywhereInClip();
        animation->Fade(ClipOf(curStateID()).Name(), FirstFadeSeconds);
    } else if (ownFamily == AnimGlobalState::Walk && appearType == AnimAppearType::None) {
        // `Walk` has no row for `None` in `Entrances`, so its plain start is handled here.
        StartAnywhereInClip();
        animation->Play(ClipOf(curStateID()).Name(), ClipPlayer::StopAll);
    } else if (const int entrance = animStates->GetStateType(EntranceOf(ownFamily, appearType)); entrance >= 0) {
        SetCurStateID(entrance);
        ClipOf(entrance).wrap = WrapMode::Default;
        animation->Play(ClipOf(entrance).Name(), ClipPlayer::StopAll);
    } else {
        // A new `Queen` told to appear `Angry` ends here with the flag unset. The next `Update`
        // tries `None`, for which that family has no row either; now the flag is set, and the
        // machine goes on in its default state.
        Log::Error("Appear type not supported!!!");
        // `None` is what the next frame falls back to: refused too, it would be refused in every frame.
        isSetDefaultState = appearType == AnimAppearType::None;
        return false;
    }
    // Else it would be seen standing at its place for one frame, before it comes out of the ground.
    animation->Pose();
    return isSetDefaultState = true;
}

/// Keeps zombies that come on together from swaying in step.
void AnimationManager::StartAnywhereInClip() {
    ClipState& clip = ClipOf(curStateID());
    clip.time = Random::Shared().Real(0, clip.Length());
    // Without the loop, a clip begun near its end would be over almost at once.
    clip.wrap = WrapMode::Loop;
}

// The frame

void AnimationManager::Update() {
    if (!HasStates()) return;
    if (!isSetDefaultState) {
        // A zombie whose appearance was not chosen, or was refused, starts here; its transitions
        // wait for the next frame.
        InitAppearState(AnimAppearType::None);
        return;
    }
    // Comes before the check of the flag, because the clock raises it in the frame in which the
    // clip ends.
    RunStateClock();
    if (!isNeedUpdateAnimation) return;

    FollowMoveSpeed();
    if (const AnimationTransitionData* transition = animTrans->TransEligibleOfCurState(animVars)) {
        // Copied out because a listener may call `Deactive` or `Reset` during the switch, and the
        // row may vanish with the released table.
        const AnimPlayMode playMode = transition->playMode;
        const float fadeLength = transition->fadeLength;
        SwitchState(transition->destStateID);
        if (!HasStates()) return;  // a listener has handed the zombie to another machine
        // The old clip goes back before the new one comes forward. When both states use the same
        // clip, the later call wins and it ends up in front.
        PutBehind(prevStateID());
        StartClip(playMode, fadeLength);
        SetSpeedOfAllClips(*animation, curAnimSpeed);
    }
    isNeedUpdateAnimation = false;
}

void AnimationManager::RunStateClock() {
    // The clock rests once the clip's length is reached, so the end raises the flag in one frame
    // and not in those after it. A state without a clip has length 0 and does not raise it at all.
    if (animVars.curDeltaTime >= animVars.curStateTime) return;
    // At `curAnimSpeed` 2 a clip of 3 s is over after 1.5 s, in step with what is seen; at 0 the
    // clock stands still.
    animVars.curDeltaTime += Clock::FrameTime() * curAnimSpeed;
    if (animVars.curDeltaTime >= animVars.curStateTime) isNeedUpdateAnimation = true;
}

void AnimationManager::SetCurStateID(int stateID) {
    animVars.prevStateID = std::exchange(animVars.curStateID, stateID);
    animVars.curDeltaTime = 0;
    animVars.curStateTime = GetStateTime(stateID);
}

void AnimationManager::SwitchState(int stateID) {
    SetCurStateID(stateID);
    // Raised after the ids have changed, so a listener that asks the machine already finds the new
    // state.
    OnStateChanged.Raise(InfoOf(prevStateID()), InfoOf(curStateID()));
}

/// Leaves the clip of the state that has ended alone on the back layer. Older ones must stop: an attack that was broken
/// off would show through again, and land, when the flinch that covered it fades.
void AnimationManager::PutBehind(int stateID) {
    ClipState& previous = ClipOf(stateID);
    previous.layer = BackLayer;
    previous.wrap = WrapMode::Default;

    // Death is shown alone: with everything stopped, no remnant of the last action lies under the
    // clip that starts next.
    if (At(stateData(), curStateID()).type == AnimationStateType::Dead) return animation->Stop();
    for (const auto& clip : animation->States()) {
        if (clip->IsOn() && clip.get() != &previous && clip->layer == BackLayer) animation->Stop(clip->Name());
    }
}

void AnimationManager::StartClip(AnimPlayMode playMode, float fadeLength) {
    ClipState& current = ClipOf(curStateID());
    current.layer = FrontLayer;
    // `StartOver` set the clips to play once; one whose own data says loop gets that back here.
    // The null check is for a clip state without a clip.
    if (current.GetClip() && current.GetClip()->wrap == WrapMode::Loop) current.wrap = WrapMode::Loop;

    // Only the first two use the fade length; `Play` stops the other clips and cuts to the new
    // one.
    switch (playMode) {
    case AnimPlayMode::CrossFade: return CrossFadeQueued(current.Name(), fadeLength);
    case AnimPlayMode::Blend: return animation->Blend(current.Name(), 1, fadeLength);
    case AnimPlayMode::Play: return Play(current.Name(), fadeLength);
    }
}

// Speeds

void AnimationManager::SetAnimationSpeed(float speed) {
    curAnimSpeed = speed;
    if (!HasStates()) return;
    SetSpeedOfAllClips(*animation, speed);
    // Has to follow the general speed, which has just overwritten that of the move clips.
    SetMoveClipSpeeds();
    if (const Ref<ClipPlayer> shield = ShieldClipsOf(*owner)) SetSpeedOfAllClips(*shield, speed);
}

void AnimationManager::FollowMoveSpeed() {
    // A missing "Speed" counts as unchanged. The comparison with the last value spares the move
    // clips when some other variable raised the flag.
    const float moveSpeed = animVars.Find<float>(AnimVar::Speed).value_or(curMoveSpeed);
    if (std::exchange(curMoveSpeed, moveSpeed) != moveSpeed) SetMoveClipSpeeds();
}

void AnimationManager::SetMoveClipSpeeds() {
    // The table's speed is the movement at which the clip runs at its normal rate: with 1.5 there,
    // a "Speed" of 3 and `curAnimSpeed` 1, the clip gets 1 * 3 / 1.5 = 2. As a divisor it must not
    // be 0.
    for (const int stateID : animStates->GetListStateType(AnimationStateType::Move))
        ClipOf(stateID).speed = curAnimSpeed * curMoveSpeed / At(stateData(), stateID).speed;
}

// The tables

std::span<const AnimationMapData> AnimationManager::animData() const {
    // The empty span makes the loops over the clips run zero times for a machine without tables.
    return animMap ? animMap->animData : std::span<const AnimationMapData>();
}

std::span<const AnimationStateData> AnimationManager::stateData() const {
    return animStates ? animStates->stateData : std::span<const AnimationStateData>();
}

std::span<const AnimationTransitionData> AnimationManager::transData() const {
    return animTrans ? animTrans->transData : std::span<const AnimationTransitionData>();
}

std::span<const int> AnimationManager::curListTransID() const {
    return animTrans ? animTrans->GetListTransitionOfState(curStateID()) : std::span<const int>();
}

bool AnimationManager::HasStates() const { return animStates && animStates->count() > 0; }

float AnimationManager::GetClipTime(int animID) const { return animMap ? animMap->GetClipTime(animID) : 0; }

int AnimationManager::AnimIdOf(int stateID) const {
    return animStates && animStates->Has(stateID) ? At(stateData(), stateID).animID : -1;
}

/// A state without a clip gets the player's blank one, which nothing plays.
ClipState& AnimationManager::ClipOf(int stateID) const {
    // State and clip ids are row numbers: the state's row gives the clip's row, and that holds the
    // name by which the player knows the clip.
    const int animID = AnimIdOf(stateID);
    return animation->State(animMap && animMap->Has(animID) ? At(animData(), animID).name : std::string_view());
}

AnimationInfo AnimationManager::InfoOf(int stateID) const {
    // Gives an empty name and speed 1, which is what listeners get when there is no previous
    // state.
    if (!animStates || !animStates->Has(stateID)) return {};
    return {At(stateData(), stateID).name, ClipOf(stateID).speed};
}

// The clip player

ClipState* AnimationManager::GetCurrentAnimationState() const {
    ClipState* heaviest = nullptr;
    for (const auto& clip : animation->States()) {
        // Between equal weights, the clip that comes first in the player's list stays.
        if (clip->IsOn() && (!heaviest || clip->weight > heaviest->weight)) heaviest = clip.get();
    }
    return heaviest;
}

void AnimationManager::CrossFade(std::string_view clipName, float seconds) { animation->Fade(clipName, seconds); }

void AnimationManager::CrossFadeQueued(std::string_view clipName, float seconds) {
    animation->Queue(clipName, seconds, ClipPlayer::Now);
}

void AnimationManager::Blend(std::string_view clipName, float /*seconds*/) { animation->Blend(clipName); }

void AnimationManager::Play(std::string_view clipName, float /*seconds*/) {
    animation->Play(clipName, ClipPlayer::StopAll);
}

// A fade of 0 seconds makes the change a hard cut.
void AnimationManager::PlayQueued(std::string_view clipName, float /*seconds*/) { CrossFadeQueued(clipName, 0); }

}  // namespace game
