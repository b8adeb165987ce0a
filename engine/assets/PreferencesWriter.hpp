#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/assets/PreferencesFile.hpp"

namespace engine {

/// The thread that writes preferences. It keeps its own copy of them and writes that whole, so changes that could not
/// be written go out with the next ones.
class PreferencesWriter {
public:
    /// `stored` is what the file holds. With `writesUnchanged` the first `Write` stores it anew even without changes.
    PreferencesWriter(PreferencesFile& target, PreferenceTable stored, bool writesUnchanged);

    /// Finishes what was handed in.
    ~PreferencesWriter();

    /// Returns at once. Without changes it only repeats a write that failed.
    void Write(std::vector<Preference> changes);

    /// Returns at once. Writes the same table anew, so that the save before it holds no less.
    void WriteAgain();

    /// Waits until the thread rests and leaves the file alone. Answers whether all is on disk.
    bool Wait();

    /// Whether the last write that ended was a failure.
    bool HasFailed();

    /// Why a write failed since the last call, or the empty text.
    std::string TakeFailure();

private:
    void Work();
    std::string TryWrite(std::vector<Preference> changes);

    PreferencesFile& file;
    PreferenceTable table;  ///< the thread's own

    std::mutex mutex;  ///< guards the fields below
    std::condition_variable changed;
    std::vector<Preference> handedIn;
    std::string failure;
    bool isAsked = false;
    bool isWriting = false;
    bool hasFailed = false;
    bool isBehind;  ///< the file must be written even without further changes
    bool isEnding = false;

    std::thread thread;
};

}  // namespace engine
