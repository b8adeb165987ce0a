#include "engine/ui/Font.hpp"

#include "engine/assets/ContentNode.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Static.hpp"
#include "engine/ui/TextLayout.hpp"
#include "engine/ui/Typeface.hpp"

namespace engine {
namespace {

// Regular and bold.
constexpr std::string_view DefaultFiles[2] = {"DejaVuSans.ttf", "DejaVuSans-Bold.ttf"};
/// Tried in turn for a missing character.
constexpr std::string_view FallbackFiles[][2] = {
    {"RobotoCondensed-Regular.ttf", "RobotoCondensed-Bold.ttf"},
    {DefaultFiles[0], DefaultFiles[1]},
    {"Loma.ttf", "Loma-Bold.ttf"},
    {"NotoSansCJK-Regular.ttc", "NotoSansCJK-Bold.ttc"},
};

Static<Held<Font>> defaultFont{[] { return Held<Font>::Make(); }};

/// Apart from `Font::Width`, whose common case should not pay for setting this up.
[[gnu::noinline]] float ShapedWidth(const Font& font, std::string_view text, float size, FontStyle style) {
    TextLayout layout;
    layout.LayOut(text, {.font = &font, .fontSize = size, .style = style});
    return layout.Size().x;
}

}  // namespace

void Font::Read(const ContentFile& file) {
    const ContentNode root = file.Json();
    root.AllowOnly({"regular", "bold"});
    if (!root["regular"].Read(files[0])) Fail("\"regular\" must name a typeface");
    if (!root["bold"].Read(files[1])) files[1] = files[0];
    for (const std::string& typeface : files) {
        if (!Typeface::Installed(typeface)) root.Report("the typeface \"{}\" is not installed", typeface);
    }
}

Ref<Font> Font::Default() { return *defaultFont; }

float Font::Width(std::string_view text, float size, FontStyle style) const {
    const std::optional<float> plain = Face(style).PlainWidth(text);
    return plain ? *plain * size : ShapedWidth(*this, text, size, style);
}

bool Font::Has(char32_t character) const { return Face(FontStyle::Normal).Has(character); }

Typeface& Font::Face(FontStyle style) const {
    const std::size_t weight = IsBold(style);
    Ref<Typeface>& face = faces[weight];
    if (face) return *face;

    face = Typeface::Installed(files[weight]);
    if (!face) face = Typeface::Installed(DefaultFiles[weight]);
    if (!face) Fail("the typeface {} is not installed", DefaultFiles[weight]);
    return *face;
}

Typeface& Font::FaceFor(char32_t character, FontStyle style) const {
    Typeface& own = Face(style);
    if (own.Has(character)) return own;
    for (const auto& weights : FallbackFiles) {
        const Ref<Typeface> fallback = Typeface::Installed(weights[IsBold(style)]);
        if (fallback && fallback->Has(character)) return *fallback;
    }
    return own;
}

}  // namespace engine
