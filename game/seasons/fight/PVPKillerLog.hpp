#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class BattlePlayer;
class PVPKillerLogItem;

/// Tells who killed whom in the arena. Newer lines push the older ones up, and each fades after a few seconds. There
/// are no more lines than its template has: then the oldest is used again.
class PVPKillerLog : public Component {
public:
    std::string nameKiller;  ///< who last killed the player; empty before that

    /// A `gunid` of -1 is a grenade.
    void ShowPVPKiller(const BattlePlayer& killer, const BattlePlayer& dead, int gunid);
    /// The line has faded.
    void Despawn(PVPKillerLogItem& line);

    static void Describe(ClassList<PVPKillerLog>& it);

private:
    void OnCreate() override;
    void Clear();
    Ref<PVPKillerLogItem> GetTemplate();

    std::vector<Ref<PVPKillerLogItem>> pools;    ///< the free lines: at first all
    std::vector<Ref<PVPKillerLogItem>> actives;  ///< those shown, the oldest first
};

}  // namespace game
