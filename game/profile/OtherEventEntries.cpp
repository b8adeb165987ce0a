/*
 * Keeps a copy of the cloud entries of numbered events in one preference, as hexadecimal text,
 * while the game may not know which event is running. `KeepSaved` and `KeepLoaded` refill that
 * copy from a record, and `ToCarry` hands it to the next record that is written. `KeepLoaded` also
 * sets a mark for each kind of event whose number is unknown, and `TakeUnread` clears it once the
 * number is known.
 */
#include "game/profile/OtherEventEntries.hpp"

#include "engine/assets/Preferences.hpp"
#include "game/events/EventStatics.hpp"
#include "game/profile/EncodingExtensions.hpp"
#include "game/profile/QMKeys.hpp"

namespace game {
namespace {

using namespace QMKeys;

constexpr std::string_view Name = "cloudEventEntries";
constexpr std::string_view EventUnread = "cloudEventUnread";
constexpr std::string_view MiniEventUnread = "cloudMiniEventUnread";

struct Keys {
    int first;
    int last;

    void Append(const FBDecode& record, Bytes& entries) const {
        const Bytes found = record.entriesBetween(first, last);
        entries.insert(entries.end(), found.begin(), found.end());
    }
};

constexpr int QuestCount = QM_USERDATA_KEY_CURRENT_EVENT_QUEST_DATA_LENGTH;
constexpr Keys Quests{QuestCount, QuestCount + 999};
// Keys from the root up to `maxFieldToSave` above it stay out of what is kept.
constexpr Keys NumberedEvents{QM_USERDATA_KEY_EVENT_ROOT + EventStatics::maxFieldToSave + 1,
                              QM_USERDATA_KEY_EVENT_ROOT + 999};
constexpr Keys NumberedMiniEvents{QM_USERDATA_KEY_MONKEY_EVENT_ROOT + 1, QM_USERDATA_KEY_MONKEY_EVENT_ROOT + 999};

bool IsEventKnown() { return *EventStatics::currentEventCodeNumer != 0; }
bool IsMiniEventKnown() { return *EventStatics::currentMonkeyEventCodeNumer != 0; }

/// The kept entries of the event, of the mini-event, or of both.
OtherEventEntries KeptOf(bool event, bool miniEvent) {
    if (!event && !miniEvent) return {};

    const Bytes bytes = EncodingExtensions::HexaStringToByteArray(Preferences::Get(Name, ""));
    FBDecode kept;
    kept.decode(bytes);

    OtherEventEntries found;
    if (event) {
        NumberedEvents.Append(kept, found.entries);
        Quests.Append(kept, found.entries);
        found.hasQuests = kept.containsKey(QuestCount);
    }
    if (miniEvent) NumberedMiniEvents.Append(kept, found.entries);
    return found;
}

void Keep(const FBDecode& record) {
    Bytes kept;
    NumberedEvents.Append(record, kept);
    // Quest keys are the same for every event, so quests are kept only beside entries that prove a
    // numbered event.
    if (!kept.empty()) Quests.Append(record, kept);
    NumberedMiniEvents.Append(record, kept);
    Preferences::Set(Name, EncodingExtensions::ByteArrayToHexaString(kept));
}

bool TakeMark(std::string_view mark) {
    const bool wasSet = Preferences::Get(mark, 0) == 1;
    // Deleting the mark makes a second call give false.
    Preferences::Delete(mark);
    return wasSet;
}

}  // namespace

OtherEventEntries OtherEventEntries::ToCarry() { return KeptOf(!IsEventKnown(), !IsMiniEventKnown()); }

void OtherEventEntries::KeepSaved(ByteView record) {
    FBDecode entries;
    entries.decode(record);
    Keep(entries);
}

void OtherEventEntries::KeepLoaded(const FBDecode& record) {
    Keep(record);
    // Writes 0 as well as 1, so a load with a known number also clears an older mark.
    Preferences::Set(EventUnread, int{!IsEventKnown()});
    Preferences::Set(MiniEventUnread, int{!IsMiniEventKnown()});
}

OtherEventEntries::Unread OtherEventEntries::TakeUnread() {
    // The order of the operands matters: while the number is unknown, the mark is not touched and
    // stays for a later call.
    Unread unread{.ofEvent = IsEventKnown() && TakeMark(EventUnread),
                  .ofMiniEvent = IsMiniEventKnown() && TakeMark(MiniEventUnread)};
    unread.entries = KeptOf(unread.ofEvent, unread.ofMiniEvent).entries;
    return unread;
}

}  // namespace game
