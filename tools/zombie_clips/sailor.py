"""The Sailor: a giant who throws containers, and swings or casts the anchor in his right hand."""
from dataclasses import dataclass

from .graphs import BoneClip, Graph
from .posing import Arm, Foot, Leg, Pose, bones_of, wave
from .tables import ANY
from .upright import ON_FACE, ON_KNEES, PITCHING

SIZE = 3  # the scale of his skeleton
HORN, CREAK, SWING, THUD = (("PlaySound", "Sound/Bosses/" + name)
                            for name in ("SailorHorn", "SteelCreaks", "HeavySwing", "SailorThud"))
# Where the middle of a container is.
BURIED, ON_GROUND, AT_CHEST, OVERHEAD = (0, -1, 2.4), (0, 0.9, 2.4), (0, 3.1, 2.2), (0, 6.5, 0.2)
DRAWN_BACK, LET_GO = (0, 6.3, -1.1), (0, 5.7, 1.7)


@dataclass(frozen=True)
class Laden:
    """A pose with what he holds."""
    pose: Pose
    load: tuple = ON_GROUND  # where a container is
    cast: float = 0          # the share of its way to the player that the anchor has flown

    def bones(self):
        bones = bones_of(self.pose)
        bones["at"]["Bip001"] = [SIZE * length for length in bones["at"]["Bip001"]]
        bones["at"].update(Load=self.load, Cast=(0, 0, self.cast))
        return bones


def take(keys, events=None, loop=0, ends=True):
    """A clip and its events. One that `ends` tells him so, and he chooses what to do next."""
    bones = {time: (key if isinstance(key, Laden) else Laden(key)).bones() for time, key in keys.items()}
    return BoneClip(bones, loop), {**(events or {}), **({max(keys): "EndAnimCallback"} if ends else {})}


WIDE = dict(lfoot=Foot(0.1, 0.26), rfoot=Foot(-0.1, 0.26))
STAND = Pose(hips=(0, 0.86, -0.03), tilt=(4, 0, 0), spine=(16, 0, 0), head=(4, 0, 0),
             left=Arm(10, 24, 35), right=Arm(22, 26, 50), **WIDE)
SQUAT = STAND.but(hips=(0, 0.52, -0.14), tilt=(28, 0, 0), spine=(34, 0, 0), head=(10, 0, 0), arms=Arm(38, 30, 15))
ROAR = STAND.but(hips=(0, 0.82, 0), spine=(-16, 0, 0), head=(-32, 0, 0), arms=Arm(25, 72, 85))
HEAVING = STAND.but(hips=(0, 0.72, -0.06), spine=(-4, 0, 0), arms=Arm(48, 26, 50))
CARRYING = STAND.but(spine=(-4, 0, 0), arms=Arm(165, 26, 35))
AIRBORNE = STAND.but(spine=(10, 0, 0), arms=Arm(40, 65, 40), lfoot=Leg(62, 14, 95), rfoot=Leg(25, 14, 80))
KNEELING = STAND.but(hips=(0, 0.5, -0.05), tilt=(12, 0, 0), spine=(30, 0, 6), head=(22, 0, 12), left=Arm(35, 20, 60),
                     right=Arm(20, 34, 20), lfoot=Foot(0.3, 0.24), rfoot=Leg(14, 10, 100, 60))
REELING = STAND.but(hips=(0, 0.86, -0.2), spine=(-18, 12, 0), head=(-40, 15, 0), arms=Arm(55, 50, 40))


def breathing(pose, seconds):
    def at(p):
        return pose.but(spine=(pose.spine[0] + 3 * wave(p), 4 * wave(p, 0.25), pose.spine[2]),
                        head=(pose.head[0] + 4 * wave(p, 0.2), 8 * wave(p, 0.4), pose.head[2]))
    return {seconds * step / 4: at(step / 4) for step in range(4)}


