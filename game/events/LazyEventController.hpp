#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/MiniEventInfo.hpp"

namespace game {

class ConfigEnvironmentPosition;
class ConfigLazyEventFrankensteinSkin;
class ConfigMission;
struct ConfigLazyEventZombieEquipDetailRecord;
struct ConfigLazyEventZombieEquipRecord;
struct ConfigLazyEventZombieSkinRecord;

/// Runs the live event. It stands in the hub's scene.
class LazyEventController : public Component {
public:
    /// The names of the tables that the event's data bundle replaces.
    static inline Static<std::vector<std::string>> configList;

    /// `Active` while the server shows that week.
    static MiniEventStatus GetMiniEventStatus(MiniEventWeek eventweek);

    /// The points of a kill in the boss challenge.
    static int GetFrankensteinScoreByKillZombie(int zombieid);

    bool isValidEventTime() const {
        PENDING("asks whether the live event is running");
        return false;
    }
    bool isValidEventTimeAndDownloadDone() const;
    bool isValidMonkeyEventTimeAndDownloadDone() const {
        PENDING("asks whether the crossbow event is running and its bundle is loaded");
        return false;
    }
    bool isValidMonkeyEventTime() const {
        PENDING("asks whether the crossbow event is running");
        return false;
    }
    /// Whether the event's bundle is there and in use.
    bool isValidEventConditionInCDNData() const;

    /// Drops its tables, so that they are read again.
    void UnLoad();

    // What zombies wear and look like during the event. Rows and tables may be none.
    int GetNumberOfZombieEquip();
    Row<ConfigLazyEventZombieEquipRecord> GetZombieEventEquipByIndex(int index);
    Row<ConfigLazyEventZombieEquipRecord> GetZombieEventEquipById(int id);
    Row<ConfigLazyEventZombieEquipDetailRecord> GetZombieEventEquipDetail(int equipid, int zombieid);
    int GetNumberOfZombieSkin();
    Row<ConfigLazyEventZombieSkinRecord> GetZombieEventSkinByIndex(int index);
    Row<ConfigLazyEventFrankensteinSkin> configFrankensteinSkin();

    /// Whether one of its quests asks to shoot its object; and where that can stand, which may be none.
    bool HaveQuestShotEventObject();
    Row<ConfigEnvironmentPosition> configEventObjectPos();

    // The boss challenge: its waves, which may be none, and the factor of its zombies' health.
    Row<ConfigMission> configMissionFrankenstein();
    float GetZombieBiasHealthBattleFrankenstein();

    int NumOfRewardAvailable() {
        PENDING("counts the rank rewards that can be claimed");
        return 0;
    }

    static void Describe(ClassList<LazyEventController>&) {}
};

}  // namespace game
