#pragma once

#include <string>

namespace game {

/// Where a server listens.
struct ServerHost {
    std::string host;  ///< empty while that server is not set
    std::string port;

    bool operator==(const ServerHost&) const = default;
};

}  // namespace game
