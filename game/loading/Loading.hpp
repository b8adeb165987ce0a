#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace game {

class LoadingManager;

/// One row of a pipeline. Rows of one step run in the order of their table.
struct LoadingStep {
    int step = 0;                             ///< 1..99
    std::optional<std::string_view> caption;  ///< shown before the work; none leaves the last one
    void (*work)() = nullptr;                 ///< may be none
};

/// A pipeline: numbered steps, of which the loading manager runs one a frame.
class Loading : public Tracked {
public:
    static constexpr int numberLoadingSteps = 100;

    /// The last step that was run.
    int currentStep() const { return lastStep; }

    /// Records the step before its work, so that one which fails is not run again.
    virtual void Update(int step);

protected:
    /// `rows` must outlive it.
    Loading(Ref<LoadingManager> runBy, std::span<const LoadingStep> rows) : manager(runBy), steps(rows) {}

    /// An error ends only the row that it happened in.
    void RunRows(std::span<const LoadingStep> rows, int step);

    const Ref<LoadingManager> manager;

private:
    std::span<const LoadingStep> steps;
    int lastStep = 0;
};

}  // namespace game
