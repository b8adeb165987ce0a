#include "game/config/text/CheckTranslations.hpp"

#include <algorithm>
#include <array>
#include <set>

#include "engine/assets/ContentCheck.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/TableSource.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/config/text/ConfigLocalizeStatic.hpp"
#include "game/config/text/ConfigResourceString.hpp"

namespace game {
namespace {

/// The placeholders and colour marks, sorted, since each language has its own order of words.
std::vector<std::string_view> MarksIn(std::string_view text) {
    std::vector<std::string_view> marks;
    for (std::size_t open = text.find_first_of("{["); open != text.npos; open = text.find_first_of("{[")) {
        text.remove_prefix(open);
        marks.push_back(text.substr(0, text.find_first_of("}]") + 1));
        text.remove_prefix(1);
    }
    std::ranges::sort(marks);
    return marks;
}

std::string FaultOf(const ResourceStringConfig& text) {
    for (const auto& [value, name] : EnumNames::Of<Country_Use_Lang>().Members()) {
        const std::string& translation = text.CellOf(Country_Use_Lang{static_cast<int>(value)});
        if (translation.empty()) return Fill("the text {0} has no wording in {1}", text.id, name);
        if (MarksIn(translation) != MarksIn(text.English))
            return Fill("the text {0} has other marks in {1} than in English", text.id, name);
    }
    return "";
}

void CheckRows(ContentCheck& check, const WordingTable& texts, TableId id) {
    const std::string file = TableListing::Of(id).File();
    std::set<int> seen;
    for (const Row<ResourceStringConfig> row : texts) {
        if (const std::string fault = FaultOf(*row); !fault.empty()) check.Report(file, fault);
        // Where two changes to one row are joined, both of its wordings may stay.
        if (!seen.insert(row->id).second) check.Report(file, Fill("the text {0} stands there twice", row->id));
    }
}

/// Not so a number, a price or a key.
bool HasWord(std::string_view text) {
    const auto isLetter = [](char letter) { return (letter | 0x20) >= 'a' && (letter | 0x20) <= 'z'; };
    return std::ranges::count_if(text, isLetter) >= 3;
}

bool IsForDevelopers(const SceneObject& object) {
    return object.HasTag("forDevelopers") || (object.Parent() && IsForDevelopers(*object.Parent()));
}

std::string FaultOf(const std::string& text) {
    if (!HasWord(text) || ConfigManager::instance()->configLocalizeStatic()->FindInAnyTable(text)) return "";
    return "no table translates \"" + text + "\"";
}

std::string FaultOf(const std::string& text, const SceneObject& object) {
    return object.HasTag("ignoreTranslate") || IsForDevelopers(object) ? "" : FaultOf(text);
}

std::array<std::string, 5> TextsOf(const RecommendRecord& offer) {
    return {offer.name, offer.title1, offer.title2, offer.title3, offer.title4};
}

std::array<std::string, 4> TextsOf(const RecommendPackRecord& pack) {
    return {pack.name, pack.label1, pack.label2, pack.offerStr};
}

std::array<std::string, 4> TextsOf(const RecommendPackItemRecord& item) {
    return {item.label1, item.label2, item.labelDes, item.eventName};
}

template <class Table>
void CheckTextsOf(ContentCheck& check, const IConfigDataTable& table, const std::string& file) {
    const auto* offers = dynamic_cast<const Table*>(&table);
    if (!offers) return;
    for (const auto row : *offers)
        for (const std::string& text : TextsOf(*row))
            for (const std::string& line : Split(text, "\\n"))
                if (const std::string fault = FaultOf(line); !fault.empty()) check.Report(file, fault);
}

}  // namespace

void CheckTranslations(ContentCheck& check) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    CheckRows(check, *tables->configResourceString(), TableId::configResourceString);
    CheckRows(check, *tables->configLocalizeStatic(), TableId::configLocalizeStatic);
    check.CheckEach<Label>([](const Label& label) { return FaultOf(label.GivenText(), label.Object()); });
    check.CheckEach<TextInput>([](const TextInput& input) { return FaultOf(input.Placeholder(), input.Object()); });
}

void CheckOfferTexts(ContentCheck& check, const IConfigDataTable& table, const std::string& file) {
    CheckTextsOf<ConfigRecommend>(check, table, file);
    CheckTextsOf<ConfigRecommendPack>(check, table, file);
    CheckTextsOf<ConfigRecommendPackItem>(check, table, file);
}

}  // namespace game
