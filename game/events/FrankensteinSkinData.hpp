#pragma once

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Material;
class Mesh;
}  // namespace engine

namespace game {

/// How one kind of zombie looks in an event's boss challenge. Each part may be none.
struct FrankensteinSkinData {
    int zombieid = 0;
    Ref<Mesh> headmesh;
    Ref<Mesh> skinmesh;
    Ref<Material> headmaterial;
    Ref<Material> skinmaterial;
};

}  // namespace game
