#include <algorithm>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/DailyBonusGuiController.hpp"
#include "game/offers/luck/FreeSpins.hpp"
#include "game/online/ServerConfigManager.hpp"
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

/// A daily pack's local "start" counts the days that it still pays. From this on it is a file time, as in old saves.
constexpr std::int64_t EarliestStartTime = 100;

enum class DailyPackState { Waiting, Due, Ended };

/// A journey moves midnight by a day at most. A claim that lies further ahead was made before the clock was put back,
/// and must not keep back what was paid for.
bool WasClaimedToday(Duration today, Duration lastClaim) {
    return today <= lastClaim && lastClaim - today < Duration::FromDays(2);
}

DailyPackState StateOfDailyPack(int paymentId, const UserData& profile) {
    using enum DailyPackState;
    const auto timeIn = [paymentId](const auto& times) { return times.Has(paymentId) ? *times.Find(paymentId) : 0; };
    const Duration today{FileTime(ToUtc(Clock::Local().Midnight()))};
    if (WasClaimedToday(today, Duration{timeIn(profile.localTimeLastDailyPacks)})) return Waiting;

    const std::int64_t start = timeIn(profile.localTimeStartDailyPacks);
    if (start <= 0) return Ended;
    const Row<PackConfig> pack =
        ConfigManager::instance()->configBasicGamePack()->GetConfigByPaymentIdx(Saturated<std::int16_t>(paymentId));
    if (!pack) return Waiting;

    const Duration run = Duration::FromDays(pack->paymentParam);
    if (start < EarliestStartTime || today - Duration{start} < run) return Due;
    // The device's clock alone ends no pack that was paid for.
    const Duration serverTime{ServerConfigManager::instance()->lServerTime()};
    return serverTime - Duration{timeIn(profile.serverTimeStartDailyPacks)} < run ? Waiting : Ended;
}

void QueueDailyBonus(bool isViewOnly) {
    QueueScreen(POPUP_NAME::DAILYREWARD, DISPLAY_TYPE::WORLDMAP, Unowned([isViewOnly] {
                    GuiManager::instance()->Open(ScreenId::dailyBonusGuiController, {isViewOnly});
                }));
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

// ---- Daily packs

void ControlMap2D::CheckDailyPack() {
    if (std::exchange(checkedDailyPack, true)) return;
    UserData& profile = *ZSystem::instance()->userData;
    const auto records = {&profile.serverTimeStartDailyPacks, &profile.localTimeStartDailyPacks,
                          &profile.localTimeLastDailyPacks};
    if (std::ranges::any_of(records, [](const auto* times) { return times->IsEmpty(); })) return;

    const auto claims = profile.localTimeLastDailyPacks;
    for (const auto& [paymentId, lastClaim] : claims) {
        const DailyPackState state = StateOfDailyPack(paymentId, profile);
        if (state == DailyPackState::Due) CallDailyPackOpenDialog(paymentId);
        if (state != DailyPackState::Ended) continue;
        for (auto* times : records) times->Remove(paymentId);
    }
}

void ControlMap2D::CallDailyPackOpenDialog(int paymentID) {
    QueueScreen(POPUP_NAME::DAILYPACK, DISPLAY_TYPE::WORLDMAP, On(this, [this, paymentID] {
                    isOpenningDailyPack = true;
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
