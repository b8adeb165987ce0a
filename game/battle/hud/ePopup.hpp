#pragma once

namespace game {

/// The kinds of popup that a shot or a payment shows; `Count` is their number.
enum class ePopup {
    HeadShort10,
    HeadShort20,
    Fatal,
    MultiKill,
    MegaKill,
    SubMoney,
    ShotOffHat,
    ShotOffShield,
    ArmShot,
    LegShot,
    BodyShot,
    ForcedDead,
    SubGold,
    HeadKill,
    HeadKillWorldOps,
    MultiKillWorldOps,
    AddMoney,
    AddGold,
    ShotPVP,
    HeadShotPVP,
    KillPVP,
    HeadKillPVP,
    Count,
};

}  // namespace game
