"""The family Toad, on the skeleton of Figures/Toad. The height of a hop is not in its clip: the zombie lifts itself."""
from dataclasses import dataclass, replace

from .posing import Clip, cycle, wave
from .tables import ANY, ATTACK, DEAD, IDLE, MOVE, Family, by_plain_cause

SPEED = 2
HOP_SECONDS = 0.9  # as long as the curve in Prefab/Zombie/Z_Toad
BUTT_SECONDS, BUTT_LANDS = 1.2, 0.6
CROAK = "Sound/Zombies/ToadCroak"


@dataclass(frozen=True)
class Toad:
    body: tuple = (0, 0.29, -0.05)
    pitch: float = -20  # nose down
    jaw: float = 3
    throat: float = 1   # the sizes of the sac and of the back
    swell: float = 1
    reach: float = 0    # the forelegs, forward from under the body
    kick: float = 0     # the hind legs: 0 folded, 1 stretched out behind

    def but(self, **changes):
        return replace(self, **changes)

    def bones(self):
        turns = {"Toad Body": (self.pitch, 0, 0), "Toad Head": (-0.6 * self.pitch, 0, 0), "Toad Jaw": (self.jaw, 0, 0)}
        for side, out in zip("LR", (-1, 1)):
            turns.update({f"Toad {side} Arm": (12 - self.reach - self.pitch, 0, 42 * out),
                          f"Toad {side} Forearm": (-22, 0, -50 * out),
                          f"Toad {side} Thigh": (-92 + 147 * self.kick, out * (42 - 62 * self.kick), 0),
                          f"Toad {side} Shin": (152 - 130 * self.kick, 0, 0),
                          f"Toad {side} Foot": (-138 + 133 * self.kick, 0, 0)})
        return {"at": {"Toad Body": [round(n, 3) + 0 for n in self.body]},
                "turn": {bone: [round(n) for n in turn] for bone, turn in turns.items()},
                "scale": {"Toad Throat": [round(self.throat, 2)] * 3, "Toad Back": [round(self.swell, 2)] * 3}}


SQUAT = Toad()
COILED = SQUAT.but(body=(0, 0.24, -0.1), pitch=-10, throat=1.35, reach=12)
SPRUNG = SQUAT.but(body=(0, 0.42, 0), pitch=-38, jaw=14, throat=0.8, reach=-30, kick=0.9)

hop = Clip({0: COILED, 0.12: COILED.but(pitch=-18), 0.22: SPRUNG, 0.45: SPRUNG.but(pitch=-6, jaw=30, reach=35, kick=1),
            0.68: SPRUNG.but(pitch=20, reach=45, kick=0.55), 0.82: SQUAT.but(pitch=4, reach=18, kick=0.1)},
           HOP_SECONDS).heard(CROAK, 0.05)
butt = Clip({0: SQUAT, 0.3: COILED.but(body=(0, 0.25, -0.22), throat=1.6), 0.45: COILED.but(body=(0, 0.25, -0.25)),
             BUTT_LANDS: SPRUNG.but(body=(0, 0.62, 0.35), jaw=42, reach=60), 0.85: SQUAT.but(pitch=2, kick=0.2)},
            BUTT_SECONDS).heard(CROAK, 0.25)

family = Family("Toad", {
    "Idle": cycle(1.6, lambda p: SQUAT.but(pitch=-20 + 2 * wave(p), throat=1.15 + 0.3 * wave(p),
                                           swell=1 - 0.03 * wave(p)), steps=6),
    "Hop": hop, "Butt": butt, "Burst": Clip({0: SQUAT.but(swell=1.3), 0.2: SQUAT.but(jaw=45, throat=1.9, swell=1.6)})})

family.state("Toad.Idle", "Idle", "Idle")
family.state("Toad.Move", "Hop", f"Move|{SPEED}")
family.when("Toad.Idle", "Toad.Move", 0.08, CurrentStatus=MOVE)
family.when("Toad.Move", "Toad.Idle", CurrentStatus=IDLE)
family.reactions("DeadToad.", DEAD, by_plain_cause(*["Burst"] * 4))
# It attacks nothing but obstacles, and goes on until the fall of its obstacle tells it to move.
family.state("Toad.Attack", "Butt", f"Attack|{BUTT_LANDS / BUTT_SECONDS:.2f}")
family.when(ANY, "Toad.Attack", 0.1, CurrentStatus=ATTACK, AttackType=ANY)
family.when("Toad.Attack", "Toad.Move", 0.08, CurrentStatus=MOVE)
