#include "game/services/social/FriendItemEvent.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/DragHandle.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/FacebookFriendList.hpp"
#include "game/services/social/FriendItem.hpp"
#include "game/services/social/TextIds.hpp"
#include "game/ui/TextIds.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::size_t MostWithoutScrolling = 5;

FacebookManager& Network() { return ZSystem::instance()->facebookEventManager->facebookManager; }

bool WasInvited(const FBUserInfo& info) {
    return IsAmong(ZUtil::ParseUniqueIdFromAvatarUrlFB(info.fbAvatarUrl), ZSystem::instance()->listToInviteByUniqueId);
}

}  // namespace

void FriendItemEvent::Describe(ClassList<FriendItemEvent>& it) {
    FIELDS(MyPanel, TaskGrid, templateItem, buttonInvite, emptyWarning);
    METHODS(OnBtnInviteClick, OnBtnLoginFBClick);
}

void FriendItemEvent::Init(FriendlistSubTab tab, const FBUserList& list) {
    curTab = tab;
    const bool isInvitable = tab == FriendlistSubTab::InvitableFriends;
    if (!isCached && !list.flist.empty()) MakeCells(list);

    const bool isLoggedIn = FacebookManager::IsLoggedIn();
    const int warning = isInvitable ? TextId::LogInToInvite : TextId::LogInToSeeFriends;
    emptyWarning->Object().SetOn(true);
    emptyWarning->SetText(isLoggedIn ? "" : ZUtil::GetString(warning));
    if (isInvitable) {
        buttonInvite->SetOn(false);
    } else {
        buttonInvite->Object().SetOn(!isLoggedIn);
    }
    Show();
}

void FriendItemEvent::MakeCells(const FBUserList& list) {
    for (const Ref<FriendItem> old : listFriendItem) old->Object().DestroyNow();
    listFriendItem.clear();
    for (int index = 0; const FBUserInfo& info : list.flist) {
        const int place = index++;
        if (curTab == FriendlistSubTab::InvitableFriends && WasInvited(info)) continue;
        const Ref<SceneObject> cell = Scenes::Copy(templateItem, TaskGrid->Object());
        cell->name = "Friend" + ToText(place + 1);
        if (curTab == FriendlistSubTab::MyFriends && list.flist.size() <= MostWithoutScrolling)
            cell->Get<DragHandle>()->SetOn(false);
        listFriendItem.push_back(cell->Get<FriendItem>());
        listFriendItem.back()->Init(info, curTab, place);
    }
    isCached = true;
}

void FriendItemEvent::HideNotes() {
    buttonInvite->Object().SetOn(false);
    emptyWarning->Object().SetOn(false);
}

void FriendItemEvent::Show() {
    for (const Ref<FriendItem> item : listFriendItem) item->Show();
    TaskGrid->LayOut();
    MyPanel->Reset();
}

void FriendItemEvent::OnFixedStep() {
    if (curTab == FriendlistSubTab::InvitableFriends) buttonInvite->SetOn(!Network().listToInvite.empty());
}

void FriendItemEvent::RefreshListInvitable() {
    for (const std::string& name : Network().listNameToInvite) {
        const auto invited =
            std::ranges::find(listFriendItem, name, [](Ref<FriendItem> item) { return item->Object().name; });
        if (invited == listFriendItem.end()) continue;
        (*invited)->Object().DestroyNow();
        listFriendItem.erase(invited);
    }
    TaskGrid->LayOut();
    MyPanel->Reset();
}

void FriendItemEvent::OnBtnInviteClick() {
    if (!ZSystem::instance()->isNetworkAvailable()) {
        return ZMessageBox::instance()->Show(ZMessageType::OKBtnOnly, "", ZUtil::GetString(TextId::NoNetwork),
                                             ZMessageBox::Closing());
    }
    const auto player = Services::Get<Social>().CurrentToken();
    Network().DoAppRequest(player ? player->userId : "", Network().listToInvite);
}

void FriendItemEvent::OnBtnLoginFBClick() {
    ZSystem::instance()->ExecuteFunctionWithNetworkStatus(On(this, [this] {
        isCached = false;
        ZSystem::instance()->FBGetFriendClick();
    }));
}

}  // namespace game
