#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Stands on a "Kit/TopBar": keeps its energy, cash and gold up to date, and lets a tap offer more, as on the world
/// map.
class Purses : public Component {
public:
    static void Describe(ClassList<Purses>&) {}

private:
    void OnCreate() override;
    void OnEnable() override { ShowAmounts(); }
    void ShowAmounts();
};

}  // namespace game
