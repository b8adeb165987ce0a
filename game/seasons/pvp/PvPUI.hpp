#pragma once

#include "game/seasons/SeasonScreen.hpp"

namespace game {

/// The PvP screen.
class PvPUI : public SeasonScreen {
public:
    /// Its tabs. `Total` stands for the one that was open last.
    enum class PvPTabIndex { Global, Personal, Total };

    static inline Static<bool> isLoginPvP;

    RegionMissionType Kind() const override { return RegionMissionType::PvP; }
    void OpenAfterLogin() override;
    void AlmostReadyToPlay() override;

    static void Describe(ClassList<PvPUI>&) {}
};

}  // namespace game
