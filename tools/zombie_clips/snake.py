"""One head of the giant snake: a neck of ten links that stands in a hole, with skull, jaw and hood."""
from dataclasses import dataclass, replace

from .graphs import BoneClip, Graph
from .posing import wave
from .tables import ANY

HISS, SNAP, SURFACE, SHRIEK = (("PlaySound", "Sound/Bosses/Snake" + name) for name in ("Hiss", "Snap", "Surfaces", "Shriek"))
DIRT = "Play"  # the particles of its hole


@dataclass(frozen=True)
class Coil:
    lean: tuple       # of each link from upright, forwards
    nod: float = 14   # of the skull from level, downwards
    jaw: float = 6
    hood: float = 0.6  # its width, as a share
    sway: float = 0   # how far an S bends it sideways
    ripple: float = 0  # where along the neck that S is
    tip: float = 0    # the whole neck, over to its left
    depth: float = 0  # metres that it has sunk
    glow: float = 0.7  # the size of what glows in its sac, as a share of the sac

    def but(self, **changes):
        return replace(self, **changes)

    def bones(self):
        turns, pitch, roll = {}, 0, 0
        for link, lean in enumerate(self.lean):
            bend = self.sway * wave(link / 7, self.ripple) * (1 - link / 14) + self.tip
            turns[f"Neck{link}"] = (lean - pitch, 0, bend - roll)
            pitch, roll = lean, bend
        turns.update(Skull=(self.nod - pitch, 0, 0), Jaw=(self.jaw, 0, 0))
        return {"at": {"Neck0": (0, -self.depth, 0)}, "turn": turns, "scale": {"Hood": (self.hood, 1, 1), "Glow": (self.glow,) * 3}}


RAISED = Coil((14, 4, -16, -36, -42, -26, 2, 30, 58, 78))
REARED = Coil((10, -2, -26, -46, -50, -36, -14, 8, 32, 54), nod=-4, jaw=52, hood=1.25, glow=1.7)
STRUCK = Coil((18, 34, 50, 64, 76, 86, 94, 98, 98, 96), nod=-14, jaw=66, hood=0.8, glow=1.7)
# It spits from low down, so that the ball stays in the player's view.
SPAT = Coil((0, -25, -45, -35, 5, 50, 90, 112, 108, 98), nod=-6, jaw=62, hood=1.25, glow=1.7)
THROWN = Coil((4, -10, -26, -36, -40, -42, -44, -48, -50, -46), nod=-95, jaw=60, hood=0.4)
STRAIGHT = Coil((0, 0, 0, -4, -6, -4, 0, 4, 10, 16), nod=-65, jaw=0, hood=0.35)
BURIED = STRAIGHT.but(depth=9.5)
SLUMPED = Coil((8, 12, 22, 45, 85, 125, 150, 150, 125, 100), nod=25, jaw=35, hood=0.4, depth=0.6)


def coils(keys, loop=0):
    return BoneClip({time: coil.bones() for time, coil in keys.items()}, loop)


def swaying(seconds, sway, bob):
    def at(phase):
        lean = tuple(angle + bob * wave(link / 9, phase * 2) for link, angle in enumerate(RAISED.lean))
        return RAISED.but(lean=lean, sway=sway, ripple=phase, jaw=10 + 8 * wave(phase), hood=0.62 + 0.06 * wave(phase))
    return coils({seconds * step / 8: at(step / 8) for step in range(8)}, seconds)


# After a second and a half the snake is torn apart, and the survivors come out.
def dying(tip):
    return coils({0: RAISED, 0.12: THROWN, 0.28: THROWN.but(sway=34), 0.42: REARED.but(sway=34, ripple=0.5, nod=-50, glow=0.7),
                  0.75: SLUMPED.but(tip=tip, sway=10), 0.95: SLUMPED.but(tip=tip, depth=1),
                  1.25: STRAIGHT.but(depth=6.5, tip=tip / 3), 1.4: BURIED})


head = Graph("Bosses/Snake", ["Attack", "BeHit", "Dead"], State=0, PrimaryAnim=0, SecondaryAnim=0)
head.state("Buried", coils({0: BURIED, 1: BURIED}))
head.state("Rise", coils({0: BURIED, 0.45: STRAIGHT.but(depth=1.2, jaw=40), 0.7: REARED.but(sway=14, glow=0.7), 1.1: RAISED}),
           {0.05: DIRT, 0.06: SURFACE})
head.state("GetOff", coils({0: RAISED, 0.35: STRAIGHT.but(depth=1.5, sway=14), 0.9: BURIED, 1.2: BURIED}), {0.3: DIRT})
head.state("Idle_1", swaying(3.4, 13, 4))
head.state("Idle_2", swaying(2.7, 19, 3))
# The wind-up is long, and trembles, so that the player has the time to find the sac and hit it twice.
trembling = {0.6 + 0.2 * beat: REARED.but(sway=8, ripple=beat / 2, jaw=50 + 8 * (beat % 2)) for beat in range(5)}
head.state("Pre-attack", coils({0: RAISED.but(glow=REARED.glow), 0.4: REARED, **trembling, 1.6: REARED}), {0.05: HISS})
head.state("Bite", coils({0: REARED, 0.26: STRUCK, 0.34: STRUCK.but(jaw=2, nod=6), 0.5: STRUCK.but(jaw=8, nod=10, sway=6),
                          1.1: RAISED}), {0.2: SNAP, 0.3: ("OnHit", "hit")})
head.state("Spit", coils({0: REARED, 0.3: SPAT, 0.5: SPAT.but(jaw=40), 1.1: RAISED}), {0.3: ("OnHit", "poison")})
head.state("Behit", coils({0: REARED, 0.14: THROWN, 0.4: THROWN.but(sway=28), 0.75: RAISED.but(sway=16, ripple=0.5)}),
           {0: SHRIEK})
head.state("Die_1", dying(28), {0: SHRIEK, 0.95: DIRT})
head.state("Die_2", dying(-28), {0: SHRIEK, 0.95: DIRT})

# "State" is 1 for a head that is called up, and 9 for one that is sent down.
head.when(ANY, "Die_1", "Dead", "PrimaryAnim == 0", fade=0.1)
head.when(ANY, "Die_2", "Dead", fade=0.1)
head.when("Buried", "Rise", "State == 1", fade=0)
# One that is sent down before it has come up shows itself first.
head.when("Buried", "Rise", "State == 9", fade=0)
head.when("GetOff", "Rise", "State == 1", fade=0, after=1)
head.when("Rise", "GetOff", "State == 9", after=1)
head.when(["Rise", "Bite", "Spit"], "Idle_1", "SecondaryAnim == 0", after=1)
head.after(["Rise", "Bite", "Spit"], "Idle_2")
head.when(["Idle_1", "Idle_2"], "Pre-attack", "Attack", fade=0.1)
head.when(["Pre-attack", "Bite", "Spit"], "Behit", "BeHit", fade=0.05)
head.when("Pre-attack", "Bite", "PrimaryAnim == 0", fade=0.05, after=1)
head.after("Pre-attack", "Spit", fade=0.05)
head.after("Behit", "GetOff")
