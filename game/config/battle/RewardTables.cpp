#include <algorithm>
#include <span>

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"
#include "game/config/battle/ConfigCombo.hpp"
#include "game/config/battle/ConfigEndlessReward.hpp"
#include "game/config/battle/ConfigEndlessRewardRandom.hpp"
#include "game/config/battle/ConfigExtraReward.hpp"
#include "game/config/battle/ConfigGiftReward.hpp"
#include "game/config/battle/ConfigGiftRouteReward.hpp"
#include "game/config/battle/ConfigLuckyMissionGift.hpp"
#include "game/config/battle/ConfigMoneyHeadShot.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr std::size_t MostLuckyGifts = 4;
constexpr int BossTokenDrops = 10;
/// Pairs of a chance in percent and an amount.
constexpr int DefaultTokenDropRate[] = {10, 3, 20, 2, 30, 1};

/// Fills the rows' kinds and gives the sum of their weights.
template <class Gift>
float PrepareGifts(const Rows<Gift>& gifts) {
    float sum = 0;
    for (const Row<Gift> gift : gifts) sum += gift->ParseData();
    return sum;
}

template <class Gift>
Row<Gift> DrawByWeight(const Rows<Gift>& gifts, float sumPercent) {
    if (gifts.empty()) return nullptr;
    const auto draw = static_cast<float>(ZSystem::instance()->random.Below(Whole(sumPercent)));
    float before = 0;
    for (const Row<Gift> gift : gifts) {
        if (before <= draw && draw < before + gift->percent) return gift;
        before += gift->percent;
    }
    return nullptr;
}

ConfigGiftRewardRecord Tokens(int amount) {
    ConfigGiftRewardRecord gift;
    gift.typeGiftReward = eTypeGiftReward::Event;
    gift.value = Saturated<std::uint16_t>(amount);
    return gift;
}

int TokensForDraw(std::span<const int> dropRate, std::int64_t draw) {
    if (dropRate.size() % 2 != 0) Log::Once("The event's drop rate of tokens ends in a chance without an amount");
    for (std::size_t pair = 0; pair + 1 < dropRate.size(); pair += 2) {
        if (draw < dropRate[pair]) return dropRate[pair + 1];
        draw -= dropRate[pair];
    }
    return 0;
}

}  // namespace

void ConfigLuckyMissionGiftRecord::Describe(ClassList<ConfigLuckyMissionGiftRecord>& it) {
    FIELDS(ID, Type, value, number, percent);
}

ConfigLuckyMissionGift::ConfigLuckyMissionGift() : KConfigDataTable("ConfigLuckyMissionGift") {}

void ConfigLuckyMissionGift::OnDataLoaded() {
    RebuildIndexField("ID");
    for (const Row<ConfigLuckyMissionGiftRecord> row : records) row->ParseData();
}

Rows<ConfigLuckyMissionGiftRecord> ConfigLuckyMissionGift::GetRandomListLuckyMissionGift() const {
    Rows<ConfigLuckyMissionGiftRecord> won;
    for (const Row<ConfigLuckyMissionGiftRecord> gift : records) {
        const auto roll = static_cast<float>(ZSystem::instance()->random.Below(100));
        const auto isSameKind = [&](Row<ConfigLuckyMissionGiftRecord> other) {
            return other->typeGift == gift->typeGift;
        };
        if (gift->percent > roll && std::none_of(won.begin(), won.end(), isSameKind)) won.push_back(gift);
        if (won.size() == MostLuckyGifts) break;
    }
    return won;
}

void ConfigExtraRewardRecord::Describe(ClassList<ConfigExtraRewardRecord>& it) {
    FIELDS(ShowPopup, Multiphy, TimeLeft, NPCText);
}

ConfigExtraReward::ConfigExtraReward() : KConfigDataTable("ConfigExtraReward") {}

void ConfigMoneyHeadShotRecord::Describe(ClassList<ConfigMoneyHeadShotRecord>& it) { FIELDS(ID, fromRank, gold); }

ConfigMoneyHeadShot::ConfigMoneyHeadShot() : KConfigDataTable("ConfigMoneyHeadShot") {}

void ConfigMoneyHeadShot::OnDataLoaded() { RebuildIndexField("ID"); }

std::uint8_t ConfigMoneyHeadShot::GetGoldAtCombo(int rank) const {
    std::uint8_t gold = 1;
    for (const Row<ConfigMoneyHeadShotRecord> row : records)
        if (row->fromRank <= rank) gold = row->gold;
    return gold;
}

void ConfigEndlessRewardRecord::Describe(ClassList<ConfigEndlessRewardRecord>& it) {
    FIELDS(Wave, FirstRewardGold, RewardCash);
}

ConfigEndlessReward::ConfigEndlessReward() : KConfigDataTable("ConfigEndlessReward") {}

void ConfigEndlessReward::OnDataLoaded() { RebuildIndexField("Wave"); }

Row<ConfigEndlessRewardRecord> ConfigEndlessReward::GetConfigByWave(int wave) const { return Find("Wave", wave); }

bool ConfigEndlessReward::GetRewardByWave(int wave, int& gold, int& cash) const {
    const Row<ConfigEndlessRewardRecord> row = GetConfigByWave(std::min(wave, ZDefine::NUM_OF_ENDLESS_WAVE));
    if (!row) return false;
    gold = row->FirstRewardGold;
    cash = row->RewardCash;
    return true;
}

