#pragma once

#include "engine/core/ClassList.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {

/// A tap on its control, while the first game stands at this step, allows that step's hint. Nothing carries it.
class TutorialAssistCanShow : public Component {
public:
    int id = 0;

    void OnClick() {
        if (Profile().tutorialStep == id) ZTutorialManager::AddTutoAssistShow(id);
    }

    static void Describe(ClassList<TutorialAssistCanShow>& it) {
        FIELDS(id);
        METHODS(OnClick);
    }
};

}  // namespace game