def roaring(start):
    return {start: SQUAT.but(hips=(0, 0.72, -0.1), arms=Arm(30, 5, 95)), start + 0.35: ROAR,
            start + 0.75: ROAR.but(head=(-36, 20, 8)), start + 1.15: ROAR.but(head=(-30, -20, -8)), start + 1.7: STAND}


def leap(ground, air, load):
    """The sailor's own code carries him from 0.25 s to 1 s; the clip adds the arc."""
    def key(pose, lift=0, dip=0):
        return Laden(pose.but(at=(0, lift / SIZE, 0)), (load[0], load[1] + lift - dip * SIZE, load[2]))
    bent = ground.but(hips=(0, 0.58, -0.08))
    return take({0: key(ground), 0.22: key(bent, dip=0.28), 0.42: key(air, 2.4), 0.62: key(air, 3.3), 0.84: key(air, 2),
                 1: key(ground), 1.14: key(bent, dip=0.28), 1.6: key(ground)})


def cast(wound, held):
    """He whirls the anchor, and it flies for 1.6 s, in which it can be shot down."""
    thrown = STAND.but(hips=(0, 0.8, 0.1), spine=(22, -24, 0), left=Arm(-25, 30, 40), right=Arm(88, 8, 8, -12),
                       lfoot=Foot(0.36, 0.24))
    return take({0: STAND, 0.45: wound, 0.8: held, 1.1: wound, 1.4: held, 1.6: thrown, 1.7: Laden(thrown, cast=0.06),
                 3.2: Laden(thrown, cast=1), 3.6: STAND.but(spine=(-6, 20, 0), right=Arm(30, 30, 100)), 4: STAND},
                {0.5: SWING, 1.15: SWING, 1.6: "OnThrowAnchor", 3.2: "OnAnchorReachPlayer"})


def blow(wound, landed):
    """The part that is weak in this blow is held out for a second before it lands."""
    drawn = wound.but(spine=(wound.spine[0] - 6, wound.spine[1] * 1.2, 0))
    return take({0: STAND, 0.4: wound, 1.45: drawn, 1.68: landed, 1.95: landed.but(head=(14, 0, 0)), 2.5: STAND},
                {1.42: SWING, 1.66: "AttackDone", 1.67: THUD})


LUNGE = STAND.but(at=(0, 0, 0.3), hips=(0, 0.62, 0.16), tilt=(24, 0, 0), head=(-5, 0, 0), lfoot=Foot(0.46, 0.26),
                  rfoot=Foot(-0.3, 0.26, 0.04, 25))
SMASH = STAND.but(spine=(4, 16, 0), left=Arm(20, 30, 50), right=Arm(55, 78, 80))

