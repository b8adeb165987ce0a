#include "engine/ui/Grid.hpp"

#include <algorithm>

#include "engine/core/Static.hpp"
#include "engine/scene/StepList.hpp"

namespace engine {
namespace {

Static<StepList<Grid>> waiting;

}  // namespace

void Grid::Describe(ClassList<Grid>& it) {
    FIELDS(cellSize, cellsPerLine, direction, sorting);
    METHODS(LayOut, LayOutLater);
}

RecycledVector<Ref<SceneObject>> Grid::Cells() const {
    RecycledVector<Ref<SceneObject>> cells = Object().Children();
    std::erase_if(cells, [](Ref<SceneObject> child) { return !child->IsOn(); });
    if (sorting == Sorting::ByName) {
        std::ranges::stable_sort(cells, [](Ref<SceneObject> a, Ref<SceneObject> b) { return a->name < b->name; });
    }
    return cells;
}

void Grid::LayOut() {
    int index = 0;
    for (const Ref<SceneObject> cell : Cells()) cell->SetLocalPosition({PlaceOfCell(index++), cell->LocalPosition().z});
}

Vec2 Grid::PlaceOfCell(int index) const {
    const int line = cellsPerLine > 0 ? index / cellsPerLine : 0;
    const int inLine = index - line * cellsPerLine;
    return cellSize * (direction == Direction::Horizontal ? Vec2(inLine, -line) : Vec2(line, -inLine));
}

void Grid::LayOutLater() { waiting->Add(*this); }

void Grid::LayOutWaiting() {
    waiting->Walk("LayOut", [](Grid& grid) {
        waiting->Remove(grid);
        grid.LayOut();
    });
}

}  // namespace engine
