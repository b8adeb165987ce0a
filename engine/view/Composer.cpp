#include "engine/view/Composer.hpp"

#include <algorithm>
#include <limits>
#include <tuple>

#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Inset.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/drawing/Outline.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/Renderer.hpp"
#include "engine/drawing/Trail.hpp"
#include "engine/input/Device.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/ui/Widget.hpp"
#include "engine/view/Eye.hpp"

namespace engine {
namespace {

constexpr int Highest = std::numeric_limits<int>::max();
constexpr std::uint64_t Youngest = std::numeric_limits<std::uint64_t>::max();
constexpr DrawOrder Frontmost{Highest, Highest, Youngest, Highest, Youngest};
constexpr DrawOrder Rearmost{std::numeric_limits<int>::lowest()};

/// What is nearer to the viewer than this is in their hands, and its shadow would float without a body.
constexpr float ArmsLength = 1.2f;

/// Screens are hidden by a scale of 1/1000. Effects, which ignore scale, must go with them.
bool IsShrunkAway(const SceneObject& object) {
    const Vec3 scale = glm::abs(object.Scale()) * UiRoot::UnitsPerWorldUnit;
    return std::min(scale.x, scale.y) < 0.0011f;
}

/// Screens are also hidden by a turn of 90°. An effect may stand edge-on by itself, so only a turn counts that hides
/// widgets too.
bool IsTurnedAway(const SceneObject& object) {
    for (const SceneObject* step = &object; step; step = step->Parent().Get()) {
        if (IsFlatOnScreen(*step) && step->Below<Widget>(Which::Any)) return true;
    }
    return false;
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
    if (IsShrunkAway(drawable.Object()) || IsTurnedAway(drawable.Object())) placement.alpha = 0;
    return placement;
}

/// Whether the quad reaches each corner of the screen, or beyond it.
bool FillsScreen(const DrawList::Quad& quad) {
    constexpr std::array<Vec2, 4> Ways{{{-1, -1}, {1, -1}, {1, 1}, {-1, 1}}};
    constexpr float RoundingError = 0.01f;
    const Vec2 reach = UiRoot::Screen().high - RoundingError;
    for (std::size_t index = 0; index < Ways.size(); ++index) {
        const Vec2 corner = UiRoot::WorldToUnits(quad.corners[index]) * Ways[index];
        if (corner.x < reach.x || corner.y < reach.y) return false;
    }
    return quad.colour.a >= 1;
}

std::optional<Rect> InPixels(const std::optional<Rect>& units) {
    if (!units) return std::nullopt;
    return Rect{UiRoot::UnitsToPixels(units->low), UiRoot::UnitsToPixels(units->high)};
}

Vec3 MiddleOf(const Drawable& drawable, const MeshPiece& piece) {
    if (!piece.renderer || !piece.mesh->skins.empty()) return drawable.Object().Position();
    return piece.renderer->MeshToWorld() * Vec4(piece.mesh->GetBounds().centre, 1);
}

/// The coarse level where the renderer is far enough for it, else its mesh.
const Mesh* LevelOf(const Renderer& renderer, const Camera& camera) {
    const Mesh* mesh = renderer.ShownMesh();
    if (!mesh->coarse || camera.isFlat) return mesh;
    // Through the usual lens the picture is about as high as it is far.
    const float height = camera.HeightAt(glm::distance(renderer.Object().Position(), camera.Object().Position()));
    return height > mesh->coarseBeyond * std::abs(renderer.Object().Scale().y) ? mesh->coarse.Get() : mesh;
}

/// Takes the picture of the whole screen to the inset's height and place.
Mat4 ShrinkInto(const Inset& inset) {
    Mat4 shrink;
    shrink[0][0] = shrink[1][1] = inset.side;
    shrink[3] = Vec4(inset.centre * 2.f - 1.f, 0, 1);
    return shrink;
}

void FrameAndClip(const Inset& inset, const Vec2& pixels) {
    constexpr float FrameWidth = 0.004f;  // of the screen's height
    const auto square = [&](float side) { return Rect::Around(inset.centre * pixels, Vec2(side * pixels.y)); };
    Painter::Clip(square(inset.side + 2 * FrameWidth));
    Film::FillClipped(inset.frame);
    Painter::Clip(square(inset.side));
}

}  // namespace

void Composer::PaintScene() {
    Gather();
    const auto overUi = std::ranges::lower_bound(cameras, Camera::OverUi, {}, &Camera::order);
    PaintCamerasUnderUi({cameras.begin(), overUi});
    PaintUi(UiPart::Screens);
    for (const Camera* camera : std::span(overUi, cameras.end())) PaintCamera(*camera, film);
    PaintUi(UiPart::Loading);
}

void Composer::Rehearse() {
    Gather();
    if (!worldCamera) return;
    const Eye eye = Eye::Of(*worldCamera);
    Choose(*worldCamera, eye);
    painter.Begin(eye, ShadowCasters(eye));
    Painter::Clip(Rect{{0, 0}, {1, 1}});

    items.clear();
    for (const Ref<Drawable> drawable : Scenes::All<Drawable>(Which::Any)) {
        const Item item{.drawable = drawable.Get()};
        const auto* renderer = dynamic_cast<const Renderer*>(item.drawable);
        renderer ? GatherPieces(item, *renderer) : GatherEffect(item);
    }
    triangles.vertices.assign(3, {});
    for (Item& item : items) {
        item.piece.renderer ? painter.Paint(item.piece, item.surface) : painter.Paint(triangles, item.surface);
        // Figures may dissolve, which takes a program of its own.
        item.surface.dissolved = 0.5f;
        if (item.piece.renderer && !item.piece.mesh->skins.empty()) painter.Paint(item.piece, item.surface);
    }
    for (const Ref<Sprite> sprite : Scenes::All<Sprite>(Which::Any)) {
        if (const SpriteLook* look = sprite->Look()) painter.Paint(triangles, {.picture = look->picture.Get()});
    }
    Painter::Clip(std::nullopt);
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
    const auto first = std::ranges::find_if(
        cameras, [](const Camera* camera) { return !camera->isFlat && camera->Sees(Layer::Default); });
    worldCamera = first == cameras.end() ? nullptr : *first;
}

void Composer::Gather(const Drawable& drawable) {
    const auto* particles = dynamic_cast<const Particles*>(&drawable);
    if (drawable.Object().IsDying() || (particles && particles->Live().empty())) return;
    const Item item{.drawable = &drawable, .placement = PlacementOf(drawable)};
    if (item.placement.alpha <= 0) return;
    if (const auto* renderer = dynamic_cast<const Renderer*>(&drawable)) return GatherPieces(item, *renderer);
    GatherEffect(item);
}

void Composer::GatherEffect(const Item& item) {
    Surface surface = Surface::OfEffect(*item.drawable);
    surface.isDot = dynamic_cast<const Particles*>(item.drawable) && !surface.picture;
    Add(item, surface);
}

void Composer::GatherPieces(Item item, const Renderer& renderer) {
    const Mesh* mesh = renderer.ShownMesh();
    if (!mesh) return;
    item.outline = Outline::Around(renderer.Object()).Get();
    bool followsPiece = false;
    for (std::size_t subMesh = 0; subMesh < mesh->subMeshes.size(); ++subMesh) {
        const bool isShown = renderer.Shows(static_cast<int>(subMesh)) && !mesh->subMeshes[subMesh].empty();
        if (isShown && followsPiece && renderer.MaterialOf(subMesh) == renderer.MaterialOf(subMesh - 1)) {
            ++items.back().piece.subMeshCount;
        } else if (isShown) {
            item.piece = {&renderer, mesh, subMesh};
            Add(item, Surface::OfMesh(renderer, subMesh));
        }
        followsPiece = isShown;
    }
}

void Composer::Add(Item item, const Surface& surface) {
    item.surface = surface;
    item.surface.colour.a *= std::min(item.placement.alpha, 1.f);
    items.push_back(item);
}

void Composer::PaintCamerasUnderUi(std::span<const Camera* const> under) {
    const Vec2 screen = Device::ScreenSize();
    const float share = static_cast<float>(quality.mostSceneRows) / screen.y;
    const bool isSmaller = share < 1 && worldCamera;
    if (isSmaller && !smallFilm) smallFilm.emplace(0);
    if (isSmaller) smallFilm->Begin(glm::ceil(screen * share));
    for (const Camera* camera : under) PaintCamera(*camera, isSmaller ? *smallFilm : film);
    if (isSmaller) film.TakeEnlarged(*smallFilm);
}

// The sky comes after the solid things, so that it is worked out only where it shows.
void Composer::PaintCamera(const Camera& camera, Film& target) {
    const Ref<Inset> inset = camera.Get<Inset>();
    const bool showsWorld = &camera == worldCamera;
    Eye eye = Eye::Of(camera);
    if (inset) eye.worldToClip = ShrinkInto(*inset) * eye.worldToClip;
    Choose(camera, eye);

    if (camera.background.a > 0) Film::Fill(camera.background);
    painter.Begin(eye, showsWorld ? ShadowCasters(eye) : std::span<const MeshPiece>());
    if (inset) FrameAndClip(*inset, target.Pixels());
    const auto seeThrough = std::ranges::partition_point(chosen, &Item::IsSolid);
    for (const Item* item : std::span(chosen.begin(), seeThrough)) Paint(*item, eye);
    if ((showsWorld || inset) && eye.sky) painter.PaintSky(eye);
    PaintOutlines();
    for (const Item* item : std::span(seeThrough, chosen.end())) Paint(*item, eye);
    for (const DrawList::Batch& batch : widgets.batches) {
        if (!batch.isInUi && camera.Sees(batch.layer)) Paint(batch);
    }
    target.Filter(camera.filters);
}

void Composer::Choose(const Camera& camera, const Eye& eye) {
    ChooseDetail(camera);
    chosen.clear();
    for (Item& item : items) {
        if (item.placement.isInUi || !camera.Sees(item.drawable->Object().Layer())) continue;
        if (std::ranges::binary_search(otherDetails, item.piece.renderer)) continue;
        if (item.piece.renderer) item.piece.mesh = LevelOf(*item.piece.renderer, camera);
        chosen.push_back(&item);
    }
    SortChosen(eye);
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

std::span<const MeshPiece> Composer::ShadowCasters(const Eye& eye) {
    pieces.clear();
    if (!quality.hasShadows || !eye.sunCastsShadows) return pieces;
    for (const Item* item : chosen) {
        if (item->IsSolid() && item->surface.isLit && item->surface.dissolved <= 0 && item->distance > ArmsLength)
            pieces.push_back(item->piece);
    }
    return pieces;
}

void Composer::PaintOutlines() {
    paintedOutlines.clear();
    for (const Item* marked : chosen) {
        if (!marked->outline || std::ranges::count(paintedOutlines, marked->outline) > 0) continue;
        pieces.clear();
        for (const Item* item : chosen) {
            if (item->outline == marked->outline && item->IsSolid()) pieces.push_back(item->piece);
        }
        painter.PaintOutline(*marked->outline, pieces);
        paintedOutlines.push_back(marked->outline);
    }
}

void Composer::PaintUi(UiPart part) {
    const DrawOrder backdrop = BackdropOf(part);
    const Eye eye = Eye::OfUi();
    chosen.clear();
    for (Item& item : items) {
        const bool isShown = item.placement.isInUi && item.placement.order > backdrop;
        if (isShown && Belongs(item.drawable->Object().Layer(), part)) chosen.push_back(&item);
    }
    SortChosen(eye);

    painter.Begin(eye);
    std::size_t nextModel = 0;
    for (const DrawList::Batch& batch : widgets.batches) {
        if (!batch.isInUi || !Belongs(batch.layer, part) || batch.order < backdrop) continue;
        nextModel = PaintModelsBehind(batch.order, nextModel, eye);
        Painter::Clip(batch.clip);
        Paint(batch);
    }
    PaintModelsBehind(Frontmost, nextModel, eye);
}

DrawOrder Composer::BackdropOf(UiPart part) {
    DrawOrder backdrop = Rearmost;
    for (const DrawList::Batch& batch : widgets.batches) {
        if (!batch.isInUi || !Belongs(batch.layer, part) || batch.clip) continue;
        const auto quads = std::span(widgets.quads).subspan(batch.firstQuad, batch.quadCount);
        if (std::ranges::any_of(quads, FillsScreen) && painter.IsOpaque(*batch.image)) backdrop = batch.order;
    }
    return backdrop;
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

// Solid things from near to far, so that hidden pixels cost little; then the others from far to near. Of a place the
// later sub-meshes come first: they are floors and walls, and the first has the many small parts.
void Composer::SortChosen(const Eye& eye) {
    for (Item* item : chosen) item->distance = glm::distance(MiddleOf(*item->drawable, item->piece), eye.position);
    std::ranges::stable_sort(chosen, {}, [](const Item* item) {
        const bool isSolid = item->IsSolid();
        const auto subMesh = static_cast<int>(item->piece.firstSubMesh);
        return std::tuple(item->placement.order, !isSolid, std::string_view(item->drawable->sortLayer),
                          item->drawable->sortOrder, item->surface.queue, isSolid ? item->distance : -item->distance,
                          isSolid ? -subMesh : 0);
    });
}

void Composer::Paint(const Item& item, const Eye& eye) {
    if (item.piece.renderer) return painter.Paint(item.piece, item.surface);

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
