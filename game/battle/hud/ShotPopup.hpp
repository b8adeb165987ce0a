#pragma once

#include <array>
#include <vector>

#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"
#include "game/battle/hud/ePopup.hpp"

namespace engine {
class ObjectPool;
}

namespace game {

/// A popup that waits for its turn.
struct ShotPopupInfo {
    ePopup value = ePopup::HeadShort10;
    Vec3 pos;        ///< in the UI's world; only effects stand there
    int number = 0;  ///< the score or money that it shows
};

/// The badges and effects that praise a shot. Each kind has a queue of its own, so kinds never wait for each other.
class ShotPopup : public Component {
public:
    Ref<ObjectPool> behitPool;                       ///< of the effects
    std::vector<Held<Template>> listParticleSystem;  ///< the effects by kind, with gaps
    Vec3 addPos;                                     ///< is added to each queued place

    Ref<ObjectPool> ShotBonus;  ///< of the badges, which appear where their templates stand
    Held<Template> HeadShot, HeadKill, HeadKillWorldOps, MultiKillWorldOps, ArmShot, LegShot, BodyShot;
    Held<Template> ShotPVP, HeadShotPVP, KillPVP, HeadKillPVP;

    /// Empties the queues.
    void Init();
    void ShowMe();
    void RemoveBadges();

    /// Queues a popup. A head shot is dropped while five of its kind wait.
    void CreateShotEffect(ePopup value, Vec3 pos, int number);
    /// Shows it at once.
    void CreateShotEffect2(ePopup value, Vec3 pos, int number);

    Ref<SceneObject> SpawnEffect(int index, const Vec3& position, const Quat& rotation);
    void Despawn(Ref<SceneObject> effect);

    static void Describe(ClassList<ShotPopup>& it);

private:
    static constexpr auto KindCount = static_cast<std::size_t>(ePopup::Count);

    void OnFrame() override;

    /// None for a kind that has no badge.
    Ref<Template> BadgeOf(ePopup kind) const;
    void ShowBadge(ePopup kind, Ref<Template> badge, int number);
    void LiftBadges(const Vec3& place);

    std::array<float, KindCount> listTime{};  ///< seconds since each kind last showed
    std::array<std::vector<ShotPopupInfo>, KindCount> dicListShotInfo;
};

}  // namespace game
