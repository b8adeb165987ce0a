#include "game/ui/PopupHolds.hpp"

#include <algorithm>

#include "engine/scene/Scenes.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/region/DailyMissionIntro.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/screens/ShowAdAtLose.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

/// Why a popup waits. Each reason is asked anew, so that none outlives what it stands for.
struct PopupHold {
    bool (*isOn)();
    bool isForMapsOnly = false;  ///< popups for anywhere come all the same
};

template <ScreenId Screen>
bool IsUp() {
    return GuiManager::instance()->IsScreenActive(Screen);
}

bool IsBattleRefused() {
    const Ref<RegionMap> map = RegionMap::instance();
    return map && map->battleRequireWarning->Object().IsActive();
}

constexpr PopupHold Holds[] = {
    {IsBattleRefused, true},
    {[] { return *DailyMissionIntro::isShow; }, true},
    {TutorialManager::IsShowPopup},
    {[] { return !ControlMap2D::IsTapAllowed(); }},
    {ControlMap2D::waitForPopupLoadData},
    {[] { return GuiManager::instance()->lockAllControl->IsActive(); }},
    {IsUp<ScreenId::highlightNode>},
    {IsUp<ScreenId::lootBoxOpeningUI>},
    {[] { return ZMessageBox::instance()->isMessageBoxShowing; }},
    {[] { return ZSystem::instance()->showingLevelUpUI; }},
    {[] { return *DialogNotEnough::isOpen; }},
    {[] { return static_cast<bool>(Scenes::First<ShowAdAtLose>()); }},
    {[] { return PopupController::OpenPopup() != POPUP_NAME::UNKNOWN; }},
};

}  // namespace

bool MayPopupOpen(DISPLAY_TYPE place) {
    const bool isForMap = place != DISPLAY_TYPE::ANYWHERE;
    return PopupController::IsPlayerAt(place) && std::ranges::none_of(Holds, [isForMap](const PopupHold& hold) {
               return (isForMap || !hold.isForMapsOnly) && hold.isOn();
           });
}

}  // namespace game
