#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The way in which every battle is started. It marks the map point of a bonus battle as used once that is loaded.
class StartBattleNotification : public Component {
public:
    /// Asks the hub to load the chosen mission.
    void ShowMe();

private:
    void OnStart() override;
    void OnLoadingSceneEnd();

    bool isBonusMission = false;
};

}  // namespace game
