#include "game/events/screens/GuiChallengePopupEvent.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/TextIds.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/events/screens/GuiChallengeSkinItem.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void GuiChallengePopupEvent::Describe(ClassList<GuiChallengePopupEvent>& it) {
    FIELDS(Name, Note, Image, Flash, Progress, progressFill, Amount, PieceIcon, BtnOpenSkin, Notice, Notice_Num,
           Notice_TPos, Notice_TAlpha);
    METHODS(OnBtnCloseClick, OnBtnOpenSkinClick);
}

void GuiChallengePopupEvent::Show() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_NONE) {
        hub.SetSubMapState(SubMapState::MAP_STATE_CHALLENGEPOPUP);
        hub.CheckForHidingAd();
    }
    GuiManager::instance()->ShowShow(Object());
    Object().SetLocalPosition({});
    Init();
}

void GuiChallengePopupEvent::ShowPopup() {
    Object().SetOn(true);
    Init();
}

void GuiChallengePopupEvent::Hide() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.subMapState() == SubMapState::MAP_STATE_CHALLENGEPOPUP) {
        hub.SetSubMapState(SubMapState::MAP_STATE_NONE);
        hub.CheckForShowingAd();
    }
    GuiManager::instance()->HideHide(Object());
    *ZSystem::currentSkinRecord = nullptr;
}

void GuiChallengePopupEvent::Init() {
    const Row<WeaponSkinRecord> skin = *ZSystem::currentSkinRecord;
    if (!skin) return Hide();

    const bool isOwned = GuiChallengeSkinItem::IsOwned(*skin);
    const std::string name = ZUtil::GetString(skin->nameID);
    Name->SetText(isOwned ? "CONGRATULATION!" : name);
    Note->SetText(isOwned ? ZUtil::ParseString(TextId::ItemReceived, name) : "");
    Image->Show(ZSystem::GetGunID(skin->picName), skin->index);

    const SkinData* skins = Profile().gunSkinData.Find(skin->picName);
    const int pieces = skins ? skins->GetPart(skin->index) : 0;
    progressFill->SetFill(static_cast<float>(pieces) / static_cast<float>(std::max<int>(skin->numOfPart, 1)));
    Amount->SetText(Fill("{0}/{1}", pieces, skin->numOfPart));
    constexpr float IconDistance = 15;
    const float besideAmount = Amount->PrintedSize().x / 2 + IconDistance;
    PieceIcon->SetLocalPosition(Amount->Object().LocalPosition() + Vec3(besideAmount, 0, 0));

    Progress->SetOn(!isOwned);
    BtnOpenSkin->SetOn(isOwned);
    Flash->SetOn(isOwned);
    Notice->SetOn(true);
    Notice_Num->SetText("+" + ToText(*ControlResult::gunpiece));
    Notice_TPos->Restart();
    Notice_TAlpha->Restart();
}

void GuiChallengePopupEvent::OnBtnOpenSkinClick() {
    const Row<WeaponSkinRecord> skin = *ZSystem::currentSkinRecord;
    Hide();
    GuiChallengeEvent::OpenSkinInShop(*skin);
}

}  // namespace game
