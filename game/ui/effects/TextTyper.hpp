#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

/// Types a text into the label of its object, on real time and at most one character a frame.
class TextTyper : public Component {
public:
    /// Does nothing without a label or a text. With a speed of 0 or less the text stands there at once.
    void StartTyper(std::string_view str, int charpersec);
    bool isTyping() const { return curIndex < length; }

private:
    void OnFrame() override;

    Ref<Label> text;
    std::string orgString;
    int length = 0;  ///< in characters
    int curIndex = 0;
    int charPerSec = 10;
    double lastTimeUpdate = 0;  ///< the real time after which the next character is due
};

}  // namespace game
