#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class ClipPlayer;
}

namespace game {

/// Shakes and sways the player's camera by the clips of its object's clip player.
class CameraAnim : public Component {
public:
    /// `Center`, `Left`, `Right`, `Venom` and `PlayerMove` have no clip.
    enum class PosCamAnim {
        Center,
        Left,
        Right,
        BossCenter,
        BossLeft,
        BossRight,
        BossDead,
        GrenadesExplosion,
        PlayerLose,
        shakeTest,
        Venom,
        TrollHowl,
        TrollAttack,
        TrollPowAttack,
        ButcherRun,
        PlayerMove,
    };

    /// Does nothing while the hub's `cameraAnim` is off.
    void PlayCamAnim(PosCamAnim kind);
    void SimulatePlayCamAnim();

    /// The sway of walking. Stopping it brings the camera back to rest from any clip.
    void PlayCamPlayerMove();
    void StopCamPlayerMove();

    void SetAnimationSpeed(float speed);
    /// Whether one of these clips plays. The gun's kicks do not count, and wait for them.
    bool isPlayingAnim() const;

    static void Describe(ClassList<CameraAnim>& it);

private:
    void OnCreate() override;

    Ref<ClipPlayer> anim;
};

}  // namespace game
