#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/view/Gl.hpp"

namespace engine {

class Asset;
class Image;
class Mesh;

/// Where the vertex shader reads each part of a vertex.
enum VertexPart : GLuint { PositionPart, NormalPart, UvPart, ColourPart, BonesPart, WeightsPart, ShinePart };

/// The copies of meshes and pictures on the graphics card. Each is made at first use and again after a change.
class Uploads {
public:
    enum class Sampling {
        Flat,         ///< about pixel for pixel, edges held: widgets
        Surface,      ///< from any distance, repeated: materials
        QuickSurface  ///< the same from one size of the picture, not blended from two
    };

    /// `splitsLarge` is for light that is worked out at the vertices.
    explicit Uploads(bool splitsLarge) : splitsTriangles(splitsLarge) {}

    void Bind(const Image& image, Sampling sampling);
    /// Whether no pixel of the picture lets anything through.
    bool IsOpaque(const Image& image) { return CopyOf(image).isOpaque; }
    /// Draws with the program and state as they are, and answers how many triangles that took. A damaged mesh is logged
    /// once and left out.
    int Draw(const Mesh& mesh, std::size_t firstSubMesh, std::size_t subMeshCount, int instances);

    /// Ends a picture, and drops what has not been shown for long.
    void Sweep();

private:
    struct Stamp {
        std::uint64_t id = 0;
        std::uint64_t version = 0;
        std::uint64_t lastUse = 0;
    };
    struct Texture : Stamp {
        GlObject texture{GlObject::Kind::Texture};
        bool hasSmallerSizes = false;
        bool isOpaque = false;
    };
    struct Buffers : Stamp {
        GlObject layout{GlObject::Kind::VertexArray};
        GlObject vertices{GlObject::Kind::Buffer};
        GlObject indices{GlObject::Kind::Buffer};
        std::vector<std::size_t> subMeshStarts;  ///< in indices, with the end as the last; empty for a damaged mesh
    };

    /// Notes the use, and answers whether the copy has to be made anew.
    bool Renew(Stamp& stamp, const Asset& asset, std::uint64_t version) const;
    /// Leaves it bound.
    Texture& CopyOf(const Image& image);
    void Upload(const Mesh& mesh, Buffers& buffers) const;

    bool splitsTriangles;
    std::unordered_map<const Image*, Texture> textures;
    std::unordered_map<const Mesh*, Buffers> meshes;
    std::uint64_t pictureCount = 0;
};

}  // namespace engine
