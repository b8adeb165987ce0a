/*
 * Holds the preferences in memory and hands changes to a writer for the disk. Setting a value
 * updates its cell and queues it; `Save` merely leaves a request that the end of the frame turns
 * into a write, while `Flush` starts one at once and waits for it. Where files are not kept, a
 * table in memory takes the changes instead. Once the preferences are erased for good, values can
 * still be set, but no longer reach the disk.
 */
#include "engine/assets/Preferences.hpp"

#include <optional>
#include <unordered_map>
#include <utility>

#include "engine/assets/Files.hpp"
#include "engine/assets/PreferencesWriter.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"

namespace engine {
namespace {

constexpr double SecondsBetweenTries = 5;  ///< while the disk takes no save

/// A deleted key keeps its cell, without a value: the next save must still name it.
struct Cell {
    Preference::Content value;
    // Whether the cell is already in the list of changes.
    bool isChanged = false;
};
using Cells = std::unordered_map<std::string, Cell, TextHash, std::equal_to<>>;

bool IsNothing(const Preference::Content& value) { return std::holds_alternative<std::monostate>(value); }

void LogDamage(Preferences::Damage damage) {
    if (damage == Preferences::Damage::None) return;
    Log::Error("{}/{} is damaged; {}", Files::Folder(), Files::PreferencesName,
               damage == Preferences::Damage::AllLost ? "there is no earlier save" : "the save before it is in use");
}

struct Store {
    Store() {
        // `file` and `writer` then both stay empty, which the other methods test for.
        if (!Files::AreKept()) return;
        PreferencesFile::Found found = file.emplace(Files::Folder()).Read();
        damage = found.damage;
        LogDamage(damage);
        // The cells are filled before the table moves into the writer, and are not marked as
        // changed, since the disk has these values already.
        for (const auto& [key, value] : found.table) cells[key].value = value;
        const bool needsSpare = !found.hasSpare && !found.table.empty();
        writer.emplace(*file, std::move(found.table), needsSpare);
    }

    // Deleting an unknown key makes an empty cell that equals the empty value given, so nothing is
    // queued.
    void Put(std::string_view key, Preference::Content value) {
        auto place = cells.find(key);
        if (place == cells.end()) place = cells.emplace(key, Cell()).first;
        Cell& cell = place->second;
        if (cell.value == value) return;
        cell.value = std::move(value);
        // A key set three times before a write is queued once and saved with its last value.
        if (!std::exchange(cell.isChanged, true)) changed.push_back(&*place);
    }

    // The flags are lowered together with emptying the list; a flag left up would keep later
    // changes of that key from being queued.
    std::vector<Preference> TakeChanges() {
        std::vector<Preference> changes;
        changes.reserve(changed.size());
        for (Cells::value_type* entry : changed) {
            changes.push_back({entry->first, entry->second.value});
            entry->second.isChanged = false;
        }
        changed.clear();
        return changes;
    }

    bool Erase() {
        isErased = true;
        for (auto& [key, cell] : cells) cell.value = {};
        savedInMemory.clear();
        if (!writer) return true;
        // A write still under way could otherwise bring a save back after the deletion.
        writer->Wait();
        return file->DeleteSaves();
    }

    bool IsFailing() { return !isErased && writer && writer->HasFailed(); }

    // While saving fails, a new try needs no request: one started at second 100 is followed by
    // another from second 105.
    bool IsWriteDue() { return isSaveAsked || (IsFailing() && Clock::RealTime() - lastWrite >= SecondsBetweenTries); }

    void StartWrite() {
        // The request is cleared even when erased, or it would come up again in every frame.
        isSaveAsked = false;
        lastWrite = Clock::RealTime();
        if (isErased) return;
        if (writer) return writer->Write(TakeChanges());
        for (Preference& change : TakeChanges()) savedInMemory[change.key] = std::move(change.value);
    }

    void LogFailure() {
        const std::string reason = writer ? writer->TakeFailure() : "";
        if (!reason.empty()) Log::Error("cannot save the preferences in {}: {}", Files::Folder(), reason);
    }

    Cells cells;
    // Points into `cells`, whose elements stay in place when the table grows; none is ever
    // removed.
    std::vector<Cells::value_type*> changed;
    bool isSaveAsked = false;
    double lastWrite = 0;   ///< real time of its start
    bool isErased = false;  ///< nothing is written any more
    Preferences::Damage damage = Preferences::Damage::None;
    std::optional<PreferencesFile> file;
    std::optional<PreferencesWriter> writer;
    PreferenceTable savedInMemory;  ///< stands in where there is no file
};
Static<Store> store;

}  // namespace

Preferences::Damage Preferences::DamageFound() { return store->damage; }

bool Preferences::IsSavingFailing() { return store->IsFailing(); }

bool Preferences::AreInUseElsewhere() { return store->file && store->file->IsClaimedByAnother(); }

bool Preferences::Has(std::string_view key) { return Find(key) != nullptr; }

void Preferences::Set(std::string_view key, int value) { store->Put(key, value); }

void Preferences::Set(std::string_view key, float value) { store->Put(key, value); }

void Preferences::Set(std::string_view key, std::string_view value) {
    // A save sets every field anew; most are as they were, and need no copy.
    const std::string* held = std::get_if<std::string>(Find(key));
    if (!held || *held != value) store->Put(key, std::string(value));
}

void Preferences::Delete(std::string_view key) { store->Put(key, {}); }

void Preferences::Clear() {
    // Each key is found in its cell, so `Put` adds nothing to the table during the loop.
    for (const auto& [key, cell] : store->cells) Delete(key);
}

bool Preferences::EraseForGood() { return store->Erase(); }

bool Preferences::AreErased() { return store->isErased; }

void Preferences::Save() { store->isSaveAsked = true; }

// Without a store nothing was ever set, so there is nothing to write and no reason to read the
// file. The failure is logged after the wait, so that it includes this write.
bool Preferences::Flush() {
    if (!store.Exists()) return true;
    store->StartWrite();
    const bool isStored = !store->writer || store->writer->Wait();
    store->LogFailure();
    return isStored && !store->isErased;
}

// The second round starts only if the first succeeded.
bool Preferences::FlushTwice() {
    if (!Flush()) return false;
    if (store->writer) store->writer->WriteAgain();
    return Flush();
}

// Does not wait for the disk, so a failed write is logged at the end of a later frame.
void Preferences::EndFrame() {
    if (!store.Exists()) return;
    store->LogFailure();
    if (store->IsWriteDue()) store->StartWrite();
}

void Preferences::WaitForDisk() {
    if (store->writer) store->writer->Wait();
}

// Waits first, so as not to read during a write. Changes not yet written are left out, as are
// deleted keys.
std::vector<Preference> Preferences::Saved() {
    WaitForDisk();
    const PreferenceTable table = store->file ? store->file->Read().table : store->savedInMemory;
    std::vector<Preference> saved;
    for (const auto& [key, value] : table)
        if (!IsNothing(value)) saved.push_back({key, value});
    return saved;
}

// A key that is cleared and then set again is queued once, with its new value; keys not in `saved`
// are written as deleted.
void Preferences::StartFrom(const std::vector<Preference>& saved) {
    Clear();
    for (const Preference& preference : saved) store->Put(preference.key, preference.value);
    Flush();
}

// A deleted key looks the same as one that was never set. The pointer leads into the cell, so a
// later change shows through it.
const Preference::Content* Preferences::Find(std::string_view key) {
    const auto place = store->cells.find(key);
    return place == store->cells.end() || IsNothing(place->second.value) ? nullptr : &place->second.value;
}

}  // namespace engine
