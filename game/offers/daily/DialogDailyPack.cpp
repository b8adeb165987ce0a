#include "game/offers/daily/DialogDailyPack.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/daily/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

// A pack's `typeA`.
constexpr int PaysGold = 1, PaysCash = 2;

/// A pack's local "start" counts the shares that are left. In older saves it is the file time of the purchase day.
bool CountsShares(std::int64_t start) { return start <= 99; }

int DaysSince(std::int64_t fileTime) { return DaysBetween(ToLocal(DateFromFileTime(fileTime)), Clock::Local()); }

/// Which of its shares the pack gives now, from 1; none when it gives none.
std::optional<int> NextShareOf(const PackConfig& pack, const UserData& profile) {
    const std::int64_t* start = profile.localTimeStartDailyPacks.Find(pack.paymentIdx);
    const std::int64_t* lastClaim = profile.localTimeLastDailyPacks.Find(pack.paymentIdx);
    if (!start || !lastClaim || !profile.serverTimeStartDailyPacks.Has(pack.paymentIdx) || *start <= 0) return {};
    if (CountsShares(*start)) return pack.paymentParam - static_cast<int>(*start) + 1;

    const int daysRun = DaysSince(*start);
    if (DaysSince(*lastClaim) <= 0 || daysRun >= pack.paymentParam) return {};
    return daysRun + 1;
}

void PayShareOf(const PackConfig& pack, ZSystem& hub) {
    const int amount = pack.getValueWithStore(hub.paymentStore);
    if (pack.typeA == PaysCash) hub.AddGameMoney(amount);
    if (pack.typeA != PaysGold) return;
    hub.AddPayMoney(amount);
    TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::DAILY_IAP_PACK, pack.value(),
                                    TrackingManager::LogDashboard::FACEBOOK);
}

}  // namespace

void DialogDailyPack::Describe(ClassList<DialogDailyPack>& it) {
    FIELDS(lbReceived, lbDayItem, lbAmount, icon);
    METHODS(BtnAcceptClick);
}

void DialogDailyPack::ShowMe(int paymentIdx) {
    curConfig =
        ConfigManager::instance()->configBasicGamePack()->GetConfigByPaymentIdx(Saturated<std::int16_t>(paymentIdx));
    const std::optional<int> share = curConfig ? NextShareOf(*curConfig, *ZSystem::instance()->userData) : std::nullopt;
    if (!share) return HideMe();

    lbReceived->SetText(
        ZUtil::ParseString(TextId::DailyPackReceived, Fill("{0}/{1}", *share, curConfig->paymentParam)));
    lbDayItem->SetText(ZUtil::ParseString(TextId::DailyPackDay, *share));
    lbAmount->SetText(ZUtil::GetStringFormatNum(curConfig->value()));
    icon->SetSpriteName(curConfig->icon);
    ZUtil::CheckAtlatHaveSprite(icon);
    icon->NaturalSize();
    Object().SetOn(true);
}

void DialogDailyPack::BtnAcceptClick() {
    const Row<PackConfig> pack = std::exchange(curConfig, nullptr);
    if (!pack) return;
    ZSystem& hub = *ZSystem::instance();
    std::int64_t& start = hub.userData->localTimeStartDailyPacks[pack->paymentIdx];
    if (CountsShares(start)) --start;
    hub.userData->localTimeLastDailyPacks.Set(pack->paymentIdx, FileTime(ToUtc(Clock::Local().Midnight())));
    PayShareOf(*pack, hub);
    hub.SaveChange();
    HideMe();
}

void DialogDailyPack::HideMe() {
    curConfig = nullptr;
    Object().SetOn(false);
    ControlMap2D::instance()->isOpenningDailyPack = false;
    ReleasePopupQueue();
}

Ref<SceneObject> DialogDailyPackController::Init() {
    dialogDailyPack = MakeScreen<DialogDailyPack>();
    return GuiController::Init();
}

void DialogDailyPackController::Hide(const Values& /*params*/) {
    if (guiObject->IsOn()) dialogDailyPack->HideMe();
}

}  // namespace game
