#pragma once

#include <cstdint>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/quests/AchievementType.hpp"

namespace engine {
class Button;
class Label;
class ObjectPool;
class ScrollView;
class Sprite;
class Template;
}  // namespace engine

namespace game {

class AchievementItem;
struct AchievementRecord;

/// The screen that lists the current achievement of each type, and pays their rewards: first those that are complete,
/// then the others. Each claimed one is worth skulls, and these raise the player's medal.
class GuiAchievementEvent : public Component {
public:
    static constexpr int numMedal = 6;

    Ref<SceneObject> gridContainer;  ///< the parent of the rows
    Ref<ScrollView> draggablePanel;
    Ref<Label> completedCounter;
    Ref<Sprite> spMedal;
    Ref<ObjectPool> poolAchi;         ///< when none, the pool "PoolAchievementItem"
    Ref<Template> itemTrans;          ///< a row
    Ref<SceneObject> topOBY, botOBY;  ///< rows above or below these are not drawn
    Ref<Button> bttShare, bttLeaderboard, bttAchievement;
    Ref<SceneObject> btnExit, infoPanel;

    void Show();
    void Hide();

    void OnBtnExitClick();
    void OnChallengeFriend();

    static void Describe(ClassList<GuiAchievementEvent>& it);

private:
    struct Entry {
        AchievementType type{};
        Row<AchievementRecord> achievement;
        int counter = 0;

        bool IsComplete() const;
    };

    void OnStart() override;
    void OnFrame() override;
    void AutoScale34();
    /// Follows a window that is resized.
    void FitWidth();

    std::vector<Entry> CurrentAchievements() const;
    void AddRow(const Entry& entry, int place, std::string name);
    std::vector<Ref<AchievementItem>> Rows() const;

    void OnRewardedAchievement(int achieveId);
    void OnReceivedAchievement(int achieveId);

    void RefreshSkull();
    void RefreshMedal(int sumSkull);
    void Resort();
    void RecheckShowHide();

    Vec3 wideInfoPlace;
    int numMedalChange = 1;  ///< skulls for each medal
    int saveY = 0;           ///< where the list stood at the last check, in thousandths of a unit
    std::int64_t needRefreshframe = 0;
};

}  // namespace game
