#include "game/loading/ZMiniLoading.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {

void ZMiniLoading::Describe(ClassList<ZMiniLoading>& it) { FIELDS(foreground, des); }

void ZMiniLoading::SetValueTotal(float fv) {
    if (fValueTotal == 0) fValueTotal = fv;
}

void ZMiniLoading::ResetCurrent() {
    fValueTotal = 0;
    fRunningValue = 0;
    isRequestShowLoading = false;
    SetFValueOnly(0);
}

void ZMiniLoading::SetFValueOnly(float fv) { foreground->SetFill(fv); }

void ZMiniLoading::SetDes(std::string_view str) { des->SetText(str); }

void ZMiniLoading::OnFrame() {
    if (!isRequestShowLoading || fValueTotal == 0) return;
    SetFValueOnly(fRunningValue / fValueTotal);
    isRequestShowLoading = fRunningValue < fValueTotal;
}

}  // namespace game
