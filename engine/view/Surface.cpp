#include "engine/view/Surface.hpp"

#include <algorithm>

#include "engine/assets/Image.hpp"
#include "engine/drawing/Drawable.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {
namespace {

using enum Surface::Blending;

struct KnownShader {
    std::string_view name;
    Surface surface;
};

// The first serves every name that is not here.
// clang-format off
constexpr KnownShader KnownShaders[] = {
    //                     blending  queue                     lit    fogged two-sided
    {Shader::Lit,         {Solid,    Surface::SolidQueue,      true,  true,  false}},
    {Shader::Unlit,       {Solid,    Surface::SolidQueue,      false, true,  false}},
    {Shader::Glass,       {Alpha,    Surface::SeeThroughQueue, true,  true,  false}},
    {Shader::Transparent, {Alpha,    Surface::SeeThroughQueue, false, true,  true}},
    {Shader::Additive,    {Additive, Surface::SeeThroughQueue, false, true,  true}},
    {Shader::Sky,         {Solid,    Surface::SolidQueue,      false, false, true}},
};
// clang-format on

Surface OfShader(std::string_view name) {
    const KnownShader* known = std::ranges::find(KnownShaders, name, &KnownShader::name);
    return (known == std::end(KnownShaders) ? KnownShaders : known)->surface;
}

Surface OfMaterial(const Material& material, const MaterialValues& own) {
    const auto colourNamed = [&](std::string_view name, const Colour& otherwise) {
        return own.GetColour(name).value_or(material.values.GetColour(name).value_or(otherwise));
    };
    Surface surface = OfShader(material.shader);
    if (material.queue != 0) surface.queue = material.queue;
    surface.picture = material.picture.Get();
    surface.repeatsPicture = true;
    surface.pictureScale = material.pictureScale;
    surface.pictureOffset = material.pictureOffset;
    surface.colour = Tinted(material.colour, colourNamed(material.tintFrom, {}));
    surface.rim = material.rim;
    surface.glow = colourNamed(material.glowFrom, surface.glow);
    surface.dissolved =
        own.Number(material.dissolveFrom).value_or(material.values.Number(material.dissolveFrom).value_or(0));
    return surface;
}

}  // namespace

Surface Surface::OfMesh(const Drawable& drawable, std::size_t subMesh) {
    const Material* material = drawable.MaterialOf(subMesh);
    Surface surface = material ? OfMaterial(*material, drawable.ownValues)
                               : OfShader(drawable.colour.a < 1 ? Shader::Glass : Shader::Lit);
    surface.colour = Tinted(surface.colour, drawable.colour);
    return surface;
}

Surface Surface::OfEffect(const Drawable& drawable) {
    const Material* material = drawable.MaterialOf(0);
    Surface surface = material ? OfMaterial(*material, drawable.ownValues) : OfShader(Shader::Transparent);
    // An effect has no normals and no back, whatever its material says.
    surface.isLit = false;
    surface.isTwoSided = true;
    if (surface.blending == Solid) surface.blending = Alpha;
    if (surface.queue == SolidQueue) surface.queue = SeeThroughQueue;
    return surface;
}

}  // namespace engine
