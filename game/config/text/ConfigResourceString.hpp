#pragma once

#include "game/config/text/WordingTable.hpp"

namespace game {

/// Every text that the code asks for by number. Read it through `ZUtil::GetString`.
class ConfigResourceString : public WordingTable {
public:
    ConfigResourceString();

    /// May be none.
    Row<ResourceStringConfig> GetConfigByID(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
