#include "game/seasons/fight/PVPMatchingPlayerInfo.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/seasons/fight/CountryFlag.hpp"

namespace game {

void PVPMatchingPlayerInfo::Describe(ClassList<PVPMatchingPlayerInfo>& it) { FIELDS(namePlayer, flag, icon); }

void PVPMatchingPlayerInfo::SetPlayerInfo(std::string_view playerName, std::string_view country, int level) {
    namePlayer->SetText(playerName);
    ShowFlag(*flag, country);
    icon->InitIcon(level);
}

}  // namespace game
