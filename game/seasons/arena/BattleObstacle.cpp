#include "game/seasons/arena/BattleObstacle.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Random.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/scene/ControlEffectObject.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/seasons/arena/PvPBattleBox.hpp"

namespace game {

void BattleObstacle::Describe(ClassList<BattleObstacle>& it) { FIELDS(Hp, links); }

void BattleObstacle::OnStart() {
    sm.RegisterState(STATE_NORMAL, this, &BattleObstacle::StateNormal);
    sm.RegisterState(STATE_BROKEN, this, &BattleObstacle::StateBroken);
    const std::vector<Ref<ControlEffectObject>> surfaces = Object().AllBelow<ControlEffectObject>(Which::Any);
    isBrokable = surfaces.size() > 1;
    for (const Ref<ControlEffectObject> surface : surfaces) surface->OnBehit.Add(this, &BattleObstacle::OnBulletHit);
    PutBattleBox();
    sm.SwitchState(STATE_NORMAL);
}

void BattleObstacle::PutBattleBox() {
    constexpr Vec3 OnTheGround{0, 0.5f, 0};
    const Ref<Template> original = Resources::Get<Template>("Prefab/Environment/BattleBox");
    const Ref<SceneObject> box = Scenes::CopyAt(original, Object().Position() + OnTheGround, {});
    battleBox = box->Get<PvPBattleBox>();
    battleBox->SetBattleObstacle(this);
    isBattleBoxVisible = Random::Shared().Below(100) < ZDefine::PERCENT_BATTLE_BOX_VISIBLE;
    box->SetOn(isBattleBoxVisible);
}

void BattleObstacle::Generate2DirLinks() {
    for (const Ref<BattleObstacle> link : links)
        if (!IsAmong(Ref<BattleObstacle>(this), link->links)) link->links.push_back(this);
}

Row<ConfigPlayerPositionRecord> BattleObstacle::GetPlayerMovingRecord() {
    if (rec) return *rec;
    constexpr float SteepestView = 80;
    const auto index = static_cast<std::uint16_t>(Object().Index());
    const Vec3 place = Object().Position();
    rec = {.PlayerPosId = index, .PosIndex = index, .PosX = place.x, .PosY = place.y, .PosZ = place.z};
    rec->RotateMinY = -SteepestView;
    rec->RotateMaxY = SteepestView;
    return *rec;
}

// ---- Breaking

void BattleObstacle::OnBulletHit(Vec3 /*point*/) {
    if (isBrokable && !isBroken() && --Hp <= 0) sm.SwitchState(STATE_BROKEN);
}

void BattleObstacle::StateNormal(StateMachine::Phase phase) {
    if (phase == StateMachine::Phase::Enter) ShowLook(true);
}

void BattleObstacle::StateBroken(StateMachine::Phase phase) {
    if (phase == StateMachine::Phase::Enter) ShowLook(false);
}

void BattleObstacle::ShowLook(bool isIntact) {
    Object().Child(0)->SetOn(isIntact);
    if (isBrokable) Object().Child(1)->SetOn(!isIntact);
}

}  // namespace game
