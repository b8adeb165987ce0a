#include "game/hub/sound/SourcePool.hpp"

#include <cmath>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"

namespace game {

SourcePool::SourcePool(std::string_view clipPath, Ref<Sound> loaded, Ref<SceneObject> manager)
    : clip(loaded),
      isSustained(Contains(clipPath, "Guns_FlameThrower_Shoot_0001")),
      holder(Scenes::Make(std::string(clipPath), manager)) {}

Ref<SoundSource> SourcePool::Next() {
    if (nextIndex >= MostSources) nextIndex = 0;
    if (nextIndex < sources.size()) return isSustained ? sources.front() : sources[nextIndex++];

    ++nextIndex;
    const Ref<SoundSource> source = sources.emplace_back(holder->Add<SoundSource>());
    source->sound = clip;
    return source;
}

Ref<SoundSource> SourcePool::Play(float delay, float volume, float pitch) {
    const Ref<SoundSource> source = Next();
    if (isSustained && source->IsPlaying()) return nullptr;
    source->volume = volume * ShareOfNext(delay);
    source->pitch = pitch;
    source->Play(delay);
    return source;
}

float SourcePool::ShareOfNext(float delay) {
    const std::int64_t frame = Clock::FrameNumber() + Nearest<std::int64_t>(delay / Clock::FrameLength);
    if (std::exchange(frameOfLast, frame) != frame) begunTogether = 0;
    const float before = std::sqrt(begunTogether++);
    return std::sqrt(begunTogether) - before;
}

}  // namespace game
