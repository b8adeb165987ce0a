#pragma once

#include <vector>

#include "game/battle/scene/PreviewZBInfo.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

class UiZombie3D;

/// Owns the zombie preview, and knows whom it shows.
class UiZombie3DController : public GuiController {
public:
    Ref<UiZombie3D> uiZombie3D;

    Ref<SceneObject> Init() override;
    void Show(const Values& params) override;
    void Hide(const Values& params) override;

    /// Whether the battle that is loading ends its load with the preview.
    bool CheckPreview();
    /// Lists the zombie set of the chosen battle anew. Ids without a row are left out.
    const std::vector<PreviewZBInfo>& GetListIDZB();

private:
    void OnStart() override;
    void ForgetList() { reCheck = true; }

    std::vector<PreviewZBInfo> listIFZB;
    bool reCheck = false;  ///< a load has begun since the list was made
};

}  // namespace game
