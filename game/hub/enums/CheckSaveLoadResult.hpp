#pragma once

namespace game {

/// How the cloud-sync dialog of the title menu ended.
enum class CheckSaveLoadResult { SUCCESS = 1, FAILED, CANCEL };

}  // namespace game
