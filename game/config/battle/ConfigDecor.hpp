#pragma once

#include "game/battle/scene/DecorRecord.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// The decorations of the running event.
class ConfigDecor : public KConfigDataTable<DecorRecord> {
public:
    ConfigDecor();

    Row<DecorRecord> GetIDDecor(int decorID) const;
    Rows<DecorRecord> GetDecorByMapID(int mapID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
