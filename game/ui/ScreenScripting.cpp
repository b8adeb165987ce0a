#include "game/ui/ScreenScripting.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/NamedActions.hpp"
#include "game/battle/popups/NewFeaturePopup.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/RecommendPackType.hpp"
#include "game/player/BoostItems.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ScreenEntry.hpp"

namespace game {
namespace {

/// The enumerator of this name, of the first kind that has one; else the word itself.
template <class... Kinds>
Value EnumeratorOf(const std::string& word) {
    Value value = word;
    const auto take = [&]<class Kind>(std::optional<Kind> member) {
        if (member) value = *member;
        return member.has_value();
    };
    static_cast<void>((take(FromName<Kinds>(word)) || ...));
    return value;
}

Value ParameterFrom(const std::string& word) {
    if (word == "True" || word == "False") return word == "True";
    if (const std::optional<int> number = ParseWhole(word)) return *number;
    return EnumeratorOf<BoostItems, NewFeature, DialogNotEnough::eTypeMoney, RecommendPackType>(word);
}

void ShowScreen(const std::string& argument) {
    const std::vector<std::string> words = SplitNonEmpty(argument, ' ');
    const auto entry = std::ranges::find(ScreenEntry::All(), words.at(0), &ScreenEntry::property);
    if (entry == ScreenEntry::All().end()) Fail("there is no screen \"{}\"", words[0]);
    Values params;
    std::transform(words.begin() + 1, words.end(), std::back_inserter(params), ParameterFrom);
    GuiManager::instance()->Open(entry->id, params);
}

}  // namespace

void NameScreensForScripts() {
    NamedActions::Add("show", ShowScreen);
    NamedActions::Add("notice", [](const std::string&) { GuiManager::instance()->ShowNotice(); });
}

}  // namespace game
