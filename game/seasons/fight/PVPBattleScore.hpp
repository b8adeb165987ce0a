#pragma once

#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Grid;
class Template;
}  // namespace engine

namespace game {

class BattlePlayer;
class PVPBattleScoreItem;

/// All fighters of the arena by their score. It keeps itself up to date while it is active.
class PVPBattleScore : public Component {
public:
    /// Also tells the local player's fighter its place, which stays until the next call.
    /// `isKillerMarked` marks who last killed the player.
    void Show(const std::vector<Ref<BattlePlayer>>& fighters, bool isKillerMarked);
    /// For each fixed step. Writes only what has changed.
    void Refresh();

    /// The highest first. Of two with equal scores, either may come first.
    static void SortListPlayerByScore(std::vector<Ref<BattlePlayer>>& list);

    static void Describe(ClassList<PVPBattleScore>& it);

private:
    void OnFixedStep() override { Refresh(); }

    Held<Template> rowTemplate;
    Ref<Grid> grid;
    std::vector<Ref<PVPBattleScoreItem>> Items;
    std::vector<Ref<BattlePlayer>> players;
    bool isHighLight = false;
};

}  // namespace game
