#include "game/framework/LabelLanguage.hpp"

#include "engine/ui/Label.hpp"
#include "engine/ui/LineBreaks.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

using enum Country_Use_Lang;

/// Chinese characters bring their own gaps: a wider spacing would tear words and amounts apart.
float LetterSpacing(Country_Use_Lang language) {
    switch (language) {
    case KR: return 3;
    case TH: return 0;
    default: return 2;
    }
}

/// The game's own list alone would also cut Thai syllables, and the words of a text that is still in English.
bool MayBreakWithoutBlanks(char32_t before, char32_t after) {
    return MayBreakBetween(before, after) && (IsBlank(before) || ZUtil::MayBreakBefore(after));
}

void Translate(std::string& text) {
    const std::string_view translated = ConfigManager::instance()->configLocalizeStatic()->GetCurLocalizeText(text);
    if (translated.data() != text.data()) text = translated;
}

/// A name is the same in each language.
bool IsName(std::string_view text) {
    const Row<ResourceStringConfig> row = ConfigManager::instance()->configLocalizeStatic()->FindInAnyTable(text);
    return row && row->Turkish == row->English;
}

/// The font of the headings draws small letters as capitals. It would take the dot from a Turkish i, and the font that
/// stands in for it in Vietnamese would leave them small.
void WriteHeadingInCapitals(const Label& label, Country_Use_Lang language, std::string& text) {
    if (label.OwnFont()->name != "Heading") return;
    const bool isTurkish = language == TUR && !label.Object().HasTag("ignoreTranslate") && !IsName(text);
    if (isTurkish || language == VN) text = Upper(text);
}

/// The font of the headings has no Thai and only some Vietnamese letters; a word should not be pieced together.
bool LacksLettersOf(const Label& label, Country_Use_Lang language) {
    return language == TH || (language == VN && !label.OwnFont()->Has(U'ế'));
}

void ChooseFont(Label& label, Country_Use_Lang language) {
    const bool changes =
        (label.isCanChangeFont || LacksLettersOf(label, language)) && !label.Object().HasTag("ignoreFont");
    label.BorrowFont(changes ? ZUtil::GetCurFontByLang() : nullptr);
}

}  // namespace

bool ShowInPlayersLanguage(Label& label, std::string& text) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return false;
    const Country_Use_Lang language = hub->langUseByCountry();

    // On the title menu nothing is translated yet, so there the same text is looked up again.
    label.curLang = static_cast<int>(hub->isClickPlay || language == US ? language : None);
    UseTurkishUpper(language == TUR);
    if (!label.Object().HasTag("ignoreTranslate")) Translate(text);
    ChooseFont(label, language);
    WriteHeadingInCapitals(label, language, text);
    label.SetSpacing({LetterSpacing(language), label.Spacing().y});

    const bool lacksBlanks = ZUtil::IsStpdLang(language);
    label.SetBreakRule(lacksBlanks ? MayBreakWithoutBlanks : nullptr);
    if (lacksBlanks) std::erase(text, ZUtil::SPEC_SLIT_CHAR);
    return true;
}

int NumberOfPlayersLanguage() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return static_cast<int>(hub ? hub->langUseByCountry() : None);
}

Ideographs IdeographsOfPlayersLanguage() {
    switch (static_cast<Country_Use_Lang>(NumberOfPlayersLanguage())) {
    case KR: return Ideographs::Korean;
    case CNS: return Ideographs::Simplified;
    case CNT: return Ideographs::Traditional;
    default: return Ideographs::Japanese;
    }
}

}  // namespace game
