#include "game/seasons/arena/BattlePlayer.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/effects/Eff_BulletTrail.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/bots/PvPBot.hpp"

namespace game {
namespace {

constexpr GearType WornTypes[] = {GearType::Head,     GearType::Shouder, GearType::Shirt,
                                  GearType::Trousers, GearType::Arms,    GearType::Legs};

}  // namespace

void BattlePlayer::Describe(ClassList<BattlePlayer>& it) {
    FIELDS(anim, gunDirection, grenadePos, allGunContainer, skin, shield, zoomOut, zoomIn, grenadeDamage, grenadeRadius,
           MovingSpeed);
}

// ---- Set-up

void BattlePlayer::init() {
    const UserData& profile = Profile();
    camLocal = zoomOut;
    navAgent = controller->navAgent;
    for (const auto& [type, gearId] : profile.gearEquiped) {
        const int* gearLevel = profile.gearInventory.Find(gearId);
        playerGears.push_back({GearType{type}, gearId, gearLevel ? *gearLevel : 1});
    }
    initWeapons();
    InitGears();
}

void BattlePlayer::initWithAI(int place, const PvPBot& bot) {
    const Ref<ZSystem> hub = ZSystem::instance();
    placeId = place;
    navAgent = hub->explorerPool->Spawn(hub->explorer_Player)->Get<NavAgent>();
    navAgent->SetOn(true);
    // A loadout from the leaderboard may lack a piece.
    for (const GearType type : WornTypes)
        if (bot.gearInfos.Has(type)) playerGears.push_back(bot.GetGearInfo(type));
    initBotWeapon(bot);
    InitGears();

    _grenadesCount = bot.numGrenades;
    _aidKitCount = bot.numAidKits;
    BotAccuracy = bot.accuracy;
    BotTargetTime = bot.targetTime;
    BotDelayTime = bot.delayTime;
    percent_avoid_continuous_run = bot.percent_avoid_continuous_run;
}

void BattlePlayer::OnStart() {
    view = Object().Child("Display");
    MakeStates();
    if (controller) {
        controller->isChangeGrenadesCount = true;
        MakeMarkers();
    }
    FindColliders();
    PutEffects();
    const std::size_t rivals = Gameplay::instance()->GetBattlePlayers().size();
    shootable.reserve(rivals);
    grenadeTargets.reserve(rivals);
    anim->stateEntered.Add(this, &BattlePlayer::OnStateEnter);
    sm->SwitchState(STATE_APPEAR);
}

void BattlePlayer::MakeStates() {
    sm = std::make_unique<StateMachine>(this);
    const bool isBot = !controller;
    sm->RegisterState(STATE_APPEAR, this, &BattlePlayer::StateAppear);
    sm->RegisterState(STATE_HIDE, this, isBot ? &BattlePlayer::StateHideAI : &BattlePlayer::StateHide);
    sm->RegisterState(STATE_SHOOT, this, isBot ? &BattlePlayer::StateShootAI : &BattlePlayer::StateShoot);
    sm->RegisterState(STATE_RUN, this, isBot ? &BattlePlayer::StateRunAI : &BattlePlayer::StateRun);
    sm->RegisterState(STATE_DEAD, this, &BattlePlayer::StateDead);
    sm->RegisterState(STATE_RELOAD, this, &BattlePlayer::StateReload);
    sm->RegisterState(STATE_GRENADE, this, &BattlePlayer::StateGrenade);
}

void BattlePlayer::FindColliders() {
    colliders = Object().AllBelow<FastCollider>(Which::Active);
    for (const Ref<FastCollider> part : colliders) {
        part->OnCollide.Add(this, &BattlePlayer::OnBehit);
        if (part->Object().name == "Bip001 Spine2") targetCollider = part;
    }
}

void BattlePlayer::PutEffects() {
    const Ref<SceneObject> effect = Scenes::Copy(Resources::Get<Template>("Effects/PVP_Effect"), gunDirection);
    effect->SetLocalPosition({});
    effect->SetLocalRotation({});
    effect->SetLocalScale(1);
    trail = effect->Below<Eff_BulletTrail>(Which::Any);
    flash = effect->Child("Flash")->Get<Particles>();
    healEff = Scenes::Copy(ParticleEffects::instance()->effect_Health_PvP, Object());
}

// ---- The frame

void BattlePlayer::OnFrame() {
    // Not whether it goes on: they appear before it has begun.
    if (Gameplay::instance()->IsOver()) {
        if (!IsIn(STATE_DEAD)) sm->SwitchState(STATE_HIDE);
        return;
    }
    if (shield) shield->SetOn(InProtect());
    sm->Update(Clock::FrameTime());
    FollowPlace();
    if (controller) StepLocalView();
}

/// A half-way step in every frame.
void BattlePlayer::FollowPlace() {
    constexpr float Step = 0.5f, AimStep = 0.2f;
    if (Object().Position() != position) Object().SetPosition(Blend(Object().Position(), position, Step));
    if (Object().Rotation() != quat) Object().SetRotation(Slerp(Object().Rotation(), quat, Step));
    const auto aim = [this](int layer, float share) {
        anim->SetLayerWeight(layer, Lerp(anim->LayerWeight(layer), std::clamp(share, 0.f, 1.f), AimStep));
    };
    aim(1, blendUpAngle / kLimitUp);
    aim(2, blendDownAngle / kLimitDown);
}

void BattlePlayer::StepLocalView() {
    constexpr float CameraStep = 0.1f, LowHealth = 0.3f, SecondsBetweenWarnings = 1;
    SceneObject& camera = controller->mainCamera->Object();
    camera.SetLocalPosition(Blend(camera.LocalPosition(), camLocal, CameraStep));
    // The others fight on while the fallen player's panel stands in the HUD's place.
    if (const Ref<Gunfire> gunfire = Gunfire::instance(); !gunfire->IsActive()) gunfire->DrawWaitingTrails();

    hpBlinking += Clock::FrameTime();
    const float health = MaxHP > 0 ? static_cast<float>(Hp) / static_cast<float>(MaxHP) : 0;
    if (health > LowHealth || hpBlinking <= SecondsBetweenWarnings || IsIn(STATE_DEAD)) return;
    Hud()->ShowHpLowEffect(health);
    hpBlinking = 0;
}

}  // namespace game
