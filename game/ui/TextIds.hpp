#pragma once

/// The texts that many folders show, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int BuyQuestion = 3006;
constexpr int InformationTitle = 3009;
constexpr int NotEnoughMoney = 3012;
constexpr int GoldUnit = 5081;
constexpr int CongratulationsTitle = 5177;
constexpr int NoticeTitle = 5178;
constexpr int NeedsInternet = 5230;
constexpr int NoNetwork = 5233;
constexpr int WarningTitle = 5262;
constexpr int ThanksForRating = 5340;
constexpr int NeedsConnection = 5352;
constexpr int RetryDownload = 5525;

}  // namespace game::TextId
