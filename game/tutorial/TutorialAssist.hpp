#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Points at its control from a step of the first game on, once `ZTutorialManager::AddTutoAssistShow` has allowed that.
/// The hint stays for as long as the control does. Nothing carries it.
class TutorialAssist : public Component {
public:
    int tutoStepShow = 0;
    float posZ = -2.9f;
    Ref<SceneObject> goAssist;  ///< the hint; none until it shows

    static void Describe(ClassList<TutorialAssist>& it);

private:
    void OnFrame() override;
    void OnDisable() override;

    bool IsDue() const;
};

}  // namespace game
