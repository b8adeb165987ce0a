#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/assets/PreferencesFile.hpp"

namespace engine {

/// The thread that writes preferences. Changes that could not be written stay with it and go out with the next ones,
/// so the file always holds the state of one save.
class PreferencesWriter {
public:
    explicit PreferencesWriter(PreferencesFile& target);

    /// Finishes what was handed in.
    ~PreferencesWriter();

    /// Returns at once. Without changes it only repeats a write that failed.
    void Write(std::vector<Preference> changes);

    /// Waits until the thread rests and leaves the file alone. Answers whether all is on disk.
    bool Wait();

    /// Why a write failed since the last call, or the empty text.
    std::string TakeFailure();

private:
    void Work();
    std::string TryWrite(std::vector<Preference> changes);

    PreferencesFile& file;
    PreferenceTable unwritten;  ///< the thread's own

    std::mutex mutex;  ///< guards the fields below
    std::condition_variable changed;
    std::vector<Preference> handedIn;
    std::string failure;
    bool isAsked = false;
    bool isWriting = false;
    bool isBehind = false;
    bool isEnding = false;

    std::thread thread;
};

}  // namespace engine
