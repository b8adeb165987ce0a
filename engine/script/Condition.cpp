#include "engine/script/Condition.hpp"

#include <compare>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/NamedValues.hpp"
#include "engine/script/OnScreen.hpp"
#include "engine/script/ScriptLine.hpp"

namespace engine {
namespace {

using Comparison = std::function<bool(const std::string& actual)>;

struct Relation {
    std::string_view sign;
    bool (*holds)(std::partial_ordering);
};
constexpr Relation Relations[] = {{"==", std::is_eq},   {"!=", std::is_neq}, {"<", std::is_lt},
                                  {"<=", std::is_lteq}, {">", std::is_gt},   {">=", std::is_gteq}};

std::partial_ordering Compare(const std::string& actual, const std::string& wanted) {
    if (actual == wanted) return std::partial_ordering::equivalent;
    if (const auto left = ParseWhole<std::int64_t>(actual), right = ParseWhole<std::int64_t>(wanted); left && right) {
        return *left <=> *right;
    }
    const auto left = ParseReal<double>(actual);
    const auto right = ParseReal<double>(wanted);
    return left && right ? *left <=> *right : std::partial_ordering::unordered;
}

Comparison TakeComparison(ScriptLine& line) {
    const std::string sign = line.Take("a comparison");
    const std::string wanted = line.Take("the value to compare with");
    if (sign == "contains") return [wanted](const std::string& actual) { return Contains(actual, wanted); };
    for (const Relation& relation : Relations) {
        if (relation.sign != sign) continue;
        return [wanted, &relation](const std::string& actual) { return relation.holds(Compare(actual, wanted)); };
    }
    Fail("\"{}\" is no comparison", sign);
}

Finding FindVisible(const std::string& path) {
    const bool isVisible = IsOnScreen(path);
    return {isVisible, path + (isVisible ? " can be seen" : " cannot be seen")};
}

Finding FindPressable(const std::string& path) {
    const PressPlace place = FindPressPlace(path);
    return {place.units.has_value(),
            path + (place.units ? " can be pressed" : " cannot be pressed: " + place.obstacle)};
}

Finding FindText(const std::string& path, const Comparison& comparison) {
    const std::optional<std::string> text = TextOnScreen(path);
    if (!text) return {false, "no label of " + path + " can be seen"};
    return {comparison(*text), fmt::format("{} shows \"{}\"", path, *text)};
}

Finding FindValue(const std::string& name, const Comparison& comparison) {
    const std::optional<Value> value = NamedValues::Read(name);
    if (!value) Fail("there is no value \"{}\", only: {}", name, Join(NamedValues::Names(), ", "));
    return {comparison(value->ToText()), fmt::format("{} is \"{}\"", name, value->ToText())};
}

Condition Negated(Condition condition) {
    return [condition] {
        Finding finding = condition();
        finding.holds = !finding.holds;
        return finding;
    };
}

Condition TakeSingleCondition(ScriptLine& line) {
    const bool isNegated = line.TakeIf("not");
    const std::string first = line.Take("a condition");
    Condition condition;
    if (first == "visible") {
        condition = std::bind_front(FindVisible, line.Take("a path"));
    } else if (first == "pressable") {
        condition = std::bind_front(FindPressable, line.Take("a path"));
    } else if (first == "text") {
        const std::string path = line.Take("a path");
        condition = std::bind_front(FindText, path, TakeComparison(line));
    } else {
        condition = std::bind_front(FindValue, first, TakeComparison(line));
    }
    return isNegated ? Negated(condition) : condition;
}

}  // namespace

Condition TakeCondition(ScriptLine& line) {
    const Condition first = TakeSingleCondition(line);
    if (!line.TakeIf("or")) return first;
    return [first, rest = TakeCondition(line)] {
        const Finding one = first();
        if (one.holds) return one;
        const Finding other = rest();
        return other.holds ? other : Finding{false, one.fact + ", and " + other.fact};
    };
}

}  // namespace engine
