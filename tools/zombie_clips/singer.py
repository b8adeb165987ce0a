"""The Singer: she struts with her microphone until she is hit, screams, and then runs."""
from . import upright
from .graphs import Graph
from .posing import Arm, Clip, Foot, cycle, wave
from .tables import ANY

SONG, SCREAM = ("PlaySound", "Sound/Bosses/SingerSong"), ("PlaySound", "Sound/Bosses/SingerScream")
SOUND_WAVES = "Play"  # the particles of her template

SINGING = Arm(42, 14, 118, 28, -20)
STAND = upright.STAND.but(hips=(0.04, 0.91, 0), tilt=(0, 0, 5), spine=(-2, 0, -8), head=(-10, 0, 8), right=SINGING,
                          left=Arm(20, 50, 25, wrist=-25), lfoot=Foot(0.14, 0.08), rfoot=Foot(-0.06, 0.12))
GATHERED = STAND.but(hips=(0, 0.78, -0.06), tilt=(10, 0, 0), spine=(40, 0, 0), head=(35, 0, 0), left=Arm(30, 0, 110, 30))
SCREAMING = STAND.but(hips=(0, 0.86, 0.05), tilt=(-6, 0, 0), spine=(-20, 0, 0), head=(-34, 0, 0),
                      left=Arm(125, 62, 10, wrist=-30), right=Arm(75, 30, 105, 20), feet=Foot(0, 0.24))


def ending(clip, events=None):
    """A clip whose end tells her to choose what to do next, and its events."""
    return clip, {**(events or {}), max(clip.keys): "EndAnimCallback"}


def crooning(p):
    return STAND.but(hips=(0.05 * wave(p), 0.91, 0), tilt=(0, 0, 5 * wave(p)), spine=(-2, 8 * wave(p, 0.2), -8 * wave(p)),
                     head=(-12, 10 * wave(p, 0.3), 8 * wave(p, 0.1)), left=Arm(40 + 25 * wave(p), 52, 25, wrist=-25))


scream = {0: STAND, 0.3: GATHERED, 0.6: SCREAMING,
          **{0.8 + 0.2 * beat: SCREAMING.but(head=(-36, (14, -14)[beat % 2], 0)) for beat in range(5)}, 2.1: STAND}
strut = upright.gait(upright.WALK, 1.2, lambda p: (Arm(25 + 18 * wave(p), 48, 25, wrist=-25), SINGING), bend=-8,
                     height=0.88, sway=0.07, head=(-10, 0, 0))

# At arm's length her dress and arms flash if they swing to and fro. So her body hardly moves as she strikes, and the
# microphone comes down once and goes slowly up again.
RAISED = STAND.but(hips=(0, 0.9, -0.08), tilt=(0, 0, 0), spine=(-4, 8, 4), head=(2, 0, -4), left=Arm(20, 22, 30),
                   right=Arm(150, 35, 45))
STRUCK = RAISED.but(hips=(0, 0.86, 0.06), spine=(18, -12, 0), head=(4, 0, 4), right=Arm(94, 4, 8, 6))
blow = Clip({0: RAISED, 0.58: RAISED.but(spine=(-8, 12, 5), right=Arm(165, 35, 50)), upright.BLOW_LANDS: STRUCK,
             0.92: STRUCK.but(right=Arm(66, 4, 12, 8)), upright.BLOW_SECONDS: RAISED})

graph = Graph("Bosses/Singer", ["Active", "BeHit", "Reset", "Preview"], State=0)
graph.state("Idle", cycle(2.4, crooning, steps=6))
graph.state("Preview", Clip(scream))
# Four strides go to a phrase of her song.
graph.state("Walk", Clip({time + stride * strut.loop: pose for stride in range(4) for time, pose in strut.keys.items()},
                         4 * strut.loop), {0.1: SONG})
graph.state("Run", upright.gaits["Run2"][1])
graph.state("Attack", *ending(blow, {upright.BLOW_LANDS: "AttackDone"}))
graph.state("Hit", *ending(upright.flinch(upright.hit_chest.keys[0.08], upright.hit_chest.keys[0.26], seconds=0.4)))
graph.state("Howl", *ending(Clip(scream), {0.45: SCREAM, 0.55: SOUND_WAVES}))
graph.state("Die", *ending(Clip({**upright.die_kneeling.keys, 2.6: upright.ON_FACE})))

graph.when(ANY, "Idle", "Reset", fade=0)
graph.when(ANY, "Idle", "Active", fade=0)
graph.when(ANY, "Preview", "Preview")
graph.after("Preview", "Idle")
for name, state in (("Die", 5), ("Howl", 13), ("Attack", 3), ("Walk", 2), ("Run", 14), ("Idle", 1), ("Idle", 21)):
    graph.when(ANY, name, f"State == {state}")
graph.when("Attack", "Attack", "State == 3", after=1)
# No hit cuts her scream short, and a stream of hits lets each flinch nearly end.
graph.when(["Idle", "Walk", "Run", "Attack"], "Hit", "State == 4", fade=0.05)
graph.when("Hit", "Hit", "BeHit", fade=0.05, after=0.8)
graph.when(["Hit", "Howl"], "Hit", "State == 4", fade=0.05, after=1)
