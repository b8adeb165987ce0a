#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/core/Type.hpp"

namespace engine {

/// One listed field of a class.
struct Field {
    std::string_view name;
    std::size_t offset = 0;
    const Type* type = nullptr;
    /// As a table column: the text that an empty cell stands for. Without one, an empty number cell is an error.
    std::optional<std::string_view> whenEmpty;

    void* In(void* object) const { return static_cast<char*>(object) + offset; }
    const void* In(const void* object) const { return static_cast<const char*>(object) + offset; }
    Value Read(const void* object) const { return type->Read(In(object)); }
    void Write(void* object, const Value& value) const { type->Write(In(object), value); }
};

/// One listed method of a class.
struct Method {
    std::string_view name;
    /// Surplus arguments are dropped; missing ones are 0, empty or none; numbers and numeric texts convert.
    void (*call)(Tracked& object, std::span<const Value> arguments) = nullptr;
};

/// What a class's `Describe` fills in; see "engine/core/ClassList.hpp".
template <class T>
class ClassList;

/// The fields and methods that a class offers by name, its bases' included. Templates, copying, calls by name, clip
/// events, widget bindings and table columns all read this one list.
class Class {
public:
    struct Members {
        std::vector<engine::Field> fields;
        std::vector<engine::Method> methods;
    };

    template <class T>
    static const Class& Of() {
        return Entry<T>();
    }

    /// The listed class of this plain name, or null.
    static const Class* Named(std::string_view name);

    /// Makes classes known by name, so that templates may use them. A base class must be listed too.
    template <class... T>
    static void List() {
        (Entry<T>().MakeKnown(MakerOf<T>()), ...);
    }

    /// The plain name, without namespace.
    std::string_view Name() const { return name; }
    /// The first base that is no template, or null.
    const Class* Base() const { return Completed().base; }
    /// Whether it is `other` or derived from it.
    bool IsA(const Class& other) const;
    /// Whether `thing` is of this class or a derived one.
    bool Holds(const Tracked& thing) const { return holds && holds(thing); }

    /// In listed order, the bases' first.
    std::span<const engine::Field> Fields() const { return Completed().members.fields; }
    std::span<const engine::Method> Methods() const { return Completed().members.methods; }
    /// Null when the class lists none of that name.
    const engine::Field* Field(std::string_view fieldName) const;
    const engine::Method* Method(std::string_view methodName) const;

    /// Whether `Make` works: the class is listed, `Tracked`, and has a constructor without arguments.
    bool CanBeMade() const { return make != nullptr; }
    std::unique_ptr<Tracked> Make() const;

    void CopyFields(void* to, const void* from, const Type::Relink& relink) const;

private:
    using Maker = Tracked* (*)();
    using Describer = void (*)(Members&);
    using Test = bool (*)(const Tracked&);

    Class(std::string_view plainName, const std::type_info& typeInfo, Describer describer, Test test);

    template <class T>
    static Class& Entry() {
        static Class entry(TypeName<T>(), typeid(T), DescriberOf<T>(), TestOf<T>());
        return entry;
    }

    template <class T>
    static constexpr Describer DescriberOf() {
        if constexpr (requires(ClassList<T> & list) { T::Describe(list); }) {
            return [](Members& described) {
                ClassList<T> list(described);
                T::Describe(list);
            };
        }
        return nullptr;
    }

    template <class T>
    static constexpr Test TestOf() {
        if constexpr (std::is_base_of_v<Tracked, T>) {
            return [](const Tracked& thing) { return dynamic_cast<const T*>(std::addressof(thing)) != nullptr; };
        }
        return nullptr;
    }

    template <class T>
    static constexpr Maker MakerOf() {
        if constexpr (std::is_base_of_v<Tracked, T> && std::is_default_constructible_v<T>) {
            return []() -> Tracked* { return new T; };
        }
        return nullptr;
    }

    void MakeKnown(Maker maker);
    const Class& Completed() const { return isComplete ? *this : Complete(); }
    const Class& Complete() const;

    std::string_view name;
    const std::type_info& type;
    Describer describe;
    Test holds;
    Maker make = nullptr;

    // Filled at first use, so that classes can be listed in any order and start-up pays only for those it meets.
    mutable bool isComplete = false;
    mutable const Class* base = nullptr;
    mutable Members members;

    friend class SceneObject;
};

template <class T>
const Class& ClassOf() {
    return Class::Of<T>();
}

}  // namespace engine

#include "engine/core/ClassList.hpp"
