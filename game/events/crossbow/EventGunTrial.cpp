#include "game/events/crossbow/EventGunTrial.hpp"

#include <algorithm>
#include <numeric>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/events/ConfigForm3GachaBox.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/crossbow/EventGunTrialGachaBox.hpp"
#include "game/events/crossbow/EventGunTrialItem.hpp"
#include "game/events/crossbow/EventGunTrialMiniItem.hpp"
#include "game/events/crossbow/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/guns/ShopRules.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr Colour HasTickets = Colour::FromBytes(124, 196, 78);
constexpr Colour NoTickets = Colour::FromBytes(224, 80, 60);
constexpr int OwnLook = 0;

/// What the player has of the crossbow's pieces, and what they are collected for.
struct CrossbowPieces {
    int collected = 0;
    int needed = 0;     ///< 0 once every level is reached
    int nextLevel = 0;  ///< of all parts together; 0 while the gun itself is to be crafted

    float Share() const { return needed > 0 ? static_cast<float>(collected) / static_cast<float>(needed) : 0; }
};

/// What a table lacks counts as 0.
CrossbowPieces PiecesOfCrossbow() {
    constexpr int Crossbow = EventGunTrial::GUNID_CROSSBOW_HARDCODE;
    const ZSystem& hub = *ZSystem::instance();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    CrossbowPieces pieces;
    const Row<ItemConfig> gun = tables->configItem()->GetConfigByID(Crossbow);
    if (!gun) return pieces;
    if (const SkinData* skins = hub.userData->gunSkinData.Find(gun->picName))
        pieces.collected = skins->GetPart(OwnLook);
    if (hub.CheckHaveGun(Crossbow)) {
        const InfoGun& parts = *hub.userData->GetInfoGunById(Crossbow);
        pieces.nextLevel = std::accumulate(parts.part_levels.begin(), parts.part_levels.end(), 1);
        pieces.needed = parts.IsFullUpgrade() ? 0 : GunPieces::Of(Crossbow).perLevel;
    } else if (const auto look = tables->configItemSkin()->GetSkinRecord(gun->picName, OwnLook)) {
        pieces.needed = look->numOfPart;
    }
    return pieces;
}

std::string ClockText(Duration left) {
    return fmt::format("{:02}:{:02}:{:02}", left.Hours(), left.Minutes(), left.Seconds());
}

}  // namespace

void EventGunTrial::Describe(ClassList<EventGunTrial>& it) {
    FIELDS(Bg, otherObj, eventPanel, miniEventItem, eventInfo, curMiniEventIcon, curMiniEventTitle, curMiniEventDes,
           goPlayGroup, btnStart, btnGetTicket, outOfTicketInfo, lbRemainTime, lbGetTickets, lbGetTicketValue,
           lbOutOfTicketDes, lbOutOfTicketTimeLeft, lbResetDailyCountdown, goRewardListForm1_2, goScore, lbScoreDes,
           iconScore, processPiece, pieceIcon, lbPiece, lbLevelUpgrade, goInfoForm3, lbTicketForm3, gachaboxs,
           goInfoForm4, rankGrid, rankPanel, objRewardItem, goCheat, goUseCheat, lbcurmission);
    METHODS(Init, SetHasInstance, Hide, StartGame, ByTicketOnClick, GoShopUpgrade, ForceMissionClick, NextMissionClick,
            PreMissionClick);
}

Ref<EventGunTrial> EventGunTrial::instance() { return GuiManager::instance()->eventGunTrial(); }

void EventGunTrial::Init() {
    InitSprite();
    lbGetTickets->SetText(ZUtil::GetString(TextId::GetTickets));
    lbOutOfTicketDes->SetText(ZUtil::GetString(TextId::OutOfTickets));
}

void EventGunTrial::InitSprite() {
    const Ref<GuiManager> gui = GuiManager::instance();
    for (const Ref<Sprite> sprite : {Bg, curMiniEventIcon}) sprite->SetAtlas(gui->uiAtlasMonkeyEventStatics);
    for (const Ref<Sprite> sprite : {iconScore, pieceIcon}) sprite->SetAtlas(gui->uiAtlasMonkeyEvent);
}

// ---- Opening and closing

