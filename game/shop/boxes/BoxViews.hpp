#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

// What the screens of loot boxes share.
namespace game {

struct KLootBox;

/// Shows a sprite from whichever atlas has it.
void ShowBoxSprite(Ref<Sprite> sprite, std::string_view name);

/// In the player's language, in capitals and in the box's colour.
void ShowBoxName(Label& label, const KLootBox& box);

/// "SILVER CHEST", in the player's language.
std::string ChestNameOf(const KLootBox& box);

/// "3", or "2-4".
std::string RewardCountOf(const KLootBox& box);

/// Lets a countdown write its text only when the second has changed.
class ShownSecond {
public:
    /// Notes the second, and answers whether it is another than the last.
    bool ChangesTo(std::int64_t seconds) { return std::exchange(last, seconds) != seconds; }
    void Forget() { last.reset(); }

private:
    std::optional<std::int64_t> last;
};

}  // namespace game
