#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

/// What is stored under one key. Without a value it stands for the key's deletion.
struct Preference {
    using Content = std::variant<std::monostate, int, float, std::string>;

    std::string key;
    Content value;

    bool operator==(const Preference&) const = default;
};

/// Stored ints, floats and texts by key, in the data folder (see `Files`). A value that was set is read back at once,
/// saved or not. A save reaches the disk whole or not at all, and off the frame's thread.
class Preferences {
public:
    /// What was wrong with the stored preferences when this run first read them. It is logged too.
    enum class Damage {
        None,
        EarlierSaveRead,  ///< the newest save was damaged or missing, and the one before it is in use
        AllLost,          ///< no save was whole, and the preferences began empty
    };
    static Damage DamageFound();

    /// Whether the last write failed, so that the disk lacks what `Save` was asked to store.
    static bool IsSavingFailing();

    /// Whether another running game has the data folder. Nothing is stored then.
    static bool AreInUseElsewhere();

    static bool Has(std::string_view key);

    /// `Get<int>("level")`, `Get("volume", 1.0f)`. Gives `fallback` for a key that is missing or holds another type.
    template <class T>
    requires std::same_as<T, int> || std::same_as<T, float> || std::same_as<T, std::string>
    static T Get(std::string_view key, T fallback = {}) {
        const T* value = std::get_if<T>(Find(key));
        return value ? *value : fallback;
    }
    static std::string Get(std::string_view key, const char* fallback) { return Get<std::string>(key, fallback); }

    /// Setting what is there already is no change.
    static void Set(std::string_view key, int value);
    static void Set(std::string_view key, float value);
    static void Set(std::string_view key, std::string_view value);

    static void Delete(std::string_view key);
    static void Clear();

    /// Deletes every save from the disk, and stores nothing more in this run, whatever is set. Answers false when a
    /// save could not be deleted.
    static bool EraseForGood();
    static bool AreErased();

    /// Has all changes written as they stand at the end of this frame. A write that fails is logged, and tried again
    /// with the next save, or after some seconds.
    static void Save();

    /// Saves now and waits for the disk, as on pause and quit. Answers false when something could not be stored, and
    /// always after `EraseForGood`.
    static bool Flush();

    /// The same, and the spare save holds it all too: what must outlive a damaged file is stored by this.
    static bool FlushTwice();

    /// Waits until the disk has what was saved in the frames before.
    static void WaitForDisk();

    /// The last step of the frame: starts the write that `Save` asked for, or one that makes up for a failed one.
    static void EndFrame();

    /// For tests: what a new start of the program would find, sorted by key; and making that the whole content.
    static std::vector<Preference> Saved();
    static void StartFrom(const std::vector<Preference>& saved);

private:
    static const Preference::Content* Find(std::string_view key);
};

}  // namespace engine
