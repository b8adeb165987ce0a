#pragma once

#include "game/seasons/SeasonScreen.hpp"

namespace game {

/// The World Ops screen.
class WorldOpsUI : public SeasonScreen {
public:
    /// Its tabs. `Total` stands for the one that was open last.
    enum class RankingType { Chest, Global, Personal, Squad, Total };

    static inline Static<bool> isLoginWorldOps;

    RegionMissionType Kind() const override { return RegionMissionType::WorldOps; }
    void OpenAfterLogin() override;
    void Hide() override { PENDING("closes the World Ops screen"); }
    void AlmostReadyToPlay() override;
    static void RefreshShortly() { PENDING("waits a moment and fills the screen anew, as when it is switched on"); }

    static void Describe(ClassList<WorldOpsUI>& it);
};

}  // namespace game
