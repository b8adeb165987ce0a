#include "game/hub/AutoDetectCountry.hpp"

#include "engine/core/DataText.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/services/Settings.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

bool IsCountryCode(std::string_view text) {
    return text.size() == 2 && text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ") == text.npos;
}

}  // namespace

void AutoDetectCountry::StartGetCountryCode() {
    timeGet = ZUtil::GetNumberOfMiliSecondsFromMilestone();
    ctCodeDebug = Profile().countryCode;
    resetLang = ctCodeDebug.empty();
    completedGetCountryCode = false;

    const std::string address = Settings::Get(getCountryCodeURL);
    if (!address.starts_with("https://")) {
        if (!address.empty()) Log::Warning("The setting {} is not used: it is no https address", getCountryCodeURL);
        Complete();
        return;
    }
    const std::shared_ptr<HttpRequest> request = HttpRequest::Get(address);
    request->SetTimeOut(maximumWait);
    request->WhenDone(On(this, &AutoDetectCountry::OnAnswer));
}

void AutoDetectCountry::OnAnswer(HttpRequest& request) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const std::string code = ParseJson(request.Text()).value_or(Value())["countryCode"].ToText();
    if (request.Error().empty() && IsCountryCode(code)) {
        hub->countryAutoDetect = code;
        hub->isAutoCountry = true;
        if (resetLang && hub->gameCurState() < GameState::GAME_STATE_LOADING_MAP) hub->ResetLang(timeGet);
    }
    Complete();
}

void AutoDetectCountry::Complete() {
    ctCodeDebug = "countryCode [" + Profile().countryCode + "]";
    completedGetCountryCode = true;
}

}  // namespace game
