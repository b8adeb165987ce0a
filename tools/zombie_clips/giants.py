"""How the two-legged bosses stand, walk, roar, reel and fall. They have the human skeleton, with a heavier upper body."""
from .posing import Arm, Clip, Foot, Leg, Pose, cycle, wave
from .upright import gait

STOMP, SWING, BLOW = "Sound/Impacts/Stomp", "Sound/Bosses/Swing", "Sound/Bosses/Blow"
HOWL, BELLOW, PAIN = "Sound/Bosses/Howl", "Sound/Bosses/Bellow", "Sound/Bosses/Pain"


def stance(bend, arms_out=20):
    return Pose(hips=(0, 0.84, -0.05), tilt=(4, 0, 0), spine=(bend, 0, 0), head=(4, 0, 0), left=Arm(8, arms_out, 30),
                right=Arm(8, arms_out, 30), lfoot=Foot(0.1, 0.24), rfoot=Foot(-0.12, 0.24))


def heave(stand, seconds=2.6):
    """Standing, it breathes hard."""
    def arm(at_rest, p): return Arm(at_rest.lift + 4 * wave(p, 0.2), at_rest.out + 3 * wave(p, 0.1), at_rest.elbow)
    return cycle(seconds, lambda p: stand.but(
        hips=(0.02 * wave(p, 0.25), 0.84 + 0.012 * wave(p), -0.05), spine=(stand.spine[0] - 4 * wave(p), 4 * wave(p, 0.3), 0),
        head=(4 - 4 * wave(p, 0.1), 7 * wave(p, 0.4), 0), left=arm(stand.left, p), right=arm(stand.right, p)), steps=8)


def trudge(stand, speed, seconds, swing=24, **others):
    """`speed` is in the figure's own metres, before it is scaled."""
    def arm(p): return Arm(10 + swing * wave(p, 0.04), stand.left.out + 2, 34 + swing / 2 * wave(p, 0.1))
    return gait(speed, seconds, lambda p: (arm(p + 0.5), arm(p)), **{"bend": stand.spine[0], "height": 0.84, "lift": 0.13,
                                                                     "sway": 0.06, "head": (4, 0, 0), **others})


def stomping(walk):
    return walk.heard(STOMP, 0.02).heard(STOMP, walk.loop / 2)


def crouched(stand):
    return stand.but(hips=(0, 0.56, -0.16), tilt=(22, 0, 0), spine=(34, 0, 0), head=(18, 0, 0), arms=Arm(26, 26, 40))


def roaring(stand, start, end):
    """The keys of a roar between two times."""
    roar = stand.but(hips=(0, 0.8, 0), spine=(-14, 0, 0), head=(-28, 0, 0), arms=Arm(62, 20, 75, -72))
    shakes = round((end - start) / 0.22)
    return {start + (end - start) * i / shakes: roar.but(head=(-28, 14 * (-1)**i, 5 * (-1)**i), spine=(-14 + 2 * (i % 2), 0, 0))
            for i in range(shakes + 1)}


def dropping_in(stand, lands):
    """The keys of a fall from high above, which ends in a deep crouch."""
    falling = stand.but(spine=(10, 0, 0), head=(25, 0, 0), arms=Arm(120, 45, 40), feet=Leg(45, 16, 70))
    return {0: falling.but(at=(0, 11, -3)), lands * 0.5: falling.but(at=(0, 7.5, -1.4)),
            lands * 0.9: falling.but(at=(0, 1.2, -0.2), feet=Leg(15, 12, 20)), lands: crouched(stand),
            lands + 0.12: crouched(stand).but(hips=(0, 0.48, -0.16)), lands + 0.45: crouched(stand)}


def reel(stand, seconds):
    """Thrown back, it stumbles some steps with its guard down."""
    thrown = stand.but(hips=(0, 0.86, -0.14), spine=(-20, 14, 8), head=(-32, -15, 0), left=Arm(70, 45, 40), right=Arm(40, 55, 30))
    stumbling = stand.but(hips=(0.04, 0.8, -0.1), spine=(-2, -14, -8), head=(-8, 20, 12), left=Arm(35, 50, 30),
                          right=Arm(65, 38, 50), lfoot=Foot(-0.3, 0.24), rfoot=Foot(0.22, 0.24, 0.08))
    steps = round((seconds - 0.5) / 0.38)
    return Clip({0: stand, 0.14: thrown,
                 **{0.14 + (seconds - 0.5) * (i + 1) / steps: (stumbling, stumbling.mirrored())[i % 2] for i in range(steps)},
                 seconds: stand}).heard(PAIN)


def collapse(stand, seconds):
    """It rears, sinks to its knees, and throws its head back as it bursts."""
    reared = stand.but(hips=(0, 0.88, -0.08), spine=(-24, 10, 6), head=(-45, 0, 0), left=Arm(110, 50, 50), right=Arm(60, 65, 40))
    kneeling = stand.but(hips=(0, 0.5, 0.06), spine=(38, 0, 8), head=(40, 0, 14), arms=Arm(12, 24, 30), feet=Leg(8, 14, 96, 60))
    last = kneeling.but(spine=(-22, 0, 0), head=(-55, 0, 0), arms=Arm(50, 60, 30, -30))
    shares = {0: stand, 0.14: reared, 0.34: reared.mirrored(), 0.52: kneeling, 0.66: kneeling.but(spine=(46, 10, -6)),
              0.85: last, 1: last.but(spine=(-28, 0, 4))}
    return Clip({seconds * share: pose for share, pose in shares.items()}).heard(HOWL).heard(STOMP, round(seconds * 0.52, 2))


def trembling(pose, start, end, beat=0.2):
    """The keys of a pose that is held under strain."""
    beats = round((end - start) / beat)
    return {start + (end - start) * i / beats: pose.but(
        spine=(pose.spine[0] - 4 * i / beats, pose.spine[1] + 1.5 * (-1)**i, pose.spine[2])) for i in range(beats + 1)}


def cocked(stand):
    """The right fist is drawn back beside the head, where a player who stands close still sees the forearm."""
    return stand.but(hips=(0.05, 0.8, -0.14), tilt=(0, 10, 0), spine=(8, 14, 6), head=(12, 0, 0), right=Arm(72, 14, 88, -68),
                     left=Arm(40, 28, 50))


def lunged(stand, ahead=0.3):
    """That fist has come down on the player."""
    return stand.but(hips=(-0.03, 0.76, ahead), tilt=(10, -12, 0), spine=(24, -24, -6), head=(2, 0, 4), left=Arm(-25, 30, 40),
                     right=Arm(80, 6, 8, -22), lfoot=Foot(ahead + 0.28, 0.24), rfoot=Foot(-0.12, 0.24, 0.05, 25))


def haymaker(stand, lands, seconds, ahead=0.3):
    """A blow with the right fist, which is held back for most of the time before it lands, and rests there afterwards:
    one that swings back at once flashes on much of the screen."""
    return Clip({0: stand, **trembling(cocked(stand), 0.45, lands - 0.32),
                 lands - 0.16: cocked(stand).but(spine=(-6, 28, 8), right=Arm(140, 30, 60, -35), lfoot=Foot(0.25, 0.24, 0.14)),
                 lands: lunged(stand, ahead),
                 0.45 * lands + 0.55 * seconds: lunged(stand, ahead).but(spine=(28, -26, -6)),
                 seconds: stand}).heard(SWING, round(lands - 0.3, 2))
