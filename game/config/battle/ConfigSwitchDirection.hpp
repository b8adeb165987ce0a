#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct SwitchDirectionConfig {
    int IDMap = 0;
    float L = 0, M = 0, R = 0;  ///< degrees

    static void Describe(ClassList<SwitchDirectionConfig>& it);
};

/// Headings of the switch button by scene. Battles take theirs from `ConfigPlayerPosition`.
class ConfigSwitchDirection : public KConfigDataTable<SwitchDirectionConfig> {
public:
    ConfigSwitchDirection();

    Row<SwitchDirectionConfig> GetConfigByMapID(int IDMap) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
