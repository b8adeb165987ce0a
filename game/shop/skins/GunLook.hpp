#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

namespace game {

struct ItemConfig;
struct SkinData;
struct WeaponSkinRecord;

/// A gun in one of its skins, or in its own look: what the skin screens show, and the rules behind their buttons.
struct GunLook {
    Row<ItemConfig> gun;
    Row<WeaponSkinRecord> skin;  ///< none for the gun's own look

    /// The gun's skins that the shop lists, in its order.
    static std::vector<Row<WeaponSkinRecord>> ListedSkinsOf(const ItemConfig& gun);

    int Index() const;

    // In the player's language. The own look has no hint and no effects.
    std::string Name() const;
    std::string Hint() const;
    std::string Effects() const;

    bool IsUnlocked() const;
    bool IsWorn() const;
    /// Puts it on and saves; does nothing while it is locked.
    void Wear() const;
    /// For developers: adds all the parts that the skin needs, or with false takes them away.
    void GiveParts(bool isGiven) const;

    /// Whether the place that gives the skin is open now: the challenges, the starter pack or the live event.
    bool CanBeGot() const;
    /// Leaves the shop for that place, if it is open.
    void GoWhereItIsGot() const;
};

}  // namespace game
