#pragma once

#include <string>
#include <vector>

#include "game/framework/SingletonMono.hpp"

namespace game {

/// A place between which and its neighbours the sailor jumps.
class JumpPos : public Component {
public:
    std::vector<Ref<JumpPos>> nextpos, prevertpos;  ///< those that a jump forward, and one back, can reach

    static void Describe(ClassList<JumpPos>& it);
};

/// A scene's list of the places where zombies start. No rule reads it.
class InitPosZombie : public SingletonMono<InitPosZombie> {
public:
    std::vector<Ref<SceneObject>> pos;

    static void Describe(ClassList<InitPosZombie>& it);
};

/// Hides its object in the battles in which it would be in the player's way. It decides once.
class CustomByPlayerPos : public Component {
public:
    std::vector<int> DeactivePos;  ///< values of a battle's `PlayerPos`

    /// Does nothing before the battle has its row.
    void Aplly();

    static void Describe(ClassList<CustomByPlayerPos>& it);

private:
    void OnStart() override { Aplly(); }
    void OnFrame() override { Aplly(); }
};

/// Keeps its object where another is, in each fixed step.
class FollowTarget : public Component {
public:
    Ref<SceneObject> Target;  ///< may be none

    static void Describe(ClassList<FollowTarget>& it);

private:
    void OnFixedStep() override;
};

/// For those who fill tables: writes down its object's local position, angles and scale as nine cells. Nothing carries
/// it yet.
class CopyTransform : public Component {
public:
    std::string transformText;

    static void Describe(ClassList<CopyTransform>& it);

private:
    void OnStart() override;
};

}  // namespace game
