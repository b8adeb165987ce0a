#include "game/screens/CustomerSupport.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "engine/input/Device.hpp"
#include "engine/services/Settings.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/screens/options/OptionController.hpp"
#include "game/screens/options/OptionControllerController.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// What the makers need to know, below room for the player's own words.
std::string FactsForSupport(const ZSystem& hub) {
    const DeviceFacts& device = Device::Info();
    const std::string lines[] = {
        "",
        "",
        "",
        "---------------------------------",
        "Id :" + hub.GetUserId(),
        "Device: " + device.model,
        "OS Version: " + device.operatingSystem,
        "Lang :" + device.language,
        "Game Lang :" + NameOf(hub.langUseByCountry()),
        "Country :" + hub.countryAutoDetect,
        "Version: " + hub.buildVersionStr,
        "----------DO NOT DELETE----------",
    };
    std::string body;
    for (const std::string& line : lines) body += line + "\r\n";
    return body;
}

}  // namespace

void CustomerSupport::Describe(ClassList<CustomerSupport>& it) {
    METHODS(DataErrorOnclick, PaymentErrorClick, BugOnclick, GamePlayHelpClick, ImproveGameClick, FeedbackClick,
            ExitClick);
}

std::string CustomerSupport::supportemail() { return Settings::Get("supportAddress"); }

void CustomerSupport::OpenMail(std::string_view subject) {
    if (mailbody->empty()) *mailbody = FactsForSupport(*ZSystem::instance());
    // Escaped, the texts cannot add a recipient or a file to the message.
    Device::OpenLink(
        fmt::format("mailto:{}?subject={}&body={}", supportemail(), EscapeUrl(subject), EscapeUrl(*mailbody)));
}

void CustomerSupport::FeedbackClick() {
    Hide();
    GuiManager::instance()->optionControllerController->optionController->OnAcceptClick();
    ZSystem::instance()->OpenNativeFeedback();
}

}  // namespace game
