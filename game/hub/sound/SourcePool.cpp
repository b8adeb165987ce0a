#include "game/hub/sound/SourcePool.hpp"

#include <algorithm>
#include <cmath>

#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"

namespace game {
namespace {

/// The volume of one more that begins now. Copies of a clip that begin in one frame add up in step, so that five would
/// be as loud as 25 that don't; with these shares they are as loud as five.
float ShareOfOneMore(const RecycledVector<Ref<SoundSource>>& sources) {
    const auto begun = static_cast<float>(std::ranges::count_if(
        sources, [](const Ref<SoundSource> source) { return source->IsPlaying() && source->Time() == 0; }));
    return std::sqrt(begun + 1) - std::sqrt(begun);
}

}  // namespace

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
    source->volume = volume * ShareOfOneMore(sources);
    source->pitch = pitch;
    source->Play(delay);
    return source;
}

}  // namespace game
