"""The family Desmodus: the bat, on Figures/BatSkeleton. The queen shares its poses."""
from dataclasses import dataclass, replace

from .posing import Clip, cycle, wave
from .tables import ANY, ATTACK, BE_HIT, DEAD, IDLE, MOVE, Family, by_cause


@dataclass(frozen=True)
class Wing:
    lift: float = 0   # at the shoulder, towards the back
    sweep: float = 0  # towards the head
    curl: float = 0   # at each further joint, towards the belly


@dataclass(frozen=True)
class Flight:
    at: tuple = (0, 0.2, -0.1)  # of the hips
    rear: float = 60            # 0 is level, 90 upright
    roll: float = 0
    head: tuple = (0, 0, 0)     # down, to the right, over; from looking straight ahead
    jaw: float = 15
    left: Wing = Wing()
    right: Wing = Wing()
    legs: float = 30            # swung towards the belly
    knees: float = 40
    tail: float = 0
    charge: float = None        # the size of the glow in the queen's jaws
    size: float = None          # in place of the queen's own, on the preview's stage

    def but(self, wings=None, **changes):
        return replace(self, **({"left": wings, "right": wings} if wings else {}), **changes)

    def mirrored(self):
        return self.but(at=(-self.at[0], *self.at[1:]), roll=-self.roll, left=self.right, right=self.left,
                        head=(self.head[0], -self.head[1], -self.head[2]))

    def bones(self):
        turns = {"Bone001": (-self.rear, self.roll, 0), "Bat Jaw": (self.jaw, 0, 0), "Bat Tail": (-self.tail, 0, 0),
                 "Bone007_delete": (self.rear + self.head[0], *self.head[1:])}
        for letter, side, wing in (("L", -1, self.left), ("R", 1, self.right)):
            turns.update({f"Bat {letter} Arm": (0, -side * wing.sweep, side * wing.lift),
                          f"Bat {letter} Forearm": (0, 0, -side * wing.curl),
                          f"Bat {letter} Hand": (0, 0, -side * wing.curl * 1.2),
                          f"Bat {letter} Leg": (-self.legs, -side * 14, 0), f"Bat {letter} Shin": (self.knees, 0, 0)})
        bones = {"at": {"Bone001": [round(n, 3) + 0 for n in self.at]},
                 "turn": {bone: [round(n) for n in v] for bone, v in turns.items()}}
        sizes = {"Charge": self.charge, "Bone001": self.size}
        scales = {bone: [max(size, 0.001)] * 3 for bone, size in sizes.items() if size is not None}
        return {**bones, "scale": scales} if scales else bones


def flapping(pose, p, reach=1, bob=0.035):
    """One beat of the wings, which are highest at phase 0. Their tips trail, and the body rises with the stroke."""
    x, y, z = pose.at
    return pose.but(Wing(8 + 38 * reach * wave(p), 6 + 20 * reach * wave(p), 8 + 24 * reach * wave(p, 0.68)),
                    at=(x, y + bob * wave(p, 0.6), z), legs=pose.legs + 10 * wave(p, 0.8), tail=14 * wave(p, 0.9))


def beats(seconds, count, poses, **stroke):
    """Keys that go from pose to pose, given by time, while the wings beat `count` times."""
    def between(a, b, share):
        if isinstance(a, tuple):
            return tuple(between(*pair, share) for pair in zip(a, b))
        return a + (b - a) * share if isinstance(a, (int, float)) else a

    def pose_at(time):
        start, end = max(t for t in poses if t <= time), min(t for t in poses if t >= time)
        share = (time - start) / (end - start) if end > start else 0
        return Flight(**{name: between(value, getattr(poses[end], name), share)
                         for name, value in vars(poses[start]).items()})
    steps = count * 6
    return {seconds * step / steps: flapping(pose_at(round(seconds * step / steps, 6)), step / 6, **stroke)
            for step in range(steps + 1)}


HOVER = Flight()
CRUISE = Flight(at=(0, 0.22, -0.12), rear=32, legs=0, knees=15)
SPEED = 4
CRUMPLED = HOVER.but(Wing(50, 10, 50), head=(-40, 20, 20), jaw=45)
BITE_LANDS, BITE_SECONDS = 0.75, 1.25

# It rears back with open jaws, long enough to be shot, and then darts at the player's face.
bite = Clip(beats(BITE_SECONDS, 2, {
    0: HOVER, 0.35: HOVER.but(at=(0, 0.36, -0.4), rear=80, jaw=50, legs=60), 0.52: HOVER.but(at=(0, 0.38, -0.42), jaw=55),
    BITE_LANDS: HOVER.but(at=(0, -0.1, 1.25), rear=45, jaw=55, legs=95, knees=10),
    0.85: HOVER.but(at=(0, -0.08, 1.2), jaw=0, legs=80), BITE_SECONDS: HOVER}))


def knocked(pose):
    return Clip({0: HOVER, 0.08: pose, 0.2: flapping(pose, 0.5), 0.32: flapping(HOVER, 0), 0.45: flapping(HOVER, 0.5)})


hit_wing = knocked(HOVER.but(at=(0.08, 0.14, -0.2), roll=35, right=Wing(60, -10, 45), jaw=45))
# Only a death without a push plays to its end. Nobody knows how high the bat is, so it drops out of sight.
dropping = Clip({t: CRUMPLED.but(at=(0, 0.2 - 4.5 * t * t, -0.1), rear=60 + 130 * t, roll=120 * t)
                 for t in (0, 0.2, 0.4, 0.6, 0.8, 1, 1.2, 1.4, 1.6)})

family = Family("Desmodus", {
    "Idle": cycle(0.7, lambda p: flapping(HOVER, p), steps=8),
    "Move": cycle(0.6, lambda p: flapping(CRUISE, p, 1.15), steps=8),
    "Bite": bite, "HitBody": knocked(CRUMPLED.but(at=(0, 0.16, -0.3), rear=95)),
    "HitLeft": hit_wing.mirrored(), "HitRight": hit_wing, "Die": dropping})


def route_states(kind, speed, lands, flinches, deaths):
    """The states that the bat and the crawler have alike."""
    idle, move, attack = (f"{kind.name}.{state}" for state in ("Idle", "Move", "Attack"))
    kind.state(idle, "Idle", "Idle")
    kind.state(move, "Move", f"Move|{speed}")
    kind.when(idle, move, 0.15, CurrentStatus=MOVE)
    kind.when(move, idle, 0.15, CurrentStatus=IDLE)
    kind.reactions("DeadCC.", DEAD, deaths)
    kind.reactions("BeHitCC.", BE_HIT, flinches, idle)
    kind.state(attack, "Bite", f"Attack|{lands:.2f}")
    kind.when(ANY, attack, 0.12, CurrentStatus=ATTACK, AttackType=ANY)
    kind.after(attack, idle, 0.12)


def unburnt(clips):
    return {cause: clip for cause, clip in clips.items() if not cause.startswith("OnFire")}


route_states(family, SPEED, BITE_LANDS / BITE_SECONDS,
             unburnt(by_cause("HitBody", "HitBody", "HitLeft", "HitRight", *["HitBody"] * 4)),
             unburnt(by_cause(*["Die"] * 8)))
