#pragma once

#include <vector>

#include "game/framework/SingletonMono.hpp"

namespace engine {
class WidgetTween;
}

namespace game {

class CutSceneAction;
class CutSceneElemBase;
class CutSceneElemRoute;
class CutSceneElemRouteAnim;
class CutSceneElemSimple;
class CutSceneItem;
class CutSceneObjAction;
class CutSceneSound;
class MovingOnZRoute;
class ZombieCutscene;
class ZRoute;
enum class EffectID;

/// Hands a loaded battle over to the player, at once or after a flight of the camera through its scene.
class CutSceneManager : public SingletonMono<CutSceneManager> {
public:
    /// In a scene whose cut-scene was seen, it plays again when a roll below 100 is at most this.
    static constexpr int PERCENT_PLAY_CUTSCENE = 50;

    static inline Static<bool> isPlayingCutScene;  ///< while it is set, the battle stands still

    std::vector<Ref<CutSceneItem>> Scenarios;  ///< one of them is drawn
    // These three may have gaps.
    std::vector<Ref<CutSceneAction>> ZombieActions;
    std::vector<Ref<CutSceneObjAction>> ObjectAction;
    std::vector<Ref<CutSceneSound>> Sounds;
    std::vector<Ref<ZRoute>> Path;  ///< the routes of the actors

    std::vector<Ref<ZombieCutscene>> ZombieInCutscene;
    int CurrentScenario = 0;
    int CurrentElemt = 0;

    /// Starts the battle: the first zombies and the player take their places, the HUD shows, the first wave follows.
    static void SkipCutScence();
    void SkipCutSceneForTutorial() { SkipCutScence(); }

    static bool CanPlayCutScene();
    /// Decides whether the cut-scene will play, and if so readies its routes and actors.
    void Init();
    /// Plays it, or skips it as `Init` has decided. Without scenarios nothing happens at all.
    void StartCutScene();

    // The ends of a shot's movements.
    void FinishedMove();
    void FinishedRot();
    void MovingOnZRouteFinished() { NextCutSceneElemt(); }
    void NextCutSceneElemt();

    static void Describe(ClassList<CutSceneManager>& it);

private:
    bool WillPlay() const;
    void CastActors();
    void TakeOverView();
    void StartCues();
    Routine PlaySoundWithDelay(float delay, EffectID sound);

    // CutSceneManager_Shots.cpp. Each `Play` answers in how many seconds its fade would have to begin.
    Ref<CutSceneElemBase> CurrentShot() const;
    void PlayCutScene(int scenario, int element);
    float Play(const CutSceneElemSimple& shot);
    float Play(const CutSceneElemRoute& shot);
    float Play(const CutSceneElemRouteAnim& shot);
    /// Both answer the seconds until they end; 0 when there is nothing to do.
    float StartMove(const CutSceneElemSimple& shot);
    float StartTurn(const CutSceneElemSimple& shot);
    void EndSimpleShot();
    Routine NextCutSceneElemtDelay(float delay);
    Routine ShowTransparent(float delay);

    void CutSceneDone();
    void GiveViewBack();
    Routine RemoveActors();

    bool canPlayCutScene = false;
    Ref<WidgetTween> tweenpos, tweenrot;
    Ref<MovingOnZRoute> moveonroute;
    bool isInMoving = false;
    bool isInRotate = false;

    // Local places from before the cut-scene: of the camera, and of the gun's holder.
    Vec3 camorgpos;
    Quat camorgrot;
    Quat handorgrot;
};

}  // namespace game
