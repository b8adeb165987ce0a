"""How an upright zombie stands, walks, strikes, flinches and falls."""
from .posing import Arm, Clip, Foot, Leg, Pose, cycle, step, wave

STAND = Pose(hips=(0, 0.88, -0.04), tilt=(6, 0, 0), spine=(34, 0, 3), head=(-6, 0, 9),
             left=Arm(10, 12, 28, wrist=15), right=Arm(16, 10, 38, wrist=20), lfoot=Foot(0.12), rfoot=Foot(-0.14, 0.16))
CROUCH = STAND.but(hips=(0, 0.5, -0.16), tilt=(30, 0, 0), spine=(38, 0, 0), head=(15, 0, 0),
                   arms=Arm(22, 22, 15, wrist=-40))
ON_KNEES = STAND.but(hips=(0, 0.5, 0.1), tilt=(4, 0, 0), spine=(18, 0, 6), head=(30, 0, 20), arms=Arm(0, 10, 10),
                     feet=Leg(8, 6, 96, 60))
ON_BACK = Pose(hips=(0, 0.15, -0.75), tilt=(-88, 0, 0), head=(-85, 35, 0), left=Arm(86, 62, 8), right=Arm(86, 35, 12),
               lfoot=Leg(2, 14, 6), rfoot=Leg(16, 8, 34))
ON_FACE = Pose(hips=(0, 0.16, 0.5), tilt=(88, 0, 0), head=(80, 60, 0), left=Arm(-86, 24, 4), right=Arm(-86, 135, 4),
               lfoot=Leg(2, 6, 6, 60), rfoot=Leg(2, 20, 14, 60))

# What it comes back to between two blows: never quite still, with its claws up.
READY = STAND.but(hips=(0, 0.87, -0.04), spine=(28, 0, 3), head=(-12, 0, 6),
                  left=Arm(46, 20, 62, wrist=30), right=Arm(30, 16, 74, wrist=35))

idle = cycle(2.4, lambda p: READY.but(
    hips=(0.07 * wave(p), 0.87 + 0.015 * wave(2 * p), -0.04 + 0.03 * wave(p, 0.3)),
    spine=(28 + 5 * wave(2 * p, 0.2), 11 * wave(p, 0.2), 3 + 7 * wave(p, 0.1)),
    head=(-12 + 8 * wave(2 * p, 0.4), 14 * wave(p, 0.35), 6 + 13 * wave(p, 0.25)),
    left=Arm(46 + 20 * wave(p, 0.3), 20, 62 + 16 * wave(p, 0.5), wrist=30 + 16 * wave(2 * p, 0.1)),
    right=Arm(30 - 20 * wave(p, 0.35), 16, 74 - 16 * wave(p, 0.1), wrist=35 + 16 * wave(2 * p, 0.6))), steps=8)


# Gaits

def gait(speed, seconds, arms, bend=34, height=0.85, planted=0.6, lift=0.09, limp=0, sway=0.05, lean=0, twist=0,
         head=(-6, 0, 8)):
    """Its feet keep pace with `speed`. `arms(phase)` gives both arms; with a `limp` of 1 the right foot drags."""
    stride = speed * seconds
    drop = 0.2 if planted < 0.5 else 0.06  # the phase at which its weight has come down

    def pose_at(p):
        left, right = arms(p)
        lurch = limp * max(0, wave(p, 0.68))
        return Pose(hips=(-sway * wave(p, 0.28), height - 0.03 * wave(2 * p, 2 * drop) - 0.05 * lurch, -0.03),
                    tilt=(8, 9 * wave(p), -3 * wave(p, 0.28)),
                    spine=(bend + 4 * wave(2 * p, 2 * drop + 0.15) + 9 * lurch, twist - 17 * wave(p, 0.04),
                           lean + 130 * sway * wave(p, 0.33) - 9 * lurch),
                    head=(head[0] + 6 * wave(2 * p, 2 * drop + 0.35), head[1], head[2] + 8 * wave(p, 0.45)),
                    left=left, right=right, lfoot=step(p, stride, planted, lift),
                    rfoot=step(p - 0.5, stride, planted, lift * (1 - limp), 35 * limp, 0.13 + 0.07 * limp,
                               -0.07 * limp))
    return cycle(seconds, pose_at)


