/*
 * Steps the clips of active players: moves their times and fades on, mixes them onto the bones
 * layer by layer, then fires the events they passed. `playing` holds just the states that are on,
 * and `Switch` alone puts them in or takes them out. `Play`, `Fade`, `Blend` and `Start` go
 * through `FadeTo`, which switches a state on. What waits in `queue` is started at the end of a
 * step, or right when it is queued if nothing holds it up.
 */
#include "engine/animation/ClipPlayer.hpp"

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

/// Room that is made ahead, so that playing and queueing allocate nothing.
constexpr std::size_t UsualQueueLength = 4;

Static<StepList<ClipPlayer>> activePlayers;

float NumberOrZero(float number) { return std::isfinite(number) ? number : 0; }

/// The same place within one pass of a looping clip. A hair before the end counts as the end, as it does for events.
double WithinPass(double time, double length) {
    // For a length of 2, a time of 5 gives 1 and -0.5 gives 1.5.
    const double reached = time + Stretch::Tolerance;
    return reached >= 0 && reached < length ? time : time - std::floor(reached / length) * length;
}

/// The highest layer below `above` that one of the states is on.
std::optional<int> NextLayerOf(std::span<ClipState* const> states, std::optional<int> above) {
    // Called again with its last answer, it walks the layers downwards without sorting: states on
    // 0, 2, 2 and 5 give 5, 2, 0, then nothing.
    std::optional<int> next;
    for (const ClipState* state : states) {
        if ((!above || state->layer < *above) && (!next || state->layer > *next)) next = state->layer;
    }
    return next;
}

}  // namespace

void ClipPlayer::Describe(ClassList<ClipPlayer>& it) { FIELDS(clips, startClip, wrap, speed); }

void ClipPlayer::OnEnable() {
    activePlayers->Add(*this);
    FindBones();
    AddListedClips();
    if (startClip && !IsPlaying()) Play(startClip->name);
}

// While the object itself is still active, the clips keep their time and weight and go on when the
// player is enabled again.
void ClipPlayer::OnDisable() {
    activePlayers->Remove(*this);
    // An effect that goes back to its pool half-way must begin anew in its next life.
    if (startClip && !Object().IsActive()) Stop(startClip->name);
}

// The states

void ClipPlayer::AddListedClips() {
    // The flag is set before the first `Add`, which comes back here through `Remove` and `Find`;
    // otherwise this would never end.
    if (std::exchange(hasAddedListedClips, true)) return;
    queue.reserve(UsualQueueLength);
    for (const Held<Clip>& clip : clips) {
        if (clip) Add(clip, clip->name);
    }
    if (startClip && !Has(startClip->name)) Add(startClip, startClip->name);
}

void ClipPlayer::Add(Held<Clip> clip, std::string_view name) {
    if (!clip) return;
    auto state = std::make_unique<ClipState>();
    state->name = name;
    state->channels = rig.Bind(*clip, Object());
    state->clip = std::move(clip);

    Remove(state->name);
    statesByName[state->name] = state.get();
    states.push_back(std::move(state));
    // A state is in `playing` once at most, so `Switch` never has to allocate.
    playing.reserve(states.capacity());
}

void ClipPlayer::Remove(std::string_view name) {
    ClipState* state = Find(name);
    if (!state) return;
    // `playing`, the due events, the queue and the map refer to the state by pointer, so they let
    // go of it before it is destroyed.
    Halt(*state);
    std::erase_if(queue, [state](const Queued& queued) { return queued.state == state; });
    statesByName.erase(state->name);
    std::erase_if(states, [state](const auto& other) { return other.get() == state; });
}

ClipState* ClipPlayer::Find(std::string_view name) {
    AddListedClips();
    const auto found = statesByName.find(name);
    return found == statesByName.end() ? nullptr : found->second;
}

ClipState& ClipPlayer::State(std::string_view name) {
    ClipState* state = Find(name);
    // Unknown names share one blank state, wiped at every such call, so nothing written to it
    // lasts.
    return state ? *state : blank = {};
}

std::span<const std::unique_ptr<ClipState>> ClipPlayer::States() {
    AddListedClips();
    return states;
}

