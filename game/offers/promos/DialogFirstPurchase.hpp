#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TweenScale;
}  // namespace engine

namespace game {

class GunPicture;
struct FirstPurchaseItemRecord;
struct PromoPack;

/// Advertises the bonus of the first purchase. What it shows becomes `ZSystem::firstPurchasePack`, so a player who has
/// not seen it gets none. It does not go through the popup queue.
class DialogFirstPurchase : public Component {
public:
    /// With true it has only an OK button; else it leads to the bank.
    void ShowMe(const Values& params);
    void HideMe();

    void BtnOKClick() { BtnCancelClick(); }
    void BtnCancelClick();
    void BtnBuyNowClick();

    /// -1 when no gun has this picture name.
    static int GetGunID(std::string_view picName);

    static void Describe(ClassList<DialogFirstPurchase>& it);

private:
    void OnStart() override;
    void AddGun(std::size_t cell, const FirstPurchaseItemRecord& row, PromoPack& bonus);
    void AddSupply(std::size_t cell, const FirstPurchaseItemRecord& row, PromoPack& bonus);

    Ref<TweenScale> tweenScale;
    Ref<SceneObject> btnOK, btnBuyNow, btnCancel;

    // One of each for a cell, which is the sprite's parent. A gun's model takes the place of the sprite.
    std::vector<Ref<Sprite>> itemsSprite;
    std::vector<Ref<GunPicture>> itemsGun;
    std::vector<Ref<Label>> itemsAmount;
};

}  // namespace game
