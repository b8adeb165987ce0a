#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class ShotPopup;

// Components that end their own object after a time. `DestroyThisTimed` does so for the effects of the pool.

/// Destroys it by real time, so that slow motion does not stretch the wait: after ten seconds, unless told else.
/// Nothing carries it.
class DestroyIgnoreTimeScale : public Component {
public:
    /// `time` is seconds from now.
    void SetupTime(float time);

    static void Describe(ClassList<DestroyIgnoreTimeScale>&) {}

private:
    void OnCreate() override { SetupTime(10); }
    void OnFrame() override;

    double curTime = 0;  ///< the deadline
};

/// Destroys it after it has been active for a while.
class AutoDestroyObj : public Component {
public:
    float time = 1;  ///< seconds

    static void Describe(ClassList<AutoDestroyObj>& it);

private:
    void OnFrame() override;

    float elapsedTime = 0;
};

/// Gives it back to the shots' popups. Nothing carries it.
class AutoDespawn : public Component {
public:
    float timeAlive = 1;  ///< seconds from `Init`

    void Init(Ref<ShotPopup> owner);

    static void Describe(ClassList<AutoDespawn>& it);

private:
    enum class state { None, Alive, Dead };

    void OnFrame() override;

    Ref<ShotPopup> shotPopup;
    state currentState = state::None;
    float time = 0;  ///< seconds since `Init`
};

}  // namespace game
