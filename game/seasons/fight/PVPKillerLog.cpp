/*
 * Keeps a fixed set of lines and moves them between a free list and a shown list. Each kill lifts
 * the shown lines, takes one line and fills it as the newest; a line that has faded comes back
 * through `Despawn`.
 */
#include "game/seasons/fight/PVPKillerLog.hpp"

#include "engine/core/ClassList.hpp"
#include "game/loading/LoadingManager.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/fight/PVPKillerLogItem.hpp"

namespace game {

void PVPKillerLog::Describe(ClassList<PVPKillerLog>& it) { FIELDS(pools); }

void PVPKillerLog::OnCreate() {
    for (const Ref<PVPKillerLogItem> line : pools) line->Object().SetOn(false);
    // The log outlives the arena, whose last lines have no place on the map.
    LoadingManager::instance()->LoadingSceneEnd.Add(this, &PVPKillerLog::Clear);
}

// Ends because `Despawn` takes the line out of `actives`.
void PVPKillerLog::Clear() {
    while (!actives.empty()) Despawn(*actives.front());
}

void PVPKillerLog::ShowPVPKiller(const BattlePlayer& killer, const BattlePlayer& dead, int gunid) {
    // With three lines shown, the oldest goes to place 3 and the latest to place 1, which frees
    // place 0 for the new one.
    for (std::size_t line = 0; line < actives.size(); ++line)
        actives[line]->MoveUp(static_cast<int>(actives.size() - line));

    const Ref<PVPKillerLogItem> newest = GetTemplate();
    newest->Object().SetOn(true);
    actives.push_back(newest);
    newest->Show(killer, dead, gunid);
    if (dead.controller) nameKiller = killer.aliasName;
}

Ref<PVPKillerLogItem> PVPKillerLog::GetTemplate() {
    // A reference, so that the line leaves the list it came from; the caller then adds it to
    // `actives`. The template needs at least one line.
    std::vector<Ref<PVPKillerLogItem>>& from = pools.empty() ? actives : pools;
    const Ref<PVPKillerLogItem> line = from.front();
    from.erase(from.begin());
    return line;
}

void PVPKillerLog::Despawn(PVPKillerLogItem& line) {
    line.Object().SetOn(false);
    std::erase(actives, Ref(line));
    pools.push_back(line);
}

}  // namespace game
