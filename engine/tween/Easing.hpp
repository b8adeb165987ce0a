#pragma once

namespace engine {

/// How a tween gets from start to end. Tables hold the numbers of the first six.
/// "In" starts slowly and "out" ends slowly; but `BounceIn` is a thing that comes in and bounces where it lands, and
/// `BounceOut` one that bounces before it leaves. `BackOut` overshoots by a tenth and returns.
enum class Easing { Linear, SineIn, SineOut, SineInOut, BounceIn, BounceOut, QuadIn, QuadOut, QuadInOut, BackOut };

/// The share of the way at a share of the time: exactly 0 at the start and exactly 1 at the end.
float Eased(Easing easing, float share);

/// The value at a share of the way, which may lie outside 0..1. At 1 it is exactly `to`.
template <class T>
T Mixed(const T& from, const T& to, float share) {
    return share == 1 ? to : from + (to - from) * share;
}

}  // namespace engine
