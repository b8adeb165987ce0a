#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "engine/core/OrderedMap.hpp"
#include "game/Game.hpp"

namespace game {

/// One fight that a mission starts.
struct BattleConfig {
    static constexpr int Easy = 1, Medium = 2, Hard = 3;  ///< values of `difficultInfo`

    int battleInfoID = 0;  ///< a negative one marks a template for the battles past the table's end
    std::uint8_t difficultInfo = 0;
    std::uint8_t difficultByLevel = 0;  ///< the band of player levels that it is meant for
    std::uint8_t suggestGun = 0;        ///< id of the gun that is recommended, or lent in a trial
    std::uint8_t suggestGunLevel = 0;
    std::uint8_t idPosition = 0;      ///< its place in `ConfigPosition`
    int gamemoney = 0, paymoney = 0;  ///< the reward
    std::string type;                 ///< "B" boss, "T" gun trial; map icons and daily quests know other letters
    int desID = 0;                    ///< text id of the description
    std::uint8_t id_NameIconMap = 0;  ///< the name on its map icon
    std::uint16_t bossID = 0;         ///< zombie id; 0 = no boss
    std::string strSetZombie;         ///< the zombie ids of the preview, joined by "|"
    int missionID = 0;                ///< its waves in `ConfigMission`, or its design of crossbow targets
    float timeRelaxPerWave = 0;       ///< seconds between waves
    std::string giftInWave;           ///< the waves that drop gifts, joined by ";"
    std::string numberGiftInWave;     ///< how many each of them drops
    int powDamageReceived = 0;        ///< not 0: the rage meter shows its progress
    std::string numberEnvironment;    ///< ids in `ConfigEnvironmentPosition`, joined by "|"
    std::uint16_t biasReward = 0;     ///< factor of the reward; any but 1 marks a bonus battle
    float biasHealthZombie = 0;       ///< factor of the hit points of zombies and their equipment
    int lightmap = 0;
    int minbattleonmap = 0;  ///< goes into the profile's `countBattleInit`
    int HealthStone = 0;
    std::uint16_t FuelDamage = 0;     ///< of the fire of a burst fuel tank
    std::uint16_t PlayerMoveId = 0;   ///< its moves in `ConfigPlayerMoving`
    std::uint16_t PlayerPos = 0;      ///< `PosIndex` of where the player stands
    std::uint16_t SpawnV2 = 0;        ///< 1: zombies spawn by the timed schedule
    std::uint16_t PhysicObjects = 0;  ///< 1: loose objects take part in physics
    std::uint16_t ChallengeId = 0;    ///< its objective in `ConfigChallengeMission`

    OrderedMap<int, int> dicNumberGiftInWave;  ///< no column: the number of gifts by wave

    /// Fills the field that is no column. Throws when a list of gifts holds something else than numbers.
    void ParseData();
    BattleConfig Clone() const { return *this; }
    void PrintDebug() const;

    static void Describe(ClassList<BattleConfig>& it);
};

}  // namespace game
