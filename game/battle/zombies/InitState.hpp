#pragma once

namespace game {

/// The steps that set a zombie up, one in each fixed step: four for all alike, then three in which its kind has a
/// share.
enum class InitState {
    INIT_NONE,
    INIT_STEP_BASE_1,
    INIT_STEP_BASE_2,
    INIT_STEP_BASE_3,
    INIT_STEP_BASE_4,
    INIT_STEP_SUB_1,
    INIT_STEP_SUB_2,
    INIT_STEP_SUB_3,
    INIT_END,
};

}  // namespace game
