#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// A real HTTP server on a free port of this machine, for as long as the object lives. A path without an answer gives
/// status 404. While it lives, the network counts as reached and frames wait for requests under way.
class LoopbackServer {
public:
    using Headers = std::vector<std::pair<std::string, std::string>>;

    struct Request {
        std::string method;
        std::string path;  ///< unescaped, without the query
        std::string query;
        Headers headers;
        std::string body;
    };

    struct Reply {
        int status = 200;
        std::string body;
        Headers headers;
        bool hidesSize = false;         ///< sends the body in chunks, without telling its size first
        std::size_t bytesWithheld = 0;  ///< promises so many bytes more than the body has, and never sends them
    };

    LoopbackServer();
    ~LoopbackServer();

    /// "http://127.0.0.1:port" and the path.
    std::string Address(std::string_view path = {}) const;

    /// Sets or replaces the answer for a path. The function runs on a thread of the server: it must not use the engine.
    void Serve(std::string path, std::function<Reply(const Request&)> answer);
    void Serve(std::string path, Reply reply);

    /// All requests so far, in order of arrival.
    std::vector<Request> Requests() const;

private:
    struct Running;
    std::unique_ptr<Running> running;
};

}  // namespace engine
