// The tables that bundles bring, and the looks that an event's tables name.

#include "engine/assets/Bundle.hpp"
#include "engine/assets/Image.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/drawing/Material.hpp"
#include "engine/drawing/Mesh.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigDecor.hpp"
#include "game/config/events/ConfigLazyEventFrankensteinSkin.hpp"
#include "game/config/events/ConfigLazyEventZombieEquip.hpp"
#include "game/config/events/ConfigLazyEventZombieSkin.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ConfigLoader.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/DeviceInfo.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/quests/EventQuestManager.hpp"

namespace game {
namespace {

/// What a table's cell says in place of a part that the boss does not have.
constexpr std::string_view NoPart = "null";

/// May be none.
Ref<LazyEventController> Events() {
    // The hub may not exist yet, so callers have to test the result before they use it.
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub ? hub->lazyEventController : nullptr;
}

Ref<Mesh> EventMesh(const std::string& name) {
    // A name other than `NoPart` is searched for in both event bundles and then in the built-in
    // content.
    return name == NoPart ? nullptr : BundleUtil::LoadMesh("DataEvents/" + name);
}

Ref<Material> EventMaterial(const std::string& name) {
    // The flags ask for the main event's bundle alone: the mini-games' bundle is not searched, and
    // the built-in content is used only while the main one is not in use.
    return name == NoPart ? nullptr : BundleUtil::LoadMaterial("DataEvents/" + name, true, false);
}

bool ShowsDecoration() {
    const Ref<LazyEventController> events = Events();
    // The test for a controller comes first because the two calls after it need one. All the
    // conditions must hold, so a device of the lowest performance level gets no decoration even
    // during a valid event.
    return events && events->isValidEventTimeAndDownloadDone() && events->isValidEventConditionInCDNData() &&
           DeviceInfo::instance().performanceLevel != DeviceInfo::PerformanceLevel::Low;
}

}  // namespace

void BundleUtil::LoadEventPackConfig() {
    // Without the bundle the tables in memory stay, since there is nothing newer to read.
    if (!IsLoadFromBundle()) return;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    // Setting none only drops a table. Packs, their items and the recommendations are dropped
    // together, for the event, its skins and the skins' sale, so that old rows of one are not
    // combined with new rows of another.
    tables->SetConfigRecommendPack_Event(nullptr);
    tables->SetConfigRecommendPackItem_Event(nullptr);
    tables->SetConfigRecommend_Event(nullptr);
    tables->SetConfigRecommendPack_EventSkin(nullptr);
    tables->SetConfigRecommendPackItem_EventSkin(nullptr);
    tables->SetConfigRecommend_EventSkin(nullptr);
    tables->SetConfigRecommendPack_EventSkinSaleOff(nullptr);
    tables->SetConfigRecommendPackItem_EventSkinSaleOff(nullptr);
    tables->SetConfigRecommend_EventSkinSaleOff(nullptr);
    tables->SetConfigEventEquipmentPack(nullptr);
    tables->SetConfigEventEquipmentPackItems(nullptr);
    tables->SetConfigEventEquipments(nullptr);
    // The controller is unloaded last, when the old tables are already gone.
    if (const Ref<LazyEventController> events = Events()) events->UnLoad();
}

void BundleUtil::LoadEventQuestConfig() {
    // Asked once, so that dropping the table and the flag for the quest manager rest on the same
    // answer.
    const bool isBundleInUse = IsLoadFromBundle();
    if (isBundleInUse) ConfigManager::instance()->SetConfigEventQuest(nullptr);
    const Ref<ZSystem> hub = ZSystem::instance();
    // Runs without the bundle as well, then with true. The table is dropped before this, so the
    // manager does not update from the old one.
    if (hub && hub->eventQuestManager) hub->eventQuestManager->UpdateQuestInfo(!isBundleInUse);
}

void BundleUtil::LoadDecorConfig() {
    if (!*EventStatics::EVENT_DECOR_FOR_MAP) return;
    // A reference to the slot in `ConfigManager`, so both the reset and the load below change the
    // shared table.
    Row<ConfigDecor>& decoration = ConfigManager::instance()->configDecor;
    // Happens even if the decoration is not to be shown. With the bundle in use and
    // `ShowsDecoration` false, the table is therefore none afterwards.
    if (IsLoadFromBundle()) decoration = nullptr;
    if (ShowsDecoration()) ConfigLoader::LoadDataConfig(decoration, {"DataEvents/MapDecor/ConfigDecor"});
}

void BundleUtil::LoadDefaultConfig() {
    LoadEventPackConfig();
    LoadEventQuestConfig();
    LoadDecorConfig();
}

void BundleUtil::LoadSkinConfig(bool isReload) {
    // Without a reload this does nothing, and the skin tables in memory stay.
    if (isReload) ConfigManager::instance()->UnloadSkinConfig();
}

void BundleUtil::LoadConfigForMiniEvent() {
    // Only the presence of the tables' bundle counts here; the switch for the mini-games' content
    // is not asked.
    if (!*masterConfigs) return;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    // The mission and battle tables go together with the scores and rewards, so that a mini-game
    // does not mix rows from before and after the download.
    tables->SetConfigMissionCrossbowTrialTarget(nullptr);
    tables->SetConfigBattleCrossbowTrialTarget(nullptr);
    tables->SetConfigCrossbowObject(nullptr);
    tables->SetConfigMissionCrossbowTrialZombie(nullptr);
    tables->SetConfigBattleCrossbowTrialZombie(nullptr);
    tables->SetConfigCrossbowZombieScore(nullptr);
    tables->SetConfigEventGunTrialReward(nullptr);
    tables->SetConfigEventGunTrialItemRequired(nullptr);
    tables->SetConfigForm3GachaBox(nullptr);
    tables->SetConfigForm3GachaReward(nullptr);
    tables->SetConfigBattleCrossbowTrialBullseye(nullptr);
    tables->SetConfigMissionCrossbowTrialBullseye(nullptr);
    tables->SetConfigCrossbowBullseyeRewardInfo(nullptr);
}

void BundleUtil::LoadResourceString() {
    // As with `masterConfigs`, the bundle has no switch: being there is enough.
    if (*firstBundle) ConfigManager::instance()->SetConfigResourceString_CDN(nullptr);
}

void BundleUtil::LoadZombieEventEquipData() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<LazyEventController> events = Events();
    // `events` is reached through the hub, so inside the loop the hub is there too and needs no
    // test of its own. With no controller the loop does not run.
    for (int index = 0; events && index < events->GetNumberOfZombieEquip(); ++index) {
        const Row<ConfigLazyEventZombieEquipRecord> row = events->GetZombieEventEquipByIndex(index);
        // An id that already has a mesh entry is skipped: the first row for an id wins, and
        // calling this again before another battle loads nothing twice.
        if (!row || hub->zombieEventEquipMesh.Has(row->EquipId)) continue;
        // A part that is "null" or not found is stored as none. The entry still counts as present,
        // so it is not looked for again while it stays in the map.
        hub->zombieEventEquipMesh.Set(row->EquipId, EventMesh(row->MeshName));
        // Only the mesh map is tested above, so the two maps must be filled, and emptied,
        // together.
        hub->zombieEventEquipMaterial.Set(row->EquipId, EventMaterial(row->MaterialName));
    }
}

