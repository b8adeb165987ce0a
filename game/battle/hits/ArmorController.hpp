#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

struct ConfigUpgradeArmorRecord;

/// The armour that the player wears in battle. Its wear goes into the profile with every hit. While Unbreakable is in
/// use it is whole, takes its share of every hit, and its durability in the profile stays as it was.
class ArmorController : public Component {
public:
    int IDArmor = 0;                                 ///< 0: none is worn, and all numbers are 0
    Row<ConfigUpgradeArmorRecord> upgradeArmorInfo;  ///< of the armour's level
    int baseArmor = 0;
    int totalArmor = 0;    ///< the durability when undamaged
    int currentArmor = 0;  ///< the durability that is left

    /// Reads the worn armour from the profile. One that the player does not own, or that has no row, counts as none.
    void Init();
    /// Wears the armour and answers with the share of the hit that it took. The hit that breaks it passes in full.
    int ReduceDame(int dame);

    static void Describe(ClassList<ArmorController>&) {}

private:
    void OnStart() override { Init(); }
};

}  // namespace game
