#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct KLootBoxMod {
    int boxId = 0;
    int mid = 0;  ///< the mod's id
    int maxLevels = 0;
    int rate = 0;  ///< weight

    static void Describe(ClassList<KLootBoxMod>& it);
};

/// Mods by box. The reward roll goes by `KLootBoxItemRateConfig` instead.
class KLootBoxModConfig : public KConfigDataTable<KLootBoxMod> {
public:
    KLootBoxModConfig();

    /// The rows of one box, in table order.
    Rows<KLootBoxMod> GetLootBoxModes(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
