#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/scene/eTypeLuckyGift.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// One reward on the result screen: a number, and to its right an icon.
class EndBattleItemAlignment : public Component {
public:
    Ref<Label> number;
    Ref<Sprite> icon;
    Ref<Sprite> icon_extra;  ///< the skin that pieces belong to; none in the row of drops
    float spacesize = 5;     ///< between number and icon

    /// Puts the icon beside the number as that stands now, and gives the item's width.
    float Align(eTypeLuckyGift typeGift, int value);
    float GetTotalSize() const { return totalsize; }

    static void Describe(ClassList<EndBattleItemAlignment>& it);

private:
    float totalsize = 0;
};

}  // namespace game
