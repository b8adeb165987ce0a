#include "game/config/text/ConfigLocalizeStatic.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigResourceString.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

ConfigLocalizeStatic::ConfigLocalizeStatic() : WordingTable("ConfigLocalizeStatic") {}

std::string_view ConfigLocalizeStatic::GetCurLocalizeText(std::string_view curE, bool isForceLang,
                                                          Country_Use_Lang langForce) const {
    using enum Country_Use_Lang;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!isForceLang && !(hub && hub->isClickPlay)) return curE;

    const Country_Use_Lang playersLanguage = hub ? hub->langUseByCountry() : None;
    const Country_Use_Lang language = isForceLang && langForce != None ? langForce : playersLanguage;
    if (language == None || language == US) return curE;

    const Row<Record> row = FindInAnyTable(curE);
    // Not the row's English, which may differ in letter case from what the screen was laid out with.
    if (!row || row->CellOf(language).empty()) return curE;
    return row->CellOf(language);
}

Row<ResourceStringConfig> ConfigLocalizeStatic::FindInAnyTable(std::string_view wording) const {
    if (const Row<Record> row = GetConfigByTextE(wording)) return row;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    if (const Row<Record> row = tables->configResourceString()->GetConfigByTextE(wording)) return row;
    return tables->configResourceString_CDN()->GetConfigByTextE(wording);
}

}  // namespace game
