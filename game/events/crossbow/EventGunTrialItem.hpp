#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/MiniEventInfo.hpp"
#include "game/events/crossbow/EventGunTrialRewardEnum.hpp"

namespace engine {
class Grid;
class Label;
}  // namespace engine

namespace game {

struct ConfigEventGunTrialItemRequiredRecord;
struct ConfigEventGunTrialRewardsRecord;

/// One milestone of a crossbow week: the tokens that it takes, what it gives, and the button that claims that.
class EventGunTrialItem : public Component {
public:
    int curRewardIndex = -1;  ///< its number in the list, which scrolls to the highest that can be claimed
    bool isClaimed = false;

    void SetData(int num, Row<ConfigEventGunTrialItemRequiredRecord> rank);
    /// Shows again whether it can be claimed.
    void UpdateRewardData() { UpdateBtnClaim(); }

    bool IsRewardAvailable() const;
    void OnClaimClick();

    // How a kind is shown: the position of its icon in `rewards`, and its amount. Unbreakable armour has no amount.
    static std::size_t GetRewardIndex(EventGunTrialRewardEnum kind);
    static std::string GetRewardNumber(const ConfigEventGunTrialRewardsRecord& reward);

    static void Describe(ClassList<EventGunTrialItem>& it);

private:
    void UpdateBtnClaim();
    void UpdateReward();
    void ShowElement(const ConfigEventGunTrialRewardsRecord& reward);

    Row<ConfigEventGunTrialItemRequiredRecord> RankRecord;

    Ref<Label> lbTokenRequest;
    std::vector<Ref<SceneObject>> rewards;  ///< the icons, each with a label "Number"
    Ref<Grid> rewardGrid;
    Ref<SceneObject> btnClaim, btnClaim_Dis, claimed;
};

}  // namespace game
