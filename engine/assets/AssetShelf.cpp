/*
 * Keeps files by name and turns each into an asset when it is first asked for. `Put` stores a
 * source without calling it, `Find` picks an entry by path and class, and `Load` makes the asset,
 * reads the file and remembers the outcome. A file that cannot be read ends in `Report` and is not
 * tried again until `Put` replaces it.
 */
#include "engine/assets/AssetShelf.hpp"

#include <algorithm>

#include "engine/core/Class.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

constexpr int LongestChain = 48;
constexpr std::size_t MostFaults = 1000;
constexpr int LongestFault = 500;

/// How many files are being read, each for a reference in the one before.
Static<int> chainLength;

}  // namespace

std::string_view AssetShelf::Entry::Path() const {
    // "ui/main.template.json" loses the 14 letters of its ending and gives "ui/main".
    return std::string_view(file).substr(0, file.size() - kind->ending.size());
}

// Without a folder `rfind` gives `npos`, and adding 1 wraps to 0, so the whole path is the name.
std::string_view AssetShelf::Entry::Name() const { return Path().substr(file.rfind('/') + 1); }

bool AssetShelf::Entry::Holds(const Class& type) const { return IsAssetClass(type) && kind->type().IsA(type); }

ContentFile AssetShelf::Entry::Open() const { return {*shelf, file, source()}; }

Asset* AssetShelf::Entry::Load() {
    // A file that refers back to one still being read gets that unfinished asset here, which ends
    // the circle.
    if (asset || isDamaged) return asset.Get();

    // On the shelf before it is read, so that files may refer to each other.
    asset = kind->make();
    asset->name = Name();
    try {
        // Reading may load further files inside this call, so the limit bounds the recursion: the
        // 49th nested load fails, and its own entry is the one marked damaged.
        if (++*chainLength > LongestChain) Fail("it ends a chain of more than {} references", LongestChain);
        kind->read(*asset, Open());
    } catch (const std::exception& error) {
        shelf->Report(file, error.what());
        // Files read in the meantime may already refer to this asset, and those references must
        // read none.
        asset->Withdraw();
        asset = nullptr;
        isDamaged = true;
    }
    --*chainLength;
    return asset.Get();
}

void AssetShelf::Put(const std::string& file, Source source) {
    if (const AssetKind* kind = KindOfFile(file)) {
        entries[file] = {this, file, kind, std::move(source)};
    } else {
        passedOver.push_back(file);
    }
}

AssetShelf::Entry* AssetShelf::Find(std::string_view path, const Class& type) {
    const std::string stem = std::string(path) + ".";
    // The dot in the stem keeps "ui/mainland.png" out of a search for "ui/main". "ui/main.big.png"
    // is still in the range, and the comparison of whole paths rejects it.
    for (auto at = entries.lower_bound(stem); at != entries.end() && at->first.starts_with(stem); ++at) {
        if (Entry& entry = at->second; entry.Path() == path && entry.Holds(type)) return &entry;
    }
    return nullptr;
}

void AssetShelf::Report(std::string_view file, std::string_view what) {
    std::string line = First(fmt::format("{}{}: {}", prefix, file, what), LongestFault);
    if (faults.size() == MostFaults || std::ranges::find(faults, line) != faults.end()) return;
    Log::Warning("{}", line);
    faults.push_back(std::move(line));
}

}  // namespace engine
