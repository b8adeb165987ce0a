#include "game/services/NetworkInfos.hpp"

#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "game/Game.hpp"

namespace game {
namespace {

struct WebRoot {
    std::string scheme;  ///< with its "://"
    std::string host;    ///< may have a port and a path; no "/" at its end

    std::string Address(std::string_view path) const { return host.empty() ? "" : scheme + host + std::string(path); }
};

WebRoot WebRootOf(std::string_view setting) {
    constexpr std::string_view SchemeEnd = "://";
    WebRoot root{"http://", Trim(Settings::Get(setting))};
    if (const std::size_t mark = root.host.find(SchemeEnd); mark != root.host.npos) {
        root.scheme = root.host.substr(0, mark + SchemeEnd.size());
        root.host.erase(0, root.scheme.size());
    }
    while (root.host.ends_with('/')) root.host.pop_back();
    return root;
}

ServerHost ServerOf(std::string_view setting, std::string_view usualPort) {
    const std::string text = Trim(Settings::Get(setting));
    const std::size_t colon = text.rfind(':');
    if (colon == text.npos || text.ends_with(']')) return {text, std::string(usualPort)};
    return {text.substr(0, colon), text.substr(colon + 1)};
}

std::string_view UsualTestSeasonPort(std::string_view flavor) {
    if (flavor == "beta") return NetworkInfos::WORLDOPS_SERVER_DEV_PORT_BETA;
    if (flavor == "uat") return NetworkInfos::WORLDOPS_SERVER_DEV_PORT_UAT;
    return NetworkInfos::WORLDOPS_SERVER_DEV_PORT_ALPHA;
}

/// Without a scheme; empty while there is no CDN.
std::string OnCdnHost(std::string_view path) {
    const std::string host = NetworkInfos::CdnHost();
    return host.empty() ? "" : host + std::string(path);
}

}  // namespace

bool NetworkInfos::IsAnyServerSet() { return !GameServer().host.empty() || !CdnHost().empty(); }

ServerHost NetworkInfos::GameServer() { return ServerOf(Settings::GameServer, SERVER_LOGIC_PORT_FINAL); }

ServerHost NetworkInfos::FeedbackServer() {
    ServerHost server = ServerOf(Settings::FeedbackServer, SERVER_MAIL_PORT_FINAL);
    if (server.host.empty()) server.host = GameServer().host;
    return server;
}

ServerHost NetworkInfos::SeasonServer() {
    const std::string flavor = BuildInfo::BuildFlavor();
    if (flavor == "live") return ServerOf(Settings::SeasonServer, WORLDOPS_SERVER_LIVE_PORT);
    return ServerOf(Settings::TestSeasonServer, UsualTestSeasonPort(flavor));
}

std::string NetworkInfos::DATETIME_3RDPARTY_WEBSERVICE() {
    const std::string key = EscapeUrl(Settings::Get("timeServiceKey"));
    return WebRootOf("timeService").Address("/v2/get-time-zone?key=" + key + "&format=json&by=zone&zone=Europe/London");
}

std::string NetworkInfos::STORE_URL() { return Settings::Get("storePageLink"); }

std::string NetworkInfos::CdnHost() { return WebRootOf(Settings::Cdn).host; }

std::string NetworkInfos::CDN_SERVER() { return OnCdnHost("/QM2018/StaticCDN/"); }

std::string NetworkInfos::CdnServer() {
    const std::string ofBuild = BuildInfo::CdnServer();
    return Trim(ofBuild).empty() ? CDN_SERVER() : ofBuild;
}

std::string NetworkInfos::CdnAddress(std::string_view path) {
    return WebRoot{WebRootOf(Settings::Cdn).scheme, CdnServer()}.Address(path);
}

std::string NetworkInfos::CHECKING_ONLINE_INTERNET() { return WebRootOf(Settings::Cdn).Address("/qmstatus.qmobj"); }

std::string NetworkInfos::GETSOCIAL_AVATAR_DEFAULT() {
    return OnCdnHost("/QM2018/CDNImages/AvatarAndIcons/gameIcon.png");
}

}  // namespace game
