#include "game/quests/DailyQuestManager.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigDailyQuest.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/TaskData.hpp"
#include "game/quests/TaskText.hpp"
#include "game/quests/ZNofitication.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr std::pair<DailyQuestDifficulty, int> DailyQuestPerDifficulty[] = {{DailyQuestDifficulty::DEFAULT, 3},
                                                                            {DailyQuestDifficulty::EASY, 2},
                                                                            {DailyQuestDifficulty::NORMAL, 2},
                                                                            {DailyQuestDifficulty::HARD, 1}};

/// The positions of different rows, by weight, or of fewer when the table has no more that a roll can land on.
std::vector<int> DrawRows(const ConfigDailyQuest& pool, int wanted) {
    std::vector<int> drawn;
    const int count = std::min(wanted, pool.CountAvailableQuest());
    while (std::ssize(drawn) < count) {
        int position = 0;
        do position = pool.PositionFor(Random::Shared().Between(1, pool.HighestRoll)).value_or(position);
        while (std::ranges::count(drawn, position) != 0);
        drawn.push_back(position);
    }
    return drawn;
}

std::deque<DailyQuestData> DrawQuests(const UserData& profile) {
    std::deque<DailyQuestData> quests;
    const auto tables = ConfigManager::instance()->configDailyQuest();
    for (const auto& [difficulty, wanted] : DailyQuestPerDifficulty) {
        const Row<ConfigDailyQuest> pool = tables[static_cast<std::size_t>(difficulty)];
        if (!pool) continue;
        for (const int position : DrawRows(*pool, wanted))
            if (const auto quest = createDailyQuestData(profile, difficulty, position)) quests.push_back(*quest);
    }
    std::ranges::stable_sort(quests, {}, &DailyQuestData::questType);
    return quests;
}

void CloseQuestScreen() { GuiManager::instance()->guiQuest()->Hide(false); }

}  // namespace

const DailyQuestManager::Actions DailyQuestManager::ActionDictionary = [] {
    using enum DailyQuestType;
    using enum DailyQuestAction;
    return Actions{
        {EnterBattleWithSomeBullets, ENTER_ANY_MISSION_SKIP_ACCEPT},
        {RepairArmor, ENTER_ANY_MISSION_SKIP_ACCEPT},
        {UseBoostDamage, ENTER_ANY_MISSION_SKIP_ACCEPT},
        {UseBoostFirerate, ENTER_ANY_MISSION_SKIP_ACCEPT},
        {UseBoostX2Money, ENTER_ANY_MISSION_SKIP_ACCEPT},
        {UseBoostX2Critical, ENTER_ANY_MISSION_SKIP_ACCEPT},
        {BuyBulletInBattle, ENTER_ANY_MISSION},
        {KillZombieNoHeadshot, ENTER_ANY_MISSION},
        {KillZombieLeg, ENTER_ANY_MISSION},
        {KillZombieArm, ENTER_ANY_MISSION},
        {NoShootBeforeRage, ENTER_ANY_MISSION},
        {NoShootWhileRage, ENTER_ANY_MISSION},
        {Recommend, ENTER_ANY_MISSION},
        {Critical, ENTER_ANY_MISSION},
        {BurstZombie, ENTER_ANY_MISSION},
        {FreezeZombie, ENTER_ANY_MISSION},
        {Multikill, ENTER_ANY_MISSION},
        {ContinuousWin, ENTER_ANY_MISSION},
        {NotLostHealth, ENTER_ANY_MISSION},
        {MultiHeadshot, ENTER_ANY_MISSION},
        {NotBuyBullet, ENTER_ANY_MISSION},
        {Megakill, ENTER_ANY_MISSION},
        {WinBattle, ENTER_ANY_MISSION},
        {UseGrenade, ENTER_ANY_MISSION},
        {RestoreHealth, ENTER_ANY_MISSION},
        {RestoreLife, ENTER_ANY_MISSION},
        {WinWithoutHeadshot, ENTER_ANY_MISSION},
        {KillZombies, ENTER_ANY_MISSION},
        {Headshot, ENTER_ANY_MISSION},
        {WinEasy, ENTER_EASY_MISSION},
        {WinNormal, ENTER_MEDIUM_MISSION},
        {WinHard, ENTER_HARD_MISSION},
        {KillBoss, ENTER_BOSS_MISSION},
        {PlayCasino, OPEN_CASINO},
        {MakeGoldFromCasino, OPEN_CASINO},
        {BuyBulletInShop, OPEN_WEAPON},
        {RepairGun, OPEN_WEAPON},
        {UpgradeGun, OPEN_WEAPON},
        {EnterStore, OPEN_STORE},
        {ShareAchievement, OPEN_ACHIEVEMENT},
        {CompleteAnyMission, OPEN_QUEST},
        {Sensitive, OPEN_SETTING},
        {InviteFriend, INVITE_FRIEND},
        {FreeGold, USE_FREE_GOLD},
    };
}();

