#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/QuestSubTab.hpp"

namespace engine {
class Button;
class Label;
class Slider;
class Sprite;
class Template;
}  // namespace engine

namespace game {

class GuiDailyTaskEvent;
class GuiEventTaskEvent;
class GuiQuestItem;
class UnlockItemControl;
struct QuestRecord;

/// The quest screen: main quests beside the player's rank, today's quests, and those of the live event.
/// `GuiManager::guiQuest()` makes it and keeps it.
class GuiQuestEvent : public Component {
public:
    // ---- GuiQuestEvent.cpp: opening, tabs and closing ---------------------------------------------------------------

    static void ShowQuest(QuestSubTab tab);
    /// With `isGoToEventUI` it makes way for the screen of the live event.
    void Hide(bool isGoToEventUI);

    // The registry calls both when it makes the screen.
    void Init();
    void UpdateTitleEventQuest();

    void QuestClick() { ShowTab(QuestSubTab::Main); }
    void DailyClick() { ShowTab(QuestSubTab::Daily); }
    void EventClick() { ShowTab(QuestSubTab::Event); }
    void OnBtnExitClick();

    // The badges of the two other tabs.
    void UpdateDailyQuestNotify();
    void UpdateEventQuestNotify();

    /// While a quest is paid, or the quest level or the rank rises: tabs, exit, skip and tips wait for it.
    bool RunningEffect() const;

    Ref<GuiDailyTaskEvent> dailytask;
    Ref<GuiEventTaskEvent> eventtask;

    static void Describe(ClassList<GuiQuestEvent>& it);

    // ---- GuiQuestEvent_MainQuests.cpp: the rows, the skip offer and the tips ----------------------------------------

    /// How many main quests wait to be paid.
    static int NumberOfQuestComplete();

    /// Each row shows its reward anew.
    void QuestPanelUpdateReward();
    /// Plays the row of a quest again, which pays it if the dialog has completed it.
    void guiSkipQuest_OnClosed(int questId);

    /// Prepares the tip for a quest, and answers whether there is one.
    bool InitInfoTip(const QuestRecord& quest);
    void ShowTip(const QuestRecord& quest);
    void HideTip();

    // ---- GuiQuestEvent_Rank.cpp: the player's rank, its skulls and the next rank's rewards --------------------------

    void UpdateNumSkull() { CurrSkullChange(); }
    /// Moves the strip of rewards on by one.
    void ShowUnlockArmor();
    /// Spends the skulls of a full quest level one by one; the last one raises the level.
    void StartLevelUp();
    /// For developers: fills the quest level.
    void OnBtnCheatRankClick();

private:
    // GuiQuestEvent.cpp
    void Open(QuestSubTab tab);
    void ShowTab(QuestSubTab tab);
    void ShowDailyQuests();

    // GuiQuestEvent_MainQuests.cpp
    void _LoadItem();
    void OfferSkip();

    // GuiQuestEvent_Rank.cpp
    void RefreshInfo(int level);
    void ShowNextRankRewards(int rank);
    void ShowRankName(int level);
    void CurrSkullChange();
    void LandSkull();
    void EndLevelUp();

    // The tabs, in the order of `QuestSubTab`; each has a child "Tab" with its button.
    std::vector<Ref<SceneObject>> goQuestTabs;
    Ref<Label> lbNotify_Daily, lbNotify_Event;
    Ref<SceneObject> btnBackGO;
    Ref<SceneObject> guiQuest_btnExit;  ///< moves aside for a notch

    Ref<SceneObject> goDailyPanel;
    Ref<SceneObject> lockDailyQuest;  ///< in place of the next two below the rank of the daily quests
    Ref<SceneObject> dailyQuestReward, dailyQuestTemp;
    Ref<Label> lockDailyQuestTxt1, lockDailyQuestTxt2;

    Ref<SceneObject> goEventPanel;
    Ref<SceneObject> eventQuestReward, eventQuestTemp;

    Ref<SceneObject> goQuestPanel;
    std::vector<Ref<GuiQuestItem>> uiItems;  ///< the rows
    Ref<SceneObject> tipGO;
    Ref<Label> lbNameZBTip, lbTip;
    Ref<Sprite> spPic;
    int curTipquestid = 0;  ///< the quest whose tip was prepared last

    Ref<SceneObject> goInfoPanel;
    Ref<Label> lbNumRank, lbNameRank;
    Ref<Label> lbNumNeed, lbNumCollected;  ///< skulls of the quest level
    Ref<Slider> progressBarSkull;
    Ref<SceneObject> goLockNextRank;  ///< there is no further quest level
    Ref<SceneObject> overReward;      ///< the next rank brings nothing
    std::vector<Ref<UnlockItemControl>> listUnlockItemControl;
    int curLevelShow = 0;        ///< the rank on show
    int indexRewardControl = 0;  ///< how many rewards the next rank has
    int tempPosShowIndex = 0;    ///< how often the strip has moved on
    Ref<SceneObject> step3;      ///< copies of its "Icon1" fly to its "back1"
    std::vector<Ref<SceneObject>> flyingSkulls;
    Ref<SceneObject> goCheatRank;
};

}  // namespace game
