#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Button;
class Label;
class Slider;
class Sprite;
}  // namespace engine

namespace game {

class DroneReceivePopup;
class ModExchangePopup;
class ModGrid;

/// The screen on which limited-time mods become trade points, and trade points a drone.
class ModExchange : public Component {
public:
    Ref<ModExchangePopup> exchangeconfirm;

    void Show();
    void Hide();
    void RefreshListMod();
    void UpdateProgress();
    void OnClaimClick();
    /// After a trade.
    void ModInventoryChange();

    static void Describe(ClassList<ModExchange>& it);

private:
    void ShowDroneOnOffer();

    Ref<Label> title, droneName, lbprogress;
    Ref<Sprite> droneicon;
    Ref<ModGrid> gridmods;
    Ref<Slider> exchangeprogress;
    Ref<Button> btnClaim;
    Ref<DroneReceivePopup> dronereceivepopup;
    bool haveexchange = false;  ///< since the screen opened
};

}  // namespace game
