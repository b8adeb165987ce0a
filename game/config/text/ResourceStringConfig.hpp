#pragma once

#include <string>
#include <string_view>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/hub/enums/Country_Use_Lang.hpp"

namespace game {

/// One text in every language.
struct ResourceStringConfig {
    int id = 0;
    std::string English;
    std::string German;
    std::string Russian;
    std::string French;
    std::string Italian;
    std::string Japanese;
    std::string TChinese;
    std::string SChinese;
    std::string Spanish;
    std::string Thai;
    std::string Korean;
    std::string Vietnamese;
    std::string Portuguese;
    std::string Turkish;
    std::string Indonesia;

    std::string strKey;  ///< no column: `KeyOf(English)`

    /// The cell of that language, even when it is empty; English for a value that is no language.
    const std::string& CellOf(Country_Use_Lang language) const;
    /// What a player of that language reads: English where nobody has translated it yet.
    const std::string& In(Country_Use_Lang language) const;

    /// A wording in lower case, as it is looked up. Valid until the next call.
    static std::string_view KeyOf(std::string_view wording);

    static void Describe(ClassList<ResourceStringConfig>& it);
};

}  // namespace game
