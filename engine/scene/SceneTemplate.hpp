#pragma once

#include "engine/scene/Template.hpp"

namespace engine {

/// A scene in store: the children of its root become the roots of the scene. `Scenes::Load` finds them by name.
class SceneTemplate : public Template {
public:
    void Read(const ContentFile& file);
};

}  // namespace engine
