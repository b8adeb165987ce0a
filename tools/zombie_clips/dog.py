"""The family Dog, on the skeleton of Figures/Dog."""
from dataclasses import dataclass, replace

from .posing import Clip, cycle, wave
from .tables import ANY, ATTACK, BE_HIT, DEAD, IDLE, MOVE, Family, by_plain_cause

SPEED = 3.6
BITE_SECONDS, BITE_LANDS = 1.25, 0.66


@dataclass(frozen=True)
class Paw:
    swing: float = 0  # forward from under the body, in degrees
    fold: float = 0   # 1 is drawn right up


@dataclass(frozen=True)
class Dog:
    hips: tuple = (0, 0.6, -0.3)
    tilt: tuple = (0, 0, 0)  # nose down, to the right, over to the left
    arch: float = 0          # of the back, upward
    bend: float = 0          # of the back, to the right
    neck: float = 0          # lowered
    head: tuple = (0, 0, 0)  # from level
    jaw: float = 14
    tail: tuple = (-25, 0)   # raised, to the side
    fore: tuple = (Paw(), Paw())  # left and right
    hind: tuple = (Paw(), Paw())

    def but(self, **changes):
        return replace(self, **{name: (value, value) if isinstance(value, Paw) else value
                                for name, value in changes.items()})

    def bones(self):
        rump, chest = self.tilt[0] - self.arch, self.tilt[0] + self.arch
        turns = {"Bip001": (rump, self.tilt[1], self.tilt[2]),
                 "Bip001 Spine1": (self.arch, self.bend / 2, 0), "Bip001 Spine2": (self.arch, self.bend / 2, 0),
                 "Bip001 Neck1": (self.neck, self.head[1] / 2, 0),
                 "Bip001 Head": (self.head[0] - chest - self.neck, self.head[1] / 2, self.head[2]),
                 "Bip001 Jaw": (self.jaw, 0, 0), "Bip001 Tail": (*self.tail, 0)}
        for side, out, fore, hind in zip("LR", (-1, 1), self.fore, self.hind):
            turns.update({f"Bip001 {side} UpperArm": (14 - fore.swing + 38 * fore.fold - chest, 0, 5 * out),
                          f"Bip001 {side} Forearm": (-22 - 85 * fore.fold, 0, -3 * out),
                          f"Bip001 {side} Hand": (8 + 70 * fore.fold, 0, 0),
                          f"Bip001 {side} Thigh": (-28 - hind.swing - 34 * hind.fold - rump, 0, 6 * out),
                          f"Bip001 {side} Calf": (70 + 55 * hind.fold, 0, 0),
                          f"Bip001 {side} HorseLink": (-45 - 45 * hind.fold, 0, 0),
                          f"Bip001 {side} Foot": (3 + 28 * hind.fold, 0, 0)})
        return {"at": {"Bip001": [round(n, 3) + 0 for n in self.hips]},
                "turn": {bone: [round(n) for n in turn] for bone, turn in turns.items()}}


STAND = Dog(tilt=(2, 0, 0), neck=12, head=(4, 0, 0), fore=(Paw(8), Paw(-6)), hind=(Paw(-12), Paw(4)))
CROUCH = STAND.but(hips=(0, 0.5, -0.48), tilt=(12, 0, 0), neck=14, head=(-10, 0, 0), jaw=34, tail=(25, 0),
                   fore=Paw(22, 0.62), hind=Paw(10, 0.4))
LYING = Dog(hips=(0.15, 0.16, -0.4), tilt=(0, 12, -86), head=(14, 10, 0), jaw=30, tail=(-40, 10),
            fore=(Paw(25, 0.3), Paw(-10, 0.1)), hind=(Paw(-25), Paw(10, 0.2)))


def striding(p, reach):
    """A paw that lands at phase 0, pushes back, and is drawn up on its way forward."""
    return Paw(reach * wave(p), max(0, wave(p, 0.72)))


gallop = cycle(0.46, lambda p: Dog(
    hips=(0, 0.6 + 0.06 * wave(p, 0.9), -0.3 + 0.04 * wave(p, 0.5)), tilt=(2 + 9 * wave(p, 0.2), 0, 0),
    arch=4 + 13 * wave(p, 0.5), neck=14, head=(2 + 5 * wave(p, 0.35), 0, 0), jaw=26 + 10 * wave(p, 0.3),
    tail=(5 + 22 * wave(p, 0.3), 0), fore=(striding(p, 52), striding(p - 0.1, 52)),
    hind=(striding(p - 0.5, 46), striding(p - 0.58, 46))))

