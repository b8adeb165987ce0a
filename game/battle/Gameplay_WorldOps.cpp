#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/WorldOpsManager.hpp"
#include "game/shop/mods/ModManager.hpp"

namespace game {

void Gameplay::StartWorldOps() {
    worldOpsScore = 0;
    if (!ModManager::IsWorldOpsBattle()) return;
    const WorldOpsManager& season = ZSystem::instance()->worldOpsManager();
    worldOpsMaxScore = season.GetCurMaxScore();
    worldOpsTimeRemaining = static_cast<float>(season.GetCurBattleTime());
}

void Gameplay::AddWorldOpsScore(int points) {
    worldOpsScore = Add(worldOpsScore, points);
    if (worldOpsMaxScore > 0 && worldOpsScore >= worldOpsMaxScore) WinAtOnce();
}

void Gameplay::RunWorldOpsClock() {
    if (!GoesOn()) return;
    worldOpsTimeRemaining -= Clock::FrameTime();
    if (worldOpsTimeRemaining < 0) WinAtOnce("missionOverTime");
}

}  // namespace game
