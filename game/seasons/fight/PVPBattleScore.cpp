#include "game/seasons/fight/PVPBattleScore.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Grid.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/fight/PVPBattleScoreItem.hpp"

namespace game {
namespace {

constexpr float RowsOfBoard = 11;

}  // namespace

void PVPBattleScore::Describe(ClassList<PVPBattleScore>& it) { FIELDS(rowTemplate, grid); }

void PVPBattleScore::Show(const std::vector<Ref<BattlePlayer>>& fighters, bool isKillerMarked) {
    players = fighters;
    isHighLight = isKillerMarked;
    while (Items.size() < players.size())
        Items.push_back(Scenes::Copy(rowTemplate, grid->Object())->Get<PVPBattleScoreItem>());
    for (std::size_t row = 0; row < Items.size(); ++row) Items[row]->Object().SetOn(row < players.size());
    grid->LayOut();
    // The downloaded rules may bring more.
    grid->Object().SetLocalScale(std::min(1.f, RowsOfBoard / static_cast<float>(players.size())));

    Refresh();
    for (std::size_t place = 0; place < players.size(); ++place)
        if (players[place]->controller) players[place]->rank = static_cast<int>(place) + 1;
}

void PVPBattleScore::Refresh() {
    SortListPlayerByScore(players);
    // Bots choose their grenades' targets from the top of the battle's list, so leading has its price.
    if (const Ref<Gameplay> battle = Gameplay::instance()) battle->GetBattlePlayers() = players;
    for (std::size_t place = 0; place < players.size(); ++place)
        Items[place]->SetInfo(*players[place], static_cast<int>(place), isHighLight);
}

/// Exchanges as they come: the order of equal scores follows from it, and with that the player's place.
void PVPBattleScore::SortListPlayerByScore(std::vector<Ref<BattlePlayer>>& list) {
    for (std::size_t place = 0; place < list.size(); ++place)
        for (std::size_t later = place + 1; later < list.size(); ++later)
            if (list[place]->Score < list[later]->Score) std::swap(list[place], list[later]);
}

}  // namespace game
