#pragma once

#include "game/ui/GuiController.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class GunPicture;

/// Puts a gun on sale for an hour, and leads to the shop that sells it or to its trial.
class SaleUI : public Component {
public:
    /// A gun that is on sale already keeps its time, and is not shown again.
    void ShowSale(int gunId, bool offersTrial);
    void Hide();

    void BtnShopClick();
    void BtnTryClick();
    /// Asks first, for leaving ends the sale.
    void BtnCloseSlick();

    static void Describe(ClassList<SaleUI>& it);

private:
    void DropSale();

    Ref<GunPicture> iconGun;
    Ref<Label> namegun, remainTime, price, priceOld, percent;
    Ref<SceneObject> iconGameMoneyOld, iconPayMoneyOld, btnTry;
};

/// Shown with the gun's id, and whether it may be tried.
class SaleUIController : public GuiController {
public:
    Ref<SaleUI> saleUI;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override { saleUI->ShowSale(params.at(0).ToInt(), params.at(1).ToBool()); }
};

}  // namespace game
