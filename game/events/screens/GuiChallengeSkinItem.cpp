#include "game/events/screens/GuiChallengeSkinItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "game/events/screens/GuiChallengeCheatPiecePopup.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/SkinBundles.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {

void GuiChallengeSkinItem::Describe(ClassList<GuiChallengeSkinItem>& it) {
    FIELDS(Skin, Waiting, ErrorObj, SkinName, SkinMission, SkinInfo, Check, SelectedBorder, goLocked, lbLockedInfo,
           lbLockedInfoTween, btnCheatPiece);
    METHODS(OnSkinItemClick, OnBtnCheatClick);
}

bool GuiChallengeSkinItem::IsOwned(const WeaponSkinRecord& skin) {
    const SkinData* skins = Profile().gunSkinData.Find(skin.picName);
    return skins && skins->IsEnable(skin.index);
}

int GuiChallengeSkinItem::GetGunID() const { return SkinRecord ? ZSystem::GetGunID(SkinRecord->picName) : -1; }

bool GuiChallengeSkinItem::SetData(Ref<GuiChallengeEvent> challengeScreen, int index, Row<WeaponSkinRecord> skin,
                                   int levelUnlocked, bool isSelected, bool isOpen,
                                   Ref<GuiChallengeCheatPiecePopup> editor) {
    screen = challengeScreen;
    Index = index;
    SkinRecord = skin;
    LevelUnlocked = levelUnlocked;
    cheatskinpopup = editor;
    lbLockedInfoTween->Kill();
    ShowFacts(isSelected, isOpen);

    const std::string name = game::SkinName(*skin);
    isdownloaded = ZSystem::IsSkinInCache(name);
    ShowSkin();
    const bool canCome =
        ZSystem::instance()->isNetworkAvailable() || DownloadManager::Instance()->IsBundleCached(BundleFile(name));
    requestDownloadSkin = !isdownloaded && canCome;
    Waiting->SetOn(requestDownloadSkin);
    ErrorObj->SetOn(!isdownloaded && !canCome);
    return isdownloaded;
}

void GuiChallengeSkinItem::UpdateInfo(bool isSelected, bool isOpen) {
    Waiting->SetOn(false);
    ErrorObj->SetOn(false);
    if (!isdownloaded) Fetch();
    ShowFacts(isSelected, isOpen);
}

void GuiChallengeSkinItem::ShowFacts(bool isSelected, bool isOpen) {
    const ZSystem& hub = *ZSystem::instance();
    const SkinData* skins = hub.userData->gunSkinData.Find(SkinRecord->picName);
    isUnlocked = isOpen;
    SkinName->SetText(ZUtil::GetString(SkinRecord->nameID));
    SkinInfo->SetText(Fill("{0}/{1}", skins ? skins->GetPart(SkinRecord->index) : 0, SkinRecord->numOfPart));
    SkinMission->SetText(hub.GetChallengeMissionDes(GetGunID()));
    SkinMission->Object().SetOn(isOpen);
    goLocked->SetOn(!isOpen);
    Check->SetOn(IsOwner());
    SetIndex(isSelected);
    btnCheatPiece->SetOn(hub.isUseCheat);
}

/// The gun's own look stands in until the skin has come.
void GuiChallengeSkinItem::ShowSkin() { Skin->Show(GetGunID(), isdownloaded ? SkinRecord->index : 0); }

void GuiChallengeSkinItem::OnFrame() {
    if (!requestDownloadSkin || onDownloadingSkin) return;
    const std::vector<std::string>& queue = *GuiChallengeEvent::listSkinDownloadQueue;
    if (queue.empty()) {
        requestDownloadSkin = false;
    } else if (queue.front() == game::SkinName(*SkinRecord)) {
        Fetch();
    }
}

void GuiChallengeSkinItem::Fetch() {
    onDownloadingSkin = true;
    Waiting->SetOn(true);
    FetchSkin(game::SkinName(*SkinRecord), On(this, &GuiChallengeSkinItem::OnFetched));
}

/// A skin that could not be had stays at the head of the queue, and those behind it wait until the list is made anew.
void GuiChallengeSkinItem::OnFetched() {
    onDownloadingSkin = requestDownloadSkin = false;
    isdownloaded = ZSystem::IsSkinInCache(game::SkinName(*SkinRecord));
    Waiting->SetOn(false);
    ErrorObj->SetOn(!isdownloaded);
    if (!isdownloaded) return;
    std::erase(*GuiChallengeEvent::listSkinDownloadQueue, game::SkinName(*SkinRecord));
    ShowSkin();
    DownloadDataDone();
}

/// The skin can be accepted now.
void GuiChallengeSkinItem::DownloadDataDone() {
    if (isUnlocked && Index == *GuiChallengeEvent::CurrentIndex) screen->SetIndex(Index);
}

void GuiChallengeSkinItem::OnSkinItemClick() {
    if (isUnlocked) return screen->SetIndex(Index);
    lbLockedInfo->SetAlpha(1);
    lbLockedInfoTween->Restart();
}

void GuiChallengeSkinItem::OnBtnCheatClick() { cheatskinpopup->Show(screen, *SkinRecord); }

}  // namespace game
