#pragma once

#include <string_view>

#include "game/config/text/ResourceStringConfig.hpp"
#include "game/framework/KConfigDataTable.hpp"

namespace game {

/// A table of texts that are found by their English wording.
class WordingTable : public KConfigDataTable<ResourceStringConfig> {
public:
    /// The first row with this English text, in any letter case; none for the empty text.
    Row<ResourceStringConfig> GetConfigByTextE(std::string_view text) const;

protected:
    using KConfigDataTable::KConfigDataTable;

    void OnDataLoaded() override;
};

}  // namespace game
