#pragma once

namespace game {

/// The stages of a special ability's effect.
enum class StepSkill { None, Step1, Step2, Step3, Step4, Step5, Step6 };

}  // namespace game
