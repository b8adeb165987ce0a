#include "engine/core/Value.hpp"

#include <algorithm>
#include <array>
#include <limits>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

/// In the order of the variant's alternatives.
constexpr std::array KindNames{"none", "bool", "int",    "int64",     "float",  "double", "text", "enumerator",
                               "Vec2", "Vec3", "Colour", "reference", "record", "list",   "map"};

template <class T>
const T& Nothing() {
    // One constant for each type, kept until the program ends, so a reference to it outlives the
    // value that was asked.
    static const T nothing;
    return nothing;
}

}  // namespace

Value::Value() = default;
Value::Value(int number) : content(number) {}
Value::Value(std::int64_t number) : content(number) {}
Value::Value(float number) : content(number) {}
Value::Value(double number) : content(number) {}
Value::Value(const char* text) : content(std::string(text)) {}
Value::Value(std::string_view text) : content(std::string(text)) {}
Value::Value(std::string text) : content(std::move(text)) {}
Value::Value(const Vec2& vector) : content(vector) {}
Value::Value(const Vec3& vector) : content(vector) {}
Value::Value(const Colour& colour) : content(colour) {}
Value::Value(AnyRef ref) : Value(ref.Target()) {}
Value::Value(Tracked* thing) : content(Ref<Tracked>(thing)) {}
Value::Value(Values list) : content(std::move(list)) {}
// The map is frozen behind a shared pointer, so copying a Value shares the members instead of
// duplicating them.
Value::Value(ValueMap map) : content(SharedMap{std::make_shared<const ValueMap>(std::move(map))}) {}

Value::Value(const Value& other) = default;
Value::Value(Value&& other) noexcept = default;
Value& Value::operator=(Value&& other) noexcept = default;
Value::~Value() = default;

// By way of a copy, since `other` may be a member of this very value.
Value& Value::operator=(const Value& other) { return *this = Value(other); }

bool Value::IsNumber() const { return Is<int>() || Is<std::int64_t>() || Is<float>() || Is<double>(); }

bool Value::ToBool() const {
    const auto* text = std::get_if<std::string>(&content);
    // A text gets two chances: as a flag through ParseBool, then as a number other than 0.
    return (text && ParseBool(*text).value_or(false)) || ToDouble() != 0;
}

int Value::ToInt() const {
    using Limits = std::numeric_limits<int>;
    // Held to the range while still 64 bits wide: 3000000000 gives 2147483647 instead of wrapping.
    return static_cast<int>(std::clamp<std::int64_t>(ToInt64(), Limits::min(), Limits::max()));
}

std::int64_t Value::ToInt64() const {
    // Returned without passing through a double, which would round 9007199254740993 to
    // 9007199254740992. Enumerators and whole texts take the same short way.
    if (const auto* number = std::get_if<std::int64_t>(&content)) return *number;
    if (const auto* member = std::get_if<Enumerator>(&content)) return member->number;
    if (const auto* text = std::get_if<std::string>(&content)) {
        if (const auto number = ParseWhole<std::int64_t>(*text)) return *number;
    }
    return Whole<std::int64_t>(ToDouble());
}

float Value::ToFloat() const {
    constexpr double Largest = std::numeric_limits<float>::max();
    // Converting a double beyond the range of float is undefined, so 1e300 is first held to the
    // largest float; infinity is too.
    return static_cast<float>(std::clamp(ToDouble(), -Largest, Largest));
}

double Value::ToDouble() const {
    return std::visit(
        []<class T>(const T& held) -> double {
            if constexpr (std::is_arithmetic_v<T>) return static_cast<double>(held);
            if constexpr (std::is_same_v<T, Enumerator>) return static_cast<double>(held.number);
            if constexpr (std::is_same_v<T, std::string>) return ParseReal<double>(held).value_or(0);
            return 0;
        },
        content);
}

std::string Value::ToText() const {
    return std::visit(
        []<class T>(const T& held) -> std::string {
            // Qualified because the member of the same name hides the free function.
            if constexpr (std::is_arithmetic_v<T>) return engine::ToText(held);
            if constexpr (std::is_same_v<T, Enumerator>) return engine::ToText(held.number);
            if constexpr (std::is_same_v<T, std::string>) return held;
            return "";
        },
        content);
}

Ref<Tracked> Value::ToRef() const {
    const auto* ref = std::get_if<Ref<Tracked>>(&content);
    return ref ? *ref : nullptr;
}

const Values& Value::List() const {
    const auto* list = std::get_if<Values>(&content);
    // The list lies inside this value, so the reference holds only until the value is changed or
    // destroyed.
    return list ? *list : Nothing<Values>();
}

const ValueMap& Value::Map() const {
    const auto* map = std::get_if<SharedMap>(&content);
    // A moved-from value can still hold this alternative with an empty pointer, hence the second
    // test.
    return map && map->members ? *map->members : Nothing<ValueMap>();
}

const Value& Value::operator[](std::string_view name) const {
    const Value* member = Map().Find(name);
    // Since a missing member is itself a none value, lookups can be chained: the next one simply
    // gives none again.
    return member ? *member : Nothing<Value>();
}

const Value& Value::operator[](std::size_t index) const {
    return index < List().size() ? List()[index] : Nothing<Value>();
}

// The variant compares the kinds first, so an int 1 differs from a float 1.
bool Value::operator==(const Value& other) const { return content == other.content; }

bool Value::SharedMap::operator==(const SharedMap& other) const {
    return members && other.members ? *members == *other.members : members == other.members;
}

void Value::FailKind(std::string_view wanted) const {
    // The index picks the name, so a new alternative needs its name at the same position in
    // KindNames.
    Fail("the value is {}, not {}", KindNames.at(content.index()), wanted);
}

}  // namespace engine
