#pragma once

#include <cstddef>
#include <initializer_list>
#include <tuple>

#include "engine/core/Class.hpp"

// Each class lists its own fields and methods once, in its source file:
//
//     void LuckyGift::Describe(ClassList<LuckyGift>& it) {
//         FIELDS(lifeSeconds, amount);
//         METHODS(OnBulletHit);
//     }
//
// Fields may be: bool, whole numbers, float, double, text, an enumeration, Vec2 to Vec4, Colour, Quat, Value, Ref,
// Held, Signal, records that have a Describe, and vectors and arrays of these. For a table record the order is that of
// the columns. A method that returns a Routine is run on its component.

namespace engine {

class Routine;

/// Throws unless `fields` has one of that name.
Field& FieldToChange(std::vector<Field>& fields, std::string_view name);

/// Turns a value into the argument for a parameter of type `T`.
template <class T>
T ArgumentFrom(const Value& value) {
    T argument{};
    TypeOf<T>.Write(&argument, value);
    return argument;
}

template <class T>
class ClassList {
public:
    using Self = T;

    explicit ClassList(Class::Members& described) : members(described) {}

    void AddFields(std::initializer_list<Field> fields) { members.fields.insert(members.fields.end(), fields); }
    void AddMethods(std::initializer_list<Method> methods) { members.methods.insert(members.methods.end(), methods); }

    /// Lets the cells of a listed table column be empty, and gives the text that they then stand for.
    void WhenEmpty(std::string_view column, std::string_view text) {
        FieldToChange(members.fields, column).whenEmpty = text;
    }

    template <auto Member>
    static void Call(Tracked& object, std::span<const Value> arguments) {
        Invoke(static_cast<T&>(object), Member, arguments);
    }

private:
    template <class Parameter>
    static auto Argument(std::span<const Value> arguments, std::size_t index) {
        using Plain = std::remove_cvref_t<Parameter>;
        using Stored = std::conditional_t<std::is_same_v<Plain, std::string_view>, std::string, Plain>;
        if (index >= arguments.size()) return Stored{};
        if constexpr (requires { &Stored::Describe; }) {
            const Value& given = arguments[index];
            if (given.Is<Row<Stored>>()) return Stored(*given.As<Row<Stored>>());
        }
        return ArgumentFrom<Stored>(arguments[index]);
    }

    template <class Result, class Holder, class... Parameters>
    static void Invoke(T& object, Result (Holder::*method)(Parameters...),
                       [[maybe_unused]] std::span<const Value> arguments) {
        [&]<std::size_t... Index>(std::index_sequence<Index...>) {
            if constexpr (std::is_same_v<Result, Routine>) {
                object.Run((object.*method)(Argument<Parameters>(arguments, Index)...));
            } else {
                (object.*method)(Argument<Parameters>(arguments, Index)...);
            }
        }
        (std::index_sequence_for<Parameters...>());
    }

    template <class Result, class Holder, class... Parameters>
    static void Invoke(T& object, Result (Holder::*method)(Parameters...) const,
                       [[maybe_unused]] std::span<const Value> arguments) {
        [&]<std::size_t... Index>(std::index_sequence<Index...>) {
            (object.*method)(Argument<Parameters>(arguments, Index)...);
        }
        (std::index_sequence_for<Parameters...>());
    }

    Class::Members& members;
};

}  // namespace engine

/// Lists fields of the class whose `ClassList` is named `it`.
#define FIELDS(...) it.AddFields({ENGINE_FOR_EACH(ENGINE_FIELD, __VA_ARGS__)})
/// Lists methods, none of which may be overloaded.
#define METHODS(...) it.AddMethods({ENGINE_FOR_EACH(ENGINE_METHOD, __VA_ARGS__)})

#define ENGINE_SELF std::remove_reference_t<decltype(it)>::Self
#define ENGINE_FIELD(name) \
    {#name, offsetof(typename ENGINE_SELF, name), &::engine::TypeOf<decltype(ENGINE_SELF::name)>},
#define ENGINE_METHOD(name) {#name, &std::remove_reference_t<decltype(it)>::template Call<&ENGINE_SELF::name>},

// A macro cannot call itself, so each name is handled in a further scan of the text: there are scans for 340 names.
#define ENGINE_FOR_EACH(apply, ...) ENGINE_SCAN256(ENGINE_EACH(apply, __VA_ARGS__))
#define ENGINE_EACH(apply, first, ...) apply(first) __VA_OPT__(ENGINE_EACH_AGAIN ENGINE_BRACKETS(apply, __VA_ARGS__))
#define ENGINE_EACH_AGAIN() ENGINE_EACH
#define ENGINE_BRACKETS ()
#define ENGINE_SCAN256(...) ENGINE_SCAN64(ENGINE_SCAN64(ENGINE_SCAN64(ENGINE_SCAN64(__VA_ARGS__))))
#define ENGINE_SCAN64(...) ENGINE_SCAN16(ENGINE_SCAN16(ENGINE_SCAN16(ENGINE_SCAN16(__VA_ARGS__))))
#define ENGINE_SCAN16(...) ENGINE_SCAN4(ENGINE_SCAN4(ENGINE_SCAN4(ENGINE_SCAN4(__VA_ARGS__))))
#define ENGINE_SCAN4(...) ENGINE_SCAN1(ENGINE_SCAN1(ENGINE_SCAN1(ENGINE_SCAN1(__VA_ARGS__))))
#define ENGINE_SCAN1(...) __VA_ARGS__
