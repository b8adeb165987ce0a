#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// One thing that the next rank brings, in the quest screen.
class UnlockItemControl : public Component {
public:
    void ShowGun(std::string_view picture);
    void ShowBoost(std::string_view picture, int amount, std::string_view caption);
    void ShowpMoney(std::string_view picture, int amount);
    void ShowpArmor();

    static void Describe(ClassList<UnlockItemControl>& it);

private:
    void ShowLarge(std::string_view picture, std::string_view caption);
    void ShowItem(std::string_view picture, int amount, std::string_view caption, std::string_view times);

    Ref<Sprite> iconGun;   ///< a gun or the armour
    Ref<Sprite> iconItem;  ///< a boost or money
    Ref<Label> lbNum, lbInfo;
    Ref<Label> lbX;  ///< the "x" before a number of things
};

}  // namespace game
