#include "engine/view/Composer.hpp"

#include <algorithm>
#include <limits>
#include <tuple>

#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/Eye.hpp"
#include "engine/view/Film.hpp"
#include "engine/view/Painter.hpp"

namespace engine {
namespace {

constexpr int Highest = std::numeric_limits<int>::max();
constexpr std::uint64_t Youngest = std::numeric_limits<std::uint64_t>::max();
constexpr DrawOrder Frontmost{Highest, Highest, Youngest, Highest, Youngest};

/// Screens are hidden by a scale of 1/1000. Effects, which ignore scale, must go with them.
bool IsShrunkAway(const SceneObject& object) {
    const Vec3 scale = glm::abs(object.Scale()) * UiRoot::UnitsPerWorldUnit;
    return std::min(scale.x, scale.y) < 0.0011f;
}

/// Under the UI root a sort order counts as a depth in the panel, and a named sort layer lies over all panels.
Placement PlacementOf(const Drawable& drawable) {
    Placement placement = Placement::Of(drawable.Object());
    if (!placement.isInUi) return {};
    placement.order.depth = drawable.sortOrder;
    placement.order.age = Youngest;
    if (!drawable.sortLayer.empty()) {
        placement.order.panelDepth = Highest;
        placement.order.panelAge = Youngest;
    }
    if (IsShrunkAway(drawable.Object())) placement.alpha = 0;
    return placement;
}

std::optional<Rect> InPixels(const std::optional<Rect>& units) {
    if (!units) return std::nullopt;
    return Rect{UiRoot::UnitsToPixels(units->low), UiRoot::UnitsToPixels(units->high)};
}

}  // namespace

void Composer::PaintScene() {
    Gather();
    const auto overUi = std::ranges::lower_bound(cameras, Camera::OverUi, {}, &Camera::order);
    for (const Camera* camera : std::span(cameras.begin(), overUi)) PaintCamera(*camera);
    PaintUi(UiPart::Screens);
    for (const Camera* camera : std::span(overUi, cameras.end())) PaintCamera(*camera);
    PaintUi(UiPart::Loading);
}

void Composer::Gather() {
    widgets.Build();
    items.clear();
    Drawable::All().Walk("drawing", [this](const Drawable& drawable) { Gather(drawable); });

    cameras.clear();
    for (const Ref<Camera> camera : Camera::All()) {
        if (!camera->Object().IsDying()) cameras.push_back(camera.Get());
    }
    std::ranges::stable_sort(cameras, {}, &Camera::order);
}

void Composer::Gather(const Drawable& drawable) {
    const auto* particles = dynamic_cast<const Particles*>(&drawable);
    if (drawable.Object().IsDying() || (particles && particles->Live().empty())) return;
    Item item{.drawable = &drawable,
              .renderer = dynamic_cast<const Renderer*>(&drawable),
              .placement = PlacementOf(drawable)};
    if (item.placement.alpha <= 0) return;

    const auto add = [&](const Surface& surface) {
        item.surface = surface;
        item.surface.isDot = particles && !surface.picture;
        item.surface.colour.a *= std::min(item.placement.alpha, 1.f);
        items.push_back(item);
    };
    if (!item.renderer) return add(Surface::OfEffect(drawable));

    const Mesh* mesh = item.renderer->ShownMesh();
    for (; mesh && item.subMesh < mesh->subMeshes.size(); ++item.subMesh) {
        if (item.renderer->Shows(static_cast<int>(item.subMesh))) add(Surface::OfMesh(drawable, item.subMesh));
    }
}

void Composer::PaintCamera(const Camera& camera) {
    const Eye eye = Eye::Of(camera);
    ChooseDetail(camera);
    chosen.clear();
    for (Item& item : items) {
        if (item.placement.isInUi || !camera.Sees(item.drawable->Object().Layer())) continue;
        if (!std::ranges::binary_search(otherDetails, item.renderer)) chosen.push_back(&item);
    }
    SortChosen(eye);

    if (camera.background.a > 0) Film::Fill(camera.background);
    painter.Begin(eye);
    for (const Item* item : chosen) Paint(*item, eye);
    for (const DrawList::Batch& batch : widgets.batches) {
        if (!batch.isInUi && camera.Sees(batch.layer)) Paint(batch);
    }
    film.Filter(camera.filters);
}

void Composer::ChooseDetail(const Camera& camera) {
    otherDetails.clear();
    DetailLevels::All().Walk("drawing", [&](const DetailLevels& model) {
        const DetailLevel* shown = model.LevelFor(camera);
        for (const DetailLevel& level : model.levels) {
            for (const Ref<Renderer> renderer : level.renderers) {
                const bool isShown = shown && std::ranges::count(shown->renderers, renderer) > 0;
                if (renderer && !isShown) otherDetails.push_back(renderer.Get());
            }
        }
    });
    std::ranges::sort(otherDetails);
}

void Composer::PaintUi(UiPart part) {
    const auto belongs = [part](int layer) { return (layer == Layer::LoadingUi) == (part == UiPart::Loading); };
    const Eye eye = Eye::OfUi();
    chosen.clear();
    for (Item& item : items) {
        if (item.placement.isInUi && belongs(item.drawable->Object().Layer())) chosen.push_back(&item);
    }
    SortChosen(eye);

    painter.Begin(eye);
    std::size_t nextModel = 0;
    for (const DrawList::Batch& batch : widgets.batches) {
        if (!batch.isInUi || !belongs(batch.layer)) continue;
        nextModel = PaintModelsBehind(batch.order, nextModel, eye);
        Painter::Clip(batch.clip);
        Paint(batch);
    }
    PaintModelsBehind(Frontmost, nextModel, eye);
}

std::size_t Composer::PaintModelsBehind(const DrawOrder& order, std::size_t next, const Eye& eye) {
    const std::size_t first = next;
    for (; next < chosen.size() && chosen[next]->placement.order <= order; ++next) {
        Painter::Clip(InPixels(chosen[next]->placement.clip));
        Paint(*chosen[next], eye);
    }
    // The widgets that follow lie over these models, however far those stand out of the screen.
    if (next != first) {
        Painter::Clip(std::nullopt);
        Painter::ForgetDepth();
    }
    return next;
}

// Solid things from near to far, so that hidden pixels cost little; then the others from far to near.
void Composer::SortChosen(const Eye& eye) {
    for (Item* item : chosen) item->distance = glm::distance(item->drawable->Object().Position(), eye.position);
    std::ranges::stable_sort(chosen, {}, [](const Item* item) {
        const bool isSolid = item->surface.blending == Surface::Blending::Solid;
        return std::tuple(item->placement.order, !isSolid, std::string_view(item->drawable->sortLayer),
                          item->drawable->sortOrder, item->surface.queue, isSolid ? item->distance : -item->distance);
    });
}

void Composer::Paint(const Item& item, const Eye& eye) {
    if (item.renderer) return painter.Paint(*item.renderer, item.subMesh, item.surface);

    triangles.vertices.clear();
    if (const auto* system = dynamic_cast<const Particles*>(item.drawable)) triangles.Add(*system, eye);
    if (const auto* line = dynamic_cast<const Line*>(item.drawable)) triangles.Add(*line, eye);
    if (const auto* trail = dynamic_cast<const Trail*>(item.drawable)) triangles.Add(*trail, eye);
    painter.Paint(triangles, item.surface);
}

void Composer::Paint(const DrawList::Batch& batch) {
    triangles.vertices.clear();
    for (const DrawList::Quad& quad : std::span(widgets.quads).subspan(batch.firstQuad, batch.quadCount))
        triangles.AddQuad(quad.corners, quad.texture, quad.colour);
    painter.Paint(triangles, {.picture = batch.image});
}

}  // namespace engine
