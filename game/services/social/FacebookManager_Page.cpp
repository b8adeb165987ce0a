#include <utility>

#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Settings.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/services/social/FacebookManager.hpp"

namespace game {
namespace {

constexpr std::string_view NetworksApp = "com.facebook.katana";

// A page's id is put behind either.
constexpr std::string_view AppLinkSetting = "socialAppPageLink";
constexpr std::string_view WebLinkSetting = "socialWebPageLink";

}  // namespace

void FacebookManager::OpenFanPage(std::string_view pageId) {
    const bool hasApp = checkPackageAppIsPresent(NetworksApp);
    const std::string link = Settings::Get(hasApp ? AppLinkSetting : WebLinkSetting);
    if (hasApp) Device::AllowLinkScheme(link.substr(0, link.find(':')));
    Device::OpenLink(link + EscapeUrl(pageId));
}

bool FacebookManager::checkPackageAppIsPresent(std::string_view package) {
    return ZUtil::CheckPackageAppIsPresent(package);
}

void FacebookManager::isLikedPage(std::string_view pageId, LikePageCallback callback) {
    fbLikePageCallback = std::move(callback);
    Services::Get<Social>().Request("me/likes/" + EscapeUrl(pageId), Social::Method::Get, {},
                                    On(this, &FacebookManager::OnGetFacebookLike));
}

void FacebookManager::OnGetFacebookLike(const Social::Result& result) {
    const bool isLiked = result.error.empty() && !ParseJson(result.text).value_or(Value())["data"].List().empty();
    fbLikePageCallback(isLiked ? FBLikeResult::SUCCESS : FBLikeResult::FAILED);
}

}  // namespace game
