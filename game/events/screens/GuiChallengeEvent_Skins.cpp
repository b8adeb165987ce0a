#include <algorithm>

#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/events/screens/GuiChallengeCheatPiecePopup.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/events/screens/GuiChallengeSkinItem.hpp"
#include "game/events/screens/TextIds.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/SkinBundles.hpp"
#include "game/ui/SpanScreen.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

/// Calls `visit` with each skin that challenges give, and its gun.
template <class Visit>
void ForEachChallengeSkin(Visit visit) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    for (const Row<ItemConfig> gun : *tables->configItem())
        for (const auto& [index, skin] : tables->configItemSkin()->GetSkinRecords(gun->picName))
            if (skin->inChallengeMode == 1) visit(*gun, skin);
}

}  // namespace

int GuiChallengeEvent::GetCurUnlockGunLevel() const {
    constexpr int NoLimit = 1000;
    constexpr int FirstVersionWithRegions = 5, LeastBeforeRegions = 10;
    int reached = 0;
    ForEachChallengeSkin([&](const ItemConfig& gun, Row<WeaponSkinRecord> skin) {
        if (GuiChallengeSkinItem::IsOwned(*skin)) reached = std::max<int>(reached, gun.levelUnlock);
    });
    int next = NoLimit;
    for (const Row<ItemConfig> gun : *ConfigManager::instance()->configItem())
        if (gun->levelUnlock > reached) next = std::min<int>(next, gun->levelUnlock);
    const bool isOldProfile = Profile().newUserVersion < FirstVersionWithRegions;
    return isOldProfile ? std::max(next, LeastBeforeRegions) : next;
}

void GuiChallengeEvent::Init_Screen_Skin() {
    initdone = true;
    for (const Ref<SceneObject> cell : SkinItemList->Object().Children()) cell->DestroyNow();
    SkinRecordList->clear();
    // One that came by another way would hold up those behind it.
    std::erase_if(*listSkinDownloadQueue, ZSystem::IsSkinInCache);
    ShowPage(Screen_SelectSkin);

    const int openLevel = GetCurUnlockGunLevel();
    ForEachChallengeSkin(
        [&](const ItemConfig& gun, Row<WeaponSkinRecord> skin) { AddCell(skin, gun.levelUnlock, openLevel); });
    if (Difficulty->size() < SkinRecordList->size()) Difficulty->resize(SkinRecordList->size(), ChallengeDif::Easy);
    ShowAccept();
    ChallengeDesc->SetText(ZUtil::GetString(TextId::ChallengeRules));
    SkinItemList->LayOut();
    FocusSelectMission();
}

void GuiChallengeEvent::AddCell(Row<WeaponSkinRecord> skin, int levelUnlock, int openLevel) {
    const auto place = static_cast<int>(SkinRecordList->size());
    const Ref<GuiChallengeSkinItem> cell =
        Scenes::Copy(SkinItemTemplate, &SkinItemList->Object())->Get<GuiChallengeSkinItem>();
    const bool isAtHand = cell->SetData(this, place, skin, levelUnlock, place == *CurrentIndex,
                                        openLevel >= levelUnlock, cheatpiecepopup);
    const std::string name = SkinName(*skin);
    if (!isAtHand && !IsAmong(name, *listSkinDownloadQueue)) listSkinDownloadQueue->push_back(name);
    SkinRecordList->push_back(skin);
}

void GuiChallengeEvent::Update_Screen_Skin() {
    ShowPage(Screen_SelectSkin);
    const int openLevel = GetCurUnlockGunLevel();
    for (const Ref<GuiChallengeSkinItem> cell : Cells())
        cell->UpdateInfo(cell->Index == *CurrentIndex, openLevel >= cell->LevelUnlocked);
    ShowAccept();
}

void GuiChallengeEvent::SetIndex(int index) {
    *CurrentIndex = index;
    for (const Ref<GuiChallengeSkinItem> cell : Cells()) cell->SetIndex(cell->Index == index);
    ShowAccept();
}

std::vector<Ref<GuiChallengeSkinItem>> GuiChallengeEvent::Cells() const {
    return SkinItemList->Object().AllBelow<GuiChallengeSkinItem>(Which::Any);
}

void GuiChallengeEvent::ShowAccept() {
    const std::vector<Ref<GuiChallengeSkinItem>> cells = Cells();
    SwitchButton(*BtnAccept, std::ranges::any_of(cells, [](Ref<GuiChallengeSkinItem> cell) {
        return cell->Index == *CurrentIndex && cell->IsDataDownloaded() && !cell->IsOwner();
    }));
}

/// Scrolls on until the selected cell can be seen, but not past the end of the list.
void GuiChallengeEvent::FocusSelectMission() {
    constexpr float WideRatio = 128 / 81.f;
    constexpr float CellWidth = 285, Gap = 12, Lead = 311, NarrowLead = 253;
    const float left = -(CellWidth - Gap) / 2;
    FrameRow(*rowFrame, left, left + static_cast<float>(SkinRecordList->size()) * CellWidth - Gap);
    SpanScreen(*view);
    view->Reset();
    const Vec2 screen = UiRoot::Screen().Size();
    const bool isWide = screen.x / screen.y >= WideRatio;
    if (*CurrentIndex < (isWide ? 3 : 2)) return;
    const float wanted = static_cast<float>(*CurrentIndex) * CellWidth - (isWide ? Lead : NarrowLead);
    const float longest = std::max(view->ContentArea().Size().x - view->Get<Panel>()->clipSize.x, 0.f);
    view->MoveBy({-std::min(wanted, longest), 0});
}

void GuiChallengeEvent::OnBtnAcceptClick() {
    const Row<WeaponSkinRecord> skin = SelectedSkin();
    if (!skin || GuiChallengeSkinItem::IsOwned(*skin)) return;
    ZSystem& hub = *ZSystem::instance();
    hub.CreateMissingChallengeMission();
    if (hub.GetCurrentChallengeMissionId(ZSystem::GetGunID(skin->picName)) >= 0) Init_Screen_Difficulty();
}

}  // namespace game
