#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/core/Class.hpp"

namespace engine {

class ContentFile;

/// What a clip does at its end. `Default` leaves it to the next who has a say: state, clip, player, else once.
enum class WrapMode { Default, Once, Loop };

/// A mark in a clip. It calls a listed method on the components of the player's or animator's object; no receiver is
/// no error.
struct ClipEvent {
    float time = 0;  ///< seconds, held to the clip's length
    std::string method;
    Value value;                ///< what the method gets: a float, an int, a text or nothing
    bool passesItself = false;  ///< the method gets the whole event instead

    static void Describe(ClassList<ClipEvent>& it);
};

/// One part of one bone's local place that a clip moves.
struct Track {
    enum Part : std::uint8_t { Position, Rotation, Scale };
    static constexpr std::size_t PartCount = 3;

    std::string bone;  ///< the first object of this name at or below the player's; "." is that object itself
    Part part = Rotation;

    bool operator==(const Track&) const = default;
};

/// The poses of a clip at even steps from its start to its end, so that a frame searches for no key.
struct Motion {
    std::vector<Track> tracks;
    std::size_t stepCount = 1;
    /// `stepCount` + 1 rows with one sample for each track. A rotation is x, y, z, w, on the same side as that of
    /// the row before: two rows can be mixed as they are.
    std::vector<Vec4> samples;

    const Vec4* Row(std::size_t step) const { return samples.data() + step * tracks.size(); }
};

/// A movement of named bones, with the events on which rules hang. content/README.md has the ".clip.json" format.
class Clip : public Asset {
public:
    static constexpr float ShortestLength = 0.001f;
    static constexpr float LongestLength = 600;

    WrapMode wrap = WrapMode::Default;

    /// A clip that moves nothing and only keeps time. Throws for a length out of range.
    explicit Clip(float seconds = 1);

    /// In seconds; always above 0.
    float Length() const { return length; }
    const Motion& GetMotion() const { return motion; }

    /// In order of time; those of one time in order of adding.
    std::span<const std::shared_ptr<const ClipEvent>> Events() const { return events; }
    /// Reaches every player of this clip: add an event once, or to a `Copy`.
    void AddEvent(ClipEvent event);

    /// A clip of the caller's own, with the events that this one has now.
    Held<Clip> Copy() const { return Held<Clip>::Make(*this); }

    /// With damaged keys the clip moves nothing, but keeps its length and events, so that the game goes on.
    void Read(const ContentFile& file);

private:
    void SetLength(float seconds);

    float length = 1;
    Motion motion;
    std::vector<std::shared_ptr<const ClipEvent>> events;  ///< shared, since a handler may add one while others are due
};

}  // namespace engine
