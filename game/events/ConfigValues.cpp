#include "game/events/ConfigValues.hpp"

#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/events/EventStatics.hpp"

namespace game::ConfigValues {

std::string TextOf(const Value& value) { return value.IsNone() ? "" : EventStatics::StringReplace(WriteJson(value)); }

int WholeOf(const Value& value) { return ParseWhole(TextOf(value)).value_or(0); }

float RealOf(const Value& value) { return ParseReal(TextOf(value)).value_or(0.f); }

Values ListIn(std::string_view text) {
    ParseError error;
    const std::optional<Value> list = ParseJson(text, &error);
    if (!list) Fail("it does not parse at {}", error.Text());
    if (!list->Is<Values>()) Fail("it is no list");
    return list->List();
}

}  // namespace game::ConfigValues
