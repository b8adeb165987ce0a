#pragma once

#include <memory>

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
    explicit Sound(Samples made) : samples(std::make_shared<Samples>(std::move(made))) {}

    /// In seconds, at pitch 1.
    float Length() const;
    /// Shared, since the device's thread may still be playing them when the clip goes. A recipe is worked out at
    /// the first call, so a run without a speaker never pays for it.
    const std::shared_ptr<const Samples>& GetSamples() const;

    void Read(const ContentFile& file);

private:
    std::shared_ptr<const SoundRecipe> recipe;  ///< none for a recording
    mutable std::shared_ptr<const Samples> samples = std::make_shared<Samples>();
};

}  // namespace engine
