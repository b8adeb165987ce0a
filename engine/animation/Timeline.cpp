#include "engine/animation/Timeline.hpp"

#include <algorithm>
#include <utility>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

Static<StepList<Timeline>> activeTimelines;

void PlayClip(SceneObject& target, const std::string& clip) {
    const Ref<ClipPlayer> player = target.Get<ClipPlayer>();
    if (!player || !player->Has(clip)) return Log::Once("{} has no clip \"{}\" for a timeline", target.Path(), clip);
    player->Queue(clip, 0, ClipPlayer::Now);
    // The players have had their step: an object that was just switched on must not be seen in its old pose.
    player->Pose();
}

/// Takes a copy, since what it calls may change the rows.
void RunRow(TimelineRow row) {
    if (row.target && row.turn != TimelineRow::Switch::Leave) row.target->SetOn(row.turn == TimelineRow::Switch::On);
    if (row.target && !row.clip.empty()) PlayClip(*row.target, row.clip);
    if (row.target && !row.method.empty()) CallByName(*row.target, row.method, {&row.value, 1});
}

}  // namespace

void TimelineRow::Describe(ClassList<TimelineRow>& it) { FIELDS(time, target, turn, clip, method, value); }

void Timeline::Describe(ClassList<Timeline>& it) {
    FIELDS(length, rows, playsAtStart, ended);
    METHODS(Play, Stop);
}

void Timeline::OnEnable() {
    activeTimelines->Add(*this);
    if (playsAtStart) Play();
}

void Timeline::OnDisable() { activeTimelines->Remove(*this); }

void Timeline::Play() {
    std::ranges::stable_sort(rows, {}, &TimelineRow::time);
    time = 0;
    nextRow = 0;
    isPlaying = isNew = true;
}

void Timeline::StepAll() {
    const float seconds = Clock::FrameTime();
    if (seconds > 0) activeTimelines->Walk("rows", [seconds](Timeline& timeline) { timeline.Step(seconds); });
}

void Timeline::Step(float seconds) {
    if (!isPlaying) return;
    if (!std::exchange(isNew, false)) time += seconds;
    const double reached = time + Clock::Tolerance;
    const bool isAtEnd = reached >= length;

    // A row may stop, restart or destroy the timeline. One that only hides it must not keep it from ending.
    const Ref<Timeline> self = this;
    while (nextRow < rows.size() && (isAtEnd || rows[nextRow].time <= reached)) {
        RunRow(rows[nextRow++]);
        if (!self || !isPlaying || isNew) return;
    }
    if (!isAtEnd) return;
    isPlaying = false;
    ended.Raise();
}

}  // namespace engine
