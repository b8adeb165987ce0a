/*
 * Turns the condition text of a transition into typed items and later tests them against one
 * zombie's variables. The constructor does all the parsing: it cuts the text at commas and makes
 * an item either a comparison or an exit time, so `isEligible` only evaluates. `ItemHolds` has one
 * overload for the comparisons and one for the exit time. A comparison first takes the ordering of
 * its two values, which lets one operator table serve every type.
 */
#include "game/battle/zombies/animation/AnimationConditions.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/Game.hpp"

namespace game {
namespace {

struct Operator {
    std::string_view text;
    bool (*holds)(std::partial_ordering);
};

// Matched by whole text, so the order of the rows does not matter. An unordered pair, such as one
// with a NaN, satisfies "!=" alone.
constexpr Operator Operators[] = {
    {"==", [](std::partial_ordering order) { return std::is_eq(order); }},
    {"!=", [](std::partial_ordering order) { return std::is_neq(order); }},
    {"=", [](std::partial_ordering order) { return std::is_eq(order); }},
    {">", [](std::partial_ordering order) { return std::is_gt(order); }},
    {">=", [](std::partial_ordering order) { return std::is_gteq(order); }},
    {"<", [](std::partial_ordering order) { return std::is_lt(order); }},
    {"<=", [](std::partial_ordering order) { return std::is_lteq(order); }},
};

[[noreturn]] void FailOnForm() { Fail("Format exception. Wrong condition !!!"); }

template <class T>
T ValueOrFail(std::optional<T> value) {
    if (!value) FailOnForm();
    return *value;
}

// With a single separator left, neighbouring brackets enclose empty pieces, which the split drops;
// the type then comes first and the value last.
std::vector<std::string> PiecesOf(std::string_view item) { return SplitNonEmpty(Replace(item, ">", "<"), '<'); }

/// The pieces are type, variable, operator and value. None for an unknown type.
std::optional<AnimationConditionData> ComparisonOf(const std::vector<std::string>& pieces) {
    if (pieces.size() != 4) FailOnForm();
    const auto comparison = [&]<class T>(std::optional<T> value) {
        return AnimationConditionDataType<T>{std::string_view(pieces[1]), ValueOrFail(value), pieces[2]};
    };
    if (pieces[0] == "bool") return comparison(ParseBool(pieces[3]));
    if (pieces[0] == "int") return comparison(ParseWhole(pieces[3]));
    if (pieces[0] == "float") return comparison(ParseReal(pieces[3]));
    // Reached only with four pieces: an unknown type does not excuse a wrong count, but its value
    // is not parsed.
    return std::nullopt;
}

bool ItemHolds(const AnimationConditionDataExitTime& item, const AnimationVars& vars) {
    return vars.curStateID == item.stateID && vars.curDeltaTime >= item.exitTime;
}

template <class T>
bool ItemHolds(const AnimationConditionDataType<T>& item, const AnimationVars& vars) {
    const std::optional<T> value = vars.Find<T>(item.varName);
    if (!value)
        Log::Once("a transition asks for the animation variable \"{}\", which is not declared", item.varName.Name());
    return value && AnimationConditions::Compare(item.operation, *value, item.value);
}

}  // namespace

AnimationConditions::AnimationConditions(std::string_view text, float fadeLength,
                                         const std::function<float(int)>& stateTime) {
    for (const std::string& item : SplitNonEmpty(text, ',')) {
        const std::vector<std::string> pieces = PiecesOf(item);
        if (!Contains(item, "ExitTime")) {
            if (const auto comparison = ComparisonOf(pieces)) animConditions.push_back(*comparison);
        } else if (pieces.size() == 2) {
            const int stateID = ValueOrFail(ParseWhole(pieces[1]));
            // With a clip of 2 s and a fade of 0.3 s the item holds from 1.7 s on, which leaves
            // the fade its time before the clip ends. A fade longer than the clip gives a negative
            // time, which holds from the start.
            animConditions.emplace_back(AnimationConditionDataExitTime{stateID, stateTime(stateID) - fadeLength});
        }
    }
}

bool AnimationConditions::isEligible(const AnimationVars& vars) const {
    // An empty list holds, so a transition without items is free to be taken.
    return std::ranges::all_of(animConditions, [&](const AnimationConditionData& condition) {
        return std::visit([&](const auto& item) { return ItemHolds(item, vars); }, condition);
    });
}

bool AnimationConditions::Satisfies(std::string_view op, std::partial_ordering order) {
    for (const Operator& known : Operators)
        if (known.text == op) return known.holds(order);
    Fail("Invalid supported type !!!");
}

}  // namespace game
