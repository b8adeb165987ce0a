/*
 * Hands the season and PvP table classes to Class::List in a single call. The list is written out
 * by hand, so a new table of this group needs both its header included above and its type added to
 * the call.
 */
#include "game/config/Classes.hpp"

#include "game/config/seasons/ConfigConvertGunToReward.hpp"
#include "game/config/seasons/ConfigGlobalRankingReward.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/config/seasons/ConfigPvP.hpp"
#include "game/config/seasons/ConfigPvPRankReward.hpp"
#include "game/config/seasons/ConfigTierRankingReward.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/config/seasons/ConfigWordlOpsDifficulty.hpp"
#include "game/config/seasons/ConfigWordlOpsMission.hpp"

namespace game {

void ListSeasonTables() {
    Class::List<ConfigConvertGunToReward, ConfigGlobalRankingReward, ConfigLevelPvP, ConfigPvP, ConfigPvPRankReward,
                ConfigTierRankingReward, ConfigWordlOps, ConfigWordlOpsDifficulty, ConfigWordlOpsMission>();
}

}  // namespace game
