#pragma once

#include <vector>

#include "engine/ui/DrawList.hpp"
#include "engine/view/Surface.hpp"
#include "engine/view/Triangles.hpp"

namespace engine {

class Camera;
class Drawable;
class Film;
class Painter;
class Renderer;

/// Decides what of the scene is painted, and in which order.
class Composer {
public:
    Composer(Film& target, Painter& brush) : film(target), painter(brush) {}

    void PaintScene();

private:
    /// One sub-mesh, or one whole effect.
    struct Item {
        const Drawable* drawable = nullptr;
        const Renderer* renderer = nullptr;  ///< the same, when it is one
        std::size_t subMesh = 0;
        Surface surface;
        Placement placement;
        float distance = 0;  ///< from the eye that is being served
    };
    enum class UiPart { Screens, Loading };

    void Gather();
    void Gather(const Drawable& drawable);
    void PaintCamera(const Camera& camera);
    void ChooseDetail(const Camera& camera);
    void PaintUi(UiPart part);
    /// Paints the models of `chosen` from `next` on that lie behind `order`, and answers the first that does not.
    std::size_t PaintModelsBehind(const DrawOrder& order, std::size_t next, const Eye& eye);
    void SortChosen(const Eye& eye);
    void Paint(const Item& item, const Eye& eye);
    void Paint(const DrawList::Batch& batch);

    Film& film;
    Painter& painter;
    DrawList widgets;
    Triangles triangles;
    std::vector<const Camera*> cameras;
    std::vector<Item> items;
    std::vector<Item*> chosen;
    std::vector<const Renderer*> otherDetails;  ///< sorted
};

}  // namespace engine
