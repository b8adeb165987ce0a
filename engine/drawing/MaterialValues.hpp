#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <variant>

#include "engine/assets/Asset.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/Recycling.hpp"

namespace engine {

class Image;

/// Numbers, colours and pictures by name. Writing a name that is there allocates nothing.
class MaterialValues {
public:
    void SetNumber(std::string_view name, float number) { Set(name, number); }
    void SetColour(std::string_view name, const Colour& colour) { Set(name, colour); }
    void SetPicture(std::string_view name, const Held<Image>& picture) { Set(name, picture); }

    // Each is none when the name is missing or holds another kind.
    std::optional<float> Number(std::string_view name) const;
    std::optional<Colour> GetColour(std::string_view name) const;
    Held<Image> GetPicture(std::string_view name) const;

    void Clear() { entries.clear(); }

private:
    using Content = std::variant<float, Colour, Held<Image>>;
    struct Entry {
        std::string name;
        Content content;
    };

    void Set(std::string_view name, const Content& content);
    template <class T>
    std::optional<T> Find(std::string_view name) const;

    RecycledVector<Entry> entries;
};

}  // namespace engine
