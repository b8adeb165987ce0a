#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TweenScale;
}  // namespace engine

namespace game {

class ControlInfoItemShop;

/// A bar of segments: those that a gun has, those that a level adds, and those that remain.
class CtrProgressItemShop : public Component {
public:
    Ref<ControlInfoItemShop> controlInfoItemShop;  ///< knows the width of a segment
    Ref<Sprite> backAll, backLine, backAdd2;       ///< as long as all segments
    Ref<Sprite> backBase, backAdd1;                ///< stretched by their tweens
    Ref<TweenScale> TweenScaleBase, TweenScaleAdd1;
    Ref<Label> numAdd;
    Ref<Sprite> backAdd;  ///< behind that number

    /// `beyond` are levels past the table's, which count as added.
    void SetValue(int base, int add, int remain, int beyond);

    static void Describe(ClassList<CtrProgressItemShop>& it);
};

}  // namespace game
