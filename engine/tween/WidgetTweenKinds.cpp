/*
 * Writes the value between `from` and `to` at a given share to the object's local transform, its
 * panel or a widget. `Show` is where the base class hands that share over, and nothing here limits
 * it to 0..1.
 */
#include "engine/tween/WidgetTweenKinds.hpp"

#include "engine/ui/Panel.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {
namespace {

Ref<Widget> WidgetOf(const SceneObject& object) {
    const Ref<Widget> own = Widget::OnObject(object);
    return own ? own : object.Below<Widget>(Which::Any);
}

}  // namespace

void TweenPosition::Describe(ClassList<TweenPosition>& it) { FIELDS(from, to); }
void TweenPosition::Show(float share) { Object().SetLocalPosition(Mixed(from, to, share)); }

void TweenRotation::Describe(ClassList<TweenRotation>& it) { FIELDS(from, to); }
void TweenRotation::Show(float share) { Object().SetLocalEuler(Mixed(from, to, share)); }

void TweenScale::Describe(ClassList<TweenScale>& it) { FIELDS(from, to); }
void TweenScale::Show(float share) { Object().SetLocalScale(Mixed(from, to, share)); }

void TweenAlpha::Describe(ClassList<TweenAlpha>& it) { FIELDS(from, to); }

void TweenAlpha::Show(float share) {
    // A panel on the object itself goes first, and then no widget's alpha is touched. With neither
    // a panel nor a widget, nothing is written.
    if (const Ref<Panel> panel = Get<Panel>()) {
        panel->alpha = Mixed(from, to, share);
    } else if (const Ref<Widget> widget = WidgetOf(Object())) {
        widget->SetAlpha(Mixed(from, to, share));
    }
}

void TweenColour::Describe(ClassList<TweenColour>& it) { FIELDS(from, to); }

void TweenColour::Show(float share) {
    if (const Ref<Widget> widget = WidgetOf(Object())) widget->SetColour(Blend(from, to, share));
}

}  // namespace engine
