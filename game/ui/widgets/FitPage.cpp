/*
 * Measures the room late in each frame and touches the page only when its scale or extra height
 * has changed.
 */
#include "game/ui/widgets/FitPage.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Widget.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {

void FitPage::Describe(ClassList<FitPage>& it) { FIELDS(room, size, narrowWidth, list, belowList); }

float FitPage::WidthNow() const {
    return narrowWidth > 0 && GuiManager::instance()->manualScale->isScale ? narrowWidth : size.x;
}

void FitPage::OnLateFrame() {
    const float scale = std::min(1.f, room->Width() / WidthNow());
    // In the page's own units: a room of 376 by 420 halves a page of 752 by 420, so 840 fit in
    // height and 420 are extra.
    const float extra = std::max(0.f, room->Height() / scale - size.y);
    if (Object().LocalScale().x == scale && extraHeight == extra) return;
    Object().SetLocalScale(scale);
    // The page grows downward only, so half the growth upward keeps it centred.
    Object().SetLocalPosition({0, extra * scale / 2, 0});

    const float growth = extra - std::exchange(extraHeight, extra);
    list->clipSize.y += growth;
    list->clipCentre.y -= growth / 2;
    if (belowList) belowList->SetLocalPosition(belowList->LocalPosition() - Vec3(0, growth, 0));
}

}  // namespace game
