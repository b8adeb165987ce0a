#pragma once

#include <optional>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/online/bundles/DownloadGunListModule.hpp"

namespace engine {
class Label;
class Template;
}  // namespace engine

namespace game {

class PVPMatchingPlayerInfo;

/// The list in which the opponents of a fight turn up one after the other. It fetches their guns, counts down and
/// begins the fight. The energy is spent before; whatever goes wrong here takes no more.
class PVPMatchingPlayer : public Component {
public:
    /// `ERROR` lasts for one frame, in which the screen around it sees it.
    enum class state { NONE, MATCHINGPLAYER, WAITSTARTBATTLE, DOWNLOADGUN, STARTBATTLE, ERROR };

    state stateMatching = state::NONE;

    /// Begins anew.
    void Init();

    static void Describe(ClassList<PVPMatchingPlayer>& it);

private:
    void OnFrame() override;
    void FindOpponents();
    void UpdateMatchingPlayer();
    void ShowNextPlayer();
    void FetchGuns();
    void UpdateDownloadingGun();
    void UpdateWaitStartBattle();
    void StartBattlePVP();
    void ShowSecondsLeft();

    Ref<SceneObject> botInfoRoot;
    Held<Template> templateBotInfo;
    Ref<Label> lbTimeCountDown;
    Ref<SceneObject> iconWaiting;

    std::vector<Ref<PVPMatchingPlayerInfo>> playerInfo;  ///< all rows made so far, in their places
    bool requestGenPlayer = false;                       ///< the opponents are still to be drawn
    int playerCount = 0;                                 ///< rows shown in this matching
    float timeMatching = 0;                              ///< seconds until the next
    float timeWaitStartBattle = 0;                       ///< seconds until the fight
    int secondsShown = 0;                                ///< of it, in the label
    std::optional<DownloadGunListModule> downloadGunListModule;
    int fetchedGuns = 0;
    float timeOfFetch = 0;  ///< seconds since a gun last came
};

}  // namespace game
