#pragma once

#include "game/seasons/SeasonScreen.hpp"
#include "game/seasons/fight/PVPMatchingPlayer.hpp"

namespace game {

class PVPInfo;
class RankIconControl;

/// The PvP screen: the player's guns and gear, the season's leaderboard and ladder, and the way into a fight.
class PvPUI : public SeasonScreen {
public:
    /// Its tabs. `Total` stands for the one that was open last.
    enum class PvPTabIndex { Global, Personal, Total };

    static bool& isLoginPvP();  ///< `Season::isLoggedIn`

    Ref<PVPInfo> contentPVPInfo;

    RegionMissionType Kind() const override { return RegionMissionType::PvP; }
    void Show(PvPTabIndex tabIndex);
    void OpenAfterLogin() override;
    /// Does nothing while a fight is matched, since its energy is spent.
    void Hide() override;
    void AlmostReadyToPlay() override;

    void OnPlay();
    void OnClickOpenGear();
    void GlobalRankingOnClick() { SetPvPTab(PvPTabIndex::Global); }
    void PersonalRankingOnClick() { SetPvPTab(PvPTabIndex::Personal); }

    static void Describe(ClassList<PvPUI>& it);

private:
    void OnCreate() override;
    void OnFrame() override;
    void Refresh() override;
    void SetPvPTab(PvPTabIndex tab) { SetTab(static_cast<int>(tab)); }
    void OnPlayOk();
    void UpdateMatchingPvP();

    Ref<Label> gearPoint;
    Ref<RankIconControl> rankIcon;  ///< of the player's PvP level
    Ref<SceneObject> btnStartBattle;
    PVPMatchingPlayer::state stateMatching = PVPMatchingPlayer::state::NONE;  ///< as last seen
};

}  // namespace game
