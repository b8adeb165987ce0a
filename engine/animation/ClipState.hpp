#pragma once

#include <string_view>

#include "engine/animation/Clip.hpp"
#include "engine/animation/Rig.hpp"
#include "engine/core/Recycling.hpp"

namespace engine {

/// How one player plays the clip of one name. A value that is not a number counts as 0.
class ClipState : public Recycled {
public:
    float time = 0;    ///< seconds into the pass; back at 0 once the clip has ended or was stopped
    float speed = 1;   ///< below 0 it runs backwards
    float weight = 0;  ///< 0 to 1
    int layer = 0;     ///< higher ones take their weight first
    WrapMode wrap = WrapMode::Default;

    std::string_view Name() const { return name; }
    Ref<Clip> GetClip() const { return clip; }
    float Length() const { return clip ? clip->Length() : 0; }

    bool IsOn() const { return isOn; }

private:
    bool IsFadingOut() const { return fadeRate > 0 && fadeTarget == 0; }
    void FadeTo(float target, float seconds);
    void StepFade(float seconds);

    RecycledText name;
    Held<Clip> clip;
    Rig::Channels channels;

    float fadeTarget = 0;
    float fadeRate = 0;    ///< weight per second; 0 when it does not fade
    float heldWeight = 0;  ///< of the pose last shown, while it is queued over itself
    bool isOn = false;
    bool isNew = false;         ///< it has not had its first step
    bool hasEndedPass = false;  ///< since a clip last began to wait for it
    bool isCovered = false;     ///< higher layers left nothing of it in the last pose
    bool isOver = false;        ///< it is shown for the last time in this step

    friend class ClipPlayer;
};

}  // namespace engine
