#include "game/screens/RemindLoginFB.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/screens/TextIds.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

constexpr int SessionOfTheDay = 1;  ///< they count from 0

constexpr int TitleSize = 40, VietnameseTitleSize = 30;

}  // namespace

void RemindLoginFB::Describe(ClassList<RemindLoginFB>& it) {
    FIELDS(LabelTittle, LabelDesc1, LabelDesc2, popup, npcGirl);
    METHODS(OnBtnYes, OnBtnNo);
}

bool RemindLoginFB::IsShowRemindFB() {
    const ZSystem& hub = *ZSystem::instance();
    const bool isDue = !FacebookManager::IsLoggedIn() && hub.level() >= ZDefine::LEVEL_UNLOCK_POPUP_REMINDFB &&
                       ZSystem::HasInternetStatus() &&
                       hub.popupRequestLoginFacebookTimelifeCounter <= ZDefine::MAXIMUM_ASKING_POPUP_REMINDFB &&
                       hub.sessionPlayingGamePerDay == SessionOfTheDay;
    if (isDue) hub.userData->timePopupRemindFB = Clock::Local().steps;
    return isDue;
}

void RemindLoginFB::Show() {
    ZSystem& hub = *ZSystem::instance();
    ++hub.popupRequestLoginFacebookTimelifeCounter;
    SaveOnDevice(hub);

    const bool isVietnamese = hub.langUseByCountry() == Country_Use_Lang::VN;
    LabelTittle->SetFontSize(isVietnamese ? VietnameseTitleSize : TitleSize);
    LabelTittle->SetText(Upper(ZUtil::GetString(TextId::LoginReminderTitle)));
    LabelDesc1->SetText(ZUtil::GetString(TextId::LoginReminderFriends));
    LabelDesc2->SetText(ZUtil::GetString(TextId::LoginReminderGold));
    Object().SetOn(true);
}

void RemindLoginFB::hide() {
    Object().SetOn(false);
    ReleasePopupQueue();
}

void RemindLoginFB::OnBtnYes() {
    if (!FacebookManager::IsLoggedIn()) ZSystem::instance()->facebookEventManager->CallQuickLogin();
    hide();
}

}  // namespace game
