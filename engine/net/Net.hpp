#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class HttpRequest;

/// By what the device reaches other machines.
enum class NetReach { None, Carrier, LocalNetwork };

/// The network as a whole.
class Net {
public:
    /// What a stand-in answers.
    struct Reply {
        int status = 200;  ///< 0 for a connection that fails
        std::string body;
    };

    /// Sees each request once, as it goes out. Giving none leaves it without an answer.
    using StandIn = std::function<std::optional<Reply>(const HttpRequest&)>;

    /// The same all through a frame.
    static NetReach Reach();

    /// Overrides what the system says; none goes back to that. While it is set to `NetReach::None`, requests fail.
    static void SetReach(std::optional<NetReach> reach);

    /// Has `standIn` answer in place of the network, which then counts as reached; none ends that. It answers the
    /// requests that `takes` picks, or all. The others go out, and find out for themselves what they can reach.
    static void SetStandIn(StandIn standIn, std::function<bool(const HttpRequest&)> takes = {});

    /// Makes `Poll` wait for each new request, at most so many seconds or its time-out, so that a run without a
    /// window repeats however fast its frames go. At rest 0. It does not wait for those that `isLate` picks.
    static void SetPatience(double seconds, std::function<bool(const HttpRequest&)> isLate = {});

    /// Waits as long again for all requests that went out; the next `Poll` takes in their answers.
    static void WaitForAll();

    /// The first step of the frame: sends new requests, takes in answers, and calls handlers in the order given.
    static void Poll();

private:
    friend class HttpRequest;
    using Requests = std::vector<std::shared_ptr<HttpRequest>>;

    static void Watch(const std::shared_ptr<HttpRequest>& request);
    static void KeepUntilDone(std::shared_ptr<HttpRequest> request);
    static void Send(HttpRequest& request);
    static void WaitFor(const Requests& requests);
    static void MoveRequests();
    static void CallHandlers();
};

}  // namespace engine
