/*
 * Stores pixels as raw files in one folder that several programs can use without a lock. Keeping a
 * picture writes it under a passing name, renames it and then trims the folder; finding one renews
 * its time, so that trimming goes by last use. Both do nothing while no folder is set.
 */
#include "engine/assets/PictureCache.hpp"

#include <filesystem>
#include <fstream>
#include <map>

#include <unistd.h>

#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

struct PictureFolder {
    std::filesystem::path path;
    std::uintmax_t mostBytes = 0;

    /// Another program may take a file away at any moment, which is no fault.
    void DropOldest() const {
        std::error_code gone;
        // A multimap, because files can share a time.
        std::multimap<std::filesystem::file_time_type, std::filesystem::path, std::greater<>> newestFirst;
        for (const auto& file : std::filesystem::directory_iterator(path)) {
            newestFirst.emplace(file.last_write_time(gone), file.path());
        }
        std::uintmax_t used = 0;
        for (const auto& [time, file] : newestFirst) {
            const std::uintmax_t size = std::filesystem::file_size(file, gone);
            if (!gone) used += size;
            // Sizes of dropped files still count, so everything older goes too: with room for 250,
            // sizes 100, 100, 80 and 10 add up to 100, 200, 280 and 290, and the last two are
            // dropped.
            if (used > mostBytes) std::filesystem::remove(file, gone);
        }
    }
};
Static<PictureFolder> pictureFolder;

}  // namespace

void PictureCache::SetFolder(std::string_view path, std::uintmax_t mostBytes) { *pictureFolder = {path, mostBytes}; }

std::optional<std::vector<std::uint8_t>> PictureCache::Find(const std::string& name, std::size_t byteCount) {
    const std::filesystem::path path = pictureFolder->path / name;
    std::error_code missing;
    // A missing file yields the largest possible number as its size, so this one comparison covers
    // it as well.
    if (pictureFolder->path.empty() || std::filesystem::file_size(path, missing) != byteCount) return std::nullopt;

    std::vector<std::uint8_t> pixels(byteCount);
    std::ifstream file(path, std::ios::binary);
    if (!file.read(reinterpret_cast<char*>(pixels.data()), std::ssize(pixels))) return std::nullopt;
    std::filesystem::last_write_time(path, std::filesystem::file_time_type::clock::now(), missing);
    return pixels;
}

void PictureCache::Keep(const std::string& name, std::span<const std::uint8_t> pixels) {
    if (pictureFolder->path.empty()) return;
    try {
        std::filesystem::create_directories(pictureFolder->path);
        // The process number keeps two programs from writing into the same file, and the rename
        // lets readers see only whole pictures.
        const std::filesystem::path unfinished = pictureFolder->path / fmt::format("{}.{}", name, getpid());
        std::ofstream file;
        // Set before opening, so that a failed open throws too. Stream and file system errors are
        // both system errors, which the one handler below catches.
        file.exceptions(std::ios::failbit | std::ios::badbit);
        file.open(unfinished, std::ios::binary);
        file.write(reinterpret_cast<const char*>(pixels.data()), std::ssize(pixels));
        file.close();
        std::filesystem::rename(unfinished, pictureFolder->path / name);
        pictureFolder->DropOldest();
    } catch (const std::system_error&) {
        Log::Once("pictures cannot be kept in {}, so each start draws them anew", pictureFolder->path.string());
    }
}

}  // namespace engine
