#pragma once

#include <optional>
#include <vector>

#include "game/offers/guns/OneTimeOffer.hpp"
#include "game/ui/GuiController.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;
class GunStatRows;

/// Offers a gun or a loot box at a discount, once. A bought gun stays on show, to be equipped; a bought box opens.
class RecommendGunPopup : public Component {
public:
    /// The first value is the kind, and the rest depends on it. With nothing to show it frees the popup queue.
    ///
    ///     GUN_RECOMMEND        mission, kind of mission, region
    ///     GUN_TRIAL_SALE_OFF   gun, mission, kind of mission, region
    ///     GUN_RECOMMEND_WO     mission, kind of mission, region, Row<WorldOpsDifficulty>
    ///     BOX_RECOMMEND_WO     discount in percent
    void Show(const Values& params);
    /// Ends the offer.
    void Hide();

    void Buy_OnClick();
    void Equip_OnClick();
    void Cancel_OnClick();

    static void Describe(ClassList<RecommendGunPopup>& it);

private:
    void ShowGunRecommend(int mission);
    void ShowGunTrialOffer(int gunId, int mission);
    void ShowGunRecommendWO(const std::string& nextDifficulty);
    void ShowBoxRecommendWO(int percentOff);
    /// Answers false, and has closed, when there is none.
    bool Present(const std::optional<OneTimeOffer>& found);
    void ShowGun(const ItemConfig& gun);
    void ShowBox(const KLootBox& box);
    void RefreshGun();

    void Purchase();
    void HandOverGun();
    void OpenBoughtBox();
    void Decline();

    Ref<Label> title, saleOffRate;
    Ref<Label> fakePrice, realPrice;  ///< the first is struck through
    Ref<SceneObject> goldIcon, cashIcon, buyBtn, equipBtn;

    Ref<SceneObject> gunInfoObject;
    Ref<GunPicture> gun3dRoot;
    Ref<SceneObject> iconDownloading, iconDownloadFail;
    Ref<Label> gunName, gunRegion, gunInfos;
    Ref<GunStatRows> gunStats;

    Ref<SceneObject> boxInfoObject;
    Ref<Sprite> chestIcon;
    Ref<Label> chestName, chestInfo1;
    Ref<SceneObject> chestEffect;  ///< its children are the sprites of the effect

    SaleOffGunType saleofftype = SaleOffGunType::GUN_RECOMMEND;
    OneTimeOffer offer;
    int missionId = 0;  ///< selected again when the gun is equipped
};

/// Passes its values on to `RecommendGunPopup::Show`.
class RecommendGunController : public GuiController {
public:
    Ref<RecommendGunPopup> recommandGunPopup;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override { recommandGunPopup->Show(params); }
    void Hide(const Values& params) override;
};

}  // namespace game
