"""Poses of the human skeleton, in words that an animator would use, and clips made of them. Metres and degrees."""
import json
import math
from dataclasses import dataclass, field, replace

THIGH, CALF, ANKLE_HEIGHT = 0.42, 0.41, 0.08
HIP_JOINT = (0.1, -0.04, 0)


@dataclass(frozen=True)
class Arm:
    lift: float = 0   # forward from hanging straight down, however the trunk bends; 180 is overhead
    out: float = 8    # away from the body
    elbow: float = 15
    across: float = 0  # swung towards the other side
    wrist: float = 0   # the hand droops


@dataclass(frozen=True)
class Foot:
    """A leg by where its foot stands."""
    z: float = 0
    out: float = 0.14
    lift: float = 0
    toes: float = 0  # above 0 they point down


@dataclass(frozen=True)
class Leg:
    """A leg by its angles, for a body that is not standing."""
    lift: float = 0
    out: float = 5
    knee: float = 10
    toes: float = 30


@dataclass(frozen=True)
class Pose:
    at: tuple = (0, 0, 0)       # the spot that the figure stands on
    face: float = 0             # turns the whole figure to its right
    hips: tuple = (0, 0.93, 0)  # from that spot
    tilt: tuple = (0, 0, 0)     # of the hips: forward, to the right about the vertical, over to the left
    spine: tuple = (0, 0, 0)    # likewise, on top of the hips
    head: tuple = (0, 0, 0)     # likewise, but from level: 0 looks straight ahead however the trunk bends
    left: Arm = Arm()
    right: Arm = Arm()
    lfoot: object = Foot()
    rfoot: object = Foot()

    def but(self, arms=None, feet=None, **changes):
        if arms:
            changes.update(left=arms, right=arms)
        if feet:
            changes.update(lfoot=feet, rfoot=feet)
        return replace(self, **changes)

    def bones(self):
        return bones_of(self)

    def mirrored(self):
        def place(v): return (-v[0], v[1], v[2])
        def turn(v): return (v[0], -v[1], -v[2])
        return Pose(place(self.at), -self.face, place(self.hips), turn(self.tilt), turn(self.spine), turn(self.head),
                    self.right, self.left, self.rfoot, self.lfoot)


def _spin(v, axis, degrees):
    a, b = (axis + 1) % 3, (axis + 2) % 3
    c, s = math.cos(math.radians(degrees)), math.sin(math.radians(degrees))
    turned = list(v)
    turned[a], turned[b] = v[a] * c - v[b] * s, v[a] * s + v[b] * c
    return turned


def _turned(v, angles):
    for axis in (2, 0, 1):
        v = _spin(v, axis, angles[axis])
    return v


def _turned_back(v, angles):
    for axis in (1, 0, 2):
        v = _spin(v, axis, -angles[axis])
    return v


def _reach(pose, side, foot):
    """The angles that put a foot in its place, or as near as the leg is long."""
    joint = _turned((side * HIP_JOINT[0],) + HIP_JOINT[1:], pose.tilt)
    ankle = (side * foot.out, ANKLE_HEIGHT + foot.lift, foot.z)
    way = _turned_back([ankle[i] - pose.hips[i] - joint[i] for i in range(3)], pose.tilt)
    length = min(math.hypot(*way), THIGH + CALF - 0.002)
    knee = math.acos((length**2 - THIGH**2 - CALF**2) / (2 * THIGH * CALF))
    down, back = THIGH + CALF * math.cos(knee), CALF * math.sin(knee)
    out = math.asin(max(-0.9, min(0.9, way[0] / down)))
    lift = math.degrees(math.atan2(back, down * math.cos(out)) - math.atan2(-way[2], -way[1]))
    knee = math.degrees(knee)
    return Leg(lift, side * math.degrees(out), knee, foot.toes - pose.tilt[0] + lift - knee)


