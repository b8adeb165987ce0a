/*
 * Answers which build this is and where it downloads from. The methods put each question to the
 * settings anew and keep nothing themselves.
 */
#include "game/online/BuildInfo.hpp"

#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "game/events/EventStatics.hpp"
#include "game/services/NetworkInfos.hpp"

namespace game {

std::string BuildInfo::BuildFlavor() { return Settings::Get("buildFlavor", "live"); }

std::string BuildInfo::IdSuffix() {
    const std::string flavor = BuildFlavor();
    // The live build gets no suffix, so its ids stay as they are; "uat" gives "-uat".
    return flavor == "live" ? "" : "-" + flavor;
}

std::string BuildInfo::CdnServer() {
    const std::string host = NetworkInfos::CdnHost();
    // Without a host the fallback is empty and not a bare path, so a caller can test for
    // emptiness.
    return Settings::Get("cdnBase", host.empty() ? "" : host + "/VH/live/Android/");
}

std::string BuildInfo::AppIdAndroid() { return Settings::Get("appIdAndroid"); }

std::string BuildInfo::AppIdIos() { return Settings::Get("appIdIos"); }

std::string BuildInfo::SecretAndroid() { return Settings::Get("secretAndroid"); }

std::string BuildInfo::SecretIos() { return Settings::Get("secretIos"); }

std::string BuildInfo::ToString() {
    return Fill("\nCdn: '{0}{1}', \nBundleCode: {2}", CdnServer(), *EventStatics::dynamicEventDataRootFolder,
                BuildNumber);
}

}  // namespace game
