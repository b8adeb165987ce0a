#pragma once

#include "game/battle/zombies/AnimMovingType.hpp"
#include "game/battle/zombies/SpeedMovingType.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct StepDistance {
    int id = 0;  ///< `zombieType` * 100 + `animType` * 10 + `speedType`
    int zombieType = 0;
    int animType = 0;   ///< an `AnimMovingType`
    int speedType = 0;  ///< a `SpeedMovingType`
    float distance = 0;
    float time = 0;  ///< seconds

    static void Describe(ClassList<StepDistance>& it);
};

/// The length of a step for each kind of zombie, gait and pace. No file feeds it.
class ConfigStepDistance : public KConfigDataTable<StepDistance> {
public:
    ConfigStepDistance();

    Row<StepDistance> GetStepDistance(int id) const;
    Row<StepDistance> GetStepDistancebyTypes(int zombieType, AnimMovingType animType, SpeedMovingType speedType) const;
    /// Units a second; 0 without a row that has a time, which is logged once.
    float GetSpeed(int zombieType, AnimMovingType animType, SpeedMovingType speedType) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
