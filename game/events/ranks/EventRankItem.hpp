#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/LazyEventRewardEnum.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct ConfigLazyEvent2ItemRequiredRecord;
struct ConfigLazyEvent2RewardsRecord;

/// A rank on the rank event's screen: what it asks for, its rewards side by side, and the button that claims them.
/// Each kind of reward has a slot of its own.
class EventRankItem : public Component {
public:
    void SetData(Row<ConfigLazyEvent2ItemRequiredRecord> rank);
    int RankId() const;

    void UpdateBtnClaim();
    void UpdateReward();
    void OnClaimClick();

    // Taps on the picture of a reward.
    void OnSkinClick(int gunId, int skinIndex);
    void OnGloveClick(int handid);

    // Of a kind of reward: its slot, the room that this takes, and the number that it shows.
    static int GetRewardIndex(LazyEventRewardEnum kind);
    static int GetRewardSize(LazyEventRewardEnum kind);
    static std::string GetRewardNumber(const ConfigLazyEvent2RewardsRecord& reward);

    static void Describe(ClassList<EventRankItem>& it);

private:
    void ShowReward(const ConfigLazyEvent2RewardsRecord& reward, int& cursor);
    void UpdateRewardSkin(SceneObject& slot, int itemid, int skinid);
    void UpdateRewardGlove(SceneObject& slot, int itemid);
    void UpdateRewardGunPiece(SceneObject& slot, int itemid, int number);

    Ref<Label> lbRankName, lbItemRequired;
    std::vector<Ref<SceneObject>> rewards;
    Ref<Button> btnClaim;
    Ref<SceneObject> claimed;
    Ref<Sprite> tokenIcon;

    Row<ConfigLazyEvent2ItemRequiredRecord> RankRecord;
    std::vector<Row<ConfigLazyEvent2RewardsRecord>> RankReward;
};

}  // namespace game
