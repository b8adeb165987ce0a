/*
 * Turns a few hand-written key poses into a motion with evenly spaced samples. The keys are read
 * in file order into `KeyedMotion`, which makes one curve for each axis of each track; `FillTrack`
 * then samples those curves row by row. Tracks that only the base has are filled from the base.
 * Damaged input ends the work with an empty motion.
 */
#include "engine/animation/KeyPoses.hpp"

#include <algorithm>
#include <optional>

#include "engine/animation/Curve.hpp"
#include "engine/assets/ContentNode.hpp"

namespace engine {
namespace {

constexpr float StepsPerSecond = 30;
constexpr std::size_t MostTracks = 256;
constexpr float LargestNumber = 1e6f;
/// Keys that are closer than this would make slopes without measure.
constexpr float ShortestGap = 1e-4f;

/// The members of a key, in the order of `Track::Part`.
constexpr std::string_view PartNames[] = {"at", "turn", "scale"};
/// What a mirror does to the three numbers of each part.
constexpr Vec3 MirrorSigns[] = {{-1, 1, 1}, {1, -1, -1}, {1, 1, 1}};

// One value holds all three axes, so a track's x, y and z curves have keys at the same times, and
// one is empty only when all are.
struct KeyValue {
    Track track;
    Vec3 numbers;  ///< a rotation's are angles, so that it can go more than half round between two keys
};

struct KeyPose {
    float time = 0;
    std::vector<KeyValue> values;

    // The pointer leads into `values` and is good only until something is added there.
    const KeyValue* Find(const Track& track) const {
        const auto found = std::ranges::find(values, track, &KeyValue::track);
        return found == values.end() ? nullptr : &*found;
    }
};

// The letter needs a space on both sides: "Bip L Hand" becomes "Bip R Hand", but "Hand L" stays as
// it is. A bone without a side is its own twin.
std::string OtherSideOf(std::string bone) {
    if (const std::size_t left = bone.find(" L "); left != std::string::npos) return bone.replace(left, 3, " R ");
    if (const std::size_t right = bone.find(" R "); right != std::string::npos) return bone.replace(right, 3, " L ");
    return bone;
}

bool ReadValues(const ContentNode& key, Track::Part part, KeyPose& pose) {
    for (const ContentNode& bone : key[PartNames[part]].Members()) {
        Vec3 numbers;
        if (!bone) return bone.Expect("[x, y, z]");
        if (!bone.Read(numbers)) return false;
        // Something that is not a number fails this comparison too, so it is refused here as well.
        const bool isInRange = glm::all(glm::lessThan(glm::abs(numbers), Vec3(LargestNumber)));
        if (!isInRange) return bone.Expect("numbers below a million");
        pose.values.push_back({{bone.Name(), part}, numbers});
    }
    return true;
}

/// Adds, with left and right swapped, what an earlier key gives and this one does not.
bool ReadMirror(const ContentNode& mirror, std::span<const KeyPose> earlier, KeyPose& pose) {
    if (!mirror) return true;
    // A negative index turns into a huge one in this cast and then fails the range check below.
    const auto index = static_cast<std::size_t>(mirror.Get().ToInt64());
    if (!mirror.Get().IsNumber() || index >= earlier.size()) return mirror.Expect("the index of an earlier key");
    for (const auto& [track, numbers] : earlier[index].values) {
        const Track twin{OtherSideOf(track.bone), track.part};
        // What the key itself gives wins over the mirror. Bones in the middle are mirrored as
        // well: a turn of 10, 20, 30 becomes 10, -20, -30.
        if (!pose.Find(twin)) pose.values.push_back({twin, numbers * MirrorSigns[track.part]});
    }
    return true;
}

bool ReadKey(const ContentNode& key, float length, std::vector<KeyPose>& poses) {
    key.AllowOnly({"time", "at", "turn", "scale", "mirror"});
    KeyPose pose{.time = key["time"].Get().ToFloat()};
    // The first key may stand at 0. Each later one must leave a gap, since slopes are divided by
    // the time between neighbours.
    const float earliest = poses.empty() ? 0 : poses.back().time + ShortestGap;
    if (!key["time"].Get().IsNumber() || pose.time < earliest || pose.time > length)
        return key["time"].Expect("a time after the key before and within the clip");

    for (const Track::Part part : {Track::Position, Track::Rotation, Track::Scale}) {
        if (!ReadValues(key, part, pose)) return false;
    }
    // This has to follow the key's own values, which it checks before adding any. The pose joins
    // the list only afterwards, so a key cannot mirror itself.
    if (!ReadMirror(key["mirror"], poses, pose)) return false;
    poses.push_back(std::move(pose));
    return true;
}

float SlopeBetween(const CurveKey& from, const CurveKey& to) { return (to.value - from.value) / (to.time - from.time); }

/// A slope that rounds off the corner at a key but never carries the curve beyond its neighbours: a knee that is
/// straight in one key must not bend the wrong way on the way there.
float RoundedSlope(float in, float out) { return in * out > 0 ? 2 * in * out / (in + out) : 0; }

void SetSlopes(std::vector<CurveKey>& keys, bool isSmooth, bool loops) {
    for (std::size_t index = 1; index < keys.size(); ++index) {
        // With the same slope at both ends of a span the cubic is a straight line, which is what a
        // motion that is not smooth keeps.
        keys[index - 1].slopeOut = keys[index].slopeIn = SlopeBetween(keys[index - 1], keys[index]);
    }
    // The first and last key stand for the same moment of the loop, so each borrows the slope from
    // the other's side and smoothing leaves no corner at the seam.
    if (loops) {
        keys.front().slopeIn = keys.back().slopeIn;
        keys.back().slopeOut = keys.front().slopeOut;
    }
    if (!isSmooth) return;
    // Slopes of 1 and 3 give 2 * 1 * 3 / 4 = 1.5, and slopes of opposite sign give 0. Without a
    // loop the outer slopes are still 0, so the motion starts and ends at rest.
    for (CurveKey& key : keys) key.slopeIn = key.slopeOut = RoundedSlope(key.slopeIn, key.slopeOut);
}

/// The keys of a file, as curves.
struct KeyedMotion {
    std::vector<KeyPose> poses;
    float length = 1;
    bool loops = false;
    bool isSmooth = false;

