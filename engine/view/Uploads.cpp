#include "engine/view/Uploads.hpp"

#include <cstddef>
#include <span>

#include "engine/assets/Image.hpp"
#include "engine/core/Log.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/view/MeshVertex.hpp"

namespace engine {
namespace {

constexpr std::uint64_t PicturesUntilDropped = 600;

/// A flat picture up to this size is an icon, which screens show at many sizes.
constexpr int LargestIcon = 256;
/// Keeps an icon from its next smaller size until it is shown at less than half of its own.
constexpr float IconSharpness = -0.6f;

void DescribeMeshVertex() {
    const auto describe = [](VertexPart part, GLint count, GLenum type, std::size_t offset) {
        glEnableVertexAttribArray(part);
        glVertexAttribPointer(part, count, type, GL_FALSE, sizeof(MeshVertex), GlOffset(offset));
    };
    describe(PositionPart, 3, GL_FLOAT, offsetof(MeshVertex, position));
    describe(NormalPart, 3, GL_FLOAT, offsetof(MeshVertex, normal));
    describe(UvPart, 2, GL_FLOAT, offsetof(MeshVertex, uv));
    describe(ColourPart, 4, GL_FLOAT, offsetof(MeshVertex, colour));
    describe(BonesPart, 4, GL_UNSIGNED_BYTE, offsetof(MeshVertex, skin.bones));
    describe(WeightsPart, 4, GL_FLOAT, offsetof(MeshVertex, skin.weights));
    describe(ShinePart, 1, GL_FLOAT, offsetof(MeshVertex, shine));
}

bool AreOpaque(std::span<const std::uint8_t> pixels) {
    for (std::size_t alpha = Image::BytesPerPixel - 1; alpha < pixels.size(); alpha += Image::BytesPerPixel) {
        if (pixels[alpha] != 255) return false;
    }
    return true;
}

template <class T>
void FillBuffer(GLenum target, GLuint buffer, const std::vector<T>& content) {
    glBindBuffer(target, buffer);
    glBufferData(target, std::ssize(std::as_bytes(std::span(content))), content.data(), GL_STATIC_DRAW);
}

}  // namespace

// The id tells an asset from an earlier one at the same address.
bool Uploads::Renew(Stamp& stamp, const Asset& asset, std::uint64_t version) const {
    const std::uint64_t id = Ref<const Asset>(asset).Id();
    const bool isStale = stamp.id != id || stamp.version != version;
    stamp = {id, version, pictureCount};
    return isStale;
}

Uploads::Texture& Uploads::CopyOf(const Image& image) {
    Texture& copy = textures[&image];
    glBindTexture(GL_TEXTURE_2D, copy.texture);
    if (Renew(copy, image, image.ChangeCount())) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, image.Width(), image.Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                     image.Bytes().data());
        copy.hasSmallerSizes = false;
        copy.isOpaque = AreOpaque(image.Bytes());
    }
    return copy;
}

void Uploads::Bind(const Image& image, Sampling sampling) {
    Texture& copy = CopyOf(image);
    const bool isSurface = sampling != Sampling::Flat;
    const bool isIcon = !isSurface && std::max(image.Width(), image.Height()) <= LargestIcon;
    if ((isSurface || isIcon) && !std::exchange(copy.hasSmallerSizes, true)) glGenerateMipmap(GL_TEXTURE_2D);
    const GLint surfaceFilter = sampling == Sampling::Surface ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR_MIPMAP_NEAREST;
    const GLint flatFilter = isIcon ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, isSurface ? surfaceFilter : flatFilter);
    glTexParameterf(GL_TEXTURE_2D, GL_TEXTURE_LOD_BIAS, isIcon ? IconSharpness : 0);
    for (const GLenum axis : {GLenum{GL_TEXTURE_WRAP_S}, GLenum{GL_TEXTURE_WRAP_T}})
        glTexParameteri(GL_TEXTURE_2D, axis, isSurface ? GL_REPEAT : GL_CLAMP_TO_EDGE);
}

int Uploads::Draw(const Mesh& mesh, std::size_t firstSubMesh, std::size_t subMeshCount, int instances) {
    Buffers& copy = meshes[&mesh];
    glBindVertexArray(copy.layout);
    if (Renew(copy, mesh, mesh.Version())) Upload(mesh, copy);
    if (firstSubMesh + subMeshCount >= copy.subMeshStarts.size()) return 0;

    const std::size_t start = copy.subMeshStarts[firstSubMesh];
    const auto count = static_cast<GLsizei>(copy.subMeshStarts[firstSubMesh + subMeshCount] - start);
    glDrawElementsInstanced(GL_TRIANGLES, count, GL_UNSIGNED_INT, GlOffset(start * sizeof(std::uint32_t)), instances);
    return count / 3 * instances;
}

void Uploads::Upload(const Mesh& mesh, Buffers& buffers) const {
    buffers.subMeshStarts.clear();
    if (const std::string fault = mesh.Fault(); !fault.empty()) {
        Log::Once("the mesh {} cannot be drawn: {}", mesh.name, fault);
        return;
    }

    std::vector<MeshVertex> vertices = VerticesOf(mesh);
    Mesh::Triangles indices;
    buffers.subMeshStarts.push_back(0);
    for (Mesh::Triangles triangles : mesh.subMeshes) {
        if (splitsTriangles && mesh.skins.empty()) SplitLargeTriangles(triangles, vertices);
        indices.insert(indices.end(), triangles.begin(), triangles.end());
        buffers.subMeshStarts.push_back(indices.size());
    }
    FillBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.indices, indices);
    FillBuffer(GL_ARRAY_BUFFER, buffers.vertices, vertices);
    DescribeMeshVertex();
}

void Uploads::Sweep() {
    if (++pictureCount % PicturesUntilDropped != 0) return;
    const auto isUnused = [this](const auto& entry) {
        return entry.second.lastUse + PicturesUntilDropped < pictureCount;
    };
    std::erase_if(textures, isUnused);
    std::erase_if(meshes, isUnused);
}

}  // namespace engine
