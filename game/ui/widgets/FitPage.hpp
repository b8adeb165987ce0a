#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Panel;
class Widget;
}  // namespace engine

namespace game {

/// Fits a page with a list into a room: shrinks it to the width, and gives the list what height is left.
class FitPage : public Component {
public:
    Ref<Widget> room;            ///< the page stands in its middle
    Vec2 size{752, 420};         ///< of the page at scale 1, round its own origin
    float narrowWidth = 0;       ///< on a narrow screen, if the page itself becomes narrower there
    Ref<Panel> list;             ///< grows downward
    Ref<SceneObject> belowList;  ///< makes way; may be none

    static void Describe(ClassList<FitPage>& it);

private:
    void OnLateFrame() override;
    float WidthNow() const;

    float extraHeight = 0;  ///< that the list has at present
};

}  // namespace game
