/*
 * Puts one zombie on the preview's stage, from its config row to a posed and animated model. Setup
 * stores the data and leaves the previewer hidden; the first ShowModel copies the model, dresses
 * it and starts its motion, and later showings reuse that copy. HasModel has to hold for the
 * zombie before Setup, since the later steps use its row and its model without checking them
 * again. Rot needs the model too, so it may be called only after the first ShowModel.
 */
#include "game/screens/preview/ZombiePreviewer.hpp"

#include "engine/animation/Animator.hpp"
#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/ZombieKinds.hpp"
#include "game/battle/zombies/body/ZombieModelData.hpp"
#include "game/battle/zombies/bosses/ZombieTroll.hpp"
#include "game/battle/zombies/bosses/harbour/ZombieSailor.hpp"
#include "game/battle/zombies/bosses/snake/ZombieGiantSnake.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/battle/zombies/pool/ZombiePoolManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigInfoZB.hpp"
#include "game/config/battle/ConfigZombie.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float FacingThePlayer = 180;
constexpr float ShareOfAttackBeforeIdle = 0.9f;
constexpr float FadeToIdleSeconds = 0.2f;

bool HasClip(ZombiePreviewer::Clips clips, ZombieModel kind) {
    // A negative kind turns into a huge index and fails the bound check. A gap in the list counts
    // as no clip.
    const auto index = static_cast<std::size_t>(kind);
    return index < clips.size() && clips[index];
}

Row<ZombieRecord> RowOfZombie(int id) { return ZSystem::instance()->GetConfigZombie()->GetZombieRecord(id); }

void ShowFullMesh(ZombieModel kind, Ref<ZombieBase> zombie) {
    ZombieModelData::instance()->InitZombieModel(kind);
    zombie->InitMeshes();
    ZombieModelData::instance()->ActivateModel(kind, ModelStatus::Full, zombie);
}

}  // namespace

void ZombiePreviewer::Describe(ClassList<ZombiePreviewer>& it) { FIELDS(indexAniShield); }

bool ZombiePreviewer::HasModel(int idZB) {
    // The row is tested first because the two lookups after it dereference it.
    const Row<ZombieRecord> zombie = RowOfZombie(idZB);
    return zombie && !ZombieKind::Of(*zombie).stage.name.empty() &&
           ZombiePoolManager::OriginalOf(ZombieKind::Of(*zombie).model);
}

std::string ZombiePreviewer::FlawOf(ZombieModel kind, Clips idleClips, Clips attackClips) {
    const KindStage& stage = ZombieKind::Of(kind).stage;
    if (stage.name.empty()) return "its row in ZombieKinds.cpp has no stage";
    // Only kinds that move by clips need any, and they need both: an idle clip without its attack
    // clip is still a flaw.
    if (stage.motion != StageMotion::Clips || (HasClip(idleClips, kind) && HasClip(attackClips, kind))) return "";
    return Fill("arrClipAni and arrClipAniAttack need its clips, at the place {0}", static_cast<int>(kind));
}

void ZombiePreviewer::Setup(const PreviewZBInfo& zombie, Ref<SceneObject> parent, Ref<SceneObject> stagePoint) {
    info = zombie;
    zrConfig = RowOfZombie(info.idZB);
    posShow = stagePoint;
    Object().PutUnder(parent, Keep::Local);
    Object().SetLocalPosition({});
    HideModel();
}

void ZombiePreviewer::ShowModel(Clips idleClips, Clips attackClips, Ref<Label> description, Ref<Label> name) {
    Clock::SetScale(1);
    Object().SetOn(true);
    // The attack belongs to the making of the model, so a zombie that is shown again goes straight
    // to idle.
    if (!zbBase) {
        MakeModel();
        Animate(idleClips, attackClips);
    } else if (const Ref<ClipPlayer> player = zbBase->Get<ClipPlayer>()) {
        // Hiding it has stopped its clips.
        player->Play("Idle");
    }
    name->SetText(Upper(ZUtil::GetString(ZombieKind::Of(*zrConfig).stage.name)));
    description->SetText(Description());
    // Each showing starts from the front again, whatever turn Rot has left in curRot.
    curRot.y = FacingThePlayer;
    zbBase->Object().SetLocalEuler(curRot);
}

void ZombiePreviewer::Rot(const Vec2& degrees) {
    // A drag of 30 to the right takes the angle from 180 to 150.
    curRot.y -= degrees.x;
    zbBase->Object().SetLocalEuler(curRot);
}

