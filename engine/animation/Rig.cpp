/*
 * Mixes clips into one pose and writes it to the bones. `Bind` gives each track of a clip a
 * channel number; `Add` and `AddHeld` sum weighted samples there, and `NextLayer` works out what
 * is left for the layer below. `Apply` fills any remaining weight from the held pose, writes the
 * result and readies the channels for the next pose.
 */
#include "engine/animation/Rig.hpp"

#include <algorithm>

#include "engine/core/Numbers.hpp"
#include "engine/scene/SceneObject.hpp"

namespace engine {

[[gnu::always_inline]] inline void Rig::Channel::Add(const Vec4& sample, float layerShare, bool isRotation) {
    // If the layers above gave 0.75, `room` is 0.25, and a clip with a weight of 1 adds just that
    // quarter.
    const float given = layerShare * room;
    // A rotation and its negative are the same: only those on one side may be summed.
    const bool isOpposite = isRotation && weight > 0 && glm::dot(sum, sample) < 0;
    sum += sample * (isOpposite ? -given : given);
    weight += given;
}

[[gnu::always_inline]] inline Vec4 Rig::Channel::Take(bool isRotation) {
    // The room must be whole again first, or `Add` would scale down the held pose that fills the
    // gap.
    room = 1;
    if (weight < 1) Add(held, 1 - weight, isRotation);
    // A weighted sum of rotations is shorter than 1, so it has to be brought back to unit length.
    const Vec4 mixed = isRotation ? sum * glm::inversesqrt(glm::dot(sum, sum)) : sum;
    sum = {};
    weight = 0;
    return mixed;
}

Rig::Channels Rig::Bind(const Clip& clip, SceneObject& root) {
    Channels fed;
    fed.reserve(clip.GetMotion().tracks.size());
    for (const Track& track : clip.GetMotion().tracks) {
        const auto bone = static_cast<std::size_t>(std::ranges::find(bones, track.bone, &Bone::name) - bones.begin());
        if (bone == bones.size()) {
            bones.push_back({track.bone});
            // The channels must grow before `Find`, which already stores the held pose in them.
            // Bones are only ever appended, so numbers handed out earlier stay right.
            channels.resize(bones.size() * Track::PartCount);
            Find(bone, root);
        }
        fed.push_back(static_cast<std::uint32_t>(bone * Track::PartCount + track.part));
    }
    return fed;
}

void Rig::FindBones(SceneObject& root) {
    for (std::size_t bone = 0; bone < bones.size(); ++bone) Find(bone, root);
}

void Rig::Find(std::size_t bone, SceneObject& root) {
    const std::string& name = bones[bone].name;
    // The name "." stands for the root itself.
    bones[bone].object = name == "." ? Ref(root) : root.Descendant(name);
    Hold(bone);
}

void Rig::Hold() {
    for (std::size_t bone = 0; bone < bones.size(); ++bone) Hold(bone);
}

void Rig::Hold(std::size_t bone) {
    const SceneObject* object = bones[bone].object.Get();
    if (!object) return;
    Channel* parts = &channels[bone * Track::PartCount];
    const Quat& rotation = object->LocalRotation();
    parts[Track::Position].held = {object->LocalPosition(), 0};
    parts[Track::Rotation].held = {rotation.x, rotation.y, rotation.z, rotation.w};
    parts[Track::Scale].held = {object->LocalScale(), 0};
}

bool Rig::AreCovered(const Channels& fed) const {
    constexpr float NoRoom = 1e-5f;
    // Without the first check a clip that feeds nothing would count as covered.
    return !fed.empty() &&
           std::ranges::all_of(fed, [this](std::uint32_t index) { return channels[index].room < NoRoom; });
}

void Rig::Add(const Clip& clip, const Channels& fed, float share, float weight) {
    if (!(weight > 0)) return;
    const Motion& motion = clip.GetMotion();
    const float place = Clamp01(share) * static_cast<float>(motion.stepCount);
    // At the very end of 30 steps, `place` is 30; this picks step 29 with `between` at 1, so that
    // row 30 is the last one read.
    const std::size_t step = std::min(static_cast<std::size_t>(place), motion.stepCount - 1);
    const float between = place - static_cast<float>(step);
    const Vec4* from = motion.Row(step);
    const Vec4* to = motion.Row(step + 1);
    for (std::size_t track = 0; track < fed.size(); ++track) {
        const Vec4 sample = from[track] + (to[track] - from[track]) * between;
        // `fed` runs parallel to the clip's tracks, so it must come from `Bind` with this same
        // clip.
        channels[fed[track]].Add(sample, weight, motion.tracks[track].part == Track::Rotation);
    }
}

void Rig::AddHeld(const Channels& fed, float weight) {
    if (!(weight > 0)) return;
    for (const std::uint32_t index : fed) {
        channels[index].Add(channels[index].held, weight, index % Track::PartCount == Track::Rotation);
    }
}

void Rig::NextLayer() {
    // The weight adds up over all layers so far, so this is what they leave together. Rounding may
    // carry it past 1, hence the lower bound.
    for (Channel& channel : channels) channel.room = std::max(1 - channel.weight, 0.f);
}

void Rig::Apply() {
    // Files name parents first. Going backwards, each finds its children marked as moved and need not walk them.
    for (std::size_t bone = bones.size(); bone-- > 0;) {
        Channel* parts = &channels[bone * Track::PartCount];
        Channel &position = parts[Track::Position], &rotation = parts[Track::Rotation], &scale = parts[Track::Scale];
        SceneObject* object = bones[bone].object.Get();
        if (!object) {
            // Nothing will take these sums, so they are cleared here, or they would leak into the
            // next pose. The held values go too, until the bone is found again.
            position = rotation = scale = {};
            continue;
        }
        // A channel without weight needs no `Take`: its sum is empty and its room is still 1.
        if (rotation.weight > 0) {
            const Vec4 mixed = rotation.Take(true);
            const Vec3 place = position.weight > 0 ? Vec3(position.Take(false)) : object->LocalPosition();
            // Samples keep w last, but this constructor wants it first.
            object->SetLocalPose(place, Quat(mixed.w, mixed.x, mixed.y, mixed.z));
        } else if (position.weight > 0) {
            object->SetLocalPosition(position.Take(false));
        }
        if (scale.weight > 0) object->SetLocalScale(scale.Take(false));
    }
}

}  // namespace engine
