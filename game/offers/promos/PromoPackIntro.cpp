#include "game/offers/promos/PromoPackIntro.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/promos/TextIds.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ManualScale.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {

void PromoPackIntro::Describe(ClassList<PromoPackIntro>& it) {
    FIELDS(MainText, ppi_Content);
    METHODS(Close_OnClick, Packages_OnClick);
}

void PromoPackIntro::Show() {
    if (GuiManager::instance()->manualScale->isScale) ComputeUI34();
    MainText->SetText(
        ZUtil::ParseString(TextId::StarterPackIntro, ZUtil::GetString("STARTER PACK"), ZUtil::GetString("PACKAGES")));
    ZSystem::instance()->SaveChange();
    Object().SetOn(true);
}

void PromoPackIntro::ComputeUI34() { ppi_Content->SetLocalScale(0.85f); }

void PromoPackIntro::Hide() {
    ReleasePopupQueue();
    Object().SetOn(false);
}

void PromoPackIntro::Packages_OnClick() {
    Hide();
    ControlMap2D::instance()->OpenStore();
}

}  // namespace game
