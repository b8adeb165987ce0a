#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Binds the skinned mesh on its object to a skeleton by the paths of the bones. Without paths the renderer finds its
/// bones by the names in its mesh.
class SkinnedMeshPart : public Component {
public:
    std::vector<std::string> bonesName;  ///< one path for each bone of the mesh
    bool autoMapBones = false;           ///< binds to its parent when it starts

    /// A path that leads nowhere leaves a gap. Without renderer, paths or root nothing happens.
    void MapMeshToParentBones(Ref<SceneObject> root);

    static void Describe(ClassList<SkinnedMeshPart>& it);

private:
    void OnStart() override;
};

}  // namespace game
