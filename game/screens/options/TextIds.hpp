#pragma once

/// The texts of the settings screen, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int SignedIn = 5220;
constexpr int SignedOut = 5221;
constexpr int EndRunQuestion = 5239;
constexpr int LeaveBattleQuestion = 5502;
constexpr int DeleteQuestion = 5627;
constexpr int DeleteSignedOutQuestion = 5628;
constexpr int AccountDeleted = 5630;
constexpr int GameCloses = 5631;
constexpr int AccountNotDeleted = 5790;
constexpr int DeleteWithCopyLeftQuestion = 5791;
constexpr int CloudCopyDeleted = 5792;
constexpr int SeasonsAndGameLeft = 5793;
constexpr int AliasQuestion = 10259;
constexpr int AliasNeedsWorldOps = 10260;
constexpr int AliasChangedBefore = 10262;

}  // namespace game::TextId
