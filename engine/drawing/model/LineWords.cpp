/*
 * Splits one line of text into a command and its settings, and hands these out by key as checked
 * values. The constructor cuts off a comment, collects the words and mixes them into `seed`. The
 * Take methods remove what they find, so a caller asks for all that it knows and then calls
 * RequireAllTaken to catch the rest. Numbers, lists and colours asked for by key go through
 * TakeText, which tells a missing key from one without a value. Input that breaks a rule ends in
 * Fail.
 */
#include "engine/drawing/model/LineWords.hpp"

#include <algorithm>
#include <cctype>

#include "engine/assets/ContentNode.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/drawing/model/ModelLimits.hpp"

namespace engine {
namespace {

constexpr char ShineMark = '*';

/// Takes the next word off the text. Blanks between quotes belong to it.
std::string_view TakeWord(std::string_view& rest) {
    bool isQuoted = false;
    std::size_t length = 0;
    // `rest` must not begin with a blank, or the word would be empty. Quotes may open inside a
    // word and stay in it: `name="a b" x` yields `name="a b"` and leaves `x`.
    for (; length < rest.size() && (isQuoted || (rest[length] != ' ' && rest[length] != '\t')); ++length) {
        if (rest[length] == '"') isQuoted = !isQuoted;
    }
    if (isQuoted) Fail("a quote is not closed");
    const std::string_view word = rest.substr(0, length);
    rest = Trimmed(rest.substr(length));
    return word;
}

std::string_view Unquoted(std::string_view text) {
    // The size test keeps a lone quote, which both starts and ends the text, from being cut twice.
    const bool isQuoted = text.size() >= 2 && text.starts_with('"') && text.ends_with('"');
    return isQuoted ? text.substr(1, text.size() - 2) : text;
}

/// FNV-1a, which unlike the standard hash is the same on every device.
std::uint64_t HashedOn(std::uint64_t hash, std::string_view word) {
    // Whether char is signed depends on the platform; the cast keeps letters beyond ASCII from
    // hashing differently.
    for (const char letter : word) hash = (hash ^ static_cast<std::uint8_t>(letter)) * 0x100000001B3u;
    return hash;
}

std::vector<std::string> FewPieces(std::string_view text, char separator) {
    std::vector<std::string> pieces = Split(text, separator);
    if (pieces.size() > ModelLimits::Points) Fail("a list has more than {} entries", ModelLimits::Points);
    return pieces;
}

std::vector<float> NumbersIn(std::string_view key, std::string_view text, std::size_t least, std::size_t most) {
    std::vector<float> numbers;
    for (const std::string& piece : FewPieces(text, ',')) {
        const std::optional<float> number = ParseReal(piece);
        if (!number) Fail("{}: \"{}\" is not a number", key, piece);
        if (std::abs(*number) > ModelLimits::Number) Fail("{}: {} is beyond {}", key, piece, ModelLimits::Number);
        numbers.push_back(*number);
    }
    // Fail must not return here, as there is no value to give back after it.
    if (numbers.size() >= least && numbers.size() <= most) return numbers;
    Fail("{}: \"{}\" should be {} numbers", key, text, least == most ? ToText(most) : Fill("{0} to {1}", least, most));
}

bool BeginsWithLetter(std::string_view text) {
    // isalpha is undefined for negative values, which a plain char may have.
    return !text.empty() && std::isalpha(static_cast<unsigned char>(text.front()));
}

ColourChoice ChoiceIn(std::string_view text) {
    ColourChoice choice;
    for (std::string& piece : FewPieces(text, '|')) {
        ColourWord& word = choice.emplace_back();
        // The mark has to go before the rest is read: `rust*` becomes the name `rust`, and shines.
        word.shines = piece.ends_with(ShineMark);
        if (word.shines) piece.pop_back();
        // A first letter is enough to make it a name; whether such a colour exists is not checked
        // here.
        if (BeginsWithLetter(piece)) {
            word.name = piece;
        } else if (const std::optional<Colour> colour = ParseColour(piece)) {
            word.colour = *colour;
        } else {
            Fail("\"{}\" is neither a colour such as #8fa583 nor the name of one", piece);
        }
    }
    return choice;
}

}  // namespace

LineWords::LineWords(std::string_view line) {
    // The comment is cut off before quotes are read, so a quoted value cannot contain two slashes
    // in a row.
    std::string_view rest = Trimmed(line.substr(0, line.find("//")));
    command = TakeWord(rest);
    // The seed is made from the words, not the raw line: other blanks between words or another
    // comment leave it the same, while another order of settings changes it.
    seed = HashedOn(seed, command);
    while (!rest.empty()) {
        if (settings.size() == ModelLimits::Points) Fail("it has more than {} settings", ModelLimits::Points);
        const std::string_view word = TakeWord(rest);
        const std::size_t equals = word.find('=');
        // Only the first `=` divides: `a=b=c` has the key `a` and the value `b=c`. A word without
        // one is a key with no value, which differs from the empty value of `a=`.
        Setting setting{word.substr(0, equals), std::nullopt};
        if (equals != word.npos) setting.value = Unquoted(word.substr(equals + 1));
        if (std::ranges::count(settings, setting.key, &Setting::key) > 0) Fail("{} stands twice", setting.key);
        settings.push_back(setting);
        seed = HashedOn(seed, word);
    }
}

std::optional<LineWords::Setting> LineWords::Take(std::string_view key) {
    const auto found = std::ranges::find(settings, key, &Setting::key);
    if (found == settings.end()) return std::nullopt;
    // Copied first, because erasing ends the life of the element that `found` points to.
    const Setting setting = *found;
    settings.erase(found);
    return setting;
}

std::string_view LineWords::TakeName() {
    // The name is the first setting left, so ask for it before the others. In `box lid size=1` it
    // is `lid`; once that is taken, `size=1` stands in front and fails.
    if (settings.empty() || settings.front().value) Fail("a name must follow {}", command);
    return Take(settings.front().key)->key;
}

bool LineWords::TakeFlag(std::string_view key) {
    const std::optional<Setting> setting = Take(key);
    if (setting && setting->value) Fail("{} takes no value", key);
    return setting.has_value();
}

std::optional<std::string> LineWords::TakeText(std::string_view key) {
    const std::optional<Setting> setting = Take(key);
    if (!setting) return std::nullopt;
    if (!setting->value) Fail("{} needs a value", key);
    return std::string(*setting->value);
}

std::vector<float> LineWords::TakeNumbers(std::string_view key, std::size_t least, std::size_t most) {
    const std::optional<std::string> text = TakeText(key);
    // A missing key gives an empty list, which TakeNumber and TakeVector pass on as nullopt.
    return text ? NumbersIn(key, *text, least, most) : std::vector<float>();
}

std::optional<float> LineWords::TakeNumber(std::string_view key) {
    const std::vector<float> numbers = TakeNumbers(key, 1, 1);
    return numbers.empty() ? std::nullopt : std::optional(numbers.front());
}

std::optional<Vec3> LineWords::TakeVector(std::string_view key) {
    const std::vector<float> numbers = TakeNumbers(key, 1, 3);
    if (numbers.empty()) return std::nullopt;
    // The range of 1 to 3 lets two numbers through, so they are refused here. A single number
    // fills all three axes: `2` gives (2, 2, 2).
    if (numbers.size() == 2) Fail("{} should be one number or three", key);
    return numbers.size() == 1 ? Vec3(numbers[0]) : Vec3(numbers[0], numbers[1], numbers[2]);
}

std::vector<std::vector<float>> LineWords::TakeLists(std::string_view key, std::size_t leastLists, std::size_t least,
                                                     std::size_t most) {
    const std::vector<std::string> pieces = FewPieces(TakeText(key).value_or(""), '/');
    if (pieces.size() < leastLists) Fail("a {} needs {} with {} entries or more", command, key, leastLists);
    std::vector<std::vector<float>> lists;
    // `least` and `most` bound each list, `leastLists` their count: `0,1/2,3` gives {0, 1} and {2,
    // 3}.
    for (const std::string& piece : pieces) lists.push_back(NumbersIn(key, piece, least, most));
    return lists;
}

std::vector<ColourChoice> LineWords::TakeColours(std::string_view key) {
    std::vector<ColourChoice> bands;
    if (const std::optional<std::string> text = TakeText(key)) {
        // A slash parts the bands and a bar the choices within one: `red|rust/#8fa583` is two
        // bands, the first with two choices.
        for (const std::string& piece : FewPieces(*text, '/')) bands.push_back(ChoiceIn(piece));
    }
    return bands;
}

std::vector<ModelStyle::NamedColour> LineWords::TakeNamedColours() {
    const auto isColour = [](const Setting& setting) {
        // This claims any setting left whose value begins with a letter or `#`, whatever its key,
        // so settings with other text must be taken before.
        return setting.value && (setting.value->starts_with('#') || BeginsWithLetter(*setting.value));
    };
    std::vector<ModelStyle::NamedColour> names;
    for (const Setting& setting : settings) {
        if (isColour(setting)) names.push_back({std::string(setting.key), ChoiceIn(*setting.value)});
    }
    std::erase_if(settings, isColour);
    return names;
}

void LineWords::RequireAllTaken() const {
    if (!settings.empty()) Fail("{} has no setting \"{}\"", command, settings.front().key);
}

}  // namespace engine
