#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include <fmt/core.h>

#include "engine/assets/ContentFile.hpp"
#include "engine/core/Class.hpp"

namespace engine {

/// "#rrggbb" or "#rrggbbaa"; none for any other text.
std::optional<Colour> ParseColour(std::string_view text);

/// A value in a JSON content file that knows its place there, and the strict reader of all content: whatever does not
/// fit is reported with file and place, and the field keeps what it had.
///
///     void Material::Read(const ContentFile& file) { file.Json().ReadFields(*this); }
///
/// Vectors are lists of numbers (a `Vec3` may leave out z), a rotation is three angles, a colour "#rrggbb" or
/// "#rrggbbaa", an enumerator its name, an asset its path without ending; null is no asset.
class ContentNode {
public:
    /// Reads values that have a form of their own; answers false to leave one to the common rules.
    using OwnForms = std::function<bool(const ContentNode&, const Type&, void* at)>;

    ContentNode(const ContentFile& source, Value content, std::string where);

    const Value& Get() const { return value; }
    const ContentFile& File() const { return *file; }
    /// Its name in its map; empty for any other node.
    const std::string& Name() const { return name; }
    /// Whether the file gives something other than null here.
    explicit operator bool() const { return !value.IsNone(); }

    /// Another value that stands for this one: its faults are reported at this place.
    ContentNode With(Value other) const { return {*file, std::move(other), place}; }

    /// A member of a map; reads as false when it is missing.
    ContentNode operator[](std::string_view member) const;
    // What is missing has no members or entries; anything but a map, or a list, is reported.
    std::vector<ContentNode> Members() const;
    std::vector<ContentNode> Entries() const;
    /// The entries of a list; anything else stands for a list of itself.
    std::vector<ContentNode> OneOrMany() const;
    /// Reports each member that has none of these names.
    void AllowOnly(std::initializer_list<std::string_view> names) const;

    /// Fills anything that can be a listed field, and answers whether it fitted. What is missing changes nothing.
    template <class T>
    bool Read(T& target) const {
        return !value.IsNone() && Read(TypeOf<T>, &target);
    }
    bool Read(const Type& type, void* at, const OwnForms& ownForms = {}) const;

    /// Fills the listed fields of an object from a map, but for the members that the caller reads itself.
    template <class T>
    void ReadFields(T& target, std::initializer_list<std::string_view> except = {}) const {
        ReadFields(Class::Of<T>(), &target, except, {});
    }
    void ReadFields(const Class& type, void* object, std::initializer_list<std::string_view> except,
                    const OwnForms& ownForms) const;

    /// For a member of a map: fills the listed field of its name.
    void ReadAsField(const Class& type, void* object, const OwnForms& ownForms) const;

    /// Logs a fault: "<file>: <place>: <what>".
    template <class... Args>
    void Report(fmt::format_string<Args...> format, Args&&... values) const {
        ReportText(fmt::vformat(format, fmt::make_format_args(values...)));
    }
    /// Reports that `wanted`, such as "a number", should stand here. Always answers false.
    bool Expect(std::string_view wanted) const;

private:
    void ReportText(std::string_view what) const;

    const ContentFile* file;
    Value value;
    std::string place;
    std::string name;
};

}  // namespace engine
