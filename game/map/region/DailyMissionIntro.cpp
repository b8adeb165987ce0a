#include "game/map/region/DailyMissionIntro.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/RegionPictures.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {

void DailyMissionIntro::Describe(ClassList<DailyMissionIntro>& it) {
    FIELDS(RegionBG, GunName, Des, tweenAlphaContent, dmi_BtnBack, dmi_MainContent, dmi_NPC, iconDownloading,
           iconDownloadFail, gun3dRoot);
    METHODS(Hide, OnPlayClick);
}

void DailyMissionIntro::Show(int region) {
    ComputeIphoneX();
    ComputeUI34();
    GuiManager::instance()->ShowShow(Object());
    const Ref<Image> ownPicture = LoadRegionPicture(region);
    RegionBG->SetImage(ownPicture ? ownPicture : LoadRegionPicture(1));

    itemConfig = ConfigManager::instance()->configItem()->GetConfigByID(Profile().MissionTrialId);
    RefreshGun();
    const std::string name = itemConfig ? ZUtil::GetString(itemConfig->idName) : "";
    GunName->SetText(name);
    Des->SetText(Fill(ZUtil::GetString(TextId::TrialBriefing), "[DE7F0A]" + name + "[-]"));

    tweenAlphaContent->Restart();
    *isShow = true;
}

void DailyMissionIntro::Hide() {
    *RegionMap::doNotUpdateWhenEnable = true;
    GuiManager::instance()->HideHide(Object());
}

void DailyMissionIntro::OnPlayClick() {
    // First, since the region map can wait for a download only while it is active.
    Hide();
    RegionMap::instance()->StartMissionOk(true);
}

// ---- Layout

void DailyMissionIntro::ComputeIphoneX() {
    if (!GuiManager::instance()->manualScale->isIphoneX || std::exchange(isClearOfNotch, true)) return;
    MoveClearOfNotch(*dmi_BtnBack);
}

void DailyMissionIntro::ComputeUI34() {
    if (!GuiManager::instance()->manualScale->isScale) return;
    ManualScale::SetUpButton(dmi_BtnBack, 0.8f, 29, 281);
    dmi_MainContent->SetLocalScale(0.85f);
    const Vec3 guide = dmi_NPC->LocalPosition();
    dmi_NPC->SetLocalPosition({guide.x, -80, guide.z});
}

// ---- The gun

void DailyMissionIntro::RefreshGun() {
    if (!itemConfig) return ShowDownloadFailed();
    if (FindGunModel(*itemConfig)) return UpdateGun3DDisplay();

    const Ref<ZSystem> hub = ZSystem::instance();
    const std::string& animName = itemConfig->animName;
    if (!IsGunModelOnDevice(*itemConfig) && !hub->isNetworkAvailable()) return ShowDownloadFailed();

    gun3dRoot->Object().SetOn(false);
    iconDownloadFail->SetOn(false);
    iconDownloading->SetOn(true);
    // The day, and with it the gun, may have changed by the time that the answer comes.
    const auto whileAwaited = [this](void (DailyMissionIntro::*show)()) {
        return On(this, [this, show, awaited = itemConfig] {
            if (itemConfig == awaited) (this->*show)();
        });
    };
    hub->RequestDownloadGunAnimDataFromCDN(animName, whileAwaited(&DailyMissionIntro::UpdateGun3DDisplay),
                                           whileAwaited(&DailyMissionIntro::ShowDownloadFailed));
}

void DailyMissionIntro::UpdateGun3DDisplay() {
    iconDownloading->SetOn(false);
    iconDownloadFail->SetOn(false);
    gun3dRoot->Object().SetOn(true);
    gun3dRoot->Show(itemConfig->idItem);
}

void DailyMissionIntro::ShowDownloadFailed() {
    gun3dRoot->Object().SetOn(false);
    iconDownloading->SetOn(false);
    iconDownloadFail->SetOn(true);
}

}  // namespace game
