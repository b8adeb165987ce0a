#include "game/battle/scene/ARPlaneFinder.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/services/AugmentedReality.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/GPWave.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"

namespace game {
namespace {

void ShowScanningBar(bool isShown) { Hud()->ScanningText->Object().Parent()->SetOn(isShown); }

}  // namespace

void ARPlaneFinder::Describe(ClassList<ARPlaneFinder>& it) { FIELDS(planeMark); }

void ARPlaneFinder::OnFrame() {
    const Ref<Gameplay> battle = Gameplay::instance();
    const int index = battle->GetCurrentWave();
    if (index == scannedWave || index < 0 || index >= std::ssize(battle->gamePlayWaves)) return;
    const GPWave& wave = battle->gamePlayWaves[static_cast<std::size_t>(index)];
    scannedWave = index;
    StopRoutines();
    Run(FindPlanes(static_cast<int>(std::ranges::count(wave.zombieList, true, &ZombieSpawned::isBonus))));
}

Routine ARPlaneFinder::FindPlanes(int count) {
    AugmentedReality& room = Services::Get<AugmentedReality>();
    ShowScanningBar(count > 0);
    for (int plane = 0; plane < count; ++plane) {
        found.reset();
        room.FindPlane({Object().Position(), Object().Rotation()},
                       On(this, [this](const Vec3& middle) { found = middle; }));
        while (!found) {
            Hud()->UpdateScanningProgress(room.SearchProgress(), false);
            co_await NextFrame();
        }

        const Ref<SceneObject> mark = Scenes::Copy(planeMark);
        mark->SetPosition(*found);
        Gameplay::instance()->AddARPlane(mark);
        while (Gameplay::instance()->isTakingPlane) co_await NextFrame();
    }
    ShowScanningBar(false);
}

}  // namespace game
