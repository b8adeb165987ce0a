#include "engine/assets/Bundle.hpp"
#include "engine/core/Retire.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/seasons/KRankingData.hpp"
#include "game/seasons/bots/PvPBotManager.hpp"
#include "tests/fuzz/Targets.hpp"
#include "tests/game/support/BareHub.hpp"
#include "tests/game/support/Shell.hpp"
#include "tests/support/Content.hpp"

namespace game {
namespace {

constexpr const char* Rules = R"({"botalias": ["US,Ann;DE,Bo"], "painpoint": [0, -20, 9], "num_bot_per_battle": 3,
"fakebot_percent": 50, "max_real_bot": 2, "gear_map": [-1, 0, 7, 1], "percent_avoid_continuous_run": 60,
"bot_stronger_counter": [{"rMin": -100, "rMax": 201, "numbot": 1}],
"bot_stronger": {"gun_rules": [{"percent": 100, "min_region": -1, "upgraded": "1-3"}],
"gear_rules": [{"percent": 60, "deltaMinuslevel": 1}], "aidkit": [{"percent": 60, "number": 1}],
"grenade": [{"percent": 60, "number": 2}]}, "bot_weaker": {},
"accuracy": "1.5-2.5", "target_time": "1.2-1.8", "delay_time": "1-2"})";
constexpr const char* Loadout = "2;3;MP5:4;M3S90:2;1:5;2:5;3:5;4:5;5:5;6:9";

void RequireSound(const PvPBot& bot) {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    Require(guns->GetConfigByName(bot.gun01) && guns->GetConfigByName(bot.gun02), "its guns exist");
    Require(bot.gearInfos.Count() == 6, "it is dressed");
    Require(bot.level >= 1, "it has a level");
    bot.GetGunStrength();
}

/// The input is the downloaded rules, and what another player of the leaderboard carries.
class OpponentTexts : public FuzzTarget {
public:
    OpponentTexts() { PutUpShell(); }

    std::vector<std::string> Seeds() override { return {Rules, Loadout}; }

    void Take(std::string_view input) override {
        if (const auto bot = KRankingData{"Ann", "US", std::string(input), 1, 0}.GetPvPBot(1, 1, 1, 50))
            RequireSound(*bot);

        const Ref<Bundle> bundle = OpenBundle({{"pvpbots.json", std::string(input)}});
        PvPBotManager manager(bundle);
        bundle->Unload();
        const std::vector<PvPBot> bots = manager.GenerateBotsForBattle(9);
        Require(bots.empty() != manager.CanGenerate(), "sound rules give opponents");
        for (const PvPBot& bot : bots) RequireSound(bot);
        manager.ApplyPainPoint(1);
        Retired::Release();
    }

    int MemoryFactor() const override { return 1024; }

private:
    Ref<ZSystem> hub = NewPlayersHub();
};

}  // namespace

std::unique_ptr<FuzzTarget> FuzzPvPBots() { return std::make_unique<OpponentTexts>(); }

}  // namespace game
