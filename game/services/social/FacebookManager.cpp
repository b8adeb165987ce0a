#include "game/services/social/FacebookManager.hpp"

#include <utility>

#include "engine/services/Settings.hpp"

namespace game {
namespace {

constexpr std::string_view AppIdSetting = "socialAppId";

Social& Network() { return Services::Get<Social>(); }

}  // namespace

void FacebookManager::CallFBInit(FBInitComplete handler) {
    fBInitCompleteCallback = std::move(handler);
    Network().Start(GetFacebookAppID(), On(this, &FacebookManager::OnInitComplete));
}

void FacebookManager::OnInitComplete() {
    isInit = true;
    Network().ActivateApp();
    fBInitCompleteCallback();
}

bool FacebookManager::IsLoggedIn() { return Network().IsLoggedIn(); }

std::string FacebookManager::GetFacebookAppID() { return Settings::Get(AppIdSetting); }

void FacebookManager::CallFBLogin(Social::Done done) {
    Network().LogIn({"public_profile", "email", "user_friends"}, std::move(done));
}

void FacebookManager::RequestPublishActionsPermission(Social::Done done) {
    Network().LogIn({"publish_to_groups"}, std::move(done));
}

void FacebookManager::CallFBLogout() { Network().LogOut(); }

void FacebookManager::LogEvent(std::string name, float valueToSum, ValueMap parameters) {
    Network().LogEvent(std::move(name), valueToSum, std::move(parameters));
}

void FacebookManager::LogPurchase(float amount, ValueMap parameters) {
    Network().LogPurchase(amount, "USD", std::move(parameters));
}

}  // namespace game
