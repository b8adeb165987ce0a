#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/offers/luck/VideoGift.hpp"
#include "game/services/ads/AdsManager.hpp"

namespace engine {
class Label;
}

namespace game {

/// A popup of the world map that offers a gift for a video; the player claims it by picking one of three boxes, and
/// may then watch another. Its template is "Prefab/UI/GuiWatchVideo2".
class GuiWatchVideo2 : public Component {
public:
    enum class Type { Watch, ClaimAndWatch, Claim };

    Ref<SceneObject> _BaseDialog;
    Ref<SceneObject> groupYes;  ///< watch, or leave
    Ref<SceneObject> groupNo;   ///< leave
    Ref<Label> LabelYes, LabelNo, LabelTittle, labelDis;
    Ref<SceneObject> rewards, boxes;
    std::vector<Ref<SceneObject>> groupIcon;  ///< by `VideoGift::Kind`

    bool isStartGame = false;
    bool isShowWorldMapOffer = false;  ///< an offer was shown in this visit
    int numShowWorldMapOffer = 0;      ///< offers that were closed. Nothing reads it.
    int curNumAds = 0;                 ///< offers shown in this visit

    /// Queues it, if a video is to be had or a gift is to be claimed; else it ends a visit that had an offer.
    void WorldMapShow(Type type);
    void Hide();

    /// Whether this visit has room for another offer of that placement.
    bool IsLimitAdsInTime(AdsManager::MEDIATION_STATE state) const;

    /// One gold, or with luck two or three.
    static void GiveWorldMapFreeGold();

    static void Describe(ClassList<GuiWatchVideo2>& it);

private:
    void OnStart() override;

    bool CanOfferVideo() const;
    void Open(int videosWatched, Type type, int level);
    void Display(Type type);
    void EndVisit();

    void SetReward(Ref<SceneObject> box);
    void OnBtnYes();
    void OnBtnNo();
    void OnBtnYesOnly();
    void ClosePopup();

    std::optional<VideoGift> curReward;  ///< what a box holds; none once one was picked
    bool holdsQueue = false;
};

}  // namespace game
