#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A head or limb that has come off, with a skeleton of its own.
class DropPart : public Component {
public:
    Ref<SceneObject> root;  ///< the top of its skeleton

    /// Poses each active bone like the bone at the same path under `parent`, where there is one.
    void MapToParentBones(const SceneObject& parent);

    static void Describe(ClassList<DropPart>& it);

private:
    void OnCreate() override;

    std::string pathOfRoot;  ///< from its own object
};

}  // namespace game
