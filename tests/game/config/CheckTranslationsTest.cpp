#include "engine/assets/ContentCheck.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/text/CheckTranslations.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "tests/game/support/Tables.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

constexpr const char* Languages =
    "id\tEnglish\tGerman\tRussian\tFrench\tItalian\tJapanese\tTChinese\tSChinese\tSpanish\tThai\tKorean\tVietnamese\t"
    "Portuguese\tTurkish\tIndonesia\n";

/// A row that reads the same in each language but German.
std::string RowOf(int id, std::string_view text, std::string_view german) {
    std::string row = Fill("{0}\t{1}\t{2}", id, text, german);
    for (int others = 0; others < 13; ++others) row += Fill("\t{0}", text);
    return row + "\n";
}

TEST(CheckTranslations, NamesWhatAPlayerCannotReadInHisLanguage) {
    UseOnlyContent(
        {{"Shop.template.json",
          R"({"/Buy": {"Label": {"text": "BUY"}}, "/Sell": {"Label": {"text": "Sell"}}, "/Price": {"Label": {"text": "12"}},
                         "/Name": {"tags": ["ignoreTranslate"], "Label": {"text": "Mara"}},
                         "/Cheats": {"tags": ["forDevelopers"], "/Win": {"Label": {"text": "Win"}}}})"}});
    PutTable<ConfigResourceString>("Config/ConfigResourceString",
                                   Languages + RowOf(1, "[ff0000]{0} of {1}", "{1} mit [ff0000]{0}") +
                                       RowOf(2, "Kill {0}", "Töte") + RowOf(3, "Exit", ""));
    PutTable<ConfigLocalizeStatic>("Config/LocalizeStaticText/ConfigLocalizeStatic",
                                   Languages + RowOf(4, "Buy", "Kaufen") + RowOf(4, "Buy", "Kauf"));
    PutTable<ConfigResourceString>("DataEvents/ConfigResourceString_CDN", "id");
    ContentCheck check;
    TakeLog();
    CheckTranslations(check);

    EXPECT_THAT(TakeLog(),
                ElementsAre(HasSubstr("the text 2 has other marks in DE than in English"),
                            HasSubstr("the text 3 has no wording in DE"), HasSubstr("the text 4 stands there twice"),
                            HasSubstr("Sell: no table translates \"Sell\"")));
}

TEST(CheckTranslations, NamesWhatAnOffersCardWouldShowInEnglish) {
    ConfigRecommendPack packs;
    packs.LoadFromString(TableText(
        packs, "name\tlabel1\tofferStr\nStarter Pack\tOnly for early birds\t+40%\nStarter Pack\t\tTwice as much"));
    ContentCheck check;
    TakeLog();
    CheckOfferTexts(check, packs, "Packs.txt");
    EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Packs.txt: no table translates \"Only for early birds\""),
                                       HasSubstr("\"Twice as much\"")));
}

}  // namespace
}  // namespace game
