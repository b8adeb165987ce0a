#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "engine/physics/Hit.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/hits/BulletHit.hpp"
#include "game/battle/shots/Shot.hpp"

namespace game {

class AutoTargetCrosshair;
class FastCollider;
class GunController;
class ZombieBase;
class ZombiePartDetectOnHit;
struct UpgradeWeaponRecord;

/// Resolves every shot of a battle: the player's, the drone's and those of the arena's fighters.
///
/// It stands beside the HUD, and is there from the start of a battle's scene. Each section below is headed by the
/// source file that holds its rules.
class Gunfire : public Component {
public:
    // ---- Gunfire.cpp: its start and its frame -----------------------------------------------------------------------

    /// An error outside a battle.
    static Ref<Gunfire> instance();

    static void Describe(ClassList<Gunfire>& it);

    Row<UpgradeWeaponRecord> gunConfigCur;  ///< the gun that is firing; none only when the tables hold no gun

    /// Goes by the gun in the player's hand from now on.
    void TakeUpGun();

    // ---- Gunfire_Shots.cpp: from the gun's shot to a line, and what that line hits ----------------------------------

    float lenghtTest = 30;          ///< how far a shot reaches
    float percentFlameHitHead = 0;  ///< the chance that a flame hits the head, 0..1

    /// Resolves the shot that the player's gun has fired.
    void FireDoneEvent();
    void SimulateFireDoneEvent() {}
    /// Resolves the shot of the drone, or of a fighter of the arena.
    void FireDoneEventByOther(Shot shot);
    void UpdateLenghtTest(int lenght) { lenghtTest = static_cast<float>(lenght); }
    /// How far the shots of a gun reach in the present scene.
    static float ReachOfShots(int gunId);

    /// Each of these, and `FireDoneAutoAim`, answers whether the shot touched a target: a zombie, or something else
    /// with hit parts, such as a barrel or a thrown stone.
    bool FireDoneNormal(const Shot& shot);
    bool FireDoneShotgun(const Shot& shot);
    bool FireDoneLighting(const Shot& shot);
    bool FireDoneMiniGrenades(const Shot& shot);
    /// A bolt has reached its target, and sticks in what it hits unless `arrow` is none.
    bool FireDoneArrow(const Shot& shot, Ref<SceneObject> arrow);

    /// A point near `to`, at most `angle` degrees off as seen from `from`.
    static Vec3 RandomPoint(const Vec3& from, const Vec3& to, float angle);

    // ---- Gunfire_Hits.cpp: what one hit does ------------------------------------------------------------------------

    /// Answers whether the zombie is dead afterwards. With `alreadyHit`, each zombie takes only its first hit.
    bool BulletHitZombie(const Shot& shot, Ref<ZombiePartDetectOnHit> part, const Vec3& point,
                         std::vector<Ref<SceneObject>>* alreadyHit);

    /// A hit on anything but a zombie: one that the hit tests found, or the first on the shot's line and beyond.
    void BulletFreeHit(const Shot& shot, const BulletHit& hit);
    void BulletFreeHit(const Shot& shot);
    void MiniGrenadesFreeHit(const Shot& shot);
    /// Shows such a hit, and harms nothing.
    void SimulateBulletFreeHit(const Shot& shot);

    // ---- Gunfire_Trails.cpp: trails are drawn a frame after their shot ----------------------------------------------

    struct BulletTrail {
        Ref<SceneObject> source;  ///< none for the player's gun
        Vec3 pointDest;
    };

    std::vector<BulletTrail> listPointTrail;  ///< those that wait
    float lengthEff = 1;                      ///< a trail ends so far before its hit
    float minLengthEff = 0.75f;               ///< none is shorter

    /// Takes the place of a waiting trail of the same `order`.
    void DrawBullet(const Vec3& point, float size, int order, Ref<SceneObject> shooter = nullptr);
    void SimulateDrawBullet(const Vec3& point, float size);
    void DrawBullwtDelay(const BulletTrail& trail, float size);
    void StopNormalBulletTrail();
    /// For each frame. It is done without a call, unless the HUD is switched off.
    void DrawWaitingTrails();

    // ---- Gunfire_AutoAim.cpp: the targets that a homing gun locks, and their marks ----------------------------------

