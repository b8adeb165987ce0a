#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class BattleObstacle;
class BattlePlayer;
enum class eTypeGiftReward;

/// The box on a cover. Whoever runs there gets what is in it; the cover knows whether it is shown.
class PvPBattleBox : public Component {
public:
    Ref<BattleObstacle> crtObstacleInst;  ///< the cover that carries it

    void SetBattleObstacle(Ref<BattleObstacle> obstacle) { crtObstacleInst = obstacle; }
    void ReSpawn();
    /// Takes the box away and, with `isClaimRewards`, gives the fighter what is in it. `isNotify` shows what that is.
    void OnPlayerClaimBox(BattlePlayer& player, bool isClaimRewards, bool isNotify);

    /// Draws what a box holds: grenades, an aid kit or medals.
    static eTypeGiftReward GetGift();

    static void Describe(ClassList<PvPBattleBox>&) {}

private:
    void Show(bool isShown);
};

}  // namespace game
