#pragma once

#include <string_view>

#include "engine/assets/Asset.hpp"

namespace engine {

class Class;
class ContentFile;

/// What the files with one ending hold.
struct AssetKind {
    std::string_view ending;
    std::string_view code;  ///< three letters that stand for the ending in `Bundle::Names`
    const Class& (*type)();
    Held<Asset> (*make)();
    void (*read)(Asset&, const ContentFile&);
};

/// The kind of a file by its ending, or null.
const AssetKind* KindOfFile(std::string_view path);

/// Whether a class is `Asset` or derived from it.
bool IsAssetClass(const Class& type);

}  // namespace engine
