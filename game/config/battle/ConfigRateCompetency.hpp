#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct RateCompetency {
    int modeId = 0;
    std::string modeName;
    float X = 0, Y = 0, Z = 0, T = 0;

    static void Describe(ClassList<RateCompetency>& it);
};

/// The strength factors of each mode. No file feeds it.
class ConfigRateCompetency : public KConfigDataTable<RateCompetency> {
public:
    ConfigRateCompetency();

    Row<RateCompetency> GetRateCompetency(int modeId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
