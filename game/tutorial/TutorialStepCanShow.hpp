#pragma once

#include "engine/core/ClassList.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {

/// A tap on its control lets a part of the guide's talk come next. Nothing carries it.
class TutorialStepCanShow : public Component {
public:
    int idControlNPCNext = 0;

    void OnClick() { ZTutorialManager::AddIDNpcNext(idControlNPCNext); }

    static void Describe(ClassList<TutorialStepCanShow>& it) {
        FIELDS(idControlNPCNext);
        METHODS(OnClick);
    }
};

}  // namespace game