def dangling(p, swing=16):
    return Arm(6 + swing * wave(p, 0.12), 10, 20 + 8 * wave(p, 0.25), wrist=10)


def reaching(p, lift=72):
    return Arm(lift + 8 * wave(2 * p, 0.45), 12, 20 + 6 * wave(p), wrist=38 + 10 * wave(2 * p, 0.6))


def clawing(p):
    return Arm(62 + 34 * wave(p), 22, 45 - 28 * wave(p, 0.1), wrist=30)


def pumping(p):
    return Arm(-2 + 52 * wave(p), 20, 72 + 18 * wave(p), wrist=15)


def trailing(p):
    return Arm(-48 + 14 * wave(p, 0.1), 26, 20, wrist=20)


WALK, FAST_WALK, RUN = 1, 1.3, 2.4
gaits = {
    "Walk1": (WALK, gait(WALK, 1.26, lambda p: (reaching(p, 64), reaching(p + 0.5, 78)))),
    "Walk2": (WALK, gait(WALK, 1.2, lambda p: (reaching(p, 70), dangling(p)), limp=1, lean=-7, twist=14,
                         head=(-8, 0, -16))),
    "Walk3": (WALK, gait(WALK, 1.34, lambda p: (dangling(p + 0.5, 24), dangling(p, 24)), bend=42, height=0.83,
                         sway=0.085,
                         head=(-12, 0, 14))),
    "WalkFast1": (FAST_WALK, gait(FAST_WALK, 1.04, lambda p: (reaching(p, 84), reaching(p + 0.5, 76)), planted=0.55)),
    "WalkFast2": (FAST_WALK, gait(FAST_WALK, 1.0, lambda p: (dangling(p + 0.5, 30), clawing(p)), planted=0.55,
                                  limp=0.8,
                                  lean=6, twist=-12, head=(-8, 0, 18))),
    "WalkFast3": (FAST_WALK, gait(FAST_WALK, 1.1, lambda p: (clawing(p + 0.5), clawing(p)), bend=40, height=0.83,
                                  planted=0.55, sway=0.07)),
    "Run1": (RUN, gait(RUN, 0.76, lambda p: (pumping(p + 0.5), pumping(p)), planted=0.38, lift=0.24, sway=0.03)),
    "Run2": (RUN, gait(RUN, 0.74, lambda p: (clawing(p + 0.5), clawing(p)), bend=30, planted=0.38, lift=0.22,
                       sway=0.04)),
    "Run3": (RUN, gait(RUN, 0.72, lambda p: (trailing(p + 0.5), trailing(p)), bend=46, height=0.83, planted=0.38,
                       lift=0.2,
                       sway=0.04, head=(-14, 0, 10))),
}


# Blows. Each rears up, hangs there for a moment so that the player can answer, and lands at BLOW_LANDS.

BLOW_SECONDS, BLOW_LANDS = 1.4, 0.74


def blow(wound, held, landed, spent, rest=READY):
    return Clip({0: rest, 0.4: wound, 0.6: held, BLOW_LANDS: landed, 0.92: spent, BLOW_SECONDS: rest})


REARED = STAND.but(hips=(0.04, 0.9, -0.14), tilt=(0, 14, 0), spine=(-2, 18, 6), head=(4, 0, -6),
                   left=Arm(58, 22, 35, wrist=30))
LUNGED = STAND.but(hips=(-0.03, 0.85, 0.16), tilt=(10, -12, 0), spine=(16, -26, -6), head=(-14, 0, 8),
                   left=Arm(-25, 25, 40),
                   lfoot=Foot(0.42), rfoot=Foot(-0.14, 0.16, 0.05, 25))
