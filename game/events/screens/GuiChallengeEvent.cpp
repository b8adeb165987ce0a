#include "game/events/screens/GuiChallengeEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/screens/GuiChallengeCheatPiecePopup.hpp"
#include "game/events/screens/GuiChallengePopupEvent.hpp"
#include "game/events/screens/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/panel/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlInfoItemShop.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/ControlItemSkin.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/SpanScreen.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {

void GuiChallengeEvent::Describe(ClassList<GuiChallengeEvent>& it) {
    FIELDS(Screen_UnlockInfo, Screen_SelectSkin, Screen_SelectDifficulty, UnlockInfo1, UnlockInfo2, ChallengeDescUnlock,
           view, rowFrame, SkinItemList, SkinItemTemplate, ChallengeDesc, BtnAccept, BtnDifficulties, GunRequire,
           GunReward, PicMap, SelectDifficulty_Description, PieceReward, firstStar, secondStar, thirdStar, otherStar,
           lbnumofstars, GetPiecePopup, Cheat, cheatpiecepopup);
    METHODS(OnBtnExitClick, OnBtnAcceptClick, OnBtnEasyClick, OnBtnNormalClick, OnBtnHardClick, OnBtnFightClick,
            OnBtnOpenSkinDetailClick, OnBtnCheatNextClick, OnBtnCheatPreClick);
}

void GuiChallengeEvent::Show() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_NONE) {
        hub.SetSubMapState(SubMapState::MAP_STATE_CHALLENGE);
        hub.CheckForHidingAd();
    }
    GuiManager::instance()->ShowShow(Object());
    Object().SetLocalPosition({});
    if (!ZSystem::CM_IsActive()) {
        Init_Screen_Unlock();
    } else if (initdone) {
        Update_Screen_Skin();
    } else {
        Init_Screen_Skin();
    }
    Cheat->SetOn(hub.isUseCheat);
    cheatpiecepopup->Object().SetOn(false);
    ReportResult();
}

void GuiChallengeEvent::Hide() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_CHALLENGE) {
        hub.SetSubMapState(SubMapState::MAP_STATE_NONE);
        hub.CheckForShowingAd();
    }
    GuiManager::instance()->HideHide(Object());
}

void GuiChallengeEvent::OnBtnExitClick() {
    if (GetPiecePopup->Object().IsOn()) return GetPiecePopup->Hide();
    if (!Screen_SelectDifficulty->IsOn()) return Hide();
    Update_Screen_Skin();
}

void GuiChallengeEvent::OnFrame() { SpanScreen(*view); }

void GuiChallengeEvent::ShowPage(Ref<SceneObject> page) {
    for (const Ref<SceneObject> each : {Screen_UnlockInfo, Screen_SelectSkin, Screen_SelectDifficulty})
        each->SetOn(each == page);
}

void GuiChallengeEvent::Init_Screen_Unlock() {
    UnlockInfo1->SetText(ZUtil::ParseString(TextId::ModeUnlocksAtRank, *ZDefine::LEVEL_UNLOCK_CHALLENGE_MODE));
    UnlockInfo2->SetText(ZUtil::GetString(TextId::HowToRankUp));
    ChallengeDescUnlock->SetText(ZUtil::GetString(TextId::ChallengeRules));
    ShowPage(Screen_UnlockInfo);
}

/// Tells, once, how the last challenge's battle ended.
void GuiChallengeEvent::ReportResult() {
    const bool hasResult = static_cast<bool>(*ZSystem::currentSkinRecord);
    if (hasResult && ZSystem::instance()->IsWin()) return GetPiecePopup->ShowPopup();
    GetPiecePopup->Object().SetOn(false);
    if (!hasResult) return;
    *ZSystem::currentSkinRecord = nullptr;
    AskForShop(TextId::ChallengeLost, "WEAPON SHOP");
}

void GuiChallengeEvent::AskForShop(int captionId, std::string yesLabel) {
    const Row<WeaponSkinRecord> skin = SelectedSkin();
    const int gunId = skin ? ZSystem::GetGunID(skin->picName) : -1;
    const auto openShop = [gunId] { ControlShop::ShowShop(gunId, false, false); };
    ZMessageBox::instance()->ShowCustom(ZMessageType::Question, "Warning!", ZUtil::GetString(captionId),
                                        CloseBoxThen(Unowned(openShop)), ZMessageBox::Closing(), std::move(yesLabel),
                                        "CANCEL");
}

Row<WeaponSkinRecord> GuiChallengeEvent::SelectedSkin() {
    const auto cell = static_cast<std::size_t>(*CurrentIndex);
    return cell < SkinRecordList->size() ? (*SkinRecordList)[cell] : nullptr;
}

void GuiChallengeEvent::RestoreIndexInShop() {
    const Row<WeaponSkinRecord> skin = SelectedSkin();
    if (SkinData* skins = skin ? Profile().gunSkinData.Find(skin->picName) : nullptr)
        skins->CurrentIndex = *CurSkinIndex;
}

void GuiChallengeEvent::OpenSkinInShop(const WeaponSkinRecord& skin) {
    constexpr int FirstSkin = 1;  // the entry before it is the gun's own look
    ControlShop::ShowShop(ZSystem::GetGunID(skin.picName), false, false);
    const Ref<ControlShop> shop = ControlShop::instance();
    shop->goSkin->Get<ControlItemSkin>()->SetTargetShopIndex(FirstSkin);
    shop->ctrInfoItemShop->OnOpenSkinClick();
}

}  // namespace game
