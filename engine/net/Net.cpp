#include "engine/net/Net.hpp"

#include <algorithm>
#include <chrono>
#include <utility>

#include <ifaddrs.h>
#include <net/if.h>

#include "engine/core/Clock.hpp"
#include "engine/core/Static.hpp"
#include "engine/net/HttpRequest.hpp"
#include "engine/net/HttpTransfer.hpp"

namespace engine {
namespace {

/// Listing the system's interfaces costs a good part of a frame, and the game may ask in every one.
constexpr double ReachLifeSeconds = 0.5;
constexpr std::string_view CarrierInterfaces[]{"ww", "rmnet", "ccmni", "pdp_ip"};
constexpr int WaitSliceMs = 10;

struct State {
    std::vector<std::weak_ptr<HttpRequest>> underWay;
    std::vector<std::shared_ptr<HttpRequest>> withHandler;
    Net::StandIn standIn;
    std::function<bool(const HttpRequest&)> standInTakes;
    double patience = 0;
    std::function<bool(const HttpRequest&)> isLate;
    std::optional<NetReach> givenReach;
    NetReach systemReach = NetReach::None;
    std::optional<double> reachAskedAt;
};
Static<State> state;

bool LeadsOut(const ifaddrs& link) {
    const bool hasAddress =
        link.ifa_addr && (link.ifa_addr->sa_family == AF_INET || link.ifa_addr->sa_family == AF_INET6);
    return hasAddress && (link.ifa_flags & IFF_RUNNING) && !(link.ifa_flags & IFF_LOOPBACK);
}

NetReach AskSystem() {
    ifaddrs* links = nullptr;
    // A system that will not tell may still be online: requests will find out.
    if (getifaddrs(&links) != 0) return NetReach::LocalNetwork;
    NetReach best = NetReach::None;
    for (const ifaddrs* link = links; link; link = link->ifa_next) {
        if (!LeadsOut(*link)) continue;
        const auto beginsName = [name = std::string_view(link->ifa_name)](auto start) {
            return name.starts_with(start);
        };
        // The order of `NetReach` decides: with both kinds of link up, `LocalNetwork` is greater
        // than `Carrier` and wins.
        best = std::max(
            best, std::ranges::any_of(CarrierInterfaces, beginsName) ? NetReach::Carrier : NetReach::LocalNetwork);
    }
    freeifaddrs(links);
    return best;
}

}  // namespace

NetReach Net::Reach() {
    if (state->givenReach) return *state->givenReach;
    if (state->standIn) return NetReach::LocalNetwork;
    // Asked at 10.0 s, the system's answer is reused at 10.4 and asked for anew from 10.5.
    if (!state->reachAskedAt || Clock::RealTime() - *state->reachAskedAt >= ReachLifeSeconds) {
        state->systemReach = AskSystem();
        state->reachAskedAt = Clock::RealTime();
    }
    return state->systemReach;
}

void Net::SetReach(std::optional<NetReach> reach) { state->givenReach = reach; }

void Net::SetStandIn(StandIn standIn, std::function<bool(const HttpRequest&)> takes) {
    state->standIn = std::move(standIn);
    state->standInTakes = std::move(takes);
}

void Net::SetPatience(double seconds, std::function<bool(const HttpRequest&)> isLate) {
    state->patience = seconds;
    state->isLate = std::move(isLate);
}

void Net::WaitForAll() {
    Requests all;
    for (const auto& entry : state->underWay)
        if (auto request = entry.lock()) all.push_back(std::move(request));
    WaitFor(all);
}

void Net::Poll() {
    // Handlers come second, so an answer taken in here reaches its handler in the same poll.
    if (!state->underWay.empty()) MoveRequests();
    if (!state->withHandler.empty()) CallHandlers();
}

void Net::Watch(const std::shared_ptr<HttpRequest>& request) { state->underWay.push_back(request); }

void Net::KeepUntilDone(std::shared_ptr<HttpRequest> request) { state->withHandler.push_back(std::move(request)); }

void Net::Send(HttpRequest& request) {
    // Set before anything can fail, since `MoveRequests` skips what is marked and so sends no
    // request twice.
    request.isSent = true;
    if (std::string flaw = request.Flaw(); !flaw.empty()) return request.End(std::move(flaw));
    if (state->givenReach == NetReach::None) return request.End("no network");
    if (!state->standIn || (state->standInTakes && !state->standInTakes(request))) {
        request.transfer = std::make_unique<HttpTransfer>(request);
        return;
    }
    const std::optional<Reply> reply = StandIn(state->standIn)(request);  // it may replace itself
    // Without transfer or answer the request stays under way until it is overdue or dropped.
    if (!reply) return;
    if (reply->status == 0) return request.End("no connection");
    request.Answer(reply->status, {reply->body.begin(), reply->body.end()});
}

void Net::WaitFor(const Requests& requests) {
    // One start for all, so the waits overlap: with patience 2 and requests that time out after 5
    // and 1, the first may take 2 seconds and the second adds none.
    const auto start = std::chrono::steady_clock::now();
    for (const auto& request : requests) {
        const std::chrono::duration<double> longest(std::min(state->patience, request->timeOut));
        while (request->transfer && !request->transfer->HasEnded() &&
               std::chrono::steady_clock::now() - start < longest)
            HttpTransfer::MoveAll(WaitSliceMs);
    }
}

void Net::MoveRequests() {
    Requests justSent;
    for (std::size_t index = 0, count = state->underWay.size(); index < count; ++index) {
        const auto request = state->underWay[index].lock();
        if (!request || request->isDone || request->isSent) continue;
        Send(*request);
        if (!state->isLate || !state->isLate(*request)) justSent.push_back(request);
    }
    WaitFor(justSent);

    bool hasMoved = false;
    std::erase_if(state->underWay, [&](const std::weak_ptr<HttpRequest>& entry) {
        const auto request = entry.lock();
        // Nobody holds the request any more; it and its transfer are already gone.
        if (!request) return true;
        if (request->transfer) {
            // One call moves all transfers, so the first one met makes it and the rest only
            // report.
            if (!std::exchange(hasMoved, true)) HttpTransfer::MoveAll(0);
            request->transfer->Report();
        }
        // Only now, so that an answer found on the late frame counts.
        if (!request->isDone && request->IsOverdue()) request->End("timed out");
        return request->isDone;
    });
}

void Net::CallHandlers() {
    Requests ended;
    std::erase_if(state->withHandler, [&](const auto& request) {
        if (request->isDone) ended.push_back(request);
        return request->isDone;
    });
    // The handler is taken out before it runs, so it may set a new one with `WhenDone`; `ended`
    // keeps the request alive meanwhile and leaves `withHandler` free to grow.
    for (const auto& request : ended) std::exchange(request->whenDone, {})(*request);
}

}  // namespace engine
