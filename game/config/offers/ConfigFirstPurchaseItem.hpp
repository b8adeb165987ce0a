#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct FirstPurchaseItemRecord {
    std::uint8_t index = 0;
    std::string item;  ///< the name of a boost
    std::string type;  ///< "NONE" (hides its slot), "GUN", "GOLD", "CASH", "GRENADE", "AIDKID", "BOOST"
    std::string icon;  ///< of a gun, its picture name
    int amount = 0;
    float scale = 0;  ///< of the icon

    static void Describe(ClassList<FirstPurchaseItemRecord>& it);
};

/// The gifts that come with the first purchase, one for each slot of the dialog.
class ConfigFirstPurchaseItem : public KConfigDataTable<FirstPurchaseItemRecord> {
public:
    ConfigFirstPurchaseItem();

    const Rows<FirstPurchaseItemRecord>& GetListItem() const { return records; }

    /// May be none.
    Row<FirstPurchaseItemRecord> GetConfigByIndex(std::uint8_t index) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
