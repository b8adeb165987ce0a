#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace game {

/// A main quest in the list of the battle's pause screen. It only shows.
class GuiQuestItemSimple : public Component {
public:
    void SetInfo(int questId);

    static void Describe(ClassList<GuiQuestItemSimple>& it);

private:
    Ref<Label> lbDes, lbprogress;
    Ref<SceneObject> goFinished;
    Ref<Slider> Progress;
    float lastValue = 0;  ///< the progress that it showed before
};

}  // namespace game
