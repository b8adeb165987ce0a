#include "standins/servers/SeasonRecords.hpp"

namespace standins {
namespace {

using Account = SeasonRecords::Account;
using Energy = SeasonRecords::Energy;

ValueMap EnergyToJson(const Energy& energy) {
    return {{"points", energy.points}, {"countedFrom", energy.countedFrom}, {"battle", energy.battle}};
}

Energy EnergyFrom(const Value& json) {
    return {json["points"].ToInt(), json["countedFrom"].ToInt64(), json["battle"].ToText()};
}

ValueMap AccountToJson(const Account& account) {
    ValueMap scores;
    for (const auto& [season, score] : account.scores) scores[season] = score;
    return {{"alias", account.alias},           {"country", account.country},
            {"loadout", account.loadout},       {"worldOps", EnergyToJson(account.worldOps)},
            {"pvp", EnergyToJson(account.pvp)}, {"scores", scores}};
}

Account AccountFrom(const Value& json) {
    Account account{.alias = json["alias"].ToText(),
                    .country = json["country"].ToText(),
                    .loadout = json["loadout"].ToText(),
                    .worldOps = EnergyFrom(json["worldOps"]),
                    .pvp = EnergyFrom(json["pvp"])};
    for (const auto& [season, score] : json["scores"].Map()) account.scores[season] = score.ToInt();
    return account;
}

}  // namespace

Value SeasonRecords::ToJson() const {
    ValueMap players;
    for (const auto& [id, account] : accounts) players[id] = AccountToJson(account);
    return ValueMap{{"accounts", players}, {"accountsMade", accountsMade}};
}

SeasonRecords SeasonRecords::FromJson(const Value& json) {
    SeasonRecords records{.accountsMade = json["accountsMade"].ToInt()};
    for (const auto& [id, account] : json["accounts"].Map()) records.accounts[id] = AccountFrom(account);
    return records;
}

}  // namespace standins