SPENT = LUNGED.but(hips=(-0.04, 0.83, 0.16), spine=(24, -38, -8), head=(-8, 0, 12))

swipe_down = blow(REARED.but(right=Arm(130, 50, 45, -10)),
                  REARED.but(spine=(-8, 22, 8), right=Arm(155, 50, 40), lfoot=Foot(0.2, lift=0.1)),
                  LUNGED.but(right=Arm(108, 8, 12, -18, 25)), SPENT.but(right=Arm(25, 0, 25, 20, 30)))
swipe_across = blow(REARED.but(right=Arm(70, 30, 50, -65)),
                    REARED.but(spine=(2, 48, 8), right=Arm(88, 30, 45, -78), lfoot=Foot(0.2, lift=0.1)),
                    LUNGED.but(right=Arm(98, 10, 22, -12, 15)),
                    SPENT.but(spine=(20, -48, -6), right=Arm(88, 0, 50, 40, 20)))
club = blow(REARED.but(right=Arm(165, 18, 95)),
            REARED.but(spine=(-16, 30, 8), right=Arm(190, 14, 105), lfoot=Foot(0.2, lift=0.12)),
            LUNGED.but(right=Arm(92, 6, 10, -20, 45)), SPENT.but(right=Arm(30, 4, 8, -10, 55)))
bite = blow(STAND.but(hips=(0, 0.9, -0.16), spine=(-8, 0, 0), head=(-30, 0, 0), arms=Arm(-10, 35, 40)),
            STAND.but(hips=(0, 0.9, -0.2), spine=(-18, 0, 0), head=(-42, 0, -10), arms=Arm(-20, 45, 45),
                      lfoot=Foot(0.2, lift=0.1)),
            LUNGED.but(hips=(0, 0.86, 0.34), tilt=(12, 0, 0), spine=(24, 0, 0), head=(-12, 0, 22),
                       arms=Arm(-35, 30, 20), lfoot=Foot(0.52)),
            LUNGED.but(hips=(0, 0.82, 0.34), tilt=(12, 0, 0), spine=(38, 0, 0), head=(18, 14, -14),
                       arms=Arm(-15, 20, 20), lfoot=Foot(0.52)))
spit = blow(STAND.but(spine=(-6, 0, 0), head=(-35, 0, 0), arms=Arm(15, 30, 100)),
            STAND.but(hips=(0, 0.9, -0.14), spine=(-18, 0, 0), head=(-48, 0, 0), arms=Arm(5, 42, 110)),
            STAND.but(hips=(0, 0.8, 0.08), spine=(46, 0, 0), head=(-18, 0, 0), arms=Arm(-45, 32, 25)),
            STAND.but(hips=(0, 0.8, 0.06), spine=(50, 0, 0), head=(5, 0, 10), arms=Arm(-25, 22, 25)))
ROAR = STAND.but(hips=(0, 0.84, 0), spine=(-14, 0, 0), head=(-45, 0, 0), arms=Arm(20, 70, 70))
roar = Clip({0: STAND, 0.3: STAND.but(spine=(52, 0, 0), head=(30, 0, 0), arms=Arm(30, 0, 95)), 0.6: ROAR,
             0.85: ROAR.but(head=(-48, 18, 8)), 1.1: ROAR.but(head=(-42, -18, -8)), 1.6: STAND})


# Flinches: thrown in a moment, and slow to come back.

def flinch(thrown, sagged, rest=STAND, seconds=0.6):
    return Clip({0: rest, 0.08: thrown, 0.26: sagged, seconds: rest})


def writhe(one, other, seconds, beats, rest=STAND):
    """To and fro between two poses."""
    beat = seconds / (beats + 1.5)
    return Clip({0: rest, **{beat * (i + 1): (one, other)[i % 2] for i in range(beats)}, seconds: rest})


