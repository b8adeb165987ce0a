#pragma once

#include <cstdint>
#include <vector>

namespace engine {

/// Sound as numbers. A *frame* is one value for each channel.
struct Samples {
    static constexpr std::size_t MostValues = std::size_t{32} << 20;  ///< six minutes in two channels

    int channels = 1;  ///< 1 or 2
    int framesPerSecond = 22050;
    std::vector<std::int16_t> values;

    std::size_t FrameCount() const { return values.size() / static_cast<std::size_t>(channels); }
    double Seconds() const { return static_cast<double>(FrameCount()) / framesPerSecond; }
};

}  // namespace engine
