"""Rocky, the boss who throws stones."""
from . import giants
from .giants import BELLOW, BLOW, HOWL, STOMP, SWING
from .graphs import Graph
from .posing import Arm, Clip, Foot
from .tables import ANY

SCALE, SPEED, STRIDE_SECONDS = 1.7, 1.5, 1.4  # the first two as in his row and his wave
STRIDES_TO_A_THROW = 3

STAND = giants.stance(28, 24)
CLIMBING = STAND.but(spine=(20, 0, 0), head=(-20, 0, 0), left=Arm(165, 20, 20), right=Arm(120, 40, 60))
appear = Clip({0: CLIMBING.but(at=(0, -2.7, 0)), 0.5: CLIMBING.but(at=(0, -1.5, 0)),
               0.9: CLIMBING.mirrored().but(at=(0, -1.1, 0)), 1.4: giants.crouched(STAND),
               **giants.roaring(STAND, 1.9, 2.8), 3.3: STAND})

DIGGING = giants.crouched(STAND).but(spine=(40, -20, -10), right=Arm(30, 20, 10), left=Arm(-10, 35, 50))
HOISTED = giants.cocked(STAND).but(spine=(-4, 16, 8), right=Arm(95, 20, 80, -65), left=Arm(50, 50, 30, -30))
throw = Clip({0: STAND, 0.5: DIGGING, 0.75: DIGGING.but(hips=(0, 0.52, -0.18)), **giants.trembling(HOISTED, 1.25, 2.05),
              2.25: HOISTED.but(spine=(-14, 34, 8), right=Arm(160, 25, 85, -25), lfoot=Foot(0.2, 0.24, 0.14)),
              2.42: giants.lunged(STAND).but(hips=(0, 0.82, 0.05), spine=(8, -10, 0), right=Arm(140, 10, 20, -15)),
              2.7: giants.lunged(STAND).but(right=Arm(40, 4, 16, 10)), 3.3: STAND})

graph = Graph("Bosses/Rocky/Clips", "Appear Idle Walk Attack Behit Dead Preview".split(), Anim=1)
graph.state("Waiting", giants.heave(STAND))
graph.state("Idle", "Waiting")
graph.state("Appear", appear.heard(BLOW).heard(STOMP, 1.4).heard(HOWL, 1.6))
graph.state("Walk", giants.stomping(giants.trudge(STAND, SPEED / SCALE, STRIDE_SECONDS)))
graph.state("Attack_LHand", giants.haymaker(STAND, 1.4, 2.1).heard(BLOW, 1.4).mirrored(), {1.4: "AttackDone"})
graph.state("Attack_RHand", giants.haymaker(STAND, 1.4, 2.4).heard(BLOW, 1.4), {1.4: "AttackDone"})
graph.state("Attack_Throwing", throw.heard(STOMP, 0.6).heard(BELLOW, 1.1).heard(SWING, 2.2), {2.4: "ThrowDone"})
graph.state("Behit", giants.reel(STAND, 1.9))
graph.state("Die", giants.collapse(STAND, 3.5))
graph.state("Preview", Clip({0: STAND, **giants.roaring(STAND, 0.5, 1.2), 1.8: STAND}))

graph.when(ANY, "Die", "Dead", fade=0.1)
graph.when("Waiting", "Appear", "Appear", fade=0)
graph.when("Waiting", "Preview", "Preview", fade=0)
graph.when(["Idle", "Walk", "Attack_LHand", "Attack_RHand", "Attack_Throwing"], "Behit", "Behit", fade=0.08)
graph.when("Idle", "Attack_LHand", "Attack", "Anim == 1")
graph.when("Idle", "Attack_Throwing", "Attack", "Anim == 2")
graph.when("Idle", "Walk", "Walk", fade=0.25)
graph.when("Walk", "Idle", "Idle", fade=0.2)
graph.when("Walk", "Attack_Throwing", after=STRIDES_TO_A_THROW, fade=0.2)
graph.after("Attack_LHand", "Attack_RHand")
graph.after(["Appear", "Attack_RHand", "Attack_Throwing", "Behit", "Preview"], "Idle")