hit_head = flinch(STAND.but(hips=(0, 0.89, -0.1), spine=(6, 8, 0), head=(-58, 15, -14), arms=Arm(38, 26, 45)),
                  STAND.but(hips=(0, 0.87, -0.18), spine=(2, 10, -4), head=(-38, 10, -20), arms=Arm(28, 30, 30)),
                  seconds=0.7)
hit_chest = flinch(STAND.but(hips=(0, 0.88, -0.12), spine=(6, -10, 0), head=(22, 0, 0), arms=Arm(48, 24, 30)),
                   STAND.but(hips=(0, 0.85, -0.19), spine=(12, -14, 5), head=(-20, 0, 12), arms=Arm(22, 30, 35)))
hit_belly = flinch(STAND.but(hips=(0, 0.84, -0.2), tilt=(18, 0, 0), spine=(46, 0, 0), head=(20, 0, 0),
                             arms=Arm(35, 12, 40)),
                   STAND.but(hips=(0, 0.78, -0.22), tilt=(20, 0, 0), spine=(52, 0, 5), head=(38, 0, 10),
                             arms=Arm(-5, 10, 90, 35)))
hit_arm = flinch(STAND.but(tilt=(4, 14, 0), spine=(20, 36, -8), head=(-10, 22, -12), right=Arm(-45, 45, 25),
                           left=Arm(38, 10, 45)),
                 STAND.but(hips=(0.03, 0.87, -0.1), tilt=(4, 18, 0), spine=(24, 40, -10), head=(0, 15, -16),
                           right=Arm(-25, 25, 15)))
hit_leg = flinch(STAND.but(hips=(0.02, 0.84, -0.05), tilt=(14, 10, -8), spine=(34, 0, -8), arms=Arm(25, 32, 30),
                           rfoot=Foot(-0.42, 0.18, 0.16, 45)),
                 STAND.but(hips=(0.07, 0.66, -0.1), tilt=(16, 10, -10), spine=(38, 0, -12), head=(12, 0, -12),
                           left=Arm(20, 40, 30), right=Arm(15, 14, 12), rfoot=Foot(-0.42, 0.18, 0.05, 45)),
                 seconds=0.75)
blasted = flinch(STAND.but(hips=(0, 0.89, -0.16), spine=(-8, 0, 0), head=(5, 30, 0), arms=Arm(95, 25, 100, 25)),
                 STAND.but(hips=(0, 0.8, -0.26), spine=(14, 15, 0), head=(20, 35, 0), arms=Arm(80, 20, 115, 30)),
                 seconds=0.85)
chilled = flinch(STAND.but(spine=(16, 0, 0), head=(-25, 0, 0), arms=Arm(35, 30, 75)),
                 STAND.but(spine=(22, 0, 0), head=(-15, 0, 6), arms=Arm(40, 22, 85, wrist=40)))
JOLT = STAND.but(hips=(0, 0.92, 0), spine=(-10, 6, 5), head=(-38, 10, 12), left=Arm(10, 48, 20, wrist=50),
                 right=Arm(25, 36, 55, wrist=50))
shocked = writhe(JOLT, JOLT.mirrored().but(lfoot=STAND.lfoot, rfoot=STAND.rfoot, spine=(2, -6, -5)), 0.85, 9)
FLAIL = STAND.but(hips=(0.08, 0.86, -0.08), spine=(4, 28, 12), head=(-30, 25, 15), left=Arm(150, 28, 70),
                  right=Arm(50, 45, 95))
CLUTCH = STAND.but(hips=(0.05, 0.8, -0.1), spine=(44, 24, 10), head=(25, 20, 10), arms=Arm(75, 24, 135, 20))
burning = writhe(FLAIL, FLAIL.mirrored(), 1.6, 5)
burning_face = writhe(CLUTCH, CLUTCH.mirrored().but(spine=(4, -24, -10), head=(-30, -20, 0),
                                                    arms=Arm(110, 24, 135, 20)), 1.6, 4)
