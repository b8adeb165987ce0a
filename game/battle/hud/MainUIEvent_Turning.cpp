/*
 * Turns the player to another fixed heading when the switch button is pressed. SwitchBtnOnClick
 * picks the way: the arena's own move first, then the stops of the RailRoad scene, then the two
 * sides in the row for the player's stand; without a row nothing happens. The turns start from the
 * heading wrapped by PlayersHeading.
 */
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigPlayerPosition.hpp"
#include "game/config/battle/ConfigSwitchDirection.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

float PlayersHeading() { return WrapAngle(Player().Object().LocalEuler().y); }

void TurnPlayerTo(float heading) { Player().SetPlayerRotation(AroundAxis(heading, Axis::Up)); }

void TurnToOtherSide(float heading, float left, float middle, float right) {
    // Exactly at the middle neither side is the other one, so the view stays.
    if (heading != middle) TurnPlayerTo(heading > middle ? left : right);
}

}  // namespace

/// None for a scene without such a row.
Row<ConfigPlayerPositionRecord> MainUIEvent::PlayersStand() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return ConfigManager::instance()->configPlayerPos()->GetConfigBySceneId(static_cast<int>(hub->curSceneID),
                                                                            hub->GetPlayerPosIndex());
}

void MainUIEvent::SwitchBtnOnClick() {
    if (Player().battlePlayer) return PvPMoveLeft();
    if (ZSystem::instance()->curSceneID == SceneID::RailRoad) return SwitchBtnFor360MapV2();
    if (const Row<ConfigPlayerPositionRecord> stand = PlayersStand()) SwitchBtnFor2Dir(*stand);
}

/// A range through north counts on above 360.
void MainUIEvent::SwitchBtnFor2Dir(const ConfigPlayerPositionRecord& stand) {
    const float heading = PlayersHeading();
    // A view that was turned to the right side stands on that heading, give or take its easing.
    const bool isPastNorth = stand.SwitchR >= 360 && heading < (stand.SwitchR - 360 + stand.SwitchL) / 2;
    // With 270, 360 and 450 as left, middle and right, the border is 180. A heading of 90 lies
    // below it, counts as 450 and turns to 270, while 270 stays as it is and turns to 450, which
    // is 90 again.
    TurnToOtherSide(isPastNorth ? heading + 360 : heading, stand.SwitchL, stand.SwitchM, stand.SwitchR);
}

void MainUIEvent::SwitchBtnFor2Dir(const SwitchDirectionConfig& ways) {
    TurnToOtherSide(PlayersHeading(), ways.L, ways.M, ways.R);
}

void MainUIEvent::SwitchBtnFor3Dir(const SwitchDirectionConfig& ways) {
    constexpr float NearMiddle = 2.5f;
    const float heading = PlayersHeading();
    // From the middle the remembered side comes next.
    if (std::abs(heading - ways.M) <= NearMiddle) return TurnPlayerTo(Player().isRotateLeft ? ways.L : ways.R);
    const bool isRight = heading > ways.M;
    const float side = isRight ? ways.R : ways.L;
    // Less than halfway out, the turn goes on to that side; otherwise it returns to the middle and
    // remembers the opposite side. With 30, 90 and 150, a heading of 100 goes on to 150, but 140
    // goes back to 90 and the next press leads to 30.
    if (std::abs(heading - ways.M) < std::abs(side - ways.M) / 2) return TurnPlayerTo(side);
    TurnPlayerTo(ways.M);
    Player().isRotateLeft = isRight;
}

// A positive cosine means less than 90 degrees from zero, so 300 turns to 180 and 200 turns to 0.
void MainUIEvent::SwitchBtnFor360Map() { TurnPlayerTo(std::cos(glm::radians(PlayersHeading())) > 0 ? 180 : 0); }

void MainUIEvent::SwitchBtnFor360MapV2() {
    const auto stop = static_cast<std::size_t>(GetIndexForLeftRotate(PlayersHeading()));
    TurnPlayerTo(static_cast<float>(config360Angle[stop]));
}

int MainUIEvent::GetIndexForLeftRotate(float heading) {
    constexpr int LeastTurn = 15;
    // Entry 0 is a starting mark for the search and is overwritten here and in
    // GetIndexForRightRotate, so real stops begin at entry 1. Read the angle before calling the
    // other method.
    config360Angle[0] = 0;
    int limit = Whole(heading) - LeastTurn;
    // Turning left past north goes on from 360: a heading of 10 gives -5 and then 355, and the
    // highest stop below that wins. With stops at 60, 90 and 180, a heading of 100 gives 85 and
    // leads to 60.
    if (limit <= 0) limit += 360;
    std::size_t best = 0;
    for (std::size_t stop = 1; stop < config360Angle.size(); ++stop)
        if (config360Angle[stop] < limit && config360Angle[stop] > config360Angle[best]) best = stop;
    return static_cast<int>(best);
}

int MainUIEvent::GetIndexForRightRotate(float heading) {
    // The mark is the upper end here, so the lowest stop above the heading wins: 100 leads to 180
    // with stops at 60, 90 and 180. If none is higher, entry 0 stands for north.
    config360Angle[0] = 360;
    const int limit = Whole(heading) % 360;
    std::size_t best = 0;
    for (std::size_t stop = 1; stop < config360Angle.size(); ++stop)
        if (config360Angle[stop] > limit && config360Angle[stop] < config360Angle[best]) best = stop;
    return static_cast<int>(best);
}

}  // namespace game
