#include "game/offers/DailyBonusGuiController.hpp"

#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyBonusGui.hpp"
#include "game/profile/UserData.hpp"

namespace game {

Ref<SceneObject> DailyBonusGuiController::Init() {
    dailyBonusGui = MakeScreen<DailyBonusGui>();
    return GuiController::Init();
}

void DailyBonusGuiController::Show(const Values& params) {
    if (params.at(0).As<bool>()) return dailyBonusGui->ShowViewOnly();
    dailyBonusGui->ShowMe(realDateTime);
    ProcessGetGoldFacebook();
}

void DailyBonusGuiController::Hide(const Values& /*params*/) {
    if (guiObject->IsOn()) dailyBonusGui->HideMe();
}

void DailyBonusGuiController::Reset(const Values& /*params*/) {
    dayGetRealTime = 0;
    isConnectingSV = false;
}

void DailyBonusGuiController::ProcessGetGoldFacebook() const {
    const int today = ZUtil::GetNumberOfDayFromMilestoneServer(realDateTime);
    if (today <= 0) return;
    UserData& profile = *ZSystem::instance()->userData;
    if (profile.dayGetFreeFB != 0 && profile.dayGetFreeFB < today) {
        profile.isReceiveGoldInvited = false;
        profile.numPeopleInvited = 0;
    }
    profile.dayGetFreeFB = std::max(profile.dayGetFreeFB, today);
    ZSystem::instance()->ShowIconFacebookAndGoogle();
}

}  // namespace game
