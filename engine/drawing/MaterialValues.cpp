#include "engine/drawing/MaterialValues.hpp"

#include <algorithm>

namespace engine {

void MaterialValues::Set(std::string_view name, const Content& content) {
    const auto entry = std::ranges::find(entries, name, &Entry::name);
    if (entry == entries.end()) {
        entries.push_back({std::string(name), content});
    } else {
        entry->content = content;
    }
}

template <class T>
std::optional<T> MaterialValues::Find(std::string_view name) const {
    const auto entry = std::ranges::find(entries, name, &Entry::name);
    if (entry == entries.end() || !std::holds_alternative<T>(entry->content)) return std::nullopt;
    return std::get<T>(entry->content);
}

std::optional<float> MaterialValues::Number(std::string_view name) const { return Find<float>(name); }

std::optional<Colour> MaterialValues::GetColour(std::string_view name) const { return Find<Colour>(name); }

Held<Image> MaterialValues::GetPicture(std::string_view name) const {
    return Find<Held<Image>>(name).value_or(nullptr);
}

}  // namespace engine
