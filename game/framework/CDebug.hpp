#pragma once

#include <utility>

#include "game/Game.hpp"

namespace game {

/// Trace lines for developers: `CDebug::Log("wave {} of {}", wave, count)`. A line is composed only while the log shows
/// its debug level, which at rest it does not. What a player's log must hold goes to `Log::Warning` or `Log::Error`.
class CDebug {
    struct Channel {
        template <class... Args>
        void operator()(fmt::format_string<Args...> format, Args&&... values) const {
            engine::Log::Debug(format, std::forward<Args>(values)...);
        }
    };

public:
    static constexpr Channel Log{}, LogWarning{}, LogError{}, MLog{};
    /// Named after colours, for a console that has them.
    static constexpr Channel LogR{}, LogY{}, LogG{}, LogL{}, LogC{}, LogM{}, LogW{}, LogO{}, LogB{};
};

}  // namespace game
