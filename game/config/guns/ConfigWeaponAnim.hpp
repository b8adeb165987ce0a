#pragma once

#include <string_view>

#include "game/framework/KConfigDataTable.hpp"
#include "game/shop/guns/GunConfigRecord.hpp"

namespace game {

/// The guns' clips, poses, sounds and flashes.
class ConfigWeaponAnim : public KConfigDataTable<GunConfigRecord> {
public:
    ConfigWeaponAnim();

    Row<GunConfigRecord> GetConfigByAnimName(std::string_view animName) const;
    /// A list of the caller's own.
    Rows<GunConfigRecord> GetListRecord() const { return records; }
    int Count() const { return count(); }

private:
    void OnDataLoaded() override;
};

}  // namespace game
