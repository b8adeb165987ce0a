#pragma once

#include <string>
#include <string_view>
#include <vector>

// Making bundles, which `Bundle::Open` reads.

namespace engine {

struct PackedFile {
    std::string path;  ///< with its ending
    std::string bytes;
};

enum class Compression { None, WhereItHelps };

/// The bytes of a bundle. The same files give the same bytes, anywhere and at any time. Throws without a file.
std::string PackBundle(const std::vector<PackedFile>& files, Compression compression = Compression::None);

/// The built-in files below a folder, or of a path without ending; sorted. Throws when one cannot be read.
std::vector<PackedFile> ContentFilesAt(std::string_view path);

}  // namespace engine
