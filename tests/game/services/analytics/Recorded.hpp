#pragma once

#include "engine/core/Text.hpp"
#include "engine/services/local/LocalAnalytics.hpp"
#include "engine/services/local/LocalAttribution.hpp"
#include "engine/services/local/LocalSocial.hpp"
#include "tests/support/Testing.hpp"

// What the three dashboards were told.

namespace game {

using Recorded = EventRecord::Entry;

inline const EventRecord& SocialEvents() { return Services::Get<LocalSocial>().events; }
inline const EventRecord& AnalyticsEvents() { return Services::Get<LocalAnalytics>().events; }
inline const EventRecord& AttributionEvents() { return Services::Get<LocalAttribution>().events; }

/// The last event of this name. A missing one fails the test, and has no values.
inline ValueMap LastOf(const EventRecord& record, std::string_view name) {
    ValueMap values;
    bool isThere = false;
    for (const Recorded& event : record.All())
        if (event.name == name) values = event.values, isThere = true;
    EXPECT_TRUE(isThere) << name;
    return values;
}

inline std::string_view KindOf(const Value& value) {
    if (value.Is<bool>()) return "bool";
    if (value.Is<int>()) return "int";
    if (value.Is<std::int64_t>()) return "int64";
    if (value.Is<float>()) return "float";
    if (value.Is<std::string>()) return "text";
    return value.Is<ValueMap>() ? "record" : "?";
}

/// The parameters in their order, by kind: "text region, int userLevel userXP, bool isWin".
inline std::string Shape(const ValueMap& values) {
    std::string shape;
    std::string_view kind;
    for (const auto& [name, value] : values) {
        if (KindOf(value) != kind) shape += fmt::format("{}{}", shape.empty() ? "" : ", ", kind = KindOf(value));
        shape += " " + name;
    }
    return shape;
}

/// "a: 1, b: Gold"; records are in brackets.
inline std::string Listed(const Value& value) {
    if (!value.Is<ValueMap>() && !value.Is<Values>()) return value.ToText();
    std::vector<std::string> parts;
    for (const auto& [name, member] : value.Map()) parts.push_back(name + ": " + Listed(member));
    for (const Value& entry : value.List()) parts.push_back(Listed(entry));
    return "[" + Join(parts, ", ") + "]";
}

}  // namespace game
