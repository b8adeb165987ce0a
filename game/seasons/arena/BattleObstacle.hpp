#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/zombies/StateMachine.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"

namespace game {

class BattlePlayer;
class PvPBattleBox;

/// A cover of the arena. Fighters stand at its object's place; its first child is the intact look, and a second one
/// the broken look. It breaks under fire if it has several surfaces, which changes nothing but that look.
class BattleObstacle : public Component {
public:
    enum State { STATE_NORMAL, STATE_BROKEN };

    int Hp = 200;                            ///< the hits that it takes
    std::vector<Ref<BattleObstacle>> links;  ///< the covers to which one can run from here

    bool isBrokable = false;
    Ref<BattlePlayer> hidingPlayer;  ///< who holds it: is there, or on the way; none while it is free
    bool isBattleBoxVisible = false;
    Ref<PvPBattleBox> battleBox;  ///< none before its start

    /// Links the covers that this one names back to it.
    void Generate2DirLinks();
    bool isBroken() const { return sm.IsCurrentState(STATE_BROKEN); }
    void OnBulletHit(Vec3 point);
    /// Where a fighter stands here, and how far the player can look.
    Row<ConfigPlayerPositionRecord> GetPlayerMovingRecord();

    static void Describe(ClassList<BattleObstacle>& it);

private:
    void OnStart() override;
    void PutBattleBox();
    void StateNormal(StateMachine::Phase phase);
    void StateBroken(StateMachine::Phase phase);
    void ShowLook(bool isIntact);

    std::optional<ConfigPlayerPositionRecord> rec;
    StateMachine sm;
};

}  // namespace game
