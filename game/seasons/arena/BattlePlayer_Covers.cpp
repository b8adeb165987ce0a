#include "engine/assets/Bundle.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/effects/ParticleEffects.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/arena/BattleObstacle.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/arena/PVPMoveIcon.hpp"

namespace game {
namespace {

/// A pool comes with the original of its copies, which is its first child.
Ref<ObjectPool> BringPool(std::string_view name, Ref<Template>& original) {
    const Ref<SceneObject> pool = Scenes::Copy((*BundleUtil::pvpBundles)->Get<Template>(name));
    original = Scenes::MakeTemplate(pool->Child(0));
    return pool->Get<ObjectPool>();
}

}  // namespace

void BattlePlayer::SetHidingObs(Ref<BattleObstacle> cover) {
    if (cover == _hidingObs) return;
    if (_hidingObs) {
        if (_hidingObs->hidingPlayer == this)
            _hidingObs->hidingPlayer = nullptr;
        else
            Log::Error("Exiting player");
    }
    _hidingObs = cover;
    if (cover) cover->hidingPlayer = this;
    if (!poolRunSprite) return;
    ShowEffFocus(false);  // the marks were for the links of the last one
    poolRunSprite->ReturnAll();
    StopRoutines("CreateMoveIcon");
    if (cover) Run(CreateMoveIcon());
}

// ---- What shows the local player where to go

void BattlePlayer::MakeMarkers() {
    poolRunSprite = BringPool("RunSpritePool", runSprite);
    poolEffUnFocus = BringPool("EffUnFocusPool", effUnFocus);
}

void BattlePlayer::OnDestroy() {
    for (const Ref<Template> made : {runSprite, effUnFocus})
        if (made) Scenes::DropTemplate(made);
}

Routine BattlePlayer::CreateMoveIcon() {
    constexpr double SecondsUntilShown = 1.5;
    co_await Seconds(SecondsUntilShown);
    PlaceMoveIcons();
}

void BattlePlayer::PlaceMoveIcons() {
    constexpr Vec3 AboveCover{0, 2, 0};
    if (!_hidingObs) return;
    for (const Ref<BattleObstacle> link : _hidingObs->links) {
        const Ref<SceneObject> icon = poolRunSprite->Spawn(runSprite, link->Object().Position() + AboveCover);
        if (const Ref<PVPMoveIcon> sign = icon->Get<PVPMoveIcon>()) sign->obstacle = link;
    }
}

void BattlePlayer::ShowEffFocus(bool isShown) {
    if (std::exchange(isShowEffUnFocus, isShown) == isShown) return;
    if (!isShown) return poolEffUnFocus->ReturnAll();
    for (const Ref<BattleObstacle> link : _hidingObs->links)
        if (!link->hidingPlayer) poolEffUnFocus->Spawn(effUnFocus, link->Object().Position());
}

void BattlePlayer::ShowFocusOn(Ref<BattleObstacle> cover) {
    const Ref<SceneObject> focus = ParticleEffects::instance()->effect_Focus_PvP;
    if (cover) focus->SetPosition(cover->Object().Position());
    focus->SetOn(static_cast<bool>(cover));
}

// ---- The cover looked at

/// The nearest free linked cover that the view's middle meets, as wide as `objWide`.
void BattlePlayer::CheckLookingObstacle() {
    const SceneObject& eye = controller->mainCamera->Object();
    const Vec3 from = eye.Position(), ahead = eye.Forward();
    lookingObs = nullptr;
    float nearest = 1000;
    for (const Ref<BattleObstacle> link : _hidingObs->links) {
        if (link->hidingPlayer) continue;
        const Vec3 way = link->Object().Position() - from;
        const float distance = glm::length(way);
        if (distance >= nearest || Angle(way, ahead) >= glm::degrees(std::atan2(objWide, distance))) continue;
        lookingObs = link;
        nearest = distance;
    }
    ShowFocusOn(lookingObs);
    ShowEffFocus(!lookingObs);
}

void BattlePlayer::CheckLookingObstacleRay() {
    constexpr float Reach = 100;
    const SceneObject& eye = controller->mainCamera->Object();
    const std::optional<Hit> hit = Physics::CastRay(eye.Position(), eye.Forward(), Reach, Layer::Mask(Layer::Ground));
    const Ref<BattleObstacle> met = hit ? hit->collider->Object().InParents<BattleObstacle>() : nullptr;
    const bool isInReach = met && !met->hidingPlayer && (!_hidingObs || IsAmong(met, _hidingObs->links));
    lookingObs = isInReach ? met : nullptr;
    ShowFocusOn(lookingObs);
    if (lookingObs) ShowEffFocus(false);
}

void BattlePlayer::MoveDirection(int /*direction*/) {
    // A bot may have taken the cover since the player last looked.
    if (!IsIn(STATE_HIDE) || !lookingObs || lookingObs->hidingPlayer) return;
    SetHidingObs(lookingObs);
    lookingObs = nullptr;
    controller->MoveToNewPosition(_hidingObs->GetPlayerMovingRecord(), MovingSpeed);
}

}  // namespace game
