#pragma once

/// The texts of the mod screens, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int ModOfSameKindEquipped = 10522;
constexpr int NoEmptyModSlot = 10523;
constexpr int SlotForGearPoints = 10530;
constexpr int SlotForGold = 10531;
constexpr int UnlockSlotTitle = 10532;
constexpr int UnlockSlotQuestion = 10533;
constexpr int TradeSoMany = 10534;
constexpr int TradePoints = 10535;
constexpr int ModIsUpgradeable = 10536;
constexpr int ModIsLimitedTime = 10537;
constexpr int PercentToNextLevel = 10538;
constexpr int LoseModQuestion = 10539;
constexpr int ModRanOut = 10540;
constexpr int ModLastsHours = 10541;
constexpr int ModExchangeTitle = 10542;
constexpr int ModTimeLeft = 10546;
constexpr int PvPIsLocked = 10641;
constexpr int ModNeedsServerTime = 27850;

}  // namespace game::TextId
