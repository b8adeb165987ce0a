#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// The words in which the rows of ProfileFields.hpp are written.

namespace game {

class ZSystem;

/// A field that the cloud record does not carry, and one that has no preference.
inline constexpr int NoKey = -1;
inline constexpr std::string_view NoName;

/// The key of number `number` in a family of `count`. Outside it there is none: it would be another field's.
constexpr int KeyIn(int first, int number, int count, int step = 1) {
    return number >= 0 && number < count ? first + number * step : NoKey;
}

/// What a field becomes when the cloud record lacks its key or holds another kind of entry there.
/// Texts and collections become empty, whatever the number.
struct Missing {
    constexpr Missing(int number = -1, bool keepsField = false) : value(number), isKept(keepsField) {}

    int value;    ///< a flag is true only for 1
    bool isKept;  ///< without the key, the field stays as it is
};
inline constexpr Missing Empty;
inline constexpr Missing Kept(-1, true);

/// How a field is stored where its type does not say all. "Saved" and "loaded" mean the preferences alone.
/// A side that has no rule for a form takes that of its base.
namespace form {

struct Plain {};
struct SavedAsText : Plain {};
struct AsText : SavedAsText {};
struct SavedAsLenientText : SavedAsText {};  ///< what is no number reads as 0, and costs only this field
struct SavedAsFloat : Plain {};              ///< only its 24 leading bits come back
struct DeletedWhenEmpty : Plain {};          ///< an older entry would come back with the next load
struct UnlessEmpty : DeletedWhenEmpty {};    ///< the same, and the cloud record has no empty one either
struct SkipsGaps : Plain {};       ///< a cloud element without bytes gives no entry, instead of one of defaults
struct BoostStock : SkipsGaps {};  ///< loaded over a stock of none of each
struct WideValues : Plain {};      ///< the cloud record holds the map's ints in 64 bits
struct NotLoaded : Plain {};
struct NotSaved : Plain {};  ///< somebody else writes its preference

}  // namespace form

/// What the stored forms carry that does not stand in a field of the profile. Writers gather it before their first
/// entry and readers hand it on after their last, so that nothing else runs, or fails, in between.
struct BesideProfile {
    static BesideProfile Gather(const ZSystem& hub);

    /// Throws when a text of the mods is damaged.
    void CheckMods() const;
    void ApplyMods() const;

    std::int64_t lastPlayingTime = 0;
    int curPromo = 0;  ///< held to the table's rows
    std::string abTests;
    std::string modSlots;  ///< empty when the stored form has none: the slots are then a new player's
    std::string modInventory;
};

/// A stored list may be shorter or longer than its field; the places that it lacks become 0.
template <class T, std::size_t Size>
void FillFromList(std::array<T, Size>& values, const std::vector<T>& stored) {
    for (std::size_t place = 0; place < Size; ++place) values[place] = place < stored.size() ? stored[place] : T();
}

}  // namespace game
