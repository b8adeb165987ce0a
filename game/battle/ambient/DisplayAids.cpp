#include "game/battle/ambient/DisplayAids.hpp"

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Drawable.hpp"
#include "engine/drawing/SceneLook.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegionMission.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"

namespace game {

void MultiLightmapData::Describe(ClassList<MultiLightmapData>& it) { FIELDS(m_Lightmaps); }

void MultiLightmapData::OnCreate() {
    const Region* region = ZSystem::instance()->regionManager().curRegion.get();
    if (!region) return;
    const Row<RegionMissionConfig> mission = ConfigManager::instance()->configRegionMission()->GetConfigById(
        region->RegionId(), region->curMissionId, region->curMissionType);
    if (mission) SetDataLightMap(mission->lightMapId);
}

void MultiLightmapData::SetDataLightMap(int id) const {
    if (id < 0 || id >= std::ssize(m_Lightmaps)) return;
    if (const Held<Image>& map = At(m_Lightmaps, id)) SceneLook::Current()->lightMaps = {map};
}

void SortingLayerName::Describe(ClassList<SortingLayerName>& it) {
    FIELDS(name);
    METHODS(Init, SetLastSort);
}

void SortingLayerName::Init() {
    if (!lastSort) lastSort = std::exchange(Get<Drawable>()->sortLayer, name);
}

void SortingLayerName::SetLastSort() { Get<Drawable>()->sortLayer = lastSort.value_or(""); }

void RadialBlurFilter::Describe(ClassList<RadialBlurFilter>& it) { FIELDS(SampleDist, SampleStrength); }

void RadialBlurFilter::OnLateFrame() {
    constexpr float SmearPerUnit = 0.04f;
    Get<Camera>()->filters.blur = SampleDist * SampleStrength * SmearPerUnit;
}

void RadialBlurFilter::OnDisable() {
    if (const Ref<Camera> camera = Get<Camera>()) camera->filters.blur = 0;
}

void AutoCheckSpriteAtlat::Describe(ClassList<AutoCheckSpriteAtlat>& it) {
    FIELDS(newAtlat1, newAtlat2, newAtlat3, newAtlat4, newAtlat5, newAtlat6);
}

}  // namespace game
