#pragma once

#include "game/ui/GuiManager.hpp"
#include "tests/support/Content.hpp"

namespace game {

/// A controller of a small offer dialog, which notes the calls that it gets.
class PretendController : public GuiController {
public:
    std::string calls;

    static Ref<PretendController> Make() {
        PutContent({{"Prefab/UI/Pretend.template.json", R"({
            "template": "Kit/Dialog", "Panel": {"depth": 100},
            "/txtTitle": {"Label": {"text": "SUPPLY DROP"}},
            "/Note": {"template": "Kit/Text", "Label": {"text": "Three aid kits wait at the gate."}},
            "/footer/Take": {"template": "Kit/Button", "/Label": {"Label": {"text": "TAKE"}}}})"}});
        const Ref<PretendController> made = Scenes::Make("Pretend")->Add<PretendController>();
        made->PrefabName = "Pretend";
        return made;
    }

    Ref<SceneObject> Init() override {
        MakeScreen<Component>();
        calls += "Init ";
        return GuiController::Init();
    }
    void Show(const Values& params) override { calls += "Show" + std::to_string(params.size()) + " "; }
    void Hide(const Values&) override { calls += "Hide "; }
};

}  // namespace game
