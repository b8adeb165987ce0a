/*
 * Turns JSON values into the listed fields of C++ objects by way of run-time `Type` descriptions.
 * `ReadFields` goes over the members of a map, `ReadAsField` looks each one up in the class, and
 * `Read` picks the rule for the field's kind, coming back through `ReadList` or `ReadFields` for
 * nested values. A child node's place is built from its parent's, as in `items[2].size`, so a
 * fault deep in a file can still be found. A value of the wrong form ends in `Expect`, which
 * reports it and answers false.
 */
#include "engine/assets/ContentNode.hpp"

#include <algorithm>
#include <charconv>

#include "engine/assets/AssetKinds.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

using Kind = Type::Kind;

constexpr int LongestQuote = 40;

bool IsAmong(std::initializer_list<std::string_view> names, std::string_view name) {
    return std::ranges::find(names, name) != names.end();
}

bool HasNumbers(const Value& value, std::size_t fewest, std::size_t most) {
    const Values& parts = value.List();
    return parts.size() >= fewest && parts.size() <= most && std::ranges::all_of(parts, &Value::IsNumber);
}

// Writes the number to a scratch value as the field's type and reads it back. One that the field
// cannot hold comes back changed, as 300 would come back as 44 from eight unsigned bits, and is
// refused before the real field is touched.
bool FitsWhole(const Value& value, const Type& type) {
    if (!value.Is<std::int64_t>()) return false;
    std::int64_t stored = 0;
    type.Write(&stored, value);
    return type.Read(&stored).ToInt64() == value.ToInt64();
}

bool ReadColour(const ContentNode& node, const Type& type, void* at) {
    const std::optional<Colour> colour = ParseColour(node.Get().ToText());
    // Text is tried as "#rrggbb" or "#rrggbbaa" first; failing that, a list of three or four
    // numbers is written as it stands.
    if (!colour && !HasNumbers(node.Get(), 3, 4)) return node.Expect("a colour such as \"#ffbf3a\"");
    type.Write(at, colour ? Value(*colour) : node.Get());
    return true;
}

bool ReadEnumerator(const ContentNode& node, const Type& type, void* at) {
    if (type.names().ValueOf(node.Get().ToText())) {
        type.Write(at, node.Get());
        return true;
    }
    std::vector<std::string> names;
    for (const EnumNames::Member& member : type.names().Members()) names.emplace_back(member.name);
    return node.Expect("one of " + Join(names, ", "));
}

bool ReadAsset(const ContentNode& node, const Type& type, void* at) {
    // Null clears the reference and counts as a fit, whatever the target class is. The tests for
    // an asset class and a path therefore come after it.
    if (!node) {
        type.set(at, nullptr);
        return true;
    }
    // A reference to something that is no asset takes nothing but null by the common rules. Any
    // other form for it has to come from the caller's `ownForms`, which `Read` asks first.
    if (!IsAssetClass(type.target())) return node.Expect("null");
    if (!node.Get().Is<std::string>()) return node.Expect(fmt::format("the path of a {}", type.target().Name()));

    Asset* asset = node.File().Find(node.Get().ToText(), type.target());
    if (!asset) {
        node.Report("there is no {} \"{}\"", type.target().Name(), node.Get().ToText());
        return false;
    }
    type.set(at, asset);
    return true;
}

bool ReadList(const ContentNode& node, const Type& type, void* at, const ContentNode::OwnForms& ownForms) {
    if (!node.Get().Is<Values>()) return node.Expect("a list");
    const std::vector<ContentNode> entries = node.Entries();
    // Going down to none first lets a list that can shrink drop its old entries, so a new entry
    // does not inherit values from the one that stood at its index.
    type.resize(at, 0);
    type.resize(at, entries.size());
    // A list type may stop short of the size asked for. Then no entry is read at all, rather than
    // the first few.
    if (type.count(at) < entries.size()) return node.Expect(fmt::format("a list of at most {}", type.count(at)));
    for (std::size_t index = 0; index < entries.size(); ++index) {
        // The answer is not used: an entry that does not fit is reported at its own place, and the
        // rest of the list is still read.
        entries[index].Read(*type.element, type.entry(at, index), ownForms);
    }
    return true;
}

/// Whole numbers become `int` where they fit, since that is what code gives and tests for.
Value AsCodeWouldGive(const Value& value) {
    return value.Is<std::int64_t>() && std::in_range<int>(value.ToInt64()) ? Value(value.ToInt()) : value;
}

}  // namespace

