#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct TransitionDataRecord {
    int id = 0;
    int sourceStateID = 0;  ///< -1 is any state
    int destStateID = 0;
    std::string condition;  ///< see `AnimationConditions`
    std::string playMode;   ///< "Blend" or "Play"; anything else cross-fades
    float fadeLength = 0;   ///< seconds

    static void Describe(ClassList<TransitionDataRecord>& it);
};

/// The transitions of one family of zombies.
class TransitionData : public KConfigDataTable<TransitionDataRecord> {
public:
    TransitionData();

    Row<TransitionDataRecord> GetConfigGunByID(int ID) const { return Find("id", ID); }
    /// A list of the caller's own.
    Rows<TransitionDataRecord> GetListRecord() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game
