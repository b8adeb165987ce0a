#include "game/shop/guns/FullyUpgradeGun.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/seasons/MapIcon.hpp"
#include "game/tutorial/HighlightNode.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"

namespace game {
namespace {

constexpr Vec3 SpecOpsFrameSize{140, 160, 0};

}  // namespace

void FullyUpgradeGun::Describe(ClassList<FullyUpgradeGun>& it) {
    FIELDS(goTalk, goGun, lbTextBtn);
    METHODS(OnDialogClick);
}

void FullyUpgradeGun::Show() {
    Object().SetOn(true);
    Enter(State::Talk);
}

void FullyUpgradeGun::Enter(State next) {
    state = next;
    goTalk->SetOn(state == State::Talk);
    goGun->SetOn(state == State::Gun);
    lbTextBtn->SetText(state == State::Talk ? "Get it FOR FREE" : "EQUIP NOW");
}

void FullyUpgradeGun::OnDialogClick() {
    if (state == State::Talk) return Enter(State::Gun);
    Object().SetOn(false);
    ZSystem::instance()->EquipedItems(FirstSlot, GunInfos::MP5);
    const Ref<RegionMap> map = RegionMap::instance();
    if (const Ref<MapIcon> icon = map ? map->GetIcon(RegionMissionType::Special) : nullptr)
        GuiManager::instance()->highlightNode()->Show(icon->Object(), SpecOpsFrameSize,
                                                      HighlightNode::HighlightDirection::Bottom, "Select Spec Ops");
    PopupController::Instance()->Pop();
}

}  // namespace game
