#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/AwaitRequest.hpp"
#include "game/online/DNANetworkStatus.hpp"
#include "game/online/HttpClient.hpp"
#include "game/services/NetworkInfos.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

constexpr float StatusWaitSeconds = 10;

bool SaysAlive(const HttpRequest& status) { return Contains(status.Text(), "alive"); }

}  // namespace

bool ZSystem::isNetworkAvailable() const { return isNetworkAvailable_private && HasInternetStatus(); }

void ZSystem::SetIsNetworkAvailable(bool passed) {
    isNetworkAvailable_private = passed;
    waitForCheckingInternet = false;
}

bool ZSystem::HasInternetStatus() { return HttpClient::IsNetworkAvaiable(); }

std::string ZSystem::getNetworkStatus() const {
    return std::string(NameOf(isNetworkAvailable() ? DNANetworkStatus::ONLINE : DNANetworkStatus::OFFLINE));
}

Routine ZSystem::CheckInternetConnection() {
    const std::string address = NetworkInfos::CHECKING_ONLINE_INTERNET();
    if (address.empty()) {
        SetIsNetworkAvailable(NetworkInfos::IsAnyServerSet());
        co_return;
    }

    // The time keeps a cache on the way from answering.
    const auto status = HttpRequest::Get(address + "?t=" + ToText(Clock::Local().steps));
    co_await AwaitRequest(status, StatusWaitSeconds);

    if (!Succeeded(*status)) {
        // The game server may be up while the content server is not.
        SetIsNetworkAvailable(true);
    } else if (SaysAlive(*status)) {
        SetIsNetworkAvailable(true);
        BoostMonitor::SendKeptHistories();
        BoostMonitor::SendKeptReports();
    } else {
        SetIsNetworkAvailable(false);
        if (Contains(status->Text(), address)) isAuthenNetwork = true;
    }
}

Routine ZSystem::QuickCheckNetwork(Handler<bool> callback) {
    const std::string address = NetworkInfos::CHECKING_ONLINE_INTERNET();
    if (address.empty()) {
        // A game server can be set without a content server.
        SetIsNetworkAvailable(NetworkInfos::IsAnyServerSet());
        co_return callback(isNetworkAvailable());
    }
    const auto status = HttpRequest::Get(address);
    co_await AwaitRequest(status, StatusWaitSeconds);

    if (Succeeded(*status) && !SaysAlive(*status)) {
        callback(false);
        SetIsNetworkAvailable(false);
    } else {
        SetIsNetworkAvailable(Succeeded(*status));
        callback(Succeeded(*status));
    }
}

void ZSystem::QuickCheckNetworkShell(Handler<bool> callback) { Run(QuickCheckNetwork(std::move(callback))); }

void ZSystem::ExecuteFunctionWithNetworkStatus(Handler<> callback) {
    if (isNetworkAvailable()) return callback();
    ShowOkBox(ZUtil::GetString(TextId::NeedsConnection));
}

}  // namespace game
