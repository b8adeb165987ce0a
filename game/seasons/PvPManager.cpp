#include "game/seasons/PvPManager.hpp"

#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/seasons/bots/PvPBotManager.hpp"
#include "game/seasons/pvp/PVPInfo.hpp"
#include "game/seasons/pvp/PvPUI.hpp"
#include "game/seasons/tiers/TierLadder.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void PvPManager::Init() {
    if (season().isActive()) TierLadder(RegionMissionType::PvP).Build();
}

void PvPManager::InitBots() {
    if (*BundleUtil::pvpBundles) PvPBotMng = std::make_shared<PvPBotManager>(*BundleUtil::firstBundle);
}

bool PvPManager::CanFight() const { return PvPBotMng && PvPBotMng->CanGenerate(); }

bool PvPManager::GenerateBots4Battle() {
    listBots.reset();
    if (CanFight()) listBots = PvPBotMng->GenerateBotsForBattle(ZSystem::instance()->level_pvp());
    return listBots.has_value();
}

PvPBot PvPManager::GetBot(int index) const {
    if (index >= 0 && index < GetBotSize()) return (*listBots)[static_cast<std::size_t>(index)];
    return PvPBot::Named(listBots ? "OutOfBot" : "NullBot", "US");
}

std::vector<int> PvPManager::GetBotGunIDList() const {
    std::vector<int> ids;
    if (!listBots) return ids;
    for (const PvPBot& bot : *listBots) {
        for (const std::string& name : {bot.gun01, bot.gun02}) {
            const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(name);
            if (gun && !std::ranges::count(ids, gun->idItem)) ids.push_back(gun->idItem);
        }
    }
    return ids;
}

void PvPManager::StartPvPMission() {
    ++missionCounter;
    GuiManager::instance()->pvpUI()->contentPVPInfo->MatchingPlayer();
}

}  // namespace game
