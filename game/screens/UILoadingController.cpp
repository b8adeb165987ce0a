#include "game/screens/UILoadingController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/loading/LoadingTipCotroller.hpp"

namespace game {

void UILoadingController::Describe(ClassList<UILoadingController>& it) {
    FIELDS(progress, caption, curLoadText, baseDialog, loadingTipController);
}

void UILoadingController::SetObject(const IProgressable* source) {
    if (progress) progress->SetValue(0);
    if (caption) caption->SetText("Loading . . .");
    progressableObject = source;
    curStatus = ProgressableStatus::Pending;
    UpdateAll();
}

void UILoadingController::UpdateAll() {
    if (!progress || !progressableObject) return;
    const float share = progressableObject->GetProgress();
    const ProgressableStatus status = progressableObject->GetProgressStatus();
    if (share == progress->GetValue() && status == curStatus) return;

    progress->SetValue(share);
    curStatus = status;
    const int percent = Whole<int>(progress->GetValue() * 100);
    if (caption) caption->SetText(Fill("{0} . . . [FF0000]{1}%", ZUtil::GetString("Loading"), percent));
    if (status != ProgressableStatus::Finished) return;
    if (curLoadText) curLoadText->SetText("");
    onDownloadFinished();
}

}  // namespace game
