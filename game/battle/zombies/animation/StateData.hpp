#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct StateDataRecord {
    int id = 0;  ///< each from 0 to below the number of rows stands once; a zombie starts in state 0
    std::string name;
    int animID = 0;
    std::string type;  ///< a keyword, and numbers behind bars: "Attack|0.55"

    static void Describe(ClassList<StateDataRecord>& it);
};

/// The states of one family of zombies.
class StateData : public KConfigDataTable<StateDataRecord> {
public:
    StateData();

    Row<StateDataRecord> GetConfigGunByID(int ID) const { return Find("id", ID); }
    Row<StateDataRecord> GetConfigGunByName(std::string_view stateName) const { return Find("name", stateName); }
    /// A list of the caller's own.
    Rows<StateDataRecord> GetListRecord() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game
