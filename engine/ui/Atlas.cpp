/*
 * Fills a table of sprite looks from an atlas file and answers lookups by name. `Read` adds the
 * typeface's glyphs first and the listed sprites after, both through `Add`, so a listed sprite
 * replaces a glyph of the same name.
 */
#include "engine/ui/Atlas.hpp"

#include "engine/assets/ContentNode.hpp"
#include "engine/assets/Image.hpp"
#include "engine/ui/Typeface.hpp"

namespace engine {

void SpriteLook::Describe(ClassList<SpriteLook>& it) {
    FIELDS(size, picture, region, border, colour, cornerRadius, outline, outlineColour);
}

Rect SpriteLook::Pixels() const {
    if (!picture) return {};
    const Vec2 whole(picture->Width(), picture->Height());
    if (region == Vec4()) return {{}, whole};
    // The region counts from the top, the result from the bottom: in a picture 100 high, a region
    // of 10, 20, 30, 40 gives (10, 40) to (40, 80).
    const float top = whole.y - region.y;
    return {{region.x, top - region.w}, {region.x + region.z, top}};
}

void Atlas::Read(const ContentFile& file) {
    const ContentNode root = file.Json();
    root.AllowOnly({"signs", "sprites"});
    AddSigns(root["signs"]);
    for (const ContentNode& sprite : root["sprites"].Members()) {
        SpriteLook look;
        sprite.ReadFields(look);
        Add(sprite.Name(), std::move(look));
    }
}

void Atlas::AddSigns(const ContentNode& typefaceName) {
    std::string file;
    if (!typefaceName.Read(file)) return;
    const Ref<Typeface> typeface = Typeface::Installed(file);
    if (!typeface) return typefaceName.Report("the typeface \"{}\" is not installed", file);
    for (const Typeface::Sign& sign : typeface->Signs()) {
        Add(sign.name, {.typeface = typeface, .glyph = sign.id, .glyphMiddle = sign.middle});
    }
}

const SpriteLook* Atlas::Find(std::string_view sprite) const {
    const auto found = looks.find(sprite);
    return found != looks.end() ? &found->second : nullptr;
}

void Atlas::Add(const std::string& sprite, SpriteLook look) {
    // Only a new name is appended; a replaced sprite keeps its place in `names`.
    if (looks.insert_or_assign(sprite, std::move(look)).second) names.push_back(sprite);
}

}  // namespace engine
