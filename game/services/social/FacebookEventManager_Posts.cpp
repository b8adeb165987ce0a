#include <utility>

#include "engine/core/Text.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/services/social/FacebookEventManager.hpp"

namespace game {
namespace {

/// Achievements for beating a boss have texts and a picture of their own.
bool IsForBoss(int achievementId) { return IsAmong(achievementId, std::array{7, 8, 9}); }

}  // namespace

void FacebookEventManager::Post(bool autoLogin, Handler<> post) {
    PassLoginGate(autoLogin, On(this, [this, post] { PassPublishGate(post); }));
}

void FacebookEventManager::FeedAchievement(int achievementId, std::string_view /*title*/, std::string_view description,
                                           int gold, bool autoLogin) {
    Post(autoLogin, On(this, [this, achievementId, gold, text = std::string(description)] {
             DoActionFeedAchievement(achievementId, gold, IsForBoss(achievementId), text);
         }));
}

void FacebookEventManager::DoActionFeedAchievement(int /*achievementId*/, int /*gold*/, bool isBoss,
                                                   std::string_view description) {
    facebookManager.CallFBFeedAchievement(isBoss, description, {});
    DailyQuestManager::Counter(DailyQuestType::ShareAchievement);
}

void FacebookEventManager::FeedScoreAchievement(int totalScore, bool autoLogin) {
    Post(autoLogin, On(this, [this, totalScore] {
             const std::string boast =
                 ZUtil::GetString("I scored {0} achievement points in Quellmark. Can you beat it?");
             facebookManager.CallFBFeed(Fill(boast, totalScore), FacebookManager::s_imageBattle01(), {});
             DailyQuestManager::Counter(DailyQuestType::ShareAchievement);
         }));
}

void FacebookEventManager::FeedBattleEndlessResults(bool autoLogin, int wave, int kills) {
    constexpr std::string_view Text =
        "Vudozo Vevar mission: Completed in wave {0}, killed {1} zombies. Join me to save the world!";
    Post(autoLogin, On(this, [this, text = Fill(Text, wave, kills)] {
             facebookManager.CallFBFeed(text, FacebookManager::s_imageBattle01(), {});
         }));
}

}  // namespace game
