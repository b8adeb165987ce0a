#pragma once

#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// Shown in place of a screen that is still to come. Its button and the back key close it.
class StandInScreen : public Component {
public:
    /// What it stood in for until now counts as closed.
    void Show(std::string_view screenName, Handler<> whenClosed);
    /// Frees the popup queue, as the real screen would.
    void Close();

    static void Describe(ClassList<StandInScreen>& it);

private:
    void OnFrame() override;

    Ref<Label> title;
    Handler<> closed;
};

}  // namespace game
