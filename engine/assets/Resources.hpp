#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Class.hpp"

namespace engine {

class AssetShelf;

/// The built-in content, by path: folders and name without ending, in exact letters.
class Resources {
public:
    /// Read at first use and shared from then on. None when it is missing or of another kind, which is no error, or
    /// damaged, which is logged once.
    template <class T>
    static Ref<T> Get(std::string_view path) {
        return static_cast<T*>(Find(path, Class::Of<T>()));
    }

    /// Whether there is a file of any kind, or a folder with files, at this path.
    static bool Has(std::string_view path);

    /// The paths of all assets of a class at any depth below a folder, or everywhere; sorted.
    template <class T>
    static std::vector<std::string> Paths(std::string_view folder = {}) {
        return Paths(folder, Class::Of<T>());
    }

    /// Drops the pictures that nobody shows and no other file refers to. Other assets are small and stay.
    static void ReleaseUnused();

    /// At rest the nearest folder "content" beside the program or above it. Setting it drops all that was loaded or
    /// put; the empty text means no folder at all.
    static const std::string& Folder();
    static void SetFolder(std::string_view path);

    /// Lays a file over the content, in memory only and until `App::Reset`. `file` has its ending.
    static void Put(const std::string& file, std::string_view bytes);

    /// For the engine.
    static AssetShelf& Shelf();

private:
    static Asset* Find(std::string_view path, const Class& type);
    static std::vector<std::string> Paths(std::string_view folder, const Class& type);
};

}  // namespace engine
