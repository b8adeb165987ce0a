#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Numbers.hpp"
#include "game/Game.hpp"

namespace game {

struct PvPBot;

/// One player of a season's leaderboard.
struct KRankingData {
    std::string PlayerName;
    std::string CountryCode;
    std::string pvpData;    ///< in PvP: what the player carries and wears, in the server's words. It may be anything
    std::int64_t Rank = 0;  ///< 1 is first
    int Point = 0;

    /// The player's own entry. The server counts ranks from 0.
    static KRankingData OfPlayer(std::string_view name, std::string_view country, std::int64_t rankFromZero,
                                 int point) {
        return {std::string(name), std::string(country), "", Add(rankFromZero, 1), point};
    }

    /// An entry of a list, whose name ends in "_" and the country's code.
    static KRankingData OfList(std::string_view nameAndCountry, std::int64_t rank, int point, std::string pvpData) {
        const std::size_t mark = nameAndCountry.rfind('_');
        const bool hasCountry = mark != std::string_view::npos;
        return {std::string(nameAndCountry.substr(0, mark)),
                hasCountry ? std::string(nameAndCountry.substr(mark + 1)) : "", std::move(pvpData), rank, point};
    }

    /// An opponent who is armed as this player, with a skill of its own. None when `pvpData` does not read, or names
    /// what the game does not have.
    std::optional<PvPBot> GetPvPBot(float accuracy, float targetTime, float delayTime,
                                    int percent_avoid_continuerun) const;

    bool operator==(const KRankingData&) const = default;
};

}  // namespace game