def bones_of(pose):
    """The local places and angles of a pose, by bone name."""
    hips = _spin(pose.hips, 1, pose.face)
    root_turn = (pose.tilt[0], pose.tilt[1] + pose.face, pose.tilt[2])
    trunk = [pose.tilt[i] + pose.spine[i] for i in range(3)]
    places = {"Bip001": [pose.at[i] + hips[i] for i in range(3)],
              "Bip001 Footsteps": _turned_back([-h for h in hips], root_turn)}
    turns = {"Bip001": root_turn,
             "Bip001 Spine1": [a * 0.45 for a in pose.spine],
             "Bip001 Spine2": [a * 0.55 for a in pose.spine],
             "Bip001 Head": (pose.head[0] - trunk[0], pose.head[1] - trunk[1] * 0.7, pose.head[2])}
    for letter, side, arm, leg in (("L", -1, pose.left, pose.lfoot), ("R", 1, pose.right, pose.rfoot)):
        leg = _reach(pose, side, leg) if isinstance(leg, Foot) else leg
        turns.update({f"Bip001 {letter} UpperArm": (-arm.lift - trunk[0], -side * arm.across, side * arm.out),
                      f"Bip001 {letter} Forearm": (-arm.elbow, 0, 0),
                      f"Bip001 {letter} Hand": (arm.wrist, 0, 0),
                      f"Bip001 {letter} Thigh": (-leg.lift, 0, side * leg.out),
                      f"Bip001 {letter} Calf": (leg.knee, 0, 0),
                      f"Bip001 {letter} Foot": (max(-45, min(70, leg.toes)), 0, 0)})
    return {"at": {bone: [round(n, 3) + 0 for n in v] for bone, v in places.items()},
            "turn": {bone: [round(n) for n in v] for bone, v in turns.items()}}


@dataclass(frozen=True)
class Clip:
    """Poses by time. A clip that is played once is as long as its last key; a loop says its length.

    A pose is anything whose `bones()` answers as `bones_of` does, so beasts bring poses of their own."""
    keys: dict
    loop: float = 0
    sounds: dict = field(default_factory=dict)  # paths by time, for the `SoundCue` of the zombie's template

    def heard(self, sound, time=0):
        return replace(self, sounds={**self.sounds, time: sound})

    def mirrored(self):
        return replace(self, keys={time: pose.mirrored() for time, pose in self.keys.items()})

    def text(self):
        poses = [pose.bones() for pose in self.keys.values()]
        lines = []
        for index, time in enumerate(self.keys):
            key = {"time": round(time, 3)}
            for part, bones in poses[index].items():
                moving = {bone: v for bone, v in bones.items() if any(other[part][bone] != v for other in poses)}
                key[part] = moving if index else bones
            lines.append(json.dumps(key, separators=(",", ":")))
        length, wrap = (self.loop, "Loop") if self.loop else (round(max(self.keys), 3), "Once")
        head = f'"length": {length}, "wrap": "{wrap}", "smooth": true'
        if self.sounds:
            head += ', "events": ' + json.dumps([{"time": time, "method": "PlaySound", "value": sound}
                                                 for time, sound in sorted(self.sounds.items())])
        return "// Written by tools/make-zombie-clips.\n{" + head + ', "keys": [\n' + ",\n".join(lines) + "\n]}\n"


def wave(phase, shift=0):
    """1 at the phase `shift`, -1 half a cycle from there."""
    return math.cos(2 * math.pi * (phase - shift))


def cycle(seconds, pose_at, steps=12):
    """A loop of `pose_at(phase)`, for phases from 0 to 1."""
    return Clip({seconds * step / steps: pose_at(step / steps) for step in range(steps)}, seconds)


def step(phase, stride, planted=0.6, lift=0.1, drag=0, out=0.13, centre=0):
    """A foot that lands at phase 0 and stays put for the share `planted`, while the body moves `stride` a cycle."""
    phase %= 1
    half = stride * planted / 2
    if phase <= planted:
        share = phase / planted
        heel = max(0, share - 0.65) / 0.35
        return Foot(centre + half - 2 * half * share, out, 0.07 * heel, 30 * heel)
    share = (phase - planted) / (1 - planted)
    arc = math.sin(math.pi * share**0.75)
    return Foot(centre - half * math.cos(math.pi * share), out, 0.07 * (1 - share) + lift * arc,
                30 * (1 - share) + drag * arc)
