"""How a walker comes on, and how it leaves a way point. An entrance ends on the spawn marker, facing forward."""
from .crawl import CRAWL
from .posing import Arm, Clip, Foot, Leg
from .upright import CROUCH, ON_FACE, ROAR, STAND

COILED = STAND.but(hips=(0, 0.66, -0.1), tilt=(22, 0, 0), spine=(36, 0, 0), head=(-10, 0, 0), arms=Arm(-45, 22, 30))
SPRUNG = STAND.but(tilt=(22, 0, 0), spine=(8, 0, 0), arms=Arm(125, 25, 30), lfoot=Leg(55, 6, 80), rfoot=Leg(-5, 6, 35))
TUCKED = STAND.but(hips=(0, 0.55, 0), tilt=(20, 0, 0), spine=(36, 0, 0), arms=Arm(70, 30, 70), feet=Leg(105, 12, 125))
DIVING = STAND.but(hips=(0, 0.45, 0), tilt=(72, 0, 0), spine=(8, 0, 0), head=(10, 0, 0), arms=Arm(95, 18, 25),
                   feet=Leg(5, 8, 35))
DROPPING = STAND.but(tilt=(6, 0, 0), spine=(14, 0, 0), head=(15, 0, 0), arms=Arm(105, 55, 35), lfoot=Leg(38, 10, 50),
                     rfoot=Leg(18, 10, 42))
ON_ALL_FOURS = STAND.but(hips=(0, 0.5, -0.15), tilt=(70, 0, 0), spine=(8, 0, 0), head=(5, 0, 0),
                         arms=Arm(12, 14, 14, wrist=-60),
                         feet=Leg(75, 8, 98, 50))


def landing(time, at=(0, 0, 0)):
    """Takes the fall in its knees, and straightens up slowly."""
    return {time: STAND.but(at=at, hips=(0, 0.82, -0.06), arms=Arm(60, 45, 30)), time + 0.13: CROUCH.but(at=at),
            time + 0.36: CROUCH.but(at=at, hips=(0, 0.54, -0.16), head=(-18, 0, 10)), time + 0.9: STAND.but(at=at)}


def getting_up(time):
    return {time: ON_ALL_FOURS, time + 0.4: CROUCH, time + 0.95: STAND}


out_of_the_ground = Clip({
    0: STAND.but(at=(0, -2.25, -0.45), spine=(5, 0, 0), arms=Arm(165, 15, 15)),
    0.35: STAND.but(at=(0, -1.6, -0.45), spine=(5, 0, -10), left=Arm(120, 20, 60), right=Arm(172, 12, 10, wrist=30)),
    0.7: STAND.but(at=(0, -1.3, -0.45), spine=(16, 0, 6), head=(-25, 0, 0), arms=Arm(88, 35, 20, wrist=10)),
    1.15: STAND.but(at=(0, -0.85, -0.4), spine=(42, 0, -6), head=(-20, 0, 12), arms=Arm(-5, 35, 85, wrist=-10)),
    1.55: STAND.but(at=(0, -0.55, -0.25), tilt=(30, 0, 0), spine=(40, 0, 0), arms=Arm(15, 22, 25, wrist=-50),
                    lfoot=Leg(125, 25, 115), rfoot=Leg(15, 5, 30)),
    1.95: CROUCH, 2.6: STAND})

creeping = Clip({
    0: CRAWL.but(at=(0, 0, -1.1), left=Arm(75, 15, 10), right=Arm(-15, 40, 105)),
    0.45: CRAWL.but(at=(0, 0, -0.75), right=Arm(75, 15, 10), left=Arm(-15, 40, 105), spine=(-24, 0, -10)),
    0.9: CRAWL.but(at=(0, 0, -0.4), left=Arm(75, 15, 10), right=Arm(-15, 40, 105), spine=(-24, 0, 10)),
    **getting_up(1.5)})

from_above = Clip({0: DROPPING.but(at=(0, 5, 0), arms=Arm(150, 35, 25)),
                   0.25: DROPPING.but(at=(0, 4.1, 0), arms=Arm(135, 45, 45)),
                   0.5: DROPPING.but(at=(0, 2.1, 0)), 0.64: DROPPING.but(at=(0, 0.5, 0)), **landing(0.69)})

from_the_side = Clip({0: COILED.but(at=(-2.6, 0, 0), face=80), 0.2: SPRUNG.but(at=(-2.1, 0.35, 0), face=80),
                      0.42: TUCKED.but(at=(-1.2, 0.95, 0), face=55), 0.62: DROPPING.but(at=(-0.35, 0.35, 0), face=20),
                      **landing(0.72)})

# A window's pane stands 1.4 behind the marker, with its sill 1 high.
BEHIND_WINDOW = (0, 0, -2.6)
window_leap = Clip({0: COILED.but(at=BEHIND_WINDOW), 0.2: SPRUNG.but(at=(0, 0.45, -2.15)),
                    0.42: TUCKED.but(at=(0, 0.98, -1.35)),
                    0.66: DROPPING.but(at=(0, 0.4, -0.35)), **landing(0.77)})
