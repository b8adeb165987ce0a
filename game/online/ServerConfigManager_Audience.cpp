#include <algorithm>

#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"

namespace game {
namespace {

bool IsEverybody(std::string_view audience) { return audience == "ALL" || audience == "all"; }

bool IsInSegment(std::string_view segment, std::string_view playersOwn) {
    return segment.empty() || IsEverybody(segment) || segment == playersOwn;
}

}  // namespace

bool ServerConfigManager::IsValidPlatform(std::string_view platform) {
    if (platform == "ANDROID") return Device::Info().platform == Platform::Android;
    if (platform == "IOS") return Device::Info().platform == Platform::Ios;
    if (platform == "WP") return isWPPlatform();
    return IsEverybody(platform);
}

bool ServerConfigManager::isWPPlatform() { return Device::Info().operatingSystem.starts_with("Windows"); }

bool ServerConfigManager::IsValidCountries(std::string_view countries) {
    return IsEverybody(countries) ||
           std::ranges::count(SplitNonEmpty(countries, ';'), ZSystem::instance()->countryAutoDetect) > 0;
}

bool ServerConfigManager::IsValidPaymentSegment(std::string_view segment) {
    return IsInSegment(segment, Profile().purchasedMoney > 0 ? "PAID" : "FREE");
}

bool ServerConfigManager::IsValidRegisterUser(std::string_view segment) {
    return IsInSegment(segment, ZSystem::instance()->IsNewRegisterUser ? "NEW" : "OLD");
}

bool ServerConfigManager::IsValidSegment(std::string_view segment, std::string& suffix) {
    const std::vector<std::string> parts = Split(segment, '*');
    const bool belongs = parts.size() == 4 && IsValidCountries(parts[0]) && IsValidPaymentSegment(parts[1]) &&
                         IsValidRegisterUser(parts[2]);
    suffix = belongs ? parts[3] : "";
    return belongs;
}

void ServerConfigManager::ValidateEventFinalRound() {
    isSpecEventValid = isSpecEventValid && IsValidCountries(lazyEventForCountries);
    std::optional<std::string>& chosen = Profile().lazyEventCDNSuffix;
    if (!isSpecEventValid || chosen) return;
    for (const std::string& segment : lazyEventSegmentInfos)
        if (std::string suffix; IsValidSegment(segment, suffix)) chosen = suffix;
}

void ServerConfigManager::ValidateSpecialOfferFinalRound() {
    hasSpecialOfferFromServer = hasSpecialOfferFromServer && IsValidCountries(countriesForOffer);
    if (hasSpecialOfferFromServer) ConfigManager::instance()->ReloadSpecialOfferConfigBySchedule();

    hasSpecialOfferForm2FromServer = hasSpecialOfferForm2FromServer && IsValidCountries(countriesForForm2Offer);
    if (hasSpecialOfferForm2FromServer) ConfigManager::instance()->ReloadSpecialOfferConfigForm2();
}

void ServerConfigManager::ValidateSpecialPopupFinalRound() {
    hasSpecialPopupFromServer = hasSpecialPopupFromServer && IsValidCountriesForSpecialPopup();
}

void ServerConfigManager::ControlDeltaDNALogging() const {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!logControlValue || !hub->deltaDNATrackingManager) return;
    const bool isListed = Contains(*logControlValue, hub->countryAutoDetect);
    if (logControlCmd == (isListed ? "accepted" : "ignored")) hub->deltaDNATrackingManager->requestSendLog = true;
}

}  // namespace game
