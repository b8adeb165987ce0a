/*
 * Plays the three-dimensional part of the show and reports its progress to the screen. `Show`
 * clears the stage and starts a routine that waits, plays the box and then calls
 * `ReadyForShowItem`; the screen answers with `ShowItem` for each reward, and the animator's event
 * comes back through `ItemShowDone`. The record of the current reward is shared with the
 * downloads: when one finishes, it shows what that record names by then, or nothing if it has been
 * cleared.
 */
#include "game/shop/boxes/LootBoxOpeningUI3D.hpp"

#include <algorithm>

#include "engine/animation/Animator.hpp"
#include "engine/animation/Timeline.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/drawing/Mesh.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigDroneData.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/shop/boxes/BoxRewards.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr std::string_view StageFolder = "Prefab/UI/LootBoxShop/Lootbox3D/";
constexpr float GunLengthOnStage = 2.8f, GunHeightOnStage = 1.1f;

void HideChildren(const SceneObject& parent) {
    for (const Ref<SceneObject> child : parent.Children()) child->SetOn(false);
}

Ref<Template> BoxTemplate(const std::string& name) {
    // A built-in box wins over one of the same name in the event's bundle, which is asked only
    // while an event runs and its bundle is loaded.
    if (const Ref<Template> builtIn = Resources::Get<Template>(std::string(StageFolder) + name)) return builtIn;
    const Ref<Bundle> bundle = *BundleUtil::eventBundle;
    return bundle && KLootBoxConfig::OfRunningEvent() ? bundle->Get<Template>("Box3D_" + name) : nullptr;
}

Ref<Template> ModTemplate(const ModRecord& mod) {
    // The models of ordinary mods are found by icon name among the built-in resources; a drone's
    // comes through `BundleUtil` and may have to be downloaded first.
    if (!mod.IsDrone()) return Resources::Get<Template>(Fill("{0}Mod/{1}", StageFolder, mod.iconName));
    const auto drone = ConfigManager::instance()->configDroneData()->GetDroneDataConfigById(mod.Id);
    return drone ? BundleUtil::LoadDroneObject(mod.Id, drone->uiPrefabPath) : nullptr;
}

/// Shows the model that is kept under this name, which is copied from `original` at the first time. May be none.
Ref<SceneObject> ShowKept(OrderedMap<std::string, Ref<SceneObject>>& kept, const std::string& name,
                          Ref<Template> original, Ref<SceneObject> parent) {
    // Without an original the entry stays empty, so the next call tries again. That is how a
    // drone's model can still appear once its download is done.
    Ref<SceneObject>& model = kept[name];
    if (!model && original) model = Scenes::Copy(original, parent);
    if (model) model->SetOn(true);
    return model;
}

}  // namespace

void LootBoxOpeningUI3D::Describe(ClassList<LootBoxOpeningUI3D>& it) {
    FIELDS(boxRoot, gunRoot, modRoot, gunModel, animatorItem, sparks);
}

void LootBoxOpenEvent::Describe(ClassList<LootBoxOpenEvent>& it) {
    FIELDS(looxboxOpen3D);
    METHODS(OpenDone);
}

void LootBoxOpeningUI3D::Show(const KLootBox& kLootBox) {
    // A second box can be credited during the show of the first, which ends here.
    Hide();
    ShowResult();
    // Copies of earlier boxes are kept under this root and would stand beside the new one.
    HideChildren(*boxRoot);
    Object().SetOn(true);

    const KLootBox::FollowItemPos stands = kLootBox.GetFollowItemPos();
    modRoot->SetLocalPosition(stands.modRoot);
    gunRoot->SetLocalPosition(stands.gunRoot);
    Run(OpenBox(kLootBox.name, kLootBox.showItemTime));
}

