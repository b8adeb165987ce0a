#pragma once

/// The texts that the hub shows, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int ExitTitle = 3003;
constexpr int ExitQuestion = 3004;
constexpr int ConfirmTitle = 3005;
constexpr int UpgradeQuestion = 3007;
constexpr int UnlockQuestion = 3008;
constexpr int ArmourAtHighestLevel = 3010;
constexpr int ArmourUndamaged = 3011;
constexpr int RepairArmourQuestion = 3013;
constexpr int RepairOrUpgradeArmourQuestion = 3015;
constexpr int LikeOffer = 5076;
constexpr int LikeOfferTitle = 5077;
constexpr int RecallGift = 5080;
constexpr int UpdateRequired = 5099;
constexpr int OfferWallEarned = 5115;
constexpr int AskToLoad = 5213;
constexpr int AskToLoadRank = 5214;
constexpr int AskToSaveRank = 5215;
constexpr int LoadReplacesRank = 5216;
constexpr int SaveReplacesCopy = 5217;
constexpr int SaveReplacesRank = 5218;
constexpr int CloudRank = 5219;
constexpr int SaveFailedSignedOut = 5227;
constexpr int LoadFailedSignedOut = 5228;
constexpr int CloudLoadFailed = 5229;
constexpr int RatingTitle = 5324;
constexpr int FeedbackOpening = 5327;
constexpr int RatingCaption = 5339;
constexpr int CloudSaveFailed = 5497;
constexpr int UpdateOffered = 5519;
constexpr int RestartAfterDownload = 5524;
constexpr int KeepWaitingForDownload = 5562;
constexpr int SyncReminderTitle = 5617;
constexpr int SyncReminderAccept = 5620;

}  // namespace game::TextId
