#pragma once

#include "game/config/text/WordingTable.hpp"

namespace game {

/// The texts that screens carry in English in their templates.
class ConfigLocalizeStatic : public WordingTable {
public:
    ConfigLocalizeStatic();

    /// The wording in the player's language, from this table or else from the numbered texts. It is `curE` itself in
    /// English, without a translation, and before the player has left the title screen unless `isForceLang` is set.
    /// With `isForceLang`, a `langForce` other than `None` takes the place of the player's language.
    std::string_view GetCurLocalizeText(std::string_view curE, bool isForceLang = false,
                                        Country_Use_Lang langForce = Country_Use_Lang::None) const;
    /// The row that translates an English wording, here or among the numbered texts; may be none.
    Row<ResourceStringConfig> FindInAnyTable(std::string_view wording) const;
};

}  // namespace game
