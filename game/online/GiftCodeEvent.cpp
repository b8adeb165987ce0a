/*
 * Takes a code from the player, has the game server judge it and pays out the reward. BtnOKClick
 * turns away what can be settled on the device, Redeem sends the rest, and the reply goes through
 * TakeReply to DoRewardsForGiftCode. The failure count, the lock and the used codes live in the
 * hub, so they do not depend on this screen; the last code typed and the time limit belong to the
 * screen.
 */
#include "game/online/GiftCodeEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/QMCmd.hpp"
#include "game/online/ServerReply.hpp"
#include "game/online/TextIds.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

using namespace QMKeys;
using GiftCodeType = GiftCodeEvent::GiftCodeType;

// Longer than the 15 seconds of game time that HttpClient waits by default, so that its own
// failure normally arrives first.
constexpr double LongestWaitSeconds = 20;

/// None while the input is open. A lock that has run out forgets the failures.
std::optional<int> MinutesLocked(ZSystem& hub) {
    if (hub.enterGiftCodeFailed < GiftCodeEvent::MAX_ENTERING_GIFT_CODE) return std::nullopt;
    const double elapsed = Clock::RealTime() - hub.realTimeLockGiftCode;
    // After 600 of the 1800 seconds the player is told (1800 - 600) / 60 = 20 minutes.
    if (elapsed > 0 && elapsed < GiftCodeEvent::LOCK_GIFT_CODE_TIME)
        return Nearest((GiftCodeEvent::LOCK_GIFT_CODE_TIME - elapsed) / 60);
    hub.enterGiftCodeFailed = 0;
    return std::nullopt;
}

void CountFailure(ZSystem& hub) {
    hub.enterGiftCodeFailed = Add(hub.enterGiftCodeFailed, 1);
    // The fourth failure leaves the input open; the fifth notes the time from which MinutesLocked
    // counts.
    if (hub.enterGiftCodeFailed >= GiftCodeEvent::MAX_ENTERING_GIFT_CODE)
        hub.realTimeLockGiftCode = static_cast<float>(Clock::RealTime());
}

/// Gives the message for the player; none when the game knows no such reward.
std::optional<std::string> Grant(ZSystem& hub, GiftCodeType type, int amount, std::string_view gunName) {
    switch (type) {
    case GiftCodeType::PAYMONEY:
        hub.AddPayMoney(amount);
        TrackingManager::LogReceiveGold(TrackingManager::GoldReceivedSource::GIFT_CODE, amount,
                                        TrackingManager::LogDashboard::FACEBOOK);
        return ZUtil::ParseString(TextId::GiftCodeGold, amount);
    case GiftCodeType::GAMEMONEY: hub.AddGameMoney(amount); return ZUtil::ParseString(TextId::GiftCodeCash, amount);
    case GiftCodeType::EVENT_HALLOWEEN16_TOKEN:
        hub.AddLazyEventTokens(amount, true);
        return ZUtil::ParseString(TextId::GiftCodeItem, amount, *EventStatics::eventTokenName);
    case GiftCodeType::GUN_SKIN: {
        const std::string_view name = GunInfos::GetCorrectGunName(gunName);
        const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByName(name);
        // Both checks stand before the unlocking, so an unknown gun returns none with nothing
        // changed in the hub.
        if (!gun || !GunInfos::IsValidGunName(name)) return std::nullopt;
        hub.UnlockGunByEvent(gun->idItem, amount);
        return ZUtil::ParseString(TextId::ItemReceived, ZUtil::GetString(gun->idName));
    }
    // NONE ends here, and so does a number from the server that has no name in the enum.
    default: return std::nullopt;
    }
}

void TakeReply(std::string_view code, const FBDecode& reply) {
    // A missing type or amount is read as -1. Such an amount is below 1, so DoRewardsForGiftCode
    // treats the code as invalid and counts a failure.
    GiftCodeEvent::DoRewardsForGiftCode(code, GiftCodeType{reply.getInt(QM_RESP_KEY_GIFTCODE_TYPE, -1)},
                                        reply.getInt(QM_RESP_KEY_GIFTCODE_AMOUNT, -1),
                                        reply.getString(QM_RESP_KEY_GIFTCODE_NAME, ""));
}

}  // namespace

void GiftCodeEvent::Describe(ClassList<GiftCodeEvent>& it) {
    FIELDS(inCode, noticeWarning);
    METHODS(BtnOKClick, BtnCancelClick);
}

void GiftCodeEvent::ShowMe() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // The state is claimed only when no other one is set; otherwise the screen opens and leaves
    // that state alone.
    if (hub->subMapState() == SubMapState::MAP_STATE_NONE) {
        hub->SetSubMapState(SubMapState::MAP_STATE_GIFTCODE);
        hub->CheckForHidingAd();
    }
    Object().SetOn(true);
    inCode->SetSelected(true);
    noticeWarning->Object().SetOn(false);
}

