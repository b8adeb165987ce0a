#pragma once

namespace game {

/// The levels of detail of a zombie model.
enum class ModelLOD { Hi, Med, Lo };

}  // namespace game
