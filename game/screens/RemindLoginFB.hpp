#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// Reminds a player of the social network's log-in, a few times in the life of a profile.
class RemindLoginFB : public Component {
public:
    Ref<Label> LabelTittle, LabelDesc1, LabelDesc2;
    Ref<SceneObject> popup, npcGirl;  ///< fitted to a narrow screen by `ManualScale`

    /// Whether a reminder is due. If so, the profile notes when.
    static bool IsShowRemindFB();
    void Show();
    void hide();

    void OnBtnYes();
    void OnBtnNo() { hide(); }

    static void Describe(ClassList<RemindLoginFB>& it);
};

}  // namespace game
