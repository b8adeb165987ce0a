#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct Param {
    int paramId = 0;
    std::string name;
    float value = 0;

    static void Describe(ClassList<Param>& it);
};

/// Numbered parameters.
class ConfigParam : public KConfigDataTable<Param> {
public:
    ConfigParam();

    /// 0 for an id without a row, which is logged once.
    float GetValue(int paramId) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
