#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct RateGroupZombie {
    int modeId = 0;
    std::string modeName;
    int weakZombie = 0, normalZombie = 0, strongZombie = 0;

    static void Describe(ClassList<RateGroupZombie>& it);
};

/// The mix of weak and strong zombies in each mode. No file feeds it.
class ConfigRateGroupZombie : public KConfigDataTable<RateGroupZombie> {
public:
    ConfigRateGroupZombie();

    Row<RateGroupZombie> GetRateGroupZombie(int modeId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