void GiftCodeEvent::HideMe() {
    const Ref<ZSystem> hub = ZSystem::instance();
    // Gives back only the gift code state, so closing this screen cannot clear one that belongs to
    // another.
    if (hub->subMapState() == SubMapState::MAP_STATE_GIFTCODE) {
        hub->SetSubMapState(SubMapState::MAP_STATE_NONE);
        hub->CheckForShowingAd();
    }
    Object().SetOn(false);
}

void GiftCodeEvent::OnFrame() {
    // The wish for the keyboard waits while a message box is up. It is then dropped as it is met,
    // so the input is selected once per press and not in every frame.
    if (!wantsKeyboard || ZMessageBox::instance()->isMessageBoxShowing) return;
    wantsKeyboard = false;
    inCode->SetSelected(true);
}

void GiftCodeEvent::BtnOKClick() {
    // Set before the checks, so that each way out of this method, a mere warning included, brings
    // the keyboard back.
    wantsKeyboard = true;
    const std::string code = inCode->Text();
    if (code.empty()) return Warn(TextId::GiftCodeEmpty);
    if (code == lastInputCode) return Warn(TextId::GiftCodeRepeated);
    // Remembered before anything is sent, so a second press on the same text only warns.
    // LetTryAgain forgets it when the request fails.
    lastInputCode = code;
    noticeWarning->Object().SetOn(false);

    const Ref<ZSystem> hub = ZSystem::instance();
    if (const std::optional<int> minutes = MinutesLocked(*hub))
        return ShowOkBox(ZUtil::ParseString(TextId::GiftCodeLocked, *minutes));
    // A code already redeemed on this profile is answered here, without a request and without
    // counting as a failure.
    if (hub->CheckUsedGiftCode(code)) return ShowOkBox(ZUtil::GetString(TextId::GiftCodeInvalid));
    Redeem(code);
}

void GiftCodeEvent::Warn(int textId) {
    noticeWarning->Object().SetOn(true);
    noticeWarning->SetText("* " + ZUtil::GetString(textId));
}

void GiftCodeEvent::Redeem(const std::string& code) {
    // The limit and the waiting box must precede the sending. Without a network the client calls
    // back before SendToGameServer returns; the refusal would then be covered by the waiting box,
    // and LetTryAgain would have cleared a limit not yet set.
    giftcodeTimeOut = Clock::GameTime() + LongestWaitSeconds;
    ShowWaitBox();

    FBEncode request;
    request.addString(QM_PROTOCOL_KEY_REDEEM_CODE, code);
    request.addString(QM_PROTOCOL_KEY_PLATFORM, ZUtil::CurrentPlatformToString());
    // Holds its own copy of the code and checks the screen before each use, as it may be gone when
    // the reply comes. The reward itself goes through a static method and the hub.
    const auto onReply = [screen = Ref<GiftCodeEvent>(this), code](int result, ByteView bytes) {
        if (const std::optional<FBDecode> reply = SuccessfulReply(result, bytes)) {
            TakeReply(code, *reply);
            // A code is listed as used only after its reward was granted. One that was turned down
            // stays in the input, where the player can correct it.
            if (screen && ZSystem::instance()->CheckUsedGiftCode(code)) screen->inCode->SetText("");
            return;
        }
        // A failed request does not touch the failure count, so a bad connection cannot lock the
        // input.
        if (screen) screen->LetTryAgain();
        ShowOkBox(ZUtil::GetString(TextId::GiftCodeRefused));
    };
    HttpClient::SendToGameServer(QMCmd::QM_CMD_CHECK_REDEEM_CODE, request.bytes(), On(ZSystem::instance(), onReply));
}

void GiftCodeEvent::LetTryAgain() {
    lastInputCode.clear();
    giftcodeTimeOut.reset();
}

void GiftCodeEvent::OnFixedStep() {
    if (!giftcodeTimeOut || Clock::GameTime() < *giftcodeTimeOut) return;
    // Cleared as it is used, so one request closes the box at most once.
    giftcodeTimeOut.reset();
    ZMessageBox::instance()->Hide();
}

void GiftCodeEvent::DoRewardsForGiftCode(std::string_view code, GiftCodeType type, int amount,
                                         std::string_view gunName) {
    ZSystem& hub = *ZSystem::instance();
    // An amount below 1 is the only answer that counts towards the lock. A reward that Grant does
    // not know is also reported as invalid, but is neither counted nor listed as used.
    if (amount < 1) {
        CountFailure(hub);
        return ShowOkBox(ZUtil::GetString(TextId::GiftCodeInvalid));
    }
    const std::optional<std::string> message = Grant(hub, type, amount, gunName);
    if (!message) return ShowOkBox(ZUtil::GetString(TextId::GiftCodeInvalid));

    // Listed and saved only after the grant, in one go with the reward. Without the entry,
    // CheckUsedGiftCode would let the code be sent again.
    hub.AddUsedGiftCode(code);
    hub.SaveChange();
    ShowOkBox(*message);
}

}  // namespace game
