#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include <curl/curl.h>

namespace engine {

class HttpRequest;

/// The library's side of one request that is under way. Destroying it ends the traffic.
class HttpTransfer {
public:
    static constexpr const char* TooLarge = "the answer is too large";

    explicit HttpTransfer(HttpRequest& owner);
    HttpTransfer(const HttpTransfer&) = delete;
    ~HttpTransfer();

    /// Moves all transfers on, after waiting at most so long for one of them to have work.
    static void MoveAll(int waitMs);

    bool HasEnded() const { return result.has_value(); }

    /// Gives the request its progress, or its end: that destroys this transfer.
    void Report();

private:
    struct Connections;

    static std::shared_ptr<Connections> SharedConnections();
    static std::size_t Receive(char* bytes, std::size_t, std::size_t size, void* transfer);
    void SetHeaders();

    HttpRequest& request;
    std::shared_ptr<Connections> connections;  ///< shared, since a request may outlive the statics
    CURL* handle;
    curl_slist* headers = nullptr;
    std::vector<std::uint8_t> received;
    std::optional<CURLcode> result;
};

}  // namespace engine
