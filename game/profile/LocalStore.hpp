#pragma once

namespace game {

class ZSystem;

/// The hub's profile and counters in the preferences, one entry for each row of ProfileFields.hpp.
/// When they are saved, and what follows from a load, is the hub's business.
struct LocalStore {
    /// Sets every entry; it does not ask for the disk.
    static void Write(const ZSystem& hub);

    /// Reads every entry that exists. It throws at the first damaged one.
    static void Read(ZSystem& hub);

    /// Resets the running event's fields and the mini-event's weeks, and reads those of their entries that exist. What
    /// a cloud load brought before their numbers were known goes over them.
    static void ReadEvent(ZSystem& hub);
    /// Sets the entries that `ReadEvent` reads. Call it before `EventStatics` names another event.
    static void WriteEvent(const ZSystem& hub);

    /// The energy pools alone, which are also saved at each change.
    static void WritePools(const ZSystem& hub);
};

}  // namespace game
