#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Class.hpp"

namespace engine {

class ContentFile;
class Material;

/// A surface of triangles. Every list of vertex data is either empty or as long as `positions`.
/// Most come from ".model" files, which content/README.md describes.
/// A ".mesh.json" file holds either these lists or "parts", a list of `ShapePart`s; "bindPoses" are 4 columns each.
class Mesh : public Asset {
public:
    static constexpr std::size_t MostBones = 256;

    /// The bones that move one vertex, as indices into a renderer's bones, and their shares, which sum to 1.
    struct Skin {
        std::array<std::uint8_t, 4> bones{};
        Vec4 weights{1, 0, 0, 0};

        static void Describe(ClassList<Skin>& it);
    };
    /// A box along the mesh's own axes.
    struct Bounds {
        Vec3 centre;
        Vec3 size;
    };
    /// Three vertex indices for each triangle, clockwise as seen from its front.
    using Triangles = std::vector<std::uint32_t>;

    std::vector<Vec3> positions;
    std::vector<Vec3> normals;
    std::vector<Vec4> tangents;  ///< along the picture's x; w is 1, or -1 where the picture is mirrored
    std::vector<Vec2> uvs;       ///< places in the picture, 0 to 1 from its lower left
    std::vector<Colour> colours;
    std::vector<float> shines;  ///< 1 where the surface gives off its colour and needs no light, else 0
    std::vector<Skin> skins;
    std::vector<Triangles> subMeshes;

    std::vector<std::string> boneNames;  ///< by which a skinned renderer finds its bones
    std::vector<Mat4> bindPoses;  ///< from the mesh's space to each bone's; without one, vertices are in the bone's

    RecycledVector<Held<Material>> materials;  ///< by sub-mesh, for a renderer that has none of its own
    /// The same with fewer triangles, and with the same bones and sub-meshes; may be none.
    Held<Mesh> coarse;
    /// The view draws `coarse` from this distance on. A scope shortens distances, and so does a larger scale.
    float coarseBeyond = 0;

    /// A mesh of the caller's own, which may be changed. It has no coarse level, which would not follow a change.
    Held<Mesh> Copy() const;

    /// To be called after writing to a mesh that was already shown or measured.
    void Changed();
    /// Differs from its last reading after `Changed`.
    std::uint32_t Version() const { return version; }

    /// Makes each normal the mean of the triangles that share its vertex.
    void RecomputeNormals();
    /// Needs normals and uvs; without them it leaves no tangents.
    void RecomputeTangents();
    const Bounds& GetBounds() const;
    /// Those that it would have if it were turned.
    Bounds BoundsAfter(const Quat& turn) const;

    /// Why the mesh cannot be drawn, or the empty text. The functions above throw on an index past the end.
    std::string Fault() const;

    void Read(const ContentFile& file);
    static void Describe(ClassList<Mesh>& it);

private:
    std::uint32_t version = 0;
    mutable std::optional<Bounds> bounds;
};

}  // namespace engine
