#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class TextInput;
}

namespace game {

/// The dialog in which the player writes to the makers. `ZSystem::OpenNativeFeedback` queues it.
class GuiFeedBack : public Component {
public:
    Ref<TextInput> fbInput;
    Ref<TextInput> emailInput;  ///< may stay empty

    void ShowFeedbackPopup() { Object().SetOn(true); }

    /// Sends the message and closes, without waiting for the answer. An empty message stays open.
    void OnBtnYes();
    void OnBtnNo();

    static void Describe(ClassList<GuiFeedBack>& it);
};

}  // namespace game
