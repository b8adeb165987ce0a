#pragma once

#include <array>
#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

#include "game/profile/FBType.hpp"

namespace game {

/// The player's variant in each of the game server's A/B tests. They are stored and shown, and no rule reads them.
struct ABTestingManager {
    enum class ABTestingType { NONE, EDITOR, A, B };
    enum class ABTestingFunction { PROMOTE_PACK, NRU_BALANCE_V1, NRU_BALANCE_NEW_MISSION, ALL };
    enum class ABTestingRandomType { TYPE_50_50, TYPE_10_90 };

    using Tests = std::vector<ABTestingFunction>;

    std::array<ABTestingType, static_cast<std::size_t>(ABTestingFunction::ALL)> allTestingAB{};
    bool isInit = false;

    /// Loads the stored variants and asks the server for missing ones; with `forceOffline` it draws them instead.
    void Init(bool forceOffline);

    /// The variants as the cloud record carries them: "A;B;B;".
    std::string GetContentData() const;
    /// Takes the variants of a cloud record, and asks for those that it names but does not hold.
    void LoadFromRawData(std::string_view rawData);

    ABTestingType VariantOf(ABTestingFunction test) const { return allTestingAB.at(static_cast<std::size_t>(test)); }
    bool isNRUBalanceTypeA() const;
    bool isNRUBalanceNewMissionTypeA() const;
    std::string GetPromotePackABType() const;
    std::string GetNRUNewMissionBalanceABType() const;

    /// Only "A" and "B" count, also in double quotes.
    static ABTestingType GetTypeFromString(std::string_view text);
    /// The numbers are the chances of A and of B in percent.
    static ABTestingType GetTypeRandom(ABTestingRandomType chances);

    bool operator==(const ABTestingManager&) const = default;

private:
    void LoadABType(bool forceOffline);
    void AskABType(const Tests& missingType, bool forceOffline);
    void TakeReply(const Tests& missingType, ByteView bytes);
    void DoRandomTypeLocal(const Tests& missingType);
    void Decide(ABTestingFunction test, ABTestingType variant);
    void SaveABType(bool isLoadFromCloud) const;
};

}  // namespace game
