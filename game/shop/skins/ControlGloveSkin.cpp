#include "game/shop/skins/ControlGloveSkin.hpp"

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/SkinListing.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int PlainHands = 0;

bool IsGloveOwned(const HandSkinRecord& glove) {
    return glove.handID == PlainHands || IsAmong(glove.handID, Profile().listHandSkin);
}

/// Only the glove of a running crate event is, in the bank's pack of its equipment.
bool IsGloveOnSale(const HandSkinRecord& glove) {
    const ZSystem& hub = *ZSystem::instance();
    return glove.picName == *EventStatics::eventGlove && !hub.IsOwnGlove(glove.picName) &&
           *EventStatics::Form == EventStatics::FormOfCrates &&
           ServerConfigManager::instance()->eventEquipmentPackId != -1 &&
           hub.lazyEventController->isValidEventTimeAndDownloadDone();
}

}  // namespace

void ControlGloveSkin::Describe(ClassList<ControlGloveSkin>& it) {
    FIELDS(Pic);
    METHODS(BtnUse_OnClick, BtnGet_OnClick, BtnGet_Cheat_OnClick, BtnDel_Cheat_OnClick);
}

const HandSkinRecord& ControlGloveSkin::curHandSkinRecord() const {
    return *lsGloveSkinRecord.at(static_cast<std::size_t>(Page()));
}

// ---- Showing

void ControlGloveSkin::LoadAllSkin() {
    lsGloveSkinRecord =
        AsListed(ConfigManager::instance()->configHandSkin()->GetHandSkinRecord(), ZSystem::CM_IsActive());
    const int count = static_cast<int>(lsGloveSkinRecord.size());
    SetPageCount(count);
    int wornPosition = 0;
    for (int position = 0; position < count; ++position)
        if (At(lsGloveSkinRecord, position)->handID == Profile().curHandSkin) wornPosition = position;
    GoToPage(wornPosition);
}

void ControlGloveSkin::SetSkinInfo(const HandSkinRecord& glove) {
    Name->SetText(ZUtil::GetString(glove.nameID));
    Hint->SetText(ZUtil::GetString(glove.hintID));
    Detail->SetText(glove.GetDetailString());
    RefreshButtons(glove);
    ShowPicture();
    if (!Pic->Object().IsOn()) AwaitDownload(glove.picName);
}

void ControlGloveSkin::ShowPicture() {
    Pic->SetAtlas(nullptr);
    Pic->SetSpriteName(curHandSkinRecord().picName);
    const bool isFound = ZUtil::CheckAtlasGloveHaveSprite(Pic);
    Pic->Object().SetOn(isFound);
    if (isFound) Pic->NaturalSize();
}

void ControlGloveSkin::RefreshButtons(const HandSkinRecord& glove) {
    ShowButtons({.isOwned = IsGloveOwned(glove),
                 .isWorn = glove.handID == Profile().curHandSkin,
                 .canBeGot = IsGloveOnSale(glove),
                 .isPlain = glove.handID == PlainHands});
}

// ---- The buttons

void ControlGloveSkin::BtnUse_OnClick() {
    if (!IsGloveOwned(curHandSkinRecord())) return;
    ZSystem& hub = *ZSystem::instance();
    hub.userData->curHandSkin = curHandSkinRecord().handID;
    hub.SaveChange();
    GuiManager::instance()->battleEquip()->ShowMe();
}

void ControlGloveSkin::BtnGet_OnClick() {
    // Leaving without a battle: the boosts that were chosen go back into stock.
    ZSystem::instance()->CheckReStoreBoostIfUnused();
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->battleEquip()->Close();
    gui->bigMap->OpenSale();
}

void ControlGloveSkin::BtnGet_Cheat_OnClick() {
    ZSystem::instance()->UnlockGlove(curHandSkinRecord().picName);
    RefreshButtons(curHandSkinRecord());
}

void ControlGloveSkin::BtnDel_Cheat_OnClick() {
    ZSystem& hub = *ZSystem::instance();
    const HandSkinRecord& glove = curHandSkinRecord();
    std::erase(hub.userData->listHandSkin, glove.handID);
    hub.MarkChanged();
    RefreshButtons(glove);
    if (hub.userData->curHandSkin != glove.handID) return;
    hub.userData->curHandSkin = PlainHands;
    GuiManager::instance()->battleEquip()->RefreshShow();
}

}  // namespace game
