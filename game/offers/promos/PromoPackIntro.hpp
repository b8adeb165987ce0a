#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// Tells the player, once, that the starter pack is on sale, and leads to the bank. It comes through the popup queue.
class PromoPackIntro : public Component {
public:
    /// Also saves the profile, which says by now that the player has been told.
    void Show();
    void Hide();

    void Close_OnClick() { Hide(); }
    void Packages_OnClick();

    static void Describe(ClassList<PromoPackIntro>& it);

private:
    void ComputeUI34();

    Ref<Label> MainText;
    Ref<SceneObject> ppi_Content;
};

}  // namespace game
