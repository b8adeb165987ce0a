#pragma once

#include "engine/core/Random.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Bobs its object up and down, about the place where it starts.
class YAnimator : public Component {
public:
    float yOffset = 0;  ///< how far to each side
    float speed = 0;    ///< radians a second

    static void Describe(ClassList<YAnimator>& it);

private:
    void OnStart() override { normalPosition = Object().Position(); }
    void OnFrame() override;

    Vec3 normalPosition;
    float passedTime = 0;  ///< radians
};

/// Spins its object; chance decides which way round.
class MyRotation : public Component {
public:
    Vec3 rot;  ///< degrees a second, about its own axes

    static void Describe(ClassList<MyRotation>& it);

private:
    void OnStart() override;
    void OnFrame() override;
};

/// Gives the picture on its object another colour ten times a second. Nothing carries it.
class RandomizeColor : public Component {
public:
    static void Describe(ClassList<RandomizeColor>&) {}

private:
    void OnFrame() override;

    Random chance = Random::FromClock();
    float count = 0;  ///< seconds since the last change
};

}  // namespace game
