#include "game/battle/ambient/ScriptedEffects.hpp"

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Particles.hpp"

namespace game {
namespace {

constexpr float SecondsOfLightStep = 0.05f;

ClipState& StartClipOf(ClipPlayer& clips) { return clips[clips.startClip->name]; }

}  // namespace

void SC_EF_LightAnim_01::Describe(ClassList<SC_EF_LightAnim_01>& it) { FIELDS(LightAnimCurve, DelayLight); }

void SC_EF_LightAnim_01::OnStart() { nextRefresh = DelayLight + SecondsOfLightStep; }

void SC_EF_LightAnim_01::OnFrame() {
    currTime += Clock::FrameTime();
    if (currTime < nextRefresh) return;
    nextRefresh = currTime + SecondsOfLightStep;
    Get<Light>()->strength = LightAnimCurve.At(currTime);
}

void SC_EF_DisWakeUp_01::OnStart() {
    for (const Ref<Particles> particles : Object().AllBelow<Particles>(Which::Active)) particles->sortLayer = "Par";
}

void SC_EF_ShellEF_01::Describe(ClassList<SC_EF_ShellEF_01>& it) { FIELDS(ShellEfect); }

void speedController::Describe(ClassList<speedController>& it) {
    FIELDS(AnimSpeed, IsLoop, IsRandomStart, percentStart, IsScale, ScaleX, ScaleY, ScaleZ, isDelay, timeDelay,
           objReference);
}

void speedController::OnStart() {
    if (IsScale) Object().SetLocalScale({ScaleX, ScaleY, ScaleZ});
    const Ref<ClipPlayer> clips = Get<ClipPlayer>();
    if (!clips || !clips->startClip || !clips->Has(clips->startClip->name)) return;

    StartClipOf(*clips).speed = AnimSpeed;
    clips->wrap = IsLoop ? WrapMode::Loop : WrapMode::Default;
    if (isDelay) {
        Run(Repeat(clips));
    } else {
        PlayOnce(*clips);
    }
}

/// Answers for how much of the clip, in its own seconds, `objReference` shows.
float speedController::PlayOnce(ClipPlayer& clips) {
    ClipState& clip = StartClipOf(clips);
    if (!IsRandomStart) {
        clip.time = 0;
        clips.Play(clip.Name());
        return clip.Length();
    }
    const float fade = percentStart * clip.Length();
    clips.Fade(clip.Name(), fade);
    clip.time = std::max(clip.Length() - chance.Unit(), 0.f);
    return fade;
}

Routine speedController::Repeat(Ref<ClipPlayer> clips) {
    while (true) {
        const float pace = AnimSpeed > 0 ? AnimSpeed : 1;
        Run(HideAfter(PlayOnce(*clips) / pace));
        co_await Seconds(timeDelay + StartClipOf(*clips).Length() / pace);
        if (objReference) objReference->SetTreeOn(true);
    }
}

Routine speedController::HideAfter(float seconds) {
    co_await Seconds(seconds);
    if (objReference) objReference->SetTreeOn(false);
}

}  // namespace game
