#include <algorithm>
#include <functional>

#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigMod.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/Region.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/RegionStoreData.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/missions/requirements/BattleRequireItem.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"
#include "game/offers/PopupEquipDrone.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/SwitchIfAlive.hpp"

namespace game {
namespace {

constexpr std::string_view TrialHeading = "DAILY MISSION";

// The row of requirements, in its own units.
constexpr float RequirementWidth = 90;
constexpr float RequirementViewWidth = 356;
constexpr float RequirementViewCentre = 135.5f;

// The bank's item to open at.
constexpr int GrenadesInBank = 0;

struct RewardLook {
    LazyEventRewardEnum type;
    std::string_view sprite;
    float spriteScale = 1;
    std::string_view unit = "";
    Colour colour{0.98f, 0.98f, 0.98f, 1};
    float amountX = 0;
};
constexpr RewardLook RewardLooks[] = {
    {LazyEventRewardEnum::CASH, "Icon_Money1", 0.4f},
    {LazyEventRewardEnum::GOLD, "Icon_Gold1", 0.5f},
    {LazyEventRewardEnum::MEDAL, "Icon_Medal0", 0.5f},
    {.type = LazyEventRewardEnum::EXP, .sprite = "", .unit = " XP", .colour = {1, 0.498f, 0, 1}, .amountX = -30}};

void FillReward(SceneObject& item, const EventReward& reward) {
    const RewardLook* look = std::ranges::find(RewardLooks, reward.type, &RewardLook::type);
    if (look == std::end(RewardLooks)) return;

    const Ref<Sprite> icon = item.Child("Icon")->Get<Sprite>();
    icon->SetSpriteName(look->sprite);
    icon->NaturalSize();
    icon->Object().SetLocalScale(look->spriteScale);

    const Ref<Label> amount = item.Child("Amount")->Get<Label>();
    amount->SetText(ZUtil::GetStringFormatNum(reward.number).append(look->unit));
    amount->SetColour(look->colour);
    amount->Object().SetLocalPosition({look->amountX, 0, 0});
}

bool IsPlayedInOrder(RegionMissionType type) {
    return type == RegionMissionType::Main || type == RegionMissionType::Special;
}

}  // namespace

void RegionMap::ShowMission() {
    const RegionMissionType type = GetCurMissionType();
    const int mission = GetCurMissionId();
    const bool isPlayable = HasMissionToPlay();
    SwitchIfAlive(contentInfo, true);
    SwitchIfAlive(contentPVPInfo, false);
    infoPanel->SetOn(isPlayable);
    startBtn->SetOn(isPlayable);
    completepanel->SetOn(!isPlayable);
    if (type == RegionMissionType::Trial) lbMissionType->SetText(TrialHeading);
    if (!isPlayable) return;

    btnLeft->SetOn(IsPlayedInOrder(type));
    btnRight->SetOn(IsPlayedInOrder(type));
    missionNumber->SetText(MissionHeading());
    WidgetTween::RestartBelow(missionNumber->Object(), 0);
    missionCompleteObj->SetOn(IsPlayedInOrder(type) && mission < GetLastestPassedMissionOnCurRegion(type));
    missionCompleteText->SetText(Upper(ZUtil::GetString("Completed")));
    missionAP->SetText(ToText(ShownRegion().GetMissionEnergy(mission, type)));
    missionDescription->SetText(ShownRegion().GetMissionDes(mission, type));
    ShowRewards();
    requiredScrollview->Object().Parent()->SetOn(type != RegionMissionType::Trial);
    UpdateRequirement();
}

std::string RegionMap::MissionHeading() const {
    const RegionMissionType type = GetCurMissionType();
    if (type == RegionMissionType::Trial) return std::string(TrialHeading);
    if (type == RegionMissionType::Farm)
        return fmt::format("{} {}", ZUtil::GetString(TextId::FarmMission), ShownRegion().storeData().curfarmmission);
    return fmt::format("{} {}/{}", ZUtil::GetString("Mission"), GetCurMissionId(), GetMaxMissionIdOnCurRegion(type));
}

void RegionMap::ShowRewards() {
    std::vector<EventReward> rewards = ShownRegion().GetRewards(GetCurMissionId(), GetCurMissionType());
    std::ranges::stable_sort(rewards, std::greater(), &EventReward::type);
    for (const Ref<SceneObject> item : rewardList->Children()) item->Destroy();
    for (const EventReward& reward : rewards) FillReward(*Scenes::Copy(tempRewardItem, rewardList), reward);
    rewardList->Get<Grid>()->LayOut();
}

void RegionMap::UpdateRequirement() {
    std::vector<BattleRequirement> requirements = GetListRequirementForStartBattle();
    std::ranges::sort(requirements, IsMoreUrgent);
    while (battleRequireItems.size() < requirements.size()) {
        const Ref<SceneObject> row = Scenes::Copy(tempRequiredItem, requiredList);
        row->SetLocalPosition({RequirementWidth * static_cast<float>(battleRequireItems.size()), 0, 0});
        battleRequireItems.push_back(row->Get<BattleRequireItem>());
    }
    for (std::size_t index = 0; index < battleRequireItems.size(); ++index) {
        battleRequireItems[index]->Object().SetOn(index < requirements.size());
        if (index < requirements.size()) battleRequireItems[index]->SetUp(requirements[index], false, {});
    }

    TouchArea& handle = *requiredList->Get<TouchArea>();
    handle.size.x = std::max(RequirementWidth * static_cast<float>(requirements.size()), RequirementViewWidth);
    handle.centre.x = RequirementViewCentre + (handle.size.x - RequirementViewWidth) / 2;
    requiredScrollview->Reset();
    SwitchIfAlive(noRequirementText, requirements.empty());
}

std::vector<BattleRequirement> RegionMap::GetListRequirementForStartBattle() const {
    if (!HasMissionToPlay()) return {};
    return ShownRegion().GetRequirement(GetCurMissionId(), GetCurMissionType());
}

bool RegionMap::CheckRequirementForStartBattle() const {
    return std::ranges::all_of(GetListRequirementForStartBattle(), &BattleRequirement::IsPassed);
}

void RegionMap::ShowRequireWarning() { battleRequireWarning->Show(); }

// ---- Supplies

void RegionMap::UpdateItemNumber() {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (grenadeNumber) grenadeNumber->SetText(ToText(hub->grenadesCount()));
    if (aidKitNumber) aidKitNumber->SetText(ToText(hub->aidKitCount()));
}

void RegionMap::UpdateDroneUsingStatus() {
    const std::optional<ModInventory> drone = ModManager::Instance().GetDroneUsingInBattle();
    const Row<ModRecord> row = drone ? ConfigManager::instance()->configMod()->GetModConfigById(drone->modID) : nullptr;
    DroneIcon->Object().SetOn(true);
    specialBulletNumber->Object().SetOn(static_cast<bool>(row));
    if (!row) return;
    DroneIcon->SetSpriteName(row->iconName);
    ZUtil::CheckAtlatHaveSprite(DroneIcon);
    specialBulletNumber->SetText(fmt::format("Lv {}", Whole(drone->level)));
}

void RegionMap::BuyMoreItem() { GuiPayment::ShowPayment(BankShopTab::Item); }

void RegionMap::BuyMoreGreItem() { GuiPayment::ShowPayment(BankShopTab::Item, GrenadesInBank); }

void RegionMap::BuyMoreAidItem() { GuiPayment::ShowPayment(BankShopTab::Item, GuiPayment::OpenAtAidKits); }

void RegionMap::MoreDroneClick() { popupEquipDrone->Show(); }

}  // namespace game
