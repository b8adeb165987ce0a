#include "game/quests/screens/GuiSkipQuestEvent.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigAchievement.hpp"
#include "game/config/progress/ConfigQuest.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/DialogNotEnough.hpp"
#include "game/offers/DialogNotEnoughController.hpp"
#include "game/quests/QuestData.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/screens/GuiSkipQuestController.hpp"
#include "game/services/analytics/DNAPackageReward.hpp"
#include "game/services/analytics/DNATransactionBuy.hpp"
#include "game/services/analytics/DeltaDNATrackingMng.hpp"
#include "game/services/social/FacebookEventManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

constexpr int NoQuest = 0;
constexpr int NoRow = -1;

void ReportSkip(int questId, int price) {
    DeltaDNATrackingMng::Transaction_BuySomethings(
        DNATransactionBuy::QUEST, ZSystem::instance()->level(), "Quest_" + ToText(questId),
        {{DNAPackageType::VIRTUAL_ITEM, "AutoCompleteQuest", "GRIND", 1}},
        {{DNAPackageType::VIRTUAL_CURRENCIES, "GOLD", "PREMIUM", price}}, -1);
}

}  // namespace

void GuiSkipQuestEvent::Describe(ClassList<GuiSkipQuestEvent>& it) {
    FIELDS(goQuest, goAchi, questDesc, cost, achiDesc, achicost);
    METHODS(OnBtnYes, OnBtnNo);
}

void GuiSkipQuestEvent::OnStart() { ZSystem::instance()->LevelChange.Add(this, &GuiSkipQuestEvent::LevelChange); }

void GuiSkipQuestEvent::Show(int id, bool showsAchievement) {
    Object().SetTreeOn(true);
    isAchievement = showsAchievement;
    goQuest->SetOn(!isAchievement);
    goAchi->SetOn(isAchievement);
    isAchievement ? ShowAchievement(id) : ShowQuest(id);
}

void GuiSkipQuestEvent::ShowQuest(int id) {
    questRecord = ConfigManager::instance()->configQuest()->GetQuest(id);
    if (!questRecord) return;
    questDesc->SetText(QuestManager::DescriptionOf(*questRecord));
    cost->SetText(ToText(questRecord->costSkip));
}

void GuiSkipQuestEvent::ShowAchievement(int id) {
    achieRecord = ConfigManager::instance()->configAchievement()->GetAchievement(id);
    if (!achieRecord) return;
    descAchi = ZUtil::GetString(achieRecord->descId);
    if (descAchi.find("{0}") != std::string::npos) {
        const std::string object = achieRecord->IdObjectName == 0 ? "" : ZUtil::GetString(achieRecord->IdObjectName);
        descAchi = Fill(descAchi, achieRecord->counter(), object);
    }
    achiDesc->SetText(descAchi);
    if (achieRecord->feedFBPayMoney >= 1) achicost->SetText(ToText(achieRecord->feedFBPayMoney));
}

void GuiSkipQuestEvent::OnBtnYes() {
    if (isAchievement) {
        if (!achieRecord) return;
        Share();
    } else if (!BuyQuest()) {
        return;
    }
    Close(LastQuest());
}

void GuiSkipQuestEvent::Share() const {
    const std::string title =
        ZUtil::GetNameAchievement(achieRecord->nameId, achieRecord->achievementId, achieRecord->skull);
    ZSystem::instance()->facebookEventManager->FeedAchievement(achieRecord->achievementId, title, descAchi,
                                                               achieRecord->feedFBPayMoney, true);
}

bool GuiSkipQuestEvent::BuyQuest() {
    const Row<QuestData> quest = questRecord ? QuestManager::GetQuestData(questRecord->questId) : nullptr;
    if (!quest || QuestManager::IsComplete(*quest)) return true;
    ZSystem& hub = *ZSystem::instance();
    const int price = questRecord->costSkip;
    if (hub.payMoney() < price) {
        const Ref<GuiManager> screens = GuiManager::instance();
        screens->Show(screens->dialogNotEnoughController, {DialogNotEnough::eTypeMoney::PayMoney, price});
        return false;
    }
    hub.AddPayMoney(-price);
    QuestManager::SetCompletedQuest(quest->questId);
    hub.SaveChange();
    hub.IncreaseTrackingTotalSkipQuest(1);
    ReportSkip(quest->questId, price);
    return true;
}

void GuiSkipQuestEvent::OnBtnNo() { Close(LastQuest()); }

void GuiSkipQuestEvent::LevelChange() {
    if (IsActive()) Close(NoRow);
}

int GuiSkipQuestEvent::LastQuest() const { return questRecord ? questRecord->questId : NoQuest; }

void GuiSkipQuestEvent::Close(int questId) {
    const Ref<GuiManager> screens = GuiManager::instance();
    screens->Hide(screens->guiSkipQuest, {questId});
}

}  // namespace game
