/*
 * Finds assets by path on one shelf, which `Shelf` fills at first use with a reader for each file
 * below the content folder, so that listing the folder reads no file's bytes. An unaltered shelf
 * without faults is handed on when its `ShelfInUse` is destroyed, and the next `Shelf` call takes
 * it up instead of walking the folder again. `SetFolder` and `Put` clear `isBuiltIn`, which keeps
 * an altered shelf from being handed on.
 */
#include "engine/assets/Resources.hpp"

#include <filesystem>
#include <fstream>

#include "engine/assets/AssetShelf.hpp"
#include "engine/assets/Image.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

namespace fs = std::filesystem;

std::string FolderNearProgram() {
    std::error_code ignored;
    fs::path place = fs::read_symlink("/proc/self/exe", ignored);
    // For a program at /a/b/game this tries /a/b/content, /a/content and /content, and ends at the
    // root. If the link cannot be read, the path is empty and the loop is skipped.
    while (place.has_relative_path()) {
        place = place.parent_path();
        if (fs::is_directory(place / "content", ignored)) return place / "content";
    }
    return "";
}

/// The built-in content as the run before left it. It never changes while the program runs, so `App::Reset` need not
/// cost all that was made of it. It is never destroyed, as assets may refer to what the program's end clears first.
std::unique_ptr<AssetShelf>& ShelfOfLastRun() {
    static auto& kept = *new std::unique_ptr<AssetShelf>;
    return kept;
}

struct ShelfInUse {
    std::unique_ptr<AssetShelf> files;
    bool isBuiltIn = true;  ///< nothing was put on it, and its folder is the one at rest

    ~ShelfInUse() {
        if (files && isBuiltIn && files->Faults().empty()) ShelfOfLastRun() = std::move(files);
    }
};

Static<std::string> contentFolder{FolderNearProgram};
Static<ShelfInUse> shelf;

std::vector<std::uint8_t> ReadFile(const std::string& path) {
    const std::uintmax_t size = fs::file_size(path);
    if (size > AssetShelf::LargestFile) Fail("it is larger than {} bytes", AssetShelf::LargestFile);
    std::vector<std::uint8_t> bytes(size);
    std::ifstream stream(path, std::ios::binary);
    if (!stream.read(reinterpret_cast<char*>(bytes.data()), std::ssize(bytes))) Fail("it cannot be read");
    return bytes;
}

void PutFilesBelow(const fs::path& folder, AssetShelf& target) {
    // Counts the slash after the folder too: for /a/content it is 11, and /a/content/ui/x.png goes
    // on the shelf as ui/x.png.
    const std::size_t prefixLength = (folder / "").native().size();
    std::error_code ignored;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, ignored)) {
        if (entry.is_symlink(ignored) || !entry.is_regular_file(ignored)) continue;
        const std::string& path = entry.path().native();
        // The reader runs after the loop has moved on, so it holds its own copy of the path.
        target.Put(path.substr(prefixLength), [path] { return ReadFile(path); });
    }
}

}  // namespace

AssetShelf& Resources::Shelf() {
    // Not after `SetFolder`, since the kept shelf belongs to the folder at rest.
    if (!shelf->files && shelf->isBuiltIn) shelf->files = std::move(ShelfOfLastRun());
    if (!shelf->files) {
        shelf->files = std::make_unique<AssetShelf>("content/");
        PutFilesBelow(Folder(), *shelf->files);
    }
    return *shelf->files;
}

Asset* Resources::Find(std::string_view path, const Class& type) {
    AssetShelf::Entry* entry = Shelf().Find(path, type);
    return entry ? entry->Load() : nullptr;
}

bool Resources::Has(std::string_view path) {
    if (Shelf().Find(path, Class::Of<Asset>())) return true;
    const std::string folder = std::string(path) + (path.ends_with('/') ? "" : "/");
    // The first file not sorted before "ui/" lies in that folder if any does. The slash keeps
    // "uikit/a.png" from counting as part of "ui".
    const auto first = Shelf().All().lower_bound(folder);
    return first != Shelf().All().end() && first->first.starts_with(folder);
}

std::vector<std::string> Resources::Paths(std::string_view folder, const Class& type) {
    const std::string prefix = std::string(folder) + (folder.empty() || folder.ends_with('/') ? "" : "/");
    std::vector<std::string> paths;
    for (const auto& [file, entry] : Shelf().All()) {
        if (file.starts_with(prefix) && entry.Holds(type)) paths.emplace_back(entry.Path());
    }
    return paths;
}

void Resources::ReleaseUnused() {
    for (auto& [file, entry] : Shelf().All()) {
        // Only the asset is let go; its entry stays on the shelf.
        if (entry.asset.IsOnlyHolder() && !entry.isReferredTo && entry.Holds(Class::Of<Image>())) entry.asset = nullptr;
    }
}

const std::string& Resources::Folder() { return *contentFolder; }

void Resources::SetFolder(std::string_view path) {
    *contentFolder = path;
    shelf->files = nullptr;
    shelf->isBuiltIn = false;
}

void Resources::Put(const std::string& file, std::string_view bytes) {
    // The bytes are copied into the reader, as the caller's text may be gone when it runs. `Shelf`
    // comes before the flag is cleared, so that a kept shelf can still be taken up.
    Shelf().Put(file, [content = std::vector<std::uint8_t>(bytes.begin(), bytes.end())] { return content; });
    shelf->isBuiltIn = false;
}

}  // namespace engine
