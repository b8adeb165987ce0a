/*
 * Decides whether a battle opens with a cut-scene, stages it, and hands the battle to the player
 * afterwards. Init has to run first: it makes the decision and prepares routes and actors.
 * StartCutScene then saves the view, starts the cues and plays the first shot; the shots lead on
 * to one another until CutSceneDone puts the view back. Both the skipped and the finished
 * cut-scene end in SkipCutScence, which starts the battle. The flag isPlayingCutScene ties this
 * together, as delayed sounds and shots check it before they act.
 */
#include "game/battle/cutscene/CutSceneManager.hpp"

#include <algorithm>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/TextIds.hpp"
#include "game/battle/cutscene/CutSceneAction.hpp"
#include "game/battle/cutscene/CutSceneElements.hpp"
#include "game/battle/cutscene/CutSceneObjAction.hpp"
#include "game/battle/cutscene/CutSceneUIController.hpp"
#include "game/battle/cutscene/ZombieCutscene.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/CameraAnim.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/scene/DynamicObjectManager.hpp"
#include "game/battle/scene/MovingOnZRoute.hpp"
#include "game/battle/scene/ZRoute.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

// For these CanPlayCutScene answers false before it looks at the profile or rolls.
constexpr MissionType ModesWithoutCutScene[] = {MissionType::Challenge,
                                                MissionType::Sniper,
                                                MissionType::AR,
                                                MissionType::CrossbowEventTrialTarget,
                                                MissionType::CrossbowEventTrialZombie,
                                                MissionType::CrossbowEventTrialBullseye};
constexpr Vec3 PlayerTurnInCutScene{0, -180, 0};
constexpr Vec3 GunOutOfSight{0, -10, 0};
constexpr float SecondsBetweenActorRemovals = 0.5f;

Ref<CutSceneUIEvent> Overlay() { return GuiManager::instance()->cutsceneUIController->cutsceneUIEvent; }

// Kept by scene in the player's profile, where CutSceneDone enters it.
bool WasCutSceneSeen() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return std::ranges::count(hub->userData->CutSceneMapPlayed, static_cast<int>(hub->curSceneID)) > 0;
}

const std::string& CaptionOfBattle() {
    if (ZSystem::instance()->missiontype == MissionType::Endless) return ZUtil::GetString(TextId::EndlessBriefing);
    return ZUtil::GetString(Gameplay::instance()->GetBattleConfig()->desID);
}

}  // namespace

void CutSceneManager::Describe(ClassList<CutSceneManager>& it) {
    FIELDS(Scenarios, ZombieActions, ObjectAction, Sounds, Path);
}

// The flag is cleared first, so that the battle may move and late callbacks of a cut-scene come to
// nothing.
void CutSceneManager::SkipCutScence() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<Gameplay> battle = Gameplay::instance();
    *isPlayingCutScene = false;
    if (hub->missiontype == MissionType::Challenge || battle->UsePhysicObjects)
        DynamicObjectManager::instance()->UpdateObjectBehavior();
    battle->SpawnZombieImmediately();

    hub->ResetPlayerPos();
    // Replaces the turn that TakeOverView gave the player.
    hub->player->Object().SetEuler({0, hub->player->PlayerRotationDefaltY, 0});
    Hud()->VisibleAll(true);
    battle->ShowGuiCooldown();
    Overlay()->HideCutSceneUI();
}

// ---- Before

bool CutSceneManager::CanPlayCutScene() {
    if (std::ranges::count(ModesWithoutCutScene, ZSystem::instance()->missiontype) > 0) return false;
    // A scene not seen yet plays without a roll. Otherwise rolls from 0 to 50 play it, which is 51
    // of 100.
    return !WasCutSceneSeen() || Random::Shared().Below(100) <= PERCENT_PLAY_CUTSCENE;
}

// The roll is read from its field, but the tutorials are asked on each call, so one that has begun
// since Init still prevents the cut-scene.
bool CutSceneManager::WillPlay() const {
    return canPlayCutScene && !ZTutorialManager::IsRunning() && !TutorialManager::IsFirstStoryPlaying();
}

void CutSceneManager::Init() {
    *isPlayingCutScene = false;
    // Rolled once and stored; a second roll in StartCutScene could contradict what was prepared
    // here.
    canPlayCutScene = CanPlayCutScene();
    if (!WillPlay()) return;
    // Done ahead of the first shot, since Play asks a route for its length to time the fade.
    for (const Ref<CutSceneElemRoute> shot : Object().AllBelow<CutSceneElemRoute>(Which::Active))
        shot->Route->CalculateSegments();
    for (const Ref<ZRoute> route : Path) route->CalculateSegments();
    CastActors();
}

