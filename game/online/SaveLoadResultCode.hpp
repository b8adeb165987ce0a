#pragma once

/// How a cloud load or save ended. `ZClient` reports only the first and the last.
namespace game::SaveLoadResultCode {

inline constexpr int SUCCESS = 1;
inline constexpr int EMPTY = -1;
inline constexpr int EXCEPTION = -2;
inline constexpr int FAILED = -3;

}  // namespace game::SaveLoadResultCode
