#include "game/profile/OtherEventEntries.hpp"

#include "engine/assets/Preferences.hpp"
#include "game/events/EventStatics.hpp"
#include "game/profile/EncodingExtensions.hpp"
#include "game/profile/QMKeys.hpp"

namespace game {
namespace {

using namespace QMKeys;

constexpr std::string_view Name = "cloudEventEntries";

struct Keys {
    int first;
    int last;

    bool Has(int key) const { return key >= first && key <= last; }
    void Append(const FBDecode& record, Bytes& entries) const {
        const Bytes found = record.entriesBetween(first, last);
        entries.insert(entries.end(), found.begin(), found.end());
    }
};

constexpr int QuestCount = QM_USERDATA_KEY_CURRENT_EVENT_QUEST_DATA_LENGTH;
constexpr Keys Quests{QuestCount, QuestCount + 999};
constexpr Keys NumberedEvents{QM_USERDATA_KEY_EVENT_ROOT + EventStatics::maxFieldToSave + 1,
                              QM_USERDATA_KEY_EVENT_ROOT + 999};
constexpr Keys NumberedMiniEvents{QM_USERDATA_KEY_MONKEY_EVENT_ROOT + 1, QM_USERDATA_KEY_MONKEY_EVENT_ROOT + 999};

}  // namespace

bool OtherEventEntries::IsEventKey(int key) {
    return Quests.Has(key) || NumberedEvents.Has(key) || NumberedMiniEvents.Has(key);
}

void OtherEventEntries::Keep(const FBDecode& record) {
    Bytes kept;
    NumberedEvents.Append(record, kept);
    if (!kept.empty()) Quests.Append(record, kept);
    NumberedMiniEvents.Append(record, kept);
    Preferences::Set(Name, EncodingExtensions::ByteArrayToHexaString(kept));
}

OtherEventEntries OtherEventEntries::ToCarry() {
    const bool isEventKnown = *EventStatics::currentEventCodeNumer != 0;
    const bool isMiniEventKnown = *EventStatics::currentMonkeyEventCodeNumer != 0;
    if (isEventKnown && isMiniEventKnown) return {};

    const Bytes bytes = EncodingExtensions::HexaStringToByteArray(Preferences::Get(Name, ""));
    FBDecode kept;
    kept.decode(bytes);

    OtherEventEntries carried;
    if (!isEventKnown) {
        NumberedEvents.Append(kept, carried.entries);
        Quests.Append(kept, carried.entries);
        carried.hasQuests = kept.containsKey(QuestCount);
    }
    if (!isMiniEventKnown) NumberedMiniEvents.Append(kept, carried.entries);
    return carried;
}

}  // namespace game
