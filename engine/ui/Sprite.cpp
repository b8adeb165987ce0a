#include "engine/ui/Sprite.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Typeface.hpp"

namespace engine {

void Sprite::Describe(ClassList<Sprite>& it) {
    FIELDS(atlas, spriteName, fill, fillDirection, flip, cornerRadius, outline, outlineColour);
    METHODS(SetSpriteName, SetFill);
}

const SpriteLook* Sprite::Look() const { return atlas ? atlas->Find(spriteName) : nullptr; }

float Sprite::Fill() const { return Clamp01(fill); }

void Sprite::SetFill(float share) { fill = Clamp01(share); }

Vec2 Sprite::ContentSize() const {
    const SpriteLook* look = Look();
    return look && look->NaturalSize() != Vec2() ? look->NaturalSize() : Size();
}

void Sprite::Draw(Canvas& canvas) const {
    const SpriteLook* look = Look();
    if (atlas ? !look : spriteName.empty()) return;

    const Rect area = Area();
    const auto sign = [this](Flip axis) { return flip == axis || flip == Flip::Both ? -1.f : 1.f; };
    canvas.Mirror(area.Centre(), {sign(Flip::Horizontal), sign(Flip::Vertical)});
    if (Fill() < 1) canvas.CutTo(FilledArea());

    const auto drawBox = [&](const Colour& inside, float radius, float frame, const Colour& frameColour) {
        canvas.DrawBox(area, radius, 0, inside);
        if (frame > 0) canvas.DrawBox(area, radius, frame, frameColour);
    };
    const Colour shade = GetColour().WithAlpha(1);
    if (!look) return drawBox(shade, cornerRadius, outline, outlineColour);
    if (look->picture) return DrawPicture(canvas, *look, Tinted(look->colour, shade));
    if (look->typeface) return DrawSign(canvas, *look, shade);
    drawBox(Tinted(look->colour, shade), look->cornerRadius, look->outline, Tinted(look->outlineColour, shade));
}

void Sprite::DrawPicture(Canvas& canvas, const SpriteLook& look, const Colour& shade) const {
    const Vec2 whole(look.picture->Width(), look.picture->Height());
    const Rect pixels = look.Pixels();
    if (pixels.IsEmpty()) return;
    const Vec4& border = look.border;
    const Rect outer{pixels.low / whole, pixels.high / whole};
    const Rect middle{outer.low + Vec2(border.x, border.y) / whole, outer.high - Vec2(border.z, border.w) / whole};
    const Vec2 unitsPerPixel = look.NaturalSize() / pixels.Size();
    canvas.DrawSliced(*look.picture, Area(), border * Vec4(unitsPerPixel, unitsPerPixel), {outer, middle}, shade);
}

void Sprite::DrawSign(Canvas& canvas, const SpriteLook& look, const Colour& shade) const {
    const float size = std::min(Width(), Height());
    canvas.ChooseLetters(size, false);
    canvas.DrawGlyph(*look.typeface, look.glyph, Area().Centre() - look.glyphMiddle * size, shade);
}

Rect Sprite::FilledArea() const {
    const Rect area = Area();
    switch (fillDirection) {
    case FillDirection::Left: return {area.At({1 - Fill(), 0}), area.high};
    case FillDirection::Up: return {area.low, area.At({1, Fill()})};
    case FillDirection::Down: return {area.At({0, 1 - Fill()}), area.high};
    default: return {area.low, area.At({Fill(), 1})};
    }
}

}  // namespace engine
