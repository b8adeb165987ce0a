#pragma once

#include <string_view>

#include "game/battle/zombies/ZombieModel.hpp"
#include "game/hub/enums/SceneID.hpp"
#include "game/loading/Loading.hpp"

namespace game {

/// From the map into a battle: the steps that every battle needs, and after each those of its scene.
/// It starts the battle when the manager ends the load.
class BattleLoading : public Loading {
public:
    /// Throws for a scene that holds no battle.
    BattleLoading(Ref<LoadingManager> runBy, SceneID scene);
    void Update(int step) override;

    static bool IsBattleScene(SceneID scene) { return scene >= SceneID::Hospital && scene < SceneID::End; }

    /// Loads the scene of this name, or without one that of this index. When there is no such scene the running
    /// pipeline stops, and the hub leads back to the map.
    static void LoadSceneOrTurnBack(SceneID scene, std::string_view name);

    static void PreloadModel(ZombieModel kind);

private:
    void PreloadSpawnedModels(int step);
    void OnLoadedBattle();

    std::span<const LoadingStep> sceneSteps;
};

}  // namespace game
