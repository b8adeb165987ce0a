#include <algorithm>
#include <utility>

#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/daily/DailyBonus.hpp"
#include "game/offers/daily/DailyPack.hpp"
#include "game/offers/luck/FreeSpins.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/quests/screens/ZRecommend.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/QueuedScreens.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float SecondsBeforeDailyBonus = 1;

void OpenDailyBonus(bool isViewOnly) { GuiManager::instance()->Open(ScreenId::dailyBonusGuiController, {isViewOnly}); }

void QueueDailyBonus(bool isViewOnly) {
    if (PopupController::Instance()->HavePopup(DISPLAY_TYPE::WORLDMAP, POPUP_NAME::DAILYREWARD)) return;
    QueueScreen(POPUP_NAME::DAILYREWARD, DISPLAY_TYPE::WORLDMAP, Unowned([isViewOnly] { OpenDailyBonus(isViewOnly); }));
}

/// How a boost that was won in the endless mode is announced.
struct BoostNotice {
    BoostItems boost;
    std::string_view name, description, icon;
};
constexpr BoostNotice BoostNotices[] = {
    {BoostItems::NoLimitBullet, "Infinite bullets", "You will not pay for bullets anymore", "InfiBullet"},
    {BoostItems::NeverReload, "No reload", "Gun will not reload when shooting", "NoReload"},
    {BoostItems::DoubleGold, "Double cash", "", "DoubleCash"},
    {BoostItems::NeverRepair, "Unbreakable", "", "NeverRepair"},
};

void ShowBoostNotice(const BoostNotice& notice) {
    const int playsLeft = ZSystem::instance()->GetTimeOfTrialBoost(notice.boost);
    ZMessageBox::instance()->Show({
        .type = ZMessageType::OKBtnOnly,
        .title = ZUtil::GetString("BOOST"),
        .caption = fmt::format("[DFAE2E]{}[-]:[FFFFFF]{}[-]", Upper(ZUtil::GetString(notice.name)),
                               ZUtil::GetString(notice.description)),
        .yesAction = ZMessageBox::Closing(),
        .itemInfoShow = {.isShow = true,
                         .nameIcon = std::string(notice.icon),
                         .nameItem = fmt::format("{} {}", ZUtil::GetString("Remaining:"), playsLeft),
                         .strX = "+",
                         .isShowAmount = false,
                         .itemType = 1},
    });
}

}  // namespace

void ControlMap2D::OfferDailyRewards() {
    if (DailyBonus::DueDay() > 0) {
        // What an open board shows has been paid by the new day.
        const bool isBoardOpen = PopupController::OpenPopup() == POPUP_NAME::DAILYREWARD;
        isBoardOpen ? OpenDailyBonus(false) : CallDailyBonusOpenDialog();
    }
    CheckDailyPack();
}

// ---- Daily packs

void ControlMap2D::CheckDailyPack() {
    // While one waits for its turn, so do all.
    if (PopupController::Instance()->HavePopup(DISPLAY_TYPE::WORLDMAP, POPUP_NAME::DAILYPACK)) return;
    UserData& profile = Profile();
    for (const Row<PackConfig> pack : *ConfigManager::instance()->configBasicGamePack()) {
        if (pack->paymentType != PackConfig::DailyPack) continue;
        if (DailyPack::IsDue(profile, *pack)) CallDailyPackOpenDialog(pack->paymentIdx);
        DailyPack::ForgetIfOver(profile, *pack);
    }
}

void ControlMap2D::CallDailyPackOpenDialog(int paymentID) {
    QueueScreen(POPUP_NAME::DAILYPACK, DISPLAY_TYPE::WORLDMAP, Unowned([paymentID] {
                    GuiManager::instance()->Open(ScreenId::dialogDailyPackController, {paymentID});
                }));
}

// ---- The daily bonus and the login reward

bool ControlMap2D::CanShowDailyRewards() {
    return ZSystem::instance()->isNetworkAvailable() && GuiManager::instance()->dailyBonusGuiController->isConnectingSV;
}

void ControlMap2D::CallDailyBonusOpenDialog() {
    if (CanShowDailyRewards()) QueueDailyBonus(false);
}

void ControlMap2D::CallDailyRewardViewOnlyOpenDialog() {
    if (CanShowDailyRewards()) return QueueDailyBonus(true);
    ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "notice", "You must be online to get valuable Daily Rewards",
                                  ZMessageBox::Closing());
}

void ControlMap2D::CheckShowingDailyRewardAuto() {
    if (TutorialManager::IsFirstStoryPlaying() || showedDailyRewards || !Object().IsActive()) return;
    Run(CallDailyBonusOpenDialogWithDelay(SecondsBeforeDailyBonus));
}

Routine ControlMap2D::CallDailyBonusOpenDialogWithDelay(float delay) {
    co_await Seconds(delay);
    CallDailyBonusOpenDialog();
}

bool ControlMap2D::BeginFirstDailyReward() {
    constexpr int FirstRegion = 1, MissionAfterTheThird = 4;
    ZSystem& hub = *ZSystem::instance();
    if (hub.userData->firstTimeDailyReward || showedDailyRewards || !CanShowDailyRewards()) return false;
    if (DailyBonus::DueDay() == 0) return false;  // today's was taken before this start of the program
    Region& region = *hub.regionManager().curRegion;
    if (region.RegionId() != FirstRegion || region.storeData().curmainmisson < MissionAfterTheThird) return false;

    hub.userData->firstTimeDailyReward = firstTimeDailyRewardRegion = true;
    CheckShowingDailyRewardAuto();
    return true;
}

void ControlMap2D::CallOpenLoginRewardDialog() {
    QueueScreen(POPUP_NAME::EVENTLOGINREWARD, DISPLAY_TYPE::WORLDMAP,
                Unowned([] { GuiManager::instance()->Open(ScreenId::dialogLoginRewardController); }));
}

// ---- Tasks, boosts and spins

Routine ControlMap2D::TryShowRecommend(float waitTime) {
    co_await Seconds(waitTime);
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<ZRecommend> box = ZRecommend::instance();
    if (!box) co_return;
    if (hub->dailyQuestManager->CountFinishedQuest() < DailyQuestManager::NUM_QUEST_TO_CLAIM_GOLD()) {
        box->ShowDailyRecommend(hub->dailyQuestManager->GetIncompleteQuest());
    } else if (hub->userData->questMissionData) {
        box->ShowMainReCommend(*hub->userData->questMissionData);
    }
}

void ControlMap2D::ShowEndlessBoostRewardNoti() {
    for (const BoostItems boost : std::exchange(EndlessBoostReward, {})) ShowBoostInfo(boost);
}

void ControlMap2D::ShowBoostInfo(BoostItems item) {
    const BoostNotice* notice = std::ranges::find(BoostNotices, item, &BoostNotice::boost);
    if (notice == std::end(BoostNotices)) return;
    PopupController::Instance()->Push(Unowned([notice] { ShowBoostNotice(*notice); }), POPUP_NAME::FREEBOOSTFROMENDLESS,
                                      POPUP_TYPE::MESSAGEBOX, DISPLAY_TYPE::WORLDMAP);
}

void ControlMap2D::UpdateFreeSpin() {
    if (ZSystem::instance()->subMapState() == SubMapState::MAP_STATE_NONE) FreeSpins::Refill();
}

}  // namespace game
