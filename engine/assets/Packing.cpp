/*
 * Builds zip archives in memory and collects the built-in files that can go into them. Files are
 * first registered with the archive; closing it writes everything into a memory source, from which
 * the finished bytes are read back. That source therefore has to outlive the archive.
 */
#include "engine/assets/Packing.hpp"

#include <memory>

#include <zip.h>

#include "engine/assets/AssetShelf.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"

namespace engine {
namespace {

/// 1980-01-01, the earliest day that a zip file can name.
constexpr zip_uint16_t EarliestZipDay = 1 << 5 | 1;

// The source only points at the file's bytes, so these must stay in place until the archive is
// closed. The archive takes over the source when adding succeeds; after a failure it must be freed
// here.
bool AddToArchive(zip_t* archive, const PackedFile& file, Compression compression) {
    zip_source_t* content = zip_source_buffer(archive, file.bytes.data(), file.bytes.size(), 0);
    const zip_int64_t added = zip_file_add(archive, file.path.c_str(), content, ZIP_FL_ENC_UTF_8);
    if (added < 0) {
        zip_source_free(content);
        return false;
    }
    const auto index = static_cast<zip_uint64_t>(added);
    // Without a fixed date the time of packing would be stored, and equal files would give
    // different bundles.
    zip_file_set_dostime(archive, index, 0, EarliestZipDay, 0);
    zip_set_file_compression(archive, index, compression == Compression::None ? ZIP_CM_STORE : ZIP_CM_DEFAULT, 0);
    return true;
}

std::string BytesOfSource(zip_source_t* source) {
    zip_stat_t packed;
    zip_source_stat(source, &packed);
    std::string bytes(packed.size, '\0');
    zip_source_open(source);
    zip_source_read(source, bytes.data(), bytes.size());
    zip_source_close(source);
    return bytes;
}

}  // namespace

std::string PackBundle(const std::vector<PackedFile>& files, Compression compression) {
    if (files.empty()) Fail("a bundle needs a file");
    const std::unique_ptr<zip_source_t, decltype(&zip_source_free)> memory(
        zip_source_buffer_create(nullptr, 0, 0, nullptr), &zip_source_free);
    // Closing the archive lets go of its source.
    zip_source_keep(memory.get());
    std::unique_ptr<zip_t, decltype(&zip_discard)> archive(zip_open_from_source(memory.get(), ZIP_TRUNCATE, nullptr),
                                                           &zip_discard);
    for (const PackedFile& file : files) {
        // Throwing here discards the half-built archive through its pointer.
        if (!AddToArchive(archive.get(), file, compression))
            Fail("cannot pack {}: {}", file.path, zip_strerror(archive.get()));
    }
    if (zip_close(archive.get()) != 0) Fail("cannot pack a bundle: {}", zip_strerror(archive.get()));
    // A closed archive is freed already.
    static_cast<void>(archive.release());
    return BytesOfSource(memory.get());
}

std::vector<PackedFile> ContentFilesAt(std::string_view path) {
    std::vector<PackedFile> files;
    const AssetShelf::Entries& all = Resources::Shelf().All();
    // The entries are sorted, so those that begin with the path stand together, and the first one
    // that does not ends the search.
    for (auto at = all.lower_bound(path); at != all.end() && at->first.starts_with(path); ++at) {
        const AssetShelf::Entry& entry = at->second;
        // The same beginning is not enough: for `ui/menu`, `ui/menu2.png` has a 2 at index 7 and
        // is skipped, while `ui/menu/top.png` has a slash there.
        if (entry.Path() != path && entry.file[path.size()] != '/') continue;
        const std::vector<std::uint8_t> bytes = entry.source();
        files.push_back({entry.file, {bytes.begin(), bytes.end()}});
    }
    return files;
}

}  // namespace engine
