#pragma once

#include <array>
#include <cstddef>
#include <string>
#include <string_view>

namespace game {

/// The player's variant in each of the game server's A/B tests. They are stored and shown, and no rule reads them.
struct ABTestingManager {
    enum class ABTestingType { NONE, EDITOR, A, B };
    enum class ABTestingFunction { PROMOTE_PACK, NRU_BALANCE_V1, NRU_BALANCE_NEW_MISSION, ALL };

    std::array<ABTestingType, static_cast<std::size_t>(ABTestingFunction::ALL)> allTestingAB{};
    bool isInit = false;

    /// Loads the stored variants and asks the server for missing ones; with `forceOffline` it draws them instead.
    void Init(bool forceOffline);

    /// The variants as the cloud record carries them: "A;B;B;".
    std::string GetContentData() const;
    void LoadFromRawData(std::string_view rawData);

    bool operator==(const ABTestingManager&) const = default;
};

}  // namespace game
