#pragma once

#include <string>
#include <string_view>

#include "engine/core/Class.hpp"
#include "engine/drawing/MaterialValues.hpp"

namespace engine {

class ContentFile;

/// The shaders that the view knows. Any other name draws as `Lit`.
namespace Shader {
inline constexpr std::string_view Lit = "Lit";
inline constexpr std::string_view Unlit = "Unlit";
inline constexpr std::string_view Glass = "Glass";              ///< lit, and see-through by its alpha
inline constexpr std::string_view Transparent = "Transparent";  ///< unlit, and see-through by its alpha
inline constexpr std::string_view Additive = "Additive";        ///< adds its light to what is behind it
inline constexpr std::string_view Sky = "Sky";                  ///< unlit, seen from within too, never in fog
}  // namespace Shader

/// The look of a surface. A ".material.json" file holds its fields, and the maps "numbers", "colours", "pictures".
class Material : public Asset {
public:
    std::string shader{Shader::Lit};
    Colour colour;
    Held<Image> picture;  ///< the main one; may be none
    Vec2 pictureScale{1};
    Vec2 pictureOffset;
    Colour rim{0, 0, 0};  ///< the light that catches its edges from behind, so that a figure stands out
    /// Lower is drawn earlier. 0 is the shader's own: 2000 for solid ones, 3000 for the others.
    int queue = 0;

    /// What game code sets by name. The three names below say which of them the picture shows.
    MaterialValues values;
    std::string tintFrom;      ///< a colour that multiplies the surface
    std::string glowFrom;      ///< a colour that the surface gives off, also in the dark
    std::string dissolveFrom;  ///< a number: the share of the surface that is eaten away

    /// A material of the caller's own, which may be changed.
    Held<Material> Copy() const { return Held<Material>::Make(*this); }

    void Read(const ContentFile& file);
    static void Describe(ClassList<Material>& it);
};

using Materials = RecycledVector<Held<Material>>;

}  // namespace engine
