#pragma once

#include "engine/app/App.hpp"
#include "engine/core/Random.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace game {

inline bool IsAtTitleMenu() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && hub->gameCurState() == GameState::GAME_STATE_CHECK_SAVEGAME && !hub->isGameLogoShowing;
}

/// Starts the game anew and runs it until the world map shows, past the tutorial.
inline void BootToMap() {
    App::Reset();
    Random::SeedRun(1);  // so that two builds are measured in the same fight
    ListEngineClasses();
    ListGameClasses();
    Start();
    Scenes::Load(static_cast<int>(SceneID::Map));
    while (!IsAtTitleMenu()) App::RunFrame();
    TutorialManager::instance()->SkipTutorial();
    ZSystem::instance()->SuperMenuPlay();
    while (!ControlMap2D::instance()->IsActive()) App::RunFrame();
}

}  // namespace game
