#pragma once

#include "game/profile/FBDecode.hpp"

namespace game {

class UserData;

/// Without its configuration the game does not know the running event's number and takes 0. A cloud save must then
/// not drop that event's progress: the entries of numbered events are kept on the device, from the cloud record that
/// was read or written last, and go into the record as they are.
struct OtherEventEntries {
    /// What a record that is written now must carry; nothing while the events' numbers are known.
    static OtherEventEntries ToCarry();

    // Each replaces what is kept by the entries that the record holds of numbered events.
    static void KeepSaved(ByteView record);
    /// What it holds of events with unknown numbers is noted as unread.
    static void KeepLoaded(const FBDecode& record);

    /// Of which events a loaded record is still to be read, now that their numbers are known, and what it kept of them.
    /// It may be nothing: then the player has none of it.
    struct Unread {
        bool ofEvent = false;
        bool ofMiniEvent = false;
        Bytes entries;
    };
    /// Each is handed out once.
    static Unread TakeUnread();

    /// Reads them into the profile, as the load would have done; false when nothing was unread.
    /// It stands with the cloud reader, in UserData_CloudRead.cpp.
    static bool CatchUp(UserData& profile);

    Bytes entries;
    bool hasQuests = false;  ///< every event's quests have the same keys, so those of event 0 must give way
};

}  // namespace game
