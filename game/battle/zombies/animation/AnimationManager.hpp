#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/core/Event.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/animation/AnimGlobalState.hpp"
#include "game/battle/zombies/animation/AnimationInfo.hpp"
#include "game/battle/zombies/animation/AnimationVars.hpp"

namespace engine {
class ClipPlayer;
class ClipState;
class SceneObject;
}  // namespace engine

namespace game {

class AnimationMapLoader;
class AnimationStatesLoader;
class AnimationTransitionsLoader;
struct AnimationMapData;
struct AnimationStateData;
struct AnimationTransitionData;
enum class AnimAppearType;
enum class AnimPlayMode;

/// One zombie's animation machine. Its state manager sets variables; once a frame the machine takes the first
/// transition whose conditions hold, starts the new state's clip and tells its listeners.
class AnimationManager {
public:
    /// The state left and the state entered, after each switch and before the new clip starts.
    Event<const AnimationInfo&, const AnimationInfo&> OnStateChanged;
    /// How fast all clips and the state's clock run; `SetAnimationSpeed` also applies it.
    float curAnimSpeed = 1;

    /// Loads the family's tables if need be, gives its clips to the object's clip player and plays "Idle".
    /// A family without tables makes a machine that does nothing.
    AnimationManager(AnimGlobalState family, SceneObject& object);

    /// Once a frame: runs the state's clock and takes at most one transition.
    void Update();
    /// Enters and plays the zombie's first state, and tells nobody. False, with an error in the log, when the family
    /// does not know the appearance.
    bool InitAppearState(AnimAppearType appearType);
    /// Enters a state and tells the listeners; plays nothing.
    void SwitchState(int stateID);
    /// Reaches the clips of the zombie's shield too.
    void SetAnimationSpeed(float speed);
    /// Goes back to the default state for another life. The variables keep their values.
    void Reset(AnimGlobalState family, SceneObject& object);
    /// Takes the clips off the clip player; the machine does nothing from then on. A listener may call it.
    void Deactive();

    // A read throws for a variable that was neither declared nor set. Each write has the transitions tried anew.
    bool GetBool(AnimVariable variable) const { return animVars.Get<bool>(variable); }
    int GetInteger(AnimVariable variable) const { return animVars.Get<int>(variable); }
    float GetFloat(AnimVariable variable) const { return animVars.Get<float>(variable); }
    void SetBool(AnimVariable variable, bool value) { SetVariable(variable, value); }
    void SetInteger(AnimVariable variable, int value) { SetVariable(variable, value); }
    void SetFloat(AnimVariable variable, float value) { SetVariable(variable, value); }

    AnimGlobalState globalSate() const { return ownFamily; }

    // Ids are -1 for none.
    int curStateID() const { return animVars.curStateID; }
    int prevStateID() const { return animVars.prevStateID; }
    int curAnimID() const { return AnimIdOf(curStateID()); }
    int prevAnimID() const { return AnimIdOf(prevStateID()); }
    /// Enters a state without playing anything or telling anybody.
    void SetCurStateID(int stateID);
    /// The length of the current state's clip, and how much of it has passed, in seconds.
    float curStateTime() const { return animVars.curStateTime; }
    float curDeltaTime() const { return animVars.curDeltaTime; }
    void SetCurDeltaTime(float seconds) { animVars.curDeltaTime = seconds; }

    // The family's rows; empty after `Deactive`.
    std::span<const AnimationMapData> animData() const;
    std::span<const AnimationStateData> stateData() const;
    std::span<const AnimationTransitionData> transData() const;
    /// The transitions that may leave the current state, in the order in which they are tried.
    std::span<const int> curListTransID() const;
    /// In seconds; 0 for an unknown id.
    float GetClipTime(int animID) const;
    float GetStateTime(int stateID) const { return GetClipTime(AnimIdOf(stateID)); }

    /// Of the clips that play, the one with the greatest weight; null when none does.
    ClipState* GetCurrentAnimationState() const;

    // These play a clip past the machine. The last three do not use the time.
    void CrossFade(std::string_view clipName, float seconds);
    void CrossFadeQueued(std::string_view clipName, float seconds);
    void Blend(std::string_view clipName, float seconds);
    void Play(std::string_view clipName, float seconds);
    void PlayQueued(std::string_view clipName, float seconds);

private:
    template <class T>
    void SetVariable(AnimVariable variable, T value) {
        animVars.Set(variable, value);
        isNeedUpdateAnimation = true;
    }

    void TakeUp(AnimGlobalState family, SceneObject& object);
    void StartOver();
    bool HasStates() const;
    int AnimIdOf(int stateID) const;
    ClipState& ClipOf(int stateID) const;
    AnimationInfo InfoOf(int stateID) const;

    void RunStateClock();
    void FollowMoveSpeed();
    void SetMoveClipSpeeds();
    void PutBehind(int stateID);
    void StartClip(AnimPlayMode playMode, float fadeLength);
    void StartAnywhereInClip();

    AnimGlobalState ownFamily = AnimGlobalState::Walk;
    Ref<SceneObject> owner;
    Ref<ClipPlayer> animation;
    AnimationVars animVars;
    // Shared with the loader, so that a family that is dropped or loaded anew leaves no living zombie without tables.
    std::shared_ptr<AnimationMapLoader> animMap;
    std::shared_ptr<const AnimationStatesLoader> animStates;
    std::shared_ptr<const AnimationTransitionsLoader> animTrans;

    bool isNeedUpdateAnimation = false;  ///< the transitions are to be tried in the next `Update`
    bool isSetDefaultState = false;      ///< `InitAppearState` has succeeded
    float curMoveSpeed = 1;              ///< "Speed" when the speeds of the move clips were last worked out
};

}  // namespace game
