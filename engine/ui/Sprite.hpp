#pragma once

#include <string>
#include <string_view>

#include "engine/ui/Atlas.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {

enum class Flip { None, Horizontal, Vertical, Both };

/// The way in which a sprite grows as its fill rises.
enum class FillDirection { Right, Left, Up, Down };

/// Shows one sprite of an atlas. An empty or unknown name draws nothing and keeps the size.
/// Without an atlas, any name but the empty one shows a plain box in the widget's colour.
class Sprite : public Widget {
public:
    Flip flip = Flip::None;
    FillDirection fillDirection = FillDirection::Right;

    // Of the plain box, as in `SpriteLook`.
    float cornerRadius = 0;
    float outline = 0;
    Colour outlineColour{0, 0, 0, 1};

    Ref<Atlas> GetAtlas() const { return atlas; }
    void SetAtlas(Ref<Atlas> newAtlas) { atlas = newAtlas; }
    const std::string& SpriteName() const { return spriteName; }
    void SetSpriteName(std::string_view name) { spriteName = name; }
    /// What its atlas has under its name, or null.
    const SpriteLook* Look() const;

    /// The share of it that is drawn, held to 0..1.
    float Fill() const;
    void SetFill(float share);

    static void Describe(ClassList<Sprite>& it);

private:
    Vec2 ContentSize() const override;
    void Draw(Canvas& canvas) const override;
    void DrawPicture(Canvas& canvas, const SpriteLook& look, const Colour& shade) const;
    void DrawSign(Canvas& canvas, const SpriteLook& look, const Colour& shade) const;
    Rect FilledArea() const;

    Held<Atlas> atlas;
    std::string spriteName = "Box";
    float fill = 1;
};

}  // namespace engine
