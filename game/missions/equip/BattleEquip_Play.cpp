#include "engine/assets/Preferences.hpp"
#include "engine/core/Clock.hpp"
#include "game/battle/scene/AutoPlay.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/guns/ConfigUpgradeWeapon.hpp"
#include "game/loading/StartBattleNotification.hpp"
#include "game/missions/BattleStartCounters.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/equip/EnterBattleWarning.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/online/bundles/EventBundles.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/services/social/SocialCaptureManager.hpp"

namespace game {
namespace {

/// 0 for an empty slot, and for a gun without a record.
float PowerOfGun(int gunId) {
    const Row<UpgradeWeaponRecord> gun = ConfigManager::instance()->configUpgradeItem()->GetConfigById(gunId);
    return gun ? ConfigUpgradeWeapon::GetWeaponPower(*gun) : 0;
}

/// The count of the day starts again only after a whole day without an endless battle.
void CountEndlessBattle(ZSystem& hub) {
    const Date now = Clock::Local();
    const bool isNewDay = hub.battleEndlessPlayedPerDay < 1 || (now - hub.battleEndlessLasttime).TotalDays() > 1;
    hub.battleEndlessPlayedPerDay = isNewDay ? 1 : Add(hub.battleEndlessPlayedPerDay, 1);
    hub.battleEndlessLasttime = now;
    Preferences::Set("PlayEndlessPerDayCounter", hub.battleEndlessPlayedPerDay);
    Preferences::Set("LasttimePlayEndless", ToText(now.steps));

    using enum BoostItems;
    for (const BoostItems boost : {NeverReload, NeverRepair, NoLimitBullet, DoubleGold})
        hub.boostMonitor.NoteUse(boost, "A0", hub.GetRemainBoostItemValue(boost));
    hub.endlessRebornPerMatchCounter = 1;
    hub.IncreaseTrackingTotalEndlessPlayedCounter(1);
}

}  // namespace

void BattleEquip::OnPlayClick() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const bool isPowerChecked = hub->missiontype == MissionType::Normal && !hub->autoPlay().isAutoProcessMission;
    if (isPowerChecked && !HaveEnoughPowerForBattle()) return battleWarning->Show(GunInSlot(FirstSlot));
    if (DownloadManager::Instance()->IsDownloadBundle(EventBundles::NameForPlayer(*hub)))
        return battleWarning->ShowWarningDownload();
    EnterBattle();
}

bool BattleEquip::HaveEnoughPowerForBattle() {
    const Row<BattleConfig> battle =
        ZSystem::GetMainMissionBattleConfigById(ZSystem::instance()->GetCurMissionSelect().battleInfoID);
    return !battle || PowerOfGun(GunInSlot(FirstSlot)) >= PowerOfGun(battle->suggestGun);
}

void BattleEquip::EnterBattle() {
    ZSystem& hub = *ZSystem::instance();
    hub.Get<StartBattleNotification>()->ShowMe();
    if (hub.missiontype == MissionType::Endless) CountEndlessBattle(hub);
    if (hub.missiontype == MissionType::Normal) hub.IncreaseTrackingTotalMainMissionPlayedCounter(1);
    CountBoostsForMainQuests();
    CountBattleStartForDailyQuests();
    hub.isHoldPauseButton = false;
    TrackingManager::ResetTrackingVariable();
    SocialCaptureManager::ReInit();
}

}  // namespace game
