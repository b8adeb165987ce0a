#include "game/tutorial/TutorialAssist.hpp"

#include <utility>

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialNodeOB.hpp"
#include "game/tutorial/ZTutorialManager.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void TutorialAssist::Describe(ClassList<TutorialAssist>& it) { FIELDS(tutoStepShow, posZ); }

bool TutorialAssist::IsDue() const {
    return Profile().tutorialStep == tutoStepShow && IsAmong(tutoStepShow, *ZTutorialManager::tutoAssistCanShow);
}

void TutorialAssist::OnFrame() {
    if (goAssist || !IsDue()) return;
    const Ref<Template> original = Resources::Get<Template>("Prefab/UI/Tutorial/TutorialAssistNodeOB");
    if (!original) return;

    goAssist = Scenes::Copy(original, &GuiManager::instance()->_UIcamera->Object());
    goAssist->SetLocalScale(1);
    goAssist->SetPosition(Vec3(Vec2(Object().Position()), posZ));
    const Ref<TutorialNodeOB> overlay = goAssist->Get<TutorialNodeOB>();
    overlay->SetOn(false);
    if (const Ref<TouchArea> control = Get<TouchArea>()) overlay->Darken(Rect::Around({}, control->Area().Size()));
}

void TutorialAssist::OnDisable() {
    if (goAssist) std::exchange(goAssist, nullptr)->DestroyNow();
}

}  // namespace game
