#include "game/offers/luck/SpinItem.hpp"

#include <algorithm>
#include <cmath>

#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "game/offers/TGConst.hpp"

namespace game {
namespace {

constexpr float SlowestSpeed = TGConst::maxSpeed / TGConst::scrollLimit;

float RateOf(const ConfigTGItemData& row, TGSpinType type, bool isFirstOfItsKind) {
    if (type == TGSpinType::Gold) return isFirstOfItsKind ? row.goldSpinRate0 : row.goldSpinRate1;
    return isFirstOfItsKind ? row.freeSpinRate0 : row.freeSpinRate1;
}

float SecondsOf(const Curve& curve) { return curve.LastTime() - curve.FirstTime(); }

}  // namespace

int SpinItem::DrawRow(TGSpinType type, bool isFirstOfItsKind) const {
    float roll = Random::Shared().Real(0, 100);
    for (int index = 0; const Row<ConfigTGItemData> row : configItems) {
        roll -= RateOf(*row, type, isFirstOfItsKind);
        if (roll < 0) return index;
        ++index;
    }
    return nOfItems() - 1;
}

void SpinItem::Begin(TGSpinType type, int target) {
    const int turns = 1 + Random::Shared().Below(TGConst::scrollMin, TGConst::scrollMax) / nOfItems();
    spinType = type;
    targetItemID = target;
    loopCount = turns * nOfItems() + target - curItemID;
    curSpeed = TGConst::maxSpeed;
    curstate = SpinState::Start;
    timeInState = 0;
}

bool SpinItem::Spin(float seconds, const SpinCurves& curves) {
    timeInState += seconds;
    switch (curstate) {
    case SpinState::None: break;
    case SpinState::Start:
        Move(TGConst::maxSpeed * seconds * curves.start.At(timeInState));
        if (timeInState >= SecondsOf(curves.start)) curstate = SpinState::Up;
        break;
    case SpinState::Up:
        MoveAndCount(curSpeed * seconds);
        if (loopCount <= TGConst::scrollLimit) curstate = SpinState::Down;
        break;
    case SpinState::Down:
        MoveAndCount(curSpeed * seconds);
        curSpeed = BrakedSpeed(curves.down);
        timeInState = 0;
        if (curSpeed <= 0) curstate = SpinState::End;
        break;
    case SpinState::End:
        Move(SlowestSpeed * seconds * curves.end.At(timeInState));
        return timeInState >= SecondsOf(curves.end);
    }
    return false;
}

void SpinItem::Stop() {
    curItemID = targetItemID;
    position = static_cast<float>((targetItemID + nOfItems() - 1) % nOfItems()) * cellHeight;
    curstate = SpinState::None;
}

void SpinItem::Move(float distance) {
    position += distance;
    if (position > static_cast<float>(nOfItems()) * cellHeight) position = 0;
}

void SpinItem::MoveAndCount(float distance) {
    Move(distance);
    const int next = Whole<int>(std::floor(position / cellHeight)) + 1;
    const int onLine = next < nOfItems() ? next : 0;
    loopCount -= (onLine + nOfItems() - curItemID) % nOfItems();
    curItemID = onLine;
}

/// A reel that has run past its prize goes on at the slowest speed until that comes round again.
float SpinItem::BrakedSpeed(const Curve& down) const {
    if (curItemID == targetItemID && loopCount <= 0) return 0;
    const float wayLeft = cellHeight * static_cast<float>(1 + loopCount) - std::fmod(position, cellHeight);
    const float share = 1 - wayLeft / (TGConst::scrollLimit * cellHeight);
    return std::max(TGConst::maxSpeed * down.At(share), SlowestSpeed);
}

}  // namespace game
