#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/AssetKinds.hpp"
#include "engine/assets/ContentFile.hpp"

namespace engine {

/// The files of one source, the content folder or a bundle, and the assets made of them so far. For the engine only.
/// Nothing is ever read that was not put on the shelf, so no path that is asked for can lead anywhere else.
class AssetShelf {
public:
    static constexpr std::size_t LargestFile = std::size_t{64} << 20;

    /// Gives a file's bytes, or throws.
    using Source = std::function<std::vector<std::uint8_t>()>;

    struct Entry {
        AssetShelf* shelf = nullptr;
        std::string file;  ///< with folders and ending
        const AssetKind* kind = nullptr;
        Source source;
        Held<Asset> asset;
        bool isDamaged = false;
        bool isReferredTo = false;  ///< by another file, whose asset may hold no more than a `Ref` to it

        /// Without the ending.
        std::string_view Path() const;
        /// Without folders and ending.
        std::string_view Name() const;
        bool Holds(const Class& type) const;
        ContentFile Open() const;
        /// Reads the file at the first call. A damaged one is logged then, and gives null.
        Asset* Load();
    };
    using Entries = std::map<std::string, Entry, std::less<>>;

    /// `logPrefix` stands before the names of its files in the log.
    explicit AssetShelf(std::string logPrefix) : prefix(std::move(logPrefix)) {}
    AssetShelf(const AssetShelf&) = delete;
    virtual ~AssetShelf() = default;

    /// Adds a file or replaces it. One of no known kind is passed over.
    void Put(const std::string& file, Source source);
    /// By their `file`.
    Entries& All() { return entries; }
    const std::vector<std::string>& PassedOver() const { return passedOver; }

    /// By the exact path without ending; null when there is none of that class.
    Entry* Find(std::string_view path, const Class& type);
    /// What a file of this shelf means by a path.
    virtual Entry* Resolve(std::string_view path, const Class& type) { return Find(path, type); }

    /// Logs a fault in one of its files, unless the same was logged before.
    void Report(std::string_view file, std::string_view what);
    /// All that was reported, in order.
    const std::vector<std::string>& Faults() const { return faults; }

private:
    std::string prefix;
    Entries entries;
    std::vector<std::string> passedOver;
    std::vector<std::string> faults;
};

}  // namespace engine
