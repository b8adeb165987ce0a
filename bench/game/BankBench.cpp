// The bank with 40 cards on a tab: its first opening, a later one, and a frame in which nothing happens.

#include <fstream>

#include <benchmark/benchmark.h>

#include "bench/game/Boot.hpp"
#include "bench/support/Allocations.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/payments/bank/GuiPayment.hpp"

namespace game {
namespace {

constexpr int CardsOnTheTab = 40;

/// Lists each offer of the gold tab as often as it takes.
void BootWithLongGoldTab() {
    BootToMap();
    ConfigRecommend& offers = *ConfigManager::instance()->configGold();
    std::ifstream file("content/Config/Recommend/Payment/1_Gold/ConfigGold.txt");
    std::vector<std::string> lines;
    for (std::string line; std::getline(file, line);) lines.push_back(line);
    for (std::size_t copied = 1; lines.size() <= CardsOnTheTab; ++copied) lines.push_back(std::string(lines[copied]));
    offers.LoadFromString(Join(lines, "\n"));
}

void OpenGoldTab() {
    GuiPayment::ShowPayment(BankShopTab::PayMoney);
    App::RunFrame();
}

void BankFirstOpening(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        BootWithLongGoldTab();
        state.ResumeTiming();
        OpenGoldTab();
    }
}
BENCHMARK(BankFirstOpening)->Unit(benchmark::kMillisecond)->Iterations(5);

void BankTabShownAgain(benchmark::State& state) {
    BootWithLongGoldTab();
    OpenGoldTab();
    for (auto _ : state) OpenGoldTab();
}
BENCHMARK(BankTabShownAgain)->Unit(benchmark::kMillisecond);

/// The world map behind it runs too.
void BankIdleFrame(benchmark::State& state) {
    BootWithLongGoldTab();
    OpenGoldTab();
    for (int frame = 0; frame < 120; ++frame) App::RunFrame();
    const AllocationCounter allocations(state);
    for (auto _ : state) App::RunFrame();
}
BENCHMARK(BankIdleFrame)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace game
