/*
 * Feeds tests their content files, either laid over the content folder through Resources or packed
 * into the bytes of a bundle.
 */
#include "tests/support/Content.hpp"

#include "engine/assets/Packing.hpp"
#include "engine/assets/Resources.hpp"

namespace engine {

void PutContent(const std::vector<TestFile>& files) {
    for (const TestFile& file : files) Resources::Put(file.path, file.bytes);
}

void UseOnlyContent(const std::vector<TestFile>& files) {
    Resources::SetFolder("");
    PutContent(files);
}

std::string BundleBytes(const std::vector<TestFile>& files) {
    std::vector<PackedFile> packed;
    for (const TestFile& file : files) packed.push_back({file.path, file.bytes});
    return PackBundle(packed, Compression::WhereItHelps);
}

// Goes through the same packing as `BundleBytes`, then copies the text into the list of bytes that
// `Bundle::Open` takes.
Ref<Bundle> OpenBundle(const std::vector<TestFile>& files, const std::string& name) {
    const std::string bytes = BundleBytes(files);
    return Bundle::Open(name, {bytes.begin(), bytes.end()});
}

}  // namespace engine
