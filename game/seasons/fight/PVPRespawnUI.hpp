#pragma once

#include <string>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Label;
}

namespace game {

class PVPBattleScore;

/// The panel on which a fallen player waits to come back, with the score board. Gold shortens the wait.
class PVPRespawnUI : public Component {
public:
    static inline Static<bool> isShow;  ///< stays while the pause menu stands in its place
    Ref<SceneObject> contentObj;        ///< off meanwhile

    void Show();
    /// Gives the HUD back.
    void Hide();

    void OnRespawnClick();
    void OnClickIGM();

    static void Describe(ClassList<PVPRespawnUI>& it);

private:
    void OnFrame() override;
    void ShowTimes();
    void ShowCountdown(int seconds);

    Ref<PVPBattleScore> battlescoreboard;
    Ref<Label> lbtimeRespawn;  ///< until the player comes back
    Ref<Label> lbtimeRemain;   ///< until the fight is over
    std::string countdown;     ///< the text that this shows
    float timerespawn = 0;     ///< seconds
    SecondWatch respawnWatch, remainWatch;
};

}  // namespace game
