#include <array>
#include <utility>

#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Date.hpp"
#include "engine/core/Text.hpp"
#include "engine/services/Settings.hpp"
#include "engine/view/View.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/services/social/FacebookManager.hpp"
#include "game/services/social/TextIds.hpp"

namespace game {
namespace {

constexpr std::string_view DeepLinkSetting = "socialDeepLink";

constexpr std::array s_linkNames = {
    "QUELLMARK - #1 ZOMBIE SHOOTER Game!", "QUELLMARK: ZOMBIE - Best FPS game for Android/iOS", "QUELLMARK: ZOMBIE",
    "QUELLMARK: ZOMBIE - millions of downloads on Store", "QUELLMARK: ZOMBIE - a top pick on Store"};
constexpr std::string_view s_linkCaption = "Quellmark by Sorvane.";

constexpr std::array arr_battleDescIds = {TextId::AchievementPost1, TextId::AchievementPost2};
constexpr std::array arr_bossDescIds = {TextId::BossPost1, TextId::BossPost2};

template <class List>
const auto& OneOf(const List& list, Random& random) {
    return list[random.Below(static_cast<int>(list.size()))];
}

std::string CdnPicture(std::string_view name) { return Fill("{0}/CDNImages/{1}", Settings::Get(Settings::Cdn), name); }

}  // namespace

std::string FacebookManager::s_imageBattle01() { return CdnPicture("fb_battle02.png"); }
std::string FacebookManager::s_imageBossRocky() { return CdnPicture("fb_bossRocky.png"); }
std::string FacebookManager::s_imageBossCallDog() { return CdnPicture("fb_bossCallDog.png"); }

void FacebookManager::CallFBFeedAchievement(bool isBoss, std::string_view description, Social::Done done) {
    if (isBoss) return CallFBFeed(ZUtil::GetString(OneOf(arr_bossDescIds, rand)), s_imageBossRocky(), std::move(done));
    CallFBFeed(ZUtil::ParseString(OneOf(arr_battleDescIds, rand), description), s_imageBattle01(), std::move(done));
}

void FacebookManager::CallFBFeed(std::string description, std::string pictureAddress, Social::Done done) {
    Services::Get<Social>().ShowFeedDialog({{"link", Settings::Get(DeepLinkSetting)},
                                            {"linkName", OneOf(s_linkNames, rand)},
                                            {"linkCaption", s_linkCaption},
                                            {"linkDescription", std::move(description)},
                                            {"picture", std::move(pictureAddress)}},
                                           std::move(done));
}

void FacebookManager::CallFBShareImage(const Image& picture, std::string caption, Social::Done done) {
    const std::vector<std::uint8_t> png = picture.ToPng();
    // The hour counts to 12, without a leading zero.
    const std::string hour = ToText(ParseWhole(FormatDate(Clock::Local(), "hh")).value_or(0));
    const std::string time = FormatDate(Clock::Local(), "M_d_yyyy_") + hour + FormatDate(Clock::Local(), "_mm");
    const ValueMap file{{"fileName", "Quellmark_" + time + ".png"}, {"bytes", std::string(png.begin(), png.end())}};
    Services::Get<Social>().Request("me/photos", Social::Method::Post,
                                    {{"image", file}, {"message", std::move(caption)}}, std::move(done));
}

Routine FacebookManager::TakeScreenshot(std::string message) {
    co_await EndOfFrame();
    CallFBShareImage(*View::Capture(), message, callbackTakeScreenshot);
}

void FacebookManager::PostPage(std::string message, std::string link, Social::Done done) {
    Services::Get<Social>().Request("/me/feed", Social::Method::Post,
                                    {{"message", std::move(message)}, {"link", std::move(link)}}, std::move(done));
}

}  // namespace game
