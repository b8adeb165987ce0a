/*
 * Serves the tables that change how zombies look and how much health bosses have during events.
 * Most lookups go through an index that OnDataLoaded builds on the key field, under the same name
 * the lookup passes to Find. The placement of equipment is the exception: it depends on two fields
 * and has a fallback, so it walks through the rows itself. Key names are strings and must stay
 * equal to the fields listed in Describe.
 */
#include "game/config/events/ConfigLazyEventBossChallengeBiasHealth.hpp"
#include "game/config/events/ConfigLazyEventFrankensteinSkin.hpp"
#include "game/config/events/ConfigLazyEventZombieEquip.hpp"
#include "game/config/events/ConfigLazyEventZombieEquipDetail.hpp"
#include "game/config/events/ConfigLazyEventZombieSkin.hpp"

namespace game {
namespace {

/// The kind of zombie whose placement serves the kinds that have none of their own.
constexpr int StandardZombie = 1;

}  // namespace

void ConfigLazyEventZombieEquipRecord::Describe(ClassList<ConfigLazyEventZombieEquipRecord>& it) {
    FIELDS(EquipId, MeshName, MaterialName, ColliderPosX, ColliderPosY, ColliderPosZ, ColliderSizeX, ColliderSizeY,
           ColliderSizeZ);
}

ConfigLazyEventZombieEquip::ConfigLazyEventZombieEquip() : KConfigDataTable("ConfigLazyEventZombieEquip") {}

void ConfigLazyEventZombieEquip::OnDataLoaded() { RebuildIndexField("EquipId"); }

Row<ConfigLazyEventZombieEquipRecord> ConfigLazyEventZombieEquip::GetConfigById(std::uint16_t equipid) const {
    return Find("EquipId", equipid);
}

void ConfigLazyEventZombieEquipDetailRecord::Describe(ClassList<ConfigLazyEventZombieEquipDetailRecord>& it) {
    FIELDS(Id, EquipId, ZombieId, PosX, PosY, PosZ, RotX, RotY, RotZ, ScaleX, ScaleY, ScaleZ);
}

ConfigLazyEventZombieEquipDetail::ConfigLazyEventZombieEquipDetail()
    : KConfigDataTable("ConfigLazyEventZombieEquipDetail") {}

// The index on Id does not serve GetConfigById below, which goes by equipment and kind of zombie.
void ConfigLazyEventZombieEquipDetail::OnDataLoaded() { RebuildIndexField("Id"); }

// Suppose equipment 5 has rows for the kinds 1, 3 and 1 again, in this order. Kind 3 gets its own
// row, and kind 7 gets the third row as the fallback. Kind 1 itself gets the first row, because an
// exact match returns at once.
Row<ConfigLazyEventZombieEquipDetailRecord> ConfigLazyEventZombieEquipDetail::GetConfigById(
    std::uint16_t equipid, std::uint16_t zombieid) const {
    // Stays none when the equipment has a row neither for the kind asked for nor for the standard
    // kind.
    Row<ConfigLazyEventZombieEquipDetailRecord> standard;
    for (const auto row : records) {
        if (row->EquipId != equipid) continue;
        if (row->ZombieId == zombieid) return row;
        // The search must go on after this, since an exact match may still follow. A later
        // standard row replaces an earlier one.
        if (row->ZombieId == StandardZombie) standard = row;
    }
    return standard;
}

void ConfigLazyEventZombieSkinRecord::Describe(ClassList<ConfigLazyEventZombieSkinRecord>& it) {
    FIELDS(ZombieId, SkinName);
}

ConfigLazyEventZombieSkin::ConfigLazyEventZombieSkin() : KConfigDataTable("ConfigLazyEventZombieSkin") {}

void ConfigLazyEventZombieSkin::OnDataLoaded() { RebuildIndexField("ZombieId"); }

Row<ConfigLazyEventZombieSkinRecord> ConfigLazyEventZombieSkin::GetConfigById(std::uint16_t zombieid) const {
    return Find("ZombieId", zombieid);
}

void ConfigLazyEventBossChallengeBiasHealthRecord::Describe(
    ClassList<ConfigLazyEventBossChallengeBiasHealthRecord>& it) {
    FIELDS(idItem, Name, BiasHealth);
}

ConfigLazyEventBossChallengeBiasHealth::ConfigLazyEventBossChallengeBiasHealth()
    : KConfigDataTable("ConfigLazyEventBossChallengeBiasHealth") {}

void ConfigLazyEventBossChallengeBiasHealth::OnDataLoaded() { RebuildIndexField("idItem"); }

// The key is the id of an item, not of a zombie as in the skin tables.
Row<ConfigLazyEventBossChallengeBiasHealthRecord> ConfigLazyEventBossChallengeBiasHealth::GetConfigById(
    int itemid) const {
    return Find("idItem", itemid);
}

void ConfigLazyEventFrankensteinSkinRecord::Describe(ClassList<ConfigLazyEventFrankensteinSkinRecord>& it) {
    FIELDS(ZombieId, HeadMesh, HeadMaterial, SkinMaterial, SkinMesh, SkinMeshNumOfMaterial, SkinMeshBone, PosX, PosY,
           PosZ, RotX, RotY, RotZ, ScaleX, ScaleY, ScaleZ);
}

ConfigLazyEventFrankensteinSkin::ConfigLazyEventFrankensteinSkin()
    : KConfigDataTable("ConfigLazyEventFrankensteinSkin") {}

void ConfigLazyEventFrankensteinSkin::OnDataLoaded() { RebuildIndexField("ZombieId"); }

Row<ConfigLazyEventFrankensteinSkinRecord> ConfigLazyEventFrankensteinSkin::GetConfigById(int zombieid) const {
    return Find("ZombieId", zombieid);
}

}  // namespace game
