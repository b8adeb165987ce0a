#include <algorithm>

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "game/config/LogRecord.hpp"
#include "game/config/ZeroWhenEmpty.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

template <class T>
Row<T> DrawFrom(const Rows<T>& rows) {
    if (rows.empty()) return nullptr;
    return At(rows, ZSystem::instance()->random.Below(static_cast<int>(rows.size())));
}

/// Holds a reward to the profile's limit, which the first battle past the table's end sets.
int LimitedReward(int reward) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->moneyGameRewardLimit() == 0) hub->SetMoneyGameRewardLimit(reward);
    if (hub->moneyGameRewardLimit() < DataPlayerDefault::MAX_GOLD_REWARD_IN_BATTLE)
        hub->SetMoneyGameRewardLimit(DataPlayerDefault::MAX_GOLD_REWARD_IN_BATTLE);
    return std::min(reward, hub->moneyGameRewardLimit());
}

int PickBattle(const Rows<BattleConfig>& candidates, int level, int difficult, int& idPos) {
    const Row<BattleConfig> battle = DrawFrom(candidates);
    if (!battle) Log::Error("Missing config : level {} difficult {}", level, difficult);
    idPos = battle ? battle->idPosition : 0;
    return battle ? battle->battleInfoID : 0;
}

}  // namespace

void BattleConfig::Describe(ClassList<BattleConfig>& it) {
    FIELDS(battleInfoID, difficultInfo, difficultByLevel, suggestGun, suggestGunLevel, idPosition, gamemoney, paymoney,
           type, desID, id_NameIconMap, bossID, strSetZombie, missionID, timeRelaxPerWave, giftInWave, numberGiftInWave,
           powDamageReceived, numberEnvironment, biasReward, biasHealthZombie, lightmap, minbattleonmap, HealthStone,
           FuelDamage, PlayerMoveId, PlayerPos, SpawnV2, PhysicObjects, ChallengeId);
    ZeroWhenEmpty(it, "difficultInfo", "difficultByLevel", "suggestGun", "idPosition", "gamemoney", "paymoney", "desID",
                  "id_NameIconMap", "bossID", "missionID", "timeRelaxPerWave", "powDamageReceived", "biasReward",
                  "biasHealthZombie", "lightmap", "minbattleonmap", "HealthStone", "FuelDamage", "PlayerMoveId",
                  "PlayerPos", "SpawnV2", "PhysicObjects");
    it.WhenEmpty("suggestGunLevel", "3");
    it.WhenEmpty("ChallengeId", "1");
}

void BattleConfig::ParseData() {
    dicNumberGiftInWave = {};
    if (Trimmed(giftInWave).empty()) return;

    const auto number = [this](std::string_view item) {
        const std::optional<int> parsed = ParseWhole(item);
        if (!parsed) Fail("\"{}\" among the gifts of battle {} is no number", item, battleInfoID);
        return *parsed;
    };
    const std::vector<std::string> waves = Split(giftInWave, ';');
    const std::vector<std::string> gifts = Split(numberGiftInWave, ';');
    for (std::size_t place = 0; place < waves.size(); ++place) {
        const bool hasCount = place < gifts.size() && !Trimmed(gifts[place]).empty();
        dicNumberGiftInWave.Set(number(waves[place]), hasCount ? number(gifts[place]) : 0);
    }
}

void BattleConfig::PrintDebug() const { LogRecord(*this); }

void BattleTable::OnDataLoaded() {
    RebuildIndexField("battleInfoID");
    listRanBattleInfinity = AllWhere([](const BattleConfig& battle) { return battle.battleInfoID < 0; });
    maxDifficuleByLevel = 0;
    for (const Row<BattleConfig> battle : records) {
        battle->ParseData();
        maxDifficuleByLevel = std::max<int>(maxDifficuleByLevel, battle->difficultByLevel);
    }
}

