#include "game/battle/hits/Classes.hpp"

#include "engine/core/ClassList.hpp"
#include "game/battle/hits/ArmorController.hpp"
#include "game/battle/hits/BiolabShield.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hits/FastColliderWallGroup.hpp"
#include "game/battle/hits/PlayerPart.hpp"
#include "game/battle/hits/ShieldSwitcher.hpp"

namespace game {

void PlayerPart::Describe(ClassList<PlayerPart>& it) { FIELDS(part); }

void ListHitClasses() {
    Class::List<FastCollider, FastColliderWallGroup, PlayerPart, ArmorController, ShieldSwitcher, BiolabShield>();
}

}  // namespace game
