#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

class ActionPoint;

/// The points of a season's energy that videos have earned and its server has not given yet. They outlast the program.
///
/// A request has no number by which the server would know it again. When its answer is lost, the pool that is told next
/// shows whether it was carried out: then there is a point more than would have come back by itself.
class VideoEnergy {
public:
    explicit VideoEnergy(RegionMissionType season);

    /// Whether to ask for a point: one is owed, and no earlier request has still to be settled.
    bool IsDue() const { return Owed() > 0 && !WorthWhenAsked(); }
    void Earn() { ChangeOwed(1); }

    /// Before the server is asked for one point.
    void NoteRequest(const ActionPoint& pool);
    // How that ended. Without an answer neither is called.
    void NoteGiven();
    void NoteNotGiven();

    /// The player has paid for a battle.
    void NoteSpent(int points, const ActionPoint& pool);
    /// Settles a request without an answer by the pool as the server has just told it.
    void SettleBy(const ActionPoint& told);

private:
    int Owed() const;
    /// None while no request has still to be settled.
    std::optional<std::int64_t> WorthWhenAsked() const;
    void ChangeOwed(int change);

    std::string owedKey, worthKey;
};

}  // namespace game