void DailyQuestManager::Init(bool force) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->level() < *ZDefine::MAX_DAILY_MISSION_SHOW) return;

    UserData& profile = *hub->userData;
    if (force || profile.dailyQuestData.empty()) {
        PayWhatIsLeft();
        profile.dailyQuestData = DrawQuests(profile);
        profile.dailyQuestDay = ZUtil::GetNumberOfDayFromMilestoneServer(hub->PlayersNow());
        profile.dailyQuestClaimedBigReward = false;
        hub->CallResetDailyQuest();
    }
    SettleQuests();
    *StartGameTime = static_cast<float>(Clock::RealTime());
}

void DailyQuestManager::BeginDay(int today) { Init(Profile().dailyQuestDay != today); }

/// What yesterday's list still offers is paid before it goes.
void DailyQuestManager::PayWhatIsLeft() {
    if (CanClaimBigReward()) ZSystem::instance()->AddPayMoney(GOLD_FINISH_ALL_QUEST());
    Pay(ClaimWhatIsDone());
}

void DailyQuestManager::Pay(const DailyQuestData& quest) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->AddGameMoney(quest.rewardMoney);
    hub->AddPayMoney(quest.rewardGold);
}

void DailyQuestManager::ShowNotifySuccess(const DailyQuestData& quest) {
    if (ZTutorialManager::IsRunning()) return;
    ZNofitication::instance()->ShowDailyQuest(ZUtil::GetString("Daily quest"), TaskText(quest));
}

// ---- Where quests lead

void DailyQuestManager::Open(DailyQuestAction action) {
    using enum DailyQuestAction;
    switch (action) {
    case OPEN_CASINO: return Open_Casino();
    case OPEN_WEAPON: return Open_Weapon();
    case OPEN_STORE: return Open_Store();
    case OPEN_ACHIEVEMENT: return Open_Achievement();
    case OPEN_QUEST: return Open_Quest();
    case OPEN_SETTING: return Open_Setting();
    case INVITE_FRIEND: return Invite_Friend();
    case USE_FREE_GOLD: return Open_FreeGold();
    default: return;
    }
}

void DailyQuestManager::Open_Casino() {
    CloseQuestScreen();
    GuiManager::instance()->Open(ScreenId::timingGiftController);
}

void DailyQuestManager::Open_Weapon() {
    CloseQuestScreen();
    GuiManager::instance()->bigMap->Shop(0);
}

void DailyQuestManager::Open_Store() {
    CloseQuestScreen();
    GuiManager::instance()->bigMap->Payment(0);
}

void DailyQuestManager::Open_Achievement() {
    CloseQuestScreen();
    GuiManager::instance()->Open(ScreenId::guiAchievementEventController);
}

void DailyQuestManager::Open_Quest() {
    CloseQuestScreen();
    GuiQuestEvent::ShowQuest(QuestSubTab::Main);
}

void DailyQuestManager::Open_Setting() {
    CloseQuestScreen();
    GuiManager::instance()->Open(ScreenId::optionControllerController);
}

void DailyQuestManager::Open_FreeGold() {
    CloseQuestScreen();
    GuiManager::instance()->bigMap->FreeCashOpen();
}

void DailyQuestManager::Invite_Friend() {
    CloseQuestScreen();
    ZSystem::instance()->FBAddFriendBtnClick();
}

}  // namespace game
