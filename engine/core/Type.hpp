#pragma once

#include <array>
#include <cstddef>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/Enum.hpp"
#include "engine/core/Value.hpp"

namespace engine {

class Class;

template <class T>
const Class& ClassOf();

/// What a listed field or a method's parameter is, and how to reach into one at a given address.
struct Type {
    enum class Kind {
        Bool,
        Whole,
        Float,
        Double,
        Text,
        Enum,
        Vec2,
        Vec3,
        Vec4,
        Colour,
        Rotation,
        Value,
        Ref,
        Record,
        List
    };

    Kind kind = Kind::Bool;
    std::size_t size = 0;   ///< in bytes
    bool isSigned = false;  ///< of a whole number or an enumeration

    const EnumNames& (*names)() = nullptr;  ///< of an enumeration
    const Class& (*target)() = nullptr;     ///< the class of a record, or the one that a reference points to

    // A reference: `Ref<T>` or `Held<T>`. A thing of another class is stored as none.
    Tracked* (*get)(const void* at) = nullptr;
    void (*set)(void* at, Tracked* thing) = nullptr;

    // A list: `std::vector<T>`, or `std::array<T, N>`, which `resize` leaves as long as it is.
    const Type* element = nullptr;
    std::size_t (*count)(const void* at) = nullptr;
    void (*resize)(void* at, std::size_t count) = nullptr;
    void* (*entry)(void* at, std::size_t index) = nullptr;

    /// The thing at `at` as a value. A record gives a map; a `Vec4` or a rotation, a list of x, y, z, w.
    Value Read(const void* at) const;

    /// Stores `value` at `at`, leniently: numbers and numeric texts convert and are held to their range, an enumerator
    /// may be named, vectors and colours may be lists, a rotation is three angles or x, y, z, w, a record takes the
    /// members that a map has, and what does not fit at all gives 0, empty or none.
    void Write(void* at, const Value& value) const;

    /// Gives the copy's own thing for one that the original points to.
    using Relink = std::function<Tracked*(Tracked*)>;
    /// Copies the listed part of one thing over another.
    void Copy(void* to, const void* from, const Relink& relink) const;
};

template <class T>
constexpr Type MakeType();

template <class T>
inline constexpr Type TypeOf = MakeType<T>();

template <class T>
constexpr Type MakeReferenceType() {
    using Pointee = typename T::Pointee;
    return {.kind = Type::Kind::Ref,
            .target = &ClassOf<Pointee>,
            .get = [](const void* at) -> Tracked* { return static_cast<const T*>(at)->Get(); },
            .set = [](void* at, Tracked* thing) { *static_cast<T*>(at) = dynamic_cast<Pointee*>(thing); }};
}

template <class T>
constexpr Type MakeListType() {
    static_assert(!std::is_same_v<T, std::vector<bool>>, "its entries have no address: use std::deque<bool>");
    return {.kind = Type::Kind::List,
            .element = &TypeOf<typename T::value_type>,
            .count = [](const void* at) { return static_cast<const T*>(at)->size(); },
            .resize =
                []([[maybe_unused]] void* at, [[maybe_unused]] std::size_t count) {
                    if constexpr (requires(T list) { list.resize(0); }) static_cast<T*>(at)->resize(count);
                },
            .entry = [](void* at, std::size_t index) -> void* { return &static_cast<T*>(at)->at(index); }};
}

// clang-format off
template <class T>
constexpr Type MakeType() {
    using Kind = Type::Kind;
    using std::is_same_v;
    if constexpr (is_same_v<T, bool>) return {Kind::Bool, sizeof(T)};
    else if constexpr (std::is_integral_v<T>) return {Kind::Whole, sizeof(T), std::is_signed_v<T>};
    else if constexpr (is_same_v<T, float>) return {Kind::Float, sizeof(T)};
    else if constexpr (is_same_v<T, double>) return {Kind::Double, sizeof(T)};
    else if constexpr (is_same_v<T, std::string>) return {Kind::Text};
    else if constexpr (std::is_enum_v<T>)
        return {Kind::Enum, sizeof(T), std::is_signed_v<std::underlying_type_t<T>>, &EnumNames::Of<T>};
    else if constexpr (is_same_v<T, Vec2>) return {Kind::Vec2, sizeof(T)};
    else if constexpr (is_same_v<T, Vec3>) return {Kind::Vec3, sizeof(T)};
    else if constexpr (is_same_v<T, Vec4>) return {Kind::Vec4, sizeof(T)};
    else if constexpr (is_same_v<T, Colour>) return {Kind::Colour, sizeof(T)};
    else if constexpr (is_same_v<T, Quat>) return {Kind::Rotation, sizeof(T)};
    else if constexpr (is_same_v<T, Value>) return {Kind::Value};
    else if constexpr (requires { typename T::Pointee; }) return MakeReferenceType<T>();
    else if constexpr (requires { typename T::value_type; }) return MakeListType<T>();
    else if constexpr (requires { typename T::ListedAs; }) return TypeOf<typename T::ListedAs>;
    else {
        static_assert(requires { &T::Describe; }, "a listed field of this type needs the type to have Describe");
        return {.kind = Kind::Record, .target = &ClassOf<T>};
    }
}
// clang-format on

}  // namespace engine
