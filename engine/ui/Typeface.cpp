#include "engine/ui/Typeface.hpp"

#include <filesystem>
#include <unordered_map>

#include <ft2build.h>
#include <hb.h>
#include FT_FREETYPE_H

#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Ideographs.hpp"

namespace engine {
namespace {

constexpr const char* FontFolders[] = {"/usr/share/fonts", "/usr/local/share/fonts"};

constexpr hb_feature_t SwitchedOff(hb_tag_t feature) { return {feature, 0, 0, ~0u}; }
constexpr std::array Features{SwitchedOff(HB_TAG('k', 'e', 'r', 'n')), SwitchedOff(HB_TAG('l', 'i', 'g', 'a')),
                              SwitchedOff(HB_TAG('c', 'l', 'i', 'g'))};

/// Without a language, the typefaces draw Chinese characters as Japan does.
constexpr const char* LanguageOf(Ideographs ideographs) {
    switch (ideographs) {
    case Ideographs::Korean: return "ko";
    case Ideographs::Simplified: return "zh-Hans";
    case Ideographs::Traditional: return "zh-Hant";
    default: return "und";
    }
}

struct FontFile {
    std::string path;
    std::unique_ptr<Typeface> face;  ///< opened at first use
};
using FontFiles = std::unordered_map<std::string, FontFile, TextHash, std::equal_to<>>;

FontFiles FindFontFiles() {
    FontFiles files;
    for (const char* folder : FontFolders) {
        std::error_code error;
        using Walk = std::filesystem::recursive_directory_iterator;
        const auto options = std::filesystem::directory_options::skip_permission_denied;
        for (Walk walk(folder, options, error); !error && walk != Walk(); walk.increment(error)) {
            files.try_emplace(walk->path().filename(), FontFile{walk->path(), nullptr});
        }
    }
    return files;
}

Static<FontFiles> fontFiles{FindFontFiles};

}  // namespace

struct Typeface::Handles {
    hb_font_t* font = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();
    FT_Library library = nullptr;
    FT_Face outlines = nullptr;  ///< null when the file is no font

    explicit Handles(const std::string& path) {
        hb_blob_t* blob = hb_blob_create_from_file(path.c_str());
        hb_face_t* face = hb_face_create(blob, 0);
        font = hb_font_create(face);
        hb_face_destroy(face);
        hb_blob_destroy(blob);
        if (FT_Init_FreeType(&library) != 0 || FT_New_Face(library, path.c_str(), 0, &outlines) != 0)
            outlines = nullptr;
    }

    Handles(const Handles&) = delete;

    ~Handles() {
        FT_Done_FreeType(library);
        hb_buffer_destroy(buffer);
        hb_font_destroy(font);
    }
};

Ref<Typeface> Typeface::Installed(std::string_view fileName) {
    const auto found = fontFiles->find(fileName);
    if (found == fontFiles->end()) return nullptr;
    FontFile& file = found->second;
    if (!file.face) file.face = std::make_unique<Typeface>(file.path);
    return file.face->handles->outlines ? file.face.get() : nullptr;
}

Typeface::Typeface(const std::string& path) : handles(std::make_unique<Handles>(path)) {
    emPerFontUnit = 1 / static_cast<float>(hb_face_get_upem(hb_font_get_face(handles->font)));
    plainAdvances.fill(NotPlain);
    for (hb_codepoint_t character = ' '; character <= '~'; ++character) {
        hb_codepoint_t glyph = 0;
        if (character == '[' || !hb_font_get_nominal_glyph(handles->font, character, &glyph)) continue;
        plainAdvances[character] = static_cast<std::uint64_t>(hb_font_get_glyph_h_advance(handles->font, glyph));
    }
}

Typeface::~Typeface() = default;

bool Typeface::Has(char32_t character) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(handles->font, character, &glyph);
}

std::span<const Typeface::ShapedGlyph> Typeface::Shape(std::span<const char32_t> characters) {
    hb_buffer_t* buffer = handles->buffer;
    hb_buffer_clear_contents(buffer);
    hb_buffer_set_content_type(buffer, HB_BUFFER_CONTENT_TYPE_UNICODE);
    for (unsigned index = 0; index < characters.size(); ++index) hb_buffer_add(buffer, characters[index], index);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    // Left open, the language would be the device's, and widths could differ between machines.
    hb_buffer_set_language(
        buffer, hb_language_from_string(LanguageOf(*ideographsInUse ? (*ideographsInUse)() : Ideographs{}), -1));
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(handles->font, buffer, Features.data(), Features.size());

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    shaped.clear();
    for (unsigned index = 0; index < count; ++index) {
        const hb_glyph_position_t& place = places[index];
        shaped.push_back({infos[index].codepoint, infos[index].cluster,
                          static_cast<float>(place.x_advance) * emPerFontUnit,
                          Vec2(place.x_offset, place.y_offset) * emPerFontUnit});
    }
    return shaped;
}

std::vector<Typeface::Sign> Typeface::Signs() const {
    hb_font_t* font = handles->font;
    hb_font_extents_t line{};
    hb_font_get_h_extents(font, &line);

    std::vector<Sign> signs;
    std::array<char, 128> name{};
    for (std::uint32_t id = 1; id < hb_face_get_glyph_count(hb_font_get_face(font)); ++id) {
        if (!hb_font_get_glyph_name(font, id, name.data(), name.size())) continue;
        const Vec2 span(hb_font_get_glyph_h_advance(font, id), line.ascender + line.descender);
        signs.push_back({name.data(), id, span * emPerFontUnit / 2.f});
    }
    return signs;
}

Typeface::Bitmap Typeface::Rasterise(std::uint32_t glyph, int pixelsPerEm) {
    const FT_Face face = handles->outlines;
    if (FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(pixelsPerEm)) != 0) return {};
    if (FT_Load_Glyph(face, glyph, FT_LOAD_RENDER | FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0) return {};
    const FT_Bitmap& bitmap = face->glyph->bitmap;
    const glm::ivec2 size(bitmap.width, bitmap.rows);
    return {bitmap.buffer, bitmap.pitch, size, {face->glyph->bitmap_left, face->glyph->bitmap_top - size.y}};
}

}  // namespace engine