void BundleUtil::LoadZombieSkinData() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const Ref<LazyEventController> events = Events();
    for (int index = 0; events && index < events->GetNumberOfZombieSkin(); ++index) {
        const Row<ConfigLazyEventZombieSkinRecord> row = events->GetZombieEventSkinByIndex(index);
        if (!row || hub->zombieEventSkinTexture.Has(row->ZombieId)) continue;
        // The bundle is asked for the bare name, the built-in content for the path below
        // "DataEvents/". A bundle in use that lacks the image gives none, and the built-in one is
        // not tried.
        const Ref<Image> skin = IsLoadFromBundle() ? (*abBundles)->Get<Image>(row->SkinName)
                                                   : Resources::Get<Image>("DataEvents/" + row->SkinName);
        // Stored even when none, which keeps later calls from searching for this zombie again.
        hub->zombieEventSkinTexture.Set(row->ZombieId, skin);
    }
}

void BundleUtil::LoadFrankensteinSkinData() {
    const Ref<LazyEventController> events = Events();
    // Both a missing controller and a missing table end in none, so the one test below covers
    // them.
    const Row<ConfigLazyEventFrankensteinSkin> table = events ? events->configFrankensteinSkin() : nullptr;
    if (!table) return;
    // The hub is not tested because the table came from its controller.
    OrderedMap<int, FrankensteinSkinData>& skins = ZSystem::instance()->frankensteinskindata;
    for (const Row<ConfigLazyEventFrankensteinSkinRecord> row : *table) {
        // Entries from an earlier call are kept, so a changed table has no effect on ids that are
        // already here.
        if (skins.Has(row->ZombieId)) continue;
        // Head and skin are looked up separately, and a boss whose row says "null" for one part
        // still gets an entry with the others. Whoever uses the entry has to expect none in each
        // of the four.
        skins.Set(row->ZombieId, {.zombieid = row->ZombieId,
                                  .headmesh = EventMesh(row->HeadMesh),
                                  .skinmesh = EventMesh(row->SkinMesh),
                                  .headmaterial = EventMaterial(row->HeadMaterial),
                                  .skinmaterial = EventMaterial(row->SkinMaterial)});
    }
}

}  // namespace game
