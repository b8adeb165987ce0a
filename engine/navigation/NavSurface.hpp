#pragma once

#include <vector>

#include "engine/drawing/Mesh.hpp"
#include "engine/navigation/NavMesh.hpp"
#include "engine/scene/Component.hpp"

namespace engine {

/// Marks a floor, wall or ceiling for the navigation mesh: a mesh, else a solid box, in its object's space.
///
/// The mesh is built when the scene starts, and again only by `NavMesh::BuildAnew`: a surface that comes or goes in
/// play changes nothing. Only then are fields and places read. What opens and closes is a `NavObstacle`.
class NavSurface : public Component {
public:
    std::vector<AgentType> types{AgentType::Walker};  ///< whose mesh it shapes
    Held<Mesh> mesh;                                  ///< its triangles may face either way
    Vec3 centre;
    Vec3 size{1};
    bool walkable = true;  ///< if not, it is only in the way
    int area = 0;          ///< 0 to 15

    static void Describe(ClassList<NavSurface>& it);

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnDestroy() override;
};

}  // namespace engine
