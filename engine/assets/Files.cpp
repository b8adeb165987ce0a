/*
 * Reads, writes, lists and deletes files in one data folder, whose path is held in static state.
 * `SetFolder` chooses the folder; without it, the first call of `Folder` makes a temporary one.
 * Asking for the folder, or whether it is kept, ends the time in which it can be chosen. Names
 * given for reading, writing or deleting become paths in `PathOf`, which refuses those that are
 * not plain. Writing fills a second file beside the target and then renames it into place.
 */
#include "engine/assets/Files.hpp"

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <memory>

#include <fcntl.h>
#include <unistd.h>

#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

namespace fs = std::filesystem;

// In bytes. With the dot that `Write` puts in front, a name still fits the 255 bytes that common
// file systems allow.
constexpr std::size_t LongestName = 200;

struct DataFolder {
    std::string path;
    bool isKept = false;
    // Set by `AreKept`, and so by `Folder` too. From then on `SetFolder` throws, since files would
    // otherwise be split between two folders.
    bool wasUsed = false;

    ~DataFolder() {
        std::error_code ignored;
        // A chosen folder stays; a temporary one goes with all that is in it. The `error_code`
        // form is used because an exception must not leave a destructor.
        if (!isKept && !path.empty()) fs::remove_all(path, ignored);
    }
};
Static<DataFolder> folder;

struct CloseFile {
    void operator()(std::FILE* file) const { std::fclose(file); }
};
using File = std::unique_ptr<std::FILE, CloseFile>;

std::string MakeTemporaryFolder() {
    std::string path = fs::temp_directory_path() / "vexhollow-XXXXXX";
    // `mkdtemp` replaces the six X in place, so afterwards `path` holds the real name of the
    // folder.
    if (!mkdtemp(path.data())) Fail("cannot make the folder {}: {}", path, std::strerror(errno));
    return path;
}

std::optional<std::string> PathOf(std::string_view name) {
    if (Files::IsPlainName(name)) return fmt::format("{}/{}", Files::Folder(), name);
    Log::Warning("\"{}\" cannot name a file", name.substr(0, LongestName));
    return std::nullopt;
}

/// A new name is on disk only when its folder is.
void FlushFolder() {
    const int descriptor = open(Files::Folder().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Failure is let go here: when `Write` calls this, the file already has its final name.
    if (descriptor < 0) return;
    fsync(descriptor);
    close(descriptor);
}

}  // namespace

void Files::SetFolder(std::string_view path) {
    if (folder->wasUsed) Fail("the data folder must be chosen before files or preferences are used");
    // Made absolute so that a later change of the working directory does not lead elsewhere.
    folder->path = fs::absolute(path);
    folder->isKept = true;
    std::error_code error;
    fs::create_directories(folder->path, error);
    if (error) Log::Error("cannot make the data folder {}: {}", folder->path, error.message());
}

bool Files::AreKept() {
    folder->wasUsed = true;
    return folder->isKept;
}

const std::string& Files::Folder() {
    // `AreKept` is asked first for its mark as well as its answer, so even a bare look at the path
    // counts as use.
    if (!AreKept() && folder->path.empty()) folder->path = MakeTemporaryFolder();
    return folder->path;
}

bool Files::IsPlainName(std::string_view name) {
    // The byte is taken as unsigned, because with a signed `char` the bytes of UTF-8 letters would
    // be negative and pass for control characters.
    const auto isForbidden = [](unsigned char byte) { return byte < ' ' || byte == '/' || byte == '\\'; };
    return !name.empty() && name.size() <= LongestName && !name.starts_with('.') &&
           !Lower(name).starts_with(PreferencesName) && !Contains(name, "..") &&
           std::ranges::none_of(name, isForbidden);
}

bool Files::Exists(std::string_view name) {
    const std::optional<std::string> path = PathOf(name);
    std::error_code ignored;
    return path && fs::is_regular_file(*path, ignored);
}

std::vector<std::string> Files::Names(std::string_view prefix) {
    std::vector<std::string> names;
    std::error_code ignored;
    for (const fs::directory_entry& entry : fs::directory_iterator(Folder(), ignored)) {
        std::string name = entry.path().filename();
        // The same rule as in `PathOf` is applied, so a listed name can be given back to `Read` or
        // `Delete`.
        if (name.starts_with(prefix) && IsPlainName(name) && entry.is_regular_file(ignored))
            names.push_back(std::move(name));
    }
    std::ranges::sort(names);
    return names;
}

std::optional<std::vector<std::uint8_t>> Files::Read(std::string_view name, std::size_t mostBytes) {
    if (!Exists(name)) return std::nullopt;
    const std::string path = *PathOf(name);
    std::error_code error;
    const std::uintmax_t size = fs::file_size(path, error);
    if (!error && size > mostBytes) {
        Log::Warning("cannot read {}: larger than {} bytes", path, mostBytes);
        return std::nullopt;
    }
    if (const File file{error ? nullptr : std::fopen(path.c_str(), "rb")}) {
        std::vector<std::uint8_t> bytes(size);
        // An empty file is a success, but `fread` would answer 0 for it as for a failure, so it is
        // not asked. Otherwise the file is read as one item, and a file that has become shorter
        // fails whole.
        if (bytes.empty() || std::fread(bytes.data(), bytes.size(), 1, file.get()) == 1) return bytes;
    }
    Log::Warning("cannot read {}: {}", path, std::strerror(errno));
    return std::nullopt;
}

bool Files::WriteToDisk(const std::string& path, std::string_view bytes) {
    const File file(std::fopen(path.c_str(), "wb"));
    if (!file) return false;
    if (!bytes.empty() && std::fwrite(bytes.data(), bytes.size(), 1, file.get()) != 1) return false;
    // The order matters: `fflush` hands the C library's buffer to the system, and `fsync` then
    // waits until the system has put it on the disk.
    return std::fflush(file.get()) == 0 && fsync(fileno(file.get())) == 0;
}

bool Files::Write(std::string_view name, std::string_view text) {
    const std::optional<std::string> path = PathOf(name);
    if (!path) return false;
    // No plain name begins with a dot, so the half-written file is never listed or read.
    const std::string aside = fmt::format("{}/.{}", Folder(), name);
    // The rename comes after the bytes are on disk and replaces an old file in one step, so a
    // reader finds either the old content or the new.
    if (!WriteToDisk(aside, text) || std::rename(aside.c_str(), path->c_str()) != 0) {
        Log::Warning("cannot write {}: {}", *path, std::strerror(errno));
        unlink(aside.c_str());
        return false;
    }
    FlushFolder();
    return true;
}

bool Files::Write(std::string_view name, std::span<const std::uint8_t> bytes) {
    return Write(name, std::string_view(reinterpret_cast<const char*>(bytes.data()), bytes.size()));
}

bool Files::Delete(std::string_view name) {
    const std::optional<std::string> path = PathOf(name);
    if (!path) return false;
    if (unlink(path->c_str()) == 0) return true;
    // A file that was not there is no fault, so it gets the answer false without a log line.
    if (errno != ENOENT) Log::Warning("cannot delete {}: {}", *path, std::strerror(errno));
    return false;
}

}  // namespace engine
