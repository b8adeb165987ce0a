#include "game/battle/WaveRules.hpp"

#include <algorithm>

#include "engine/core/Text.hpp"
#include "game/Game.hpp"
#include "game/hub/ZDefine.hpp"

namespace game {

float RestBetweenWaves(float secondsOfRow) {
    constexpr float LongestRest = 60;
    return secondsOfRow > 0 ? std::min(secondsOfRow, LongestRest) : 0;
}

bool PaysFixedBonus(int wave, int highestWavePaid) {
    return wave > highestWavePaid && wave <= ZDefine::NUM_OF_ENDLESS_WAVE;
}

float SecondsOfWaveBonus(int wave, int highestWavePaid) { return PaysFixedBonus(wave, highestWavePaid) ? 1 : 3.5f; }

float BlockBias(int firstWave, int lastWaveOfTable, float biasOfTable, float biasBefore) {
    constexpr float Growth = 1.5f;
    return firstWave < lastWaveOfTable ? biasOfTable : biasBefore * Growth;
}

float SecondsToPullTargets(float secondsToNext) {
    constexpr float LongestPause = 2;
    return std::max(secondsToNext - LongestPause, 0.f);
}

std::string GunOfferId(int regionId, int missionType, int missionId) {
    constexpr int Offset = 1000;
    return ToText(Add(regionId, Offset)) + ToText(Add(missionType, Offset)) + ToText(Add(missionId, Offset));
}

}  // namespace game
