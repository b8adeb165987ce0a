/*
 * Turns JSON and XML text into values, and values into JSON. Both parsers run through Parse, which
 * checks the size and turns a Flaw thrown at any depth into a line and column for the caller. JSON
 * arrives as a stream of events that JsonReader assembles on a stack of open levels, while XML is
 * loaded as a tree and then read recursively. Writing is recursive too: WriteValue picks a form by
 * the value's type, and all writers append to one string.
 */
#include "engine/core/DataText.hpp"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <utility>

#include <fmt/core.h>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>

#include "engine/core/Text.hpp"

namespace engine {
namespace {

constexpr const char* TooLarge = "the text is too large";
constexpr const char* TooDeep = "nested too deeply";

/// Thrown inside the readers; `offset` counts bytes from 0.
struct Flaw {
    std::ptrdiff_t offset;
    std::string reason;
};

ParseError Locate(std::string_view text, Flaw flaw) {
    const std::string_view before = text.substr(0, static_cast<std::size_t>(std::max<std::ptrdiff_t>(flaw.offset, 0)));
    // Without a line break rfind gives npos, and npos + 1 wraps to 0, so the whole text before the
    // flaw counts as its line.
    const std::string_view lastLine = before.substr(before.rfind('\n') + 1);
    return {static_cast<int>(std::ranges::count(before, '\n')) + 1, Count(lastLine) + 1, std::move(flaw.reason)};
}

std::optional<Value> Parse(std::string_view text, ParseError* error, Value (*read)(std::string_view)) {
    try {
        // Thrown inside the try block, so that this flaw is reported like those of the readers.
        // Exceptions of other types pass through to the caller.
        if (text.size() > LargestDataText) throw Flaw{0, TooLarge};
        return read(text);
    } catch (Flaw& flaw) {
        if (error) *error = Locate(text, std::move(flaw));
        return std::nullopt;
    }
}

/// Builds a value from the JSON library's events, whose names are the library's.
class JsonReader {
public:
    template <bool IsHandWritten>
    static Value Read(std::string_view text) {
        JsonReader reader(text);
        reader.refusesTwins = IsHandWritten;
        // The first flag demands that nothing follows the value; the second lets comments be
        // skipped. The result can be ignored, since the handlers return true or throw.
        nlohmann::json::sax_parse(reader.source, &reader, nlohmann::json::input_format_t::json, true, IsHandWritten);
        return std::move(reader.whole);
    }

    bool null() { return Put({}); }
    bool boolean(bool flag) { return Put(flag); }
    bool number_integer(std::int64_t number) { return Put(number); }
    bool number_unsigned(std::uint64_t number) {
        // From 9223372036854775808 up a number does not fit the signed type, and becomes the
        // nearest double instead of wrapping to a negative one.
        return std::in_range<std::int64_t>(number) ? Put(static_cast<std::int64_t>(number))
                                                   : Put(static_cast<double>(number));
    }
    bool number_float(double number, const std::string&) { return Put(number); }
    bool string(const std::string& text) { return Put(text); }
    bool binary(const nlohmann::json::binary_t&) { return Put({}); }
    bool start_object(std::size_t) { return Open(true); }
    bool start_array(std::size_t) { return Open(false); }
    bool end_object() { return Close(); }
    bool end_array() { return Close(); }

    bool key(const std::string& name) {
        if (refusesTwins && open.back().map.Has(name)) {
            throw Flaw{std::streamoff(source.tellg()) - 1, fmt::format("\"{}\" stands twice in one map", name)};
        }
        // Kept in the level until the value is complete, which may be after many nested levels
        // have come and gone.
        open.back().name = name;
        return true;
    }

    // The library's message begins with its own count of the place, and may quote the text, which can hold a secret.
    bool parse_error(std::size_t bytesRead, const std::string& lastRead, const std::exception& error) {
        std::string_view reason = error.what();
        const std::size_t dash = reason.find(" - ");
        // Keeps what follows the first dash, or else what follows the bracketed error code. "...
        // while parsing value - invalid literal; last read: 'nux'" ends up as "invalid literal".
        reason.remove_prefix(dash != reason.npos ? dash + 3 : reason.find("] ") + 2);
        throw Flaw{static_cast<std::ptrdiff_t>(bytesRead) - 1, Replace(reason, "; last read: '" + lastRead + "'", "")};
    }

private:
    /// A map or list that has begun and not ended.
    struct Level {
        bool isMap;
        std::string name;  ///< of the member that comes next
        ValueMap map;
        Values list;
    };

    explicit JsonReader(std::string_view text) : source(std::string(text)) {}

    // Stores a finished value where it belongs: in the innermost open level, or as the whole
    // result when none is open. For {"a":[1]} the 1 goes into the list, Close puts the list into
    // the map as "a", and the second Close makes the map the whole.
    bool Put(Value value) {
        if (open.empty())
            whole = std::move(value);
        else if (Level& level = open.back(); level.isMap)
            level.map.Set(level.name, std::move(value));
        else
            level.list.push_back(std::move(value));
        return true;
    }

