#include "game/offers/daily/DailyBonusGui.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/daily/DailyBonus.hpp"
#include "game/offers/daily/ItemDailyBonus.hpp"
#include "game/offers/daily/LoginStreak.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

/// Once, the bonus comes between a battle and the return to the region map.
void EnterRegionIfItWaits() {
    const Ref<ControlMap2D> map = ControlMap2D::instance();
    if (std::exchange(map->firstTimeDailyRewardRegion, false)) map->EnterRegion();
}

}  // namespace

void DailyBonusGui::Describe(ClassList<DailyBonusGui>& it) {
    FIELDS(listItemDaily, lbBtnClam);
    METHODS(GiveGiftDailyReward, BtnBackClick);
}

void DailyBonusGui::ShowMe() {
    const int dueDay = DailyBonus::DueDay();
    if (dueDay == 0 || TutorialManager::IsFirstStoryPlaying()) {
        ReleasePopupQueue();
        return EnterRegionIfItWaits();
    }
    InitItemDailyReward(dueDay);
    Open(false);
    ControlMap2D::instance()->showedDailyRewards = true;
    ControlMap2D::instance()->mainMenu->SetOn(false);
}

void DailyBonusGui::ShowViewOnly() {
    const ZSystem& hub = *ZSystem::instance();
    InitItemDailyReward(LoginStreak{hub.dayFirstGetGift(), hub.countLastDayGift()}.Day());
    Open(true);
}

void DailyBonusGui::Open(bool isViewOnly) {
    isGiveGift = !isViewOnly;
    lbBtnClam->SetText(isViewOnly ? "OK" : "CLAIM");
    Object().SetOn(true);
}

void DailyBonusGui::InitItemDailyReward(int streakDay) {
    const int todaysCell = (streakDay - 1) % MAXGIF;
    int cell = 0;
    for (const Ref<ItemDailyBonus> item : listItemDaily) {
        item->_Init(DailyBonusOf(streakDay - todaysCell + cell), cell <= todaysCell, cell == todaysCell);
        ++cell;
    }
}

void DailyBonusGui::GiveGiftDailyReward() {
    if (std::exchange(isGiveGift, false)) {
        DailyBonus::PayDue();
        ZSystem::instance()->SaveChange();
    }
    BtnBackClick();
    EnterRegionIfItWaits();
}

std::string DailyBonusGui::GetBoostItemsName(int itemId) { return DailyBonus::NameOfBoost(itemId); }

void DailyBonusGui::BtnBackClick() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->Hide(gui->dailyBonusGuiController);
}

void DailyBonusGui::HideMe() {
    Object().SetOn(false);
    ControlMap2D::instance()->mainMenu->SetOn(true);
    ReleasePopupQueue();
}

}  // namespace game
