#pragma once

#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/seasons/tiers/TierLadder.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class ScrollView;
class Sprite;
class Template;
}  // namespace engine

namespace game {

class TierRankingItem;

/// A season's personal ladder, as a tab of its screen: the tier that the player works toward, and below it all of them.
/// Tiers are claimed in `TierRankingRewardPopup`, so its own button stays hidden.
class PersonalTierRankingUI : public Component {
public:
    /// Makes the rows anew only when the season has another ladder.
    void Init(RegionMissionType season);
    void UpdateCurTierInfo();
    void OnClaimClick();

    static void Describe(ClassList<PersonalTierRankingUI>& it);

private:
    static constexpr int RowsAbove = 2, RowsShown = 16;

    void OnFrame() override;

    void InstanceMoreTierTemplate();
    void UpdateCurTier();
    void UpdateCurTierProgress();
    void UpdateBtnClaimStatus();
    void ShowButton(std::string_view text, bool isEnabled);
    /// Switches the rows near the view on, and all others off.
    void ShowRowsFrom(int first);

    Ref<TierRankingItem> curTier;
    Ref<Sprite> tierProgress;
    Ref<Label> curTierScore, lbClaim;
    Ref<Button> btnClaim;
    Ref<Grid> grid;
    Ref<ScrollView> view;
    Held<Template> rowTemplate;

    std::vector<Ref<TierRankingItem>> listtier;
    TierLadder ladder{RegionMissionType::None};
    int shownEdition = 0;
    int curshowminindex = 0;
};

}  // namespace game
