#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include <variant>
#include <vector>

#include "engine/core/Math.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/core/Ref.hpp"
#include "engine/core/Row.hpp"

namespace engine {

class Value;
using Values = std::vector<Value>;
using ValueMap = OrderedMap<std::string, Value>;

/// One value of any kind: what screens, popups and calls by name are given, and what data texts parse to.
///
/// It holds none, `bool`, `int`, `std::int64_t`, `float`, `double`, `std::string`, an enumerator, `Vec2`, `Vec3`,
/// `Colour`, a `Ref<T>`, a shared record (`Row<T>` or `std::shared_ptr<T>`), `Values` or a `ValueMap`.
/// `Is` and `As` are exact: an enumerator is no int, an int is no float. The `To...` reads are lenient.
class Value {
public:
    Value();
    Value(std::nullptr_t) : Value() {}
    template <std::same_as<bool> Bool>
    Value(Bool flag) : content(flag) {}
    Value(int number);
    Value(std::int64_t number);
    Value(float number);
    Value(double number);
    Value(const char* text);
    Value(std::string_view text);
    Value(std::string text);
    Value(const Vec2& vector);
    Value(const Vec3& vector);
    Value(const Colour& colour);
    Value(AnyRef ref);
    Value(Tracked* thing);
    Value(Values list);
    Value(ValueMap map);

    template <class E>
    requires std::is_enum_v<E> Value(E member) : content(Enumerator{&typeid(E), static_cast<std::int64_t>(member)}) {}

    template <class T>
    Value(std::shared_ptr<T> record) : content(Record{&typeid(T), std::move(record)}) {}

    /// The record is shared, not owned.
    template <class T>
    Value(Row<T> row) : Value(std::shared_ptr<T>(std::shared_ptr<void>(), row.Get())) {}

    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(const Value& other);
    Value& operator=(Value&& other) noexcept;
    ~Value();

    bool IsNone() const { return content.index() == 0; }
    /// Whether it holds an `int`, a `std::int64_t`, a `float` or a `double`.
    bool IsNumber() const;

    /// Whether it holds exactly a `T`. A shared record is asked for as `Row<T>`; a `Ref<T>` must be alive.
    template <class T>
    bool Is() const {
        return Holds(static_cast<T*>(nullptr));
    }

    /// The `T` that it holds; throws when it holds something else.
    template <class T>
    T As() const {
        if (!Is<T>()) FailKind(TypeName<T>());
        return Take(static_cast<T*>(nullptr));
    }

    // Numbers, enumerators, flags and digits in quotes convert; anything else reads as 0 or false.
    bool ToBool() const;
    int ToInt() const;
    std::int64_t ToInt64() const;
    float ToFloat() const;
    double ToDouble() const;
    /// A text as it is, a number or flag written out; anything else is the empty text.
    std::string ToText() const;
    /// What a `Ref` points to; none for anything else.
    Ref<Tracked> ToRef() const;

    /// The entries of a list; empty for anything else.
    const Values& List() const;
    /// The members of a map; empty for anything else.
    const ValueMap& Map() const;
    /// A member of a map or an entry of a list; none when it is missing.
    const Value& operator[](std::string_view name) const;
    const Value& operator[](std::size_t index) const;

    /// Same kind and same content; records and references are equal when they point to the same thing.
    bool operator==(const Value& other) const;

private:
    struct Enumerator {
        const std::type_info* type;
        std::int64_t number;
        bool operator==(const Enumerator& other) const { return *type == *other.type && number == other.number; }
    };
    struct Record {
        const std::type_info* type;
        std::shared_ptr<const void> pointer;
        bool operator==(const Record& other) const { return pointer == other.pointer; }
    };
    struct SharedMap {
        std::shared_ptr<const ValueMap> members;
        bool operator==(const SharedMap& other) const;
    };

    template <class T>
    bool Holds(T*) const {
        if constexpr (std::is_enum_v<T>) {
            const auto* member = std::get_if<Enumerator>(&content);
            return member && *member->type == typeid(T);
        } else {
            return std::holds_alternative<T>(content);
        }
    }
    template <class T>
    bool Holds(Ref<T>*) const {
        return static_cast<bool>(ToRef().As<T>());
    }
    template <class T>
    bool Holds(Row<T>*) const {
        const auto* record = std::get_if<Record>(&content);
        return record && *record->type == typeid(T);
    }
    bool Holds(ValueMap*) const { return std::holds_alternative<SharedMap>(content); }

    template <class T>
    T Take(T*) const {
        if constexpr (std::is_enum_v<T>) {
            return static_cast<T>(ToInt64());
        } else {
            return std::get<T>(content);
        }
    }
    template <class T>
    Ref<T> Take(Ref<T>*) const {
        return ToRef().As<T>();
    }
    template <class T>
    Row<T> Take(Row<T>*) const {
        return static_cast<T*>(const_cast<void*>(std::get<Record>(content).pointer.get()));
    }

    [[noreturn]] void FailKind(std::string_view wanted) const;

    std::variant<std::monostate, bool, int, std::int64_t, float, double, std::string, Enumerator, Vec2, Vec3, Colour,
                 Ref<Tracked>, Record, Values, SharedMap>
        content;
};

}  // namespace engine
