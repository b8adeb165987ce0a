#include "game/offers/daily/ItemDailyBonus.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/progress/ConfigDailyBonus.hpp"
#include "game/config/seasons/ConfigConvertGunToReward.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/daily/DailyBonus.hpp"
#include "game/offers/daily/DailyRewardKind.hpp"
#include "game/offers/daily/LoginStreak.hpp"
#include "game/shop/guns/GunModel.hpp"
#include "game/shop/guns/GunPicture.hpp"

namespace game {
namespace {

constexpr float DayIconScale = 0.8f, TodayIconScale = 1.2f;

/// What a gun that is still to be given pays to who has it already; else 0.
int GoldInsteadOf(const DailyBonusConfig& reward) {
    const ZSystem& hub = *ZSystem::instance();
    const int today = LoginStreak{hub.dayFirstGetGift(), hub.countLastDayGift()}.Day();
    const bool isDue = reward.day > today || reward.day == DailyBonus::DueDay();
    if (reward.type != DailyRewardKind::Gun || !isDue || !hub.CheckHaveGun(reward.num)) return 0;
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(reward.num);
    const auto instead = ConfigManager::instance()->configConvertGunToReward()->GetConfigByGunPic(gun->picName);
    return instead && instead->RewardList == "GOLD" ? ParseWhole(instead->AmountList).value_or(0) : 0;
}

}  // namespace

void ItemDailyBonus::Describe(ClassList<ItemDailyBonus>& it) {
    FIELDS(errorNetwork, gunObj, gunImage, icon, day, num, goGot, iconGot, iconGotBg, infoItem);
}

void ItemDailyBonus::_Init(Row<DailyBonusConfig> reward, bool isTaken, bool isToday) {
    Object().SetOn(static_cast<bool>(reward));
    if (!reward) return;
    ShowReward(reward, DayIconScale);
    goGot->SetOn(isToday);
    iconGot->SetOn(isTaken && !isToday);
    iconGotBg->SetOn(isTaken && !isToday);
    if (isToday) SetInfoItem();
}

void ItemDailyBonus::SetInfoItem() { infoItem->ShowReward(config, TodayIconScale); }

void ItemDailyBonus::ShowReward(Row<DailyBonusConfig> reward, float iconScale) {
    config = reward;
    const int goldInstead = GoldInsteadOf(*reward);
    const bool isGun = reward->type == DailyRewardKind::Gun && goldInstead == 0;
    day->SetText(Fill(ZUtil::GetString("DAY {0}"), reward->day));
    icon->Object().SetOn(!isGun);
    gunObj->SetOn(isGun);
    errorNetwork->SetOn(isGun);
    if (isGun) return SetIconGunData();

    num->SetText(ZUtil::GetStringFormatNum(goldInstead > 0 ? goldInstead : reward->num));
    icon->SetSpriteName(goldInstead > 0 ? "pack-gold2" : reward->icon);
    ZUtil::CheckAtlatHaveSprite(icon);
    icon->NaturalSize();
    icon->Object().SetLocalScale({iconScale, iconScale, 1});
}

void ItemDailyBonus::SetIconGunData() {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(config->num);
    num->SetText(gun ? ZUtil::GetString(gun->idName) : "");
    gunImage->Show(config->num);
    if (!gun) return;
    const auto showModel = [this, shown = config] {
        if (shown != config) return;
        gunImage->Show(config->num);
        errorNetwork->SetOn(false);
    };
    FetchGunModel(*gun, On(this, showModel), {});
}

}  // namespace game