std::optional<Colour> ParseColour(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
    std::uint32_t bits = 0;
    const char* end = text.data() + text.size();
    // The parser must stop exactly at the end, so "#12345g" is refused although its first five
    // digits are fine.
    if (std::from_chars(text.data() + 1, end, bits, 16).ptr != end) return std::nullopt;
    // Six digits give no alpha, so a full one is shifted in: "#ffbf3a" becomes 0xFFBF3AFF, which
    // is red 255, green 191, blue 58 and alpha 255.
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    const auto byte = [bits](int shift) { return static_cast<int>(bits >> shift & 0xFF); };
    return Colour::FromBytes(byte(24), byte(16), byte(8), byte(0));
}

ContentNode::ContentNode(const ContentFile& source, Value content, std::string where)
    : file(&source), value(std::move(content)), place(std::move(where)) {}

ContentNode ContentNode::operator[](std::string_view member) const {
    ContentNode node(*file, value[member], fmt::format("{}{}{}", place, place.empty() ? "" : ".", member));
    node.name = member;
    return node;
}

std::vector<ContentNode> ContentNode::Members() const {
    if (*this && !value.Is<ValueMap>()) Expect("a map");
    std::vector<ContentNode> members;
    // Goes through `operator[]` because that sets the name on which `AllowOnly`, `ReadFields` and
    // `ReadAsField` depend.
    for (const auto& member : value.Map()) members.push_back((*this)[member.key]);
    return members;
}

std::vector<ContentNode> ContentNode::Entries() const {
    if (*this && !value.Is<Values>()) Expect("a list");
    std::vector<ContentNode> entries;
    for (const Value& entry : value.List()) {
        entries.emplace_back(*file, entry, fmt::format("{}[{}]", place, entries.size()));
    }
    return entries;
}

std::vector<ContentNode> ContentNode::OneOrMany() const {
    // Null gives no entries, not a list that holds one null.
    if (value.IsNone() || value.Is<Values>()) return Entries();
    return {*this};
}

void ContentNode::AllowOnly(std::initializer_list<std::string_view> names) const {
    for (const ContentNode& member : Members()) {
        if (!IsAmong(names, member.name)) member.Report("expected one of {}", Join({names.begin(), names.end()}, ", "));
    }
}

bool ContentNode::Read(const Type& type, void* at, const OwnForms& ownForms) const {
    // The caller's forms come before the common rules and are passed on into lists and records, so
    // they can replace the rule for a value at any depth.
    if (ownForms && ownForms(*this, type, at)) return true;

    const auto writeIf = [&](bool fits, std::string_view wanted) {
        if (fits) type.Write(at, AsCodeWouldGive(value));
        return fits || Expect(wanted);
    };
    switch (type.kind) {
    case Kind::Bool: return writeIf(value.Is<bool>(), "true or false");
    case Kind::Whole: return writeIf(FitsWhole(value, type), "a whole number in the field's range");
    case Kind::Float:
    case Kind::Double: return writeIf(value.IsNumber(), "a number");
    case Kind::Text: return writeIf(value.Is<std::string>(), "a text");
    case Kind::Vec2: return writeIf(HasNumbers(value, 2, 2), "[x, y]");
    case Kind::Vec3: return writeIf(HasNumbers(value, 2, 3), "[x, y, z]");
    case Kind::Vec4: return writeIf(HasNumbers(value, 4, 4), "four numbers");
    case Kind::Rotation: return writeIf(HasNumbers(value, 3, 4), "three angles");
    case Kind::Value: return writeIf(true, "");
    case Kind::Enum: return ReadEnumerator(*this, type, at);
    case Kind::Colour: return ReadColour(*this, type, at);
    case Kind::Ref: return ReadAsset(*this, type, at);
    case Kind::List: return ReadList(*this, type, at, ownForms);
    // A record fits as soon as its value is a map, even when some of its members were reported.
    case Kind::Record: ReadFields(type.target(), at, {}, ownForms); return value.Is<ValueMap>();
    }
    return false;
}

void ContentNode::ReadFields(const Class& type, void* object, std::initializer_list<std::string_view> except,
                             const OwnForms& ownForms) const {
    for (const ContentNode& member : Members()) {
        if (!IsAmong(except, member.name)) member.ReadAsField(type, object, ownForms);
    }
}

void ContentNode::ReadAsField(const Class& type, void* object, const OwnForms& ownForms) const {
    const Field* field = type.Field(name);
    if (!field) return Report("{} lists no such field", type.Name());
    Read(*field->type, field->In(object), ownForms);
}

bool ContentNode::Expect(std::string_view wanted) const {
    Report("expected {}, not {}", wanted, First(WriteJson(value), LongestQuote));
    return false;
}

void ContentNode::ReportText(std::string_view what) const {
    file->Report(place.empty() ? std::string(what) : fmt::format("{}: {}", place, what));
}

}  // namespace engine
