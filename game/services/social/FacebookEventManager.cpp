#include "game/services/social/FacebookEventManager.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/FBEvent.hpp"
#include "game/services/social/SocialCaptureManager.hpp"
#include "game/services/social/TextIds.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::string_view PageIdSetting = "socialPageId";
constexpr std::string_view PublishPermission = "publish_actions";
constexpr int OwnPictureSide = 128;

void ShowConnectFailure() { ShowOkBox("Failed to connect to Facebook."); }

bool HasPublishPermission(const Value& permissions) {
    return std::ranges::count(permissions.List(), Value(PublishPermission)) > 0;
}

void TellOthersOfLogin(const Social::Token& token) {
    SocialCaptureManager::CreateOrLoginSocialWithFacebook(token.text);
    ZSystem::instance()->LoginFBSuccessCB();
}

}  // namespace

void FacebookEventManager::Describe(ClassList<FacebookEventManager>& it) { METHODS(CallQuickLogin, GetGoldInvitedFB); }

void FacebookEventManager::OnStart() {
    if (Settings::Has(PageIdSetting)) ZSystem::instance()->idFanpapeFacebook = Settings::Get(PageIdSetting);
    const auto report = [] {
        LogEvent(std::string(FBEvent::START_EVENT), 1, {{"TimeFromStart", static_cast<float>(Clock::GameTime())}});
    };
    facebookManager.CallFBInit(Unowned(report));
}

void FacebookEventManager::OnFixedStep() {
    if (!FacebookManager::IsLoggedIn()) return;
    UpdateLoadMyInfos();
    UpdateLoadFriendAvatar();
}

// ---- Logging in

void FacebookEventManager::PassLoginGate(bool autoLogin, Handler<> action) {
    if (FacebookManager::IsLoggedIn()) return action();
    if (!autoLogin) return ShowConnectFailure();

    ShowOkBox("Please wait");
    FacebookManager::CallFBLogin(On(this, [goOn = std::move(action)](const Social::Result& result) {
        ZMessageBox::instance()->Hide();
        const std::optional<Social::Token> token = Services::Get<Social>().CurrentToken();
        if (!result.Succeeded() || !token) return ShowConnectFailure();
        checkPublishPermissionGranted(result.text);
        goOn();
        Profile().isReqLoginFacebook = true;
        TellOthersOfLogin(*token);
    }));
}

void FacebookEventManager::CallQuickLogin() {
    FacebookManager::CallFBLogin(On(this, [](const Social::Result& result) {
        const std::optional<Social::Token> token = Services::Get<Social>().CurrentToken();
        if (!result.error.empty() || !token) return;
        checkPublishPermissionGranted(result.text);
        TellOthersOfLogin(*token);
    }));
}

void FacebookEventManager::checkPublishPermissionGranted(std::string_view loginReply) {
    const Value reply = ParseJson(loginReply).value_or(Value());
    if (Contains(WriteJson(reply["permissions"]), PublishPermission) ||
        HasPublishPermission(reply["granted_permissions"]))
        ZSystem::instance()->isGrantedFacebookPublishActions = true;
}

// ---- Posting

void FacebookEventManager::PassPublishGate(Handler<> post) {
    if (ZSystem::instance()->isGrantedFacebookPublishActions) return post();
    FacebookManager::RequestPublishActionsPermission(On(this, [post](const Social::Result& result) {
        if (!result.Succeeded() || isDeclinedPublishActionsPermission(result.text))
            return ShowOkBox(ZUtil::GetString(TextId::PostingRefused));
        ZSystem::instance()->isGrantedFacebookPublishActions = true;
        post();
    }));
}

bool FacebookEventManager::isDeclinedPublishActionsPermission(std::string_view loginReply) {
    return HasPublishPermission(ParseJson(loginReply).value_or(Value())["declined_permissions"]);
}

// ---- App events

void FacebookEventManager::LogEvent(std::string name, float valueToSum, ValueMap parameters) {
    FacebookManager::LogEvent(std::move(name), valueToSum, std::move(parameters));
}

void FacebookEventManager::LogPurchase(float amount, ValueMap parameters) {
    FacebookManager::LogPurchase(amount, std::move(parameters));
}

// ---- The player's own name and picture

void FacebookEventManager::UpdateLoadMyInfos() {
    if (std::exchange(IsReqLoadMyInfo, false)) {
        Services::Get<Social>().Request("/me?fields=id,name", Social::Method::Get, {},
                                        On(this, &FacebookEventManager::GetMeCallBack));
    }
    if (std::exchange(IsReqLoadMyAvatarUrl, false)) LoadMyAvatarUrl();
}

void FacebookEventManager::GetMeCallBack(const Social::Result& result) {
    myDisplayName = ParseJson(result.text).value_or(Value())["name"].ToText();
    IsCompletedLoadMyDisplayName = true;
}

void FacebookEventManager::LoadMyAvatarUrl() {
    const std::optional<Social::Token> token = Services::Get<Social>().CurrentToken();
    if (!myFBAvatarUrl.empty() || !token) return;
    LoadPictureUrlAPI(ZUtil::GetPictureURL(token->userId, OwnPictureSide, OwnPictureSide),
                      On(this, [this](const std::string& address) {
                          myFBAvatarUrl = address;
                          IsCompletedGetUserAvatar = true;
                      }));
}

void FacebookEventManager::LoadPictureUrlAPI(std::string path, Handler<const std::string&> handler) {
    Services::Get<Social>().Request(std::move(path), Social::Method::Get, {},
                                    Unowned([handler](const Social::Result& result) {
                                        if (result.error.empty())
                                            handler(ZUtil::DeserializePictureURLString(result.text));
                                    }));
}

}  // namespace game
