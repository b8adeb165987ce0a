#include "game/missions/result/ControlResult_Scroll.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Slider.hpp"
#include "game/missions/result/ControlResult.hpp"

namespace game {
namespace {

constexpr float WidestTotalThatFits = 355;
constexpr float SecondsOfSweep = 3;

}  // namespace

void ControlResult_Scroll::Describe(ClassList<ControlResult_Scroll>& it) {
    FIELDS(ItemList, ItemShowMax, TotalResult, result);
}

void ControlResult_Scroll::OnCreate() {
    scrollBarH = Get<Slider>();
    if (!scrollBarH) return;
    scrollBarH->changed.Clear();
    scrollBarH->changed.Add(this, &ControlResult_Scroll::MoveList);
}

void ControlResult_Scroll::MoveList(float share) {
    if (Overflows()) ItemList->InParents<ScrollView>()->SetBarValue(share);
}

bool ControlResult_Scroll::Overflows() const {
    return TotalResult ? result->GetTotalResultSize() > WidestTotalThatFits : ItemList->ChildCount() > ItemShowMax;
}

void ControlResult_Scroll::OnFrame() {
    if (!scrollBarH || !Overflows()) return;
    const float next = scrollBarH->GetValue() + Clock::FrameTime() / SecondsOfSweep * scrollBarSign;
    if (next > 0 && next < 1) return scrollBarH->SetValue(next);
    scrollBarSign = -scrollBarSign;
}

}  // namespace game
