#pragma once

#include "engine/animation/Curve.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Particles;
}  // namespace engine

namespace game {

/// Keeps a few clouds drifting across the world map, while `ZSystem::useMapEffect_Cloud` is on.
class Enviroment_Cloud : public Component {
public:
    static constexpr int MAX_CLOUD = 3;

    Ref<SceneObject> Top, Bottom, Left, Right;  ///< the edges of the sky that they cross
    Ref<SceneObject> Container;                 ///< holds the clouds and nothing else
    Ref<SceneObject> ViewCamera;                ///< the sky moves against it

    static void Describe(ClassList<Enviroment_Cloud>& it);

private:
    void OnStart() override { CameraPos = ViewCamera->LocalPosition(); }
    void OnFrame() override;
    void GenerateCloud();
    void AddCloud(float delay);
    void DestroyAndReborn();

    Vec3 CameraPos;  ///< where the camera began
    Random chance = Random::FromClock();
};

/// Blows the snow or ash of a particle system sideways, in gusts with pauses between them.
class Enviroment_Snow : public Component {
public:
    Ref<Particles> SnowParticles;
    Vec2 sleepTime{5, 10};  ///< a pause lasts whole seconds, from the first to below the second
    Curve CurverParAnim;    ///< the wind's strength by the share of the gust that has passed
    float Duration = 3;     ///< seconds of a gust
    float StrengtWind = 5;  ///< divides that strength
    bool StartNow = false;  ///< raise it for a gust at once

    bool IsRandom = false;  ///< a gust is blowing
    Random chance = Random::FromClock();

    static void Describe(ClassList<Enviroment_Snow>& it);

private:
    void OnFixedStep() override;
    void BeginGust();
    void Blow();
    void BeginPause();

    float timeCount = 0;           ///< seconds of this gust so far
    float directionPar = 1;        ///< along x: 1 or -1
    float timeCountFrequence = 0;  ///< seconds of this pause so far
    int durationFrequence = 5;     ///< and of the whole of it
};

}  // namespace game
