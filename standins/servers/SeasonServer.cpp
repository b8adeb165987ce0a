#include "standins/servers/SeasonServer.hpp"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Text.hpp"
#include "game/online/QMCmd.hpp"
#include "game/profile/QMKeys.hpp"
#include "standins/servers/Week.hpp"

namespace standins {
namespace {

using namespace QMCmd;
using namespace QMKeys;

/// The tables of each season have so many rows, which take turns.
constexpr int SeasonRows = 2;
constexpr std::ptrdiff_t TopEntries = 10;
/// The player stands in the middle of so many.
constexpr std::ptrdiff_t GroupEntries = 11;

bool IsPvP(int command) { return command >= PVP_CMD_LOGIN; }

/// The points that have come back by now are in it.
SeasonRecords::Energy Recharged(SeasonRecords::Energy energy, Date utc) {
    constexpr std::int64_t Wait = std::int64_t{1000} * SeasonServer::SecondsPerPoint;
    const std::int64_t now = UnixMs(utc);
    // The game's clock can be set back.
    energy.countedFrom = std::min(energy.countedFrom, now);
    const std::int64_t missing = std::max(SeasonServer::FullEnergy - energy.points, 0);
    const std::int64_t due = std::min((now - energy.countedFrom) / Wait, missing);
    energy.points += static_cast<int>(due);
    energy.countedFrom = due == missing ? now : energy.countedFrom + due * Wait;
    return energy;
}

/// Aid kits, grenades, guns and gear, in the order of their keys.
std::string LoadoutIn(const FBDecode& asked) {
    std::string text =
        fmt::format("{};{}", asked.getInt(VH_CLIENT_NUM_AIDKIT, 0), asked.getInt(VH_CLIENT_NUM_GRENADE, 0));
    for (int key = VH_CLIENT_RAWDATA_GUN01; key <= VH_CLIENT_RAWDATA_GEAR_SHOES; ++key)
        text += ";" + asked.getString(key, "");
    return text;
}

void AddEnergyTo(FBEncode& reply, const SeasonRecords::Energy& energy, Date utc) {
    reply.addInt(VH_RESP_CURRENT_AP, energy.points);
    reply.addLong(VH_RESP_LASTIME_REFILL, energy.countedFrom);
    reply.addLong(VH_RESP_SYSTEM_TIMER, UnixMs(utc));
}

}  // namespace

// ---- The seasons

struct SeasonServer::Season {
    bool isPvP = false;
    int week = 0;

    static constexpr std::string_view WorldOpsName = "ops", PvPName = "pvp";

    std::string Code() const {
        return fmt::format("{}{}_{}", isPvP ? PvPName : WorldOpsName, week, 1 + week % SeasonRows);
    }
    static std::optional<Season> WithCode(std::string_view code) {
        Season season{.isPvP = code.starts_with(PvPName)};
        const std::string_view week = code.substr(0, code.find('_'));
        season.week = ParseWhole<int>(week.substr(std::min(week.size(), WorldOpsName.size()))).value_or(0);
        return season.Code() == code ? std::optional(season) : std::nullopt;
    }

    /// A number that no other season has.
    std::uint64_t Number() const { return static_cast<std::uint64_t>(2 * week + isPvP); }
    /// What an excellent player scores in it.
    int BestScore() const { return isPvP ? 12'000 : 72'000; }

    const Energy& EnergyOf(const Account& account) const { return isPvP ? account.pvp : account.worldOps; }
    Energy& EnergyOf(Account& account) const { return isPvP ? account.pvp : account.worldOps; }

    void AddTimeAndCode(FBEncode& reply, int timeKey, int codeKey, Date utc) const {
        reply.addLong(timeKey, Week::At(utc).LeftAt(utc).WholeMs());
        reply.addString(codeKey, Code());
    }
};

/// All players of a season, best first.
struct SeasonServer::Ranking {
    std::vector<RankedPlayer> players;
    std::ptrdiff_t own = 0;  ///< the asking player's place, from 0

