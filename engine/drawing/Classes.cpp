/*
 * Passes the drawing classes to Class::List in a single call, with Drawable ahead of Renderer and
 * Renderer ahead of Billboard, which derives from it; the plain records CameraFilters and
 * DetailLevel are not among them.
 */
#include "engine/drawing/Classes.hpp"

#include "engine/drawing/Billboard.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Inset.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Outline.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/drawing/Trail.hpp"

namespace engine {

void ListDrawingClasses() {
    Class::List<Mesh, Material, Drawable, Renderer, SkinnedRenderer, ScreenModel, Billboard, Outline, DetailLevels,
                Particles, Line, Trail, Camera, Inset, Light, SceneLook>();
}

}  // namespace engine
