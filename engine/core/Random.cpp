/*
 * Draws numbers by stepping a 64-bit state and scrambling it, so equal seeds and equal calls give
 * equal results. `Below`, `Between`, `Real` and `Unit` ask `TakeScripted` first and leave the
 * state alone when it answers; the point draws ignore the script. One `Run` holds the seed, the
 * shared source and the count from which further sources get their seeds.
 */
#include "engine/core/Random.hpp"

#include <algorithm>
#include <bit>

#include <glm/geometric.hpp>
#include <unistd.h>

#include "engine/core/Error.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

/// A float holds this many evenly spaced numbers below 1.
constexpr float ShareSteps = 1 << 24;
// The most that `NextShare` gives. `Real` divides by it so that its upper end can be drawn.
constexpr float LargestShare = (ShareSteps - 1) / ShareSteps;

/// The scrambling of SplitMix64. Different numbers give different results.
std::uint64_t Scramble(std::uint64_t bits) {
    bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9u;
    bits = (bits ^ bits >> 27) * 0x94D049BB133111EBu;
    return bits ^ bits >> 31;
}

std::uint64_t SeedFromSystem() {
    std::array<std::uint8_t, sizeof(std::uint64_t)> bytes{};
    Random::SecureBytes(bytes);
    return std::bit_cast<std::uint64_t>(bytes);
}

// `seed` must stay ahead of `shared`, which is built from it.
struct Run {
    std::uint64_t seed = SeedFromSystem();
    std::uint64_t sourcesMade = 0;
    Random shared{seed};
};
Static<Run> run;

}  // namespace

Random& Random::Shared() { return run->shared; }

// The inner scramble keeps neighbouring runs apart: without it, seed 5 with source 2 and seed 6
// with source 1 would both give 7.
Random Random::FromClock() { return Random(Scramble(Scramble(run->seed) + ++run->sourcesMade)); }

// Also drops what was still scripted for the shared source.
void Random::SeedRun(std::uint64_t seed) { *run = Run{seed}; }

std::uint64_t Random::RunSeed() { return run->seed; }

void Random::SecureBytes(std::span<std::uint8_t> bytes) {
    // `getentropy` refuses more than this in one call.
    constexpr std::size_t MostPerCall = 256;
    while (!bytes.empty()) {
        const std::size_t size = std::min(bytes.size(), MostPerCall);
        if (getentropy(bytes.data(), size) != 0) Fail("the system gives no random bytes");
        bytes = bytes.subspan(size);
    }
}

// `end - 1` is computed only when `end` is above `from`, so it cannot overflow. An empty range
// still uses up a draw.
int Random::Below(int from, int end) { return Between(from, end > from ? end - 1 : from); }

int Random::Between(int from, int to) {
    if (to < from) std::swap(from, to);
    if (const auto scripted = TakeScripted(from, to)) return static_cast<int>(*scripted);
    // With 64 bits for at most 2^32 choices, the remainder's bias is below one in four billion.
    const auto choices = static_cast<std::uint64_t>(std::int64_t{to} - from + 1);
    // From -2 to 3 there are 6 choices, and a remainder of 5 gives 3.
    return static_cast<int>(from + static_cast<std::int64_t>(NextBits() % choices));
}

float Random::Real(float from, float to) {
    if (to < from) std::swap(from, to);
    if (const auto scripted = TakeScripted(from, to)) return static_cast<float>(*scripted);
    // Rounding could land just above `to`.
    return std::min(from + (to - from) * (NextShare() / LargestShare), to);
}

float Random::Unit() {
    if (const auto scripted = TakeScripted(0, LargestShare)) return static_cast<float>(*scripted);
    return NextShare();
}

// Points are tried until one is inside: sine and cosine differ between C libraries, and products do not.
glm::vec2 Random::InCircle(float radius) {
    while (true) {
        // Braces fix the order of the two draws, left to right. Each failed try uses up two more.
        const glm::vec2 point = glm::vec2{NextShare(), NextShare()} * 2.0f - 1.0f;
        if (glm::dot(point, point) <= 1) return point * radius;
    }
}

glm::vec3 Random::InSphere(float radius) {
    while (true) {
        const glm::vec3 point = glm::vec3{NextShare(), NextShare(), NextShare()} * 2.0f - 1.0f;
        if (glm::dot(point, point) <= 1) return point * radius;
    }
}

void Random::Script(std::initializer_list<double> draws) { script.insert(script.end(), draws); }

std::uint64_t Random::NextBits() { return Scramble(state += 0x9E3779B97F4A7C15u); }

// The top 24 bits fit a float exactly, so nothing rounds up to 1.
float Random::NextShare() { return static_cast<float>(NextBits() >> 40) / ShareSteps; }

std::optional<double> Random::TakeScripted(double lowest, double highest) {
    if (script.empty()) return std::nullopt;
    const double draw = script.front();
    // Taken off before the check, so a refused number is gone too.
    script.erase(script.begin());
    // Compared as floats, so that 0.1 is within a range that ends at 0.1f.
    const auto asFloat = [](double number) { return static_cast<float>(number); };
    if (asFloat(draw) < asFloat(lowest) || asFloat(draw) > asFloat(highest))
        Fail("the scripted draw {} is not within {} to {}", draw, lowest, highest);
    return draw;
}

}  // namespace engine
