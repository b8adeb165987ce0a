#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct FenceConfig {
    int idFence = 0;
    int HP = 0;

    static void Describe(ClassList<FenceConfig>& it);
};

/// The hit points of fences. No file feeds it.
class ConfigFence : public KConfigDataTable<FenceConfig> {
public:
    ConfigFence();

    Row<FenceConfig> GetFenceBygId(int idFence) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
