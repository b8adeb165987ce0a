#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

/// Lets one to four dots grow behind the text that a waiting label has at its start. Nothing carries it.
class TextAnim : public Component {
public:
    Ref<Label> label;  ///< when none, that of its own object

    static void Describe(ClassList<TextAnim>& it);

private:
    void OnStart() override;
    void OnFixedStep() override;

    std::string originalText;
    std::size_t counter = 0;
};

}  // namespace game
