#include "engine/assets/Files.hpp"
#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Settings.hpp"
#include "engine/view/View.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::string_view SocialApp = "com.facebook.katana";
constexpr int SharedWidth = 480;

/// `place` counts pixels and may lie between them.
Colour SmoothedPixel(const Image& image, const Vec2& place) {
    const int left = Whole<int>(place.x);
    const int bottom = Whole<int>(place.y);
    const int right = std::min(left + 1, image.Width() - 1);
    const int top = std::min(bottom + 1, image.Height() - 1);
    const Vec2 share = glm::fract(place);
    return Blend(Blend(image.Pixel(left, bottom), image.Pixel(right, bottom), share.x),
                 Blend(image.Pixel(left, top), image.Pixel(right, top), share.x), share.y);
}

/// The path of the file; empty when it could not be written.
std::string StoreScreenshot() {
    const std::string file = FormatDate(Clock::Local(), "yyyy-MM-dd-HHmmss") + ".png";
    if (!Files::Write(file, ZUtil::ScaleTexture(*View::Capture(), SharedWidth)->ToPng())) return {};
    const std::string path = Files::Folder() + "/" + file;
    Log::Info("The screenshot is {}", path);
    return path;
}

void OpenShareLink(std::string_view picturePath, int number) {
    std::string link = Settings::Get("socialShareLink", "fb://share") + "?picture=" + EscapeUrl(picturePath);
    if (number == 1 || number == 2) link += "&hashtag=" + EscapeUrl("#QuellmarkFPSGame");
    if (number == 2) link += "&href=" + EscapeUrl(NetworkInfos::STORE_URL());
    Device::AllowLinkScheme(link.substr(0, link.find(':')));
    Device::OpenLink(link);
}

void OfferSocialApp() {
    const auto openStore = [] {
        Device::OpenLink(Fill("market://details?id={0}", SocialApp));
        ZMessageBox::instance()->Hide();
    };
    ZMessageBox::instance()->Show(ZMessageType::Question, "Infos", "You need install facebook app. Go to store?",
                                  Unowned(openStore), ZMessageBox::Closing());
}

}  // namespace

Routine ZUtil::ShareScreenshotByNativeApp(int number) {
    co_await EndOfFrame();
    const std::string path = StoreScreenshot();
    if (path.empty() || Device::Info().platform == Platform::Desktop) co_return;
    if (CheckPackageAppIsPresent(SocialApp))
        OpenShareLink(path, number);
    else
        OfferSocialApp();
}

Held<Image> ZUtil::ScaleTexture(const Image& source, int targetWidth) {
    const int height = GetScreenHeightWithRatio(targetWidth);
    const Held<Image> scaled = Held<Image>::Make(targetWidth, height);
    const Vec2 stride = Vec2(source.Width(), source.Height()) / Vec2(targetWidth, height);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < targetWidth; ++x) scaled->SetPixel(x, y, SmoothedPixel(source, Vec2(x, y) * stride));
    }
    return scaled;
}

int ZUtil::GetScreenHeightWithRatio(int targetWidth) {
    const DeviceFacts& device = Device::Info();
    return Whole<int>(targetWidth / (static_cast<double>(device.screenWidth) / device.screenHeight));
}

std::string ZUtil::GetPictureURL(std::string_view facebookID, std::optional<int> width, std::optional<int> height,
                                 std::string_view type) {
    std::string path = Fill("/{0}/picture?g", EscapeUrl(facebookID));
    if (width) path += "&width=" + ToText(*width);
    if (height) path += "&height=" + ToText(*height);
    if (!type.empty()) path += "&type=" + EscapeUrl(type);
    return path + "&redirect=false";
}

std::string ZUtil::DeserializePictureURLString(std::string_view response) {
    return DeserializePictureURLObject(ParseJson(response).value_or(Value()));
}

std::string ZUtil::DeserializePictureURLObject(const Value& pictureObj) { return pictureObj["data"]["url"].ToText(); }

std::string ZUtil::ParseUniqueIdFromAvatarUrlFB(std::string_view url) {
    constexpr std::size_t EndingLength = 6;  // as in "_n.jpg"
    const std::string_view path = url.substr(0, url.find('?'));
    const std::size_t slash = path.rfind('/');
    if (slash == path.npos) return "unknown";
    const std::string_view file = path.substr(slash + 1);
    return std::string(file.size() < EndingLength ? "unknown" : file.substr(0, file.size() - EndingLength));
}

}  // namespace game