// The name is taken by value because the routine goes on in later frames, when a reference might
// no longer hold. It lets at least one frame pass before it looks for a message, so one that opens
// right after the purchase is noticed.
Routine LootBoxOpeningUI3D::OpenBox(std::string name, float secondsUntilOpen) {
    // The store's thanks come right after a box that was bought with money, and would cover its show.
    do co_await NextFrame();
    while (ZMessageBox::instance()->isMessageBoxShowing);

    const Ref<SceneObject> box = ShowKept(boxs, name, BoxTemplate(name), boxRoot);
    if (const Ref<Timeline> timeline = box ? box->Below<Timeline>(Which::Any) : nullptr) timeline->Play();
    // The wait comes from the box's config and not from the timeline's end, so a box without a
    // model or timeline still leads on to its rewards.
    co_await Seconds(secondsUntilOpen);
    GuiManager::instance()->lootBoxOpeningUI()->ReadyForShowItem();
}

void LootBoxOpeningUI3D::ShowItem(const GameReward& reward) {
    // Must come before the two records are set, since it clears them.
    ShowResult();
    modRecord = ModOf(reward);
    itemConfig = GunOf(reward);
    animatorItem->Trigger(itemConfig ? "ShowGun" : "ShowMod");
    sparks->Play();

    // When a model comes, whichever reward stands there by then is shown.
    ZSystem& hub = *ZSystem::instance();
    // For example, if a gun is still loading when the player goes on to a mod, `itemConfig` is
    // none by the time it arrives, and `ShowGun` shows nothing.
    if (itemConfig && !ShowGun())
        hub.RequestDownloadGunAnimDataFromCDN(itemConfig->animName, On(this, [this] { ShowGun(); }), {});
    // Only drones are fetched; another mod without a model is revealed without one.
    if (modRecord && !ShowMod() && modRecord->IsDrone())
        hub.RequestDownloadDroneDataFromCDN(modRecord->Id, On(this, [this] { ShowMod(); }), {});
}

bool LootBoxOpeningUI3D::ShowGun() {
    const Ref<Template> gun =
        itemConfig ? BundleUtil::LoadGunObject(itemConfig->animName, itemConfig->prefabName) : nullptr;
    if (!gun) return false;
    // One renderer serves all guns: only its mesh is exchanged, and size and place must then be
    // set anew.
    gunModel->mesh = gun->Root().Below<SkinnedRenderer>(Which::Any)->mesh;

    const Mesh::Bounds& bounds = gunModel->mesh->GetBounds();
    // The tighter of the two limits decides, and small guns are enlarged. A mesh 5.6 long and 1.1
    // high gets min(0.5, 1) = 0.5; one 1.4 long and 0.55 high gets 2.
    const float scale = std::min(GunLengthOnStage / bounds.size.z, GunHeightOnStage / bounds.size.y);
    SceneObject& model = gunModel->Object();
    model.SetLocalScale(scale);
    // Brings the middle of the mesh to the parent's origin, wherever the mesh has its own.
    // Unrotated, a centre at z = 2 with scale 0.5 moves the model to z = -1.
    model.SetLocalPosition(model.LocalRotation() * bounds.centre * -scale);
    model.SetOn(true);
    return true;
}

bool LootBoxOpeningUI3D::ShowMod() {
    // Models are kept by icon name, so mods with the same icon share one. The check for none
    // matters to a download that ends after the reward was cleared.
    return modRecord && ShowKept(mods, modRecord->iconName, ModTemplate(*modRecord), modRoot);
}

void LootBoxOpeningUI3D::ItemShowDone() { GuiManager::instance()->lootBoxOpeningUI()->ShowItemDone(); }

void LootBoxOpeningUI3D::ShowResult() {
    // Clearing the records also disarms downloads still under way, which would otherwise put a
    // model on the emptied stand.
    modRecord = nullptr;
    itemConfig = nullptr;
    HideChildren(*gunRoot);
    HideChildren(*modRoot);
    // Leaves the animator at its start, ready for the trigger of the next reveal.
    animatorItem->Restart();
}

}  // namespace game
