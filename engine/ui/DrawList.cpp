#include "engine/ui/DrawList.hpp"

#include <algorithm>
#include <tuple>

#include "engine/core/Guard.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Stamps.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {

void DrawList::Build() {
    quads.clear();
    batches.clear();
    visible.clear();
    Stamps::DropSurplus();

    ActiveSet<Widget>::ForEach([this](Widget& widget) { Guarded(Ref(widget), "layout", [&] { Consider(widget); }); });
    std::ranges::sort(visible, {},
                      [](const Entry& entry) { return std::tie(entry.placement.isInUi, entry.placement.order); });
    for (const Entry& entry : visible) {
        Canvas canvas(*this, entry.widget->Object(), entry.placement, entry.widget->tint);
        Guarded(Ref(entry.widget), "drawing", [&] { entry.widget->Draw(canvas); });
    }
}

void DrawList::Consider(Widget& widget) {
    const SceneObject& object = widget.Object();
    // Most widgets stand on hidden screens: they must cost as little as can be, and their labels no layout.
    if (object.IsDying() || (IsFlatOnScreen(object) && object.InParents<UiRoot>())) return;
    Placement placement = Placement::Of(object);
    if (placement.alpha == 0 || !placement.Shows(object, widget.Area())) return;

    placement.order.depth = widget.Depth();
    placement.order.age = widget.CreationOrder();
    visible.push_back({&widget, placement});
}

}  // namespace engine
