#include "engine/core/OrderedMap.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

using enum Country_Use_Lang;

struct LanguageCode {
    std::string_view code;
    std::string_view name;
    Country_Use_Lang language;
};

constexpr LanguageCode UnknownCode = {"", "English", US};
constexpr LanguageCode LanguageCodes[] = {
    {"DE", "German", DE},
    {"FR", "French", FR},
    {"IT", "Italian", IT},
    {"ES", "Spanish", ES},
    {"RU", "Russian", RU},
    {"KR", "Korean", KR},
    {"JP", "Japanese", JP},
    {"TH", "Thai", TH},
    {"VN", "Vietnamese", VN},
    {"CN", "Chinese (S)", CNS},
    {"CNS", "Chinese (S)", CNS},
    {"CNT", "Chinese (T)", CNT},
    {"BR", "Portuguese", BRA_POR},
    {"PT", "Portuguese", BRA_POR},
    {"TR", "Turkish", TUR},
    {"ID", "Indonesian", ID},
    // Names of languages, which are no country's code.
    {"BRA_POR", "Portuguese", US},
    {"TUR", "Turkish", US},
};

/// No line begins with one of these.
constexpr std::u32string_view mapLang =
    U"。，：！？?[]/-%0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

Static<OrderedMap<int, std::string>> missingTexts;

const LanguageCode& EntryOf(std::string_view code) {
    for (const LanguageCode& entry : LanguageCodes)
        if (entry.code == code) return entry;
    return UnknownCode;
}

Country_Use_Lang LanguageInUse() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub ? hub->langUseByCountry() : US;
}

bool UsesBreakMarks() { return ZUtil::IsStpdLang(LanguageInUse()); }

Row<ResourceStringConfig> FindText(int id, bool isDownloadedOnly) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ResourceStringConfig> builtIn =
        isDownloadedOnly ? nullptr : tables->configResourceString()->GetConfigByID(id);
    return builtIn ? builtIn : tables->configResourceString_CDN()->GetConfigByID(id);
}

const std::string& MissingText(int id) {
    std::string& text = (*missingTexts)[id];
    if (text.empty()) text = "E:" + ToText(id);
    return text;
}

bool AsksForMoreValues(std::string_view pattern, std::size_t valueCount) {
    for (std::size_t open = pattern.find('{'); open != pattern.npos; open = pattern.find('{')) {
        pattern.remove_prefix(open + 1);
        const std::optional<std::size_t> index = ParseWhole<std::size_t>(pattern.substr(0, pattern.find('}')));
        if (index && *index >= valueCount) return true;
    }
    return false;
}

}  // namespace

const std::string& ZUtil::GetString(int idString, bool forceFromCDNOnly) {
    const Row<ResourceStringConfig> row = FindText(idString, forceFromCDNOnly);
    return row ? row->In(LanguageInUse()) : MissingText(idString);
}

const std::string& ZUtil::GetLogString(int idString) {
    const Row<ResourceStringConfig> row = FindText(idString, false);
    return row ? row->English : MissingText(idString);
}

std::string ZUtil::GetString(std::string_view str, bool forceLang) {
    return std::string(ConfigManager::instance()->configLocalizeStatic()->GetCurLocalizeText(str, forceLang));
}

std::string ZUtil::ParseString(int strId, const std::vector<std::string>& myParams, bool forceFromCDNOnly) {
    const std::string& pattern = GetString(strId, forceFromCDNOnly);
    if (AsksForMoreValues(pattern, myParams.size())) Log::Once("Text {} has a placeholder without a value", strId);
    return FillFrom(pattern, myParams);
}

std::string_view ZUtil::GetNameCountryByCode(std::string_view ctCode) { return EntryOf(ctCode).name; }

Country_Use_Lang ZUtil::GetLangCountryByCode(std::string_view ctCode) { return EntryOf(ctCode).language; }

Ref<Font> ZUtil::GetCurFontByLang() {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (!gui) return nullptr;
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->langUseByCountry() == TH ? gui->trueTypFontThai : gui->trueTypFont;
}

bool ZUtil::IsStpdLang(Country_Use_Lang lang) { return lang == JP || lang == TH || lang == CNS || lang == CNT; }

bool ZUtil::MayBreakBefore(char32_t character) { return mapLang.find(character) == mapLang.npos; }

std::string ZUtil::AutoBreakingLine(std::string_view text) {
    if (!UsesBreakMarks()) return std::string(text);
    std::string marked;
    while (!text.empty()) {
        const char32_t character = TakeCharacter(text);
        if (!marked.empty() && MayBreakBefore(character)) marked += SPEC_SLIT_CHAR;
        AppendCharacter(marked, character);
    }
    return marked;
}

char ZUtil::GetSplitChar() { return UsesBreakMarks() ? SPEC_SLIT_CHAR : ' '; }

float ZUtil::GlyphWidth(char32_t character, float glyphWidth) {
    return character == SPEC_SLIT_CHAR && UsesBreakMarks() ? 0 : glyphWidth;
}

std::string ZUtil::TrimText(std::string_view text) {
    std::string plain(text);
    if (UsesBreakMarks()) std::erase(plain, SPEC_SLIT_CHAR);
    return plain;
}

}  // namespace game
