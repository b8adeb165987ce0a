#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

/// Tells the player that the first rifle was fully upgraded for nothing: first in words, then with the gun, which the
/// last tap puts into the first slot.
class FullyUpgradeGun : public Component {
public:
    enum class State { Talk, Gun };

    void Show();
    void OnDialogClick();

    static void Describe(ClassList<FullyUpgradeGun>& it);

private:
    void Enter(State next);

    State state = State::Talk;
    Ref<SceneObject> goTalk, goGun;
    Ref<Label> lbTextBtn;
};

}  // namespace game
