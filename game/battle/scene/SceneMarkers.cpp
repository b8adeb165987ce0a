#include "game/battle/scene/SceneMarkers.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/Gameplay.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/framework/IsAmong.hpp"

namespace game {

void JumpPos::Describe(ClassList<JumpPos>& it) { FIELDS(nextpos, prevertpos); }

void InitPosZombie::Describe(ClassList<InitPosZombie>& it) { FIELDS(pos); }

void CustomByPlayerPos::Describe(ClassList<CustomByPlayerPos>& it) { FIELDS(DeactivePos); }

void CustomByPlayerPos::Aplly() {
    const Ref<Gameplay> battle = Gameplay::instance();
    const Row<BattleConfig> row = battle ? battle->GetBattleConfig() : nullptr;
    if (!row) return;
    SetOn(false);
    if (IsAmong(int{row->PlayerPos}, DeactivePos)) Object().SetOn(false);
}

void FollowTarget::Describe(ClassList<FollowTarget>& it) { FIELDS(Target); }

void FollowTarget::OnFixedStep() {
    if (Target) Object().SetPosition(Target->Position());
}

void CopyTransform::Describe(ClassList<CopyTransform>& it) { FIELDS(transformText); }

void CopyTransform::OnStart() {
    for (const Vec3& cells : {Object().LocalPosition(), Object().LocalEuler(), Object().LocalScale()})
        transformText += Fill("{0}\t{1}\t{2}\t", cells.x, cells.y, cells.z);
}

}  // namespace game
