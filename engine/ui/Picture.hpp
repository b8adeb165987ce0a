#pragma once

#include "engine/assets/Asset.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {

class Image;

/// Shows a whole picture, stretched to the widget's size; without one it draws nothing.
class Picture : public Widget {
public:
    Ref<Image> GetImage() const;
    void SetImage(Ref<Image> newImage);

    static void Describe(ClassList<Picture>& it);

private:
    Vec2 ContentSize() const override;
    void Draw(Canvas& canvas) const override;

    Held<Image> image;
};

}  // namespace engine
