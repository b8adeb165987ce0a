#pragma once

#include <array>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Layer.hpp"

namespace engine {

class ContentFile;

/// Which layers meet, in collisions and in triggers; casts go by their masks alone. All do, but for the pairs that a
/// ".layers.json" file lists as "apart".
class LayerTable : public Asset {
public:
    /// The table that physics goes by.
    static constexpr const char* Path = "Physics/Layers";

    bool Meet(int one, int other) const { return !(apart.at(static_cast<std::size_t>(one)) & Layer::Mask(other)); }

    void Read(const ContentFile& file);

private:
    std::array<LayerMask, Layer::Count> apart{};
};

}  // namespace engine
