#pragma once

#include <cstdint>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct PlayerMovingRecord {
    std::uint16_t Id = 0;                      ///< the set of moves, a battle's `PlayerMoveId`
    std::uint16_t Wave = 0;                    ///< the move is made in the rest before this wave
    std::uint16_t SceneId = 0, PlayerPos = 0;  ///< where it goes to
    float Speed = 0;

    static void Describe(ClassList<PlayerMovingRecord>& it);
};

/// The player's moves between the waves of a battle.
class ConfigPlayerMoving : public KConfigDataTable<PlayerMovingRecord> {
public:
    ConfigPlayerMoving();

    Rows<PlayerMovingRecord> GetConfigsById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