    std::vector<Ref<AutoTargetCrosshair>> autoTargetCrosshair;
    Ref<SceneObject> targetCrosshairParent;  ///< of the marks in the first wave of an AR battle
    Ref<AutoTargetCrosshair> targetCrosshairTemplate;

    std::vector<Ref<FastCollider>> listTarget;  ///< in the order in which they were locked
    int percentAutoAimHitHead = 0;              ///< the chance that a missile goes to the head, in percent

    bool FireDoneAutoAim(const Shot& shot);
    /// Lets go of all targets, and hides their marks.
    void VisibleAllTarget();
    /// Gives the zombie of this `uuid` a mark of its own on a capsule.
    void AddTargetCrosshair(int uuid, Ref<FastCollider> capsule);

    // ---- Gunfire_MultiKills.cpp -------------------------------------------------------------------------------------

    std::int64_t countFrameCheckShot = 0;   ///< the frame from which a shot's kills are awaited
    std::int64_t countFrameCheckSkill = 0;  ///< the frame in which an ability's kills are counted

    /// Rewards two or more kills by one shot, ability or projectile.
    void CheckMultiKill(int kills);

private:
    // Gunfire.cpp
    static GunController& Gun();
    void OnStart() override;
    void OnFrame() override;

    // Gunfire_Shots.cpp
    Vec3 DrawAim();
    bool ResolveShot(const Shot& shot);
    void ForgetLastShot();
    int PenetrationOfShot() const;
    bool TestShot(const Shot& shot, float broadRadius, int penetrateLimit, bool isArmorPiercing);
    float randomRadius = 0;  ///< the spread of the last shot
    double timeOfShot = 0;   ///< game time
    // Of the present shot. They keep their memory.
    std::vector<Hit> broadHits;
    std::vector<BulletHit> bulletHits;
    std::vector<Ref<SceneObject>> listZBOBHitted;
    std::vector<Ref<ZombieBase>> killedByShot;

    // Gunfire_Hits.cpp
    /// How often a zombie has bled from the present shot.
    struct Bleeding {
        Ref<SceneObject> zombieRoot;
        int count = 1;
    };
    bool LeavesTrail(const Shot& shot) const;
    bool HitThingWithPart(const Shot& shot, ZombiePartDetectOnHit& part, const Vec3& point);
    static void StrikeWithLightning(ZombiePartDetectOnHit& link, bool freezeBySkin);
    static bool HitThrownObject(const ZombiePartDetectOnHit& part, const Vec3& point);
    void ShowHitOnZombie(Ref<ZombiePartDetectOnHit> part, const Vec3& point, GunType gunType);
    Routine PlayHitEffectDelay(Vec3 point, Ref<ZombiePartDetectOnHit> part);
    Bleeding* BleedingOf(Ref<SceneObject> zombieRoot);
    void HitScenery(const Shot& shot, SceneObject& object, const Vec3& point, float length);
    void ShowWayTo(const Vec3& point, const Shot& shot);
    static void DrawLightning(const Vec3& from, const Vec3& to);
    std::vector<Bleeding> listPlayEff;

    // Gunfire_Trails.cpp
    void DrawTrail(const Shot& shot, const Vec3& point);
    float curSizeTrail = 0;
    std::int64_t frameDrawBullet = 0;

    // Gunfire_AutoAim.cpp
    /// A shape inside the gun's cone.
    struct Candidate {
        Ref<FastCollider> shape;
        float distance = 0;  ///< from the camera
    };
    void UpdateAutoAim();
    void UpdateTargetCrosshairForFirstARWave();
    void FindShapesInView();
    void DropLostTargets();
    void ListCandidates();
    void LockNearestCandidates();
    void ReleaseTarget(Ref<FastCollider> shape);
    void SendMissile(ZombiePartDetectOnHit& locked, bool freezeBySkin) const;
    float myTime = 0;  ///< seconds since the locks were last looked at
    std::vector<Ref<FastCollider>> headParts, shapesInView;
    std::vector<Vec3> pointsInView;
    std::vector<Candidate> dicIndexDistance;
    OrderedMap<int, Ref<AutoTargetCrosshair>> zombieListWithTargetCrosshair;  ///< by `uuid`

    // Gunfire_MultiKills.cpp
    void OpenShotWindow();
    void UpdateCheckZombieDeadAtOneShot();
    void UpdateCheckZombieDeadAtOneSkill();
    Routine CheckZombieDeadAtOneShot();
};

}  // namespace game
