#include "game/battle/hud/ZoomSlider.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"

namespace game {

void ZoomSlider::Describe(ClassList<ZoomSlider>& it) { FIELDS(backProgress, back, zoomSide); }

void ZoomSlider::Zoom(bool isZoomed) {
    backProgress->SetDepth(isZoomed ? 2 : 0);
    back->SetDepth(isZoomed ? 1 : 0);
}

void ZoomSlider::SetZoomSide(std::string_view text) { zoomSide->SetText(text); }

}  // namespace game
