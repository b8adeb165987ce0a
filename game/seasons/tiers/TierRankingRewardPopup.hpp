#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace engine {
class Label;
}

namespace game {

class PersonalTierRankingUI;
class TierRewardRow;
struct PersonalTier;

/// Gives the player a tier of a season's personal ladder. It stands switched off in that season's screen, and comes
/// through the popup queue: one for each tier reached.
class TierRankingRewardPopup : public Component {
public:
    /// Queues the popup if a tier can be claimed. The season's screen calls it each time it opens.
    void CheckHaveNewTierReach(RegionMissionType season);

    void ShowTierReward(const PersonalTier& tier, RegionMissionType season);
    void OnClaimReward();

    static void Describe(ClassList<TierRankingRewardPopup>& it);

private:
    void OnDisable() override;
    void Open(RegionMissionType season);

    Ref<TierRewardRow> rewards;
    Ref<Label> lbInfo;
    Ref<PersonalTierRankingUI> ladderPanel;  ///< follows each claim; may be none
    RegionMissionType regionMissionType = RegionMissionType::None;
};

}  // namespace game
