#include "game/services/analytics/AppsFlyerManager.hpp"

#include <utility>

#include "engine/services/Attribution.hpp"
#include "engine/services/Settings.hpp"
#include "game/online/BuildConfig.hpp"
#include "game/services/analytics/Report.hpp"

namespace game {

void AppsFlyerManager::Init(std::string customerId) {
    Report([&] {
        Attribution& service = Services::Get<Attribution>();
        if (!std::exchange(*isInited, true)) {
            const Attribution::Setup setup{.developerKey = Settings::Get("attributionKey"),
                                           .appId = std::string(BuildConfig::DEFAULT_BUNDLE_IDENTIFER),
                                           .pushSenderId = Settings::Get("pushSenderId")};
            // The game asks nobody where its players come from; the service's own pages show it.
            service.Start(setup, {});
        }
        if (!customerId.empty()) service.SetUserId(std::move(customerId));
    });
}

}  // namespace game
