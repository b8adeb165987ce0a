#pragma once

#include <vector>

#include "engine/ui/DrawList.hpp"
#include "engine/view/Film.hpp"
#include "engine/view/Painter.hpp"
#include "engine/view/Quality.hpp"
#include "engine/view/Surface.hpp"
#include "engine/view/Triangles.hpp"

namespace engine {

class Camera;
class Drawable;

/// Decides what of the scene is painted, and in which order.
class Composer {
public:
    Composer(Film& target, Painter& brush, const Quality& effort) : film(target), painter(brush), quality(effort) {}

    void PaintScene();
    /// Paints one pixel of every drawable and sprite, active or not.
    void Rehearse();

private:
    /// A piece of a mesh, or one whole effect.
    struct Item {
        const Drawable* drawable = nullptr;
        MeshPiece piece;  ///< without a renderer for an effect
        Surface surface;
        Placement placement;
        const Outline* outline = nullptr;
        float distance = 0;  ///< from the eye that is being served

        bool IsSolid() const { return surface.blending == Surface::Blending::Solid; }
    };
    enum class UiPart { Screens, Loading };

    void Gather();
    void Gather(const Drawable& drawable);
    void GatherPieces(Item item, const Renderer& renderer);
    void GatherEffect(const Item& item);
    void Add(Item item, const Surface& surface);

    /// Paints the cameras that lie under the widgets, smaller than the screen where the quality asks for that.
    void PaintCamerasUnderUi(std::span<const Camera* const> under);
    void PaintCamera(const Camera& camera, Film& target);
    void Choose(const Camera& camera, const Eye& eye);
    void ChooseDetail(const Camera& camera);
    std::span<const MeshPiece> ShadowCasters(const Eye& eye);
    void PaintOutlines();

    void PaintUi(UiPart part);
    static bool Belongs(int layer, UiPart part) { return (layer == Layer::LoadingUi) == (part == UiPart::Loading); }
    /// The order of the last opaque picture over the whole screen: what lies behind it cannot be seen.
    DrawOrder BackdropOf(UiPart part);
    /// Paints the models of `chosen` from `next` on that lie behind `order`, and answers the first that does not.
    std::size_t PaintModelsBehind(const DrawOrder& order, std::size_t next, const Eye& eye);

    void SortChosen(const Eye& eye);
    void Paint(const Item& item, const Eye& eye);
    void Paint(const DrawList::Batch& batch);

    Film& film;
    Painter& painter;
    Quality quality;
    std::optional<Film> smallFilm;  ///< made at first use
    DrawList widgets;
    Triangles triangles;
    std::vector<const Camera*> cameras;
    /// The first with perspective that sees the default layer: it has sky and shadows.
    const Camera* worldCamera = nullptr;
    std::vector<Item> items;
    std::vector<Item*> chosen;
    std::vector<MeshPiece> pieces;
    std::vector<const Outline*> paintedOutlines;
    std::vector<const Renderer*> otherDetails;  ///< sorted
};

}  // namespace engine