std::string ZombiePreviewer::Description() const {
    // The key tells whether there is a hat or a shield, not which one: type 12 with a hat and no
    // shield gives "1210". Without a row for the key the description is empty.
    const std::string keyFind = Fill("{0}{1}{2}", zrConfig->zombieType, int{info.idHat != 0}, int{info.idShield != 0});
    const Row<InfoZBConfig> row = ConfigManager::instance()->configInfoZB()->GetConfigByKeyFind(keyFind);
    return row ? ZUtil::GetString(row->IdString) : "";
}

// ---- The model

void ZombiePreviewer::MakeModel() {
    const ZombieKind& kind = ZombieKind::Of(*zrConfig);
    // The copy stays switched off until its mesh, place and scale are set, so it is not seen half
    // made.
    const Ref<SceneObject> model = Scenes::CopySwitchedOff(ZombiePoolManager::OriginalOf(kind.model), Object());
    zbBase = model->Get<ZombieBase>();
    // Only the ZombieBase component goes off, and the model around it is still shown. Its methods
    // and equipment remain usable from here.
    zbBase->SetOn(false);
    if (kind.stage.motion == StageMotion::Clips) ShowFullMesh(kind.model, zbBase);
    if (info.idZB == ZombieTroll::GreenId) zbBase.As<ZombieTroll>()->SetTrollGreen();
    if (const Ref<ZombieSailor> sailor = zbBase.As<ZombieSailor>()) {
        sailor->weak_indicator->SetOn(false);
        sailor->container->SetOn(false);
    }

    const Vec3 point = posShow->LocalPosition();
    // The x is that of the stage point, while a kind may replace y and z on their own. A kind that
    // sets only y keeps the point's z.
    model->SetLocalPosition({point.x, kind.stage.y.value_or(point.y), kind.stage.z.value_or(point.z)});
    model->SetLocalScale(kind.stage.scale);
    model->SetOn(true);
    Dress();
    // Comes after Dress, so that what the equipment has added below the model gets the preview's
    // layer as well.
    model->SetTreeLayer(Object().Layer());
    for (const Ref<Collider> box : model->AllBelow<Collider>(Which::Any)) box->SetOn(false);
}

void ZombiePreviewer::Dress() {
    // One id of 0 is passed on beside the other; only when both are 0 is there nothing to put on.
    // The casts keep 16 bits, so ids must not exceed 65535.
    if (!zbBase->zombieEquipment || (info.idHat == 0 && info.idShield == 0)) return;
    zbBase->zombieEquipment->InitEquipment(static_cast<std::uint16_t>(info.idHat),
                                           static_cast<std::uint16_t>(info.idShield), 0);
}

void ZombiePreviewer::Animate(Clips idleClips, Clips attackClips) {
    const StageMotion motion = ZombieKind::Of(*zrConfig).stage.motion;
    if (motion == StageMotion::SnakeHeads) zbBase.As<ZombieGiantSnake>()->InitHeads(true);
    if (motion == StageMotion::Animator) zbBase->Object().Below<Animator>(Which::Any)->Trigger("Preview");
    // The other motions leave here without a ClipPlayer being added, which is why ShowModel asks
    // whether there is one.
    if (motion != StageMotion::Clips) return;

    // Zombies with a shield share the clips at indexAniShield, whatever their type. The others use
    // their type as the index.
    const auto index = static_cast<std::size_t>(info.idShield != 0 ? indexAniShield : zrConfig->zombieType);
    const Ref<ClipPlayer> player = zbBase->Object().GetOrAdd<ClipPlayer>();
    if (index < idleClips.size()) player->Add(idleClips[index], "Idle");
    if (index < attackClips.size()) player->Add(attackClips[index], "Attack");
    player->State("Idle").wrap = WrapMode::Loop;
    Run(AttackThenIdle(player));
}

Routine ZombiePreviewer::AttackThenIdle(Ref<ClipPlayer> player) {
    player->Play("Attack");
    player->Pose();
    // An attack of 2 seconds is left after 1.8, and the fade of 0.2 then ends just as the attack
    // would.
    co_await Seconds(player->State("Attack").Length() * ShareOfAttackBeforeIdle);
    player->Queue("Idle", FadeToIdleSeconds, ClipPlayer::Now);
    if (zbBase->zombieEquipment) zbBase->zombieEquipment->PlayShieldAnimation(ShieldAnimation::AnimIdle, 1);
}

}  // namespace game
