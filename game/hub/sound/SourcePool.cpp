#include "game/hub/sound/SourcePool.hpp"

#include "engine/scene/Scenes.hpp"

namespace game {

SourcePool::SourcePool(std::string_view clipPath, Ref<Sound> loaded, Ref<SceneObject> manager)
    : path(clipPath),
      clip(loaded),
      isSustained(path.find("Guns_FlameThrower_Shoot_0001") != std::string::npos),
      parent(manager) {}

Ref<SoundSource> SourcePool::Next() {
    if (nextIndex >= MostSources) nextIndex = 0;
    if (nextIndex < sources.size()) return isSustained ? sources.front() : sources[nextIndex++];

    if (!holder) holder = Scenes::Make(path, parent);
    ++nextIndex;
    const Ref<SoundSource> source = sources.emplace_back(holder->Add<SoundSource>());
    source->sound = clip;
    return source;
}

Ref<SoundSource> SourcePool::Play(float delay, float volume, float pitch) {
    const Ref<SoundSource> source = Next();
    if (isSustained && source->IsPlaying()) return nullptr;
    source->volume = volume;
    source->pitch = pitch;
    source->Play(delay);
    return source;
}

}  // namespace game
