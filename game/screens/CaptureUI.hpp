#pragma once

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/ui/GuiController.hpp"

namespace game {

/// The frame for a picture of a battle's best moment. No such picture is taken, so nothing opens it.
class CaptureUI : public Component {
public:
    Ref<Label> title, caption;
    Ref<Sprite> screenshot_bg;
    Ref<Picture> screenshot;
    Held<Image> screenshot_HiQuality;
    Ref<SceneObject> loadingObj;
    bool isCaptureByTrigger = true;

    static void Describe(ClassList<CaptureUI>& it) {
        FIELDS(title, caption, screenshot_bg, screenshot, screenshot_HiQuality, loadingObj, isCaptureByTrigger);
    }
};

class CaptureUIController : public GuiController {
public:
    Ref<SceneObject> Init() override {
        MakeScreen<CaptureUI>();
        return GuiController::Init();
    }
};

}  // namespace game
