#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/profile/FBType.hpp"

namespace game {

/// One reader of outside bytes. It is made once and then takes thousands of inputs, so `Take` first puts back whatever
/// the last input may have changed.
class FuzzTarget {
public:
    virtual ~FuzzTarget() = default;

    /// Sound inputs, from which the search starts.
    virtual std::vector<std::string> Seeds() = 0;
    virtual void Take(std::string_view input) = 0;

    /// What any input may hold besides its own share: copies of the profile, tables and screens.
    virtual std::int64_t FreeBytes() const { return 2 << 20; }
    /// How many bytes of memory each byte of an input may cost.
    virtual int MemoryFactor() const { return 256; }

    /// Whether this error in the log is the game's way to refuse an input.
    virtual bool IsRefusal(std::string_view /*errorLine*/) const { return false; }
};

/// Ends the run as a find unless the promise is kept.
void Require(bool isKept, std::string_view promise);

inline ByteView BytesOf(std::string_view text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

inline std::string TextOf(ByteView bytes) { return {bytes.begin(), bytes.end()}; }

}  // namespace game
