#include <algorithm>

#include "engine/core/Clock.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/GunController.hpp"

namespace game {
namespace {

constexpr int SpreadRange = GunController::maxAccuracy - GunController::minAccuracy;
constexpr int SpreadPerShot = (SpreadRange + GunController::maxChangeAccuracy - 1) / GunController::maxChangeAccuracy;
constexpr double SecondsBeforeRecovery = 0.1;

}  // namespace

void GunController::UpdateAccuracy() {
    curRadius = maxRadius * curAccuracy / 100;
    Hud()->UpdateTaget();
}

void GunController::DescreaseAccuracy() {
    if (alphaUpRadius <= 0) return;
    needUpdateAccuracy = true;
    WidenSpread(SpreadPerShot);
}

void GunController::DescreaseAccuracyMoving(float deltaDist) {
    if (alphaUpRadius > 0) WidenSpread(deltaDist);
}

void GunController::WidenSpread(float amount) {
    accuracyTweener.reset();
    const float target = std::min<float>(curAccuracy + amount, maxAccuracy);
    if (target == curAccuracy) return;

    const float seconds = 100 / (alphaUpRadius * maxChangeAccuracy);
    accuracyTweener = SpreadChange{target, std::abs(target - curAccuracy) / seconds};
    needUpdateAccuracy = true;
    timeUpdateAccuracy = Clock::RealTime();
}

void GunController::RecoverSpread() {
    if (!needUpdateAccuracy || Clock::RealTime() - timeUpdateAccuracy <= SecondsBeforeRecovery + Clock::Tolerance)
        return;
    needUpdateAccuracy = false;
    IncreaseAccuracy();
}

void GunController::IncreaseAccuracy() {
    if (curAccuracy == minAccuracy) return;
    accuracyTweener = SpreadChange{minAccuracy, alphaDownRadius * SpreadRange / 100};
}

/// A change without a pace is made at once.
void GunController::StepSpread() {
    if (!accuracyTweener) return;
    const auto [target, perSecond] = *accuracyTweener;
    curAccuracy = perSecond > 0 ? Towards(curAccuracy, target, perSecond * Clock::FrameTime()) : target;
    if (curAccuracy == target) accuracyTweener.reset();
    UpdateAccuracy();
}

}  // namespace game