bool ClipPlayer::Loops(const ClipState& state) const {
    for (const WrapMode mode : {state.wrap, state.clip->wrap, wrap}) {
        if (mode != WrapMode::Default) return mode == WrapMode::Loop;
    }
    return false;
}

// Starting and stopping

void ClipPlayer::Play(std::string_view name, Stopping others) {
    ClipState* state = Find(name);
    if (!state) return;
    if (others == StopAll) queue.clear();
    CallOffQueued(state->layer);
    // Backwards, since `Halt` erases from `playing`.
    for (std::size_t index = playing.size(); index-- > 0;) {
        ClipState& other = *playing[index];
        if (&other != state && (others == StopAll || other.layer == state->layer)) Halt(other);
    }
    FadeTo(*state, 1, 0);
}

void ClipPlayer::Fade(std::string_view name, float seconds) {
    ClipState* state = Find(name);
    if (!state) return;
    CallOffQueued(state->layer);
    FadeOver(*state, seconds);
}

void ClipPlayer::Queue(std::string_view name, float seconds, When when, float clipSpeed) {
    ClipState* state = Find(name);
    if (!state) return;
    if (when == Now) {
        CallOffQueued(state->layer);
        return Start({state, seconds, clipSpeed});
    }
    // Only an end from now on counts, so a looping clip that finished a pass earlier still plays
    // its present one out.
    for (ClipState* other : playing) {
        if (other->layer == state->layer) other->hasEndedPass = false;
    }
    queue.push_back({state, seconds, clipSpeed});
    StartQueued();
}

void ClipPlayer::Blend(std::string_view name, float weight, float seconds) {
    if (ClipState* state = Find(name)) FadeTo(*state, Clamp01(weight), seconds);
}

void ClipPlayer::Stop() {
    queue.clear();
    dueEvents.DropAll();
    while (!playing.empty()) Rewind(*playing.back());
}

void ClipPlayer::Stop(std::string_view name) {
    ClipState* state = Find(name);
    if (!state) return;
    std::erase_if(queue, [state](const Queued& queued) { return queued.state == state; });
    Halt(*state);
}

// Does nothing to a clip that is already on, which keeps its fade. `time` is left alone, so `Play`
// begins where it was set while the clip was off.
void ClipPlayer::Switch(ClipState& state, bool on) {
    if (std::exchange(state.isOn, on) == on) return;
    state.fadeRate = state.heldWeight = 0;
    state.hasEndedPass = state.isOver = false;
    state.isNew = on;
    if (on) {
        playing.push_back(&state);
        rig.Hold();
    } else {
        std::erase(playing, &state);
    }
}

// Due events stay, so that a clip which has just ended still fires its last ones; `Halt` drops
// them.
void ClipPlayer::Rewind(ClipState& state) {
    Switch(state, false);
    state.time = state.weight = 0;
}

void ClipPlayer::Halt(ClipState& state) {
    Rewind(state);
    dueEvents.Drop(&state);
}

void ClipPlayer::FadeTo(ClipState& state, float weight, float seconds) {
    Switch(state, true);
    state.weight = Clamp01(state.weight);
    state.FadeTo(weight, seconds);
    // With nothing left to fade, the state goes off at once: a `Blend` to 0 of a clip that was off
    // switches it on and straight off again.
    if (weight > 0) return;
    dueEvents.Drop(&state);
    if (!state.IsFadingOut()) Rewind(state);
}

void ClipPlayer::FadeOver(ClipState& state, float seconds) {
    for (std::size_t index = playing.size(); index-- > 0;) {
        ClipState& other = *playing[index];
        if (&other != &state && other.layer == state.layer) FadeTo(other, 0, seconds);
    }
    FadeTo(state, 1, seconds);
}

void ClipPlayer::Start(const Queued& queued) {
    ClipState& state = *queued.state;
    // Read before `Halt` clears it, and stored after `Switch`, which zeroes it too. At a weight of
    // 0.6 with 0.3 held, 0.9 is held and fades out while the new run rises from 0.
    const float shownWeight = state.isOn ? Clamp01(state.weight + state.heldWeight) : 0;
    Halt(state);
    Switch(state, true);
    state.heldWeight = shownWeight;
    state.speed = queued.speed;
    FadeOver(state, queued.fadeSeconds);
}

