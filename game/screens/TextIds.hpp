#pragma once

/// The texts of this folder, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int FeedbackReceived = 5415;
constexpr int LoginReminderFriends = 5460;
constexpr int LoginReminderGold = 5461;
constexpr int LoginReminderTitle = 5462;
constexpr int FirstSniperQuestion = 5491;  ///< of four, one after the other
constexpr int SniperQuestionsTitle = 5495;
constexpr int SniperQuestionsPurpose = 5496;
constexpr int FriendsCannotBeChallenged = 5632;

}  // namespace game::TextId
