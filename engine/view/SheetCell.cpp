#include "engine/view/SheetCell.hpp"

#include <algorithm>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/app/App.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/DetailLevels.hpp"
#include "engine/drawing/Light.hpp"
#include "engine/drawing/Outline.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "engine/drawing/ScreenModel.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Anchor.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Placement.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/UiRoot.hpp"
#include "engine/view/View.hpp"

namespace engine {
namespace {

constexpr Colour StudioBackdrop = Colour::FromBytes(0x30, 0x3a, 0x48);
/// The template that lends its bones and clips to a mesh that has bones of these names.
constexpr const char* StudioFigure = "Figures/Human";
constexpr int FramesToSettle = 10;   ///< in which widgets find their places and effects begin
constexpr float SmallestPlace = 20;  ///< what is wider or longer is seen from within
constexpr float StudioEyeHeight = 1.6f;
constexpr float StudioLens = 24;
constexpr float PlaceLens = 52;

template <class... Kinds>
bool IsOneOf(const Component& component) {
    return (dynamic_cast<const Kinds*>(&component) || ...);
}

/// A copy that has only the components that make its look.
Ref<SceneObject> CopyOfLooks(Ref<Template> original) {
    const Ref<SceneObject> copy = Scenes::CopySwitchedOff(original);
    for (const Ref<Component> component : copy->AllBelow<Component>(Which::Any)) {
        if (!IsOneOf<Drawable, Camera, Light, SceneLook, Outline, DetailLevels, ClipPlayer, Widget, Panel, Anchor, Grid,
                     Slider, UiRoot>(*component))
            component->DestroyNow();
    }
    return copy;
}

Ref<SceneObject> MakeModel(Ref<Mesh> mesh) {
    const Ref<Template> figure = Resources::Get<Template>(StudioFigure);
    const auto isBoneOfFigure = [&](const std::string& bone) { return bool(figure->Root().Descendant(bone)); };
    if (!figure || std::ranges::none_of(mesh->boneNames, isBoneOfFigure)) {
        const Ref<SceneObject> model = Scenes::Make(mesh->name);
        model->Add<Renderer>()->mesh = mesh;
        return model;
    }
    const Ref<SceneObject> dressed = CopyOfLooks(figure);
    dressed->Below<SkinnedRenderer>(Which::Any)->mesh = mesh;
    return dressed;
}

Ref<SceneObject> MakeSubject(const std::string& path) {
    if (const Ref<Template> original = Resources::Get<Template>(path)) return CopyOfLooks(original);
    if (const Ref<Mesh> mesh = Resources::Get<Mesh>(path)) return MakeModel(mesh);

    const Ref<Picture> picture = Scenes::Make(path)->Add<Picture>();
    picture->SetImage(Resources::Get<Image>(path));
    picture->NaturalSize();
    return picture->Object();
}

Ref<SceneObject> MakeUiRoot(int order) {
    const Ref<UiRoot> root = Scenes::Make("Ui")->Add<UiRoot>();
    root->order = order;
    return root->Object();
}

void AddCaption(const std::string& text) {
    const Rect screen = UiRoot::Screen();
    const Ref<Label> label = Scenes::Make("Caption", MakeUiRoot(std::numeric_limits<int>::max()))->Add<Label>();
    const float size = 15 / UiRoot::PixelsPerUnit();
    label->SetFontSize(Nearest(size));
    label->SetSize({2 * screen.high.x - size, 2 * size});
    label->effect = TextEffect::Outline;
    label->Object().SetLocalPosition({0, screen.low.y + size, 0});
    label->SetText(text);
}

void PoseInClip(SceneObject& subject, const std::string& clip, float moment) {
    const Ref<ClipPlayer> player = subject.Below<ClipPlayer>(Which::Active);
    if (!player) Fail("{} plays no clips", subject.name);
    player->Add(Resources::Get<Clip>(clip), clip);
    if (!player->Has(clip)) Fail("{} has no clip {}", subject.name, clip);
    player->Play(clip, ClipPlayer::StopAll);
    (*player)[clip].time = moment * (*player)[clip].Length();
    player->Pose();
}

/// Lets a piece of a screen fill the cell, at up to twice its size. A whole screen stays as it is.
void FitWidgets(SceneObject& subject) {
    std::optional<Rect> all;
    for (const Ref<Widget> widget : subject.AllBelow<Widget>(Which::Active)) {
        const Rect bounds = BoundsOnScreen(widget->Object(), widget->Area());
        all = all ? all->JoinedWith(bounds) : bounds;
    }
    if (!all || all->IsEmpty()) return;
    const bool isPicture = static_cast<bool>(subject.Get<Picture>());
    const Vec2 room = (isPicture ? Vec2(1.98f, 1.86f) : Vec2(1.7f)) * UiRoot::Screen().high / (all->high - all->low);
    const bool isScreen = room.y < 1 && !isPicture;
    if (isScreen) return;
    const float scale = std::min({room.x, room.y, 2 / UiRoot::PixelsPerUnit()});
    for (const Ref<Anchor> anchor : subject.AllBelow<Anchor>(Which::Any)) anchor->SetOn(false);
    subject.SetLocalScale(subject.LocalScale() * scale);
    subject.SetLocalPosition((subject.LocalPosition() - Vec3((all->low + all->high) / 2.f, 0)) * scale);
}

/// Where the subject's vertices and particles are now, as the positions of a mesh.
Mesh PointsOf(const SceneObject& subject) {
    Mesh points;
    for (const Ref<Renderer> renderer : subject.AllBelow<Renderer>(Which::Active)) {
        const Mesh* mesh = renderer->ShownMesh();
        const Ref<SkinnedRenderer> skinned = renderer->mesh ? renderer.As<SkinnedRenderer>() : nullptr;
        const Mat4 toWorld = renderer->MeshToWorld();
        for (std::size_t vertex = 0; mesh && vertex < mesh->positions.size(); ++vertex) {
            points.positions.push_back(skinned ? skinned->PosedVertex(vertex)
                                               : Vec3(toWorld * Vec4(mesh->positions[vertex], 1)));
        }
    }
    for (const Ref<Particles> system : subject.AllBelow<Particles>(Which::Active)) {
        for (const Particle& particle : system->Live())
            points.positions.insert(points.positions.end(),
                                    {particle.position - particle.size, particle.position + particle.size});
    }
    return points;
}

Ref<Camera> MakeStudioCamera() {
    const Ref<Camera> camera = Scenes::Make("Camera")->Add<Camera>();
    camera->background = StudioBackdrop;
    camera->fieldOfView = PlaceLens;
    camera->nearPlane = 0.05f;
    return camera;
}

/// Warm from the viewer's upper left, cool from behind.
void AddStudioLights(const Quat& view) {
    const auto addSun = [&](const Vec3& turn, const Colour& colour, float strength) {
        const Ref<Light> sun = Scenes::Make("Sun")->Add<Light>();
        sun->kind = Light::Kind::Sun;
        sun->colour = colour;
        sun->strength = strength;
        sun->castsShadows = false;
        sun->Object().SetRotation(view * FromEuler(turn));
    };
    addSun({30, 35, 0}, {1, 0.86f, 0.7f}, 1.1f);
    addSun({0, -125, 0}, {0.45f, 0.7f, 1}, 0.7f);
}

void FrameSubject(const SceneObject& subject, std::optional<float> side) {
    const Mesh points = PointsOf(subject);
    const Vec3 size = points.GetBounds().size;
    const Ref<Camera> camera = MakeStudioCamera();
    if (std::max(size.x, size.z) > SmallestPlace) {
        camera->Object().SetPosition(Axis::Up * StudioEyeHeight);
        camera->Object().SetRotation(FromEuler({0, side.value_or(0), 0}));
        return;
    }
    // A long thing, such as a gun, is known by its side; a figure by its face.
    const bool isLong = size.z > 1.2f * std::max(size.x, size.y);
    const Quat view = FromEuler({10, 180 + side.value_or(isLong ? 75 : 30), 0});
    const Mesh::Bounds seen = points.BoundsAfter(glm::conjugate(view));
    const Vec2 corner = UiRoot::Screen().high;
    camera->fieldOfView = StudioLens;
    const float height = 1.15f * std::max({seen.size.y, seen.size.x * corner.y / corner.x, 0.05f});
    camera->Object().SetRotation(view);
    camera->Object().SetPosition(view *
                                 (seen.centre - Axis::Forward * (height / camera->HeightAt(1) + seen.size.z / 3)));
    if (!subject.Below<Light>(Which::Active)) AddStudioLights(view);
}

bool IsPieceOfUi(const SceneObject& subject) {
    const auto isInWorld = [](Ref<Renderer> renderer) { return !renderer.As<ScreenModel>(); };
    const bool showsUi = subject.Below<Widget>(Which::Any) || subject.Below<ScreenModel>(Which::Any);
    return showsUi && !subject.Below<UiRoot>(Which::Any) &&
           (subject.Layer() == Layer::Ui || std::ranges::none_of(subject.AllBelow<Renderer>(Which::Any), isInWorld));
}

}  // namespace

Held<Image> SheetCell::Draw() const {
    for (const Ref<SceneObject> root : Scenes::Roots()) root->DestroyNow();
    const Ref<SceneObject> subject = MakeSubject(path);
    const bool isUi = IsPieceOfUi(*subject);
    if (isUi) subject->PutUnder(MakeUiRoot(0), Keep::Local);
    subject->SetOn(true);
    AddCaption(caption);
    for (int frame = 0; frame < FramesToSettle; ++frame) App::RunFrame();

    if (!clip.empty()) PoseInClip(*subject, clip, moment);
    if (const Ref<Camera> own = subject->Below<Camera>(Which::Active)) {
        own->Object().SetRotation(FromEuler({0, side.value_or(0), 0}) * own->Object().Rotation());
    } else if (isUi) {
        MakeStudioCamera();
        FitWidgets(*subject);
    } else {
        FrameSubject(*subject, side);
    }
    return View::Capture();
}

}  // namespace engine
