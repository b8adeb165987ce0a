#pragma once

#include "engine/core/ClassList.hpp"
#include "game/Game.hpp"

namespace game {

/// For a record's `Describe`: the cells of these listed columns may be empty, and then stand for 0 or false.
template <class Record, class... Names>
void ZeroWhenEmpty(ClassList<Record>& it, const Names*... columns) {
    (it.WhenEmpty(columns, "0"), ...);
}

}  // namespace game
