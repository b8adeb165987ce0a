#include "game/loading/FirstLoading.hpp"

#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/zombies/animation/AnimationLoader.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/body/ZombiePartModelData.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/online/cloud/GPGSManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/EventQuestManager.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/ZAchievementManager.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

void LoadCachedEventBundle() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (DownloadManager::Instance()->IsBundleCached(EventBundles::NameForPlayer(*hub))) EventBundles::LoadEvent(*hub);
}

void LoadCachedMiniEventBundle() {
    if (!DownloadManager::Instance()->IsBundleCached(NetworkInfos::CDN_FILE_EVENTMULTI_BUNDLE)) return;
    EventBundles::LoadCrossbowEvent(*ZSystem::instance());
}

/// The load does not wait for the answer.
void SignInAgain() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub->userData->isLoginGoogle || hub->gPGSManager().isSignedIn()) return;
    LoadingManager::instance()->SetCaption("Signing in Google Play Game");
    hub->gPGSManager().SignIn({});
}

void InitQuests() {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->questManager->Init();
    hub->dailyQuestManager->Init(false);
    hub->eventQuestManager->Init(false);
}

constexpr LoadingStep FirstSteps[] = {
    {1, "Effect  Init", [] { EffectPoolManager::instance()->InitAllResource(); }},
    {1, "Sound  Init", [] { SoundManager::instance()->InitAllResource(); }},
    {2, "Config  Init", [] { ConfigManager::instance()->Init(); }},
    {2, {}, [] { ZSystem::instance()->CallEnterGameTrigger(); }},
    {3, {}, LoadCachedEventBundle},
    {5, {}, LoadCachedMiniEventBundle},
    {8, {}, BundleUtil::LoadGloveDefault},
    {8, {}, BundleUtil::LoadDefaultConfig},
    {10, "AnimLoader LoadAllVariables", [] { ZSystem::instance()->animLoader().LoadAllVariables(); }},
    {11, "AnimLoader LoadAllAnimation", [] { ZSystem::instance()->animLoader().LoadAllAnimation(); }},
    {12, "AnimLoader LoadAllStates", [] { ZSystem::instance()->animLoader().LoadAllStates(); }},
    {13, "AnimLoader LoadAllTransitions", [] { ZSystem::instance()->animLoader().LoadAllTransitions(); }},
    {20, "ZombieModelData Init", [] { ZombieModelData::instance()->Init(); }},
    {26, "InitMaterial", [] { ZombieModelData::instance()->InitMaterial(); }},
    {30, {}, SignInAgain},
    {81, "Init Homeless Part", ZombiePartModelData::InitHomeless},
    {82, "Init Machinist Part", ZombiePartModelData::InitMachinist},
    {83, "Init Policeman Part", ZombiePartModelData::InitPoliceman},
    {90, {}, [] { GuiManager::instance()->unlockItemUI(); }},
    {90, {}, [] { GuiManager::instance()->controlShop(); }},
    {91, {}, [] { GuiManager::instance()->zMessageBox(); }},
    {94, {}, [] { ControlMap2D::instance()->Init(); }},
    {95, "Load Map", [] { Scenes::Load(static_cast<int>(SceneID::Map)); }},
    {98, "SwitchState MAP", [] { ZSystem::instance()->SwitchState(GameState::GAME_STATE_MAP); }},
    {98, "Achievement Init", [] { ZSystem::instance()->achievementManager->Init(); }},
    {98, "Quest Init", InitQuests},
    {99, ""},
};

}  // namespace

FirstLoading::FirstLoading(Ref<LoadingManager> runBy) : Loading(runBy, FirstSteps) {}

}  // namespace game
