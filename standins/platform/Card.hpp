#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/services/Services.hpp"
#include "standins/Content.hpp"

namespace standins {

/// What a stand-in shows to the player, where a phone would show a sheet of its own: above all of the game's screens,
/// across scene loads, and in real time. Scripts press "NAME/Accept" and "NAME/Decline".
///
/// Its buttons, its countdown and the back key end it. While it is closed it costs nothing.
class Card : public Service {
public:
    struct Question {
        std::string name;  ///< of its root object
        std::string title;
        std::string text;
        std::string accept;   ///< on the button that says yes; empty for no such button
        std::string decline;  ///< on the button that says no
        int seconds = 0;      ///< after which the answer is yes; 0 for never
        /// A strip at the screen's top that leaves touches and the back key to the game. It goes with its scene: the
        /// player has moved on without objecting, so the answer is yes.
        bool isBanner = false;
    };

    /// Whoever asks while it is open hears the answer to the question that it shows.
    void Ask(const Question& question, Handler<bool> answered);
    bool IsOpen() const { return static_cast<bool>(root); }

private:
    void Open(const Question& question);
    void OnAccept() { pressed = true; }
    void OnDecline() { pressed = false; }
    void Step();
    void ShowCountdown() const;
    void Close(bool isAccepted);

    Ref<SceneObject> root;
    Question shown;
    int framesLeft = 0;
    std::optional<bool> pressed;  ///< the answer of the button that was pressed
    std::vector<Handler<bool>> listeners;
};

}  // namespace standins
