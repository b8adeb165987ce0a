#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/shop/mods/ModInventory.hpp"

namespace engine {
class Button;
class Label;
class Slider;
class Sprite;
}  // namespace engine

namespace game {

/// Asks how many of a stack the player trades.
class ModExchangePopup : public Component {
public:
    void Show(const ModInventory& stack);
    void Hide();
    void ChooseModAmountChange();
    void OnClickSelectAll();
    void OnTradeClick();

    static void Describe(ClassList<ModExchangePopup>& it);

private:
    void UpdateSlideAmoutChoose();

    Ref<Label> modname, modlevel, modnum, point, modtrade;
    Ref<Sprite> modicon;
    Ref<Slider> amoutselect;
    Ref<Button> btnTrade;
    ModInventory modInventory;  ///< a copy of the stack shown
    int numtrade = 0;
};

}  // namespace game
