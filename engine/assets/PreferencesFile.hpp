#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/assets/Preferences.hpp"

struct sqlite3;

namespace engine {

using PreferenceTable = std::map<std::string, Preference::Content>;

/// The database behind `Preferences`. While it is open no other process can use it: two games that wrote their
/// changes by turns would mix two profiles. Any one thread at a time may use it.
class PreferencesFile {
public:
    /// Opens or makes the file, and reads it into `found`. A damaged one is set aside for a new one. Gives none for a
    /// file that cannot be read now, so that nothing is written over it. Either is logged.
    static std::unique_ptr<PreferencesFile> Open(const std::string& path, PreferenceTable& found);

    /// Stores all of `changes` and waits for the disk, or throws and stores none.
    void Write(const PreferenceTable& changes);

    PreferenceTable Read();

private:
    explicit PreferencesFile(const std::string& path);
    static std::unique_ptr<PreferencesFile> OpenOrThrow(const std::string& path, PreferenceTable& found);
    void Run(const char* commands);
    void CheckPages();

    std::unique_ptr<sqlite3, int (*)(sqlite3*)> database;
};

}  // namespace engine
