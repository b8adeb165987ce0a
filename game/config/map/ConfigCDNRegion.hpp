#pragma once

#include <optional>
#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct RegionCDNConfigItem {
    int Id = 0;       ///< the region
    int sceneID = 0;  ///< the number by which the loader is asked for the scene
    std::string sceneName;
    int downloadingDesID = 0;      ///< text id, shown during the download
    int requestDownloadDesID = 0;  ///< text id of the question before it

    static void Describe(ClassList<RegionCDNConfigItem>& it);
};

/// The regions whose scene has to be downloaded.
class ConfigCDNRegion : public KConfigDataTable<RegionCDNConfigItem> {
public:
    ConfigCDNRegion();

    /// May be none.
    Row<RegionCDNConfigItem> GetConfigById(int id) const;

    /// May be none.
    Row<RegionCDNConfigItem> GetConfigBySceneID(int id) const;

    /// Empty for a region without a row.
    std::string GetSceneNameFromRegionID(int regionID) const;
    std::optional<std::string> GetSceneNameFromSceneID(int sceneID) const;

    /// Both are -1 for a region without a row.
    int GetDownloadingDesIdFromRegionID(int regionID) const;
    int GetRequestDownloadDesIdFromRegionID(int regionID) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
