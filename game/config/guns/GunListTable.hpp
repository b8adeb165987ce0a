#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// What the gun list and the list of sniper guns have in common.
template <class Gun>
class GunListTable : public KConfigDataTable<Gun> {
public:
    Row<Gun> GetConfigByID(int idItem) const { return this->Find("idItem", idItem); }
    Row<Gun> GetConfigByName(std::string_view picName) const { return this->Find("picName", picName); }
    const Rows<Gun>& GetAllConfig() const { return this->records; }

    /// The guns that a new player has.
    Rows<Gun> GetAllConfigDefault() const {
        return this->AllWhere([](const Gun& gun) { return gun.isDefault != 0; });
    }

    /// Never below 0.
    int GetMaxLevelUnlock() const {
        int highest = 0;
        for (const Row<Gun> gun : this->records)
            if (gun->levelUnlock > highest) highest = gun->levelUnlock;
        return highest;
    }

    /// The picture name and the id of the first gun that `level` + 1 unlocks; else the empty text and 0.
    std::string GetNextNameGunpicGunUnlock(int level, int& idGunRecommend) const {
        const Row<Gun> gun =
            level < 1 ? nullptr : this->FirstWhere([&](const Gun& it) { return it.levelUnlock - 1 == level; });
        idGunRecommend = gun ? gun->idItem : 0;
        return gun ? gun->picName : "";
    }

    /// The same for the nearest level above `level` that unlocks a gun; past the last such level, for that one.
    std::string GetNextNameGunpicGunRecommend(int level, int& idGunRecommend) const {
        int nearest = GetMaxLevelUnlock();
        for (const Row<Gun> gun : this->records)
            if (gun->levelUnlock > level && gun->levelUnlock < nearest) nearest = gun->levelUnlock;
        return GetNextNameGunpicGunUnlock(level < 1 ? level : nearest - 1, idGunRecommend);
    }

protected:
    explicit GunListTable(std::string_view tableName) : KConfigDataTable<Gun>(tableName) {}
};

}  // namespace game
