#include "engine/assets/Resources.hpp"
#include "engine/core/Clock.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/BattleProgress.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/battle/scene/Victim.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/states/AnimTypes.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigVictim.hpp"
#include "game/config/battle/ConfigVictimOnMap.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float SecondsBetweenServants = 2;
constexpr int MostCorpses = 6;

}  // namespace

void Gameplay::UpdateZombieServant() {
    switch (currentZombieServantState) {
    case ZombieServant::None: break;
    case ZombieServant::KillAllZombieServant:
        currentZombieServantState = ZombieServant::WaitingForZombieServantDead;
        progress->timeDead = 0;
        KillAllZombieServant();
        break;
    case ZombieServant::WaitingForZombieServantDead:
        progress->timeDead += Clock::FrameTime();
        if (progress->timeDead >= SecondsBetweenServants) currentZombieServantState = ZombieServant::SpawnZombieServant;
        break;
    case ZombieServant::SpawnZombieServant:
        currentZombieServantState = ZombieServant::None;
        SpawnZombieServant();
        break;
    }
}

void Gameplay::KillAllZombieServant() {
    StopAllSpawnZombieCoroutine();
    // A copy, since each one that leaves is taken off the list.
    for (const Row<ZombieSpawned> entry : std::vector(progress->onField)) {
        const Ref<ZombieBase> servant = entry->zombieBase;
        if (!servant || !servant->isStartedAction || servant->IsBoss()) continue;
        servant->Dead(ZombiePart::BodyBelow, AnimSkill::None, AnimStrength::Normal);
        ControlEffectObject::ZombieServantDead(servant->Object().Position());
        servant->Despawn(true);
    }
}

/// The waves serve in turn, but for one that holds no more than the boss.
void Gameplay::SpawnZombieServant() {
    if (numberWaveBattle < 1) return;
    currWaveBattle = (currWaveBattle + 1) % numberWaveBattle;
    if (Wave(currWaveBattle).totalAmountZombie() <= 1) currWaveBattle = (currWaveBattle + 1) % numberWaveBattle;

    GPWave& wave = Wave(currWaveBattle);
    for (std::size_t index = 0; index < wave.zombieList.size(); ++index) {
        ZombieSpawned& entry = wave.zombieList[index];
        const bool isOnField = wave.hasComeOn[index] && entry.zombieBase;
        if (isOnField || entry.spawnImmediately || ZombieBase::IsBossModel(KindOf(entry))) continue;
        wave.hasComeOn[index] = false;
        GiveZombie(entry);
    }
    CalculateSpawnZombie(currWaveBattle, true);
}

bool Gameplay::HasRoomForCorpse(const ZombieBase& zombie) const {
    if (zombie.IsBoss() || zombie.Kind().leavesNoBody) return false;
    // The Sailor dies as a corpse, and would vanish at the last shot if there were no room for him.
    return progress->total_corpses < MostCorpses || zombie.GetZombieType() == ZombieModel::Sailor;
}

bool Gameplay::KeepCorpse(Ref<ZombieBase> zombie) {
    if (!HasRoomForCorpse(*zombie)) return false;
    ++progress->num_corpses[zombie->GetZombieType()];
    ++progress->total_corpses;
    return true;
}

void Gameplay::InitVictimData(int placementId) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ConfigVictimOnMapRecord> place = tables->configVictimOnMap()->GetRecordById(placementId);
    const Row<ConfigVictimRecord> person = place ? tables->configVictim()->GetRecordById(place->VictimId) : nullptr;
    const Ref<Template> original = person ? Resources::Get<Template>(person->Path) : nullptr;
    if (!original) {
        Log::Warning("The battle goes without its victim {}, which lacks a row or a template", placementId);
        return;
    }
    const Quat heading = FromEuler({0, static_cast<float>(place->Rotate), 0});
    victims = Scenes::CopyAt(original, {place->PosX, place->PosY, place->PosZ}, heading)->Get<Victim>();
    victims->SetUp(person->Name, person->Radius, Whole(static_cast<float>(person->HP) * place->HPBias));
}

}  // namespace game
