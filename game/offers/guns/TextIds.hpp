#pragma once

/// The texts of the one-time offers, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int SaleEventTitle = 5250;
constexpr int SaleEventDescription = 5251;
constexpr int SaleEventTimeLeft = 5252;
constexpr int SaleEventDiscount = 5253;
constexpr int LeaveOfferTitle = 5698;
constexpr int LeaveOfferQuestion = 5699;
constexpr int GunForDifficulty = 10315;

}  // namespace game::TextId
