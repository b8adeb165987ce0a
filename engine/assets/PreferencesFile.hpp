#pragma once

#include <map>
#include <string>

#include "engine/assets/Preferences.hpp"

namespace engine {

using PreferenceTable = std::map<std::string, Preference::Content>;

/// The files behind `Preferences`. Each holds one whole save and its checksum:
///
///     preferences.db            the newest save
///     preferences.db.previous   the save before it, which is read when the newest is damaged
///     preferences.db.new        a save on its way to become the newest
///     preferences.db.damaged    what could not be read; more of them are numbered
///
/// Any one thread at a time may use it.
class PreferencesFile {
public:
    /// Claims the folder: two games that saved by turns would each undo what was won in the other.
    explicit PreferencesFile(const std::string& folder);
    PreferencesFile(const PreferencesFile&) = delete;
    ~PreferencesFile();

    /// Whether another process had claimed the folder. Then the files can be read, but never written.
    bool IsClaimedByAnother() const { return isClaimedByAnother; }

    struct Found {
        PreferenceTable table;
        Preferences::Damage damage = Preferences::Damage::None;
        bool hasSpare = false;  ///< a second whole save stands behind the one that was read
    };

    /// Reads the newest save that is whole. It changes nothing on the disk.
    Found Read();

    /// Makes `table` the newest save and waits for the disk, or throws and leaves the saves as they are. A folder that
    /// has vanished is made anew.
    void Write(const PreferenceTable& table);

    /// Deletes every save, damaged ones too, and the newest last: cut short, it leaves that one and no older. Answers
    /// whether none is left.
    bool DeleteSaves();

private:
    std::string PathOf(std::string_view ending = {}) const;
    std::string PathOfDamaged(int number) const;
    void Claim();
    bool IsClaimedFolderInPlace() const;
    void SetAside(const std::string& path);
    void SetAsideDamaged();

    std::string folderPath;
    int folderDescriptor = -1;  ///< holds the claim
    bool isClaimedByAnother = false;
    bool isNewestDamaged = false;
};

}  // namespace engine
