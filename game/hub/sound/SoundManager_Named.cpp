/*
 * Turns battle events into effect ids and passes them to the play calls of SoundManager, which
 * apply the player's setting. Where a kind has several sounds, OneOf draws one with the manager's
 * ran; bats are told apart first and have their own. The headshot and the low-health warning keep
 * state between calls, in hsAuSourceSound and timeRecheck, so that they do not overlap themselves.
 */
#include "engine/core/Clock.hpp"
#include "game/battle/player/Skill_Type.hpp"
#include "game/battle/scene/EffectType.hpp"
#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/ZombiePart.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/shop/guns/GunConfigRecord.hpp"

namespace game {
namespace {

using enum EffectID;

// Stands in a gun's record for a sound it lacks. The start and end of shooting test for it; the
// other gun calls pass their id on as it is.
constexpr int NoSound = -1;

constexpr std::array ZombieAttacks{s_zb_attack01, s_zb_attack02, s_zb_attack03, s_zb_attack04,
                                   s_zb_attack05, s_zb_attack06, s_zb_attack07};
// The run has a gap because EffectID names no row 22, and s_zb_inj_07 is left to the legs.
constexpr std::array ZombieBodyHits{s_zb_inj_01, s_zb_inj_02, s_zb_inj_04, s_zb_inj_05, s_zb_inj_06};
constexpr std::array ZombieDeaths{s_zb_death_01, s_zb_death_02, s_zb_death_03};
constexpr std::array PlayerHits{s_player_hit01, s_player_hit02, s_player_hit03,
                                s_player_hit04, s_player_hit05, s_player_hit06};

EffectID OneOf(std::span<const EffectID> sounds, Random& random) {
    // The list must not be empty, as there would be no index to draw.
    return sounds[static_cast<std::size_t>(random.Below(static_cast<int>(sounds.size())))];
}

bool IsBat(ZombieModel model) { return model == ZombieModel::Desmodus; }

std::optional<EffectID> SoundOfHit(ZombiePart part, Random& random) {
    switch (part) {
    case ZombiePart::BodyUpper:
    case ZombiePart::BodyBelow: return OneOf(ZombieBodyHits, random);
    case ZombiePart::LeftArmUpper:
    case ZombiePart::LeftArmBelow:
    case ZombiePart::RightArmUpper:
    case ZombiePart::RightArmBelow: return s_zb_inj_01;
    case ZombiePart::LeftLegUpper:
    case ZombiePart::LeftLegBelow:
    case ZombiePart::RightLegUpper:
    case ZombiePart::RightLegBelow: return s_zb_inj_07;
    // A hit on a part not listed above is silent.
    default: return std::nullopt;
    }
}

}  // namespace

void SoundManager::GunShootStart(Row<GunConfigRecord> gun) {
    if (gun && gun->soundShootStart != NoSound) PlayAudio2D(EffectID{gun->soundShootStart});
}

void SoundManager::GunShoot(Row<GunConfigRecord> gun) {
    if (gun) PlayAudio2D(EffectID{gun->soundShoot});
}

void SoundManager::GunShootEnd(Row<GunConfigRecord> gun) {
    if (gun && gun->soundShootEnd != NoSound) PlayAudio2D(EffectID{gun->soundShootEnd});
}

Ref<SoundSource> SoundManager::GunReload(Row<GunConfigRecord> gun) {
    // The source stays in its pool, so a later play of the clip may reuse it, and a late stop by
    // the gun would then cut that play.
    return gun ? PlayAudio2DHaveControl(EffectID{gun->soundReload}, false) : nullptr;
}

Ref<SoundSource> SoundManager::GunLoad(Row<GunConfigRecord> gun) {
    return gun ? PlayAudio2DHaveControl(EffectID{gun->soundLoad}, false) : nullptr;
}

void SoundManager::SkillShot(Skill_Type type) {
    if (type == Skill_Type::Ice) PlayAudio2D(blizzard_shot);
    if (type == Skill_Type::Fire) PlayAudio2D(fire_shot);
}

void SoundManager::SkillHit(Skill_Type type) {
    if (type == Skill_Type::Ice) PlayAudio2D(blizzard_explosion);
    if (type == Skill_Type::Fire) PlayAudio2D(fire_explosion);
}

void SoundManager::ZombieAppear(ZombieModel model) {
    // A draw of 0 gives -0.3, hence pitch 0.7, and 3 leaves the pitch at 1. Without the cast,
    // integer division would lose the tenths.
    const float addPitch = static_cast<float>(ran.Between(0, 5) - 3) / 10;
    PlayAudio2D(IsBat(model) ? Bat_Appear : s_zb_init_01, 0, 1, addPitch);
}

void SoundManager::ZombieAttack(Ref<SceneObject> obstacleObject, ZombieModel model) {
    if (obstacleObject) PlayAudio2D(IsBat(model) ? Bat_Attack : OneOf(ZombieAttacks, ran));
}

void SoundManager::ZombieBeHit(ZombiePart part, ZombieModel model) {
    // A bat sounds the same wherever it is hit, so the part is not looked at.
    if (const std::optional<EffectID> sound = IsBat(model) ? Bat_Behit : SoundOfHit(part, ran)) PlayAudio2D(*sound);
}

void SoundManager::ZombieDead(bool isStand, ZombieModel model) {
    // A zombie that dies while not standing gets s_player_death_01, despite that name.
    if (IsBat(model))
        PlayAudio2D(Bat_Death);
    else
        PlayAudio2D(isStand ? OneOf(ZombieDeaths, ran) : s_player_death_01);
}

void SoundManager::PlayHeadShotSound() {
    constexpr float Volume = 0.75f;
    constexpr float Delay = 0.25f;
    // Needed here because the kept source is played directly, past the test in PlayAudio2D.
    if (!AreEffectsOn()) return;
    if (!hsAuSourceSound) {
        SourcePool* pool = PoolOf(Headshot);
        if (!pool) return;
        hsAuSourceSound = pool->Next();
        hsAuSourceSound->volume = Volume;
        // Out of the pool, the source keeps its volume of 0.75 and its IsPlaying speaks for
        // headshots alone.
        pool->TakeOut(hsAuSourceSound);
    }
    if (!hsAuSourceSound->IsPlaying()) hsAuSourceSound->Play(Delay);
}

void SoundManager::PlayerBehit() { PlayAudio2D(OneOf(PlayerHits, ran)); }

void SoundManager::UpdateSoundHPPlayer() {
    // A warning of 1.5 seconds begun at time 10 sets 11.5, and calls up to then do nothing. With
    // effects off the length is 0, so later frames try again and the warning returns soon after
    // the setting does.
    if (Clock::RealTime() > timeRecheck) timeRecheck = Clock::RealTime() + PlayAudio2D(s_player_low_health01);
}

// Types other than these three make no sound.
void SoundManager::BulletFreeHit(EffectType effectType) {
    constexpr float Delay = 0.05f;
    if (effectType == EffectType::Wall) PlayAudio2D(s_BulletFreeHitWall, Delay);
    if (effectType == EffectType::Ground) PlayAudio2D(s_BulletFreeHitGround, Delay);
    if (effectType == EffectType::Iron) PlayAudio2D(s_BulletFreeHitIron, Delay);
}

}  // namespace game
