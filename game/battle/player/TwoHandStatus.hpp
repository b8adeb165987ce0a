#pragma once

namespace game {

/// What the hands are doing.
enum class TwoHandStatus {
    None,
    BringGunUp,
    Idle,
    ShootStart,
    ShootIdle,  ///< the loop of a gun that fires in three steps
    ShootEnd,
    Reloading,
    TakeGunDownThrowGrenades,
    ThrowGrenadesStart,
    ThrowGrenadesIdle,
    ThrowGrenadesEnd,
    TakeGunDownChangeGun,
    SniperLoad,
    SniperZoomIn,
    SniperZoomOut,
};

constexpr bool IsShooting(TwoHandStatus status) {
    using enum TwoHandStatus;
    return status == ShootStart || status == ShootIdle || status == ShootEnd;
}

constexpr bool AllowsReload(TwoHandStatus status) {
    return IsShooting(status) || status == TwoHandStatus::Idle || status == TwoHandStatus::SniperZoomIn;
}

constexpr bool AllowsFire(TwoHandStatus status) { return AllowsReload(status) || status == TwoHandStatus::None; }

}  // namespace game
