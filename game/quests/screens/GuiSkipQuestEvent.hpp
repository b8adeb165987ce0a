#pragma once

#include <string>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

struct AchievementRecord;
struct QuestRecord;

/// Offers to complete a main quest for gold. In its other form it offers to share an achievement.
class GuiSkipQuestEvent : public Component {
public:
    void Show(int id, bool showsAchievement);

    void OnBtnYes();
    void OnBtnNo();

    static void Describe(ClassList<GuiSkipQuestEvent>& it);

private:
    void OnStart() override;
    void LevelChange();

    void ShowQuest(int id);
    void ShowAchievement(int id);
    void Share() const;
    /// Answers whether the dialog is done.
    bool BuyQuest();
    static void Close(int questId);
    int LastQuest() const;

    Ref<SceneObject> goQuest, goAchi;  ///< one for each form
    Ref<Label> questDesc, cost;
    Ref<Label> achiDesc, achicost;

    bool isAchievement = false;
    Row<QuestRecord> questRecord;  ///< the one shown last; may be none
    Row<AchievementRecord> achieRecord;
    std::string descAchi;
};

}  // namespace game
