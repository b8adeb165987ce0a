#include "game/missions/requirements/BattleRequireItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"

namespace game {

void BattleRequireItem::Describe(ClassList<BattleRequireItem>& it) {
    FIELDS(icon, status, lbname, lbvalue, boxCollider, orSign);
    METHODS(ItemClick);
}

void BattleRequireItem::SetUp(const BattleRequirement& requirement, bool showName, Handler<> actionOnClick) {
    require = requirement;
    action = std::move(actionOnClick);
    const auto type = static_cast<std::size_t>(require.type);
    icon->SetSpriteName(iconname.at(type));
    status->SetSpriteName(statusname.at(static_cast<std::size_t>(require.status)));
    lbname->SetText(requirename.at(type));
    lbname->Object().SetOn(showName);
    const std::string_view unit = require.type == BattleRequirementType::Pow_Accuracy ? "%" : "";
    lbvalue->SetText(require.value == 0 ? "" : ToText(require.value).append(unit));
    orSign->SetOn(require.isAlternative);
    boxCollider->SetOn(static_cast<bool>(action));
}

}  // namespace game
