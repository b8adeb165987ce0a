#include <algorithm>
#include <optional>

#include "engine/core/Clock.hpp"
#include "engine/scene/Template.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/battle/WaveRules.hpp"
#include "game/battle/crossbow/Arrow.hpp"
#include "game/battle/crossbow/TargetObject.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigCrossbowMission.hpp"
#include "game/config/battle/ConfigCrossbowObject.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"

namespace game {
namespace {

bool IsWaiting(Ref<TargetObject> target) { return target && target->status == TargetObject::ObjectState::InActive; }

bool IsShowing(Ref<TargetObject> target) {
    using enum TargetObject::ObjectState;
    return target && (target->status == Appear || target->status == Active);
}

/// May be none.
Ref<Template> TemplateOfTarget(int objectId) {
    const auto kind = ConfigManager::instance()->configCrossbowObject()->GetRecordsById(objectId);
    return kind ? BundleUtil::LoadTemplate("Prefab/Item/" + kind->ObjectName) : nullptr;
}

}  // namespace

bool Gameplay::IsTargetTrial() { return Arrow::IsArrowEventMission(); }

void Gameplay::InitForSpecialWeaponTrial() {
    for (const Ref<TargetObject> earlier : std::exchange(targetObjects, {}))
        if (earlier) earlier->Object().Destroy();

    const Ref<ConfigManager> tables = ConfigManager::instance();
    const bool isBullseye = ZSystem::instance()->missiontype == MissionType::CrossbowEventTrialBullseye;
    const Row<ConfigCrossbowMission> table =
        isBullseye ? tables->configMissionCrossbowTrialBullseye() : tables->configMissionCrossbowTrialTarget();

    const Ref<SceneObject> parent = Scenes::Make("Target");
    for (const Row<ConfigCrossbowMissionRecord> row : table->GetRecordsByMission(currBattle->missionID)) {
        const Ref<Template> original = TemplateOfTarget(row->ObjectId);
        if (!original) {
            Log::Once("The trial goes without its target {}, which lacks a row or a template", row->ObjectId);
            continue;
        }
        targetObjects.push_back(Scenes::Copy(original, parent)->Get<TargetObject>());
        targetObjects.back()->SetUp(row);
    }
}

void Gameplay::CallActiveObjectImmediately() {
    for (const Ref<TargetObject> object : targetObjects)
        if (IsWaiting(object) && object->startfrom == 0) object->Active();
}

void Gameplay::UpdateSpawnTargetObject() {
    for (const Ref<TargetObject> object : targetObjects) {
        if (!IsWaiting(object)) continue;
        object->startfrom -= Clock::FrameTime();
        if (object->startfrom <= 0) object->Active();
    }
}

void Gameplay::CheckSpawnNextObject() {
    if (HaveActiveObject()) return;
    std::optional<float> toNext;
    for (const Ref<TargetObject> object : targetObjects)
        if (IsWaiting(object)) toNext = std::min(object->startfrom, toNext.value_or(object->startfrom));
    if (!toNext) return WinAtOnce();

    for (const Ref<TargetObject> object : targetObjects)
        if (IsWaiting(object)) object->startfrom -= SecondsToPullTargets(*toNext);
}

bool Gameplay::HaveActiveObject() const { return std::any_of(targetObjects.begin(), targetObjects.end(), IsShowing); }

void Gameplay::DisableAllObject() {
    for (const Ref<TargetObject> object : targetObjects)
        if (object) object->ForceHide();
    CheckSpawnNextObject();  // no target is left that would ask for the trial's end
}

}  // namespace game
