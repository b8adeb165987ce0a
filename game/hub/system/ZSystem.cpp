#include "game/hub/ZSystem.hpp"

#include <utility>

#include "engine/scene/ObjectPool.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/online/ZClient.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/services/offerwalls/FyberManager.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/GameCenterMng.hpp"
#include "game/ui/SceneManager.hpp"

namespace game {

ZSystem::ZSystem() : userData(std::make_unique<UserData>()) {}

ZSystem::~ZSystem() = default;

void ZSystem::Describe(ClassList<ZSystem>& it) {
    FIELDS(runsTheGame, isLoadData, isShowFirstPlay, linkRateInStore, idFanpapeFacebook, receiveGoldLiked, paymentObj,
           goSuperMenu, splashScreenControlButtons, btnLoad, btnSave, goLangChoose, goGameLogo, arrLangOB, goOver,
           goPopup, popupTex, meshPool, explorerPool, zombilePool, lbLang, langFlag, lbAcceptBtn, lbNotify, tweenAlpha,
           client, sceneManager, notificationManager, questManager, dailyQuestManager, eventQuestManager,
           achievementManager, guntrainManager, lazyEventController, recommendPackManager, adsManager,
           deltaDNAABTestManager, trackingManager, deltaDNATrackingManager, facebookEventManager, gamecenterMng,
           fyberManager, sr_GuiFreeGoldFB);
    METHODS(SuperMenuPlay, LoadFromCloud, SaveToCloud, ChooseLangClick, LangClick, NotifyEnd, ClosePopupClick,
            GoToPopup, FBLikeClick, FBAddFriendBtnClick);
}

void ZSystem::RunRoutineOnHub(Routine routine) { Run(std::move(routine)); }

}  // namespace game
