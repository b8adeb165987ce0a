#pragma once

/// The texts of purchases, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int PackSoldOut = 5168;
constexpr int DailyPackStillRuns = 5170;
constexpr int StoreNotReady = 5444;
constexpr int OrderRefused = 5469;
constexpr int NothingToRestore = 5575;
constexpr int ProductNotOnSale = 27000;
constexpr int PurchaseKeptForLater = 27001;

}  // namespace game::TextId
