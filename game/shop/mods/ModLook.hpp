#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Date.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Sprite;
}

namespace game {

struct ModRecord;

/// How every screen shows a mod.
namespace ModLook {

// Sprites: the plate under a mod's icon, and the light behind that.
inline constexpr std::string_view BG_Upgradeable = "Upgradeable";
inline constexpr std::string_view BG_LimitedTime = "LimitedTime";
inline constexpr std::string_view BG_Upgradeable_Effect = "Upgradeable_Effect";
inline constexpr std::string_view BG_LimitedTime_Effect = "LimitedTimeEffect";
inline constexpr std::string_view BG_Drone_Effect = "DroneBG";

std::string_view PlateOf(const ModRecord& mod);
void ShowIcon(Ref<Sprite> icon, const ModRecord& mod);
/// A drone has no plate. `light` may be none.
void Show(const ModRecord& mod, Ref<Sprite> icon, Ref<Sprite> plate, Ref<Sprite> light = nullptr);

/// "Lv 2"
std::string LevelText(float level);
/// What the mod does at this level, with its numbers.
std::string Description(const ModRecord& mod, float level);
/// Dashes for a time that is unknown.
std::string TimeLeftText(std::optional<Duration> left);

}  // namespace ModLook

}  // namespace game
