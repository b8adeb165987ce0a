#include "game/seasons/badges/PvPRankInfo.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/seasons/ConfigLevelPvP.hpp"
#include "game/seasons/badges/RankIconControl.hpp"

namespace game {

void PvPRankInfo::Describe(ClassList<PvPRankInfo>& it) {
    FIELDS(scrollView, rankList, rankIcon);
    METHODS(Close_OnClick);
}

void PvPRankInfo::OnCreate() {
    const Row<ConfigLevelPvP> levels = ConfigManager::instance()->configLevelPvP();
    for (int row = 1; row < levels->count(); ++row) {
        const Ref<SceneObject> cell = Scenes::Copy(rankIcon, rankList->Object());
        for (const Ref<RankIconControl> badge : cell->AllBelow<RankIconControl>(Which::Any))
            badge->InitIcon(levels->RowAt(row)->level);
    }
    rankList->LayOut();
    scrollView->Reset();
}

}  // namespace game
