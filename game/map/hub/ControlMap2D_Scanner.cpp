#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/map/points/ControlMap2DScanner.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

/// The sweeps and the rest after them.
float SecondsPerSection(const SceneObject& line) {
    return line.Get<TweenPosition>()->duration * ControlMap2D::NUM_SCAN_PER_SECTION + ControlMap2D::SCAN_SECTION_TIME;
}

void Sweep(SceneObject& line) {
    line.Get<TweenPosition>()->Restart();
    line.SetOn(true);
}

}  // namespace

void ControlMap2D::UpdateEnvironment() {
    const bool isOnMap = ZSystem::instance()->curSceneID == SceneID::Map;
    Enviroments_Flame->SetOn(isOnMap && *ZSystem::useMapEffect_Flame);
    Enviroments_Snow->SetOn(isOnMap && *ZSystem::useMapEffect_Snow);
    Enviroments_Cloud->SetOn(isOnMap && *ZSystem::useMapEffect_Cloud);
    scanner->SetOn(isOnMap && *ZSystem::useMapEffect_Scanner && !ZTutorialManager::IsRunning());
    if (!scanner->IsActive()) return;

    if (scanSectionTimer > 0) scanSectionTimer -= Clock::FrameTime();
    if (scanSectionTimer > 0) return;
    Sweep(*scanner_line);
    scanSectionTimer = SecondsPerSection(*scanner_line);
}

void ControlMap2D::OnFishishScan() {
    if (++scanCounter < NUM_SCAN_PER_SECTION) return Sweep(*scanner_line);
    scanCounter = 0;
    scanner_line->SetOn(false);
}

void ControlMap2D::ResetScanner() {
    scanSectionTimer = SecondsPerSection(*scanner_line) / 2;
    scanCounter = NUM_SCAN_PER_SECTION;
    scanner_line->SetOn(false);
    for (const Ref<ControlMap2DScanner> highlight : obListPos->AllBelow<ControlMap2DScanner>(Which::Any))
        highlight->Clear();
}

}  // namespace game
