#include "engine/core/Clock.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/player/GunController.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/SpAb.hpp"
#include "game/battle/scene/ControlSkillBullet.hpp"
#include "game/battle/shots/Gunfire.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/ZombiePartDetectOnHit.hpp"
#include "game/battle/zombies/obstacles/OBThrowByZombie.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/services/social/SocialCaptureManager.hpp"

namespace game {
namespace {

constexpr int KillWindowFrames = 2;
constexpr float LightningShowSeconds = 2;
constexpr int AnyQuestObject = -1;

/// Uses that follow each other within the window count their kills together.
void ExtendKillWindow() {
    std::int64_t& lastFrame = Gunfire::instance()->countFrameCheckSkill;
    if (Clock::FrameNumber() >= lastFrame) {
        lastFrame = Clock::FrameNumber();
        Gameplay::instance()->CountZBDeadAtOneSkill = 0;
    }
    lastFrame += KillWindowFrames;
}

int ReachedBy(const SpAb& ability) { return static_cast<int>(ability.GetListZombieAffected().size()); }

Ref<OBThrowByZombie> ThrownObjectOf(const FastCollider& shape) {
    const Ref<SceneObject> holder = shape.Object().Parent();
    return holder ? holder->Get<OBThrowByZombie>() : nullptr;
}

}  // namespace

void PlayerController::MakeAbilities() {
    spAbFire = std::make_shared<SpAbArea>(Skill_Type::Fire);
    spAbFireSpecal = std::make_shared<SpAbArea>(Skill_Type::FireSpecal);
    spAbFireEnvir = std::make_shared<SpAbArea>(Skill_Type::FireEnvir);
    spAbFireMiniGrenade = std::make_shared<SpAbArea>(Skill_Type::FireMiniGrenade);
    spAbIce = std::make_shared<SpAbIce>();
    spAbLight = std::make_shared<SpAbLightning>();
}

void PlayerController::StepAbilities() {
    for (const auto* ability : {&spAbFire, &spAbFireSpecal, &spAbFireMiniGrenade, &spAbFireEnvir, &spAbIce, &spAbLight})
        (*ability)->OnUpdate(Clock::FrameTime());
}

// ---- The buttons

bool PlayerController::IsFireSpAbReady() const { return spAbFire->IsReady(); }

bool PlayerController::IsNovaSpAbReady() const { return spAbIce->IsReady(); }

bool PlayerController::IsLightningSpAbReady() const { return spAbLight->IsReady(); }

bool PlayerController::IsFireEnvirSpAbReady() const { return spAbFireEnvir->IsReady(); }

void PlayerController::UseSpAb(SpAb& ability) {
    if (ability.status != SpAbStatus::Ready) return;
    ability.status = SpAbStatus::Cooldown;
    if (ability.skilltype == Skill_Type::Fire) {
        Scenes::Make("FireBolt")->Add<ControlSkillBullet>()->FireSpAb(ability, this);
    } else if (ability.skilltype == Skill_Type::Ice || ability.skilltype == Skill_Type::Lightning) {
        ability.OnFirstHit();
    }
    // A fire bullet that was aimed at the sky has not flown.
    if (ability.status != SpAbStatus::Ready) SoundManager::instance()->SkillShot(ability.skilltype);
}

bool PlayerController::UseSpAbCallBack(SpAb& ability, const Vec3& from, const Vec3& to) {
    const std::vector<Ref<FastCollider>>& shapes = ZSystem::instance()->zombilePool->GetActiveFastColliders();
    Vec3 point;
    Ref<FastCollider> shape;
    if (!ZUtil::GetFirstColForSkill(Object().Position(), from, to, shapes, radiusSkill, point, shape)) {
        const std::optional<Hit> wall =
            Physics::CastRay(from, to - from, glm::distance(from, to), Layer::Mask(Layer::Ground));
        if (!wall) return false;
        ability.ShowBurst(wall->point);
        ability.OnFirstHit(nullptr, wall->point);
        return true;
    }

    const Ref<ZombiePartDetectOnHit> part = shape->Get<ZombiePartDetectOnHit>();
    if (const Ref<ZombieBase> zombie = part ? part->Zombie() : nullptr) {
        ability.OnFirstHit(zombie->Object(), point);
    } else if (const Ref<OBThrowByZombie> thrown = ThrownObjectOf(*shape)) {
        bool isCrit = false;
        const int damage = gun->GetDamage(isCrit);
        thrown->Behit(to, damage, isCrit);
    }
    return true;
}

void PlayerController::PlayLightingShow() {
    // It stays where it begins, which is before the view, wherever the player has walked and turned.
    const Vec3 ahead = Object().Forward();
    lightningShow->Object().SetPosition(Object().Position() + Vec3(0, 0.4f, 0));
    lightningShow->Object().SetRotation(Facing({ahead.x, 0, ahead.z}) * FromEuler({90, 0, 0}));
    lightningShow->Play();
    Run(StopLightingShow());
}

Routine PlayerController::StopLightingShow() {
    co_await Seconds(LightningShowSeconds);
    lightningShow->Stop();
}

// ---- Explosions. Their abilities are those of the buttons, but only an explosion is reported.

void PlayerController::UseSpAb(SpAb& ability, const Vec3& point) {
    ExtendKillWindow();
    ability.OnFirstHit(nullptr, point);
}

void PlayerController::UseFireSpAbForGrenades(const Vec3& point) {
    UseSpAb(*spAbFire, point);
    OnfinishedGrenade();
}

void PlayerController::UseFireEnvirSpAb(const Vec3& point) {
    CameraGrenadesExplose();
    UseSpAb(*spAbFireEnvir, point);
    OnfinishedFireEnvir();
}

void PlayerController::UseNovaSpAb(const Vec3& point) {
    UseSpAb(*spAbIce, point);
    OnfinishedNova();
}

void PlayerController::UseFireSpecial(const Vec3& point) { UseSpAb(*spAbFireSpecal, point); }

void PlayerController::OnfinishedGrenade() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int reached = ReachedBy(*spAbFire);
    QuestManager::Counter(QuestType::KillingFree_ByGrenades, AnyQuestObject, reached);
    hub->questManager->CheckProperty(QuestType::KillZombieConcByGenerades, reached);
    hub->achievementManager->_Counter(AchievementType::GrenadesKillXXX, reached);
    DailyQuestManager::Counter(DailyQuestType::UseGrenade);
    DailyQuestManager::Counter(DailyQuestType::KillZombieNoHeadshot, reached);
    SocialCaptureManager::CaptureTriggerBoost(CaptureTrigger::BoostType::Grenade, reached);
}

void PlayerController::OnfinishedFireEnvir() {
    const int reached = ReachedBy(*spAbFireEnvir);
    QuestManager::Counter(QuestType::KillZombieByDrumExplosed, AnyQuestObject, reached);
    ZSystem::instance()->questManager->CheckProperty(QuestType::KillZombieConcByDrumExplosed, reached);
    DailyQuestManager::Counter(DailyQuestType::BurstZombie, reached);
    DailyQuestManager::Counter(DailyQuestType::KillZombieNoHeadshot, reached);
    SocialCaptureManager::CaptureTriggerBoost(CaptureTrigger::BoostType::Barel, reached);
}

void PlayerController::OnfinishedNova() {
    const int reached = ReachedBy(*spAbIce);
    QuestManager::Counter(QuestType::FreezeZombie, AnyQuestObject, reached);
    ZSystem::instance()->questManager->CheckProperty(QuestType::FreezeZombieConc, reached);
    DailyQuestManager::Counter(DailyQuestType::FreezeZombie, reached);
    SocialCaptureManager::CaptureTriggerBoost(CaptureTrigger::BoostType::Freeze, reached);
}

}  // namespace game
