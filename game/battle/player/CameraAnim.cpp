#include "game/battle/player/CameraAnim.hpp"

#include <algorithm>

#include "engine/animation/ClipPlayer.hpp"
#include "engine/core/ClassList.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr std::string_view ShakeClip = "Cam_Guns_ManyBullet_Loop_0001";
constexpr std::string_view WalkingClip = "Cam_Player_Move";
constexpr std::string_view RestingClip = "Cam_Behit_Idle_0001";

struct CameraClip {
    CameraAnim::PosCamAnim kind;
    std::string_view name;
};

constexpr CameraClip nameAnim[] = {
    {CameraAnim::PosCamAnim::BossCenter, "Z_Boss_0001_Attack_ThowStone_0001"},
    {CameraAnim::PosCamAnim::BossLeft, "Z_Boss_0001_Attack_LHand_0001"},
    {CameraAnim::PosCamAnim::BossRight, "Z_Boss_0001_Attack_RHand_0001"},
    {CameraAnim::PosCamAnim::BossDead, "Cam_Z_Boss_0001_Die_0001"},
    {CameraAnim::PosCamAnim::GrenadesExplosion, "CamThrowGrenade_0001"},
    {CameraAnim::PosCamAnim::PlayerLose, "Cam_PlayerLose_0001"},
    {CameraAnim::PosCamAnim::shakeTest, ShakeClip},
    {CameraAnim::PosCamAnim::TrollHowl, "Cam_ZBoss02_Idle_0002"},
    {CameraAnim::PosCamAnim::TrollAttack, "Cam_ZBoss02_Attack_0002"},
    {CameraAnim::PosCamAnim::TrollPowAttack, "Cam_ZBoss02_Attack_0001"},
    {CameraAnim::PosCamAnim::ButcherRun, "Cam_XM1014_Shoot_0001"},
};

}  // namespace

void CameraAnim::Describe(ClassList<CameraAnim>& it) { METHODS(SimulatePlayCamAnim); }

void CameraAnim::OnCreate() { anim = Get<ClipPlayer>(); }

void CameraAnim::PlayCamAnim(PosCamAnim kind) {
    if (!ZSystem::instance()->cameraAnim) return;
    anim->wrap = WrapMode::Default;
    for (const CameraClip& clip : nameAnim)
        if (clip.kind == kind) anim->Play(clip.name);
}

void CameraAnim::SimulatePlayCamAnim() { anim->Play(ShakeClip); }

void CameraAnim::PlayCamPlayerMove() {
    constexpr float LongestFade = 0.2f;
    const float length = anim->State(WalkingClip).Length();
    anim->Queue(WalkingClip, length > LongestFade ? LongestFade : length / 2, ClipPlayer::Now);
    anim->wrap = WrapMode::Loop;
}

void CameraAnim::StopCamPlayerMove() {
    anim->wrap = WrapMode::Default;
    anim->Play(RestingClip);
}

void CameraAnim::SetAnimationSpeed(float speed) {
    for (const auto& state : anim->States()) state->speed = speed;
}

bool CameraAnim::isPlayingAnim() const {
    const auto plays = [this](const CameraClip& clip) { return anim->IsPlaying(clip.name); };
    return anim->IsPlaying(WalkingClip) || std::ranges::any_of(nameAnim, plays);
}

}  // namespace game
