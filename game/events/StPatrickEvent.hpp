#pragma once

#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/EventTimeLine.hpp"

namespace engine {
class Grid;
class Label;
class ScrollView;
class Sprite;
class Template;
}  // namespace engine

namespace game {

class ConfigLazyEvent2ItemRequired;
class EventRankItem;
class ItemGloveDetail;

/// The screen of a live event with ranks: the player's tokens, and a row for each rank with its rewards. Rows are
/// counted from 0; the first three hide until their ranks are unlocked. It stands in the screen shell.
class StPatrickEvent : public Component {
public:
    static constexpr int RowHeight = 96;
    static constexpr int TopRanks = 3;

    Ref<SceneObject> goSkinDetail;
    Ref<ItemGloveDetail> glovedetail;

    /// Opens the screen, and scrolls to a rank that can be claimed.
    static void ShowEvent();
    void Hide();

    void ShowInfo() { goInfo->SetOn(true); }
    void HideInfo() { goInfo->SetOn(false); }
    void ShowSkinDetail() { goSkinDetail->SetOn(true); }
    void HideSkinDetail() { goSkinDetail->SetOn(false); }
    /// The bank's packs.
    void GotoStoreForToken();

    static bool AreTopRanksUnlocked();
    void ShowTop3Rank();
    void HideTop3Rank();
    /// Starts to scroll to the last rank that can be claimed, unless one is on view.
    void CheckRollToReward();
    /// For the content's relay.
    void OnContentEnable();

    /// Gives it the event's own token, where the build uses the event's art.
    static void ShowTokenIcon(Sprite& icon);
    /// The rows on view in a list that has moved up by `y` and lacks its first `hidden` rows.
    static std::vector<int> CurIndexItemDisplay(int y, int hidden, int rows);

    static void Describe(ClassList<StPatrickEvent>& it);

private:
    void OnStart() override;
    void OnFrame() override;

    void Open();
    void InitRankReward();
    void UpdateRankReward();
    void UpdateInfo();
    void UpdatePumpkin();
    void AlignEventItem();
    void ForScreen3x4();
    void SwitchTopRanks(bool isShown);
    bool CanClaim(int row) const;
    int NextClaimIndex(int hidden) const;
    void RollToIndex(int index);
    void UpdateRollToReward();
    float ListPosition() const;

    Ref<SceneObject> goContent, goInfo, goEventItemAlign;
    Ref<Label> lbEventName, lbEventNameInfo, lbEventItem, lbEventTime, lbInfo;
    Ref<Sprite> background;
    Ref<Grid> rankGrid;
    Ref<ScrollView> rankPanel;
    Held<Template> RankTemplate;

    std::vector<Ref<EventRankItem>> rows;
    Row<ConfigLazyEvent2ItemRequired> shownRanks;  ///< the table that the rows were made from
    EventTimeLine timeLine;

    bool isUpdateRoll = false;
    int RollToY = 0;
    float RollSpeed = 1000;  ///< units a second; below 0 toward the beginning
};

/// Stands on the screen's content, which is switched on and off, and tells the screen when that shows again.
class StPatrickEventContent : public Component {
public:
    static void Describe(ClassList<StPatrickEventContent>&) {}

private:
    void OnEnable() override;
};

}  // namespace game
