#pragma once

/// The texts of the bank and the refill box, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int AlreadyOwned = 3014;
constexpr int ItemNotForSale = 5104;
constexpr int YoursForGood = 5107;
constexpr int EndlessAmmoPitch = 5108;
constexpr int NoReloadPitch = 5109;
constexpr int MoreDamagePitch = 5110;
constexpr int FasterFirePitch = 5111;
constexpr int DoubleCashPitch = 5112;
constexpr int DoubleFatalPitch = 5113;
constexpr int NeverRepairPitch = 5114;
constexpr int DoubleXpPitch = 5861;
constexpr int PacksLeft = 5165;
constexpr int TotalOverDays = 5166;
constexpr int SoldOutLabel = 5167;
constexpr int InUseLabel = 5169;
constexpr int NoVideoLabel = 5254;
constexpr int NoOffers = 5658;
constexpr int WatchVideoLabel = 5737;

}  // namespace game::TextId
