#include "standins/Outages.hpp"

#include <map>
#include <string>

#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/NamedActions.hpp"

namespace standins {
namespace {

using namespace engine;

constexpr std::string_view Whole = "not", Lost = "lost", Halved = "halved", Page = "page";

Static<int> percent;
Static<Random> chance{Random::FromClock};
Static<std::map<int, std::string>> spoilt;  ///< by command

void SetPercent(const std::string& argument) {
    const std::optional<int> number = ParseWhole(argument);
    if (!number || *number < 0 || *number > 100) Fail("\"{}\" is no number of percent", argument);
    *percent = *number;
}

void Spoil(const std::string& argument) {
    const std::vector<std::string> words = Split(argument, ':');
    const std::optional<int> command = ParseWhole(words[0]);
    // "7:lost" gives command 7 and "lost". A bare "7" fails, because its last word is then "7"
    // itself.
    const std::string& how = words.back();
    if (!command || (how != Whole && how != Lost && how != Halved && how != Page))
        Fail("\"{}\" is no command with :lost, :halved, :page or :not", argument);
    (*spoilt)[*command] = how;
}

}  // namespace

void NameOutagesForScripts() {
    NamedActions::Add("outages", SetPercent);
    NamedActions::Add("spoil", Spoil);
}

// At 30 percent a draw of 29 is an outage and a draw of 30 is not.
bool HasOutage() { return *percent > 0 && chance->Below(100) < *percent; }

std::optional<std::string> WhatArrives(int command, std::string answer) {
    const auto found = spoilt->find(command);
    if (found == spoilt->end() || found->second == Whole) return answer;
    if (found->second == Lost) return std::nullopt;
    if (found->second == Page) return "<html>Sign in to use this network</html>";
    // `Spoil` admits no other word, so this is "halved": nine characters become the first four.
    return answer.substr(0, answer.size() / 2);
}

}  // namespace standins
