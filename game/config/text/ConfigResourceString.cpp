#include "game/config/text/ConfigResourceString.hpp"

namespace game {

ConfigResourceString::ConfigResourceString() : WordingTable("ConfigResourceString") {}

void ConfigResourceString::OnDataLoaded() {
    RebuildIndexField("id");
    WordingTable::OnDataLoaded();
}

Row<ResourceStringConfig> ConfigResourceString::GetConfigByID(int id) const { return Find("id", id); }

}  // namespace game
