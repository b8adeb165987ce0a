#pragma once

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/Game.hpp"

// Which rows of gun skins or of gloves a screen lists, and in which order.

namespace game {

template <class Skin>
bool CompareIndexInShop(Row<Skin> first, Row<Skin> second) {
    return std::pair(first->indexInShop, first->index) < std::pair(second->indexInShop, second->index);
}

template <class Skin>
std::vector<Row<Skin>> AsListed(std::vector<Row<Skin>> rows, bool areChallengesOpen) {
    if (!areChallengesOpen) std::erase_if(rows, [](Row<Skin> row) { return row->inChallengeMode == 1; });
    std::stable_sort(rows.begin(), rows.end(), CompareIndexInShop<Skin>);
    return rows;
}

}  // namespace game
