#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

class ActionPoint;

/// Stands on a "Kit/TopBar": keeps its energy, cash and gold up to date, and medals if it has a purse "Medals". A tap
/// offers more, as on the world map.
class Purses : public Component {
public:
    /// For `WorldOps` and `PvP` it shows that season's energy, else the campaign's.
    RegionMissionType season = RegionMissionType::None;

    static void Describe(ClassList<Purses>& it);

private:
    void OnCreate() override;
    void OnEnable() override { ShowAmounts(); }
    void OnFrame() override;
    void ShowAmounts();
    const ActionPoint* Energy() const;

    int shownPoints = 0;
};

}  // namespace game
