#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/quests/DailyQuestData.hpp"
#include "game/quests/EventQuestData.hpp"
#include "game/quests/QuestData.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

/// The box on the world map that recommends an unfinished quest. A tap leads to its tab in the quest screen.
class ZRecommend : public SingletonMono<ZRecommend> {
public:
    static constexpr bool IsMadeOnDemand = false;

    /// What the box recommends.
    enum class RecommendTask { Daily_Quest, Main_Quest, Event_Quest, None };

    // Each draws one of the quests.
    void ShowDailyRecommend(const std::vector<DailyQuestData>& quests);
    void ShowMainReCommend(const OrderedMap<int, QuestData>& quests);
    /// Its texts stay as they are.
    void ShowEventRecommend(const std::vector<EventQuestData>& quests);
    void HideRecommend();

    void RecomentBoxClick();

    static void Describe(ClassList<ZRecommend>& it);

private:
    void OnStart() override;
    void Write(std::string_view title, const std::string& task, int progress, int objective);
    void Show(RecommendTask task);

    Ref<SceneObject> group;  ///< all that is seen of it
    Ref<Label> lbTitle, lbDes;
    RecommendTask currentrecommend = RecommendTask::None;
};

}  // namespace game
