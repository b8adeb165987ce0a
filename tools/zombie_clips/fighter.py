"""The fighter of the arena. Both hands hold a gun, which hangs on his chest as "GunMount" and points where he aims."""
import math
from dataclasses import dataclass, replace

from .graphs import BoneClip, Graph, _with_events
from .posing import Arm, Foot, Leg, Pose, _turned, _turned_back, bones_of, step, wave
from .tables import CONTENT

UPPER_ARM, FOREARM_TO_PALM = 0.3, 0.345
SHOULDER = (0.22, 0.21, 0)                                # of the right arm, from "Bip001 Spine2"
GRIP, HAND_GUARD, MAGAZINE = (0, -0.06, -0.02), (0, 0.005, 0.27), (0, -0.13, 0.12)  # on the gun


def minus(a, b): return [a[i] - b[i] for i in range(3)]
def plus(a, b): return [a[i] + b[i] for i in range(3)]
def times(a, factor): return [n * factor for n in a]
def dot(a, b): return sum(a[i] * b[i] for i in range(3))
def cross(a, b): return [a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]]
def unit(a): return times(a, 1 / (math.hypot(*a) or 1))


def angles_of(x, y, z):
    """The turn that brings the axes there."""
    pitch = math.asin(max(-1, min(1, -z[1])))
    return [math.degrees(n) for n in (pitch, math.atan2(z[0], z[2]), math.atan2(x[1], y[1]))]


@dataclass(frozen=True)
class Gun:
    at: tuple              # its grip, from the spot that the figure stands on
    turn: tuple = (0, 0, 0)


@dataclass(frozen=True)
class Armed:
    """A pose with a gun. A hand is on a point of the gun, or None: then the pose's own arm counts."""
    pose: Pose
    gun: Gun
    left: tuple = HAND_GUARD
    right: tuple = GRIP

    def but(self, gun=None, **changes):
        hands = {hand: changes.pop(hand) for hand in ("left", "right") if hand in changes}
        return Armed(self.pose.but(**changes), gun or self.gun, **{"left": self.left, "right": self.right, **hands})

    def bones(self):
        bones = bones_of(self.pose)
        at, turn = bones["at"], bones["turn"]
        del at["Bip001 Footsteps"]
        chain = [turn[bone] for bone in ("Bip001", "Bip001 Spine1", "Bip001 Spine2")]

        def to_chest(way):
            for angles in chain:
                way = _turned_back(way, angles)
            return way

        def point_on_chest(point):
            point = minus(_turned_back(minus(point, at["Bip001"]), chain[0]), (0, 0.1, 0))
            point = minus(_turned_back(point, chain[1]), (0, 0.18, 0))
            return _turned_back(point, chain[2])

        axes = [to_chest(_turned(axis, self.gun.turn)) for axis in ((1, 0, 0), (0, 1, 0), (0, 0, 1))]
        at["GunMount"] = [round(n, 3) + 0 for n in point_on_chest(self.gun.at)]
        turn["GunMount"] = [round(n, 1) for n in angles_of(*axes)]
        for letter, side, hand in (("L", -1, self.left), ("R", 1, self.right)):
            if hand:
                turn.update(self.reach(letter, side, point_on_chest(plus(self.gun.at, _turned(hand, self.gun.turn)))))
        return bones

    @staticmethod
    def reach(letter, side, point):
        """The arm's angles that bring its palm to a point, with the elbow down and out."""
        way = minus(point, (side * SHOULDER[0],) + SHOULDER[1:])
        length = min(math.hypot(*way), UPPER_ARM + FOREARM_TO_PALM - 0.004)
        ahead = unit(way)
        bend = math.acos((length**2 - UPPER_ARM**2 - FOREARM_TO_PALM**2) / (2 * UPPER_ARM * FOREARM_TO_PALM))
        outward = (side * 0.55, -1, -0.25)
        aside = unit(minus(outward, times(ahead, dot(outward, ahead))))
        lean = math.asin(FOREARM_TO_PALM * math.sin(bend) / length)
        upper = plus(times(ahead, math.cos(lean)), times(aside, math.sin(lean)))
        y = times(upper, -1)
        z = unit(minus(ahead, times(upper, dot(ahead, upper))))
        return {f"Bip001 {letter} UpperArm": [round(n, 1) for n in angles_of(cross(y, z), y, z)],
                f"Bip001 {letter} Forearm": [round(-math.degrees(bend), 1), 0, 0],
                f"Bip001 {letter} Hand": [0, 0, 0]}


def take(keys, loop=0):
    """Poses by time as a clip, whose angles go the short way."""
    bones = {time: pose.bones() for time, pose in keys.items()}
    last = {}
    for key in bones.values():
        for bone, turn in key["turn"].items():
            near = last.get(bone, turn)
            key["turn"][bone] = last[bone] = [n + 360 * round((near[i] - n) / 360) for i, n in enumerate(turn)]
    return BoneClip(bones, loop)


AIM = Armed(Pose(hips=(0, 0.88, -0.06), tilt=(3, 18, 0), spine=(9, 14, 0), head=(4, 20, 4),
                 lfoot=Foot(0.2, 0.15), rfoot=Foot(-0.24, 0.2)), Gun((0.07, 1.36, 0.24)))
CROUCH = Armed(Pose(hips=(0, 0.4, -0.06), tilt=(6, 10, 0), spine=(12, 6, 0), head=(0, 10, 0),
                    lfoot=Foot(0.24, 0.18), rfoot=Foot(-0.3, 0.14, 0.02, 50)), Gun((0.14, 0.74, 0.22), (-52, -26, 0)))


