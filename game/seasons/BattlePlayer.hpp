#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class NavAgent;
}  // namespace engine

namespace game {

class BattleObstacle;
class FastCollider;
class PlayerController;
struct PvPBot;
struct UpgradeWeaponRecord;

/// One combatant of the PvP arena: the local player, or a bot.
class BattlePlayer : public Component {
public:
    /// One of its two guns.
    struct Weapon {
        Row<UpgradeWeaponRecord> rec;
        int bullets = 0;  ///< in the clip
    };

    std::string aliasName;
    std::string country;
    int level = 0;
    int Hp = 0;
    float grenadeRadius = 0;
    float grenadeDamage = 0;  ///< the share of a victim's full health that its grenade takes
    int curPVPScoreInShot = 0;
    int aidKitBattleBonus = 0, grenadeBattleBonus = 0;  ///< found in this fight; they are spent first
    Weapon currentWeapon;
    Ref<SceneObject> trail;            ///< draws the trails of its shots
    Ref<PlayerController> controller;  ///< none for a bot
    Ref<BattleObstacle> lookingObs;    ///< the cover that it looks at; may be none
    Ref<NavAgent> navAgent;
    std::vector<Ref<FastCollider>> colliders;

    /// Set it up as the local player's, or as a bot at a place counted from 1.
    void init() { PENDING("sets up the local combatant"); }
    void initWithAI(int /*placeId*/, const PvPBot& /*bot*/) { PENDING("sets up a bot"); }

    int MaxHP() const {
        PENDING("gives the combatant's full health");
        return 0;
    }

    /// Whether it is on its way to a cover.
    bool IsRunning() const {
        PENDING("asks its state machine for STATE_RUN");
        return false;
    }

    void StartRunning() { PENDING("switches its state machine to STATE_RUN"); }
    void OnPlayerReached() { PENDING("hides behind the cover that it has reached"); }
    void Reload() { PENDING("reloads the combatant's gun"); }
    void SwitchGun() { PENDING("takes up the combatant's other gun"); }
    void ThrowGrenade() { PENDING("throws a grenade from the cover"); }
    void Heal() { PENDING("spends an aid kit"); }
    void MoveDirection(int /*direction*/) { PENDING("runs to the cover that it looks at"); }
    Ref<SceneObject> GetTrailEffect() const { return trail; }
    void TakeDamage(Ref<BattlePlayer> /*attacker*/, int /*damage*/) { PENDING("hurts it and scores the attacker"); }
    void CheckPointAfterThrowGrenade() { PENDING("tallies the score of its grenade"); }

    static void Describe(ClassList<BattlePlayer>&) {}
};

}  // namespace game
