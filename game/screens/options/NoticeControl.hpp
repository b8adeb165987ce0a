#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// A plain notice with a button that closes it; whoever opens it writes its text. `GuiManager::ShowNotice` makes it.
class NoticeControl : public Component {
public:
    Ref<Label> infolb;

    void ShowMe() { Object().SetTreeOn(true); }
    void OnCloseClick() { Object().SetTreeOn(false); }

    static void Describe(ClassList<NoticeControl>& it);
};

}  // namespace game
