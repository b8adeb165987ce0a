"""The family Boomer: the human skeleton with one more bone, the belly, which wobbles and swells."""
from dataclasses import dataclass

from .posing import Arm, Clip, Foot, Pose, cycle, step, wave
from .tables import ANY, ATTACK, BE_HIT, DEAD, IDLE, MOVE, Family, by_plain_cause
from .upright import BLOW_LANDS, BLOW_SECONDS, blow, flinch

SPEED, STRIDE_SECONDS = 1.1, 1.0
FUSE_SECONDS = 1.3


@dataclass(frozen=True)
class Bloated(Pose):
    swell: float = 1
    squash: float = 0  # wider and flatter

    def bones(self):
        wide, high = self.swell * (1 + self.squash), self.swell * (1 - self.squash)
        return {**super().bones(), "scale": {"Belly": [round(n, 2) for n in (wide, high, wide)]}}


STAND = Bloated(hips=(0, 0.82, -0.04), spine=(-4, 0, 0), head=(6, 0, 8), left=Arm(14, 56, 30, wrist=20),
                right=Arm(18, 54, 38, wrist=20), lfoot=Foot(0.05, 0.27), rfoot=Foot(-0.06, 0.27))

waddle = cycle(STRIDE_SECONDS, lambda p: STAND.but(
    hips=(-0.07 * wave(p, 0.28), 0.8 - 0.025 * wave(2 * p, 0.2), -0.03), tilt=(0, 12 * wave(p), 7 * wave(p, 0.3)),
    spine=(-3, -8 * wave(p, 0.05), 7 * wave(p, 0.38)), head=(4 + 6 * wave(2 * p, 0.5), 0, -12 * wave(p, 0.5)),
    left=Arm(24 - 20 * wave(p, 0.1), 58 + 9 * wave(p, 0.45), 35, wrist=25),
    right=Arm(24 + 20 * wave(p, 0.1), 58 - 9 * wave(p, 0.45), 35, wrist=25),
    lfoot=step(p, SPEED * STRIDE_SECONDS, out=0.26), rfoot=step(p - 0.5, SPEED * STRIDE_SECONDS, out=0.26),
    squash=0.05 * wave(2 * p, 0.4))).heard("Sound/Zombies/BoomerGurgle", 0.1)

HEAVING = STAND.but(hips=(0, 0.84, -0.12), spine=(-16, 0, 0), head=(-38, 0, 0), arms=Arm(25, 80, 45), swell=1.12)
RETCHING = STAND.but(hips=(0, 0.76, 0.02), spine=(24, 0, 0), head=(2, 0, 0), arms=Arm(-15, 58, 25), squash=0.1)


def straining(swell, side):
    return HEAVING.but(hips=(0.03 * side, 0.8, -0.1), spine=(-14, 7 * side, 5 * side), head=(-45, 18 * side, 0),
                       arms=Arm(20, 55 + 38 * swell, 30, wrist=-30), swell=swell, squash=0.04 * side)


def reel(thrown):
    return flinch(thrown.but(squash=0.12), thrown.but(squash=-0.07), STAND, 0.5)


# It throbs ever faster and larger, so that nobody mistakes what comes next.
THROBS = {0.35: 1.16, 0.55: 1.1, 0.72: 1.3, 0.86: 1.22, 0.98: 1.44, 1.08: 1.36, 1.18: 1.54, FUSE_SECONDS: 1.66}
swelling = Clip({0: STAND, 0.15: RETCHING, **{time: straining(swell, (-1) ** index) for index, (time, swell)
                                              in enumerate(THROBS.items())}}).heard("Sound/Zombies/BoomerSwell")

family = Family("Boomer", {
    "Idle": cycle(2.4, lambda p: STAND.but(spine=(-4 - 2 * wave(2 * p), 0, 3 * wave(p)), head=(6, 12 * wave(p, 0.3), 8),
                                           swell=1 + 0.035 * wave(2 * p)), steps=8),
    "Waddle": waddle, "Retch": blow(HEAVING, HEAVING.but(swell=1.22), RETCHING, RETCHING.but(head=(20, 0, 10)), STAND),
    "HitHead": reel(STAND.but(spine=(-14, 0, 0), head=(-45, 15, -12))),
    "HitBelly": reel(STAND.but(hips=(0, 0.8, -0.15), spine=(10, 0, 0), head=(22, 0, 0), arms=Arm(45, 50, 45))),
    "HitLimb": reel(STAND.but(hips=(0.04, 0.77, -0.08), spine=(0, 20, -9))), "Swell": swelling})

family.state("Boomer.Idle", "Idle", "Idle")
family.state("Boomer.Move", "Waddle", f"Move|{SPEED}")
family.when("Boomer.Idle", "Boomer.Move", CurrentStatus=MOVE)
family.when("Boomer.Move", "Boomer.Idle", CurrentStatus=IDLE)
family.reactions("DeadBoomer.", DEAD, by_plain_cause(*["Swell"] * 4))
family.reactions("BeHitBoomer.", BE_HIT, by_plain_cause("HitHead", "HitBelly", "HitLimb", "HitLimb"), "Boomer.Idle")
family.state("Boomer.Attack", "Retch", f"Attack|{BLOW_LANDS / BLOW_SECONDS:.2f}")
family.when(ANY, "Boomer.Attack", CurrentStatus=ATTACK, AttackType=ANY)
family.after("Boomer.Attack", "Boomer.Idle")
