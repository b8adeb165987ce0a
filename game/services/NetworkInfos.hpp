#pragma once

#include <string>
#include <string_view>

#include "game/online/BuildInfo.hpp"
#include "game/online/ServerHost.hpp"

namespace game {

/// Every server of the game, and the files of its content server (CDN). Hosts are settings and empty at rest.
class NetworkInfos {
public:
    NetworkInfos() = delete;

    /// Without a game server and a CDN the game is offline, whatever the device reaches.
    static bool IsAnyServerSet();

    // ---- Servers that take commands. Each setting is "host:port", or a host with the usual port.

    static constexpr std::string_view SERVER_LOGIC_PORT_FINAL = "8001";
    static constexpr std::string_view SERVER_MAIL_PORT_FINAL = "8002";

    static ServerHost GameServer();
    /// On the game server's host, unless it has a setting of its own.
    static ServerHost FeedbackServer();

    static constexpr std::string_view WORLDOPS_SERVER_LIVE_PORT = "8003";
    static constexpr std::string_view WORLDOPS_SERVER_DEV_PORT_ALPHA = "8086";
    static constexpr std::string_view WORLDOPS_SERVER_DEV_PORT_BETA = "8087";
    static constexpr std::string_view WORLDOPS_SERVER_DEV_PORT_UAT = "8088";

    /// Live builds and test builds have a setting each, so that a test never reaches the live seasons. The usual port
    /// follows the build's flavour.
    static ServerHost SeasonServer();
    static std::string SeasonServerUrl() { return SeasonServer().host; }
    static std::string SeasonServerPort() { return SeasonServer().port; }

    /// The request to the outside time service, by the settings "timeService" (a host) and "timeServiceKey".
    /// Empty without a host. It holds the key: never log it.
    static std::string DATETIME_3RDPARTY_WEBSERVICE();

    /// The game's page in the store, by the setting "storePageLink".
    static std::string STORE_URL();

    // ---- The CDN. All of these are empty while it is not set, and a request for the empty address fails at once.

    /// Without a scheme: the host, and the root of this build's downloads, which ends in "/".
    static std::string CdnHost();
    static std::string CdnServer();
    /// The root for a build whose own one is blank.
    static std::string CDN_SERVER();

    /// The whole address of a path below `CdnServer`. Its scheme is that of the setting, else "http://".
    static std::string CdnAddress(std::string_view path);

    /// The whole address of the status file.
    static std::string CHECKING_ONLINE_INTERNET();

    /// The picture of a player who has none, without a scheme.
    static std::string GETSOCIAL_AVATAR_DEFAULT();

    static constexpr std::string_view CdnEventBundleOutputFolder = BuildInfo::BuildVersion;
    static constexpr std::string_view OBJ_FILE_EXTENSION = ".qmobj";
    static constexpr std::string_view CDN_FILE_GAME_CONST = "gameConst_v2";
    static constexpr std::string_view CDN_FILE_FIRST_BUNDLE = "FirstBundle.qmobj";
    static constexpr std::string_view CDN_FILE_SOUND_BUNDLE = "SoundBundle.qmobj";
    static constexpr std::string_view CDN_FILE_WORLDOPS_BUNDLE = "WorldOpsBundle.qmobj";
    static constexpr std::string_view CDN_FILE_EVENT_BUNDLE = "EventBundles.qmobj";
    static constexpr std::string_view CDN_FILE_EVENTMULTI_BUNDLE = "EventMultiBundles.qmobj";
    static constexpr std::string_view CDN_FILE_PVP_BUNDLE = "PVP_Bundles.qmobj";
    static constexpr std::string_view CDN_SCENE_PVP_BUNDLE = "Harbour.qmobj";
    static constexpr std::string_view CDN_FILE_EVENTMASTER_CONFIGS_BUNDLE = "EventMasterConfig.qmobj";
    static constexpr std::string_view CDN_FILE_DRONEATLAS_BUNDLE = "DroneAtlas.qmobj";
    static constexpr std::string_view CDN_FILE_EVENT_BANNER = "EventBanner";
    static constexpr std::string_view CDN_FILE_EVENT_DATA = "EventData";
    static constexpr std::string_view EVENT_ROOT_FOLDER = "EventData";
    static constexpr std::string_view CDN_DATA_BUNDLE_ROOT_FOLDER = "BundleData";
    static constexpr std::string_view CDN_WEAPONS_BUNDLE_OUTPUT_FOLDER = "Weapons";
    static constexpr std::string_view CDN_MAP_BUNDLE_OUTPUT_FOLDER = "Maps";
    static constexpr std::string_view FILE_LOG_TRACKING_CONTROLLER = "dnaController.qmctrl";
};

}  // namespace game