void CutSceneManager::CastActors() {
    for (const Ref<CutSceneAction> part : ZombieActions) {
        // Skipping an empty list also keeps the draw below from having nothing to choose from. The
        // actors can thus be fewer than ZombieActions, and their indices need not match.
        if (!part || part->ZombieCutscene.empty()) continue;
        const int drawn = Random::Shared().Below(static_cast<int>(part->ZombieCutscene.size()));
        const Ref<Template> original = part->ZombieCutscene[drawn];
        // The copy waits in the hidden place with the rotation of its part; it learns the part
        // itself through Init.
        const Ref<SceneObject> actor =
            Scenes::CopyAt(original, Gameplay::ZOMBIE_HIDDEN_PLACE, part->Object().Rotation());
        actor->SetOn(true);
        ZombieInCutscene.push_back(actor->Get<ZombieCutscene>());
        ZombieInCutscene.back()->Init(part);
    }
}

// ---- The start

void CutSceneManager::StartCutScene() {
    if (!WillPlay()) return SkipCutSceneForTutorial();
    if (Scenarios.empty()) return;

    *isPlayingCutScene = true;
    TakeOverView();
    const int scenario = Random::Shared().Below(static_cast<int>(Scenarios.size()));
    StartCues();
    Overlay()->Object().SetLocalPosition({});
    Overlay()->SetCutSceneDes(CaptionOfBattle());
    // This comes last because a scenario without shots goes straight to CutSceneDone, which needs
    // the poses saved by TakeOverView.
    PlayCutScene(scenario, 0);
}

// Saves local poses before any shot moves the camera. The gun's own position is not saved, as
// GiveViewBack sets it to zero within its holder.
void CutSceneManager::TakeOverView() {
    const PlayerController& player = Player();
    player.Object().SetEuler(PlayerTurnInCutScene);
    camorgpos = player.mainCamera->Object().LocalPosition();
    camorgrot = player.mainCamera->Object().LocalRotation();
    handorgrot = player.gun->Object().Parent()->LocalRotation();

    player.gun->Object().Move(GunOutOfSight);
    player.gun->directionLineForCrossbow->SetOn(false);
    Hud()->thumbEffect->Object().SetOn(false);
}

void CutSceneManager::StartCues() {
    for (const Ref<ZombieCutscene> actor : ZombieInCutscene) actor->Action();
    for (const Ref<CutSceneObjAction> action : ObjectAction)
        if (action) action->Action();
    // The delays run side by side, each counted from this moment.
    for (const Ref<CutSceneSound> sound : Sounds)
        if (sound) Run(PlaySoundWithDelay(sound->time, sound->soundid));
}

Routine CutSceneManager::PlaySoundWithDelay(float delay, EffectID sound) {
    co_await Seconds(delay);
    // Asked after the wait, so a sound timed later than the end of the cut-scene stays silent.
    if (*isPlayingCutScene) SoundManager::instance()->PlayAudio2D(sound);
}

Routine CutSceneManager::ShowTransparent(float delay) {
    // The delay is negative when a shot is shorter than the fade; the fade then begins at once.
    if (delay > 0) co_await Seconds(delay);
    Overlay()->StartTransparent();
}

// ---- The end

void CutSceneManager::CutSceneDone() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // The check keeps a replayed scene from being entered twice.
    if (!WasCutSceneSeen()) hub->userData->CutSceneMapPlayed.push_back(static_cast<int>(hub->curSceneID));
    Run(RemoveActors());
    for (const Ref<CutSceneObjAction> action : ObjectAction) {
        if (!action) continue;
        action->Done();
        action->Object().SetOn(false);
    }
    // The movers have to be stopped and the view restored before the battle begins in the next
    // call.
    GiveViewBack();
    SkipCutScence();
    Hud()->UpdateAnchor();
}

void CutSceneManager::GiveViewBack() {
    // A scenario may have had no such shot, so each of the three can be null. Left running, they
    // would go on moving the camera after its pose is restored.
    if (tweenpos) tweenpos->Kill();
    if (tweenrot) tweenrot->Kill();
    if (moveonroute) moveonroute->SetOn(false);

    const PlayerController& player = Player();
    // Stopped before the poses are set, or the clip could overwrite them.
    player.cameraAnim->Get<ClipPlayer>()->Stop();
    player.cameraAnim->Object().SetLocalPose({}, {});
    player.mainCamera->Object().SetLocalPose(camorgpos, camorgrot);

    GunController& gun = *player.gun;
    gun.Object().Parent()->SetLocalPose({}, handorgrot);
    gun.Object().SetLocalPosition({});
    // TakeOverView hid the line whatever the gun; it comes back for this one alone.
    gun.directionLineForCrossbow->SetOn(gun.gunID == GunInfos::Crossbow_001);
    Hud()->thumbEffect->Object().SetOn(true);
}

// One at a time, so that no frame of the battle pays for them all.
Routine CutSceneManager::RemoveActors() {
    // Taking the list over empties the member at once, while the routine keeps its own copy across
    // the waits.
    const std::vector<Ref<ZombieCutscene>> actors = std::exchange(ZombieInCutscene, {});
    // All vanish together, and just their destruction is spread out: with four actors it falls at
    // 0, 0.5, 1 and 1.5 seconds.
    for (const Ref<ZombieCutscene> actor : actors) actor->Object().SetOn(false);
    for (const Ref<ZombieCutscene> actor : actors) {
        actor->Object().Destroy();
        co_await Seconds(SecondsBetweenActorRemovals);
    }
}

}  // namespace game