void EventGunTrial::ShowEvent() {
    GuiManager::instance()->ShowShow(Object());
    const Ref<ZSystem> hub = ZSystem::instance();
    // From a gun in the shop it may be opened over the region map.
    if (hub->subMapState() != SubMapState::MAP_STATE_MONKEYEVENT) saveSubState = hub->subMapState();
    hub->SetSubMapState(SubMapState::MAP_STATE_MONKEYEVENT);
    initMiniEventUserData();
    Show(stateEvent::EventPanel);
    UpdateMiniEvent();
}

void EventGunTrial::ShowEventWeek(MiniEventWeek week) {
    ShowEvent();
    MiniGameClick(week);
}

void EventGunTrial::MiniGameClick(MiniEventWeek week) {
    curEventWeek = week;
    if (!curminieventinfo() || !curuserData()) return;
    Show(stateEvent::EventInfo);
    SetShowHide();
    DrawPrizesIfDue();
    InitRankReward();
    UpdateCurEventInfo();
    if (const auto form = GetRewardForm(curminieventinfo()->form)) {
        rankPanel[*form]->canDrag = false;
        StopRoutines("AutoScrollReward");
        Run(AutoScrollReward(*form));
    }
}

void EventGunTrial::Show(stateEvent state) {
    _stateEvent = state;
    resetSecond = {};
    eventPanel->SetOn(state == stateEvent::EventPanel);
    otherObj->SetOn(state == stateEvent::EventPanel);
    eventInfo->SetOn(state == stateEvent::EventInfo);
    if (state == stateEvent::EventPanel) Bg->SetSpriteName("BgCrossBow");
    if (state != stateEvent::EventInfo) return;
    Bg->SetSpriteName("cross_bow_UI_detail_blur");
    UpdateCheatStatus();
}

void EventGunTrial::Hide() {
    if (_stateEvent == stateEvent::None) return;
    if (_stateEvent == stateEvent::EventInfo) return Show(stateEvent::EventPanel);

    const Ref<GuiManager> gui = GuiManager::instance();
    gui->HideHide(Object());
    ZSystem::instance()->SetSubMapState(saveSubState);
    if (_stateEvent == stateEvent::StartGame) RemoveElemReward(curminieventinfo()->form, true);
    _stateEvent = stateEvent::None;
}

bool EventGunTrial::LeaveEndedWeek() {
    if (LazyEventController::GetMiniEventStatus(curEventWeek) == MiniEventStatus::Active) return false;
    Hide();
    UpdateMiniEvent();
    return true;
}

/// Ends a scroll to a reward, which must not leave its list locked.
void EventGunTrial::OnDisable() {
    for (const Ref<ScrollView> list : rankPanel)
        if (list) list->canDrag = true;
}

// ---- What it shows

void EventGunTrial::UpdateMiniEvent() {
    // A card that says that its week is over opens it no more.
    ClaimPastWeeks();
    ZSystem::instance()->SaveGame();

    const MiniEventWeek present = LazyEventController::GetCurMainMiniGame();
    const int first = NumberOf(present == MiniEventWeek::None ? MiniEventWeek::Week4 : present);
    int week = first;
    for (const Ref<EventGunTrialMiniItem> card : miniEventItem) {
        card->SetUp(MiniEventWeek{week});
        week = week % NumberOf(MiniEventWeek::Week4) + 1;
    }
}

void EventGunTrial::SetShowHide() {
    const MiniEventForm form = curminieventinfo()->form;
    const bool hasMilestones = GetRewardForm(form).has_value();
    goPlayGroup->SetOn(form != MiniEventForm::Form3);
    goRewardListForm1_2->SetOn(hasMilestones);
    goScore->SetOn(hasMilestones);
    goInfoForm3->SetOn(form == MiniEventForm::Form3);
    goInfoForm4->SetOn(form == MiniEventForm::Form4);
}

