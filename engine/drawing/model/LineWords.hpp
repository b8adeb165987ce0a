#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/drawing/model/ModelLine.hpp"

namespace engine {

/// One line of a model, taken apart: `box size=1,2,1 bone="Bip001 Head" mirror // a remark`.
/// Each setting can be taken once; what does not fit throws. It points into the line's text.
class LineWords {
public:
    explicit LineWords(std::string_view line);

    /// The first word; empty for a line that says nothing.
    std::string_view Command() const { return command; }
    /// The same for lines with the same words.
    std::uint64_t Seed() const { return seed; }

    /// The bare word that follows the command.
    std::string_view TakeName();
    bool TakeFlag(std::string_view key);
    std::optional<std::string> TakeText(std::string_view key);
    std::optional<float> TakeNumber(std::string_view key);
    /// Empty when the setting is missing.
    std::vector<float> TakeNumbers(std::string_view key, std::size_t least, std::size_t most);
    /// Three numbers, or one for all three.
    std::optional<Vec3> TakeVector(std::string_view key);
    /// Lists of `least` to `most` numbers between slashes. There must be `leastLists` of them.
    std::vector<std::vector<float>> TakeLists(std::string_view key, std::size_t leastLists, std::size_t least,
                                              std::size_t most);
    std::vector<ColourChoice> TakeColours(std::string_view key);
    /// Every setting that is left and looks like a colour.
    std::vector<ModelStyle::NamedColour> TakeNamedColours();

    /// Throws when a setting was not taken.
    void RequireAllTaken() const;

private:
    struct Setting {
        std::string_view key;
        std::optional<std::string_view> value;
    };

    std::optional<Setting> Take(std::string_view key);

    std::string_view command;
    std::vector<Setting> settings;
    std::uint64_t seed = 0;
};

}  // namespace engine
