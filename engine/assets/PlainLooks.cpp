/*
 * Turns a class into a small template by replacing marks in a piece of JSON and parsing the
 * outcome. The piece is that of the class itself or of its nearest base that has one; without any,
 * only a caption is made.
 */
#include "engine/assets/PlainLooks.hpp"

#include <fmt/core.h>

#include "engine/core/DataText.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

struct Look {
    std::string_view className;
    std::string_view members;
};

constexpr std::string_view CaptionOnly = R"("/Caption": {"Label": {$text, "colour": "#9aa5b1"}})";

// Each row holds the members of a JSON object without its braces. `$class` becomes the class asked
// for, not the row's: a class derived from `Button` borrows the look but appears under its own
// name.
constexpr Look Looks[] = {
    {"Label", R"($class: {$text})"},
    {"Sprite", R"($class: {$size, "colour": "#3e4c59"}, $caption)"},
    {"Widget", R"($class: {$size}, $caption)"},
    {"Button",
     R"("Sprite": {$size, "colour": "#2f6fb5", "cornerRadius": 6}, $class: {}, "/Label": {"Label": {$text}})"},
    {"Slider", R"("Sprite": {$size, "colour": "#1f2933"}, "TouchArea": {}, $class: {"front": "Front"},
                  "/Front": {"Sprite": {$size, "colour": "#2f7d4f"}}, "/Label": {"Label": {$text}})"},
    {"Toggle", R"("Sprite": {$size, "colour": "#1f2933", "cornerRadius": 6}, $class: {"mark": "Mark"},
                  "/Mark": {"Sprite": {$size, "colour": "#2f7d4f", "cornerRadius": 6}}, "/Label": {"Label": {$text}})"},
    {"TextInput", R"("Sprite": {$size, "colour": "#111820"}, $class: {"placeholder": $name},
                     "/Label": {"Label": {$text}})"},
    {"TouchArea", R"("Widget": {$size}, $class: {}, $caption)"},
    {"Panel", R"($class: {}, $caption)"},
    {"ScrollView", R"($class: {}, $caption)"},
    {"Grid", R"($class: {})"},
};

// Tries the whole table for one class before going on to its base, so the nearest ancestor wins
// whatever the order of the rows.
const Look* LookOf(const Class& type) {
    for (const Look& look : Looks) {
        if (look.className == type.Name()) return &look;
    }
    return type.Base() ? LookOf(*type.Base()) : nullptr;
}

}  // namespace

bool HasPlainLook(const Class& type) { return LookOf(type) != nullptr; }

// Marks are replaced in the order listed, so each must stand before those its text brings in:
// `$caption` brings `$text`, which brings `$size` and `$name`. A height of 40 gives a font size of
// 20.
Value PlainLook(const Class& type, std::string_view caption, const Vec2& size) {
    // The caption comes last: it is the only text from outside, and must not be searched for marks.
    const std::pair<std::string_view, std::string> marks[] = {
        {"$caption", std::string(CaptionOnly)},
        {"$text", fmt::format(R"($size, "text": $name, "fontSize": {}, "effect": "Shadow")", Whole<int>(size.y / 2))},
        {"$size", fmt::format(R"("width": {}, "height": {})", size.x, size.y)},
        {"$class", WriteJson(type.Name())},
        {"$name", WriteJson(caption)},
    };
    const Look* look = type.Name() == "SceneObject" ? nullptr : LookOf(type);
    std::string members(look ? look->members : CaptionOnly);
    for (const auto& [mark, text] : marks) members = Replace(members, mark, text);
    return ParseJson("{" + members + "}").value();
}

}  // namespace engine
