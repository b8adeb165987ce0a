#pragma once

#include <memory>

#include "engine/assets/Asset.hpp"
#include "engine/audio/Samples.hpp"

namespace engine {

class ContentFile;

/// A clip of sound, from a ".wav", ".ogg" or ".sound.json" file.
class Sound : public Asset {
public:
    /// Of length 0.
    Sound() = default;
    explicit Sound(Samples made) : samples(std::make_shared<Samples>(std::move(made))) {}

    /// In seconds, at pitch 1.
    float Length() const { return static_cast<float>(samples->Seconds()); }
    /// Shared, since the device's thread may still be playing them when the clip goes.
    const std::shared_ptr<const Samples>& GetSamples() const { return samples; }

    void Read(const ContentFile& file);

private:
    std::shared_ptr<const Samples> samples = std::make_shared<Samples>();
};

}  // namespace engine
