#include "game/offers/daily/DialogDailyPack.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyPack.hpp"
#include "game/offers/daily/TextIds.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

// A pack's `typeA`.
constexpr int PaysGold = 1, PaysCash = 2;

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
    const UserData& profile = Profile();
    if (!curConfig || !DailyPack::IsDue(profile, *curConfig)) return HideMe();

    ShowPlaceOfShare(DailyPack::DaysLeft(profile, *curConfig), curConfig->paymentParam);
    lbAmount->SetText(ZUtil::GetStringFormatNum(curConfig->value()));
    icon->SetSpriteName(curConfig->icon);
    ZUtil::CheckAtlatHaveSprite(icon);
    icon->NaturalSize();
    Object().SetOn(true);
}

/// Of wages that were bought again more shares can be left than one pack has: then today's has no number yet.
void DialogDailyPack::ShowPlaceOfShare(int left, int total) {
    const int share = total - left + 1;
    const bool hasNumber = share > 0;
    lbDayItem->SetText(hasNumber ? ZUtil::ParseString(TextId::DailyPackDay, share) : "");
    lbReceived->SetText(hasNumber ? ZUtil::ParseString(TextId::DailyPackPayment, fmt::format("{}/{}", share, total))
                                  : ZUtil::ParseString(TextId::DailyPackDaysLeft, left));
}

void DialogDailyPack::BtnAcceptClick() {
    const Row<PackConfig> pack = std::exchange(curConfig, nullptr);
    if (!pack) return;
    ZSystem& hub = *ZSystem::instance();
    DailyPack::TakeShare(*hub.userData, *pack);
    PayShareOf(*pack, hub);
    hub.SaveChange();
    HideMe();
}

void DialogDailyPack::HideMe() {
    curConfig = nullptr;
    Object().SetOn(false);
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
