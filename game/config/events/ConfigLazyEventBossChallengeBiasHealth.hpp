#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigLazyEventBossChallengeBiasHealthRecord {
    int idItem = 0;  ///< a gun
    std::string Name;
    int BiasHealth = 0;

    static void Describe(ClassList<ConfigLazyEventBossChallengeBiasHealthRecord>& it);
};

/// The health of the challenge's boss, by the strongest gun that the player carries.
class ConfigLazyEventBossChallengeBiasHealth : public KConfigDataTable<ConfigLazyEventBossChallengeBiasHealthRecord> {
public:
    ConfigLazyEventBossChallengeBiasHealth();

    /// May be none.
    Row<ConfigLazyEventBossChallengeBiasHealthRecord> GetConfigById(int itemid) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
