/*
 * Keeps the chosen language in userData and shows it in the chooser and the super menu. A click on
 * a language entry sets the language, moves the marker and redraws the menu; a click on entry 0
 * closes the chooser and writes the choice to Preferences. While the chooser is open, automatic
 * country detection is held off. The numbers of Country_Use_Lang serve as indices into both the
 * entries and the flag names, so the three orders must agree.
 */
#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr std::size_t ConfirmEntry = 0;
constexpr float MarkerSeconds = 0.1f;

// The marker lies between the two.
constexpr int PlainDepth = 2;
constexpr int ChosenDepth = 6;

void SetEntryDepth(const SceneObject& entry, int depth) {
    entry.Child("Label")->Get<Label>()->SetDepth(depth);
    entry.Child("Flag")->Get<Sprite>()->SetDepth(depth);
}

void RefreshLabelsBelow(const SceneObject& root) {
    for (const Ref<Label> label : root.AllBelow<Label>(Which::Any)) label->RunHook();
}

std::string_view DisplayName(Country_Use_Lang lang) { return ZUtil::GetNameCountryByCode(NameOf(lang)); }

void CloseChooser(ZSystem& hub) {
    hub.goLangChoose->SetOn(false);
    hub.goGameLogo->SetOn(true);
    Preferences::Set("Language", DisplayName(hub.userData->langUse));
    Preferences::Set("langUse2", static_cast<int>(hub.userData->langUse));
    hub.IsOnLanguageChooseState = false;
}

}  // namespace

const std::array<std::string_view, 16> ZSystem::langspritename{
    "None",  "American", "Germany", "France", "Italy",  "Spain",           "Russia", "KoreaRepublic",
    "Japan", "Thailand", "Vietnam", "China",  "Taiwan", "Portugal_Brazil", "Turkey", "Indonesia",
};

Country_Use_Lang ZSystem::langUseByCountry() const { return userData->langUse; }

void ZSystem::SetLangUseByCountry(Country_Use_Lang lang) { userData->langUse = lang; }

Country_Use_Lang ZSystem::GetCurrentLangFromUserInfo() const {
    // ChangeLang stores the enumerator's name as the country code, and this reads it back; a code
    // that names no enumerator gives None.
    return FromName<Country_Use_Lang>(userData->countryCode).value_or(Country_Use_Lang::None);
}

void ZSystem::ChangeLang(Country_Use_Lang lang) {
    userData->langUse = lang;
    userData->countryCode = NameOf(lang);
}

void ZSystem::ForceSetLang(Country_Use_Lang lang) {
    MarkChanged();
    ChangeLang(lang);
    RefreshSuperMenuLang(DisplayName(lang), lang);
}

void ZSystem::ResetLang(std::int64_t /*timeGet*/) {
    // Detection fills in only for a player without a country code, after the load and while the
    // chooser is closed, so it cannot replace a choice already made.
    if (!isLoadedCountry || !isAutoCountry || IsOnLanguageChooseState || !userData->countryCode.empty()) return;
    userData->countryCode = countryAutoDetect;
    if (countryAutoDetect.empty()) return;
    userData->langUse = ZUtil::GetLangCountryByCode(countryAutoDetect);
    RefreshSuperMenuLang(ZUtil::GetNameCountryByCode(countryAutoDetect), userData->langUse);
}

void ZSystem::ChooseLangClick() {
    goLangChoose->SetOn(true);
    goGameLogo->SetOn(false);
    LangClick(CurrentLanguageEntry());
    IsOnLanguageChooseState = true;
}

Ref<SceneObject> ZSystem::CurrentLanguageEntry() const {
    const auto index = static_cast<std::size_t>(userData->langUse);
    // Number 0 among the entries is the confirm button. Passing that to LangClick would close the
    // chooser as it opens, so null is returned instead.
    return index != ConfirmEntry && index < arrLangOB.size() ? arrLangOB[index] : nullptr;
}

// A null entry, as comes from a language without an entry, skips the whole loop and only redraws
// the menu.
void ZSystem::LangClick(Ref<SceneObject> entry) {
    if (entry && entry == arrLangOB.at(ConfirmEntry)) {
        CloseChooser(*this);
        return;
    }
    for (std::size_t index = ConfirmEntry + 1; entry && index < arrLangOB.size(); ++index) {
        const bool isChosen = arrLangOB[index] == entry;
        SetEntryDepth(*arrLangOB[index], isChosen ? ChosenDepth : PlainDepth);
        if (!isChosen) continue;
        ChangeLang(static_cast<Country_Use_Lang>(index));
        MoveOverSelect(entry->Position());
    }
    RefreshSuperMenuLang(DisplayName(userData->langUse), userData->langUse);
}

void ZSystem::MoveOverSelect(Vec3 position) {
    // The running move is finished first, so that two quick clicks do not leave two tweens pulling
    // at the marker.
    Tween::Complete(tweenerMoveOver);
    tweenerMoveOver = Tween::Position(goOver, position, MarkerSeconds, {.easing = Easing::Linear});
}

void ZSystem::RefreshSuperMenuLang(std::string_view nameCountry, Country_Use_Lang lang) {
    if (!goSuperMenu) return;
    // Static texts are translated only while this flag is set.
    const bool wasClickPlay = std::exchange(isClickPlay, true);
    RefreshLabelsBelow(*goSuperMenu);
    lbAcceptBtn->RunHook();
    isClickPlay = wasClickPlay;

    lbLang->SetText(nameCountry);
    const auto flag = static_cast<std::size_t>(lang);
    // A number beyond the 16 names falls back to index 0, the "None" sprite.
    langFlag->SetSpriteName(langspritename[flag < langspritename.size() ? flag : 0]);
}

void ZSystem::RefreshAllLabelInGuiManager() { RefreshLabelsBelow(GuiManager::instance()->Object()); }

}  // namespace game
