#include "game/ui/ScreenScripting.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/NamedActions.hpp"
#include "game/battle/player/BoostItems.hpp"
#include "game/battle/popups/NewFeaturePopup.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/RecommendPackType.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/cloud/CompareDataController.hpp"
#include "game/profile/UserData.hpp"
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

// ---- What the screens tell that no server and no battle fills at present

void AnnounceSpecialOffers(const std::string& hours) {
    ServerConfigManager& server = *ServerConfigManager::instance();
    const std::int64_t milliseconds = Duration::FromSeconds(ParseWhole(hours).value_or(1) * 3600.0).WholeMs();
    server.hasSpecialOfferFromServer = server.hasSpecialOfferForm2FromServer = true;
    server.beginSpecialOfferTimer = server.beginSpecialOfferForm2Timer = Clock::Local();
    server.specialOfferRemainTimeInMilliseconds = server.specialOfferForm2RemainTimeInMilliseconds = milliseconds;
}

/// The copy is JSON, with the names of the profile's fields.
void CompareWithSavedGame(const std::string& copy) {
    GuiManager& gui = *GuiManager::instance();
    gui.compareDataGuiController->SetData(true, ParseJson(copy).value());
    gui.Open(ScreenId::compareDataGuiController);
}

/// "M1911 1 7": that gun's first skin has seven pieces, of which the last battle gave three.
void ShowWonPieces(const std::string& argument) {
    const std::vector<std::string> words = SplitNonEmpty(argument, ' ');
    const int skin = ParseWhole(words.at(1)).value(), pieces = ParseWhole(words.at(2)).value();
    Profile().gunSkinData[words[0]].SetPart(skin, pieces);
    *ZSystem::currentSkinRecord = ConfigManager::instance()->configItemSkin()->GetSkinRecord(words[0], skin);
    *ControlResult::gunpiece = 3;
    GuiManager::instance()->Open(ScreenId::guiChallengePopupEventController);
}

}  // namespace

void NameScreensForScripts() {
    NamedActions::Add("show", ShowScreen);
    NamedActions::Add("notice", [](const std::string&) { GuiManager::instance()->ShowNotice(); });
    NamedActions::Add("saleEvent", [](const std::string&) { ControlMap2D::instance()->ShowButtonSaleoffEvent(); });
    NamedActions::Add("specialOffers", AnnounceSpecialOffers);
    NamedActions::Add("compareSaves", CompareWithSavedGame);
    NamedActions::Add("wonPieces", ShowWonPieces);
}

}  // namespace game