# It cowers for a moment, so that the player can answer; then it leaps at the throat and drops back to where it stood.
LEAPING = Dog().but(hips=(0, 0.88, 0.25), tilt=(-32, 0, 0), arch=-8, head=(-22, 0, 0), jaw=52, tail=(0, 0),
              fore=Paw(85, 0.35), hind=Paw(-62))
bite = Clip({0: STAND, 0.25: CROUCH, 0.42: CROUCH.but(hips=(0, 0.47, -0.54), head=(-14, 0, 8), jaw=44), 0.55: LEAPING,
             BITE_LANDS: LEAPING.but(hips=(0, 1.14, 0.8), tilt=(-22, 0, 0), head=(-8, 0, 28), jaw=4, fore=Paw(75)),
             0.84: STAND.but(hips=(0, 0.82, 0.6), tilt=(14, 0, 0), head=(12, -15, -12), fore=Paw(25), hind=Paw(10, 0.6)),
             1.04: STAND.but(hips=(0, 0.66, 0.05), arch=10, fore=Paw(30, 0.3), hind=Paw(-20, 0.3)),
             BITE_SECONDS: STAND}).heard("Sound/Zombies/DogBark", 0.3)


def flinch(thrown):
    return Clip({0: STAND, 0.07: thrown, 0.2: thrown.but(jaw=12, tail=(-65, 0)), 0.42: STAND})


def fall(first):
    return Clip({0: STAND, 0.12: first, 0.36: LYING.but(hips=(0.08, 0.44, -0.4), tilt=(-8, 8, -48)), 0.54: LYING,
                 0.66: LYING.but(hips=(0.17, 0.2, -0.4), hind=Paw(20, 0.6)), 0.85: LYING.but(fore=Paw(-15, 0.5)),
                 1.2: LYING}).heard("Sound/Zombies/DogYelp")


REARED = STAND.but(hips=(0, 0.55, -0.46), tilt=(-20, 0, 0), neck=-15, head=(-42, 20, 15), jaw=45, fore=Paw(30, 0.5),
                   hind=Paw(12, 0.25))
BUCKLED = STAND.but(hips=(0, 0.58, -0.36), tilt=(16, 0, 0), head=(22, 0, -12), jaw=35, fore=Paw(12, 0.7))

# Automatic fire repeats a flinch many times a second, and larger ones of a near dog would flash on pale ground.
HEAD_HIT = STAND.but(hips=(0, 0.58, -0.37), tilt=(-8, 0, 0), neck=0, head=(-17, 9, 7), jaw=28, fore=Paw(18, 0.22),
                     hind=Paw(4, 0.1))
FORE_HIT = STAND.but(hips=(0, 0.59, -0.33), tilt=(8, 0, 0), head=(12, 0, -6), jaw=24, fore=Paw(8, 0.32))
FLANK_HIT = STAND.but(hips=(0.03, 0.57, -0.34), tilt=(0, -7, -5), bend=15, arch=5, head=(4, 16, 0), jaw=25,
                      hind=Paw(0, 0.14))

family = Family("Dog", {
    "Idle": cycle(1.4, lambda p: STAND.but(
        hips=(0, 0.595 + 0.006 * wave(3 * p), -0.3), arch=2 * wave(3 * p), head=(4, 9 * wave(p), 6 * wave(p, 0.2)),
        jaw=20 + 7 * wave(3 * p), tail=(-25, 14 * wave(p, 0.3)))),
    "Run": gallop, "Bite": bite,
    "HitHead": flinch(HEAD_HIT), "HitFore": flinch(FORE_HIT), "HitFlank": flinch(FLANK_HIT),
    "DieRearing": fall(REARED), "DieBuckling": fall(BUCKLED)})

family.state("Dog.Idle", "Idle", "Idle")
family.state("Dog.Move", "Run", f"Move|{SPEED}")
family.when("Dog.Idle", "Dog.Move", 0.12, CurrentStatus=MOVE)
family.when("Dog.Move", "Dog.Idle", 0.15, CurrentStatus=IDLE)
family.reactions("DeadDog.", DEAD, by_plain_cause("DieRearing", "DieBuckling", "DieBuckling", "DieRearing"))
family.reactions("BeHitDog.", BE_HIT, by_plain_cause("HitHead", "HitFlank", "HitFore", "HitFlank"), "Dog.Idle")
family.state("Dog.Attack", "Bite", f"Attack|{BITE_LANDS / BITE_SECONDS:.2f}")
family.when(ANY, "Dog.Attack", 0.12, CurrentStatus=ATTACK, AttackType=ANY)
family.after("Dog.Attack", "Dog.Idle", 0.1)
