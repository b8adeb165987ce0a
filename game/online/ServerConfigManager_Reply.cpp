#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/events/EventStatics.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/AwaitRequest.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/ServerTimeText.hpp"
#include "game/profile/FBDecode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/services/NetworkInfos.hpp"

namespace game {
namespace {

using namespace QMKeys;

std::optional<FBDecode> RecordAt(const FBDecode& parent, int key) {
    const ByteView bytes = parent.getBinary(key);
    FBDecode record;
    if (bytes.empty() || !record.decode(bytes) || record.wasCutShort()) return std::nullopt;
    return record;
}

std::optional<Date> TimeAt(const FBDecode& record, int key) {
    return ParseDate(Unquoted(record.getString(key, "")), ServerTimeFormat);
}

/// A reply that asks for no newer build takes back what an earlier one asked for.
void OfferNewerBuild(const FBDecode& reply) {
    ZSystem::SaveLocalSignalRequestUpdateGame(reply.getInt(QM_RESP_KEY_ANDROID_CLIENTVERSION_CODE, -1),
                                              reply.getInt(QM_RESP_KEY_ANDROID_CLIENTVERSION_ACTION, -1));
    ZSystem::instance()->IsUpdateVisible_OfflineChecking();
}

void AdmitTester(const FBDecode& reply) {
    const std::optional<std::string> testers = reply.getString(QM_RESP_KEY_IOS_ACCOUNT_ALLOW_CHEAT_SHOWALL_IAP);
    if (!testers) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    const std::string player = hub->GetUserId();
    // Every text contains the empty one.
    if (!player.empty() && Contains(*testers, player)) hub->isAccountAllowCheat = true;
}

std::vector<std::string> SegmentsOf(const FBDecode& event, int count) {
    std::vector<std::string> segments;
    for (const int key :
         event.keysBetween(QM_RESP_KEY_EVENT_SEGMENT_ROOT, Add(QM_RESP_KEY_EVENT_SEGMENT_ROOT, count - 1)))
        segments.push_back(event.getString(key, ""));
    return segments;
}

}  // namespace

void ServerConfigManager::InitData(const FBDecode& reply) {
    const std::optional<Date> now = GetServerTimeOnly(reply.getString(QM_RESP_KEY_SERVERTIME, ""), ServerTimeFormat);
    if (now) ZSystem::instance()->InitWithServerTime(FormatDate(*now, ServerTimeFormat).append(ServerZone));
    OfferNewerBuild(reply);
    ReadSwitches(reply);

    if (const auto event = RecordAt(reply, Add(QM_RESP_KEY_SPEC_EVENT_ID_ROOT, *EventStatics::currentEventCodeNumer)))
        ReadSpecialEvent(*event);
    eventWillStart = TimeAt(reply, QM_RESP_KEY_MONKEY_EVENT_TIME_WILL_START).value_or(eventWillStart);
    if (const auto event =
            RecordAt(reply, Add(QM_RESP_KEY_EVENT_BUNDLE_ID_ROOT, *EventStatics::currentMonkeyEventCodeNumer)))
        ReadMiniGames(*event);
    if (const auto popup = RecordAt(reply, QM_RESP_KEY_SPECIAL_POPUP)) ReadPopup(*popup);
    AdmitTester(reply);
}

void ServerConfigManager::ReadSwitches(const FBDecode& reply) {
    if (reply.containsKey(QM_RESP_KEY_SHOW_REVIVE_VIDEO_ADS))
        IsShowReviveVideoAds = reply.getInt(QM_RESP_KEY_SHOW_REVIVE_VIDEO_ADS, -1) == 1;
    for (const int key : {QM_RESP_KEY_ADS_REWARDS_RULE_01, QM_RESP_KEY_ADS_REWARDS_RULE_02})
        if (reply.containsKey(key)) adsRewardRules.emplace_back(reply.getString(key, ""));
    if (reply.containsKey(QM_RESP_KEY_DELTADNA_LOG_COMMAND)) {
        logControlCmd = reply.getString(QM_RESP_KEY_DELTADNA_LOG_COMMAND);
        logControlValue = reply.getString(QM_RESP_KEY_DELTADNA_LOG_CONTROL_VALUE);
    }
}

void ServerConfigManager::ReadSpecialEvent(const FBDecode& event) {
    const std::optional<Date> start = TimeAt(event, QM_RESP_KEY_START_SPEC_EVENT);
    const std::optional<Date> end = TimeAt(event, QM_RESP_KEY_END_SPEC_EVENT);
    if (!start || !end || !IsValidPlatform(event.getString(QM_RESP_KEY_EVENT_PLATFORM, ""))) return;

    startSpecEvent = *start;
    endSpecEvent = *end;
    isSpecEventValid = true;
    eventEquipmentPackId = event.getInt(QM_RESP_KEY_EVENT_EQUIPMENT_PACKID, -1);
    lazyEventForCountries = event.getString(QM_RESP_KEY_EVENT_COUNTRIES, "");
    if (const int count = event.getInt(QM_RESP_KEY_EVENT_SEGMENT_COUNTER, -1); count > 0)
        lazyEventSegmentInfos = SegmentsOf(event, count);
    if (const auto sale = RecordAt(event, QM_RESP_KEY_SUB_EVENT)) {
        specEventSkinPackSaleOffRemainTimeInMilliseconds = sale->getLong(QM_RESP_KEY_REMAIN_TIME);
        beginSpecEventSkinPackSaleOffTimer = Clock::Local();
    }
}

void ServerConfigManager::ReadMiniGames(const FBDecode& event) {
    const std::optional<Date> eventStart = TimeAt(event, QM_RESP_KEY_START_SPEC_EVENT);
    const std::optional<Date> eventEnd = TimeAt(event, QM_RESP_KEY_END_SPEC_EVENT);
    if (!eventStart || !eventEnd) return;

    startMonkeyEvent = *eventStart;
    endMonkeyEvent = *eventEnd;
    isMonkeyEventValid = true;
    for (int index = 0; index < std::ssize(MiniGames); ++index) {
        const MiniGame& game = MiniGames[index];
        const std::optional<Date> start = TimeAt(event, QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_START + index);
        const std::optional<Date> end = TimeAt(event, QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_END + index);
        if (!start || !end) continue;
        this->*game.start = *start;
        this->*game.end = *end;
        this->*game.sellingType = event.getInt(QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_SELLINGTYPE + index, -1);
    }
}

void ServerConfigManager::ReadPopup(const FBDecode& popup) {
    if (!IsValidPlatform(popup.getString(QM_CHILD_RESP_PLATFORM, ""))) return;

    hasSpecialPopupFromServer = true;
    popupActionLink = popup.getString(QM_CHILD_RESP_ACTIONLINK, "");
    specialPopupRemainTimeInMilliseconds = popup.getLong(QM_CHILD_RESP_REMAINTIME);
    beginSpecialPopupTimer = Clock::Local();
    countriesForPopup = popup.getString(QM_CHILD_RESP_COUNTRIES, "");

    const std::string name = popup.getString(QM_CHILD_RESP_EVENTNAME, "");
    if (name == "saleoffnewyear" || name == "saleoffblackfriday") {
        isPopupEventSaleOffNewYear = true;
        ConfigManager::instance()->UnloadPermanentPackConfig();
        ConfigManager::instance()->Init();
    }
    Run(DownloadPopupImage(popup.getString(QM_CHILD_RESP_IMGNAME, "")));
}

Routine ServerConfigManager::DownloadPopupImage(std::string pictureName) {
    const auto request = HttpRequest::Get(NetworkInfos::CdnAddress("/" + pictureName));
    while (!request->IsDone()) co_await NextFrame();
    if (Succeeded(*request)) popupImage = request->Picture();
}

}  // namespace game
