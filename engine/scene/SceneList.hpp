#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The content's text "Scenes/List", which gives scenes their indexes: one name a line.
class SceneList {
public:
    struct Entry {
        std::string name;
        bool isDownloaded = false;  ///< its line goes on with a tab and "downloaded": a bundle brings it
    };

    /// Empty when the content has no list.
    static std::vector<Entry> Read();

    /// Where the content keeps the scene of this name.
    static std::string PathOf(std::string_view name) { return "Scenes/" + std::string(name); }
};

}  // namespace engine
