#include "game/tutorial/CheckStories.hpp"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/scene/Template.hpp"
#include "game/config/progress/ConfigStoryLine.hpp"
#include "game/framework/ConfigLoader.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/map/region/StoryIcons.hpp"
#include "game/missions/requirements/BattleRequireWarning.hpp"
#include "game/tutorial/INode.hpp"

namespace game {
namespace {

/// Of the nodes that are there as soon as a map is shown.
std::vector<std::string> ControlsOnMaps() {
    std::vector<std::string> names;
    for (const StoryIcon& icon : StoryIcons) names.emplace_back(icon.controlId);
    for (const std::string_view path : {"Prefab/Tutorial/Steps", "Prefab/UI/WorldMap/WorldMap", "Prefab/UI/RegionMap"})
        for (const Ref<INode> node : Resources::Get<Template>(path)->Root().AllBelow<INode>(Which::Any))
            if (!node->Object().InParents<BattleRequireWarning>()) names.push_back(node->controlId);
    return names;
}

}  // namespace

void CheckStories(ContentCheck& check) {
    const std::vector<std::string> onMaps = ControlsOnMaps();
    check.CheckEach<TutorialManager>([&](const TutorialManager& manager) {
        for (const std::string& name : manager.storyFiles) {
            const std::string file = "Config/Tutorial/" + name;
            // A save at a step's end holds the next one.
            bool isHeldBySaves = true;
            for (const Row<StoryLineConfig> step :
                 ConfigLoader::LoadDataConfig<ConfigStoryLine>({file})->GetAllConfig()) {
                const bool isSaved = step->isSaveGame != 0;
                if ((isSaved || isHeldBySaves) && !IsAmong(step->idControl, onMaps))
                    check.Report(
                        file, fmt::format("step {} is saved, and {} is on neither map", step->step, step->idControl));
                isHeldBySaves = isSaved;
            }
        }
        return "";
    });
}

}  // namespace game
