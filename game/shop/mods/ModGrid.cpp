#include "game/shop/mods/ModGrid.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"

namespace game {
namespace {

constexpr int FewestRowsOfCells = 5;

}  // namespace

void ModGrid::Describe(ClassList<ModGrid>& it) { FIELDS(modItem, freeSlot, inventoryModList, freeSlotGrid, emptyNote); }

void ModGrid::Fill(ModItem::ModItemDisplayFrom screen) {
    int cardCount = 0;
    for (const ModInventory& entry : ModManager::Instance().modInventoryData) {
        const Row<ModRecord> mod = ModManager::RecordOf(entry.modID);
        if (mod && (mod->IsLimitedTime() || screen != ModItem::ModItemDisplayFrom::Exchange))
            CardAt(cardCount++)->Init(entry, screen);
    }
    int place = 0;
    for (const Ref<SceneObject> card : inventoryModList->Object().Children()) card->SetOn(place++ < cardCount);
    inventoryModList->LayOut();
    emptyNote->SetOn(cardCount == 0);
    PadCells(cardCount);
}

Ref<ModItem> ModGrid::CardAt(int place) {
    SceneObject& cards = inventoryModList->Object();
    return (place < cards.ChildCount() ? cards.Child(place) : Scenes::Copy(modItem, cards))->Get<ModItem>();
}

/// There is always room for one more card.
void ModGrid::PadCells(int cardCount) {
    const int perRow = freeSlotGrid->cellsPerLine;
    const int wanted = perRow * std::max(FewestRowsOfCells, cardCount / perRow + 1);
    for (int cell = freeSlotGrid->Object().ChildCount(); cell < wanted; ++cell)
        Scenes::Copy(freeSlot, freeSlotGrid->Object())->SetOn(true);
    freeSlotGrid->LayOut();
}

}  // namespace game