    /// Has no keys when no pose names the track.
    Curve CurveOf(const Track& track, int axis) const {
        Curve curve;
        for (const KeyPose& pose : poses) {
            if (const KeyValue* value = pose.Find(track)) curve.keys.push_back({pose.time, value->numbers[axis]});
        }
        if (curve.IsEmpty()) return curve;
        // Closes the loop with a copy of the first key one length later. In a clip of 2 seconds,
        // keys at 0.5 and 1.5 get another at 2.5, and time 0.2 is then read at 2.2. If the last
        // key already stands a whole length after the first, there is no room for a copy and the
        // file's own key closes the loop.
        if (const float again = curve.FirstTime() + length; loops && again - curve.LastTime() >= ShortestGap) {
            curve.keys.push_back({again, curve.keys.front().value});
            curve.ends = Curve::Ends::Loop;
        }
        SetSlopes(curve.keys, isSmooth, loops);
        return curve;
    }
};

Vec4 SampleOf(Track::Part part, const Vec3& numbers, const Vec4& before) {
    if (part != Track::Rotation) return {numbers, 0};
    const Quat rotation = FromEuler(numbers);
    const Vec4 sample(rotation.x, rotation.y, rotation.z, rotation.w);
    // Both signs mean the same rotation. Keeping to the side of the sample before lets `Rig::Add`
    // blend neighbouring rows in a straight line without going the long way round.
    return glm::dot(sample, before) < 0 ? -sample : sample;
}

/// The base's tracks come first, in its order.
std::vector<Track> TracksOf(const Motion& base, std::span<const KeyPose> poses) {
    std::vector<Track> tracks = base.tracks;
    for (const KeyPose& pose : poses) {
        for (const KeyValue& value : pose.values) {
            if (std::ranges::find(tracks, value.track) == tracks.end()) tracks.push_back(value.track);
        }
    }
    return tracks;
}

void FillTrack(Motion& motion, std::size_t column, const KeyedMotion& keyed, const Motion& base) {
    const Track& track = motion.tracks[column];
    const Curve x = keyed.CurveOf(track, 0), y = keyed.CurveOf(track, 1), z = keyed.CurveOf(track, 2);
    // A track without keys can only come from the base, whose tracks have the same column numbers
    // here. It takes the value in the base's first row and holds it throughout.
    Vec4 sample = x.IsEmpty() ? base.samples.at(column) : Vec4();
    for (std::size_t step = 0; step <= motion.stepCount; ++step) {
        const float time = keyed.length * static_cast<float>(step) / static_cast<float>(motion.stepCount);
        if (!x.IsEmpty()) sample = SampleOf(track.part, {x.At(time), y.At(time), z.At(time)}, sample);
        // The samples lie row by row, one row for each step and one column for each track.
        motion.samples[step * motion.tracks.size() + column] = sample;
    }
}

}  // namespace

Motion ResampleKeyPoses(const ContentNode& file, float length, WrapMode wrap) {
    KeyedMotion keyed{.length = length, .loops = wrap == WrapMode::Loop};
    file["smooth"].Read(keyed.isSmooth);
    for (const ContentNode& key : file["keys"].Entries()) {
        if (!ReadKey(key, length, keyed.poses)) return {};
    }
    Held<Clip> baseClip;
    if (file["base"] && !file["base"].Read(baseClip)) return {};
    const Motion base = baseClip ? baseClip->GetMotion() : Motion();

    // Rounding up keeps the steps no longer than a thirtieth of a second: 1.25 seconds give 37.5,
    // so 38 steps. The last row falls on the clip's end.
    Motion motion{TracksOf(base, keyed.poses), static_cast<std::size_t>(std::ceil(length * StepsPerSecond))};
    if (motion.tracks.size() > MostTracks) {
        file["keys"].Report("they move more than {} tracks", MostTracks);
        return {};
    }
    // There is one row more than there are steps, because both ends of the clip have one.
    motion.samples.resize((motion.stepCount + 1) * motion.tracks.size());
    for (std::size_t column = 0; column < motion.tracks.size(); ++column) FillTrack(motion, column, keyed, base);
    return motion;
}

}  // namespace engine
