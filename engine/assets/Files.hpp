#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The files of the data folder, by plain name. A name that could lead out of the folder is refused like any other
/// failure: with a log line and the answer false or none.
class Files {
public:
    static constexpr std::size_t LargestFile = std::size_t{256} << 20;

    /// The preferences' own file. No name that begins so is plain, or a download could take its place.
    static constexpr std::string_view PreferencesName = "preferences.db";

    /// Chooses the data folder, which is made when missing. Throws when files or preferences were used already.
    /// Without this call files go to a temporary folder that `App::Reset` removes, and preferences stay in memory.
    static void SetFolder(std::string_view path);

    /// Whether a folder was chosen, so that what is stored outlives the program.
    static bool AreKept();

    /// The full path of the data folder.
    static const std::string& Folder();

    /// Whether a text is fit to name a file: 1 to 200 bytes, no separator, control character, ".." or leading dot.
    static bool IsPlainName(std::string_view name);

    static bool Exists(std::string_view name);

    /// The names of the files that begin with `prefix`, sorted.
    static std::vector<std::string> Names(std::string_view prefix = {});

    /// None when the file is missing, which is not logged, unreadable or larger than `mostBytes`.
    static std::optional<std::vector<std::uint8_t>> Read(std::string_view name, std::size_t mostBytes = LargestFile);

    /// Replaces the file whole or not at all, and waits for the disk.
    static bool Write(std::string_view name, std::span<const std::uint8_t> bytes);
    static bool Write(std::string_view name, std::string_view text);

    /// Answers whether a file was removed.
    static bool Delete(std::string_view name);

private:
    /// Writes a file at a full path and waits for the disk. On false, `errno` says why.
    static bool WriteToDisk(const std::string& path, std::string_view bytes);

    friend class PreferencesFile;
};

}  // namespace engine