def breathing(pose, seconds):
    def at(p):
        return pose.but(spine=(pose.pose.spine[0] + 2 * wave(p), *pose.pose.spine[1:]),
                        head=(pose.pose.head[0], pose.pose.head[1] + 14 * wave(p, 0.4), 0))
    return take({seconds * n / 4: at(n / 4) for n in range(4)}, seconds)


def kicked(back, up):
    gun = AIM.gun
    return AIM.but(gun=Gun((gun.at[0], gun.at[1] + up / 800, gun.at[2] - back), (-up, 0, 0)),
                   spine=(9 - up * 0.7, 14 + up * 0.4, 0))


def running(p):
    return Armed(Pose(hips=(0, 0.87 + 0.035 * wave(2 * p, 0.5), 0), tilt=(15, 5 * wave(p, 0.25), 0),
                      spine=(9, 10 - 8 * wave(p, 0.25), 0), head=(0, 0, 0),
                      lfoot=step(p, 1.9, 0.36, 0.34, 25, 0.09, -0.06),
                      rfoot=step(p + 0.5, 1.9, 0.36, 0.34, 25, 0.09, -0.06)),
                 Gun((0.13, 1.08 + 0.03 * wave(2 * p, 0.4), 0.3), (-14, -46 + 6 * wave(p, 0.25), 0)))


RELOADING = CROUCH.but(gun=Gun((0.1, 0.74, 0.24), (-24, -16, 24)), head=(24, 4, 0))
AT_BELT = replace(RELOADING, left=None, pose=RELOADING.pose.but(spine=(14, 10, 4), left=Arm(-8, 18, 55)))
LOWERED = Gun((0.24, 0.98, 0.16), (30, -8, 0))
HIP = AIM.but(gun=LOWERED, left=None)


def throwing(spine, arm):
    return replace(HIP, pose=HIP.pose.but(spine=spine, head=(0, 0, 0), left=arm))


def falling(hips, tilt, arms, gun, **legs):
    pose = Pose(hips=hips, tilt=tilt, spine=(-4, 0, 0), head=(tilt[0] + 6, 0, 10), **legs).but(arms=arms)
    return Armed(pose, gun, left=None, right=None)


FLAT = dict(lfoot=Leg(6, 14, 12), rfoot=Leg(22, 10, 44))
DROPPED = Gun((0.62, 0.06, 0.1), (0, 64, 90))


class Clips(Graph):
    """The clips alone: the graph has three layers and is written by hand."""

    def write(self):
        for name, (clip, events) in self.clips.items():
            calls = [{"time": time, "method": method} for time, method in events.items()]
            (CONTENT / self.folder / f"{name}.clip.json").write_text(_with_events(clip.text(), calls))


fighter = Clips("PvP/Fighter")
fighter.state("Hide", breathing(CROUCH, 2.4))
# A pass is one shot, and takes as long as the gun does from one to the next.
fighter.state("Shoot", take({0: AIM, 0.2: kicked(0.025, 1.5), 0.6: AIM}, 1), {0.03: "OnBulletOut"})
fighter.state("ShootShotgun", take({0: AIM, 0.06: kicked(0.07, 9), 0.28: AIM, 0.4: AIM.but(left=(0, 0, 0.2)),
                                    0.55: AIM}, 1), {0.02: "OnBulletOut"})
# Laid over the shooting: as far as the game's limits of pitch.
for name, pitch in (("AimUp", -21), ("AimDown", 24)):
    chest = bones_of(AIM.pose)["turn"]["Bip001 Spine2"]
    fighter.state(name, BoneClip({0: {"turn": {"Bip001 Spine2": [chest[0] + pitch, *chest[1:]]}}}, 1))
fighter.state("Run", take({0.5 * n / 12: running(n / 12) for n in range(12)}, 0.5))
fighter.state("Reload", take({0: RELOADING, 0.2: replace(RELOADING, left=MAGAZINE), 0.45: AT_BELT,
                              0.7: replace(RELOADING, left=MAGAZINE), 0.85: RELOADING}, 1))
fighter.state("Grenade", take({0: throwing((4, 10, 0), Arm(40, 20, 70)),
                               0.3: throwing((-12, -32, 0), Arm(150, 30, 75)),
                               0.45: throwing((14, 24, 0), Arm(140, 12, 20)),
                               0.62: throwing((20, 34, 0), Arm(50, 8, 15)),
                               0.8: throwing((9, 14, 0), Arm(30, 14, 50))}), {0.45: "OnGrenadeOut"})
fighter.state("Dead", take({
    0: falling((0, 0.86, -0.05), (-6, 10, 0), Arm(50, 40, 40), Gun((0.3, 1.2, 0.3), (-20, 20, 30))),
    0.3: falling((0, 0.5, -0.25), (-40, 8, 4), Arm(80, 60, 30), Gun((0.5, 0.7, 0.25), (10, 50, 70)), **FLAT),
    0.55: falling((0, 0.14, -0.45), (-86, 6, 0), Arm(60, 80, 25), DROPPED, **FLAT),
    0.68: falling((0, 0.18, -0.46), (-82, 6, 0), Arm(50, 78, 30), DROPPED, **FLAT),
    0.85: falling((0, 0.13, -0.47), (-88, 6, 0), Arm(30, 76, 20), DROPPED, **FLAT)}))
