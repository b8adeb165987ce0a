#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/ManualSingletonMono.hpp"

namespace game {

class UnlockObj;

/// Bits of the profile's mask of unlocked controls, `UserData::curDataUnlockObj`. Controls that open together share
/// one.
enum class UNLOCKINDEX {
    NONE = 0,
    BIGMAP_TOP_INFO = 0x1,
    BIGMAP_FREEGOLD = 0x2,
    BIGMAP_SALEOFF = 0x2,
    BIGMAP_DAILY_REWARD = 0x2,
    BIGMAP_ACHIEVEMENT = 0x2,
    BIGMAP_STORE = 0x2,
    BIGMAP_WEAPON = 0x4,
    BIGMAP_QUICKPLAY = 0x8,
    RG_CHANGE_RG = 0x10,
    RG_INFO_PANEL = 0x20,
    RG_START_BTN = 0x20,
    RG_MAIN_MISSION = 0x40,
    RG_SPEC_OPS = 0x80,
    RG_FARM_MISSION = 0x100,
    AP_BTN_FIRE = 0x200,
    AP_BTN_RELOAD = 0x400,
    AP_BTN_AIDKIT = 0x400,
    AP_BTN_GRENADE = 0x400,
    PLAYER_HAND_GUN = 0x800,
    BIGMAP_SHOTGUN_TAB = 0x1000,

    // What the ended stories open together.
    UNLOCK_TUTORIAL_FRIST_STORY = 0x1e7f,
    UNLOCK_TUTORIAL_FARM_STORY = 0x1f7f,
    ALL = 0xfff,  ///< without the shotgun tab
};

/// Keeps controls hidden until the tutorial has come to them: each carries an `UnlockObj` that names one bit of a mask
/// in the profile. Bits are only ever added. It stands in the hub's scene.
class UnlockManager : public ManualSingletonMono<UnlockManager> {
public:
    OrderedMap<std::string, Ref<UnlockObj>>
        dictUnlockObjs;  ///< the closed locks by their key; the last of a key counts

    static bool IsUnlocked(UNLOCKINDEX bits);

    /// Adds these bits, and opens every lock that they, or earlier ones, have released.
    void ActiveUnlockObj(UNLOCKINDEX id);
    void CheckUnlockObj(std::int64_t id) { ActiveUnlockObj(UNLOCKINDEX{static_cast<int>(id)}); }

    // Each adds the bits of a story's end. Only the last opens locks at once, and then all there are.
    static void UnlockFirstTutorial();
    static void UnlockFirstAndFarmTutorial();
    void UnlockAll();

    void UnlockButtonChangeRegion();

    void AddUnlockObj(Ref<UnlockObj> lock);
    void RemoveUnlockObj(std::string_view key);

    /// Ties an object that carries a lock to a bit, and answers whether that is still locked. Without a manager
    /// nothing is.
    static bool CreateUnlockObjComponent(Ref<SceneObject> object, std::string_view key, UNLOCKINDEX bit);

    static void Describe(ClassList<UnlockManager>&) {}
};

}  // namespace game
