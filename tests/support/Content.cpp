#include "tests/support/Content.hpp"

#include "engine/assets/Resources.hpp"

namespace engine {

void PutContent(const std::vector<TestFile>& files) {
    for (const TestFile& file : files) Resources::Put(file.path, file.bytes);
}

void UseOnlyContent(const std::vector<TestFile>& files) {
    Resources::SetFolder("");
    PutContent(files);
}

}  // namespace engine
