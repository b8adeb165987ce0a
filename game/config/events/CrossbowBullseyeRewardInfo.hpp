#pragma once

#include <string>
#include <vector>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// One reward of a hit.
struct CrossbowBullseyeRewardInfoRecordLite {
    std::string Type;  ///< "MONEY", "GOLD", "GRENADE", "AIDKID", "PIECE" or "ARROW"
    int Amount = 0;

    void PrintInfo() const;
};

struct CrossbowBullseyeRewardInfoRecord {
    int ColorId = 0;  ///< the ring, from 0 at the centre to 4
    std::string Color;

    // Entries joined by "&", each one or more alternatives joined by "|". Rates are percent.
    std::string Type, Rate, Amount;

    void PrintInfo() const;

    static void Describe(ClassList<CrossbowBullseyeRewardInfoRecord>& it);
};

/// What a bolt earns in each ring of the bullseye target.
class CrossbowBullseyeRewardInfo : public KConfigDataTable<CrossbowBullseyeRewardInfoRecord> {
public:
    CrossbowBullseyeRewardInfo();

    /// May be none.
    Row<CrossbowBullseyeRewardInfoRecord> GetRecordsById(int id) const;

    /// Draws the rewards of one hit in that ring: each type once, in the order of their names.
    std::vector<CrossbowBullseyeRewardInfoRecordLite> GetItemsById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
