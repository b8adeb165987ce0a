#include "game/config/text/ResourceStringConfig.hpp"

#include "engine/core/Text.hpp"

namespace game {
namespace {

/// Every label write asks for a key, so they are all made in one place that has room.
Static<std::string> keyBuffer;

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

const std::string& ResourceStringConfig::In(Country_Use_Lang language) const {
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

std::string_view ResourceStringConfig::KeyOf(std::string_view wording) {
    std::string& key = *keyBuffer;
    key.assign(wording);
    bool isAscii = true;
    for (char& character : key) {
        isAscii &= (character & 0x80) == 0;
        character = static_cast<char>(character >= 'A' && character <= 'Z' ? character - 'A' + 'a' : character);
    }
    if (isAscii) return key;

    key.clear();
    AppendLower(key, wording);
    return key;
}

}  // namespace game
