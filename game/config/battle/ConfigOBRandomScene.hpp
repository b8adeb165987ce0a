#pragma once

#include <string>

#include "engine/core/Random.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct OBRandomSceneConfig {
    int tt = 0;  ///< the key
    std::string name;

    static void Describe(ClassList<OBRandomSceneConfig>& it);
};

/// Names of scene objects to choose from. No file feeds it.
class ConfigOBRandomScene : public KConfigDataTable<OBRandomSceneConfig> {
public:
    ConfigOBRandomScene();

    /// Empty when the table is.
    std::string GetRandomName();

private:
    void OnDataLoaded() override;

    Random ran = Random::FromClock();
};

}  // namespace game
