#pragma once

#include <memory>
#include <vector>

#include "engine/core/Handler.hpp"
#include "engine/core/Routine.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/SubMapState.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/online/bundles/DownloadGunListModule.hpp"

namespace engine {
class Button;
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GlobalRankingUI;
class PersonalTierRankingUI;
class TierRankingRewardPopup;
struct ItemConfig;

/// What the screens of World Ops and PvP have in common: it opens over the region map with its tabs, its leaderboard
/// and its personal ladder, and closes itself when the season ends. The replies of the season server call it.
///
/// Each season's own class fills the rest in `Refresh`. Its play button asks `HasEnergy`, brings the guns with
/// `FetchGun`, and ends in `SpendEnergy`, whose reply begins the battle in `AlmostReadyToPlay`.
class SeasonScreen : public Component {
public:
    Ref<GlobalRankingUI> globalRanking;

    virtual RegionMissionType Kind() const = 0;
    /// Opens it on the tab that was open last.
    virtual void OpenAfterLogin() = 0;
    /// Leads back to what it was opened over. Does nothing unless it is active.
    virtual void Hide();

    /// The point of energy is spent: the battle begins.
    virtual void AlmostReadyToPlay() = 0;
    /// Asks the server for the points first, which then offers to buy; or offers it at once.
    void NotEnoughEnergyRequestBuyPopup(bool requestAskServer);
    /// The server has counted a score that it was sent again, and the screen may be open already.
    void FollowScore();
    /// The server did not answer: the player can try again at once.
    void FaildConnectionToPlay();

    void ShowIconWaiting();
    void HideIconWaiting();

    /// Closes its popups, and fills it anew a moment later. Does nothing unless it is active; opening does the same.
    void RefreshShortly();
    /// Does nothing unless the screen is active.
    void RequestCloseWithDelay(float delayTime, bool needToCloseRegionMap);

    static void Describe(ClassList<SeasonScreen>& it);

protected:
    static constexpr float TIMEOUT_WAITING_ICON = 11;  ///< seconds

    void OnCreate() override;
    void OnEnable() override { RefreshShortly(); }
    /// Closes it at the season's end, and hides an icon that has waited too long.
    void OnFrame() override;

    /// A number that no tab has stands for the tab that was open last.
    void Open(int tab);
    /// Does nothing for the open tab, unless it is to be filled anew.
    void SetTab(int tab, bool forceSet = false);
    /// Fills the screen: here, the open tab. Opening does so at once, too.
    virtual void Fill() { SetTab(curTabIndex, true); }
    /// Fills it, and queues what is due: here, the tier that the player may have reached.
    virtual void Refresh();
    virtual void CloseOverlays() {}

    bool HasEnergy() const;
    /// For a gun whose model is not at hand: downloads that and its picture, and then calls `whenThere`. Tells the
    /// player when they cannot be had. A later call takes the place of the one before.
    void FetchGun(const ItemConfig& gun, Handler<> whenThere);
    /// Asks the server for the point that a battle costs.
    void SpendEnergy();

    // By tab.
    std::vector<Ref<Button>> tabButtons;
    std::vector<Ref<Sprite>> tabIcons;
    std::vector<Ref<Label>> tabNames;
    std::vector<Ref<SceneObject>> tabContent;
    int curTabIndex = 0;

    Ref<PersonalTierRankingUI> personlTierRanking;
    Ref<TierRankingRewardPopup> tierRankingRewardPopup;
    Ref<SceneObject> btnBack;
    Ref<SceneObject> goWaiting;  ///< shows that the server is asked, and keeps touches off; may be none

private:
    Routine WaitAWhileForEnable();
    Routine OnPlayOk_WaitingDownloadOK(Handler<> whenThere);
    Routine CloseWithDelay(float delayTime, bool needToCloseRegionMap);

    SubMapState saveSubState = SubMapState::MAP_STATE_NONE;  ///< of what it was opened over
    double timeoutWaitingIcon = -1;                          ///< game time; -1 for none
    std::unique_ptr<GunInfoDowloading> gunDownload;          ///< the last one
};

}  // namespace game
