#include "game/battle/effects/ColourText.hpp"

#include <algorithm>
#include <array>

#include "engine/core/At.hpp"
#include "engine/core/Text.hpp"

namespace game {

std::optional<Colour> ParseColourText(std::string_view text) {
    std::array<float, 4> parts{};
    if (std::ranges::count(text, ':') != std::ssize(parts) - 1) return std::nullopt;
    for (float& part : parts) {
        const std::size_t end = text.find(':');
        const std::optional<float> number = ParseReal(text.substr(0, end));
        if (!number) return std::nullopt;
        part = *number / 255;
        text.remove_prefix(end == std::string_view::npos ? 0 : end + 1);
    }
    return Colour{parts[0], parts[1], parts[2], parts[3]};
}

std::optional<Colour> ChosenColour(std::string_view text, std::span<const Colour> palette, int index) {
    if (const std::optional<Colour> written = ParseColourText(text)) return written;
    if (index < 0 || index >= std::ssize(palette)) return std::nullopt;
    return At(palette, index);
}

}  // namespace game