TAKES = {
    "Idle": take(breathing(STAND, 3), loop=3, ends=False),
    "Preview": take({0: STAND, **roaring(0.35)}, ends=False),
    "Appear": take({0: AIRBORNE.but(at=(0, 7, 0)), 0.35: AIRBORNE.but(at=(0, 4.2, 0)), 0.7: STAND, 0.85: SQUAT,
                    **roaring(1.3)}, {0.7: THUD, 1.4: HORN}),
    # The container comes into sight with the event, on its way up out of the ground.
    "PickUp": take({0: STAND, 0.5: Laden(SQUAT, BURIED), 0.75: SQUAT, 1.25: Laden(HEAVING, AT_CHEST),
                    1.75: Laden(CARRYING, OVERHEAD), 2: Laden(CARRYING, OVERHEAD)},
                   {0.55: "OnPickContainerDone", 0.7: CREAK}),
    "Leap": leap(STAND, AIRBORNE, ON_GROUND),
    "LeapLaden": leap(CARRYING, AIRBORNE.but(spine=(-4, 0, 0), arms=CARRYING.left), OVERHEAD),
    "Throw": take({0: Laden(CARRYING, OVERHEAD),
                   0.8: Laden(CARRYING.but(hips=(0, 0.84, -0.12), spine=(-22, 0, 0), arms=Arm(188, 26, 45)), DRAWN_BACK),
                   1.05: Laden(CARRYING.but(spine=(18, 0, 0), arms=Arm(135, 22, 15)), LET_GO),
                   1.35: Laden(SQUAT.but(hips=(0, 0.74, 0.06)), LET_GO), 2.1: Laden(STAND, LET_GO)},
                  {0.8: SWING, 1.05: "OnThrowContainer"}),
    "Howl": take({0: STAND, **roaring(0.4), 2.6: STAND}, {0.55: HORN}),
    "CastHigh": cast(STAND.but(spine=(-6, 20, 0), right=Arm(165, 40, 30)),
                     STAND.but(spine=(-12, 30, 6), right=Arm(200, 15, 45))),
    "CastLow": cast(STAND.but(spine=(10, 25, 0), right=Arm(20, 75, 20)),
                    STAND.but(spine=(8, 48, 0), right=Arm(-45, 60, 15))),
    "BlowLeft": blow(SMASH.mirrored().but(**WIDE),
                     LUNGE.but(spine=(24, 28, 0), left=Arm(74, 6, 6, -16), right=Arm(-20, 35, 50))),
    "BlowRight": blow(SMASH, LUNGE.but(at=(0, 0, 0.1), spine=(20, -26, 0), right=Arm(74, 6, 6, -16),
                                       left=Arm(-20, 35, 40))),
    "BlowBoth": blow(CARRYING.but(hips=(0, 0.88, 0.04), spine=(-14, 0, 0), arms=Arm(172, 12, 50)),
                     LUNGE.but(at=(0, 0, 0.1), spine=(34, 0, 0), arms=Arm(66, 0, 8, 12))),
    "Fall": take({0: STAND, 0.14: REELING, 0.5: KNEELING}, {0.45: THUD}, ends=False),
    "Kneel": take(breathing(KNEELING, 1.4), loop=1.4, ends=False),
    "GetUp": take({0: KNEELING, 0.5: SQUAT, 1.1: STAND}),
    "Die": take({0: STAND, 0.2: REELING, 0.7: ROAR, 1.1: ROAR.but(head=(-45, 20, 10)), 1.7: ON_KNEES,
                 2.1: ON_KNEES.but(spine=(26, 0, 8)), 2.5: PITCHING, 2.75: ON_FACE.but(hips=(0, 0.24, 0.5)),
                 3.5: ON_FACE.but(hips=(0, 0.22, 0.5))}, {0.4: HORN, 1.7: THUD, 2.75: THUD}),
}

graph = Graph("Bosses/Sailor", ["ResetAttack", "FallReturn", "Preview"], State=0, AttackType=0, HaveContainer=False)
for name, (clip, events) in TAKES.items():
    graph.state(name, clip, events)

ATTACKS = {name: ("State == 3", f"AttackType == {number}")
           for number, name in enumerate(("CastHigh", "CastLow", "BlowLeft", "BlowRight", "BlowBoth"), 1)}
ACTIONS = {"PickUp": ("State == 26",), "Leap": ("State == 10", "!HaveContainer"),
           "LeapLaden": ("State == 10", "HaveContainer"), "Throw": ("State == 11",), "Howl": ("State == 13",), **ATTACKS}

graph.when(ANY, "Die", "State == 5")
graph.when(ANY, "Appear", "State == 7", fade=0)
graph.when(ANY, "Preview", "Preview")
graph.after("Preview", "Idle")
for name, conditions in ATTACKS.items():
    graph.when(ANY, name, "ResetAttack", *conditions, fade=0.25)
for name, conditions in ACTIONS.items():
    graph.when(ANY, name, *conditions)
    graph.when(name, name, *conditions, after=1)  # he has chosen the same again
graph.when(["Appear", *ACTIONS], "Fall", "State == 4", fade=0.1)
graph.when(["Fall", "Kneel"], "GetUp", "FallReturn")
graph.after("Fall", "Kneel", fade=0.1)
graph.when("GetUp", "Fall", "State == 4", after=1)
