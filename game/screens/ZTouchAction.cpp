#include "game/screens/ZTouchAction.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"

namespace game {

void ZTouchAction::Describe(ClassList<ZTouchAction>& it) {
    FIELDS(txt);
    METHODS(OnTouch);
}

void ZTouchAction::OnStart() {
    // Once it is switched off, `instance` would no longer find it.
    instance();
    Hide();
}

void ZTouchAction::Show(std::string_view text, Handler<> onTap) {
    Object().SetLocalPosition(showPos);
    txt->SetText(text);
    action = std::move(onTap);
    Object().SetTreeOn(true);
}

void ZTouchAction::Hide() {
    Object().SetLocalPosition(hidePos);
    Object().SetTreeOn(false);
}

void ZTouchAction::OnTouch() {
    if (!action) return;
    Hide();
    // A copy, since the action may show the next hint.
    const Handler<> tapped = action;
    tapped();
}

}  // namespace game