burning_beat = writhe(CLUTCH.but(left=Arm(25, 10, 110, 45), right=Arm(60, 55, 40)),
                      FLAIL.mirrored().but(left=Arm(60, 55, 40), right=Arm(25, 10, 110, 45)), 1.5, 6)


# Deaths: the body hits the ground, bounces once and lies.

def fall(keys, lying, lands):
    x, y, z = lying.hips
    bounce = lying.but(hips=(x, y + 0.05, z * 1.03), head=(lying.head[0] * 0.8, lying.head[1] * 0.5, 0))
    return Clip({0: STAND, **keys, lands: lying.but(head=(lying.head[0], 0, 0)), lands + 0.12: bounce,
                 lands + 0.3: lying, lands + 0.6: lying})


TOPPLING = Pose(hips=(0, 0.58, -0.55), tilt=(-45, 0, 0), spine=(8, 0, 0), head=(-35, 0, 0), left=Arm(105, 40, 30),
                right=Arm(120, 30, 40), lfoot=Foot(0.08, lift=0.06, toes=-30), rfoot=Foot(-0.1))
PITCHING = ON_KNEES.but(hips=(0, 0.42, 0.32), tilt=(48, 0, 0), spine=(10, 0, 0), head=(50, 15, 0),
                        arms=Arm(-15, 20, 15),
                        feet=Leg(18, 6, 62, 60))

die_backwards = fall({0.1: STAND.but(hips=(0, 0.9, -0.1), spine=(-8, 0, 0), head=(-65, 0, 10), arms=Arm(55, 30, 35)),
                      0.42: TOPPLING.but(head=(-70, 0, 0))}, ON_BACK, 0.66)
die_kneeling = fall({0.1: STAND.but(spine=(4, 0, 0), head=(-50, 0, -15), arms=Arm(25, 25, 25)), 0.5: ON_KNEES,
                     0.8: ON_KNEES.but(spine=(26, 0, 8), head=(45, 0, 25)), 1.08: PITCHING}, ON_FACE, 1.26)
die_staggering = fall({0.1: hit_chest.keys[0.08],
                       0.36: STAND.but(at=(0, 0, -0.3), spine=(-6, 15, 0), head=(-25, 0, 0), arms=Arm(60, 40, 40),
                                       lfoot=Foot(0.42), rfoot=Foot(-0.25)),
                       0.72: TOPPLING.but(at=(0, 0, -0.4))}, ON_BACK.mirrored().but(at=(0, 0, -0.4)), 0.96)
die_spinning = fall({0.1: hit_arm.keys[0.08],
                     0.38: STAND.but(face=85, hips=(0, 0.76, 0), spine=(10, 30, -10), head=(-20, 30, 0),
                                     arms=Arm(20, 60, 20)),
                     0.66: PITCHING.but(face=140)}, ON_FACE.but(face=155), 0.86)
die_folding = fall({0.1: hit_belly.keys[0.08], 0.4: hit_belly.keys[0.26].but(hips=(0, 0.68, -0.2)),
                    0.7: ON_KNEES.but(spine=(55, 0, 0), head=(60, 0, 0), arms=Arm(0, 10, 95, 35)), 0.98: PITCHING},
                   ON_FACE.mirrored(), 1.16)
die_tripping = fall({0.1: hit_leg.keys[0.08], 0.32: hit_leg.keys[0.26],
                     0.56: PITCHING.but(face=25, arms=Arm(40, 40, 30))}, ON_FACE.but(face=35), 0.76)
die_burning = fall({0.2: FLAIL, 0.45: FLAIL.mirrored(),
                    0.85: ON_KNEES.but(spine=(-10, 0, 0), head=(-45, 0, 0), arms=Arm(140, 30, 70)),
                    1.3: PITCHING}, ON_FACE, 1.5)
die_shocked = fall({0.08: JOLT, 0.16: JOLT.mirrored(), 0.24: JOLT, 0.32: JOLT.mirrored(), 0.4: JOLT, 0.72: TOPPLING},
                   ON_BACK, 0.94)