void ClipPlayer::CallOffQueued(int layer) {
    std::erase_if(queue, [layer](const Queued& queued) { return queued.state->layer == layer; });
}

bool ClipPlayer::IsHeldUp(const Queued& queued) const {
    return std::ranges::any_of(playing, [&](const ClipState* other) {
        return other->layer == queued.state->layer && !other->IsFadingOut() && !other->hasEndedPass;
    });
}

void ClipPlayer::StartQueued() {
    // `Start` leaves the queue alone, so the iterator stays good. A clip started here holds up
    // those behind it on its layer until its own pass ends.
    for (auto next = queue.begin(); next != queue.end();) {
        if (IsHeldUp(*next)) {
            ++next;
            continue;
        }
        Start(*next);
        next = queue.erase(next);
    }
}

// The step

void ClipPlayer::StepAll() {
    const float seconds = Clock::FrameTime();
    if (seconds > 0) activePlayers->Walk("clips", [seconds](ClipPlayer& player) { player.Step(seconds); });
}

// `Pose` finds out which states are covered, so their events can be dropped only after it. Queued
// clips come last, once ended states are off and the handlers have run.
void ClipPlayer::Step(float seconds) {
    if (playing.empty() && queue.empty()) return;
    const float ownSeconds = NumberOrZero(seconds * speed);
    for (ClipState* state : playing) Advance(*state, ownSeconds);
    Pose();
    for (const ClipState* state : playing) {
        if (state->isCovered) dueEvents.Drop(state);
    }
    // Off before the events, so that the handler of a clip's last event can play it again.
    for (std::size_t index = playing.size(); index-- > 0;) {
        if (playing[index]->isOver) Rewind(*playing[index]);
    }
    dueEvents.Fire(*this);
    StartQueued();
}

void ClipPlayer::Advance(ClipState& state, float seconds) {
    state.weight = Clamp01(state.weight);
    state.StepFade(std::abs(seconds));
    const double way = NumberOrZero(seconds * state.speed);
    if (way == 0) return;

    const double length = state.Length();
    Stretch stretch{.from = NumberOrZero(state.time), .loops = Loops(state), .isFirst = state.isNew};
    if (!stretch.loops) stretch.from = std::clamp(stretch.from, 0., length);
    // A new state's first stretch has no length: with a way of 0.1 it covers 0 to 0, and the next
    // step 0 to 0.1.
    stretch.to = std::exchange(state.isNew, false) ? stretch.from : stretch.from + way;
    if (state.weight > 0 && !state.IsFadingOut()) dueEvents.Collect(*state.clip, stretch, &state);

    // A looping clip of length 2 that goes from 1.9 to 2.1 ends a pass and goes on at 0.1.
    // Backwards, the end is at 0.
    const bool endsPass = !stretch.isFirst && (way > 0 ? stretch.to + Stretch::Tolerance >= length : stretch.to <= 0);
    state.hasEndedPass |= endsPass;
    state.isOver |= endsPass && !stretch.loops;
    state.time = static_cast<float>(stretch.loops ? WithinPass(stretch.to, length) : stretch.to);
}

void ClipPlayer::Pose() {
    std::optional<int> layer = NextLayerOf(playing, std::nullopt);
    while (layer) {
        PoseLayer(*layer);
        layer = NextLayerOf(playing, layer);
        if (layer) rig.NextLayer();
    }
    rig.Apply();
}

void ClipPlayer::PoseLayer(int layer) {
    float total = 0;
    for (const ClipState* state : playing) {
        if (state->layer == layer) total += Clamp01(state->weight) + state->heldWeight;
    }
    // Weights of 1 and 0.5 become 2/3 and 1/3; a sum below 1 is not raised.
    const float fit = total > 1 ? 1 / total : 1;
    for (ClipState* state : playing) {
        if (state->layer != layer) continue;
        state->isCovered = rig.AreCovered(state->channels);
        if (state->isCovered) continue;
        rig.Add(*state->clip, state->channels, state->time / state->Length(), Clamp01(state->weight) * fit);
        rig.AddHeld(state->channels, state->heldWeight * fit);
    }
}

}  // namespace engine