void EventGunTrial::UpdateCurEventInfo() {
    const MiniEventInfo& week = *curminieventinfo();
    curMiniEventIcon->SetSpriteName(LazyEventController::GetMiniEventSpriteName(week.gameplay));
    curMiniEventTitle->SetText(LazyEventController::GetMiniGameName(week.gameplay));
    curMiniEventDes->SetText(LazyEventController::GetMiniGameDes(week.gameplay));
    lbGetTicketValue->SetText(week.form == MiniEventForm::Form4 ? "10" : ToText(week.ticketonetimebuy));
    UpdateProcessPiece();
    if (week.form == MiniEventForm::Form3) {
        CorrectInforForm3();
        const Rows<ConfigForm3GachaBoxRecord>& boxes = ConfigManager::instance()->configForm3GachaBox()->records;
        for (std::size_t place = 0; place < gachaboxs.size(); ++place) {
            gachaboxs[place]->Object().SetOn(place < boxes.size());
            if (place < boxes.size()) gachaboxs[place]->SetUp(boxes[place]);
        }
    }
    UpdateCurrentScore();
}

void EventGunTrial::UpdateData() {
    InitRankReward();
    UpdateProcessPiece();
    UpdateCurrentScore();
}

void EventGunTrial::UpdateCurrentScore() {
    const MiniEventInfo* week = curminieventinfo();
    if (!week) return;
    switch (week->form) {
    case MiniEventForm::Form1:
    case MiniEventForm::Form2:
        lbScoreDes->SetText(Fill("[E7701E]{0}[-] {1}", LazyEventController::GetScoreDesByForm(week->form),
                                 ZUtil::GetStringFormatNum(GetTokenData())));
        break;
    case MiniEventForm::Form3:
        lbTicketForm3->SetText(ToText(GetTicketData()));
        for (const Ref<EventGunTrialGachaBox> box : gachaboxs) box->Refresh();
        break;
    case MiniEventForm::Form4: break;
    }
    UpdateTicketButton();
}

void EventGunTrial::UpdateTicketButton() {
    const MiniEventInfo* week = curminieventinfo();
    if (!week) return;
    const ticketInfo tickets = GetTicketInfo();
    const bool canPlay = tickets == ticketInfo::NORMAL || tickets == ticketInfo::FULL;
    lbRemainTime->SetText(Fill("{0}/{1}", GetTicketData(), week->ticketperday));
    lbRemainTime->SetColour(canPlay ? HasTickets : NoTickets);
    btnStart->SetOn(canPlay);
    btnGetTicket->SetOn(tickets == ticketInfo::EMPTY_GET);
    outOfTicketInfo->SetOn(tickets == ticketInfo::EMPTY_OUTOFTIME);
}

void EventGunTrial::OnFrame() {
    if (_stateEvent == stateEvent::EventInfo) UpdateRemainTime();
}

void EventGunTrial::UpdateRemainTime() {
    const MiniEventInfo* week = curminieventinfo();
    // The day's last second counts as 0.
    const Duration left = ZSystem::instance()->LeftOfPlayersDay() - Duration::FromSeconds(1);
    if (!week || week->form == MiniEventForm::Form3 || !resetSecond.HasChanged(left)) return;
    const int text = week->form == MiniEventForm::Form4 ? TextId::MoreTicketsIn : TextId::TicketsComeBackIn;
    lbOutOfTicketTimeLeft->SetText(ClockText(left));
    lbResetDailyCountdown->SetText(ZUtil::GetString(text) + " " + ClockText(left));
}

// ---- The crossbow's pieces

void EventGunTrial::UpdateProcessPiece() {
    const CrossbowPieces pieces = PiecesOfCrossbow();
    processPiece->SetFill(pieces.Share());
    if (pieces.needed > 0) {
        lbPiece->SetText(Fill("{0}/{1}", pieces.collected, pieces.needed));
        lbLevelUpgrade->SetText(pieces.nextLevel > 0
                                    ? ZUtil::GetString(TextId::UpgradeToLevel) + " " + ToText(pieces.nextLevel)
                                    : ZUtil::GetString(TextId::PiecesToCraft));
    } else {
        lbPiece->SetText(ToText(pieces.collected));
        lbLevelUpgrade->SetText("Level max");
    }
    isUpdateProcessPieceFormShop = false;
}

void EventGunTrial::GoShopUpgrade() {
    ControlShop::ShowShop(GUNID_CROSSBOW_HARDCODE, false, false);
    isUpdateProcessPieceFormShop = true;
}

}  // namespace game
