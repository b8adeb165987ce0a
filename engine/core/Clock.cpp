/*
 * Advances game time, real time and the calendar once a frame, all in one shared State. BeginFrame
 * comes first and banks the scaled frame time; NextFixedStep is then called until it answers
 * false, paying that time out in fixed steps. Real time and the calendar are each a source's
 * reading plus an offset, so a jump or a new source changes the offset.
 */
#include "engine/core/Clock.hpp"

#include <algorithm>
#include <ctime>

#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

constexpr std::int64_t StepsPerSecond = 10'000'000;
constexpr std::int64_t Steps1970 = 621'355'968'000'000'000;
/// Noon of Wednesday, 15 January 2025, UTC.
constexpr std::int64_t SimulatedStart = Steps1970 + 1'736'942'400 * StepsPerSecond;

// Outside these a frame would hold no end of fixed steps.
constexpr float HighestScale = 100;
// At both limits a frame of 100/60 s still holds about 1,667 steps.
constexpr float ShortestFixedStep = 0.001f;

struct State {
    std::int64_t frame = 0;
    float scale = 1;
    double frameTime = Clock::FrameLength;
    double gameTime = 0;

    float fixedStep = 0.02f;
    double unsteppedTime = 0;
    bool inFixedStep = false;

    bool followsDevice = false;
    double realTime = 0;
    double realTimeOffset = 0;  ///< from the source's reading to `realTime`
    std::int64_t utc = SimulatedStart;
    std::int64_t utcOffset = SimulatedStart;  ///< from the source's reading to `utc`
};
Static<State> state;

std::int64_t DeviceSteps(clockid_t clock) {
    timespec now{};
    clock_gettime(clock, &now);
    return now.tv_sec * StepsPerSecond + now.tv_nsec / 100;
}

double RealTimeSource() {
    if (state->followsDevice) return static_cast<double>(DeviceSteps(CLOCK_BOOTTIME)) / StepsPerSecond;
    return static_cast<double>(state->frame) / 60;
}

std::int64_t CalendarSource() {
    // Multiplying first keeps whole seconds exact: 60 frames give 10,000,000 steps, where 60 times
    // a rounded 166,666 would lose 40.
    return state->followsDevice ? DeviceSteps(CLOCK_REALTIME) : state->frame * StepsPerSecond / 60;
}

void ReadSources() {
    state->realTime = RealTimeSource() + state->realTimeOffset;
    state->utc = CalendarSource() + state->utcOffset;
}

}  // namespace

float Clock::FrameTime() { return state->inFixedStep ? state->fixedStep : static_cast<float>(state->frameTime); }
double Clock::GameTime() { return state->gameTime; }
double Clock::RealTime() { return state->realTime; }
std::int64_t Clock::FrameNumber() { return state->frame; }

float Clock::Scale() { return state->scale; }
// A negative scale or NaN fails the comparison and becomes 0.
void Clock::SetScale(float scale) { state->scale = scale > 0 ? std::min(scale, HighestScale) : 0; }

float Clock::FixedStep() { return state->fixedStep; }
void Clock::SetFixedStep(float seconds) { state->fixedStep = std::max(ShortestFixedStep, seconds); }

Date Clock::Local() { return ToLocal(Utc()); }
Date Clock::Utc() { return Date{state->utc}; }

void Clock::FollowDevice() {
    state->followsDevice = true;
    // The flag is already set, so this reads the device's clock; the offset lets real time go on
    // from its last value without a jump.
    state->realTimeOffset = state->realTime - RealTimeSource();
    state->utcOffset = Steps1970;
    ReadSources();
}

void Clock::SetUtc(Date now) {
    state->utcOffset = now.steps - CalendarSource();
    state->utc = now.steps;
}

void Clock::Skip(double seconds) {
    state->realTimeOffset += seconds;
    state->utcOffset += Whole<std::int64_t>(seconds * StepsPerSecond);
    ReadSources();
}

void Clock::BeginFrame() {
    ++state->frame;
    state->frameTime = FrameLength * state->scale;
    state->gameTime += state->frameTime;
    state->unsteppedTime += state->frameTime;
    ReadSources();
}

bool Clock::NextFixedStep() {
    // With a step of 0.02, six frames of 1/60 s give 0, 1, 1, 1, 1 and 1 steps. In the sixth the
    // sum is 0.02 but for rounding, which the tolerance absorbs. A frame time of 0 yields no step,
    // even if enough time is left over.
    state->inFixedStep = state->frameTime > 0 && state->unsteppedTime + Tolerance >= state->fixedStep;
    if (state->inFixedStep) state->unsteppedTime -= state->fixedStep;
    return state->inFixedStep;
}

}  // namespace engine
