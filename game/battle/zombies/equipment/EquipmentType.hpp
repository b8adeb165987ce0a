#pragma once

namespace game {

/// The kinds of the equipment table. The numbers of the event kinds are also the ids of those pieces.
enum class EquipmentType {
    None = 0,
    Hat = 1,
    Shield = 4,
    EventHalloweenPumpkin = 9,
    EventHat1 = 10,
    EventHat2 = 11,
    EventHandEquip1 = 12,
    EventHandEquip2 = 13,
    EventNoelHat = 14,
};

constexpr bool IsEventHat(int id) {
    using enum EquipmentType;
    const auto kind = static_cast<EquipmentType>(id);
    return kind == EventHalloweenPumpkin || kind == EventHat1 || kind == EventHat2 || kind == EventNoelHat;
}

constexpr bool IsEventHandEquip(int id) {
    const auto kind = static_cast<EquipmentType>(id);
    return kind == EquipmentType::EventHandEquip1 || kind == EquipmentType::EventHandEquip2;
}

/// Whether the id or kind stands for the pumpkin template, which needs no row.
constexpr bool IsPumpkinHead(int id) {
    const auto kind = static_cast<EquipmentType>(id);
    return kind == EquipmentType::EventHalloweenPumpkin || kind == EquipmentType::EventNoelHat;
}

}  // namespace game
