#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Class.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Rect.hpp"

namespace engine {

class ContentFile;
class ContentNode;
class Image;
class Typeface;

/// What a sprite shows: a picture, a part of one, a sign, or just a colour.
struct SpriteLook {
    Vec2 size;            ///< its natural size, in units; when zero, that of the part shown
    Held<Image> picture;  ///< none for a plain colour
    Vec4 region;          ///< left, top, width and height of the part shown, in pixels; zeros for all
    Vec4 border;          ///< left, bottom, right and top pixels that keep their size when the sprite is stretched
    Colour colour;

    // Of a plain colour.
    float cornerRadius = 0;  ///< units; half the size or more gives a disc or a pill
    float outline = 0;       ///< its width, in units
    Colour outlineColour{0, 0, 0, 1};

    // Of a sign, which is as large as the sprite's shorter side.
    Ref<Typeface> typeface;  ///< none for any other look
    std::uint32_t glyph = 0;
    Vec2 glyphMiddle;  ///< from the pen, as a share of its size

    /// The part shown, in pixels from the lower left of the picture.
    Rect Pixels() const;
    /// Zero for a plain colour that gives no size.
    Vec2 NaturalSize() const { return size != Vec2() ? size : Pixels().Size(); }

    static void Describe(ClassList<SpriteLook>& it);
};

/// Sprites by name. Its file (".atlas.json") gives the fields of a `SpriteLook` for each; a picture is named by its
/// path:
///
///     { "sprites": { "coin": { "size": [24, 24], "colour": "#ffcc33", "cornerRadius": 12 },
///                    "frame": { "picture": "UI/Frame", "border": [8, 8, 8, 8] } } }
///
/// With "signs", the file name of an installed typeface, each glyph of that is a sprite too, under its own name.
class Atlas : public Asset {
public:
    bool Has(std::string_view sprite) const { return looks.contains(sprite); }
    /// Null for an unknown name.
    const SpriteLook* Find(std::string_view sprite) const;
    /// In the order of the file.
    const std::vector<std::string>& Names() const { return names; }

    /// For whoever makes an atlas in code. Replaces a sprite of the same name.
    void Add(const std::string& sprite, SpriteLook look);

    void Read(const ContentFile& file);

private:
    void AddSigns(const ContentNode& typefaceName);

    std::unordered_map<std::string, SpriteLook, TextHash, std::equal_to<>> looks;
    std::vector<std::string> names;
};

}  // namespace engine
