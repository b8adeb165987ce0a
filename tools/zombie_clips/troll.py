"""The troll. His template enlarges his skeleton, not his object, so his clips are enlarged to match."""
from dataclasses import dataclass, replace

from . import giants
from .graphs import Graph
from .posing import Arm, Clip, Foot, Pose
from .tables import ANY

SIZE, SPEED = 2.1, 2  # as in his template and his wave
# The loading screen hangs his object high above its floor, and has room for a smaller troll.
PREVIEW_SIZE, PREVIEW_DROP = 1.55, 2.66


@dataclass(frozen=True)
class Enlarged:
    pose: Pose
    size: float

    def bones(self):
        bones = self.pose.bones()
        bones["at"]["Bip001"] = [round(n * self.size, 3) for n in bones["at"]["Bip001"]]
        bones["scale"] = {"Bip001": [self.size] * 3}
        return bones


def backwards(loop):
    return Clip({(loop.loop - time) % loop.loop: pose for time, pose in sorted(loop.keys.items(), key=lambda k: -k[0] % loop.loop)},
                loop.loop)


STAND = giants.stance(36, 24)
CHARGING = giants.cocked(STAND).but(hips=(0.05, 0.72, -0.16), spine=(22, 12, 8), right=Arm(58, 14, 92, -70))
OVERHEAD = STAND.but(hips=(0, 0.9, -0.1), spine=(-14, 0, 0), head=(5, 0, 0), arms=Arm(170, 12, 45), lfoot=Foot(0.2, 0.24, 0.14))
SMASHED = giants.lunged(STAND).but(hips=(0, 0.62, 0.3), tilt=(18, 0, 0), spine=(36, 0, 0), arms=Arm(62, 4, 10, 12))
CLUTCHING = STAND.but(hips=(0, 0.74, -0.16), spine=(30, 22, -8), head=(25, 25, 0), right=Arm(35, 5, 85, 30), left=Arm(50, 0, 70, 50))
running = giants.trudge(STAND, 3 * SPEED / SIZE, 0.72, swing=12, planted=0.4, lift=0.22, bend=44)

CLIPS = {
    "StateAppear": giants.heave(STAND),
    "Move": giants.stomping(giants.trudge(STAND, SPEED / SIZE, 1.4)),
    "Howl": Clip({0: STAND, 0.35: giants.crouched(STAND), **giants.roaring(STAND, 0.65, 2.3), 2.8: STAND}),
    "Run": running,
    "Attack": giants.haymaker(STAND, 1.7, 2.6).mirrored(),
    "Increase": Clip({0: STAND, **giants.trembling(CHARGING, 0.4, 4.2, beat=0.35)}),
    "PowHit": Clip({0: CHARGING, 0.4: OVERHEAD, 0.55: OVERHEAD.but(spine=(-20, 0, 0)), 0.72: SMASHED,
                    1.2: SMASHED.but(spine=(42, 0, 0), arms=Arm(45, 6, 14, 10)), 1.9: STAND}),
    "WailtingAttack": Clip({0: STAND, 0.6: STAND.but(spine=(46, 0, 0), head=(20, 0, 0)), 1.4: STAND}),
    "PowFail": Clip({0: CHARGING, 0.15: CHARGING.but(spine=(-14, 30, 10), head=(-35, 0, 0), right=Arm(110, 50, 20, -60)),
                     **giants.trembling(CLUTCHING, 0.6, 1.6, beat=0.25)}),
    "MoveBack": backwards(Clip({time: pose.but(left=CLUTCHING.left, right=CLUTCHING.right, spine=(24, 10, 0))
                                for time, pose in running.keys.items()}, running.loop)),
    "Behit": giants.reel(STAND, 1.3),
    "Dead": giants.collapse(STAND, 3.5),
    "Preview": giants.heave(STAND.but(at=(0, -PREVIEW_DROP / PREVIEW_SIZE, 0)))}
EVENTS = {"Run": {0.02: "EmitLeftFoot", running.loop / 2: "EmitRightFoot"}, "Attack": {1.7: "AttackDone"},
          "PowHit": {0.72: "PowHitDone"}}

graph = Graph("Bosses/Troll/Clips", "Idle Move Attack Howl PowHit PowFail Behit Dead Preview".split())
for name, clip in CLIPS.items():
    size = PREVIEW_SIZE if name == "Preview" else SIZE
    graph.state(name, replace(clip, keys={time: Enlarged(pose, size) for time, pose in clip.keys.items()}), EVENTS.get(name))
graph.state("Idle", "StateAppear")

graph.when(ANY, "Dead", "Dead", fade=0.1)
graph.when("StateAppear", "Preview", "Preview", fade=0)
graph.when(["Idle", "Attack", "Increase", "PowHit", "WailtingAttack"], "Behit", "Behit", fade=0.08)
graph.when(["StateAppear", "MoveBack"], "Idle", "Idle")
# He runs on while a fade lasts, so this one is short.
graph.when("Run", "Idle", "Idle", fade=0.06)
for source, target in (("Idle", "Attack"), ("Idle", "Move"), ("Move", "Howl"), ("Increase", "PowHit"), ("Increase", "PowFail")):
    graph.when(source, target, target)
for ended, following in (("Howl", "Run"), ("Attack", "Increase"), ("PowHit", "WailtingAttack"), ("WailtingAttack", "Idle"),
                         ("PowFail", "MoveBack"), ("Behit", "Run")):
    graph.after(ended, following)
