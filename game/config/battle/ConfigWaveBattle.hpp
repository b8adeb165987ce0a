#pragma once

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct WaveBattle {
    int level = 0;
    int wave = 0;
    float competency = 0;

    static void Describe(ClassList<WaveBattle>& it);
};

/// The strength of each wave by level. No file feeds it.
class ConfigWaveBattle : public KConfigDataTable<WaveBattle> {
public:
    ConfigWaveBattle();

    Rows<WaveBattle> GetWaveBattle(int level) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
