#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class ScrollView;
class Sprite;
}  // namespace engine

namespace game {

class ControlShop;
class GunPicture;
struct ItemConfig;

/// The card of one gun in the shop's list.
class ControlItemShop : public Component {
public:
    Ref<ControlShop> controlShop;
    Row<ItemConfig> itemConfig;

    void SetDataView(Row<ItemConfig> gun, Ref<ScrollView> list);
    void Refresh();
    void ShowPrice();
    void OnClick();

    static void Describe(ClassList<ControlItemShop>& it);

private:
    void OnFrame() override;
    void ShowPicture();
    void ShowMarks();

    Ref<Label> gunName;
    Ref<GunPicture> pic;
    Ref<SceneObject> waitingObj, errorObj, downloadIcon;  ///< stand in for a model that is not at hand
    Ref<SceneObject> goLockIcon;
    Ref<Label> lbLevelUnlock;
    Ref<SceneObject> spEquipped, spOnwer, obSale, arrivedNotice, recommendNotice;
    Ref<Sprite> priceIcon;  ///< holds `price`
    Ref<Label> price;
    bool hasPicture = false;
};

}  // namespace game
