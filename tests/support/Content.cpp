#include "tests/support/Content.hpp"

#include <zip.h>

#include "engine/assets/Resources.hpp"
#include "engine/core/Error.hpp"

namespace engine {

void PutContent(const std::vector<TestFile>& files) {
    for (const TestFile& file : files) Resources::Put(file.path, file.bytes);
}

void UseOnlyContent(const std::vector<TestFile>& files) {
    Resources::SetFolder("");
    PutContent(files);
}

std::string BundleBytes(const std::vector<TestFile>& files) {
    const std::unique_ptr<zip_source_t, decltype(&zip_source_free)> memory(
        zip_source_buffer_create(nullptr, 0, 0, nullptr), &zip_source_free);
    // Closing the archive lets go of its source.
    zip_source_keep(memory.get());
    zip_t* archive = zip_open_from_source(memory.get(), ZIP_TRUNCATE, nullptr);
    for (const TestFile& file : files) {
        zip_source_t* content = zip_source_buffer(archive, file.bytes.data(), file.bytes.size(), 0);
        const zip_int64_t index = zip_file_add(archive, file.path.c_str(), content, ZIP_FL_ENC_UTF_8);
        if (index < 0) Fail("cannot pack {}: {}", file.path, zip_strerror(archive));
        // The same files give the same bytes, and so the same checksum, at any time.
        zip_file_set_mtime(archive, static_cast<zip_uint64_t>(index), 1'000'000'000, 0);
    }
    if (files.empty() || zip_close(archive) != 0) Fail("cannot pack these {} files", files.size());

    zip_stat_t packed;
    zip_source_stat(memory.get(), &packed);
    std::string bytes(packed.size, '\0');
    zip_source_open(memory.get());
    zip_source_read(memory.get(), bytes.data(), bytes.size());
    zip_source_close(memory.get());
    return bytes;
}

Ref<Bundle> OpenBundle(const std::vector<TestFile>& files, const std::string& name) {
    const std::string bytes = BundleBytes(files);
    return Bundle::Open(name, {bytes.begin(), bytes.end()});
}

}  // namespace engine