    bool Open(bool isMap) {
        // Checked before the push, so 128 levels may be open at once and the 129th is refused. The
        // stream stands just past the bracket, so one less is the bracket's own offset.
        if (std::ssize(open) == DeepestDataText) throw Flaw{std::streamoff(source.tellg()) - 1, TooDeep};
        open.push_back({isMap});
        return true;
    }

    bool Close() {
        Level& level = open.back();
        // The content is moved out before the level is popped, and put after it, so that it lands
        // in the parent and not in itself.
        Value value = level.isMap ? Value(std::move(level.map)) : Value(std::move(level.list));
        open.pop_back();
        return Put(std::move(value));
    }

    std::istringstream source;  ///< a stream, since it can tell how far the library has read
    bool refusesTwins = false;
    std::vector<Level> open;
    Value whole;
};

Value ReadElement(pugi::xml_node element, int depth) {
    // The root has depth 1, so the limit falls at the same level as in JSON.
    if (depth > DeepestDataText) throw Flaw{element.offset_debug(), TooDeep};
    std::string text;
    OrderedMap<std::string, Values> childrenByName;
    for (const pugi::xml_node child : element) {
        if (child.type() == pugi::node_element)
            childrenByName[child.name()].push_back(ReadElement(child, depth + 1));
        else
            text += child.value();
    }
    // Text pieces, CDATA included, are joined; an empty element gives an empty text. Beside child
    // elements the text is dropped.
    if (childrenByName.IsEmpty()) return text;

    ValueMap members;
    // With two "b" children and one "c", "b" becomes a list of two and "c" a plain value. Whoever
    // reads a repeatable element must therefore expect both shapes.
    for (auto& [name, children] : childrenByName)
        members.Set(name, children.size() == 1 ? std::move(children.front()) : Value(std::move(children)));
    return members;
}

Value ReadXml(std::string_view text) {
    pugi::xml_document document;
    const auto result = document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) throw Flaw{result.offset, result.description()};
    // A root exists here: pugixml reports a document without one as a failed load.
    return ReadElement(document.document_element(), 1);
}

void WriteValue(std::string& json, const Value& value);

void WriteText(std::string& json, const std::string& text) {
    // Bytes that are not valid UTF-8 become the replacement character; by default the library
    // would throw.
    json += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

void WriteFlag(std::string& json, bool flag) { json += flag ? "true" : "false"; }

/// The fewest digits that read back as the same number.
void WriteReal(std::string& json, std::floating_point auto real) {
    // Takes float and double each in its own type: 0.1f is written as 0.1, but widened to double
    // it would be 0.10000000149011612. JSON has no infinity or NaN.
    json += std::isfinite(real) ? fmt::format("{}", real) : "null";
}

void WriteList(std::string& json, const Values& list) {
    json += '[';
    for (const char* comma = ""; const Value& entry : list) {
        // Yields the empty text for the first entry and a comma from then on, so none trails at
        // the end.
        json += std::exchange(comma, ",");
        WriteValue(json, entry);
    }
    json += ']';
}

void WriteMap(std::string& json, const ValueMap& map) {
    json += '{';
    for (const char* comma = ""; const auto& [name, member] : map) {
        json += std::exchange(comma, ",");
        WriteText(json, name);
        json += ':';
        WriteValue(json, member);
    }
    json += '}';
}

Values PartsOf(const Vec2& vector) { return {vector.x, vector.y}; }
Values PartsOf(const Vec3& vector) { return {vector.x, vector.y, vector.z}; }
Values PartsOf(const Colour& colour) { return {colour.r, colour.g, colour.b, colour.a}; }

void WriteValue(std::string& json, const Value& value) {
    if (value.Is<ValueMap>()) return WriteMap(json, value.Map());
    if (value.Is<Values>()) return WriteList(json, value.List());
    if (value.Is<Vec2>()) return WriteList(json, PartsOf(value.As<Vec2>()));
    if (value.Is<Vec3>()) return WriteList(json, PartsOf(value.As<Vec3>()));
    if (value.Is<Colour>()) return WriteList(json, PartsOf(value.As<Colour>()));
    if (value.Is<std::string>()) return WriteText(json, value.ToText());
    if (value.Is<float>()) return WriteReal(json, value.As<float>());
    if (value.Is<double>()) return WriteReal(json, value.As<double>());
    if (value.Is<bool>()) return WriteFlag(json, value.ToBool());
    // Of what is left, only whole numbers and enumerators have a text.
    const std::string digits = value.ToText();
    // Strings were dealt with above, so an empty text here means a value that has none, not an
    // empty string.
    json += digits.empty() ? "null" : digits;
}

}  // namespace

std::string ParseError::Text() const { return fmt::format("line {}, column {}: {}", line, column, reason); }

std::optional<Value> ParseJson(std::string_view text, ParseError* error) {
    return Parse(text, error, JsonReader::Read<false>);
}

std::optional<Value> ParseJsonWithComments(std::string_view text, ParseError* error) {
    return Parse(text, error, JsonReader::Read<true>);
}

std::optional<Value> ParseXml(std::string_view text, ParseError* error) { return Parse(text, error, ReadXml); }

std::string WriteJson(const Value& value) {
    std::string json;
    WriteValue(json, value);
    return json;
}

}  // namespace engine
