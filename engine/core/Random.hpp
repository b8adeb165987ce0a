#pragma once

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <span>
#include <utility>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace engine {

/// A source of chance that gives the same numbers for the same seed on every device.
/// Never put two draws into one argument list: their order is open.
class Random {
public:
    explicit Random(std::uint64_t seed) : state(seed) {}

    /// The source that serves the scene.
    static Random& Shared();

    /// A source for an owner of its own. No two get the same seed.
    static Random FromClock();

    /// Makes the run repeatable: `Shared` starts anew, and it and all later `FromClock` sources derive from `seed`.
    static void SeedRun(std::uint64_t seed);

    /// The seed of this run: the one given, else one from the system.
    static std::uint64_t RunSeed();

    /// Bytes that nobody can guess, from the system, whatever the run's seed: for ids and keys.
    static void SecureBytes(std::span<std::uint8_t> bytes);

    /// 0..count-1; 0 when the count is not above 0.
    int Below(int count) { return Below(0, count); }

    /// from..end-1; `from` when `end` is not above it.
    int Below(int from, int end);

    /// Both ends are in, in either order.
    int Between(int from, int to);
    float Real(float from, float to);

    /// From 0 to below 1.
    float Unit();

    /// Evenly spread over the area or volume.
    glm::vec2 InCircle(float radius);
    glm::vec3 InSphere(float radius);

    /// Draws once for each place from the last to the second: the index of the item that goes there.
    template <class List>
    void Shuffle(List& list) {
        for (int count = static_cast<int>(list.size()); count > 1; --count)
            std::swap(list.begin()[count - 1], list.begin()[Below(count)]);
    }

    /// For tests: the next calls of `Below`, `Between`, `Real` and `Unit` give exactly these numbers, one each; then
    /// chance goes on. A number that its call could not have drawn throws.
    void Script(std::initializer_list<double> draws);

    /// How many scripted numbers were not drawn yet.
    int ScriptLeft() const { return static_cast<int>(script.size()); }

private:
    std::uint64_t NextBits();
    float NextShare();
    std::optional<double> TakeScripted(double lowest, double highest);

    std::uint64_t state;
    std::vector<double> script;
};

}  // namespace engine
