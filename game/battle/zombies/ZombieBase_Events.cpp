/*
 * Dresses a zombie for each life with its hat and shield and, on top, an event item or a challenge
 * skin, and later shows, breaks or drops that item. PutOnEquipment draws the item, hands its id to
 * the equipment and leaves it hidden; ShowHeadPumpkin(true, ...) then decides by chance whether it
 * appears. Two flags carry the state between the calls: isInitPumpkin says that an item was drawn,
 * hasPumpkin that it was put on. Breaking, dropping and the stick attack depend on hasPumpkin, so
 * they have no effect before the item was shown.
 */
#include "engine/assets/Resources.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "game/battle/zombies/ZombieBase.hpp"
#include "game/battle/zombies/body/SkinnedMeshPart.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/battle/zombies/equipment/Equipment.hpp"
#include "game/battle/zombies/equipment/EquipmentType.hpp"
#include "game/battle/zombies/equipment/ZombieEquipment.hpp"
#include "game/config/events/ConfigLazyEventFrankensteinSkin.hpp"
#include "game/config/events/ConfigLazyEventZombieEquip.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/IsAmong.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {
namespace {

constexpr int ChildrenOfEmptyHand = 2;  ///< its thumb and its fingers

using ChallengeSkinRow = ConfigLazyEventFrankensteinSkinRecord;

Row<ChallengeSkinRow> ChallengeSkinOf(int zombieId) {
    // A missing table and a missing row both end as null, so callers need to test only the result.
    const Row<ConfigLazyEventFrankensteinSkin> table =
        ZSystem::instance()->lazyEventController->configFrankensteinSkin();
    return table ? table->GetConfigById(zombieId) : nullptr;
}

void ShapeChallengeHead(SceneObject& head, const FrankensteinSkinData& skin, const ChallengeSkinRow& row) {
    const Ref<Renderer> renderer = head.GetOrAdd<Renderer>();
    renderer->mesh = skin.headmesh;
    renderer->SetMaterial(skin.headmaterial);
    head.SetLocalPosition({row.PosX, row.PosY, row.PosZ});
    head.SetLocalEuler({row.RotX, row.RotY, row.RotZ});
    head.SetLocalScale({row.ScaleX, row.ScaleY, row.ScaleZ});
}

void PutChallengeSkinOn(SkinnedRenderer& body, const FrankensteinSkinData& skin, const ChallengeSkinRow& row) {
    // The last material serves all further sub-meshes, so one is enough for any number of them.
    if (skin.skinmaterial) body.materials.assign(1, skin.skinmaterial);
    if (!skin.skinmesh) return;

    body.mesh = skin.skinmesh;
    const Ref<SkinnedMeshPart> binding = body.Object().GetOrAdd<SkinnedMeshPart>();
    // The bone names must be in place before MapMeshToParentBones runs. They come from the
    // template that the row names; if it or its SkinnedMeshPart is missing, the names already in
    // the binding stay.
    const Ref<Template> bones = BundleUtil::LoadTemplate("DataEvents/" + row.SkinMeshBone);
    if (const Ref<SkinnedMeshPart> listed = bones ? bones->Root().Get<SkinnedMeshPart>() : nullptr)
        binding->bonesName = listed->bonesName;
    binding->MapMeshToParentBones(body.Object().Parent());
}

}  // namespace

// Dressing for a life

void ZombieBase::PutOnEquipment() {
    // DrawEventItem runs first, as an argument, and may set isInitPumpkin. The call after this one
    // needs that flag to hide the item and to clear a hasPumpkin left from an earlier life.
    zombieEquipment->InitEquipment(zombieConfig->hatId, zombieConfig->shieldId, DrawEventItem());
    ShowHeadPumpkin(false, true);

    // The object is used for several lives, so a head from an earlier challenge is switched off
    // before the mission type can end the method.
    if (challengeHead) challengeHead->SetOn(false);
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->missiontype != MissionType::Frankenstein) return;
    if (const FrankensteinSkinData* skin = hub->frankensteinskindata.Find(zombieConfig->zombieId))
        WearChallengeSkin(*skin);
}

/// The id of the item that it gets now; 0 for none, also when it has one from an earlier life.
std::uint16_t ZombieBase::DrawEventItem() {
    if (!*EventStatics::EVENT_EQUIP_FOR_ZOMBIE || !IsEventSlotFree() || isInitPumpkin || !canAttachPumpkinHead())
        return 0;
    const Ref<LazyEventController> event = ZSystem::instance()->lazyEventController;
    if (!event->isValidEventTimeAndDownloadDone() || ZTutorialManager::IsRunning()) return 0;
    const int items = event->GetNumberOfZombieEquip();
    if (items < 1) return 0;

    // Set only when an item is certain, so a life that got none leaves the next one free to draw.
    isInitPumpkin = true;
    // Below(items) gives 0 to items - 1: with 3 items the index is 0, 1 or 2.
    return event->GetZombieEventEquipByIndex(Random::Shared().Below(items))->EquipId;
}

