#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/AssetShelf.hpp"

struct zip;

namespace engine {

/// The files of one zip archive, each unpacked when it is first asked for. For the engine only.
class BundleShelf : public AssetShelf {
public:
    static constexpr std::int64_t MostFiles = 20'000;
    static constexpr std::uint64_t LargestUnpacked = std::uint64_t{512} << 20;

    /// Null, and a log line, when the bytes are no zip file or one that is unsafe to unpack.
    static std::shared_ptr<BundleShelf> Open(const std::string& name, std::vector<std::uint8_t> bytes);

    const std::string& Name() const { return name; }

    /// In any letter case: by its full path, else by the last part alone. The ending may be given.
    Entry* Match(std::string_view wanted, const Class& type);
    Entry* Resolve(std::string_view path, const Class& type) override;

private:
    BundleShelf(const std::string& bundleName, std::vector<std::uint8_t> bytes);

    void ListFiles();
    std::vector<std::uint8_t> Unpack(std::uint64_t index, std::size_t size) const;
    /// A path with folders must fit whole; a bare name fits in any folder.
    Entry* FindInAnyCase(std::string_view path, const Class& type);

    std::string name;
    std::vector<std::uint8_t> packed;
    std::unique_ptr<zip, void (*)(zip*)> archive;
    std::multimap<std::string, Entry*> byLowerName;
};

}  // namespace engine
