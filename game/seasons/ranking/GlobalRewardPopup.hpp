#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace engine {
class Label;
}

namespace game {

class GunPicture;
class RankingReward;
struct ConfigGlobalRankingRewardRecord;
struct ItemConfig;

/// Pays the player's final rank in a season that has ended, then introduces the next one by its first prize. The region
/// map holds one for each season, and opens it through the popup queue.
class GlobalRewardPopup : public Component {
public:
    enum class POPUP_TYPE { CLAIM_REWARDS, INTRODUCE_REWARDS };
    POPUP_TYPE pType = POPUP_TYPE::CLAIM_REWARDS;  ///< set it before `Show`

    /// For `WorldOps` or `PvP`. With nothing to claim or to introduce it closes at once, and the queue goes on.
    void Show(RegionMissionType season);
    /// An ended season whose rank was known is settled by it: its reward will not come again.
    void Hide();

    void Collect_OnClick();
    void OnClick_Close() { Hide(); }
    void OnClick_GoToWOps();

    static void Describe(ClassList<GlobalRewardPopup>& it);

private:
    void OnFrame() override;

    void ShowClaim();
    void ShowIntro();
    void ShowButtons(bool isClaim) const;
    void ShowContent(bool isReady) const;
    void ShowRow();
    void ActiveIntroAfterClaimRewards();
    void GetReward(const ConfigGlobalRankingRewardRecord& record) const;

    bool IsFinalRankAwaited() const;
    Row<ItemConfig> GunOfRow() const;

    Ref<Label> Title, YourRank, GunName;
    Ref<SceneObject> Gun;  ///< off for a rank without one
    Ref<GunPicture> GunImage;
    Ref<RankingReward> Items;
    Ref<SceneObject> MainContent, WaitingPopup;  ///< at most one of the two is on
    Ref<SceneObject> btnClaimRewards, btnClose, btnGoToWOps;

    RegionMissionType regionMissionType = RegionMissionType::None;
    Row<ConfigGlobalRankingRewardRecord> rankingRecord;  ///< the row on display; none once it was paid
};

}  // namespace game
