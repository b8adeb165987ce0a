#pragma once

#include "engine/animation/Curve.hpp"
#include "engine/core/Row.hpp"
#include "game/Game.hpp"
#include "game/config/offers/ConfigTimingGiftItem.hpp"

namespace game {

enum class TGSpinType { Free, Ads, Gold };

enum class SpinState { None, Start, Up, Down, End };

/// The speeds of a reel, as shares.
struct SpinCurves {
    const Curve& start;  ///< of full speed, by seconds
    const Curve& down;   ///< of full speed, by the share of the braking way
    const Curve& end;    ///< of the slowest speed, by seconds
};

/// One reel of the lucky spin: its prize is drawn at the start, and it then turns until that stands on the win line.
class SpinItem {
public:
    Rows<ConfigTGItemData> configItems;
    float cellHeight = 1;

    SpinState curstate = SpinState::None;
    TGSpinType spinType = TGSpinType::Free;  ///< of the spin that runs, or ran last
    float position = 0;                      ///< how far its strip has moved up
    int curItemID = 1;                       ///< the row on the win line
    int targetItemID = -1;

    bool isActive() const { return curstate != SpinState::None; }
    int nOfItems() const { return static_cast<int>(configItems.size()); }

    /// A row by its weight. What the weights leave of 100 goes to the last one.
    int DrawRow(TGSpinType type, bool isFirstOfItsKind) const;

    void Begin(TGSpinType type, int target);
    /// Answers whether it has come to the end of its spin; `Stop` then ends that.
    bool Spin(float seconds, const SpinCurves& curves);
    /// Puts its prize on the win line, from wherever it is.
    void Stop();

private:
    void Move(float distance);
    void MoveAndCount(float distance);
    float BrakedSpeed(const Curve& down) const;

    float curSpeed = 0;
    int loopCount = 0;      ///< cells still to pass
    float timeInState = 0;  ///< seconds
};

}  // namespace game
