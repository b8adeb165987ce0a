#include "game/services/offerwalls/TapjoyManager.hpp"

#include <algorithm>
#include <utility>

#include "engine/assets/Preferences.hpp"
#include "engine/core/Text.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/services/OfferWall.hpp"
#include "engine/services/Settings.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/TextIds.hpp"
#include "game/online/ZClient.hpp"
#include "game/services/offerwalls/LoadingMark.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/TextIds.hpp"

namespace game {
namespace {

constexpr std::string_view PlacementName = "OfferWall";
/// The preference that holds the last balance the wall has told.
constexpr std::string_view BalanceKey = "tapjoyBalance";
constexpr std::string_view KeySetting = "offerWallKey";
constexpr std::string_view ProbeSetting = "connectionProbe";
constexpr std::string_view ProbeMarkSetting = "connectionProbeMark";

constexpr float SecondsWhenConnected = 0.1f;
constexpr float SecondsToConnect = 2;
constexpr float SecondsForOffers = 5;

OfferWall& FirstWall() { return Services::Get<OfferWall>(OfferWall::First); }

}  // namespace

void TapjoyManager::OnStart() {
    Connection({});
    HandlerEventInit({});
}

void TapjoyManager::OnDisable() { FirstWall().earned.Remove(this, &TapjoyManager::AskBalance); }

void TapjoyManager::Connection(Handler<> callback) {
    if (FirstWall().IsConnected()) return;
    FirstWall().Connect(Settings::Get(KeySetting), {}, {});
    HandlerEventInit(std::move(callback));
}

void TapjoyManager::HandlerEventInit(Handler<> callback) {
    if (!offerwallPlacement) offerwallPlacement = PlacementName;
    FirstWall().earned.AddSingle(this, &TapjoyManager::AskBalance);
    callback();
}

// ---- Showing the wall

void TapjoyManager::ShowOffers() {
    placeOfAsking.Note();
    if (!ZSystem::HasInternetStatus()) {
        ShowOkBox(ZUtil::GetString(offerwallPlacement ? TextId::NeedsInternet : TextId::FirstWallFailed));
        EndLoadingMark();
    } else if (FirstWall().IsConnected()) {
        SettleSpend();
        Run(CallShowOffers(SecondsWhenConnected));
    } else {
        Connection(On(this, [this] { Run(CallShowOffers(SecondsToConnect)); }));
    }
}

Routine TapjoyManager::CallShowOffers(float delay) {
    co_await Seconds(delay);
    if (!offerwallPlacement) co_return;
    if (FirstWall().IsReady(*offerwallPlacement)) co_return ShowContent();
    FirstWall().Request(*offerwallPlacement, On(this, [this](bool hasOffers) {
        if (hasOffers) ShowContent();
    }));
    Run(OpenOfferwallWithDelay(SecondsForOffers));
}

// Without offers, or once they were shown, the wall does not open.
Routine TapjoyManager::OpenOfferwallWithDelay(float delay) {
    co_await Seconds(delay);
    ShowContent();
}

void TapjoyManager::ShowContent() {
    if (placeOfAsking.IsLeft()) return EndLoadingMark();
    FirstWall().Show(*offerwallPlacement, On(this, &TapjoyManager::HandlePlacementContentShow),
                     On(this, &TapjoyManager::HandlePlacementContentDismiss));
}

void TapjoyManager::HandlePlacementContentShow() {
    EndLoadingMark();
    ZSystem::instance()->ShowGamePausedBox();
}

void TapjoyManager::HandlePlacementContentDismiss(bool wasShown) {
    if (!wasShown) return;
    AskBalance();
    ZSystem::instance()->HideGamePausedBox(false);
}

// ---- The balance

void TapjoyManager::AskBalanceIfConnected() {
    if (FirstWall().IsConnected()) instance()->AskBalance();
}

void TapjoyManager::AskBalance() {
    FirstWall().AskBalance(On(this, [this, spendsBefore = spends](std::optional<int> balance) {
        // It may be from before the spend, and hold what has become gold already.
        if (spendsBefore != spends) return AskBalance();
        if (balance) HandleGetCurrencyBalanceResponse(*balance);
    }));
}

void TapjoyManager::HandleGetCurrencyBalanceResponse(int balance) {
    // The loaded game asks again when it begins.
    if (ZClient::IsLoading()) return;
    if (isSpending) {
        asksAgain = true;
        return;
    }
    const int credited = CreditedPartOf(balance);
    SpendCredited();
    ZSystem::instance()->ApplyResponseGoldFromOfferWall("Tapjoy", balance - credited);
}

int TapjoyManager::CreditedPartOf(int balance) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int credited = std::max(hub->tapjoyMoney(), 0);
    const int before = std::max(Preferences::Get(BalanceKey, 0), credited);
    Preferences::Set(BalanceKey, balance);
    if (balance >= before) return credited;
    // Only a spend makes it smaller: that went through, though its answer was lost.
    hub->SetTapjoyMoney(0);
    hub->SaveChange();
    return 0;
}

void TapjoyManager::SettleSpend() {
    if (isSpending || ZSystem::instance()->tapjoyMoney() <= 0) return;
    FirstWall().AskBalance(On(this, [this, spendsBefore = spends](std::optional<int> balance) {
        if (balance && !isSpending && spendsBefore == spends && !ZClient::IsLoading()) CreditedPartOf(*balance);
    }));
}

void TapjoyManager::SpendCredited() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int amount = hub->tapjoyMoney();
    if (isSpending || amount <= 0) return;
    // What could not be saved is spent after a later answer.
    hub->SaveGame();
    if (hub->isGameResourceChanged || !Preferences::Flush()) return;

    isSpending = true;
    FirstWall().Spend(amount, On(this, [this, amount](bool isSpent) {
                          isSpending = false;
                          if (isSpent) {
                              ++spends;
                              const Ref<ZSystem> owner = ZSystem::instance();
                              owner->SetTapjoyMoney(owner->tapjoyMoney() - amount);
                              Preferences::Set(BalanceKey, Preferences::Get(BalanceKey, 0) - amount);
                              owner->SaveChange();
                              SpendCredited();
                          } else {
                              SettleSpend();
                          }
                          if (std::exchange(asksAgain, false)) AskBalance();
                      }));
}

// ---- The connection

void TapjoyManager::CheckConnection(Handler<bool> callback) {
    GetHtmlFromUri(Settings::Get(ProbeSetting), Unowned([callback](const std::string& page) {
                       callback(!page.empty() && Contains(page, Settings::Get(ProbeMarkSetting)));
                   }));
}

void TapjoyManager::GetHtmlFromUri(std::string_view resource, Handler<const std::string&> callback) {
    constexpr std::size_t Characters = 80;
    HttpRequest::Get(resource)->WhenDone(Unowned([callback](const HttpRequest& request) {
        std::string page = request.Error().empty() ? request.Text() : "";
        if (request.Error().empty()) page.resize(Characters);
        callback(page);
    }));
}

}  // namespace game
