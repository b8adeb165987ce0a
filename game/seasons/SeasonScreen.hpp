#pragma once

#include "engine/core/Routine.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace game {

class GlobalRankingUI;

/// What the screens of World Ops and PvP have in common. The replies of the season server call it.
class SeasonScreen : public Component {
public:
    Ref<GlobalRankingUI> globalRanking;

    virtual RegionMissionType Kind() const = 0;
    /// Opens it on the tab that was open last.
    virtual void OpenAfterLogin() = 0;
    virtual void Hide() = 0;

    /// The point of energy is spent: the battle begins.
    virtual void AlmostReadyToPlay() = 0;
    /// Asks the server for the points first, which then offers to buy; or offers it at once.
    void NotEnoughEnergyRequestBuyPopup(bool requestAskServer);
    /// The server did not answer: the player can try again at once.
    void FaildConnectionToPlay();

    void ShowIconWaiting();
    void HideIconWaiting();

    /// Does nothing unless the screen is active.
    void RequestCloseWithDelay(float delayTime, bool needToCloseRegionMap);

protected:
    static constexpr float TIMEOUT_WAITING_ICON = 11;  ///< seconds

    /// For each frame: hides an icon that has waited too long.
    void CheckTimeOutWaitingIcon();

    Ref<SceneObject> goWaiting;  ///< shows that the server is asked; may be none

private:
    Routine CloseWithDelay(float delayTime, bool needToCloseRegionMap);

    double timeoutWaitingIcon = -1;  ///< game time; -1 for none
};

}  // namespace game
