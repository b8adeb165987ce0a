#include "game/battle/hud/Combo.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"

namespace game {

void Combo::Describe(ClassList<Combo>& it) { FIELDS(kills, timeCombo); }

void Combo::OnCreate() {
    if (!kills) return;
    baseKillsColor = kills->GetColour();
    kills->SetAlpha(0);
}

void Combo::PlusCombo() {
    if (!kills) return;
    ++currentCombo;
    maxCombo = std::max<int>(maxCombo, currentCombo);
    currentTimeCombo = 0;
    kills->SetColour(baseKillsColor);
}

void Combo::EndCombo() {
    currentTimeCombo = timeCombo;
    if (kills) kills->SetAlpha(0);
}

}  // namespace game
