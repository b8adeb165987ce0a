#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class TweenScale;
}  // namespace engine

namespace game {

struct ConfigLazyEventBossChallengeRewardRecord;

/// A reward on the boss challenge's bar: grey until its score is reached, then it beats until it is claimed.
class FrankensteinRewardItem : public Component {
public:
    void SetData(Row<ConfigLazyEventBossChallengeRewardRecord> reward);
    void UpdateStatus();
    /// Grants the reward once it is due. A tap on the glove always shows that, too.
    void ClaimReward();

    static void Describe(ClassList<FrankensteinRewardItem>& it);

private:
    bool IsGlove() const;
    bool IsReached() const;
    bool IsClaimed() const;
    void ShowIcon();
    void Tint(const Colour& colour);

    Ref<Label> lbScore, lbNumber;
    Ref<SceneObject> goCheck;
    Ref<Sprite> itemBG, itemBG1, itemBG2;  ///< the last two are the frame of the glove
    Ref<Sprite> itemIcon;
    Ref<TweenScale> tweenscale;

    Row<ConfigLazyEventBossChallengeRewardRecord> record;
};

}  // namespace game
