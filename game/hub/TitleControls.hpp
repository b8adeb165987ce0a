#pragma once

#include <cstddef>

namespace game {

/// The places in `ZSystem::splashScreenControlButtons`.
struct TitleControls {
    static constexpr std::size_t Play[] = {0, 1};
    static constexpr std::size_t DownloadBar = 2;
    static constexpr std::size_t StatusCheck = 3;
};

}  // namespace game
