#pragma once

#include <memory>
#include <utility>

#include "engine/scene/SceneTemplate.hpp"

namespace engine {

/// A scene that is ready behind the present one, from `Scenes::LoadBehind`. Let go of before `Activate`, it never
/// comes.
class SceneLoad : public std::enable_shared_from_this<SceneLoad> {
public:
    static constexpr float ReadyProgress = 0.9f;

    explicit SceneLoad(Held<SceneTemplate> ready) : scene(std::move(ready)) {}

    /// `ReadyProgress` until it is done, then 1.
    float Progress() const { return isDone ? 1 : ReadyProgress; }

    /// Asks for the scene, as `Scenes::Load` does. A second call does nothing.
    void Activate();

    /// Whether the scene has come, or one that was asked for later in the same frame came in its stead.
    bool IsDone() const { return isDone; }

private:
    Held<SceneTemplate> scene;
    bool isActivated = false;
    bool isDone = false;

    friend class Scenes;
};

}  // namespace engine
