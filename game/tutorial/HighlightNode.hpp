#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Widget;
}  // namespace engine

namespace game {

class SplineRenderer;

/// A frame with an arrow and a text that points the player to one thing on the screen. A touch on it goes to that.
class HighlightNode : public Component {
public:
    enum class HighlightDirection { Top, Bottom, Left, Right };

    Ref<SplineRenderer> highlight;
    Ref<Widget> btncollier;  ///< lies over the target and takes its touch
    Ref<Widget> arrow;
    Ref<Label> text;
    Ref<Widget> textbg;
    Ref<SceneObject> curtarget;

    /// Arrow and text stand below the target, whatever the direction.
    void Show(Ref<SceneObject> target, const Vec3& size, HighlightDirection direction, std::string_view caption);
    void Hide();
    void OnNodeClick();

    static void Describe(ClassList<HighlightNode>& it);

private:
    Routine PassClickOn();
};

}  // namespace game
