#pragma once

#include <stdexcept>

#include <fmt/core.h>

namespace engine {

/// A broken call or a damaged file. It ends the call from the engine in which it happens, and is logged there.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Throws an `Error` with the formatted message.
template <class... Args>
[[noreturn]] void Fail(fmt::format_string<Args...> format, Args&&... values) {
    throw Error(fmt::vformat(format, fmt::make_format_args(values...)));
}

}  // namespace engine
