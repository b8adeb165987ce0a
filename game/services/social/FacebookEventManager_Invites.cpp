#include "game/framework/ZUtil.hpp"
#include "game/hub/TextIds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/screens/GuiFreeGoldFB.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/services/social/GuiFBEvent.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {

void FacebookEventManager::OpenAppRequest(bool autoLogin) {
    const bool needsFriends = !FacebookManager::IsLoggedIn();
    PassLoginGate(autoLogin, On(this, [this, needsFriends] {
                      FacebookManager::OpenAppRequest();
                      if (!needsFriends) return;
                      facebookManager.GetFriendList();
                      GuiFBEvent::ShowFriendList(false);
                  }));
}

void FacebookEventManager::GetGoldInvitedFB() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const int gold = hub->isFirstInvited() ? 0 : ZSystem::receiveGoldInvited;
    const int cash = hub->isFirstInvited() ? ZSystem::receivCashInvited : 0;
    hub->SetIsReceiveGoldInvited(true);
    hub->SetIsFirstInvited(true);
    if (gold > 0) hub->AddPayMoney(gold);
    if (cash > 0) hub->AddGameMoney(cash);
    hub->SaveGame();

    const Ref<GuiFreeGoldFB> dialog = hub->sr_GuiFreeGoldFB;
    if (!dialog) return;
    dialog->ShowIconInviteFB(false);
    dialog->Show(false, true, NoticeTitle(), ZUtil::GetString(TextId::RecallGift), gold, cash, false);
}

}  // namespace game
