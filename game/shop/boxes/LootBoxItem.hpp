#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/shop/boxes/BoxViews.hpp"

namespace engine {
class Button;
class Grid;
}  // namespace engine

namespace game {

class GunPicture;

/// The card of one kind of box in the loot-box shop, with up to three ways to get it: a video, gold and money.
class LootBoxItem : public Component {
public:
    Row<KLootBox> lootBoxRecord;

    void Init(Row<KLootBox> kLootBox);

    /// A tap on the card takes the cheapest way that is open.
    void Chest_Onclick();
    void WatchAds_OnClick();
    void BuyByGold_OnClick();
    void BuyByCash_OnClick();

    static void Describe(ClassList<LootBoxItem>& it);

private:
    void OnFrame() override;
    void ShowLooks(const KLootBox& box);
    void ShowPrices(const KLootBox& box);
    void ShowFreeBox(const KLootBox& box);
    void ShowSureRewards(const KLootBox& box);

    Ref<Sprite> ChestBG, ChestIcon;
    Ref<SceneObject> ChestEffect;
    Ref<Sprite> ChestEffect1, ChestEffect2;
    Ref<Label> ChestName, ModAmount, ModRate;

    Ref<Grid> PriceList;
    Ref<SceneObject> Price_Ads, Price_Gold, Price_Cash;
    Ref<Button> BtnWatchAds;
    Ref<Label> NumOfreePerDay, AdsText, GoldPrice, CashPrice;

    Ref<SceneObject> DroneObj, GunObj;
    Ref<SceneObject> ModInfo2;  ///< stands in the place of the sure gun
    Ref<Sprite> DroneIcon;
    Ref<GunPicture> GunIcon;
    Ref<Label> GetGunInfo, GetGunCounter;

    ShownSecond shownSecond;
};

}  // namespace game
