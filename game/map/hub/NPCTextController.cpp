#include "game/map/hub/NPCTextController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr std::array textIDs{5555, 5567, 5568, 5569, 5570, 5571, 5572, 5573};

/// From `least` to below `limit`.
int DrawFromRange(int least, int limit) { return least + Random::Shared().Below(limit - least); }

const std::string& GuideText(int position) { return ZUtil::GetString(textIDs.at(static_cast<std::size_t>(position))); }

}  // namespace

void NPCTextController::Describe(ClassList<NPCTextController>& it) {
    FIELDS(uiLabel);
    METHODS(NPC_OnClick);
}

void NPCTextController::OnCreate() { *countStep = DrawFromRange(STEP_MIN, STEP_MAX); }

void NPCTextController::OnEnable() {
    const int visits = Profile().countClickAR;
    if (visits < BEGIN_RANDOM_TEXTID) return uiLabel->SetText(GuideText(std::max(visits, 0)));
    if (*countStep > 0) {
        --*countStep;
        return NPC_OnClick();
    }
    *countStep = DrawFromRange(STEP_MIN, STEP_MAX);
    uiLabel->SetText(GuideText(DrawFromRange(BEGIN_RANDOM_TEXTID, std::ssize(textIDs))));
}

void NPCTextController::NPC_OnClick() {
    Object().SetOn(false);
    int& visits = Profile().countClickAR;
    visits = Add(visits, 1);
    ControlMap2D::instance()->OpenARMission();
}

}  // namespace game