    void AddOwnPlace(FBEncode& reply) const {
        reply.addInt(VH_RESP_CURRENT_SCORE, players[static_cast<std::size_t>(own)].score);
        reply.addLong(VH_RESP_CURRENT_RANK, own);
    }

    void AddLists(FBEncode& reply, bool withLoadouts) const {
        const std::ptrdiff_t count = std::ssize(players);
        const std::ptrdiff_t groupBegin = std::clamp(own - GroupEntries / 2, std::ptrdiff_t{0}, count - GroupEntries);
        reply.addLong(VH_RESP_LEADERBOARD_TOTALUSER, count);
        reply.addRecord(VH_RESP_LEADERBOARD_MYGROUP, [&] { AddPart(reply, groupBegin, GroupEntries, withLoadouts); });
        reply.addRecord(VH_RESP_LEADERBOARD_TOP10, [&] { AddPart(reply, 0, TopEntries, withLoadouts); });
    }

private:
    void AddPart(FBEncode& record, std::ptrdiff_t begin, std::ptrdiff_t count, bool withLoadouts) const {
        record.addInt(VH_RESP_LEADERBOARD_INFO_LENGTH, static_cast<int>(count));
        record.addLong(VH_RESP_LEADERBOARD_INFO_START_RANK, begin);
        record.addLong(VH_RESP_LEADERBOARD_INFO_END_RANK, begin + count);
        for (int i = 0; i < count; ++i) {
            const RankedPlayer& player = players[static_cast<std::size_t>(begin + i)];
            record.addString(VH_RESP_LEADERBOARD_DETAIL_ALIASNAME + i, player.name);
            record.addInt(VH_RESP_LEADERBOARD_DETAIL_SCORE + i, player.score);
            if (withLoadouts) record.addString(VH_RESP_LEADERBOARD_DETAIL_PVP + i, player.loadout);
        }
    }
};

SeasonServer::Ranking SeasonServer::RankingOf(const Season& season, const std::string& player, double share) const {
    const Account& account = records.accounts.at(player);
    const auto score = account.scores.find(season.Code());
    const RankedPlayer own{account.alias + "_" + account.country, score == account.scores.end() ? 0 : score->second,
                           account.loadout};

    Ranking ranking{rivals.Ranking(season.Number(), share, season.BestScore())};
    const auto place = std::ranges::upper_bound(ranking.players, own.score, std::greater(), &RankedPlayer::score);
    ranking.own = place - ranking.players.begin();
    ranking.players.insert(place, own);
    return ranking;
}

// ---- Answers

FBEncode SeasonServer::Answer(const Command& command, Date utc) {
    const FBDecode& asked = command.payload;
    const std::string player = asked.getString(VH_CLIENT_KEY_USER_ID, "");
    const Season season{IsPvP(command.id), Week::At(utc).index};
    switch (command.id) {
    case WO_CMD_GET_CONFIGS: return RunningSeasons(utc);
    case WO_CMD_LOGIN:
    case PVP_CMD_LOGIN: return LogIn(season, asked, utc);
    case WO_CMD_UPDATE_CONFIG_AND_TIME:
    case PVP_CMD_UPDATE_CONFIG_AND_TIME: return Refresh(season, player, utc);
    case WO_CMD_GET_CUSTOM_EVENT_GLOBAL_RANK:
    case PVP_CMD_GET_CUSTOM_EVENT_GLOBAL_RANK:
        return FinalRank(player, asked.getString(VH_CLIENT_KEY_CUSTOM_EVENT_CODE, ""));
    case WO_CMD_DELETE_ACCOUNT: return DeleteAccount(player);
    default: break;
    }
    if (!records.accounts.contains(player)) return Outcome(false);
    switch (command.id) {
    case WO_CMD_CREATE_ALIAS_NAME: return Rename(player, asked.getString(VH_CLIENT_KEY_ALIASNAME, ""));
    case WO_CMD_ASKING_CURRENT_AP:
    case PVP_CMD_ASKING_CURRENT_AP: return TellEnergy(season, player, utc);
    case WO_CMD_DECREASE_AP:
    case PVP_CMD_DECREASE_AP: return SpendEnergy(season, player, asked.getInt(VH_CLIENT_KEY_DELTA_AP, 0), utc);
    case WO_CMD_INCREASE_AP:
    case PVP_CMD_INCREASE_AP:
        return AddEnergy(season, player, asked.getBoolean(VH_CLIENT_KEY_IS_FULL_REFILL_AP, false), utc);
    case WO_CMD_PUSH_SCORE:
    case PVP_CMD_PUSH_SCORE: return TakeScore(season, player, asked, utc);
    case WO_CMD_GET_LEADERBOARD:
    case PVP_CMD_GET_LEADERBOARD: return Leaderboard(season, player, utc);
    default: return Outcome(false);
    }
}

FBEncode SeasonServer::RunningSeasons(Date utc) const {
    const int week = Week::At(utc).index;
    FBEncode reply = Outcome(true);
    Season{false, week}.AddTimeAndCode(reply, VH_RESP_EVENTINFO_TIME_REMAIN, VH_RESP_EVENTINFO_CURRENT_CODE, utc);
    Season{true, week}.AddTimeAndCode(reply, VH_RESP_EVENT_PVP_TIME_REMAIN, VH_RESP_EVENT_PVP_CURRENT_CODE, utc);
    return reply;
}

FBEncode SeasonServer::Refresh(const Season& season, const std::string& player, Date utc) const {
    FBEncode reply = Outcome(true);
    season.AddTimeAndCode(reply, VH_RESP_EVENTINFO_TIME_REMAIN, VH_RESP_EVENTINFO_CURRENT_CODE, utc);
    const auto account = records.accounts.find(player);
    if (account != records.accounts.end()) AddEnergyTo(reply, Recharged(season.EnergyOf(account->second), utc), utc);
    return reply;
}

// ---- The account

/// Whoever has no account here is given one, under the id that the game names, if any. A name that is here already
/// stays.
FBEncode SeasonServer::LogIn(const Season& season, const FBDecode& asked, Date utc) {
    std::string player = asked.getString(VH_CLIENT_KEY_USER_ID, "");
    const bool isNameless = player.empty(), isNew = !records.accounts.contains(player);
    if (isNameless) player = fmt::format("player-{}", records.accountsMade + 1);
    const bool isKept = Change([&](SeasonRecords& next) {
        Account& account = next.accounts[player];
        account.country = asked.getString(VH_CLIENT_KEY_COUNTRY, "");
        if (!isNew) return;
        next.accountsMade += isNameless;
        account.alias = asked.getString(VH_CLIENT_KEY_ALIASNAME, "");
        account.worldOps = account.pvp = {.points = FullEnergy, .countedFrom = UnixMs(utc), .battle = ""};
    });
    if (!isKept) return Outcome(false);

    FBEncode reply = Outcome(true);
    if (isNameless) reply.addString(VH_RESP_GENID, player);
    reply.addString(VH_RESP_ALIASNAME, records.accounts[player].alias);
    reply.addString(VH_RESP_CURRENT_EVENT_CODE, season.Code());
    AddEnergyTo(reply, Recharged(season.EnergyOf(records.accounts[player]), utc), utc);
    reply.addInt(VH_RESP_MAX_AP, FullEnergy);
    reply.addInt(VH_RESP_TIME_REFILL_1_AP, SecondsPerPoint);
    reply.addInt(VH_RESP_GOLD_BUY_1AP, GoldPerPoint);
    const Ranking ranking = RankingOf(season, player, Week::At(utc).ShareOver(utc));
    ranking.AddOwnPlace(reply);
    ranking.AddLists(reply, season.isPvP);
    return reply;
}

FBEncode SeasonServer::Rename(const std::string& player, const std::string& alias) {
    return Outcome(!alias.empty() && Change([&](SeasonRecords& next) { next.accounts[player].alias = alias; }));
}

// A player without an account has nothing left here either, so that counts as done.
FBEncode SeasonServer::DeleteAccount(const std::string& player) {
    return Outcome(Change([&](SeasonRecords& next) { next.accounts.erase(player); }));
}

// ---- Energy

FBEncode SeasonServer::TellEnergy(const Season& season, const std::string& player, Date utc) const {
    FBEncode reply = Outcome(true);
    AddEnergyTo(reply, Recharged(season.EnergyOf(records.accounts.at(player)), utc), utc);
    return reply;
}

FBEncode SeasonServer::SpendEnergy(const Season& season, const std::string& player, int points, Date utc) {
    Energy energy = Recharged(season.EnergyOf(records.accounts[player]), utc);
    const bool isEnough = points > 0 && energy.points >= points;
    if (isEnough) {
        energy.points -= points;
        energy.battle = fmt::format("{}-{}", season.Code(), UnixMs(utc));
        if (!Change([&](SeasonRecords& next) { season.EnergyOf(next.accounts[player]) = energy; }))
            return Outcome(false);
    }
    FBEncode reply = Outcome(true);
    reply.addInt(VH_RESP_INT_RESULT, isEnough ? 1 : 0);
    AddEnergyTo(reply, energy, utc);
    reply.addString(VH_RESP_PRIVATE_CODE, energy.battle);
    return reply;
}

/// Gold fills the pool, a video gives a point.
FBEncode SeasonServer::AddEnergy(const Season& season, const std::string& player, bool isFullRefill, Date utc) {
    Energy energy = Recharged(season.EnergyOf(records.accounts[player]), utc);
    energy.points = isFullRefill ? FullEnergy : std::min(energy.points + 1, FullEnergy);
    if (!Change([&](SeasonRecords& next) { season.EnergyOf(next.accounts[player]) = energy; })) return Outcome(false);
    return TellEnergy(season, player, utc);
}

// ---- Scores

/// A score counts once, and only for the battle that was paid last.
FBEncode SeasonServer::TakeScore(const Season& season, const std::string& player, const FBDecode& asked, Date utc) {
    const std::string battle = asked.getString(VH_CLIENT_PRIVATE_CODE, "");
    if (battle.empty() || battle != season.EnergyOf(records.accounts[player]).battle) return Outcome(false);
    const bool isKept = Change([&](SeasonRecords& next) {
        Account& account = next.accounts[player];
        season.EnergyOf(account).battle.clear();
        int& score = account.scores[season.Code()];
        score = Add(score, std::max(asked.getInt(VH_CLIENT_KEY_SCORE, 0), 0));
        if (season.isPvP) account.loadout = LoadoutIn(asked);
    });
    return isKept ? Leaderboard(season, player, utc) : Outcome(false);
}

FBEncode SeasonServer::Leaderboard(const Season& season, const std::string& player, Date utc) const {
    FBEncode reply = Outcome(true);
    const Ranking ranking = RankingOf(season, player, Week::At(utc).ShareOver(utc));
    ranking.AddOwnPlace(reply);
    ranking.AddLists(reply, season.isPvP);
    return reply;
}

/// Whoever did not score in that season has no place in it.
FBEncode SeasonServer::FinalRank(const std::string& player, std::string_view seasonCode) const {
    const std::optional<Season> season = Season::WithCode(seasonCode);
    const auto account = records.accounts.find(player);
    const bool hasScored =
        account != records.accounts.end() && account->second.scores.contains(std::string(seasonCode));
    FBEncode reply = Outcome(season.has_value());
    if (!season) return reply;
    const Ranking ranking = hasScored ? RankingOf(*season, player, 1) : Ranking{};
    reply.addLong(VH_RESP_CURRENT_RANK, hasScored ? ranking.own : -1);
    reply.addLong(VH_RESP_LEADERBOARD_TOTALUSER, std::ssize(ranking.players));
    return reply;
}

}  // namespace standins
