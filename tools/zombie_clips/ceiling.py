"""The family CrawlCeiling: eight legs on the human skeleton. The body hangs below the origin, which is on the ceiling."""
from dataclasses import dataclass, replace

from . import bat
from .posing import Clip, _turned, cycle, wave
from .tables import Family, by_cause

THIGH, SPIKE = 0.5, 0.8
# From front to back: the two bones, where the leg is joined along the trunk, and how far it points ahead at rest.
LEGS = (("Bip001 {} UpperArm", "Bip001 {} Forearm", 0.49, 48), ("Spider {} Front", "Spider {} FrontSpike", 0.29, 16),
        ("Spider {} Rear", "Spider {} RearSpike", 0.13, -14), ("Bip001 {} Thigh", "Bip001 {} Calf", -0.04, -46))
STRIDE_SECONDS, SPEED = 0.55, 2


@dataclass(frozen=True)
class Hang:
    at: tuple = (0, -0.5, -0.25)  # of the hips
    dip: float = 0                # the whole trunk, head down
    arch: float = 0               # the chest on top of that
    sway: float = 0
    head: tuple = (10, 0, 0)      # down, to the right, over; from looking straight ahead
    gait: float = None            # the phase of its run
    arms: tuple = None            # ahead, down and knee, for front legs that have let go
    curl: float = 0               # 1 draws all legs in
    raised: float = 0             # with its ceiling, on the preview's stage

    def but(self, **changes):
        return replace(self, **changes)

    def _knee(self, along, ahead, down, gap):
        """The bend that puts a right leg's point `gap` below the ceiling, or as near as it gets."""
        def height(knee):
            spike = _turned((0, -SPIKE, 0), (knee, 0, 0))
            point = _turned((0, spike[1] - THIGH, spike[2]), (0, -down, 90 + ahead))
            return self.at[1] + _turned((point[0], point[1] + along, point[2]), (90 + self.dip, 0, 0))[1]
        return min(range(20, 125), key=lambda knee: abs(height(knee) + gap))

    def _leg(self, index, side):
        _, _, along, ahead = LEGS[index]
        if self.arms and index == 0:
            return self.arms
        down, gap = 28 - self.dip * 0.7, 0
        if self.gait is not None:  # the legs go in two sets of four
            phase = self.gait + (index + (side > 0)) / 2
            lifted = max(0, wave(phase, 0.75))
            ahead, down, gap = ahead + 17 * wave(phase), down + 12 * lifted, 0.2 * lifted
        knee = self._knee(along, ahead, down, gap)
        return ahead, down + (10 - down) * self.curl, knee + (140 - knee) * self.curl

    def bones(self):
        turns = {"Bip001": (90 + self.dip, self.sway, 0), "Bip001 Spine1": (self.arch * 0.5, 0, 0),
                 "Bip001 Spine2": (self.arch * 0.5, 0, 0),
                 "Bip001 Head": (self.head[0] - 90 - self.dip - self.arch, self.head[2], -self.head[1])}
        for letter, side in (("L", -1), ("R", 1)):
            for index, (thigh, spike, _, _) in enumerate(LEGS):
                ahead, down, knee = self._leg(index, side)
                turns.update({thigh.format(letter): (0, -side * down, side * (90 + ahead)),
                              spike.format(letter): (knee, 0, 0)})
        return {"at": {"Bip001": [round(n, 3) + 0 for n in (self.at[0], self.at[1] + self.raised, self.at[2])]},
                "turn": {bone: [round(n) for n in v] for bone, v in turns.items()}}


HANG = Hang()
LURK = HANG.but(at=(0, -0.55, -0.3), dip=14, arch=16, head=(28, 0, 0))
POISED = HANG.but(at=(0, -0.62, -0.4), dip=32, arch=14, head=(25, 0, 0), arms=(10, 5, 75))
STABBING = HANG.but(at=(0, -0.75, 0), dip=36, arch=14, head=(35, 0, 0), arms=(80, 10, -8))
BITE_LANDS, BITE_SECONDS = 0.8, 1.4
SHRUNK = HANG.but(at=(0, -0.36, -0.4), dip=-6, head=(-30, 15, 20))
FALLEN = HANG.but(at=(0, -3.35, -0.25), head=(40, 30, 0), curl=1)

# It lets its front down with both spikes spread, holds, and stabs.
bite = Clip({0: LURK, 0.35: POISED, 0.66: POISED.but(at=(0, -0.6, -0.48), arms=(-5, 0, 85)), BITE_LANDS: STABBING,
             0.95: STABBING.but(arms=(92, 10, 10)), BITE_SECONDS: LURK}).heard("Sound/Zombies/CrawlerHiss", 0.1)
writhing = Clip({0.12 * step: SHRUNK.but(sway=14 * (-1)**step, gait=step / 3) if 0 < step < 8 else LURK
                 for step in range(9)})
idle = cycle(1.6, lambda p: LURK.but(at=(0, -0.55 + 0.03 * wave(p), -0.3),
                                     head=(28, 14 * wave(p, 0.2), 12 * wave(p, 0.45))), steps=8)


def staged(clip):
    """For the preview, whose camera is level with the crawler."""
    return Clip({time: pose.but(raised=0.55, head=(0, *pose.head[1:])) for time, pose in clip.keys.items()}, clip.loop)


family = Family("CrawlCeiling", {
    "Idle": idle, "StagedIdle": staged(idle), "StagedBite": staged(bite),
    "Move": cycle(STRIDE_SECONDS, lambda p: HANG.but(at=(0, -0.5 + 0.02 * wave(2 * p), -0.25), dip=4, arch=10,
                                                     sway=4 * wave(p), gait=p), steps=8),
    "Bite": bite, "Hit": Clip({0: HANG, 0.08: SHRUNK, 0.22: SHRUNK.but(sway=12), 0.45: LURK}), "Writhe": writhing,
    "Die": Clip({0: SHRUNK, 0.2: SHRUNK.but(curl=0.4), 0.5: FALLEN.but(at=(0, -1, -0.25), curl=0.6),
                 0.75: FALLEN.but(at=(0, -2.1, -0.25)), 0.95: FALLEN, 1.05: FALLEN.but(at=(0, -3.25, -0.25)), 1.2: FALLEN})})
bat.route_states(family, SPEED, BITE_LANDS / BITE_SECONDS, by_cause(*["Hit"] * 6, "Writhe", "Writhe"), by_cause(*["Die"] * 8))
