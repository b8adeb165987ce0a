#pragma once

#include <string>

#include "engine/core/Event.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/hub/SceneID.hpp"

namespace game {

/// Changes the scene behind the loading screen.
class LoadingManager : public SingletonMono<LoadingManager> {
public:
    Event<> LoadingSceneStart;  ///< `ZSystem::curSceneID` names the new scene already
    Event<> LoadingSceneEnd;

    void LoadToScene(SceneID /*scene*/, std::string /*inputSceneName*/) { PENDING("loads the scene step by step"); }
};

}  // namespace game
