#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Watches the scene loads of a player who has not begun the tutorial: it sends a new one from the map into the
/// tutorial's battle, and spares the tutorial one who has risen in rank.
class ZCutsceneManager : public Component {
public:
    static void Describe(ClassList<ZCutsceneManager>&) {}

private:
    void OnStart() override;
    void LoadingSceneEnd();
};

}  // namespace game