window_vault = Clip({0: COILED.but(at=BEHIND_WINDOW), 0.25: SPRUNG.but(at=(0, 0.35, -2.1), left=Arm(60, 15, 15)),
                     0.5: TUCKED.but(at=(0, 0.85, -1.4), tilt=(10, 20, 38), left=Arm(5, -25, 5), right=Arm(60, 60, 30),
                                     feet=Leg(80, 5, 60)),
                     0.78: DROPPING.but(at=(0, 0.35, -0.45), tilt=(0, 10, 12)), **landing(0.92)})
window_climb = Clip({0: STAND.but(at=(0, 0, -2.3), arms=Arm(150, 20, 70)),
                     0.3: STAND.but(at=(0, 0, -1.85), arms=Arm(75, 20, 15)),
                     0.8: TUCKED.but(at=(0, 0.6, -1.7), arms=Arm(25, 25, 25), rfoot=Leg(10, 6, 40)),
                     1.2: CROUCH.but(at=(0, 1, -1.4)),
                     1.45: CROUCH.but(at=(0, 1, -1.3), head=(-15, 0, 15)), 1.72: DROPPING.but(at=(0, 0.6, -0.5)),
                     **landing(1.9)})
window_dive = Clip({0: COILED.but(at=BEHIND_WINDOW), 0.2: SPRUNG.but(at=(0, 0.4, -2.2)),
                    0.42: DIVING.but(at=(0, 1, -1.45)),
                    0.62: DIVING.but(at=(0, 0.45, -0.7), tilt=(105, 0, 0), arms=Arm(50, 25, 25)),
                    0.76: ON_FACE.but(at=(0, 0, -0.7), head=(60, 0, 0), arms=Arm(80, 35, 15)),
                    1.1: CRAWL.but(at=(0, 0, -0.15)), **getting_up(1.55)})

# A tank stands 1.3 behind the marker, on a base 0.3 high.
IN_TANK = (0, 0.3, -1.3)
out_of_a_tank = Clip({0: STAND.but(at=IN_TANK, spine=(10, 0, 0), head=(40, 0, 10)),
                      0.3: ROAR.but(at=IN_TANK, arms=Arm(155, 20, 80)),
                      0.5: STAND.but(at=IN_TANK, arms=Arm(85, 15, 30)), 0.72: COILED.but(at=IN_TANK),
                      0.95: SPRUNG.but(at=(0, 0.45, -0.6)), **landing(1.15)})


def leap_from(height, start):
    """From the edge of something that high, which is 1.6 behind the marker."""
    return {start: COILED.but(at=(0, height, -1.8)), start + 0.22: SPRUNG.but(at=(0, height + 0.3, -1.3)),
            start + 0.5: DROPPING.but(at=(0, height * 0.72, -0.6)), start + 0.72: DROPPING.but(at=(0, 0.45, -0.1)),
            **landing(start + 0.78)}


off_a_container = Clip({0: CROUCH.but(at=(0, 2.6, -2.3)), 0.45: ROAR.but(at=(0, 2.6, -1.9)), **leap_from(2.6, 0.9)})
over_a_railing = Clip({0: STAND.but(at=(0, 3, -2.3), arms=Arm(60, 15, 20)),
                       0.35: TUCKED.but(at=(0, 3.7, -1.95), arms=Arm(20, 25, 15)),
                       **leap_from(3.9, 0.65)})

# These begin on the way point and end where the walk goes on.
jump_down = Clip({0: STAND, 0.25: COILED, 0.45: SPRUNG.but(at=(0, 0.25, 0.6)), 0.72: DROPPING.but(at=(0, -0.75, 1.45)),
                  **landing(0.88, (0, -1.5, 1.8))})
over_a_fence = Clip({0: STAND, 0.3: COILED.but(arms=Arm(70, 15, 20)),
                     0.62: TUCKED.but(at=(0, 0.7, 0.45), arms=Arm(20, 25, 15), rfoot=Leg(20, 6, 60)),
                     0.92: CROUCH.but(at=(0, 1, 0.8)), 1.2: DROPPING.but(at=(0, 0.6, 1.5)),
                     **landing(1.38, (0, 0, 1.9))})
step_up = Clip({0: STAND, 0.35: STAND.but(lfoot=Foot(0.5, lift=0.62), spine=(44, 0, 0), arms=Arm(45, 20, 40)),
                0.75: STAND.but(at=(0, 0.6, 0.6), hips=(0, 0.62, -0.1), lfoot=Foot(-0.05),
                                rfoot=Foot(-0.45, lift=-0.15, toes=50), spine=(48, 0, 0)),
                1.2: STAND.but(at=(0, 0.6, 1))})

BURIED = out_of_the_ground.keys[0]
into_the_ground = Clip({2.6 - time: pose for time, pose in reversed(out_of_the_ground.keys.items())})
buried = Clip({0: BURIED}, loop=1)
hop_up = Clip({0: STAND, 0.25: COILED, 0.45: SPRUNG.but(at=(0, 0.5, 0)), 0.6: TUCKED.but(at=(0, 0.9, 0))})
hop_down = Clip({0: TUCKED.but(at=(0, 0.9, 0)), 0.18: DROPPING.but(at=(0, 0.35, 0)), **landing(0.28)})
