#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Tries the `DownloadManager` against a content server that offers the test bundles, and logs one line for each check.
/// It loads their scenes, so it stands in a scene of its own. Nothing carries it.
class TestDownloadManager : public Component {
public:
    bool isDone = false;

    static void Describe(ClassList<TestDownloadManager>&) {}

private:
    void OnCreate() override;

    Routine RunChecks();
    Routine CheckProgress();
    Routine CheckWaiting();
    Routine CheckStopping();
    Routine CheckScene(std::string bundle);
    Routine CheckAsset(std::string bundle, std::string asset);
};

}  // namespace game
