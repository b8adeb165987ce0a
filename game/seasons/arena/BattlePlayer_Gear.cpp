#include "engine/animation/Animator.hpp"
#include "engine/assets/Bundle.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/effects/PosEffOnGun.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/gear/ConfigDamageLimitByGear.hpp"
#include "game/config/gear/ConfigGear.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/seasons/arena/BattlePlayer.hpp"
#include "game/seasons/arena/GearLook.hpp"
#include "game/seasons/bots/PvPBot.hpp"
#include "game/seasons/gear/GearManager.hpp"
#include "game/shop/guns/GunPowerCalculator.hpp"

namespace game {
namespace {

/// How a figure runs, shoots and hides with a gun. The numbers are those of the animator's parameters.
struct GunStance {
    enum Run { RUN_S_1, RUN_R_1, RUN_R_2, RUN_M_1 };
    enum Shoot { SHOOT_R_4, SHOOT_R_1, SHOOT_R_3, SHOOT_S_1, SHOOT_M_1 };
    enum Sit { SIT_SR_1, SIT_SR_3, SIT_SR_2, SIT_M_1 };

    Run run;
    Shoot shoot;
    Sit sit;
};

struct StanceOfGun {
    int gunId;
    GunStance stance;
};

constexpr StanceOfGun tableParam[] = {
    {1, {GunStance::RUN_R_1, GunStance::SHOOT_R_3, GunStance::SIT_SR_2}},
    {4, {GunStance::RUN_R_2, GunStance::SHOOT_R_3, GunStance::SIT_SR_2}},
    {21, {GunStance::RUN_R_1, GunStance::SHOOT_R_3, GunStance::SIT_SR_2}},
    {34, {GunStance::RUN_M_1, GunStance::SHOOT_M_1, GunStance::SIT_M_1}},
    {39, {GunStance::RUN_S_1, GunStance::SHOOT_R_1, GunStance::SIT_SR_2}},
};
constexpr GunStance RifleStance{GunStance::RUN_R_1, GunStance::SHOOT_R_1, GunStance::SIT_SR_2};
constexpr GunStance ShotgunStance{GunStance::RUN_S_1, GunStance::SHOOT_S_1, GunStance::SIT_SR_2};

bool IsShotgun(const ItemConfig& gun) { return NewGunType{gun.gunType} == NewGunType::ShotGun; }

GunStance StanceOf(const ItemConfig& gun) {
    for (const StanceOfGun& entry : tableParam)
        if (entry.gunId == gun.idItem) return entry.stance;
    return IsShotgun(gun) ? ShotgunStance : RifleStance;
}

/// A gun as it fights in the arena, with a full clip.
BattlePlayer::Weapon ArenaGun(int gunId, const InfoGun::PartLevels& parts, float reloadTime) {
    GunPowerCalculator power(gunId, parts);
    power.Calculate();
    const UpgradeWeaponRecord record = power.GetUpgradeRec(RegionMissionType::PvP);
    return {.rec = record, .bullets = record.maxClip, .reloadTime = reloadTime};
}

/// An opponent may name a gun that these tables do not have.
int KnownGun(const std::string& picName, std::string_view instead) {
    const Row<ConfigWeapon> guns = ConfigManager::instance()->configItem();
    if (const Row<ItemConfig> gun = guns->GetConfigByName(picName)) return gun->idItem;
    Log::Warning("A bot's gun \"{}\" is unknown", picName);
    return guns->GetConfigByName(instead)->idItem;
}

}  // namespace

// ---- Guns

void BattlePlayer::initWeapons() {
    constexpr float ReloadSeconds[] = {1, 2};
    constexpr int Slots[] = {DataPlayerDefault::Default_SlotEqui1, DataPlayerDefault::Default_SlotEqui2};
    UserData& profile = Profile();
    for (std::size_t index = 0; index < weapons.size(); ++index) {
        const int gunId = profile.equipedPVPItems.At(Slots[index]);
        const Row<InfoGun> owned = profile.GetInfoGunById(gunId);
        weapons[index] = ArenaGun(gunId, owned ? owned->part_levels : InfoGun::PartLevels{}, ReloadSeconds[index]);
    }
    ChooseWeapon(Random::Shared().Below(2));
}

void BattlePlayer::initBotWeapon(const PvPBot& bot) {
    weapons = {initGun(KnownGun(bot.gun01, PvPBot::PlainRifle), bot.gun01Lv),
               initGun(KnownGun(bot.gun02, PvPBot::PlainShotgun), bot.gun02Lv)};
    ChooseWeapon(Random::Shared().Below(2));
}

BattlePlayer::Weapon BattlePlayer::initGun(int gunId, int gunLevel) {
    InfoGun::PartLevels parts;
    parts.fill(gunLevel);
    return ArenaGun(gunId, parts, 1);
}

void BattlePlayer::ChooseWeapon(int index) {
    if (currentWeapon && currentWeapon->gunView) currentWeapon->gunView->SetOn(false);
    currentWeapon = weapons.at(static_cast<std::size_t>(index));

    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(currentWeapon->rec.idItem);
    if (!currentWeapon->gunView) MakeGunView(*currentWeapon, *gun);
    if (const Ref<PosEffOnGun> muzzle = currentWeapon->gunView->Below<PosEffOnGun>(Which::Any))
        gunDirection->SetPosition(muzzle->Object().Position());

    const GunStance stance = StanceOf(*gun);
    anim->Set("run_type", static_cast<int>(stance.run));
    anim->Set("gun_type", static_cast<int>(stance.shoot));
    anim->Set("sit_type", static_cast<int>(stance.sit));
    currentWeapon->gunView->SetOn(true);
    if (controller && sm) Hud()->UpdatePicGun(gun->idItem);
}

void BattlePlayer::MakeGunView(Weapon& weapon, const ItemConfig& gun) {
    Log::Info("loadGun {}", gun.prefabName);
    const std::string mount = std::string(IsShotgun(gun) ? "ShotGun/" : "Riffle/") + gun.animName;
    const Ref<Template> original = BundleUtil::LoadGunObject(gun.animName, gun.prefabName + "_PVP");
    weapon.gunView = Scenes::Copy(original, allGunContainer->Child(mount));
    weapon.gunView->SetLocalPosition({});
    weapon.gunView->SetLocalRotation({});
    weapon.gunView->SetLocalScale(1);
    const Ref<Material> material = BundleUtil::LoadGunMaterial(gun.picName, gun.materialName);
    if (!material) return;
    for (const Ref<Renderer> renderer : weapon.gunView->AllBelow<Renderer>(Which::Any)) renderer->SetMaterial(material);
}

void BattlePlayer::SwitchGun() {
    if (!IsIn(STATE_SHOOT)) ChooseWeapon(currentWeapon == Row(weapons[0]) ? 1 : 0);
}

void BattlePlayer::Reload() {
    if (IsIn(STATE_RUN) || IsIn(STATE_DEAD) || IsIn(STATE_RELOAD)) return;
    if (currentWeapon->bullets < currentWeapon->rec.maxClip_PvP) sm->SwitchState(STATE_RELOAD);
}

// ---- Gear

void BattlePlayer::InitGears() {
    MaxHP = 0;
    for (const PlayerGearInfo& gear : playerGears) MaxHP += GearManager::Instance().GetGearPoint(gear.id, gear.level);
    MaxHP = std::max(MaxHP, 1);  // or a fighter without gear would come up dead
    Hp = MaxHP;
    damageLimited = ConfigManager::instance()->configDamageLimitByGear()->GetConfigByGearPoint(MaxHP);
    WearGears();
}

void BattlePlayer::WearGears() {
    Rows<GearRecord> worn;
    for (const PlayerGearInfo& gear : playerGears)
        if (const Row<GearRecord> row = ConfigManager::instance()->configGear()->GetConfigById(gear.id))
            worn.push_back(row);
    DressInGear(*skin, worn);
    if (worn.empty()) return;
    constexpr auto BareSkin = static_cast<std::size_t>(PlayerMaterialEnum::NotUse);
    if (const Ref<Material> last = MaterialOf(*worn.back())) skin->materials.at(BareSkin) = last->Copy();
}

}  // namespace game
