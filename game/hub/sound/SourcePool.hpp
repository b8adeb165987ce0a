#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/audio/SoundSource.hpp"
#include "engine/core/Recycling.hpp"
#include "game/Game.hpp"

namespace game {

/// A clip and the few sources that play it in turn, so that a machine gun never makes more than `MostSources`.
class SourcePool {
public:
    static constexpr std::size_t MostSources = 5;

    /// Its sources will stand on a child of `manager` that is named after the path.
    SourcePool(std::string_view clipPath, Ref<Sound> loaded, Ref<SceneObject> manager);

    const Held<Sound>& Clip() const { return clip; }

    /// The source whose turn it is, with the clip, as it stands: it may still be playing.
    Ref<SoundSource> Next();
    /// Plays on the next source, after `delay` seconds. None when the clip is one that is left to play to its end.
    Ref<SoundSource> Play(float delay, float volume, float pitch);
    /// Leaves a source to whoever holds it; another is made when its turn comes.
    void TakeOut(Ref<SoundSource> source) { std::erase(sources, source); }

private:
    /// Of the volume, for a copy that begins after `delay` seconds. Copies that begin in one frame add up in step, so
    /// that five would be as loud as 25 that don't; with these shares they are as loud as five.
    float ShareOfNext(float delay);

    Held<Sound> clip;
    bool isSustained;  ///< a long sound that is asked for with every shot
    Ref<SceneObject> holder;
    RecycledVector<Ref<SoundSource>> sources;
    std::size_t nextIndex = 0;
    std::int64_t frameOfLast = 0;  ///< in which the last copy begins
    float begunTogether = 0;       ///< how many begin in that frame
};

}  // namespace game
