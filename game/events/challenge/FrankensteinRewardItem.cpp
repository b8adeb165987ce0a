#include "game/events/challenge/FrankensteinRewardItem.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/popups/GuiHandSkinInfo.hpp"
#include "game/config/events/ConfigLazyEventBossChallengeReward.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/skins/GlovePicture.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void FrankensteinRewardItem::Describe(ClassList<FrankensteinRewardItem>& it) {
    FIELDS(lbScore, goCheck, itemBG, itemBG1, itemBG2, itemIcon, lbNumber, tweenscale);
    METHODS(ClaimReward);
}

bool FrankensteinRewardItem::IsGlove() const {
    return record->RewardId == static_cast<int>(LazyEventRewardEnum::GLOVE);
}

bool FrankensteinRewardItem::IsReached() const { return Profile().lazyEventFrankensteinScore >= record->Score; }

bool FrankensteinRewardItem::IsClaimed() const {
    return ZSystem::instance()->lazyEventController->IsClaimFrankensteinAtRank(record->RankId);
}

void FrankensteinRewardItem::SetData(Row<ConfigLazyEventBossChallengeRewardRecord> reward) {
    record = reward;
    lbScore->SetText(ZUtil::GetStringFormatNum(reward->Score));
    lbNumber->SetText(ZUtil::GetStringFormatNum(reward->Number));
    lbNumber->Object().SetOn(!IsGlove());
    ShowIcon();
    UpdateStatus();
}

void FrankensteinRewardItem::ShowIcon() {
    constexpr float GloveScale = 0.26f, IconScale = 0.6f;
    if (IsGlove()) return ShowGlovePicture(itemIcon, *EventStatics::eventGlove, GloveScale);
    itemIcon->SetSpriteName(
        LazyEventController::GetSpriteNameByRewardId(static_cast<LazyEventRewardEnum>(record->RewardId)));
    itemIcon->NaturalSize();
    itemIcon->Object().SetLocalScale(Vec3(IconScale));
}

void FrankensteinRewardItem::UpdateStatus() {
    constexpr Colour Grey = Colour::FromBytes(150, 150, 150), White;
    for (const Ref<Sprite> frame : {itemBG1, itemBG2}) frame->Object().SetOn(IsGlove());
    goCheck->SetOn(IsClaimed());
    Tint(IsReached() ? White : Grey);

    const bool isDue = IsReached() && !IsClaimed();
    tweenscale->SetOn(isDue);
    if (!isDue) tweenscale->Object().SetLocalScale(Vec3(1));
}

void FrankensteinRewardItem::Tint(const Colour& colour) {
    for (const Ref<Widget> widget : std::initializer_list<Ref<Widget>>{itemBG, itemBG1, itemBG2, lbNumber, itemIcon})
        widget->SetColour(colour);
}

void FrankensteinRewardItem::ClaimReward() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (IsReached() && !IsClaimed()) {
        hub->lazyEventController->SetClaimFrankensteinRewardRank(record->RankId);
        hub->lazyEventController->GiveRewardFrankenstein(record);
        SaveOnDevice(*hub);
        UpdateStatus();
    }
    if (IsGlove()) GuiManager::instance()->guiHandSkinInfo->Show(hub->IsOwnGlove(*EventStatics::eventGlove));
}

}  // namespace game
