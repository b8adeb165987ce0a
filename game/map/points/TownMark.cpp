#include "game/map/points/TownMark.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/RegionMap.hpp"

namespace game {

void TownMark::Describe(ClassList<TownMark>& it) {
    FIELDS(region, marker, sign, zone);
    METHODS(Enter);
}

void TownMark::Enter() { ControlMap2D::instance()->EnterTown(region); }

void TownMark::OnFrame() {
    const bool isOpen = region <= RegionMap::GetLastestUnlockedRegionId();
    if (isShownOpen != isOpen) ShowAs(isOpen);
}

void TownMark::ShowAs(bool isOpen) {
    isShownOpen = isOpen;
    marker->SetSpriteName(isOpen ? "marker" : "marker-closed");
    sign->SetSpriteName(isOpen ? "biohazard" : "lock");
    zone->SetAlpha(isOpen ? 1.f : 0.f);
}

}  // namespace game
