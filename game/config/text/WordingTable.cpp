#include "game/config/text/WordingTable.hpp"

namespace game {

void WordingTable::OnDataLoaded() {
    for (const Row<Record> row : records) row->strKey = Record::KeyOf(row->English);
    RebuildIndexField("strKey", &Record::strKey);
}

Row<ResourceStringConfig> WordingTable::GetConfigByTextE(std::string_view text) const {
    if (text.empty() || isEmpty()) return nullptr;
    return Find("strKey", Record::KeyOf(text));
}

}  // namespace game
