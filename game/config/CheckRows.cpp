#include "game/config/CheckRows.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/scene/Template.hpp"
#include "game/config/CheckedRow.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/text/ConfigResourceString.hpp"

namespace game {

void CheckRows(ContentCheck& check) {
    CheckItemRows(check);
    CheckBattleRows(check);
    CheckQuestRows(check);
}

void CheckedRow::NeedsText(int textId) const {
    using enum TableId;
    NeedsRow(ConfigManager::instance()->configResourceString()->GetConfigByID(textId), configResourceString, textId);
}

void CheckedRow::NeedsTemplate(const std::string& path) const {
    Needs(Resources::Get<Template>(path), "the template " + path);
}

}  // namespace game
