#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Numbers.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"
#include "game/seasons/bots/BotStrength.hpp"
#include "game/seasons/bots/MinMaxValue.hpp"
#include "game/seasons/bots/PvPBot.hpp"

namespace engine {
class Bundle;
}

namespace game {

struct KRankingData;

/// Makes the opponents of a PvP fight: most are made up by rules that are downloaded, the others fight as players of
/// the leaderboard are armed.
class PvPBotManager {
public:
    /// Two decimals, both included.
    struct Range {
        float min = 0, max = 0;

        float Draw() const;
    };

    // The rules.
    std::vector<std::string> botAlias;  ///< "country,name"; those drawn are gone until the next log-in
    std::vector<int> painPointDefine;   ///< by the place in a fight, from 1, what it adds to the player's pain point
    int numBotPerBattle = 10;
    int fakeBot_Percent = 90;
    int maxRealBot = 2;
    std::vector<int> gearMaps;  ///< pairs: a level of PvP, and the tier of gear that opponents wear from there on
    std::vector<MinMaxValue> botStrongerGenRules;  ///< by a draw plus the pain point, how many opponents are strong
    BotStrength botStronger, botWeaker;
    Range accuracy, targetTime, delayTime;
    int percent_avoid_continuous_run_state = 50;

    /// Reads the rules from the text "pvpbots" of the bundle, which may be none.
    explicit PvPBotManager(Ref<Bundle> bundle);

    /// False when the rules are missing or damaged, which the log tells, or give nobody to fight.
    bool CanGenerate() const { return hasRules && numBotPerBattle > 0; }
    /// Empty unless `CanGenerate`.
    std::vector<PvPBot> GenerateBotsForBattle(int playerLevelPvP);

    /// Follows the player's place in a fight, from 1: the higher the pain point, the fewer opponents may be strong.
    void ApplyPainPoint(int battleRank) const;

    int GetNumberStrongerBot() const;
    bool IsFakeBot(int realBotCounter) const;
    int GetGearIdx(int playerLevelPvP) const;
    /// After how many levels of PvP the levels of the opponents' gear begin anew.
    int GetLevelReset() const { return Add(gearMaps.at(2), -1 - std::int64_t{gearMaps.at(0)}); }

    /// Both are 0 for no bots.
    static float ComputeBotGearPointAvg(const std::vector<PvPBot>& bots);
    static float ComputeBotWeaponAvg(const std::vector<PvPBot>& bots);

private:
    void ReadRules(std::string_view text);
    PvPBot MakeFakeBot(const BotStrength& strength, int playerLevelPvP);
    std::optional<PvPBot> MakeRealBot(std::vector<std::string>& usedNames) const;
    PvPBot RandomBotAlias();

    bool hasRules = false;
};

}  // namespace game
