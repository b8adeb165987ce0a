#pragma once

#include "engine/core/Date.hpp"
#include "standins/servers/Command.hpp"
#include "standins/servers/RecordKeeper.hpp"
#include "standins/servers/Rivals.hpp"
#include "standins/servers/SeasonRecords.hpp"

namespace standins {

/// The server of the two seasons, World Ops and PvP. Each lasts a week, and the next one follows at once.
/// Like `GameServer`, it uses nothing of the engine's state.
class SeasonServer : public RecordKeeper<SeasonRecords> {
public:
    static constexpr int FullEnergy = 5;
    static constexpr int SecondsPerPoint = 20 * 60;
    static constexpr int GoldPerPoint = 4;

    Rivals rivals;

    FBEncode Answer(const Command& command, Date utc);

private:
    using Account = SeasonRecords::Account;
    using Energy = SeasonRecords::Energy;
    struct Season;
    struct Ranking;

    FBEncode RunningSeasons(Date utc) const;
    FBEncode LogIn(const Season& season, const FBDecode& asked, Date utc);
    FBEncode Rename(const std::string& player, const std::string& alias);
    FBEncode DeleteAccount(const std::string& player);

    FBEncode TellEnergy(const Season& season, const std::string& player, Date utc) const;
    FBEncode SpendEnergy(const Season& season, const std::string& player, int points, Date utc);
    FBEncode AddEnergy(const Season& season, const std::string& player, bool isFullRefill, Date utc);

    FBEncode TakeScore(const Season& season, const std::string& player, const FBDecode& asked, Date utc);
    FBEncode Leaderboard(const Season& season, const std::string& player, Date utc) const;
    FBEncode FinalRank(const std::string& player, std::string_view seasonCode) const;
    FBEncode Refresh(const Season& season, const std::string& player, Date utc) const;

    Ranking RankingOf(const Season& season, const std::string& player, double share) const;
};

}  // namespace standins
