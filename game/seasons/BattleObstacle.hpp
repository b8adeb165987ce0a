#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class BattlePlayer;

/// The box on a cover that a combatant can claim.
class PvPBattleBox : public Component {
public:
    void ReSpawn() { PENDING("shows the box on its cover again"); }

    static void Describe(ClassList<PvPBattleBox>&) {}
};

/// A cover of the PvP arena.
class BattleObstacle : public Component {
public:
    Ref<BattlePlayer> hidingPlayer;          ///< none while it is free
    std::vector<Ref<BattleObstacle>> links;  ///< the covers to which one can run from here
    Ref<PvPBattleBox> battleBox;
    bool isBattleBoxVisible = false;

    void Generate2DirLinks() { PENDING("links the neighbouring covers back to this one"); }

    static void Describe(ClassList<BattleObstacle>&) {}
};

/// Stands on the arena's object "PVP_Obstacle".
class PVPObstacleMng : public Component {
public:
    Ref<SceneObject> obj;  ///< holds the covers; none until `Init`

    void Init() { PENDING("loads the layout of the covers"); }

    static void Describe(ClassList<PVPObstacleMng>&) {}
};

}  // namespace game
