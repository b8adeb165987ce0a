#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Picture;
class WidgetTween;
}  // namespace engine

namespace game {

class GunPicture;
struct ItemConfig;

/// The screen before a region's daily trial: it presents the gun that the mission lends.
class DailyMissionIntro : public Component {
public:
    static inline Static<bool> isShow;  ///< it is open, and the maps' popups wait

    void Show(int region);
    void Hide();
    /// Starts the mission, whether or not the gun could be shown.
    void OnPlayClick();

    static void Describe(ClassList<DailyMissionIntro>& it);

private:
    void OnDisable() override { *isShow = false; }
    void ComputeIphoneX();
    void ComputeUI34();

    /// Shows the gun, or fetches it first.
    void RefreshGun();
    void UpdateGun3DDisplay();
    void ShowDownloadFailed();

    Ref<Picture> RegionBG;
    Ref<Label> GunName, Des;
    Ref<WidgetTween> tweenAlphaContent;
    Ref<SceneObject> dmi_BtnBack, dmi_MainContent, dmi_NPC;
    Ref<SceneObject> iconDownloading, iconDownloadFail;
    Ref<GunPicture> gun3dRoot;

    Row<ItemConfig> itemConfig;  ///< the trial's gun; none for an id without a row
    bool isClearOfNotch = false;
};

}  // namespace game
