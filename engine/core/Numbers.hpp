#pragma once

#include <cmath>
#include <concepts>
#include <limits>
#include <type_traits>
#include <utility>

// Arithmetic that has a defined result for every input, and the same one on every device.

namespace engine {

/// Cuts toward zero and holds to the range of `T`. Not-a-number gives 0.
template <std::integral T = int>
constexpr T Whole(double real) {
    using Range = std::numeric_limits<T>;
    if (real != real) return 0;
    if (real <= static_cast<double>(Range::min())) return Range::min();
    if (real >= static_cast<double>(Range::max())) return Range::max();
    return static_cast<T>(real);
}

/// Rounds to the nearest whole number, halves to the even one; else as `Whole`.
template <std::integral T = int>
T Nearest(double real) {
    return Whole<T>(std::rint(real));
}

/// A whole number of another size, held to the range of `T`.
template <std::integral T>
constexpr T Saturated(std::integral auto number) {
    using Range = std::numeric_limits<T>;
    if (std::cmp_less(number, Range::min())) return Range::min();
    if (std::cmp_greater(number, Range::max())) return Range::max();
    return static_cast<T>(number);
}

/// The sum, held to the range of the first number's type: money never wraps.
template <std::integral T>
constexpr T Add(T amount, std::integral auto change) {
    T sum = 0;
    if (!__builtin_add_overflow(amount, change, &sum)) return sum;
    return change > 0 ? std::numeric_limits<T>::max() : std::numeric_limits<T>::min();
}

/// The low bits of `number` as a `T`, for rules that want wrapping. Compute `number` in 64 bits.
template <std::integral T>
constexpr T Wrap(std::integral auto number) {
    return static_cast<T>(number);
}

[[noreturn]] void FailOnDivisionByZero();

/// Whole division toward zero. Throws for a divisor of 0; the one quotient that is too large is held to the range.
template <std::integral A, std::integral B>
constexpr auto Div(A number, B divisor) {
    using Range = std::numeric_limits<decltype(number / divisor)>;
    if (divisor == 0) FailOnDivisionByZero();
    if (std::cmp_equal(divisor, -1) && std::cmp_equal(number, Range::min())) return Range::max();
    return number / divisor;
}

/// What `Div` leaves, with the sign of `number`. Throws for a divisor of 0.
template <std::integral A, std::integral B>
constexpr auto Mod(A number, B divisor) {
    if (divisor == 0) FailOnDivisionByZero();
    return std::cmp_equal(divisor, -1) ? 0 : number % divisor;
}

/// Holds to 0..1. Not-a-number, such as the share 0/0, gives 0.
constexpr float Clamp01(float share) { return share > 1 ? 1 : share > 0 ? share : 0; }

/// The point at `share` of the way; the share is held to 0..1.
constexpr float Lerp(float from, float to, float share) { return from + (to - from) * Clamp01(share); }

}  // namespace engine
