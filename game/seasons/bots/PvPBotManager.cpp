#include "game/seasons/bots/PvPBotManager.hpp"

#include <algorithm>
#include <numeric>
#include <tuple>

#include "engine/core/Random.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/ranking/GlobalRankingUI.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// The player's own entry of the leaderboard; null before the server has told it.
const KRankingData* PlayersEntry() {
    const Ref<PvPUI> screen = GuiManager::instance()->pvpUI();
    const Ref<GlobalRankingUI> list = screen ? screen->globalRanking : nullptr;
    return list && list->RankingData_User ? &*list->RankingData_User : nullptr;
}

/// Whom the player may meet as bots: the best for one who is among them, else the neighbours.
const std::vector<KRankingData>& RealPlayersNear(const KRankingData& player) {
    constexpr int LastOfTheBest = 10;
    const GlobalRankingUI& list = *GuiManager::instance()->pvpUI()->globalRanking;
    return player.Rank >= 0 && player.Rank <= LastOfTheBest ? list.RankingData_Top : list.RankingData_Group;
}

template <class Measure>
float AverageOf(const std::vector<PvPBot>& bots, Measure measure) {
    const float sum =
        std::accumulate(bots.begin(), bots.end(), 0.f, [&](float so, const PvPBot& bot) { return so + measure(bot); });
    return bots.empty() ? 0 : sum / static_cast<float>(bots.size());
}

}  // namespace

float PvPBotManager::Range::Draw() const { return Random::Shared().Real(min, max); }

std::vector<PvPBot> PvPBotManager::GenerateBotsForBattle(int playerLevelPvP) {
    std::vector<PvPBot> bots;
    if (CanGenerate()) {
        int strongerLeft = GetNumberStrongerBot();
        int realCount = 0;
        const KRankingData* player = PlayersEntry();
        std::vector<std::string> usedNames{player ? player->PlayerName : ""};
        while (std::ssize(bots) < numBotPerBattle) {
            const bool isFake = IsFakeBot(realCount);
            if (std::optional<PvPBot> real = isFake ? std::nullopt : MakeRealBot(usedNames)) {
                bots.push_back(std::move(*real));
                ++realCount;
            } else {
                const bool isStronger = isFake && strongerLeft > 0;
                if (isStronger) --strongerLeft;
                bots.push_back(MakeFakeBot(isStronger ? botStronger : botWeaker, playerLevelPvP));
            }
        }
    }
    *TrackingManager::pvpEnemyGearPointAvg = ComputeBotGearPointAvg(bots);
    *TrackingManager::pvpEnemyWeaponStrengthAvg = ComputeBotWeaponAvg(bots);
    return bots;
}

int PvPBotManager::GetNumberStrongerBot() const {
    const int draw = Random::Shared().Between(1, 100) + Profile().pvpPainPoint;
    for (const MinMaxValue& rule : botStrongerGenRules)
        if (rule.min <= draw && draw < rule.max) return rule.value;
    return numBotPerBattle / 2;
}

bool PvPBotManager::IsFakeBot(int realBotCounter) const {
    constexpr int NotRanked = -1;
    if (Random::Shared().Below(100) < fakeBot_Percent || realBotCounter >= maxRealBot) return true;
    const KRankingData* player = PlayersEntry();
    return !player || player->Rank == NotRanked || RealPlayersNear(*player).empty();
}

// ---- One opponent

PvPBot PvPBotManager::MakeFakeBot(const BotStrength& strength, int playerLevelPvP) {
    PvPBot bot = RandomBotAlias();
    bot.numAidKits = strength.GetNumOfAidKits();
    bot.numGrenades = strength.GetNumOfGrenades();
    bot.accuracy = accuracy.Draw();
    bot.targetTime = targetTime.Draw();
    bot.delayTime = delayTime.Draw();
    bot.percent_avoid_continuous_run = percent_avoid_continuous_run_state;
    std::tie(bot.gun01, bot.gun01Lv) = strength.GetSpecGun(NewGunType::Riffle);
    std::tie(bot.gun02, bot.gun02Lv) = strength.GetSpecGun(NewGunType::ShotGun);
    bot.gearInfos = strength.GetGears(playerLevelPvP, GetGearIdx(playerLevelPvP), GetLevelReset());
    return bot;
}

/// None when everybody drawn is in the fight already, or the one who is not has a loadout that does not read.
std::optional<PvPBot> PvPBotManager::MakeRealBot(std::vector<std::string>& usedNames) const {
    constexpr int Tries = 10;
    const std::vector<KRankingData>& players = RealPlayersNear(*PlayersEntry());
    for (int tries = 0; tries < Tries; ++tries) {
        const int drawn = Random::Shared().Below(static_cast<int>(players.size()));
        const KRankingData& player = players.at(static_cast<std::size_t>(drawn));
        if (std::ranges::count(usedNames, player.PlayerName) > 0) continue;
        usedNames.push_back(player.PlayerName);
        const float aim = accuracy.Draw(), pace = targetTime.Draw(), delay = delayTime.Draw();
        return player.GetPvPBot(aim, pace, delay, percent_avoid_continuous_run_state);
    }
    return std::nullopt;
}

PvPBot PvPBotManager::RandomBotAlias() {
    if (botAlias.empty()) return PvPBot::Named("ZombieGodMode", "US");
    const auto drawn = botAlias.begin() + Random::Shared().Below(static_cast<int>(botAlias.size()));
    const std::string alias = std::move(*drawn);
    botAlias.erase(drawn);
    const std::size_t comma = alias.find(',');
    return PvPBot::Named(alias.substr(comma + 1), alias.substr(0, comma));
}

int PvPBotManager::GetGearIdx(int playerLevelPvP) const {
    int tier = 0;
    for (std::size_t pair = 0; pair + 1 < gearMaps.size(); pair += 2)
        if (gearMaps[pair] <= playerLevelPvP) tier = gearMaps[pair + 1];
    return tier;
}

// ---- The fight's outcome, and figures for reports

void PvPBotManager::ApplyPainPoint(int battleRank) const {
    if (battleRank < 1 || battleRank >= std::ssize(painPointDefine)) return;
    ZSystem::instance()->UpdatePvPPainPoint(painPointDefine[static_cast<std::size_t>(battleRank)]);
}

float PvPBotManager::ComputeBotGearPointAvg(const std::vector<PvPBot>& bots) {
    return AverageOf(bots, [](const PvPBot& bot) { return bot.GetGearPoint(); });
}

float PvPBotManager::ComputeBotWeaponAvg(const std::vector<PvPBot>& bots) {
    return AverageOf(bots, [](const PvPBot& bot) { return bot.GetGunStrength(); });
}

}  // namespace game
