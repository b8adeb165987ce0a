#pragma once

#include <memory>
#include <vector>

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace game {

/// The download of one gun: its picture and its animation data, side by side.
struct GunInfoDowloading : Tracked {
    int gunId = 0;
    bool downloadGunOK = true;  ///< no part has failed
    bool downloadGunTextureDone = false;
    bool downloadGunAnimDataDone = false;

    void StartDownload();
    bool IsFinished() const { return downloadGunTextureDone && downloadGunAnimDataDone; }
    bool IsDownloadOK() const { return downloadGunOK; }
};

/// Fetches the guns of a list one after another, also past one that fails. It runs once.
class DownloadGunListModule {
public:
    enum class DOWNLOAD_STATE { NONE, DOWNLOADING, SUCCESS, FAIL };

    DOWNLOAD_STATE state = DOWNLOAD_STATE::NONE;
    std::vector<std::unique_ptr<GunInfoDowloading>> gunInfoDowloadings;
    int curIndex = -1;

    explicit DownloadGunListModule(const std::vector<int>& gunIds);

    /// An empty list is a success at once.
    void StartDownload();
    /// Its owner calls this once a frame.
    void Update();

    int CountDownloadOK() const;
    int CountFinished() const;

private:
    GunInfoDowloading& Current() { return *gunInfoDowloadings.at(static_cast<std::size_t>(curIndex)); }
    void StartNextGun();
};

}  // namespace game
