#pragma once

#include <string>

namespace game {

/// A battle row's rest, held to what a player can be asked to wait.
float RestBetweenWaves(float secondsOfRow);

/// Whether an endless wave pays its fixed bonus, which it does once ever. Else there is a draw of prizes.
bool PaysFixedBonus(int wave, int highestWavePaid);

/// How long the bonus after an endless wave takes to show: a fixed one is quicker than a draw.
float SecondsOfWaveBonus(int wave, int highestWavePaid);

/// The factor of the zombies' health in a block of an endless or AR battle: its table's up to the last block that
/// the table has, and from there on half as much again as the block's before.
float BlockBias(int firstWave, int lastWaveOfTable, float biasOfTable, float biasBefore);

/// By how many seconds all waiting targets of a trial are brought forward, when none shows and the next is so far off.
float SecondsToPullTargets(float secondsToNext);

/// The key of the gun offer that follows a region's mission: "100210001007" for mission 7 of kind 0 in region 2.
std::string GunOfferId(int regionId, int missionType, int missionId);

}  // namespace game
