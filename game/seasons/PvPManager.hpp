#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "game/Game.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/bots/PvPBot.hpp"
#include "game/seasons/tiers/PersonalTier.hpp"

namespace game {

class PvPBotManager;

/// The running season of PvP: the player's score, and the opponents of the next fight. `season()` holds what the
/// server has told of it.
class PvPManager {
public:
    static Season& season() { return Season::Of(RegionMissionType::PvP); }

    PersonalTierRanking tierRanking;              ///< `TierLadder` makes and climbs it
    int curPvPScore = 0;                          ///< the player's, as last told by the server
    int missionCounter = 0;                       ///< fights begun in this run
    std::shared_ptr<PvPBotManager> PvPBotMng;     ///< null until a log-in found the PvP bundle
    std::optional<std::vector<PvPBot>> listBots;  ///< none until they were drawn

    /// Builds the season's ladder. Does nothing while no season runs.
    void Init();
    /// Reads the rules of the opponents from the first bundle, once the PvP bundle is there.
    void InitBots();

    /// Whether there are opponents to draw. Ask before a fight takes its energy.
    bool CanFight() const;
    /// Draws the opponents. False, and none are there, unless `CanFight`.
    bool GenerateBots4Battle();
    int GetBotSize() const { return listBots ? static_cast<int>(listBots->size()) : 0; }
    /// A stand-in for an index that there is not.
    PvPBot GetBot(int index) const;
    /// The weapon ids of all their guns, each once.
    std::vector<int> GetBotGunIDList() const;

    /// Shows the matching, which begins the fight. Its energy is spent already.
    void StartPvPMission();

    int GetCurPvPScore() const { return curPvPScore; }
    void SetCurPvPScore(int score) { curPvPScore = score; }
};

}  // namespace game
