#include "engine/view/MeshVertex.hpp"

#include <algorithm>
#include <array>
#include <map>

#include "engine/core/Numbers.hpp"

namespace engine {
namespace {

/// How long an edge may be, in world units. Places are looked at from near their origin, so it may be longer far away.
constexpr float LongestEdge = 4;
constexpr float GrowthWithDistance = 0.2f;
constexpr float GrowthBegins = 30;

template <class Part>
void CopyPart(const std::vector<Part>& list, Part MeshVertex::*part, std::vector<MeshVertex>& vertices) {
    for (std::size_t index = 0; index < list.size(); ++index) vertices[index].*part = list[index];
}

MeshVertex Between(const MeshVertex& one, const MeshVertex& other) {
    return {.position = Blend(one.position, other.position, 0.5f),
            .normal = Blend(one.normal, other.normal, 0.5f),
            .uv = Blend(one.uv, other.uv, 0.5f),
            .colour = Blend(one.colour, other.colour, 0.5f),
            .shine = Lerp(one.shine, other.shine, 0.5f)};
}

/// What becomes of an edge depends on that edge alone, so no gap opens between neighbours.
class Splitter {
public:
    Splitter(std::vector<MeshVertex>& list, Mesh::Triangles& target) : vertices(list), result(target) {}

    void Add(const std::array<std::uint32_t, 3>& corners) {
        std::size_t longest = 0;
        std::array<float, 3> lengths;
        for (std::size_t edge = 0; edge < 3; ++edge) {
            lengths[edge] =
                ShareOfLongest(vertices[corners[edge]].position, vertices[corners[(edge + 1) % 3]].position);
            if (lengths[edge] > lengths[longest]) longest = edge;
        }
        if (!(lengths[longest] > 1)) {
            result.insert(result.end(), corners.begin(), corners.end());
            return;
        }
        const std::uint32_t from = corners[longest], to = corners[(longest + 1) % 3], tip = corners[(longest + 2) % 3];
        const std::uint32_t middle = MiddleOf(from, to);
        Add({from, middle, tip});
        Add({middle, to, tip});
    }

private:
    static float ShareOfLongest(const Vec3& from, const Vec3& to) {
        const float away = glm::length(from + to) / 2;
        return glm::distance(from, to) / (LongestEdge + GrowthWithDistance * std::max(away - GrowthBegins, 0.f));
    }

    std::uint32_t MiddleOf(std::uint32_t from, std::uint32_t to) {
        const auto next = static_cast<std::uint32_t>(vertices.size());
        const auto [middle, isNew] = middles.try_emplace(std::minmax(from, to), next);
        if (isNew) vertices.push_back(Between(vertices[from], vertices[to]));
        return middle->second;
    }

    std::vector<MeshVertex>& vertices;
    Mesh::Triangles& result;
    std::map<std::pair<std::uint32_t, std::uint32_t>, std::uint32_t> middles;  ///< by the ends of their edges
};

}  // namespace

std::vector<MeshVertex> VerticesOf(const Mesh& mesh) {
    std::vector<MeshVertex> vertices(mesh.positions.size());
    CopyPart(mesh.positions, &MeshVertex::position, vertices);
    CopyPart(mesh.normals, &MeshVertex::normal, vertices);
    CopyPart(mesh.uvs, &MeshVertex::uv, vertices);
    CopyPart(mesh.colours, &MeshVertex::colour, vertices);
    CopyPart(mesh.skins, &MeshVertex::skin, vertices);
    CopyPart(mesh.shines, &MeshVertex::shine, vertices);
    return vertices;
}

void SplitLargeTriangles(Mesh::Triangles& triangles, std::vector<MeshVertex>& vertices) {
    const Mesh::Triangles whole = std::exchange(triangles, {});
    Splitter splitter(vertices, triangles);
    for (std::size_t first = 0; first + 2 < whole.size(); first += 3)
        splitter.Add({whole[first], whole[first + 1], whole[first + 2]});
}

}  // namespace engine
