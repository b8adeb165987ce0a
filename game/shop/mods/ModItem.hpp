#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/shop/mods/ModInventory.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// A mod's card, "Prefab/UI/Mod/ModItem". The mod that it is given must have a row.
class ModItem : public Component {
public:
    /// Where it stands, which decides what a tap does.
    enum class ModItemDisplayFrom { Inventory, Exchange, OpenBox, WorldMap };

    ModInventory modInventory;  ///< a copy of the entry shown

    void Init(const ModInventory& entry, ModItemDisplayFrom where);
    void ShowInLootBox(int modid, int modlevel);
    void ShowWorldMapEquip(const ModInventory& entry) { Init(entry, ModItemDisplayFrom::WorldMap); }
    void ModItemClick();

    static void Describe(ClassList<ModItem>& it);

private:
    void ShowBadges();
    void MarkSeen();

    Ref<Sprite> iconMod, bgType;
    Ref<Label> lbLevel, lbNum;
    Ref<SceneObject> goStatus, goStatusNewUpgradable, goStatusNewLimitedTime, goStatusUpgraded;
    ModItemDisplayFrom from = ModItemDisplayFrom::OpenBox;
};

}  // namespace game
