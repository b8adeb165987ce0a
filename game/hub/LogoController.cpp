#include "game/hub/LogoController.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/services/Movies.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/TransitionManager.hpp"
#include "game/online/DeviceInfo.hpp"

namespace game {
namespace {

constexpr float Black = 0;
constexpr float White = 1;

/// Its alpha belongs to the fade that is under way.
void ShadeOverlay(float brightness) {
    const Ref<Sprite> overlay = TransitionManager::Instance()->fadingTexture;
    overlay->SetColour({brightness, brightness, brightness, overlay->Alpha()});
}

}  // namespace

void LogoController::Describe(ClassList<LogoController>& it) {
    FIELDS(spriteRenderer, publisher, developer, timeShowPerLogo, delayTimeInitRunner);
}

void LogoController::PlayVideo() {
    if (DeviceInfo::instance().performanceLevel == DeviceInfo::PerformanceLevel::Low) return;
    Services::Get<Movies>().PlayFullScreen("Intro.mp4", Colour{0, 0, 0}, Movies::Controls::Hidden);
}

void LogoController::OnStart() {
    TransitionManager::Instance()->GameLogo->SetOn(false);
    ShadeOverlay(Black);
    ZSystem::instance()->goSuperMenu->SetOn(false);
    start_time = Clock::RealTime();
}

void LogoController::OnFrame() {
    if (!isInit) {
        if (Clock::RealTime() > delayTimeInitRunner) Init();
        return;
    }
    switch (currentStep) {
    case MyStep::ShowPublisher:
        if (ShowLogo(publisher)) currentStep = MyStep::ShowDeveloper;
        break;
    case MyStep::ShowDeveloper:
        if (ShowLogo(developer)) currentStep = MyStep::Done;
        break;
    case MyStep::Done: ShowTitleMenu(); break;
    }
}

void LogoController::Init() {
    if (publisher.empty()) currentStep = developer.empty() ? MyStep::Done : MyStep::ShowDeveloper;
    isInit = true;
    ZSystem::instance()->init_sdks();
}

bool LogoController::ShowLogo(const std::string& logo) {
    if (logo.empty()) return true;
    spriteRenderer->SetSpriteName(logo);
    if (Clock::RealTime() - start_time < timeShowPerLogo) return false;
    start_time = Clock::RealTime();
    return true;
}

void LogoController::ShowTitleMenu() {
    const Ref<ZSystem> hub = ZSystem::instance();
    ShadeOverlay(White);
    if (hub->goSuperMenu) hub->goSuperMenu->SetOn(true);
    TransitionManager::Instance()->GameLogo->SetOn(true);
    hub->LangClick(nullptr);
    hub->isGameLogoShowing = false;
    Object().SetOn(false);
}

}  // namespace game
