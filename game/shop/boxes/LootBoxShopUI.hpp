#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/SubMapState.hpp"

namespace engine {
class Grid;
class ScrollView;
class Widget;
}  // namespace engine

namespace game {

class LootBoxItem;

/// The screen that sells loot boxes: a card for each kind. What is bought here opens at once, and takes no slot.
class LootBoxShopUI : public Component {
public:
    static void Show();
    void Hide();
    void Back_OnClick() { Hide(); }

    /// Makes the cards anew: those of a running event, then the ordinary ones.
    void Init();

    // Each fills the cards again whose free box, sure drone or sure gun may have changed.
    void RefreshFreeBoxTime();
    void RefreshDroneBoxInfo();
    void RefreshForceGetGunInfo();

    static void Describe(ClassList<LootBoxShopUI>& it);

private:
    void OnEnable() override;
    void OnLateFrame() override;
    void ShowInfoText();

    Ref<Grid> lootBoxList;
    Held<Template> lootBoxItem_Template;
    Ref<ScrollView> scrollView;
    Ref<Widget> room;            ///< the cards are seen across its width
    Ref<SceneObject> infoText1;  ///< shown while a box can still give its sure drone
    Ref<SceneObject> infoText2;  ///< shown otherwise

    std::vector<Ref<LootBoxItem>> cards;
    SubMapState saveSubState = SubMapState::MAP_STATE_NONE;
    bool needToResetScrollView = false;
};

}  // namespace game
