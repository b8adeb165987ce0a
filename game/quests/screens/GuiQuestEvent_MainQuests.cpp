#include <algorithm>

#include "engine/core/Text.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/config/progress/ConfigQuestType.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/quests/screens/GuiQuestItem.hpp"
#include "game/quests/screens/GuiSkipQuestController.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int RowTweens = 0;  ///< their group
constexpr std::string_view HintPicture = "123";

/// What the tip of a quest says: a picture with its name, or a hint in words.
struct Tip {
    std::string_view picture, title;
    std::string_view hint = {};
};

struct ZombieTip {
    int kind;
    Tip tip;
};

constexpr Tip Homeless{"homeless", "Homeless zombie"};
constexpr Tip Venom{"Venom", "Venom zombie"};
constexpr ZombieTip ZombieTips[] = {
    {1, Homeless},
    {11, Homeless},
    {12, Homeless},
    {2, Venom},
    {16, Venom},
    {6, {"Spider", "Spider zombie"}},
    {9, {"ROCKY", "ROCKY zombie"}},
    {13, {"Dog", "Dog zombie"}},
    {14, {"Machinist", "Machinist zombie"}},
    {15, {"Desmodus", "Desmodus Zombie"}},
    {17, {"Policeman", "Police zombie"}},
    {18, {"Boomer", "Bomber zombie"}},
    {19, {"Troll", "Troll zombie"}},
    {20, {"Toad", "Toad zombie"}},
};

constexpr Tip Hint(std::string_view words) { return {HintPicture, "Hint", words}; }

Tip TipOfZombie(int kind) {
    for (const ZombieTip& zombie : ZombieTips)
        if (zombie.kind == kind) return zombie.tip;
    return {};
}

Tip TipFor(const QuestRecord& quest) {
    using enum QuestType;
    switch (static_cast<QuestType>(quest.questType)) {
    case KillingZombie_Type:
    case KillingZombie_Type_Head: return TipOfZombie(quest.idObject);
    case KillingFree_Boss_Grenades:
    case BossKiller: return {"ROCKY", "Rocky The Boss"};
    case KillZombieByDrumExplosed:
    case KillZombieConcByDrumExplosed: return {"fueltank", "Barrel"};
    case FreezeZombie:
    case FreezeZombieConc: return {"nitrotank", "Nitro tank"};
    case MultiKillCount:
        return Hint("Kill 2 or more zombies at the same time. Tip: use shotgun, magnum with boost or use grenade.");
    case WinWithXXBullet: return Hint("After using gun, throw grenade to kill all remaining zombies");
    case ShotOffHat: return Hint("Shoot the hat off before killing them");
    case ShotOffShield: return Hint("Don't use Magnum, it can pierce through shields");
    case FreeGold: return Hint("FreeGold");
    default: return {};
    }
}

/// The table's words, if it has some for this kind of quest.
std::string HintWords(const QuestRecord& quest, std::string_view fallback) {
    const Row<QuestTypeRecord> type = ConfigManager::instance()->configQuestType()->GetQuest(quest.questType);
    const bool hasOwnWords = type && type->questHintIDString != 0;
    return hasOwnWords ? ZUtil::GetString(type->questHintIDString) : std::string(fallback);
}

}  // namespace

// ---- The rows

int GuiQuestEvent::NumberOfQuestComplete() {
    const auto& quests = Profile().questMissionData;
    if (!quests) return 0;
    return static_cast<int>(std::ranges::count_if(*quests, [](const auto& entry) {
        const QuestData& quest = entry.value;
        return QuestManager::IsComplete(quest) && quest.currCounter > quest.oldCounter && !quest.rewarded;
    }));
}

void GuiQuestEvent::_LoadItem() {
    const ZSystem& hub = *ZSystem::instance();
    const auto& quests = hub.userData->questMissionData;
    if (!quests || !ConfigManager::instance()->configQuestMission()->GetMissionRecord(hub.levelQuestMission())) return;
    auto row = uiItems.begin();
    for (const auto& [id, quest] : *quests) {
        if (row == uiItems.end()) break;
        GuiQuestItem& item = **row++;
        item.Object().SetOn(true);
        item.useDelay = item.outTimeDelay1;
        item.SetRunningEffect(false);
        item.ItemQShow(this, id);
    }
    for (; row != uiItems.end(); ++row) (*row)->Object().SetOn(false);
}

void GuiQuestEvent::QuestPanelUpdateReward() {
    for (const Ref<GuiQuestItem> row : uiItems) row->ItemQuestUpdateReward();
}

void GuiQuestEvent::OfferSkip() {
    auto& quests = Profile().questMissionData;
    if (!quests) return;
    for (auto& [id, quest] : *quests) {
        const Row<QuestRecord> row = ConfigManager::instance()->configQuest()->GetQuest(id);
        if (!row || quest.oneTimeOffer < row->battleSkip || QuestManager::IsComplete(quest)) continue;
        quest.oneTimeOffer = 0;
        return GuiManager::instance()->Show(GuiManager::instance()->guiSkipQuest, {id});
    }
}

void GuiQuestEvent::guiSkipQuest_OnClosed(int questId) {
    for (const Ref<GuiQuestItem> row : uiItems) {
        if (!row->questRecord || row->questRecord->questId != questId) continue;
        row->useDelay = row->outTimeDelay2;
        row->RefreshInfo(questId);
        return WidgetTween::RestartBelow(&row->Object(), RowTweens);
    }
}

// ---- Tips

bool GuiQuestEvent::InitInfoTip(const QuestRecord& quest) {
    if (curTipquestid == quest.questId) return !spPic->SpriteName().empty();
    curTipquestid = quest.questId;
    const Tip tip = TipFor(quest);
    spPic->SetSpriteName(std::string(tip.picture));
    lbTip->SetText(tip.hint.empty() ? "" : HintWords(quest, tip.hint));
    lbNameZBTip->SetText(Upper(tip.title));
    if (!tip.hint.empty()) {
        spPic->Object().SetLocalScale(0);
    } else if (!tip.picture.empty()) {
        spPic->NaturalSize();
    }
    return !tip.picture.empty();
}

void GuiQuestEvent::ShowTip(const QuestRecord& quest) {
    if (InitInfoTip(quest)) tipGO->SetOn(true);
}

void GuiQuestEvent::HideTip() { tipGO->SetOn(false); }

}  // namespace game
