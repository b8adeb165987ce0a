#pragma once

#include <cstdint>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct EquipmentItem {
    std::uint16_t EquipmentId = 0;
    std::uint8_t EquipmentType = 0;  ///< the kind of piece, which also chooses its folder
    std::string SourceName;          ///< its template in that folder
    std::uint16_t Hp = 0;
    std::uint16_t Damage = 0;

    static void Describe(ClassList<EquipmentItem>& it);
};

/// The hats, shields and event items that zombies wear.
class ConfigEquipment : public KConfigDataTable<EquipmentItem> {
public:
    ConfigEquipment();

    Row<EquipmentItem> GetEquipmentItem(int equipId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