Row<BattleConfig> BattleTable::GetConfigByID(int battleInfoID) {
    if (const Row<BattleConfig> row = Find("battleInfoID", battleInfoID)) return row;
    if (BattleConfig* made = dicBattleInfoIDConfigEx.Find(battleInfoID)) return made;

    const Row<BattleConfig> model = GetAutoInitBattle();
    if (!model) {
        Log::Once("{} has no battle {} and no template row to make it from", GetName(), battleInfoID);
        return nullptr;
    }
    const std::int64_t ordinaryRows = count() - std::ssize(listRanBattleInfinity);
    const std::int64_t stepsPast = battleInfoID - ordinaryRows;

    BattleConfig battle = model->Clone();
    battle.battleInfoID = battleInfoID;
    battle.gamemoney = LimitedReward(Add(battle.gamemoney, DataPlayerDefault::GOLD_BATTLE_LOOP * stepsPast));
    battle.biasHealthZombie += static_cast<float>(stepsPast);
    if (battle.biasHealthZombie <= 0) battle.biasHealthZombie = 2147483648.f;
    return dicBattleInfoIDConfigEx.Set(battleInfoID, std::move(battle));
}

Row<BattleConfig> BattleTable::GetAutoInitBattle() const { return DrawFrom(listRanBattleInfinity); }

int BattleTable::GetRandomID(int level, int difficult, int& idPos, const std::vector<int>& listCurPos) const {
    return PickBattle(GetListDifficultByLevel(level, difficult, listCurPos), level, difficult, idPos);
}

int BattleTable::GetRandomIDEasy(int level, int& idPos, const std::vector<int>& listCurPos) const {
    return GetRandomID(level, 1, idPos, listCurPos);
}

int BattleTable::GetRandomIDMedium(int level, int& idPos, const std::vector<int>& listCurPos) const {
    return GetRandomID(level, 2, idPos, listCurPos);
}

int BattleTable::GetRandomIDHard(int level, int& idPos, const std::vector<int>& listCurPos) const {
    return GetRandomID(level, 3, idPos, listCurPos);
}

int BattleTable::GetRandomIDBonus(int level, int difficult, int& idPos, const std::vector<int>& listCurPos) const {
    return PickBattle(GetListDifficultByLevelBonus(level, 0, listCurPos), level, difficult, idPos);
}

int BattleTable::GetRandomIDBonus(int level, int& idPos, const std::vector<int>& listCurPos) const {
    return GetRandomIDBonus(level, 0, idPos, listCurPos);
}

Rows<BattleConfig> BattleTable::FreeBattlesForLevel(int level, const std::vector<int>& takenPlaces) const {
    const int band = std::min(level, maxDifficuleByLevel);
    return AllWhere([&](const BattleConfig& battle) {
        return battle.difficultByLevel == band &&
               std::count(takenPlaces.begin(), takenPlaces.end(), battle.idPosition) == 0;
    });
}

Rows<BattleConfig> BattleTable::GetListDifficultByLevel(int difficultByLevel, int difficultInfo,
                                                        const std::vector<int>& listCurPos) const {
    Rows<BattleConfig> battles = FreeBattlesForLevel(difficultByLevel, listCurPos);
    std::erase_if(battles, [&](Row<BattleConfig> battle) {
        return battle->biasReward != 1 || battle->difficultInfo != difficultInfo;
    });
    return battles;
}

Rows<BattleConfig> BattleTable::GetListDifficultByLevelBonus(int difficultByLevel, int /*difficultInfo*/,
                                                             const std::vector<int>& listCurPos) const {
    Rows<BattleConfig> battles = FreeBattlesForLevel(difficultByLevel, listCurPos);
    std::erase_if(battles, [](Row<BattleConfig> battle) { return battle->biasReward == 1; });
    return battles;
}

ConfigBattle::ConfigBattle() : BattleTable("ConfigBattle") {}

int ConfigBattle::GetRandBattle() const { return isEmpty() ? 0 : RowAt(Random::Shared().Below(count()))->battleInfoID; }

ConfigGunTrainBattle::ConfigGunTrainBattle() : BattleTable("ConfigGunTrainBattle") {}

void PositionConfig::Describe(ClassList<PositionConfig>& it) {
    FIELDS(idPosition, Pos, type, idScene, nameIDAtPos, picAtPos, highlight, highlightPosX, highlightPosY);
    ZeroWhenEmpty(it, "highlightPosX", "highlightPosY");
}

ConfigPosition::ConfigPosition() : KConfigDataTable("ConfigPosition") {}

void ConfigPosition::OnDataLoaded() { RebuildIndexField("idPosition"); }

Row<PositionConfig> ConfigPosition::GetConfigByID(int idPosition) const { return Find("idPosition", idPosition); }

}  // namespace game
