#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.hpp"

namespace engine {

class AssetShelf;
class Class;
class ContentNode;

/// One file of the content or of a bundle, as an asset's `Read` gets it.
///
/// A `Read` that can make nothing of the file calls `Fail`: the file's name is put before the message, and there is
/// no asset. For a smaller fault it calls `Report` and goes on without that part.
class ContentFile {
public:
    ContentFile(AssetShelf& home, std::string filePath, std::vector<std::uint8_t> content);

    /// With folders and ending.
    const std::string& Path() const { return path; }
    std::span<const std::uint8_t> Bytes() const { return bytes; }
    /// Without a byte-order mark.
    std::string_view Text() const;
    /// The whole file as JSON, in which comments are allowed. Throws when it does not parse.
    /// The node, and those below it, must not outlive the file.
    ContentNode Json() const;

    /// Logs a fault: "<file>: <what>".
    void Report(std::string_view what) const;

    /// The asset that this file means by a path without ending, or null; "./Name" is beside this file. A bundled
    /// file's own bundle is searched first, then the other open ones, then the built-in content.
    Asset* Find(std::string_view reference, const Class& type) const;
    /// The file of that asset, unread; none when it is missing.
    std::optional<ContentFile> Open(std::string_view reference, const Class& type) const;

private:
    std::string FullPathOf(std::string_view reference) const;

    AssetShelf* shelf;
    std::string path;
    std::vector<std::uint8_t> bytes;
};

}  // namespace engine
