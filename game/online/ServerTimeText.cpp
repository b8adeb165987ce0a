#include "game/online/ServerTimeText.hpp"

#include "engine/core/Text.hpp"

namespace game {

std::string_view Unquoted(std::string_view text) {
    while (text.starts_with('"')) text.remove_prefix(1);
    while (text.ends_with('"')) text.remove_suffix(1);
    return text;
}

std::optional<Date> ParseTimeText(std::string_view text) {
    constexpr std::string_view OutsideFormat = "yyyy-MM-dd HH:mm:ss";
    text = Trimmed(text);
    for (const std::string_view format : {ServerTimeFormat, OutsideFormat}) {
        const bool hasZone = text.size() > format.size();
        if (const std::optional<Date> date = ParseDate(text, format)) return hasZone ? ToLocal(*date) : *date;
    }
    return std::nullopt;
}

}  // namespace game
