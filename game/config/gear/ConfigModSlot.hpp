#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ModSlotRecord {
    int Id = 0;
    int unlockbygold = 0;         ///< its price; 0 = not sold for gold
    int unlockbygear = 0;         ///< gear points
    int unlockbypaying = 0;       ///< the store's product, a `PurchaseItems`
    std::string defaultPayPrice;  ///< shown while the store names no price

    static void Describe(ClassList<ModSlotRecord>& it);
};

/// What unlocks each slot for a mod.
class ConfigModSlot : public KConfigDataTable<ModSlotRecord> {
public:
    ConfigModSlot();

    Row<ModSlotRecord> GetModConfigById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
