#pragma once

#include <string>
#include <string_view>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct VariableDataRecord {
    std::string name;
    std::string type;  ///< "bool", "int" or "float"

    static void Describe(ClassList<VariableDataRecord>& it);
};

/// The variables of the zombies' animation state machine.
class VariableData : public KConfigDataTable<VariableDataRecord> {
public:
    VariableData();

    Row<VariableDataRecord> GetConfigGunByName(std::string_view variableName) const;
    /// A list of the caller's own.
    Rows<VariableDataRecord> GetListRecord() const { return records; }

private:
    void OnDataLoaded() override;
};

}  // namespace game
