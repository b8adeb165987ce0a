#pragma once

#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Panel;
}

namespace game {

struct ConfigLoadingTipRecord;

/// Shows one tip on the loading screen, and fades it in as fast as the screen is covered.
class LoadingTipCotroller : public Component {
public:
    std::vector<Ref<SceneObject>> tip;  ///< the first one has the id 1
    Ref<Panel> panel;                   ///< when none, that of its own object

    void MyEnable(Row<ConfigLoadingTipRecord> record);
    void MyDisable();

    static void Describe(ClassList<LoadingTipCotroller>& it);

private:
    void OnFrame() override;
    Panel& FadedPanel();
    void ShowOnly(int id);
};

}  // namespace game
