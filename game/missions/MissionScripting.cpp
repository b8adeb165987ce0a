#include "game/missions/MissionScripting.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/script/NamedActions.hpp"
#include "engine/script/NamedValues.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {

void NameBoostsForScripts() {
    NamedActions::Add("boost", [](const std::string& name) {
        for (int kind = 0; kind < static_cast<int>(BoostItems::Count); ++kind)
            if (ZSystem::GetBoostName(BoostItems{kind}) == name)
                return ZSystem::instance()->AddBoostItems(BoostItems{kind}, 1, true);
        Fail("\"{}\" is no boost", name);
    });
    NamedValues::Add("boosts", [] {
        const Ref<ZSystem> hub = ZSystem::instance();
        return hub ? Value(static_cast<int>(std::ranges::count(hub->curBoostItemUsed, true))) : Value();
    });
}

}  // namespace game
