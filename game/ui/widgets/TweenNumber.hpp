#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Tween;
}  // namespace engine

namespace game {

/// Counts the label of its object up from zero to the number that it shows, with a ticking sound, on game time. Nothing
/// carries it yet.
class TweenNumber : public Component {
public:
    float delay = 0;    ///< seconds before the count, in which the label is empty
    float dur = 0;      ///< seconds that the count takes
    int indexCode = 0;  ///< its place in the flags that `Play` is given

    /// `code` has one flag for each counter of a screen; '0' leaves this one out. Does nothing on an inactive object,
    /// nor unless the label holds plain digits: "1200" ends as "1,200", which is not counted again.
    void Play(std::string_view code);

    static void Describe(ClassList<TweenNumber>& it);

private:
    Routine CountAfterDelay();
    void ShowNumber(int number);

    Ref<Label> label;
    Ref<Tween> tweenNum;
    int curNum = 0;  ///< where the count ends
};

}  // namespace game
