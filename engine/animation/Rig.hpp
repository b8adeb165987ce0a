#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/animation/Clip.hpp"
#include "engine/core/Recycling.hpp"

namespace engine {

class SceneObject;

/// The bones that the clips of one player or animator move, and the mixing of clips into one pose. For the engine.
///
/// A pose is made from the top layer down: `Add` for each clip, `NextLayer` between layers, then `Apply`. Each track
/// has a whole weight of its own to give away, so a clip that names only the arms leaves the legs to those below.
class Rig {
public:
    /// For each track of one clip, the channel that it feeds.
    using Channels = RecycledVector<std::uint32_t>;

    Channels Bind(const Clip& clip, SceneObject& root);
    /// Looks all bones up by name again. Those that are missing are passed over.
    void FindBones(SceneObject& root);

    /// Remembers the pose that the bones have now. It makes up for whatever weight the clips leave over.
    void Hold();

    /// Whether the layers above have taken the whole weight of each of these channels, of which there is at least one.
    bool AreCovered(const Channels& fed) const;
    /// `share` is the place in the clip, 0 to 1. The weights of one layer sum to at most 1.
    void Add(const Clip& clip, const Channels& fed, float share, float weight);
    /// Mixes in the remembered pose in place of a clip.
    void AddHeld(const Channels& fed, float weight);
    void NextLayer();
    /// Writes the mix to the bones and clears it. What no clip fed stays as it is.
    void Apply();

private:
    struct Bone {
        std::string name;
        Ref<SceneObject> object;
    };
    /// One part of one bone's place.
    struct Channel {
        Vec4 sum;
        Vec4 held;
        float weight = 0;  ///< given away so far
        float room = 1;    ///< what the layers above have left

        void Add(const Vec4& sample, float layerShare, bool isRotation);
        Vec4 Take(bool isRotation);
    };

    void Find(std::size_t bone, SceneObject& root);
    void Hold(std::size_t bone);

    std::vector<Bone> bones;
    std::vector<Channel> channels;  ///< `Track::PartCount` for each bone
};

}  // namespace engine
