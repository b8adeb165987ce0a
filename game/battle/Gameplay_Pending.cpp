#include "engine/core/ClassList.hpp"
#include "game/battle/ChallengeChecker.hpp"
#include "game/battle/Gameplay.hpp"

namespace game {

struct GPWave {};
struct Gameplay::Progress {};

Gameplay::Gameplay() = default;
Gameplay::~Gameplay() = default;
void Gameplay::Describe(ClassList<Gameplay>& it) {
    FIELDS(zombieSpawnPoints, missingComponent, Smoke1, Smoke2, Smoke3);
}
void Gameplay::OnCreate() {}
void Gameplay::OnDestroy() {}
void Gameplay::OnFrame() {}
void Gameplay::InitBattleData() { PENDING("is still to be built"); }
void Gameplay::StartInitBattle() { PENDING("is still to be built"); }
bool Gameplay::IsPlayable() const {
    PENDING("is still to be built");
    return {};
}
void Gameplay::InitMissingComponent() { PENDING("is still to be built"); }
void Gameplay::LoadDecor(int) { PENDING("is still to be built"); }
int Gameplay::GetPowDamageReceived() const {
    PENDING("is still to be built");
    return {};
}
int Gameplay::GetHealthStone() const {
    PENDING("is still to be built");
    return {};
}
int Gameplay::GetBiasReward() const {
    PENDING("is still to be built");
    return {};
}
float Gameplay::GetMovingTimeZombie() const {
    PENDING("is still to be built");
    return {};
}
void Gameplay::InitZombieWaves() { PENDING("is still to be built"); }
int Gameplay::MaxZombieSpawnInBattle(ZombieModel) const {
    PENDING("is still to be built");
    return {};
}
float Gameplay::HealthBias() const {
    PENDING("is still to be built");
    return {};
}
Ref<ZombieBase> Gameplay::SpawnInitZombieType(int, ZombieModel) {
    PENDING("is still to be built");
    return {};
}
void Gameplay::ReallyDead(Ref<ZombieBase>) { PENDING("is still to be built"); }
void Gameplay::ZombieDestroyed(Ref<ZombieBase>) { PENDING("is still to be built"); }
void Gameplay::ShowGuiCooldown() { PENDING("is still to be built"); }
void Gameplay::EndGuiCooldown(float) { PENDING("is still to be built"); }
void Gameplay::EndWaveNormal() { PENDING("is still to be built"); }
Routine Gameplay::EndWaveNormalByTime(float) {
    PENDING("is still to be built");
    co_return;
}
Routine Gameplay::EndGuiWaveCompleted(float) {
    PENDING("is still to be built");
    co_return;
}
Routine Gameplay::ActiveAlertDelay(float, int, std::string, int) {
    PENDING("is still to be built");
    co_return;
}
int Gameplay::GetPlayerMovingStep() const {
    PENDING("is still to be built");
    return {};
}
void Gameplay::CalculateSpawnZombie(int, bool) { PENDING("is still to be built"); }
void Gameplay::SpawnZombieImmediately() { PENDING("is still to be built"); }
void Gameplay::StopAllSpawnZombieCoroutine() { PENDING("is still to be built"); }
void Gameplay::ResumeSpawning() { PENDING("is still to be built"); }
Gameplay::Entrance Gameplay::getPositionComing(int, Ref<SceneObject>, bool) {
    PENDING("is still to be built");
    return {};
}
void Gameplay::RemoveZombie() { PENDING("is still to be built"); }
void Gameplay::SlowMotionZombies() { PENDING("is still to be built"); }
void Gameplay::PauseAllZombie() { PENDING("is still to be built"); }
void Gameplay::PauseAllZombieAlive() { PENDING("is still to be built"); }
void Gameplay::ResumeAllZombie() { PENDING("is still to be built"); }
void Gameplay::Win(std::string_view) { PENDING("is still to be built"); }
void Gameplay::Lose(std::string_view) { PENDING("is still to be built"); }
void Gameplay::WinDelay(float) { PENDING("is still to be built"); }
bool Gameplay::ShouldActionLastShotSniper(int, std::span<const Ref<ZombieBase>>, Vec3) const {
    PENDING("is still to be built");
    return {};
}
void Gameplay::SetupChallengeChecker(int) { PENDING("is still to be built"); }
void Gameplay::ZombieEscape() { PENDING("is still to be built"); }
void Gameplay::UpdateForChallengeLogs(std::string_view) { PENDING("is still to be built"); }
bool Gameplay::AutoFindTarget() {
    PENDING("is still to be built");
    return {};
}
Ref<ZombieBase> Gameplay::findZombieNearPosition(Vec3, float, Ref<SceneObject>) const {
    PENDING("is still to be built");
    return {};
}
bool Gameplay::KeepCorpse(Ref<ZombieBase>) {
    PENDING("is still to be built");
    return {};
}
void Gameplay::InitVictimData(int) { PENDING("is still to be built"); }
void Gameplay::AddARPlane(Ref<SceneObject>) { PENDING("is still to be built"); }
void Gameplay::CheatEndCurrentWaveEndless() { PENDING("is still to be built"); }
void Gameplay::CheatNextRewardEndless() { PENDING("is still to be built"); }
void Gameplay::CheatEndlessBoostRewardRating() { PENDING("is still to be built"); }
void Gameplay::CheckSpawnNextObject() { PENDING("is still to be built"); }
bool Gameplay::HaveActiveObject() const {
    PENDING("is still to be built");
    return {};
}
void Gameplay::DisableAllObject() { PENDING("is still to be built"); }
bool Gameplay::isPvP() {
    PENDING("is still to be built");
    return {};
}
Ref<BattleObstacle> Gameplay::FindSafeObstacle(Ref<BattleObstacle>) {
    PENDING("is still to be built");
    return {};
}
void Gameplay::UpdatePvPBattleBox() { PENDING("is still to be built"); }
void Gameplay::ReSpawnPvPBattleBoxes() { PENDING("is still to be built"); }
void Gameplay::OnGrenadeExploPvP(Ref<GrenadesController>) { PENDING("is still to be built"); }

}  // namespace game
