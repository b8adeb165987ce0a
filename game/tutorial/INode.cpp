#include "game/tutorial/INode.hpp"

#include <algorithm>
#include <optional>

#include "engine/core/ClassList.hpp"
#include "game/battle/player/NewGunType.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigGunParts.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/missions/EquipSlots.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/tutorial/TutorialDarkNode.hpp"

namespace game {
namespace {

/// By the class that missions ask for.
bool IsOfClass(int gunId, NewGunType asked) {
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    return gun && NewGunType{gun->gunType} == asked;
}

/// The next level of the part that does most for the chosen mission; none when there is nothing to upgrade.
Row<GunPart> NextUpgrade(RegionMap& map) {
    const int gunId = GunInSlot(FirstSlot);
    const Row<InfoGun> gun = Profile().GetInfoGunById(gunId);
    if (!gun) return nullptr;
    const GunPartType part = map.battleRequireWarning->GetBestPartToUpgrade(gunId);
    const Row<PartInfosPerGun> parts = ConfigManager::instance()->configGunParts()->GetPartInfosByGunId(gunId);
    return parts ? parts->GetGunPartByLevel(part, gun->LevelOf(part) + 1) : nullptr;
}

/// Before the region map was shown no mission is chosen, and nothing speaks against an upgrade.
bool CanPayNextUpgrade() {
    const Ref<RegionMap> map = RegionMap::instance();
    if (!map) return true;
    const Row<GunPart> next = NextUpgrade(*map);
    return next && next->cash <= ZSystem::instance()->gameMoney();
}

}  // namespace

void INode::Describe(ClassList<INode>& it) {
    FIELDS(storyId, controlId, isChangeSubMapState);
    METHODS(CheckNewAction, PauseAllZombie, ResumeAllZombie, StartShoting, LoadTutorialScene, CheckMonneyUpgradeGun,
            IsUnlockRegionByGun, CheckPassRequireWarningRestrictGun, CheckHaveShotGun, CheckHaveRiffleGun,
            CheckUpdateGun, CheckGunTrial, TurnOffScrollBarGunList, TurnOnScrollBarGunList, LockItemShopOnTutorial,
            UnLockItemShopOnTutorial);
}

// ---- Its step

void INode::OnStart() {
    if (const Ref<TutorialManager> manager = TutorialManager::instance()) manager->AddNode(this);
}

bool INode::Active(const ConfigStoryLine&) { return isActive = true; }

void INode::End(bool isEndStory) { TutorialManager::instance()->EndStep(*this, isEndStory); }

bool INode::IsSameTypeNPCGirl() const { return TutorialManager::instance()->IsSameTypeNPCGirl(*this, "NPCTALK"); }

void INode::Send(std::string_view message) {
    if (!message.empty()) CallLater(message);
}

void INode::ShowAnimTranferent(const ConfigStoryLine& story, Ref<TouchArea> box) {
    const Ref<TutorialDarkNode> overlay = TutorialManager::instance()->tutorialDarkNode;
    overlay->ShowAnimTranferent(box);
    overlay->TouchScreen(box);
    overlay->ShowTipInfo(story, controlId, box);
    overlay->ShowEffectLine(controlId);
    PauseAllZombie();
}

void INode::ResetAnimTranferent(Ref<TouchArea> box) {
    const Ref<TutorialDarkNode> overlay = TutorialManager::instance()->tutorialDarkNode;
    overlay->ResetAnimTranferent(box);
    overlay->ResetTouchScreen();
    overlay->HideTipInfo();
    ResumeAllZombie();
}

// ---- The battle

void INode::PauseAllZombie() { TutorialManager::HoldZombies(true); }

void INode::ResumeAllZombie() { TutorialManager::HoldZombies(false); }

void INode::StartShoting() { TutorialManager::instance()->isStopShooting = false; }

void INode::LoadTutorialScene() {
    RegionManager& campaign = ZSystem::instance()->regionManager();
    campaign.Init();
    campaign.StartMission(1, RegionMissionType::Main);
}

// ---- What the player's guns allow

void INode::CheckMonneyUpgradeGun() {
    if (!CanPayNextUpgrade()) TutorialManager::instance()->SetEndTutorial(STORIES::FIRSTSTORY);
}

bool INode::IsUnlockRegionByGun() {
    const Ref<RegionMap> map = RegionMap::instance();
    return !map || std::ranges::all_of(map->GetListRequirementForStartBattle(), &BattleRequirement::IsPassed);
}

bool INode::CheckHaveShotGun() {
    const OrderedMap<int, int>& owned = Profile().inventory;
    return std::ranges::any_of(owned, [](const auto& gun) { return IsOfClass(gun.key, NewGunType::ShotGun); });
}

bool INode::CheckHaveRiffleGun() { return IsOfClass(GunInSlot(FirstSlot), NewGunType::Riffle); }

bool INode::CheckUpdateGun() { return !CanPayNextUpgrade() || IsUnlockRegionByGun(); }

bool INode::CheckGunTrial() {
    const ZSystem& hub = *ZSystem::instance();
    const bool isToday = hub.userData->HaveTrialMissionInDay != 0;
    return !isToday || hub.userData->MissionTrialId == 0 || ZSystem::instance()->regionManager().curActiveRegion > 1;
}

// ---- The gun shop

void INode::TurnOffScrollBarGunList() {
    ControlShop::instance()->HoldLists(true);
    LockItemShopOnTutorial();
}

void INode::TurnOnScrollBarGunList() { ControlShop::instance()->HoldLists(false); }

void INode::LockItemShopOnTutorial() { ControlShop::instance()->LockItemShopOnTutorial(false); }

void INode::UnLockItemShopOnTutorial() { ControlShop::instance()->LockItemShopOnTutorial(true); }

}  // namespace game
