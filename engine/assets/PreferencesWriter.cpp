/*
 * Passes changes to one background thread, which merges them into its own table and writes that
 * whole. Callers and the thread share the flags under `mutex`, and `changed` wakes both sides: the
 * thread when something is asked, `Wait` when it rests. The table is touched by the thread alone
 * once it runs, so the disk is written without holding the lock.
 */
#include "engine/assets/PreferencesWriter.hpp"

#include <iterator>
#include <utility>

namespace engine {

PreferencesWriter::PreferencesWriter(PreferencesFile& target, PreferenceTable stored, bool writesUnchanged)
    : file(target), table(std::move(stored)), isBehind(writesUnchanged), thread([this] { Work(); }) {}

PreferencesWriter::~PreferencesWriter() {
    {
        const std::lock_guard lock(mutex);
        isEnding = true;
    }
    changed.notify_all();
    thread.join();
}

void PreferencesWriter::Write(std::vector<Preference> changes) {
    {
        const std::lock_guard lock(mutex);
        // An empty call still goes through during a write, as that write may yet fail and then
        // needs repeating.
        if (changes.empty() && !isBehind && !isWriting) return;
        handedIn.insert(handedIn.end(), std::move_iterator(changes.begin()), std::move_iterator(changes.end()));
        isAsked = true;
    }
    changed.notify_all();
}

void PreferencesWriter::WriteAgain() {
    {
        const std::lock_guard lock(mutex);
        isAsked = isBehind = true;
    }
    changed.notify_all();
}

bool PreferencesWriter::Wait() {
    std::unique_lock lock(mutex);
    changed.wait(lock, [this] { return !isAsked && !isWriting; });
    return !hasFailed;
}

bool PreferencesWriter::HasFailed() {
    const std::lock_guard lock(mutex);
    return hasFailed;
}

std::string PreferencesWriter::TakeFailure() {
    const std::lock_guard lock(mutex);
    return std::exchange(failure, {});
}

void PreferencesWriter::Work() {
    std::unique_lock lock(mutex);
    while (true) {
        changed.wait(lock, [this] { return isAsked || isEnding; });
        // Ending counts only once nothing is asked, so the last changes are still written.
        if (!std::exchange(isAsked, false)) return;
        std::vector<Preference> changes = std::exchange(handedIn, {});
        if (changes.empty() && !isBehind) {
            changed.notify_all();
            continue;
        }
        isWriting = true;
        // Cleared before the lock is released, so that a `WriteAgain` during the write is kept for
        // the next round.
        isBehind = false;

        lock.unlock();
        const std::string reason = TryWrite(std::move(changes));
        lock.lock();

        isWriting = false;
        hasFailed = !reason.empty();
        if (hasFailed) failure = reason;
        isBehind |= hasFailed;
        changed.notify_all();
    }
}

std::string PreferencesWriter::TryWrite(std::vector<Preference> changes) {
    // Merged before the write, so that a failure leaves the changes in the table for the next one.
    for (Preference& change : changes) table.insert_or_assign(std::move(change.key), std::move(change.value));
    try {
        file.Write(table);
    } catch (const std::exception& error) {
        return error.what();
    }
    return {};
}

}  // namespace engine
