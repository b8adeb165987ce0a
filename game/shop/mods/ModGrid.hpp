#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/shop/mods/ModItem.hpp"

namespace engine {
class Grid;
}

namespace game {

/// The inventory as cards over a ground of empty cells, which scroll together. Cards and cells are kept and reused.
class ModGrid : public Component {
public:
    /// The exchange lists only limited-time mods.
    void Fill(ModItem::ModItemDisplayFrom screen);

    static void Describe(ClassList<ModGrid>& it);

private:
    Ref<ModItem> CardAt(int place);
    void PadCells(int cardCount);

    Ref<SceneObject> modItem, freeSlot;  ///< what cards and cells are copied from
    Ref<Grid> inventoryModList, freeSlotGrid;
    Ref<SceneObject> emptyNote;  ///< tells where mods come from, while there is no card
};

}  // namespace game