void ConfigEndlessRewardRandomRecord::Describe(ClassList<ConfigEndlessRewardRandomRecord>& it) {
    FIELDS(Id, Option, Rate, IdItem, ItemName, GunId, Number);
}

ConfigEndlessRewardRandom::ConfigEndlessRewardRandom() : KConfigDataTable("ConfigEndlessRewardRandom") {}

void ConfigEndlessRewardRandom::OnDataLoaded() { RebuildIndexField("Id"); }

Rows<ConfigEndlessRewardRandomRecord> ConfigEndlessRewardRandom::GetRewardRandomByGunId(int gunid) const {
    const bool hasNoPrizesOfItsOwn = gunid == 1 || gunid == 2 || gunid == 9;
    const int gun = hasNoPrizesOfItsOwn ? 4 : gunid;

    Rows<ConfigEndlessRewardRandomRecord> prizes;
    for (const Row<ConfigEndlessRewardRandomRecord> prize : records)
        if (prize->Option == prizes.size() + 1 && (prize->GunId == gun || prize->GunId == 0)) prizes.push_back(prize);
    return prizes;
}

Row<ConfigEndlessRewardRandomRecord> ConfigEndlessRewardRandom::GetRandomRewardInList(
    const Rows<ConfigEndlessRewardRandomRecord>& rewardlist) {
    int weightLeft = 100;
    for (const Row<ConfigEndlessRewardRandomRecord> prize : rewardlist) {
        if (Random::Shared().Below(weightLeft) < prize->Rate) return prize;
        weightLeft -= prize->Rate;
    }
    Log::Debug("No prize of the wave bonus was drawn");
    return rewardlist.empty() ? nullptr : rewardlist.front();
}

void ConfigEndlessRewardRandom::ShiftRates(int weight) {
    for (const Row<ConfigEndlessRewardRandomRecord> prize : records) {
        if (prize->Option == 1 || prize->Option == 2) prize->Rate = Wrap<std::uint8_t>(prize->Rate - weight);
        if (prize->Option == 8 || prize->Option == 9) prize->Rate = Wrap<std::uint8_t>(prize->Rate + weight);
    }
}

void ConfigGiftRewardRecord::Describe(ClassList<ConfigGiftRewardRecord>& it) { FIELDS(ID, Type, value, percent); }

float ConfigGiftRewardRecord::ParseData() {
    typeGiftReward = static_cast<eTypeGiftReward>(Type);
    return percent;
}

ConfigGiftReward::ConfigGiftReward() : KConfigDataTable("ConfigGiftReward") {}

void ConfigGiftReward::OnDataLoaded() {
    RebuildIndexField("ID");
    sumPercent = PrepareGifts(records);
}

Row<ConfigGiftRewardRecord> ConfigGiftReward::GetRadomReward() const { return DrawByWeight(records, sumPercent); }

ConfigGiftRewardRecord ConfigGiftReward::GetEventReward() { return Tokens(1); }

ConfigGiftRewardRecord ConfigGiftReward::GetEventRewardZombieClover() {
    const int draw = Random::Shared().Below(100);
    const std::optional<std::vector<int>>& eventRate = *EventStatics::KILL_ZOMBIE_TOKEN_DROP_RATE;
    return Tokens(eventRate ? TokensForDraw(*eventRate, draw) : TokensForDraw(DefaultTokenDropRate, draw));
}

std::vector<ConfigGiftRewardRecord> ConfigGiftReward::GetEventRewardBossClover() {
    const int tokens = *EventStatics::KILL_BOSS_TOKEN;
    std::vector<ConfigGiftRewardRecord> drops;
    if (tokens % BossTokenDrops > 0) drops.push_back(Tokens(tokens % BossTokenDrops));
    if (tokens >= BossTokenDrops) drops.insert(drops.end(), BossTokenDrops, Tokens(tokens / BossTokenDrops));
    return drops;
}

void ConfigGiftRouteRewardRecord::Describe(ClassList<ConfigGiftRouteRewardRecord>& it) {
    FIELDS(ID, Type, value, percent);
}

float ConfigGiftRouteRewardRecord::ParseData() {
    typeGiftReward = static_cast<eTypeGiftReward>(Type);
    return percent;
}

ConfigGiftRouteReward::ConfigGiftRouteReward() : KConfigDataTable("ConfigGiftRouteReward") {}

void ConfigGiftRouteReward::OnDataLoaded() {
    RebuildIndexField("ID");
    sumPercent = PrepareGifts(records);
}

Row<ConfigGiftRouteRewardRecord> ConfigGiftRouteReward::GetRadomReward() const {
    return DrawByWeight(records, sumPercent);
}

Row<ConfigGiftRouteRewardRecord> ConfigGiftRouteReward::GetRadomZombieGiftReward(int percent) const {
    return percent < ZSystem::instance()->random.Below(100) ? nullptr : GetRadomReward();
}

void ConfigComboRecord::Describe(ClassList<ConfigComboRecord>& it) { FIELDS(ID, from, Description, gold, sound); }

ConfigCombo::ConfigCombo() : KConfigDataTable("ConfigCombo") {}

void ConfigCombo::OnDataLoaded() {
    RebuildIndexField("ID");
    for (const Row<ConfigComboRecord> row : records) row->ParseData();
}

std::optional<ConfigComboRecord> ConfigCombo::GetGoldAtCombo(int combo) const {
    const Rows<ConfigComboRecord> reached = AllWhere([&](const ConfigComboRecord& row) { return row.from <= combo; });
    if (reached.empty()) return std::nullopt;
    return reached.back()->CreateConfigComboRecord();
}

}  // namespace game
