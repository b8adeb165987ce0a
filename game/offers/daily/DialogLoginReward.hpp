#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class DialogSkinPack;

/// The reward for starting the game during a live event, once for each profile. In an event of crates it goes on to
/// offer the event's skins.
class DialogLoginReward : public Component {
public:
    void ShowMe();
    /// Gives nothing: the reward can be taken later.
    void HideMe();
    void BtnOKClick();
    void RebuildSkinPacks();

    static void Describe(ClassList<DialogLoginReward>& it);

private:
    static void ClaimRewards();

    Ref<Label> title, moneyAmount;
    Ref<SceneObject> Dialog_Reward;
    Ref<DialogSkinPack> Dialog_SkinPack;  ///< none after it has closed, for it destroys itself
};

}  // namespace game
