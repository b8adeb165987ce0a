#include "game/config/text/ResourceStringConfig.hpp"

#include <bit>
#include <cstdint>
#include <cstring>

#include "engine/core/Text.hpp"

namespace game {
namespace {

/// Every label write asks for a key, so they are all made in one place that has room.
Static<std::string> keyBuffer;

/// Eight characters that are worked on at once, the first in the lowest byte.
using Eight = std::uint64_t;
static_assert(std::endian::native == std::endian::little);

constexpr Eight InEachByte = 0x0101010101010101;
constexpr Eight TopBits = InEachByte * 0x80;

/// Holds for ASCII alone.
Eight LowerEight(Eight characters) {
    const Eight isFromA = characters + InEachByte * (0x80 - 'A');
    const Eight isPastZ = characters + InEachByte * (0x7F - 'Z');
    const Eight isCapital = isFromA & ~isPastZ & TopBits;
    return characters | isCapital >> 2;
}

/// Those that the text lacks are 0.
Eight FirstEight(std::string_view text) {
    Eight characters = 0;
    if (text.size() >= sizeof(Eight)) {
        std::memcpy(&characters, text.data(), sizeof(Eight));
        return characters;
    }
    for (std::size_t place = text.size(); place-- > 0;)
        characters = characters << 8 | static_cast<unsigned char>(text[place]);
    return characters;
}

/// Puts the text in lower case at the start of `key`, which only ever grows. False when it is not all ASCII.
bool WriteLowerAscii(std::string& key, std::string_view text) {
    if (key.size() < text.size() + sizeof(Eight)) key.resize(text.size() + sizeof(Eight));
    for (std::size_t place = 0; place < text.size(); place += sizeof(Eight)) {
        const Eight characters = FirstEight(text.substr(place));
        if (characters & TopBits) return false;
        const Eight lower = LowerEight(characters);
        std::memcpy(&key[place], &lower, sizeof(Eight));
    }
    return true;
}

void AppendLower(std::string& key, std::string_view text) {
    while (!text.empty()) {
        // One character at a time fits into a string without an allocation.
        const std::string_view before = text;
        TakeCharacter(text);
        key += Lower(before.substr(0, before.size() - text.size()));
    }
}

}  // namespace

void ResourceStringConfig::Describe(ClassList<ResourceStringConfig>& it) {
    FIELDS(id, English, German, Russian, French, Italian, Japanese, TChinese, SChinese, Spanish, Thai, Korean,
           Vietnamese, Portuguese, Turkish, Indonesia);
}

const std::string& ResourceStringConfig::CellOf(Country_Use_Lang language) const {
    using enum Country_Use_Lang;
    switch (language) {
    case DE: return German;
    case FR: return French;
    case IT: return Italian;
    case ES: return Spanish;
    case RU: return Russian;
    case KR: return Korean;
    case JP: return Japanese;
    case TH: return Thai;
    case VN: return Vietnamese;
    case CNS: return SChinese;
    case CNT: return TChinese;
    case BRA_POR: return Portuguese;
    case TUR: return Turkish;
    case ID: return Indonesia;
    default: return English;
    }
}

const std::string& ResourceStringConfig::In(Country_Use_Lang language) const {
    const std::string& cell = CellOf(language);
    return cell.empty() ? English : cell;
}

std::string_view ResourceStringConfig::KeyOf(std::string_view wording) {
    std::string& key = *keyBuffer;
    if (WriteLowerAscii(key, wording)) return {key.data(), wording.size()};

    key.clear();
    AppendLower(key, wording);
    return key;
}

}  // namespace game
