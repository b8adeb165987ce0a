/*
 * Looks a country's code up in the atlas of flags; without a match the sprite's name is emptied,
 * so a reused row keeps no earlier flag.
 */
#include "game/seasons/fight/CountryFlag.hpp"

#include "engine/ui/Sprite.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

void ShowFlag(Sprite& flag, std::string_view country) {
    const Ref<Atlas> flags = *BundleUtil::worldOpsAtlas;
    const bool hasFlag = flags && flags->Has(country);
    if (hasFlag) flag.SetAtlas(flags);
    flag.SetSpriteName(hasFlag ? country : "");
}

}  // namespace game
