/*
 * Works through a list of guns one at a time. Each gun asks `ZSystem` for the parts it lacks, and
 * the callbacks set flags that `Update` polls to move on to the next. After the last gun the state
 * becomes SUCCESS only if no gun had a failure.
 */
#include "game/online/bundles/DownloadGunListModule.hpp"

#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {

void GunInfoDowloading::StartDownload() {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    // An unknown id counts as failed but with both parts done, so the list passes over it at once
    // and ends in FAIL.
    downloadGunOK = static_cast<bool>(gun);
    downloadGunTextureDone = !gun || ZSystem::IsGunImageInCache(gun->picName);
    downloadGunAnimDataDone = !gun || BundleUtil::LoadGunObject(gun->animName, gun->prefabName);

    // A failed part is marked done as well, or `Update` would wait for it forever. The flag for
    // success is only ever lowered here, so one good part cannot hide a bad one.
    const auto ends = [this](bool* isDone, bool isOK) {
        return On(this, [this, isDone, isOK] {
            *isDone = true;
            if (!isOK) downloadGunOK = false;
        });
    };
    if (!downloadGunTextureDone) {
        ZSystem::instance()->RequestDownloadGunImageFromCDN(gun->picName, ends(&downloadGunTextureDone, true),
                                                            ends(&downloadGunTextureDone, false));
    }
    if (!downloadGunAnimDataDone) {
        ZSystem::instance()->RequestDownloadGunAnimDataFromCDN(gun->animName, ends(&downloadGunAnimDataDone, true),
                                                               ends(&downloadGunAnimDataDone, false));
    }
}

DownloadGunListModule::DownloadGunListModule(const std::vector<int>& gunIds) {
    for (const int gunId : gunIds)
        gunInfoDowloadings.emplace_back(std::make_unique<GunInfoDowloading>())->gunId = gunId;
}

void DownloadGunListModule::StartDownload() {
    state = DOWNLOAD_STATE::DOWNLOADING;
    StartNextGun();
}

void DownloadGunListModule::Update() {
    if (state == DOWNLOAD_STATE::DOWNLOADING && Current().IsFinished()) StartNextGun();
}

void DownloadGunListModule::StartNextGun() {
    // With two guns `curIndex` goes from -1 to 0 to 1, and then 2 < 2 ends the run. An empty list
    // fails the test at once, and 0 == 0 is a success.
    if (curIndex + 1 < std::ssize(gunInfoDowloadings)) {
        ++curIndex;
        return Current().StartDownload();
    }
    state = CountDownloadOK() == std::ssize(gunInfoDowloadings) ? DOWNLOAD_STATE::SUCCESS : DOWNLOAD_STATE::FAIL;
}

int DownloadGunListModule::CountDownloadOK() const {
    return static_cast<int>(std::ranges::count_if(gunInfoDowloadings, &GunInfoDowloading::IsDownloadOK));
}

int DownloadGunListModule::CountFinished() const {
    return static_cast<int>(std::ranges::count_if(gunInfoDowloadings, &GunInfoDowloading::IsFinished));
}

}  // namespace game
