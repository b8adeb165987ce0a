/*
 * Opens a zip file held in memory as a shelf and finds its files by loosely written names. The
 * constructor checks the whole directory before anything is unpacked, and a failure there becomes
 * a log line and null in `Open`. Each file is put on the shelf with a source that unpacks it by
 * index when it is loaded. Lookups go through an index of lower-case names: `Match` tries ever
 * looser forms of a name, while `Resolve` goes on to other bundles and the resources.
 */
#include "engine/assets/BundleShelf.hpp"

#include <algorithm>

#include <zip.h>

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

constexpr std::size_t LongestPath = 300;
/// The deflate format cannot pack tighter.
constexpr std::uint64_t BestPackingRatio = 1032;

zip_t* OpenArchive(const std::vector<std::uint8_t>& bytes) {
    // The library takes no bytes at all for an archive without files.
    if (bytes.empty()) Fail("it is empty");
    // The 0 leaves the bytes with the caller: the library reads them in place and does not free
    // them, so they must outlive the archive.
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
    zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY, nullptr) : nullptr;
    if (archive) return archive;
    // An archive that opens takes over the source; after a failure it still has to be freed here.
    zip_source_free(source);
    Fail("it is no zip file, or a damaged one");
}

bool IsPlainPath(std::string_view path) {
    // As a signed `char`, the bytes of a letter outside ASCII would be negative and so count as
    // control characters.
    const auto isForbidden = [](unsigned char byte) { return byte < ' ' || byte == '\\'; };
    // Only a whole part ".." is refused: "a/../b" fails, "a..b/c" passes.
    return path.size() <= LongestPath && !path.starts_with('/') && std::ranges::none_of(path, isForbidden) &&
           std::ranges::count(Split(path, '/'), "..") == 0;
}

std::string_view LastPart(std::string_view path) { return path.substr(path.rfind('/') + 1); }

}  // namespace

std::shared_ptr<BundleShelf> BundleShelf::Open(const std::string& name, std::vector<std::uint8_t> bytes) {
    try {
        return std::shared_ptr<BundleShelf>(new BundleShelf(name, std::move(bytes)));
    } catch (const Error& error) {
        Log::Warning("the bundle {} is refused: {}", name, error.what());
        return nullptr;
    }
}

// `packed` must be filled before the archive is opened on it. `zip_discard` closes the archive
// without writing anything.
BundleShelf::BundleShelf(const std::string& bundleName, std::vector<std::uint8_t> bytes)
    : AssetShelf(bundleName + ":"),
      name(bundleName),
      packed(std::move(bytes)),
      archive(OpenArchive(packed), &zip_discard) {
    ListFiles();
    // The index points into the shelf's map, whose entries stay in place when others are added. It
    // is built once, so a file put on the shelf later would not be found through it.
    for (auto& [file, entry] : All()) byLowerName.emplace(Lower(entry.Name()), &entry);
}

void BundleShelf::ListFiles() {
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    if (count > MostFiles) Fail("it has more than {} files", MostFiles);

    std::uint64_t unpacked = 0;
    // The count is signed and the index unsigned, and `std::cmp_less` compares them by value.
    for (zip_uint64_t index = 0; std::cmp_less(index, count); ++index) {
        zip_stat_t file;
        if (zip_stat_index(archive.get(), index, 0, &file) != 0) Fail("its file {} is damaged", index + 1);
        if (!IsPlainPath(file.name)) Fail("the path of its file {} is not plain", index + 1);
        if (file.size > LargestFile) Fail("{} unpacks to more than {} bytes", file.name, LargestFile);
        // Each size was limited just above and the sum is checked at every file, so it cannot
        // overflow. By the ratio, a zip file of 1000 bytes may claim 1,032,000 bytes in total.
        unpacked += file.size;
        if (unpacked > LargestUnpacked) Fail("it unpacks to more than {} bytes", LargestUnpacked);
        // Room is made for the size that a file claims, before a byte of it is read.
        if (unpacked > packed.size() * BestPackingRatio) Fail("it claims more bytes than it can hold");
        // The source refers to this shelf, so it must not be called after the shelf is gone. A
        // folder's own entry, such as "ui/", has no known ending and is passed over.
        Put(file.name, [this, index, size = file.size] { return Unpack(index, size); });
    }
}

std::vector<std::uint8_t> BundleShelf::Unpack(std::uint64_t index, std::size_t size) const {
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive.get(), index, 0),
                                                                  &zip_fclose);
    std::vector<std::uint8_t> bytes(size);
    // Only a read at the end makes the library compare the checksum, and shows a file that is longer than it says.
    std::uint8_t beyond = 0;
    // A failed read gives -1 and a cut one fewer bytes, and both differ from the size expected.
    if (!file || zip_fread(file.get(), bytes.data(), size) != std::ssize(bytes) ||
        zip_fread(file.get(), &beyond, 1) != 0) {
        Fail("its packed bytes are damaged");
    }
    return bytes;
}

AssetShelf::Entry* BundleShelf::FindInAnyCase(std::string_view path, const Class& type) {
    const std::string lowerPath = Lower(path);
    const auto [first, end] = byLowerName.equal_range(std::string(LastPart(lowerPath)));
    for (auto at = first; at != end; ++at) {
        Entry& entry = *at->second;
        // "Icon" fits both "ui/icon.png" and "map/icon.png", while "map/Icon" fits only the
        // second.
        if (entry.Holds(type) && (!Contains(path, "/") || Lower(entry.Path()) == lowerPath)) return &entry;
    }
    return nullptr;
}

AssetShelf::Entry* BundleShelf::Match(std::string_view wanted, const Class& type) {
    const AssetKind* kind = KindOfFile(wanted);
    // "ui/main.tpl" has no known ending, so it is cut at its last dot and gives "ui/main". A name
    // without a dot stays whole.
    const std::string_view bare = wanted.substr(0, kind ? wanted.size() - kind->ending.size() : wanted.rfind('.'));
    // The name as written comes first, so that a file called "level.1.png" is found by "level.1"
    // before the cut form "level" is tried. Folders are dropped last, for paths that the bundle
    // does not have.
    for (const std::string_view path : {wanted, bare, LastPart(wanted), LastPart(bare)}) {
        if (Entry* entry = FindInAnyCase(path, type)) return entry;
    }
    return nullptr;
}

AssetShelf::Entry* BundleShelf::Resolve(std::string_view path, const Class& type) {
    // The bundle's own files come first, so another bundle with equal names cannot replace them.
    // Among the others, the one opened earliest wins.
    if (Entry* own = FindInAnyCase(path, type)) return own;
    for (const Ref<Bundle> other : Bundle::AllOpen()) {
        if (Entry* entry = other->shelf->FindInAnyCase(path, type)) return entry;
    }
    return Resources::Shelf().Find(path, type);
}

}  // namespace engine
