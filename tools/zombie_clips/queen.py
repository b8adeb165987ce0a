"""The queen of the bats. The game moves her object; these clips only carry her about it."""
from .bat import Flight, Wing, beats, flapping
from .graphs import Graph
from .posing import Clip, cycle, wave
from .tables import ANY

STROKE = {"reach": 0.75, "bob": 0.09}
ALOFT = Flight(at=(0, 0.95, 0), rear=88, head=(-5, 0, 0), legs=25, knees=55, charge=0)
DARTING = ALOFT.but(rear=62, legs=0)
DRAWN = ALOFT.but(Wing(30, 34, -6), at=(0, 1.15, -0.3), rear=106, head=(-28, 0, 0), jaw=50, legs=45, charge=0.6)
SPITTING = ALOFT.but(Wing(-35, 0, 22), at=(0, 0.95, 0.35), rear=62, jaw=55, legs=0, charge=1.1)
HOWLING = ALOFT.but(rear=102, head=(-42, 0, 0), jaw=58, legs=0, knees=20)
STRUCK = ALOFT.but(Wing(45, 30, 30), rear=115, head=(-45, 15, 15), jaw=55, legs=70)
TUMBLING = ALOFT.but(Wing(5, 60, 18), rear=80, head=(-25, -15, -10), jaw=45, legs=60, knees=80)
# On the ground she props herself on her wings, and her head hangs where it is easy to hit.
GROUNDED = ALOFT.but(Wing(5, 0, 24), at=(0, 0.42, -0.2), rear=48, head=(18, 0, 0), jaw=30, legs=75, knees=130, tail=-50)
FLAT = GROUNDED.but(Wing(-4, 8, 3), at=(0, 0.25, -0.2), rear=8, head=(15, 25, 30), legs=0, knees=10, tail=0)
WRAPPED = ALOFT.but(Wing(-40, 5, 48), at=(0, -1.3, 0), head=(40, 0, 0), jaw=0)
BOLT_LEAVES = 1.15
SCREAM, WINGS = "Sound/Zombies/QueenScream", "Sound/Zombies/QueenWings"


def sound(path):
    return "PlaySound", path


hover = cycle(0.8, lambda p: flapping(ALOFT, p, **STROKE), steps=8)
rising = Clip({0: WRAPPED, 0.9: WRAPPED.but(at=(0, 1.6, 0), roll=20), 1.3: WRAPPED.but(at=(0, 2, 0), head=(10, 0, 0)),
               1.6: DRAWN.but(at=(0, 2.2, 0), charge=0), 2.3: DRAWN.but(at=(0, 2.1, 0), head=(-10, 0, 0), charge=0),
               2.6: flapping(ALOFT.but(at=(0, 1.9, 0)), 0.5), 3: flapping(ALOFT.but(at=(0, 1.4, 0)), 0)})
bolt = Clip({0: flapping(ALOFT, 0), 0.25: flapping(ALOFT.but(charge=0.15), 0.5), 0.6: DRAWN.but(charge=0.4), 1: DRAWN,
             BOLT_LEAVES: SPITTING, 1.35: SPITTING.but(charge=0), 1.7: flapping(ALOFT, 0)})
falling = Clip({0: STRUCK, 0.3: TUMBLING, 0.6: TUMBLING.but(roll=15, at=(0, 0.8, 0))})

graph = Graph("Zombies/Animation/Queen", ["Appear", "Idle", "Move", "Attack", "Howl", "Behit", "Dead", "Preview"])
graph.state("Waiting", Clip({0: WRAPPED, 1: WRAPPED}))
graph.state("Appear", rising, {1.4: sound(SCREAM)})
graph.state("Idle", hover, {0.15: sound(WINGS)})
graph.state("Move", cycle(0.55, lambda p: flapping(DARTING, p, bob=0.09), steps=8), {0.1: sound(WINGS)})
graph.state("Attack", bolt, {0.1: sound("Sound/Zombies/QueenCharge"), BOLT_LEAVES: "AttackDone",
                             BOLT_LEAVES + 0.01: sound("Sound/GunSounds/LightningShoot")})
graph.state("Howl", Clip(beats(0.8, 1, {0: ALOFT, 0.4: ALOFT.but(rear=65, head=(30, 0, 0)), 0.8: HOWLING}, **STROKE)))
graph.state("HowlLoop", cycle(0.9, lambda p: flapping(HOWLING.but(head=(-42, 12 * wave(p), 0)), p, 0.5, 0.06), steps=8))
graph.state("Behit_Start", Clip({0: ALOFT, 0.12: STRUCK, 0.4: STRUCK.but(roll=-15)}), {0.02: sound(SCREAM)})
graph.state("Behit_Falling", falling)
graph.state("Behit_End", Clip({0: TUMBLING.but(at=(0, 0.7, 0)), 0.12: FLAT, 0.3: FLAT, 0.7: GROUNDED}),
            {0.05: sound("Sound/Impacts/Stomp")})
graph.state("Dizzy", cycle(1.5, lambda p: GROUNDED.but(roll=5 * wave(p), head=(18, 16 * wave(p, 0.15), 14 * wave(p, 0.4))),
                           steps=8))
graph.state("Dead", Clip({0: GROUNDED.but(at=(0, 0.7, 0), rear=75), 0.2: STRUCK, 0.45: DRAWN.but(roll=14, charge=1),
                          0.7: STRUCK.but(roll=-14)}), {0.02: sound(SCREAM)})
graph.state("DeadIdle", "Behit_Falling")
graph.state("DeadEnd", Clip({0: TUMBLING.but(at=(0, 0.7, 0)), 0.15: FLAT, 0.35: FLAT.but(Wing(25, 8, 12), rear=16), 0.7: FLAT}),
            {0.05: sound("Sound/Impacts/Stomp")})
graph.state("Preview", cycle(0.8, lambda p: flapping(ALOFT.but(at=(0, 0.72, 0), rear=80, size=1.45), p, 0.55, 0.05), steps=8))

graph.when(ANY, "Dead", "Dead", fade=0.1)
graph.when("Waiting", "Appear", "Appear", fade=0)
graph.when("Waiting", "Preview", "Preview", fade=0)
graph.when(["Idle", "Move", "Attack", "Howl", "HowlLoop"], "Behit_Start", "Behit", fade=0.05)
graph.when("Idle", "Move", "Move")
graph.when("Move", "Attack", "Attack")
graph.when("Move", "Howl", "Howl")
graph.when(["HowlLoop", "Dizzy"], "Idle", "Idle", fade=0.3)
graph.after(["Appear", "Attack"], "Idle")
graph.after("Howl", "HowlLoop")
for earlier, later in (("Behit_Start", "Behit_Falling"), ("Behit_Falling", "Behit_End"), ("Behit_End", "Dizzy"),
                       ("Dead", "DeadIdle"), ("DeadIdle", "DeadEnd")):
    graph.after(earlier, later, fade=0)
