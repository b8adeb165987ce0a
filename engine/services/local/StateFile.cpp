/*
 * Keeps one JSON value in a file that begins with the CRC-32 of the JSON, as eight hex digits and
 * a line break. Reading rebuilds that text from the JSON part and accepts the file only if both
 * are equal.
 */
#include "engine/services/local/StateFile.hpp"

#include <cstdio>

#include <zlib.h>

#include "engine/assets/Files.hpp"
#include "engine/core/DataText.hpp"
#include "engine/core/Log.hpp"

namespace engine {
namespace {

std::string BelowCheckSum(std::string_view json) {
    return fmt::format("{:08x}\n{}", crc32_z(0, reinterpret_cast<const Bytef*>(json.data()), json.size()), json);
}

std::optional<Value> ParseCheckedState(std::string_view text) {
    // Without a line break, `npos` plus 1 wraps to 0. The whole text then counts as JSON and fails
    // the comparison, since the rebuilt text is nine characters longer.
    const std::string_view json = text.substr(text.find('\n') + 1);
    return text == BelowCheckSum(json) ? ParseJson(json) : std::nullopt;
}

}  // namespace

Value StateFile::Read() const {
    if (!Files::Exists(name)) return {};
    if (const auto bytes = Files::Read(name, LargestDataText)) {
        if (const std::optional<Value> state = ParseCheckedState(std::string(bytes->begin(), bytes->end())))
            return *state;
    }
    const std::string path = fmt::format("{}/{}", Files::Folder(), name);
    std::rename(path.c_str(), (path + std::string(DamagedEnding)).c_str());
    Log::Warning("{0} is damaged: it is set aside as {0}{1}", name, DamagedEnding);
    return {};
}

bool StateFile::Write(const Value& state) const { return Files::Write(name, BelowCheckSum(WriteJson(state))); }

}  // namespace engine
