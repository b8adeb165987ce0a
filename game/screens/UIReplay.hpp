#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A developer's panel whose "OKBtn" starts the running battle anew in the same scene.
class UIReplay : public Component {
public:
    void Show() { Object().SetTreeOn(true); }
    void OnClick();

    static void Describe(ClassList<UIReplay>& it);
};

}  // namespace game
