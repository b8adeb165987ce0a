/*
 * Measures the loudness and the share of higher frequencies of each sound in the resources, then
 * writes it out as a WAV file under build/sounds.
 */
#include <filesystem>
#include <fstream>

#include "engine/assets/Resources.hpp"
#include "engine/audio/Sound.hpp"
#include "game/Game.hpp"
#include "tests/support/Testing.hpp"

namespace game {
namespace {

/// The share of the energy above about 200 hertz, which is what a phone's one speaker plays.
double ShareAboveBass(const Samples& samples) {
    // The step of a one-pole low-pass filter: about 0.028 at 44100 frames a second. What the
    // filter lets through is the bass, and the rest counts as above it.
    const double ease = 1 - std::exp(-2. * Pi * 200 / samples.framesPerSecond);
    const auto channels = static_cast<std::size_t>(samples.channels);
    double bass = 0, above = 0, all = 0;
    for (std::size_t place = 0; place < samples.values.size(); place += channels) {
        // Adds the first and last channel of a frame. In mono they are the same value, and the
        // doubling cancels out in the final ratio.
        const double value = samples.values[place] + samples.values[place + channels - 1];
        bass += (value - bass) * ease;
        above += (value - bass) * (value - bass);
        all += value * value;
    }
    return above / all;
}

void WriteWav(const std::filesystem::path& path, const Samples& samples) {
    std::filesystem::create_directories(path.parent_path());
    const auto size = static_cast<std::uint32_t>(samples.values.size() * 2);
    const auto rate = static_cast<std::uint32_t>(samples.framesPerSecond);
    const auto channels = static_cast<std::uint32_t>(samples.channels);
    std::ofstream file(path, std::ios::binary);
    const auto put = [&](std::string_view tag, std::initializer_list<std::uint32_t> numbers) {
        file << tag;
        for (const std::uint32_t number : numbers) file.write(reinterpret_cast<const char*>(&number), sizeof number);
    };
    // The size leaves out the first 8 bytes: 36 bytes of header follow them, then the samples.
    put("RIFF", {size + 36});
    // Some numbers pack two 16-bit fields, the low half first, which relies on a little-endian
    // machine: for stereo, 1 | 2 << 16 writes format 1 and then 2 channels.
    put("WAVEfmt ", {16, 1 | channels << 16, rate, rate * channels * 2, channels * 2 | 16 << 16});
    put("data", {size});
    file.write(reinterpret_cast<const char*>(samples.values.data()), size);
}

TEST(Sounds, EachIsHeardOnASmallSpeakerAndNoneClips) {
    const std::vector<std::string> paths = Resources::Paths<Sound>();
    ASSERT_FALSE(paths.empty());
    for (const std::string& path : paths) {
        const Samples& samples = *Resources::Get<Sound>(path)->GetSamples();
        const auto [lowest, highest] = std::ranges::minmax(samples.values);
        // The minus works on an int, so a lowest sample of -32768 gives 32768 without overflow.
        EXPECT_THAT(std::max<int>(highest, -lowest) / 32768., testing::AllOf(testing::Gt(0.05), testing::Lt(0.9)))
            << path;
        EXPECT_GT(ShareAboveBass(samples), 0.35) << path;
        WriteWav("build/sounds/" + path + ".wav", samples);
    }
}

}  // namespace
}  // namespace game
