#pragma once

#include <string>

#include "game/events/EventStatics.hpp"
#include "game/profile/ProfileRow.hpp"
#include "game/profile/QMKeys.hpp"

/// Where the running event's values are stored: each has a preference and a key of the cloud record. They are worked
/// out from `EventStatics` at every call, so they follow it at once; `ZSystem::LoadEventDataInfos` reads the values
/// anew.
namespace game::EventSaveKeys {

inline std::string NameEndingIn(const char* ending) { return *EventStatics::currentEventCodeName + ending; }

inline int KeyAt(int place) {
    const int number = *EventStatics::currentEventCodeNumer;
    return KeyIn(QMKeys::QM_USERDATA_KEY_EVENT_ROOT + place, number, 50, EventStatics::maxFieldToSave);
}

inline std::string crtUserDataEventTokenCode() { return NameEndingIn("tokens"); }
inline std::string crtUserDataEventSilverBoxOpenedCode() { return NameEndingIn("SilverBO"); }
inline std::string crtUserDataEventGoldBoxOpenedCode() { return NameEndingIn("GoldBO"); }
inline std::string crtUserDataEventIsPaidUserCode() { return NameEndingIn("IsPaidUser"); }
inline std::string crtUserDataEventHadGetLoginReward() { return NameEndingIn("hadGetLoginReward"); }
inline std::string crtUserDataEventSkinPackListPurchased() { return NameEndingIn("skinPackListPurchased"); }
inline std::string crtUserDataEventQuestData() { return NameEndingIn("eventQuestData"); }
inline std::string crtUserDataEventClaimedRankReward() { return NameEndingIn("claimedrewardrank"); }
inline std::string crtUserDataEventFrankensteinScore() { return NameEndingIn("frankensteinscore"); }
inline std::string crtUserDataEventClaimFrankensteinReward() { return NameEndingIn("claimfrankensteinreward"); }
inline std::string crtUserDataEventFrankensteinBattleId() { return NameEndingIn("frankensteinbattleid"); }
inline std::string crtUserDataEventHaveX2TokenCode() { return NameEndingIn("HaveX2Token"); }
inline std::string crtUserDataEventSegmentSuffix() { return NameEndingIn("segmentSuffix"); }
inline std::string crtUserDataWasDownloadedData_Local() { return NameEndingIn("wasDownloadedData"); }

// Place 7 is reserved for the quests, which have the same keys in every event.
inline int crtUserDataEventTokenCodeNumber() { return KeyAt(1); }
inline int crtUserDataEventSilverBoxOpenedCodeNumber() { return KeyAt(2); }
inline int crtUserDataEventGoldBoxOpenedCodeNumber() { return KeyAt(3); }
inline int crtUserDataEventIsPaidUserCodeNumber() { return KeyAt(4); }
inline int crtUserDataEventHadGetLoginRewardCodeNumber() { return KeyAt(5); }
inline int crtUserDataEventSkinPackListPurchasedCodeNumber() { return KeyAt(6); }
inline int crtUserDataEventQuestDataClaimBigRewardCodeNumber() { return KeyAt(8); }
inline int crtUserDataEventQuestDataNewFeatureCodeNumber() { return KeyAt(9); }
inline int crtUserDataEventClaimedRankRewardCodeNumber() { return KeyAt(10); }
inline int crtUserDataEventFrankensteinScoreCodeNumber() { return KeyAt(11); }
inline int crtUserDataEventClaimFrankensteinEventCodeNumber() { return KeyAt(12); }
inline int crtUserDataEventFrankensteinBattleIdCodeNumber() { return KeyAt(13); }
inline int crtUserDataEventHaveX2TokenCodeNumber() { return KeyAt(14); }
inline int crtUserDataEventCDNSuffix() { return KeyAt(15); }
inline int crtUserDataWasDownloadedData_Server() { return KeyAt(16); }

// The weeks of the mini-event.
inline std::string crtUserDataMiniEventStoreData() {
    return std::to_string(*EventStatics::currentMonkeyEventCodeNumer) + "crossbowminieventstoredata";
}
inline int crtUserDataMiniEventStoreDataCodeNumber() {
    return KeyIn(QMKeys::QM_USERDATA_KEY_MONKEY_EVENT_ROOT, *EventStatics::currentMonkeyEventCodeNumer, 1000);
}

}  // namespace game::EventSaveKeys
