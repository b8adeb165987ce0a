#include "game/screens/GuiFreeGoldFB.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/ui/QueuedScreens.hpp"

namespace game {
namespace {

constexpr Vec3 PlaceOfGoldBesideCash{150, 30, 0};
constexpr Vec3 PlaceOfCashBesideGold{-55, 30, 0};
constexpr Vec3 EdgeOn{0, 90, 0};

void ShowReward(SceneObject& reward, bool isShown, const Vec3& place) {
    reward.SetOn(isShown);
    reward.SetLocalPosition(place);
}

void ShowIcon(Ref<SceneObject> icon, bool isShown) {
    if (!icon) return;
    icon->SetOn(isShown);
    icon->SetLocalEuler(isShown ? Vec3() : EdgeOn);
}

}  // namespace

void GuiFreeGoldFB::Describe(ClassList<GuiFreeGoldFB>& it) {
    FIELDS(GroupYesNo, GroupYesOnly, LabelTittle, LabelDesc, LabelNumGold, LabelNumCash, GoldReward, CashReward,
           iconLikeFB, iconInviteFB, iconAchivement, iconActivities, iconNotifications);
    METHODS(OnBtnYes, OnBtnNo, OnBtnYesOnly);
}

void GuiFreeGoldFB::Show(bool isMesgYesNo, bool isLikeFB, std::string_view s_Title, std::string_view s_Desc,
                         int NumOfGold, int NumOfCash, bool GiveGift) {
    GroupYesNo->SetOn(isMesgYesNo);
    GroupYesOnly->SetOn(!isMesgYesNo);
    Object().SetOn(true);

    m_isLikeFB = isLikeFB;
    GiveGiftWhenPressOK = GiveGift;
    Gold = GiveGift ? NumOfGold : 0;
    Cash = GiveGift ? NumOfCash : 0;

    LabelTittle->SetText(Upper(s_Title));
    LabelDesc->SetText(s_Desc);
    ShowRewards(NumOfGold, NumOfCash);
}

void GuiFreeGoldFB::ShowRewards(int gold, int cash) {
    LabelNumGold->SetText(ToText(gold));
    LabelNumCash->SetText(ZUtil::GetStringFormatNum(cash));
    const bool isOne = (gold != 0) != (cash != 0);
    ShowReward(*GoldReward, !m_isLikeFB && (!isOne || gold != 0), isOne ? Vec3() : PlaceOfGoldBesideCash);
    ShowReward(*CashReward, !m_isLikeFB && (!isOne || cash != 0), isOne ? Vec3() : PlaceOfCashBesideGold);
}

void GuiFreeGoldFB::Hide() {
    Object().SetOn(false);
    ReleasePopupQueue();
}

void GuiFreeGoldFB::OnBtnYes() {
    Hide();
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<FacebookEventManager> network = hub->facebookEventManager;
    if (!network) return;
    if (!m_isLikeFB) return network->AddFriend(true);
    if (hub->isReceiveGoldLiked()) return;
    isChecking = true;
    network->OpenFanpage(true);
}

void GuiFreeGoldFB::OnBtnYesOnly() {
    if (GiveGiftWhenPressOK) PayGift();
    Hide();
}

void GuiFreeGoldFB::PayGift() {
    // A second touch must find nothing left to pay.
    GiveGiftWhenPressOK = isRewardsFromRecallNotification = false;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (Cash > 0) hub->AddGameMoney(Cash);
    if (Gold > 0) hub->AddPayMoney(Gold);
    hub->SaveChange();
}

void GuiFreeGoldFB::ShowIconLikedFB(bool isShow) { ShowIcon(iconLikeFB, isShow); }

void GuiFreeGoldFB::ShowIconInviteFB(bool isShow) { ShowIcon(iconInviteFB, isShow); }

void GuiFreeGoldFB::ShowIconAchivement(bool isShow) { ShowIcon(iconAchivement, isShow); }

void GuiFreeGoldFB::ShowIconActivities(bool /*isShow*/) { ShowIcon(iconActivities, false); }

void GuiFreeGoldFB::ShowIconNotifications(bool /*isShow*/) { ShowIcon(iconNotifications, false); }

}  // namespace game
