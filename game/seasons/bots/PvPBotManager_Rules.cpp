/*
 * Fills the bot manager once, at construction, from a JSON text in the bundle. The helpers turn
 * single members into lists, aliases and ranges, and throw when a range is malformed; the
 * constructor catches that, logs it and leaves the manager without rules. Fights can therefore be
 * generated only after a read that ran to its end.
 */
#include <algorithm>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/seasons/bots/PvPBotManager.hpp"

namespace game {
namespace {

constexpr std::string_view RulesName = "pvpbots";

std::string PlainTextOf(const Value& value) { return Replace(value.ToText(), "\"", ""); }

std::vector<int> WholesIn(const Value& list) {
    std::vector<int> wholes;
    for (const Value& entry : list.List()) wholes.push_back(entry.ToInt());
    return wholes;
}

/// Leaves out what is no pair.
std::vector<std::string> AliasesIn(const Value& list) {
    // One entry may hold several aliases: "US,Ann;Bob;FR,Luc" gives "US,Ann" and "FR,Luc", as
    // "Bob" has no comma.
    std::vector<std::string> aliases;
    for (const Value& some : list.List())
        for (std::string& alias : SplitNonEmpty(PlainTextOf(some), ';'))
            if (Contains(alias, ",")) aliases.push_back(std::move(alias));
    return aliases;
}

PvPBotManager::Range RangeIn(const Value& rules, std::string_view member) {
    const std::vector<std::string> ends = Split(PlainTextOf(rules[member]), '-');
    const std::optional<float> min = ParseReal(ends.front()), max = ParseReal(ends.back());
    // "0.5-1.5" gives 0.5 and 1.5. Without a dash both ends would be the same piece, so the count
    // is checked too. A minus sign counts as a dash, so negative ends fail.
    if (ends.size() != 2 || !min || !max) Fail("{} is no range", member);
    return {*min, *max};
}

}  // namespace

PvPBotManager::PvPBotManager(Ref<Bundle> bundle) {
    const Ref<TextAsset> text = bundle ? bundle->Get<TextAsset>(RulesName) : nullptr;
    if (!text) {
        Log::Warning("There are no {}, so nobody can fight", RulesName);
        return;
    }
    try {
        ReadRules(text->text);
        // Must come last: a throw halfway leaves some members filled, and this flag keeps them
        // from being used.
        hasRules = true;
    } catch (const Error& error) {
        Log::Warning("{} are damaged, so nobody can fight: {}", RulesName, error.what());
    }
}

void PvPBotManager::ReadRules(std::string_view text) {
    constexpr int MostBots = 50;  // an arena has fewer covers
    ParseError error;
    const std::optional<Value> parsed = ParseJson(text, &error);
    if (!parsed) Fail("{}", error.Text());
    const Value& rules = *parsed;

    botAlias = AliasesIn(rules["botalias"]);
    painPointDefine = WholesIn(rules["painpoint"]);
    // 80 becomes 50. Zero or less is kept, and `CanGenerate` then says no.
    numBotPerBattle = std::min(rules["num_bot_per_battle"].ToInt(), MostBots);
    fakeBot_Percent = rules["fakebot_percent"].ToInt();
    maxRealBot = rules["max_real_bot"].ToInt();
    gearMaps = WholesIn(rules["gear_map"]);
    // The size comes first because `GetLevelReset` reads the third number. With 1, 0, 6, 1 it
    // gives 6 - 1 - 1 = 4; with 1, 0, 2, 1 it gives 0, which fails here.
    if (gearMaps.size() < 3 || GetLevelReset() < 1) Fail("gear_map has no second level");
    for (const Value& rule : rules["bot_stronger_counter"].List()) botStrongerGenRules.emplace_back(rule, "numbot");
    botStronger = BotStrength(rules["bot_stronger"]);
    botWeaker = BotStrength(rules["bot_weaker"]);
    accuracy = RangeIn(rules, "accuracy");
    targetTime = RangeIn(rules, "target_time");
    delayTime = RangeIn(rules, "delay_time");
    if (const Value& percent = rules["percent_avoid_continuous_run"]; !percent.IsNone())
        percent_avoid_continuous_run_state = percent.ToInt();
}

}  // namespace game
