#include "game/loading/Loading.hpp"

#include "game/loading/LoadingManager.hpp"

namespace game {

void Loading::Update(int step) {
    lastStep = step;
    RunRows(steps, step);
}

void Loading::RunRows(std::span<const LoadingStep> rows, int step) {
    for (const LoadingStep& row : rows) {
        if (row.step != step) continue;
        if (row.caption) manager->SetCaption(*row.caption);
        if (row.work) Guarded(manager, "loading step", row.work);
    }
}

}  // namespace game
