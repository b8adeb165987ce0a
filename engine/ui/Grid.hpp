#pragma once

#include "engine/scene/Component.hpp"
#include "engine/ui/Direction.hpp"

namespace engine {

/// Puts its object's children in cells, the first at its own origin, the others to the right and down. It does so
/// once at its start, then when asked. Inactive and dying children take no cell; hidden and empty ones do.
class Grid : public Component {
public:
    enum class Sorting { ByIndex, ByName };

    Vec2 cellSize{100, 100};
    int cellsPerLine = 0;                         ///< 0 is no limit
    Direction direction = Direction::Horizontal;  ///< in which a line runs
    Sorting sorting = Sorting::ByIndex;

    /// Works on an inactive grid too, for the children that are on.
    void LayOut();
    /// In the layout step of this frame, or of the first in which it is active.
    void LayOutLater();

    /// The children that take a cell, in the order of the cells.
    RecycledVector<Ref<SceneObject>> Cells() const;

    static void Describe(ClassList<Grid>& it);

    /// For the frame.
    static void LayOutWaiting();

private:
    void OnStart() override { LayOutLater(); }

    Vec2 PlaceOfCell(int index) const;
};

}  // namespace engine
