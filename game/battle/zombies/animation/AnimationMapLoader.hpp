#pragma once

#include <string>
#include <vector>

#include "engine/animation/Clip.hpp"
#include "engine/core/At.hpp"
#include "game/Game.hpp"

namespace game {

class AnimationData;
class AnimationStatesLoader;

struct AnimationMapData {
    int id = 0;
    std::string name;  ///< on the zombie's clip player
    Held<Clip> clip;   ///< the family's own copy; a missing file gives one that only keeps time
    WrapMode wrapMode = WrapMode::Default;
    int layer = 0;       ///< that it starts on
    int eventCount = 0;  ///< of the events that `AddClipEvents` has put on the clip
};

/// The clips of one family, which all its zombies share.
class AnimationMapLoader {
public:
    std::vector<AnimationMapData> animData;  ///< a clip's id is its position

    void LoadAllAnimationInFile(const AnimationData& table);
    /// A copy of a clip of the built-in content; none when it is missing.
    static Held<Clip> LoadAnim(std::string_view path);

    int count() const { return static_cast<int>(animData.size()); }
    bool Has(int animID) const { return animID >= 0 && animID < count(); }
    /// In seconds; 0 for an unknown id.
    float GetClipTime(int animID) const { return Has(animID) ? At(animData, animID).clip->Length() : 0; }

    /// Puts on the clips the events by which they call the zombie back: blows, throws, the end of a flinch, the death.
    /// A second call adds none.
    void AddClipEvents(const AnimationStatesLoader& states);
};

}  // namespace game
