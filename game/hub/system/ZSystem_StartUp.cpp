#include "engine/assets/Preferences.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Permissions.hpp"
#include "engine/services/Settings.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/AutoDetectCountry.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/PermissionTexts.hpp"
#include "game/hub/SaveWarnings.hpp"
#include "game/hub/TitleControls.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastLogin.hpp"
#include "game/loading/DisableSystemUI.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/loading/ZMiniLoading.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/services/ads/AdsManager.hpp"
#include "game/services/analytics/AppsFlyerManager.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/tutorial/UnlockItemUI.hpp"

namespace game {
namespace {

constexpr int LowMemoryMegabytes = 20;

/// Notes in a profile that lacks them by which build it was made, and when.
void NoteFirstStart(UserData& profile) {
    const bool isNew = profile.sessionId == 0;
    if (isNew && profile.newUserVersion == 0) {
        profile.newUserVersion = DataPlayerDefault::CUR_NEW_USER_VERSION;
        Preferences::Set("NewUserVersion", profile.newUserVersion);
    }
    if (profile.firstStartTime != 0) return;

    // Whoever has played before does not wait for the challenges again.
    const int daysAgo = isNew ? 0 : DataPlayerDefault::CHALLENGEMODE_UNLOCK_NUMOFDAY;
    profile.firstStartTime = (Clock::Local() - Duration::FromDays(daysAgo)).steps;
    Preferences::Set("FirstStartTime", ToText(profile.firstStartTime));
}

void BuildProfile(ZSystem& hub) {
    hub.InitDataPlayerDefault();
    if (!hub.isLoadData) {
        hub.isDataLoadOK = true;
        hub.userData->newUserVersion = DataPlayerDefault::CUR_NEW_USER_VERSION;
        return;
    }
    hub.isDataLoadOK = hub.LoadGameLocal();
    // What a failed load left unread is not missing, and must not be written over.
    if (hub.isDataLoadOK) NoteFirstStart(*hub.userData);
}

/// The logo does not wait for the first check of the network, before which no server is asked.
Routine AskForVariants(Ref<ZSystem> hub) {
    while (hub->waitForCheckingInternet) co_await NextFrame();
    ABTestingManager& variants = hub->userData->abTestingManager;
    if (!variants.isInit) variants.Init(false);
}

bool WantsFastLogin() {
    const SceneID scene = FastLogin::instance()->sceneID;
    return scene != SceneID::Map && scene != SceneID::Splash;
}

}  // namespace

void ZSystem::OnCreate() {
    if (!runsTheGame) return;
    *after_initscene = true;
    isUseCheat = Settings::Get("developer") == "on";
    if (linkRateInStore.empty()) linkRateInStore = NetworkInfos::STORE_URL();
    Run(CheckInternetConnection());
    DeltaDNATrackingMng::Init();
    Services::Get<Permissions>().Ask(Permissions::Kind::Storage, StoragePermissionTexts(getCrtSystemLanguage()), {});

    Device::Info().maySleep = false;
    maxHeapSize = Device::Info().memoryMegabytes;
    CheckSystemInfo();
    SetGameCurState(GameState::GAME_STATE_SPLASH);
    SwitchState(GameState::GAME_STATE_SPLASH);

    BuildProfile(*this);
    UnlockItemUI::listIDGun->clear();
    if (WantsFastLogin()) SwitchState(GameState::GAME_STATE_FASTLOGIN);
    LoadingManager::instance()->LoadingSceneEnd.Add(this, &ZSystem::EndSceneLoading);

    realTimeStartPlayingGame = Clock::RealTime();
    playingSession = Add(playingSession, 1);
    if (const Ref<SceneObject> bar = splashScreenControlButtons[TitleControls::DownloadBar]) {
        loadingCDNController = bar->Get<ZMiniLoading>();
    }
}

void ZSystem::OnStart() {
    if (!runsTheGame) return;
    SwitchState(GameState::GAME_STATE_CHECK_REQUIREMENT);
    Run(WarnOfSaveTrouble());
    IsNewRegisterUser = Preferences::Get("SessionId", -1) < 0;
    orginalAspect = Device::ScreenSize().x / Device::ScreenSize().y;
    AutoDetectCountry::instance()->StartGetCountryCode();
}

void ZSystem::init_system() {
    // Set first: an error below must not keep the hub in this step for good.
    had_init_system = true;
    DisableSystemUI::HideNavUI();

    const Ref<ConfigManager> tables = ConfigManager::instance();
    tables->Init();
    isMaxRank = !tables->configQuestMission()->GetMissionRecord(Add(userData->levelQuestMission, 1));
    LoadStaticBuildConfigs();
    RecommendPackMng::Init();
    Services::Get<Permissions>().AskAdvertisingId(On(this, [this](const std::string& id) { advertisingId = id; }));
    IsUpdateVisible_OfflineChecking();
}

void ZSystem::init_sdks() {
    Guarded(adsManager, "start", [this] { adsManager->Init(); });
    AppsFlyerManager::Init();
    if (const std::optional<std::string> version = LoadVersion("version")) {
        dataControlVersion = *version;
        Run(DownloadBinaryData());
    }
    InitABTesting();
}

void ZSystem::InitABTesting() { Run(AskForVariants(this)); }

void ZSystem::EndSceneLoading() {
    if (curSceneID == SceneID::Map) {
        useNeverRepair = false;
        curBoostItemUsed.fill(false);
        adsManager->FetchAll();
    }
    ShowIconFacebookAndGoogle();
}

void ZSystem::LoadStaticBuildConfigs() {
    buildVersionStr = Device::Info().version;
    buildVersion = ParseWhole<int>(Replace(buildVersionStr, ".", "")).value_or(0);
}

std::optional<std::string> ZSystem::LoadVersion(std::string_view fileName) {
    const Ref<TextAsset> file = Resources::Get<TextAsset>("Utils/" + std::string(fileName));
    if (!file) return std::nullopt;
    const Value version = ParseJson(file->text).value_or(Value())["dataVersion"];
    if (version.IsNone()) {
        Log::Warning("Utils/{} names no dataVersion", fileName);
        return std::nullopt;
    }
    return Replace(version.ToText(), "\"", "");
}

void ZSystem::CheckSystemInfo() {
    using enum DeviceInfo::PerformanceLevel;
    const DeviceInfo::PerformanceLevel performance = DeviceInfo::instance().performanceLevel;
    switch (performance) {
    case High: *supportedLODs = {ModelLOD::Hi, ModelLOD::Med}; break;
    case Medium: *supportedLODs = {ModelLOD::Med, ModelLOD::Lo}; break;
    case Low: *supportedLODs = {ModelLOD::Lo}; break;
    }
    Clock::SetFixedStep(performance == High ? 0.02f : 0.03f);
}

bool ZSystem::isLowMemory() {
    const int free = Device::Info().freeMemoryMegabytes;
    return free >= 0 && free <= LowMemoryMegabytes;
}

PermissionLanguage ZSystem::getCrtSystemLanguage() {
    using enum PermissionLanguage;
    static constexpr std::pair<std::string_view, PermissionLanguage> ByCode[] = {
        {"id", Indonesia},   {"it", Italian},     {"ja", Japan},       {"ko", Korean},      {"pt", Brazil},
        {"ru", Russian},     {"es", Spanish},     {"th", Thai},        {"tr", Turkish},     {"vi", Vietnam},
        {"fr", French},      {"de", German},      {"zh-CN", SChinese}, {"zh-SG", SChinese}, {"zh-TW", TChinese},
        {"zh-HK", TChinese}, {"zh-MO", TChinese},
    };
    const std::string& language = Device::Info().language;
    const std::string withCountry = language + "-" + Device::Info().country;
    for (const auto& [code, named] : ByCode) {
        if (code == language || code == withCountry) return named;
    }
    return English;
}

}  // namespace game
