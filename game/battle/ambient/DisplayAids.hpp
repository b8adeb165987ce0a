#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/assets/Image.hpp"
#include "engine/scene/Component.hpp"
#include "engine/ui/Atlas.hpp"
#include "game/Game.hpp"

namespace game {

/// Gives its scene the light map that the region's mission names. Nothing carries it.
class MultiLightmapData : public Component {
public:
    std::vector<Held<Image>> m_Lightmaps;

    /// Changes nothing for an id without a light map.
    void SetDataLightMap(int id) const;

    static void Describe(ClassList<MultiLightmapData>& it);

private:
    void OnCreate() override;
};

/// Moves what its object draws to a named sorting layer, and back. Nothing carries it.
class SortingLayerName : public Component {
public:
    std::string name;

    /// Only the first call counts.
    void Init();
    void SetLastSort();

    static void Describe(ClassList<SortingLayerName>& it);

private:
    std::optional<std::string> lastSort;  ///< the layer from before `Init`
};

/// While it is on, the picture of the camera on its object is smeared from the centre outward. Nothing carries it.
class RadialBlurFilter : public Component {
public:
    // The smear grows with both.
    float SampleDist = 1;
    float SampleStrength = 2.2f;

    static void Describe(ClassList<RadialBlurFilter>& it);

private:
    void OnLateFrame() override;
    void OnDisable() override;
};

/// Keeps atlases loaded. Nothing carries it.
class AutoCheckSpriteAtlat : public Component {
public:
    Held<Atlas> newAtlat1, newAtlat2, newAtlat3, newAtlat4, newAtlat5, newAtlat6;

    static void Describe(ClassList<AutoCheckSpriteAtlat>& it);
};

// Each only marks its object, for whoever looks through a scene.

class Explorer : public Component {
public:
    static void Describe(ClassList<Explorer>&) {}
};

/// Nothing carries it.
class DebugPoint : public Component {
public:
    static void Describe(ClassList<DebugPoint>&) {}
};

}  // namespace game
