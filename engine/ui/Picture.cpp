#include "engine/ui/Picture.hpp"

#include "engine/assets/Image.hpp"
#include "engine/ui/Canvas.hpp"

namespace engine {

void Picture::Describe(ClassList<Picture>& it) { FIELDS(image); }

Ref<Image> Picture::GetImage() const { return image; }

void Picture::SetImage(Ref<Image> newImage) { image = newImage; }

Vec2 Picture::ContentSize() const { return image ? Vec2(image->Width(), image->Height()) : Size(); }

void Picture::Draw(Canvas& canvas) const {
    if (image) canvas.DrawPicture(*image, Area(), {{0, 0}, {1, 1}}, GetColour().WithAlpha(1));
}

}  // namespace engine
