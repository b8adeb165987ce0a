#include "game/framework/ConfigLoader.hpp"

#include <algorithm>

#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/framework/CDebug.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/ads/DeltaDNAABTestMng.hpp"

namespace game {
namespace {

Static<std::vector<std::unique_ptr<IConfigDataTable>>> keptTables;

const ABTestCampaignInfo* CampaignThatVaries(std::string_view fileName) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub || !hub->deltaDNAABTestManager) return nullptr;
    for (const ABTestCampaignInfo& campaign : hub->deltaDNAABTestManager->CampaignInfos) {
        const std::vector<std::string> files = campaign.GetConfigList();
        if (std::find(files.begin(), files.end(), fileName) != files.end()) return &campaign;
    }
    return nullptr;
}

/// A profile that is older than the campaign has no entry for it: its variant is not decided yet.
std::string_view VariantOf(const ABTestCampaignInfo& campaign) {
    const std::string* variant = Profile().abTestingInfo.Find(campaign.CampaignName);
    return variant ? *variant : std::string_view();
}

/// Turns the path into that of the player's variant and gives its campaign; null when the plain file holds.
const ABTestCampaignInfo* ApplyVariant(std::string& path) {
    const std::string_view fileName = ConfigLoader::FileNameOf(path);
    const ABTestCampaignInfo* campaign = CampaignThatVaries(fileName);
    if (!campaign) return nullptr;

    const std::string_view variant = VariantOf(*campaign);
    CDebug::LogO("+ABTest {} type [{}] load config: {}", campaign->CampaignName, variant, fileName);
    // A saved variant is checked like one that arrives: with a slash it would name any other file.
    if (variant == "A" || variant == ABTestCampaignInfo::OutsideTheTest || !ABTestCampaignInfo::IsVariant(variant)) {
        CDebug::Log("->change nothing");
        return nullptr;
    }

    std::string varied = path + "_" + campaign->CampaignName + "_" + std::string(variant);
    CDebug::Log("->change config [{}] to [{}]", path, varied);
    path = std::move(varied);
    return campaign;
}

void Leave(const ABTestCampaignInfo& campaign) {
    Profile().abTestingInfo.Set(campaign.CampaignName, std::string(ABTestCampaignInfo::OutsideTheTest));
    ConfigManager::instance()->UnLoadConfigsInList(campaign.GetConfigList());
}

/// Fills an empty table from the game's own files, past every download. When they are what has failed before, the log
/// has the reason already.
bool TryBuiltIn(IConfigDataTable& table, const ConfigLoader::Paths& dataPaths) {
    try {
        table.BeginLoadAppend();
        for (const std::string& path : dataPaths) table.LoadFromAsset(Resources::Get<TextAsset>(path));
        table.EndLoadAppend();
        return true;
    } catch (const std::exception& error) {
        Log::Debug("The built-in {} does not read either: {}", table.GetName(), error.what());
        return false;
    }
}

}  // namespace

IConfigDataTable& ConfigLoader::Load(const Maker& make, const Paths& dataPaths) {
    Paths variedPaths = dataPaths;
    const ABTestCampaignInfo* applied = nullptr;
    for (std::string& path : variedPaths)
        if (const ABTestCampaignInfo* campaign = ApplyVariant(path)) applied = campaign;

    if (IConfigDataTable& table = Keep(make()); TryAppend(table, variedPaths, "")) return table;
    if (applied) {
        Leave(*applied);
        if (IConfigDataTable& plain = Keep(make()); TryAppend(plain, dataPaths, "[2nd] ")) return plain;
    }
    if (IConfigDataTable& builtIn = Keep(make()); TryBuiltIn(builtIn, dataPaths)) return builtIn;
    return Keep(make());
}

void ConfigLoader::Fill(IConfigDataTable& table, const Paths& dataPaths) {
    if (TryAppend(table, dataPaths, "")) return;
    table.Clear();
    TryBuiltIn(table, dataPaths);
}

IConfigDataTable& ConfigLoader::Keep(std::unique_ptr<IConfigDataTable> table) {
    return *keptTables->emplace_back(std::move(table));
}

std::string_view ConfigLoader::FileNameOf(std::string_view path) {
    path = path.substr(0, path.find_last_not_of('/') + 1);
    return path.substr(path.rfind('/') + 1);
}

void ConfigLoader::Append(IConfigDataTable& table, const Paths& dataPaths) {
    table.BeginLoadAppend();
    for (const std::string& path : dataPaths) table.LoadFromAssetPath(path);
    table.EndLoadAppend();
}

bool ConfigLoader::TryAppend(IConfigDataTable& table, const Paths& dataPaths, std::string_view attempt) {
    try {
        Append(table, dataPaths);
        return true;
    } catch (const std::exception& error) {
        Log::Error("Load Config {}{} Error = {}; Stack = {}", attempt, table.GetName(), error.what(),
                   Join(dataPaths, ", "));
        return false;
    }
}

}  // namespace game
