#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/animation/ClipState.hpp"
#include "engine/animation/DueEvents.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

/// Plays clips on the bones at and below its object, on game time, seen or not. An unknown name does nothing.
///
/// With no clip on, the bones keep their last pose. While the player is off it touches no bone and its clips wait.
/// A new clip stands still in its first step and fires what stands there; one that is fading out fires nothing,
/// nor does one whose every track is wholly covered by higher layers.
class ClipPlayer : public Component {
public:
    /// Which other clips `Play` stops.
    enum Stopping { StopLayer, StopAll };
    /// When a queued clip starts.
    enum When { Now, After };

    std::vector<Held<Clip>> clips;      ///< get a state under their own names at first use; later, call `Add`
    Held<Clip> startClip;               ///< plays when the player becomes active with nothing on; may be none
    WrapMode wrap = WrapMode::Default;  ///< for clips that have no mode, nor their states
    float speed = 1;                    ///< multiplies that of all states and fades

    /// Replaces a state of that name. Adding none does nothing.
    void Add(Held<Clip> clip, std::string_view name);
    void Remove(std::string_view name);
    bool Has(std::string_view name) { return Find(name) != nullptr; }
    /// Valid until the name is removed. An unknown name gives a blank state of length 0, which nothing plays.
    ClipState& operator[](std::string_view name) { return State(name); }
    ClipState& State(std::string_view name);
    /// All, in order of adding. The span is void after `Add` and `Remove`.
    std::span<const std::unique_ptr<ClipState>> States();

    // `Play`, `Fade` and `Blend` let a running clip run on. All but `Blend` call off what is queued on the layer.

    /// At full weight, at once.
    void Play(std::string_view name, Stopping others = StopLayer);
    /// Its weight goes to 1; the others of its layer go to 0, then off.
    void Fade(std::string_view name, float seconds = 0.3f);
    /// As `Fade`, but from the clip's start, also over itself. `After` waits until the clips of its layer have ended,
    /// looping ones their pass, and behind those that wait there already.
    void Queue(std::string_view name, float seconds, When when = After, float clipSpeed = 1);
    /// Changes its weight alone. Faded to 0, it goes off.
    void Blend(std::string_view name, float weight = 1, float seconds = 0.3f);

    /// Off and back to its start; the bones stay as they are. Events of this step that are still due are dropped.
    void Stop();
    void Stop(std::string_view name);

    bool IsPlaying() const { return !playing.empty(); }
    bool IsPlaying(std::string_view name) { return State(name).IsOn(); }

    /// Sets the bones now, from the states as they stand. Fires nothing.
    void Pose();
    /// Looks the bones up again, as happens whenever the player becomes active: for when one was added or cut off.
    void FindBones() { rig.FindBones(Object()); }

    /// For the frame.
    static void StepAll();

    static void Describe(ClassList<ClipPlayer>& it);

private:
    struct Queued {
        ClipState* state;
        float fadeSeconds;
        float speed;
    };

    void OnEnable() override;
    void OnDisable() override;

    void AddListedClips();
    ClipState* Find(std::string_view name);
    bool Loops(const ClipState& state) const;

    void Switch(ClipState& state, bool on);
    void Rewind(ClipState& state);
    void Halt(ClipState& state);
    void FadeTo(ClipState& state, float weight, float seconds);
    void FadeOver(ClipState& state, float seconds);
    void Start(const Queued& queued);
    void CallOffQueued(int layer);
    bool IsHeldUp(const Queued& queued) const;

    void Step(float seconds);
    void Advance(ClipState& state, float seconds);
    void PoseLayer(int layer);
    void StartQueued();

    std::vector<std::unique_ptr<ClipState>> states;
    std::unordered_map<std::string_view, ClipState*, std::hash<std::string_view>, std::equal_to<>,
                       RecyclingAllocator<std::pair<const std::string_view, ClipState*>>>
        statesByName;
    std::vector<ClipState*> playing;  ///< those that are on: all that a step looks at
    std::vector<Queued> queue;
    ClipState blank;
    bool hasAddedListedClips = false;
    Rig rig;
    DueEvents dueEvents;

    friend class ClipState;
};

}  // namespace engine
