#pragma once

#include "engine/core/Row.hpp"
#include "game/ui/GuiController.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct PackConfig;

/// Hands out the day's share of a pack that pays gold or cash over several days.
class DialogDailyPack : public Component {
public:
    /// Frees the popup queue at once when that store product has no share to give.
    void ShowMe(int paymentIdx);
    void HideMe();
    void BtnAcceptClick();

    static void Describe(ClassList<DialogDailyPack>& it);

private:
    void ShowPlaceOfShare(int left, int total);

    Ref<Label> lbReceived, lbDayItem, lbAmount;
    Ref<Sprite> icon;
    Row<PackConfig> curConfig;  ///< of the share on show; none once it is taken
};

/// Shown with the index of the pack's store product.
class DialogDailyPackController : public GuiController {
public:
    Ref<DialogDailyPack> dialogDailyPack;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override { dialogDailyPack->ShowMe(params.at(0).ToInt()); }
    void Hide(const Values& params) override;
};

}  // namespace game