// The item takes the place of the hat or of the shield, as eventHatEquip says. An id of 0 means
// that the zombie has nothing of its own there.
bool ZombieBase::IsEventSlotFree() const {
    return (*EventStatics::eventHatEquip ? zombieConfig->hatId : zombieConfig->shieldId) == 0;
}

// A row in the challenge table rules the item out in every mission, because the mission type isn't
// asked here.
bool ZombieBase::canAttachPumpkinHead() const {
    return !ChallengeSkinOf(zombieConfig->zombieId) && IsAmong(NumberOf(ZOMBIE_TYPE()), *EventStatics::zombieHaveEquip);
}

void ZombieBase::WearChallengeSkin(const FrankensteinSkinData& skin) {
    const Row<ChallengeSkinRow> row = ChallengeSkinOf(zombieConfig->zombieId);
    if (!row) return;

    if (skin.headmesh) {
        // The challenge head replaces the item: with this flag cleared, ShowHeadPumpkin returns at
        // once and WornEventItem gives null.
        isInitPumpkin = false;
        // Copied once and kept for later lives; mesh, material and placement are set again each
        // time on its first child.
        if (!challengeHead) {
            challengeHead =
                Scenes::Copy(Resources::Get<Template>(ZDefine::Event_Head_Template_Path), zombieEquipment->Head);
        }
        challengeHead->SetOn(true);
        ShapeChallengeHead(*challengeHead->Child(0), skin, *row);
    }
    Object().ForEachChild([&](SceneObject& child) {
        if (const Ref<SkinnedRenderer> body = child.Get<SkinnedRenderer>()) PutChallengeSkinOn(*body, skin, *row);
    });
}

// The event's item

void ZombieBase::ShowHeadPumpkin(bool value, bool setHasPumpkin) {
    if (!isInitPumpkin) return;
    if (!value) {
        zombieEquipment->ActiveEventEquip(false);
        // With setHasPumpkin false the item is hidden but still counts as worn.
        if (setHasPumpkin) hasPumpkin = false;
    } else if (IsEventSlotFree() && Random::Shared().Below(100) < *EventStatics::PERCENT_PUMPKIN) {
        // Below(100) gives 0 to 99, so a PERCENT_PUMPKIN of 30 lets 30 of 100 values through. A
        // failed draw leaves hasPumpkin as it was.
        zombieEquipment->ActiveEventEquip(true);
        hasPumpkin = true;
    }
}

/// None unless it wears one.
Ref<SceneObject> ZombieBase::WornEventItem() const {
    return isInitPumpkin && hasPumpkin ? zombieEquipment->EventEquiptObject : nullptr;
}

void ZombieBase::ShowEffDeadPumpkin() {
    if (const Ref<SceneObject> item = WornEventItem())
        ZombieEffect::instance()->PlayEffectZombiePumpkin(item->Position());
}

void ZombieBase::ShowEffDeadHeadshotNoelHat() {
    if (const Ref<SceneObject> item = WornEventItem())
        ZombieEffect::instance()->PlayEffectSnowHeadShot(item->Position());
}

/// Its head was shot off: a pumpkin or a festive hat bursts, any other hat flies away.
void ZombieBase::BreakEventHead() {
    switch (static_cast<EquipmentType>(zombieEquipment->EventEquiptId)) {
    // hasPumpkin has to stay true here, since the effect that follows gets its position through
    // WornEventItem, which would otherwise return null.
    case EquipmentType::EventHalloweenPumpkin: ShowHeadPumpkin(false, false); return ShowEffDeadPumpkin();
    case EquipmentType::EventNoelHat: ShowHeadPumpkin(false, false); return ShowEffDeadHeadshotNoelHat();
    case EquipmentType::EventHat1:
    case EquipmentType::EventHat2:
        // A hat that is already inactive isn't dropped a second time.
        if (const Ref<SceneObject> item = WornEventItem(); item && item->IsActive())
            zombieEquipment->EventEquip->DropAndDeactive(true);
        return;
    default: return;
    }
}

// The stick counts as held while the right hand has more children than the bare hand's two: 3
// allow the attack, 2 don't.
bool ZombieBase::CanAttackByStick() const {
    if (!hasPumpkin || !zombieEquipment || !IsEventHandEquip(zombieEquipment->EventEquiptId)) return false;
    return zombieEquipment->RightHand && zombieEquipment->RightHand->ChildCount() > ChildrenOfEmptyHand;
}

void ZombieBase::DropEventHandItem() {
    if (CanAttackByStick() && zombieEquipment->EventEquip) zombieEquipment->EventEquip->DropAndDeactive(false);
}

}  // namespace game
