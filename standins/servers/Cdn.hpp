#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Date.hpp"
#include "standins/Content.hpp"

namespace standins {

/// The content server. It packs its bundles from the built-in content: those that `ContentsPath` lists, and one for
/// each further scene that the scene list marks as downloaded.
class Cdn {
public:
    /// For each bundle's name, a list of folders and of files without ending.
    static constexpr std::string_view ContentsPath = "StandIns/Bundles";

    /// A file by its name alone, whichever version's folder it is asked from; none when there is no such file.
    std::optional<std::string> File(std::string_view name, Date utc);

    /// The entries of `ContentsPath` that would add nothing to their bundle.
    static std::vector<std::string> PathsWithoutFiles();

private:
    using PackedBundles = std::map<std::string, std::string, std::less<>>;

    const PackedBundles& Bundles();
    std::string ListOfBundles();

    /// By name. Packed once a run, so that they stay what the list says of them.
    std::optional<PackedBundles> bundles;
};

}  // namespace standins
