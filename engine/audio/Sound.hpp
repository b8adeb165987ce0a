#pragma once

#include <memory>
#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/audio/Samples.hpp"

namespace engine {

class ContentFile;
struct SoundRecipe;

/// A clip of sound, from a ".wav", ".ogg" or ".sound.json" file.
class Sound : public Asset {
public:
    /// Of length 0.
    Sound() = default;
    explicit Sound(Samples made) : takes{std::make_shared<Samples>(std::move(made))} {}

    /// In seconds, at pitch 1.
    float Length() const;
    /// Shared, since the device's thread may still be playing them when the clip goes. A recipe is worked out at
    /// the first call, so a run without a speaker never pays for it; one with several takes gives them in turn.
    const std::shared_ptr<const Samples>& GetSamples() const;

    /// Whether `GetSamples` answers at once. The first call starts a thread for a long recipe, such as music.
    bool IsReady() const;

    void Read(const ContentFile& file);

private:
    std::shared_ptr<const SoundRecipe> recipe;  ///< none for a recording
    mutable std::vector<std::shared_ptr<const Samples>> takes{std::make_shared<Samples>()};
    mutable std::size_t nextTake = 0;
    struct Work;
    mutable std::shared_ptr<Work> work;  ///< on the thread of a long recipe
};

}  // namespace engine
