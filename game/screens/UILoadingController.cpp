/*
 * Drives a loading panel from one of two inputs: a bound source, which wins whenever there is one,
 * or a share handed in by the caller when the manual mode is allowed. `UpdateAll` picks the input,
 * and both ways end in `ShowProgress`. The value on the bar doubles as the memory of what was
 * shown last, so repainting and the finish handlers depend on a difference from it.
 */
#include "game/screens/UILoadingController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingTipCotroller.hpp"

namespace game {

void UILoadingController::Describe(ClassList<UILoadingController>& it) {
    FIELDS(progress, caption, percent, curLoadText, baseDialog, loadingTipController, isManualProcess);
}

void UILoadingController::SetObject(const IProgressable* source) {
    if (progress) progress->SetValue(0);
    if (caption) caption->SetText("Loading . . .");
    progressableObject = source;
    curStatus = ProgressableStatus::Pending;
    timeToStartProcess = Clock::GameTime();
    UpdateAll();
}

void UILoadingController::SetManualProcess(float share) { manualProcessValue = Clamp01(share); }

void UILoadingController::UpdateAll() {
    if (!progress) return;
    if (progressableObject) {
        FollowSource();
    } else if (isManualProcess) {
        FollowGivenValue();
    }
}

void UILoadingController::FollowSource() {
    const float share = progressableObject->GetProgress();
    const ProgressableStatus status = progressableObject->GetProgressStatus();
    // Keeps a source that stays finished from calling `onDownloadFinished` again at each update.
    if (share == progress->GetValue() && status == curStatus) return;

    ShowProgress(share, status, ZUtil::GetString("Loading"), "");
    if (status != ProgressableStatus::Finished) return;
    if (curLoadText) curLoadText->SetText("");
    onDownloadFinished();
}

void UILoadingController::FollowGivenValue() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const auto seconds = static_cast<float>(Clock::GameTime() - timeToStartProcess);
    if (curLoadText) curLoadText->SetText(hub->GetDescriptionDownloadFake(seconds));
    // The hint above depends on the time, so it is refreshed even while the share stands still.
    if (manualProcessValue == progress->GetValue()) return;

    const bool isDone = manualProcessValue >= 1;
    ShowProgress(manualProcessValue, isDone ? ProgressableStatus::Finished : ProgressableStatus::Running,
                 hub->GetDownloadDataLable(), detailDownloadInfos);
    if (isDone) onManualDownloadFinish();
}

void UILoadingController::ShowProgress(float share, ProgressableStatus status, const std::string& activity,
                                       const std::string& detail) {
    progress->SetValue(share);
    // Bar and status are stored before the callers run their handlers, so a handler that updates
    // the panel again finds nothing new.
    curStatus = status;
    if (percent) percent->SetText("");
    if (!caption) return;
    const std::string ending = detail.empty() ? "" : Fill(" [D6D46D]( {0} )", detail);
    // With the activity "Loading", a share of 0.5 and the detail "3/6", this reads "Loading . . .
    // [FF0000]50% [D6D46D]( 3/6 )".
    caption->SetText(Fill("{0} . . . [FF0000]{1}%{2}", activity, Whole<int>(progress->GetValue() * 100), ending));
}

}  // namespace game
