"""The butcher, who leaps. The game moves him through the air while "JumpIdle" plays."""
from . import giants
from .graphs import Graph
from .posing import Arm, Clip, Foot, Leg

STAND = giants.stance(10, 26).but(right=Arm(14, 28, 50))
CROUCH = giants.crouched(STAND).but(spine=(20, 0, 0))
# He lands before the player's eyes, where his pale snout and apron flash if he rises from a deep crouch.
LANDED = STAND.but(hips=(0, 0.68, -0.12), tilt=(8, 0, 0), spine=(20, 0, 0), head=(8, 0, 0), arms=Arm(26, 34, 40))

# He whets his knife twice, as the sounds of his entrance are heard.
WHETTING = STAND.but(head=(22, 0, 0), left=Arm(35, 10, 75, 40), right=Arm(45, 20, 80, 25))
WHETTED = WHETTING.but(right=Arm(20, 35, 45, -15))
angry = Clip({0: STAND, **giants.roaring(STAND, 0.35, 1.0), 1.45: WHETTING, 1.6: WHETTED, 1.75: WHETTING, 1.9: WHETTED, 2.3: STAND})

STRETCHED = STAND.but(hips=(0, 0.95, 0), spine=(-6, 0, 0), arms=Arm(130, 40, 30), feet=Leg(-8, 10, 12, 50))
TUCKED = STAND.but(spine=(18, 0, 0), head=(20, 0, 0), arms=Arm(85, 30, 60, -50), feet=Leg(65, 22, 95))
FALLING = TUCKED.but(arms=Arm(125, 45, 30), feet=Leg(18, 14, 24))

AIMING = STAND.but(hips=(0, 0.8, -0.1), spine=(2, 24, 0), left=Arm(88, 6, 10, -20), right=Arm(-10, 35, 60))
gun = Clip({0: STAND, 0.3: STAND.but(spine=(4, -12, 0), left=Arm(70, 15, 95, -40)),
            0.7: STAND.but(spine=(0, -16, 0), left=Arm(85, 15, 90, -55)), **giants.trembling(AIMING, 1.0, 1.4),
            1.52: AIMING.but(hips=(0, 0.82, -0.2), spine=(-14, 8, 0), left=Arm(125, 10, 35, -15)), 2.3: STAND})

# He leers at the player with his head thrust out, while the knife hangs beside it.
LEERING = giants.cocked(STAND).but(hips=(0, 0.74, -0.1), spine=(24, 10, 4), head=(4, 0, -12), left=Arm(30, 45, 40))
knife = Clip({0: STAND, **giants.trembling(LEERING, 0.4, 1.8),
              1.98: LEERING.but(spine=(0, 26, 8), right=Arm(150, 25, 70, -30), lfoot=Foot(0.25, 0.24, 0.14)),
              2.15: giants.lunged(STAND), 2.32: giants.lunged(STAND).but(spine=(26, -40, -6), right=Arm(50, 0, 40, 35)),
              2.5: giants.lunged(STAND).but(spine=(18, 15, 0), right=Arm(75, 20, 15, -60)), 3.1: STAND})

# He dies close to the player, where the pale cleaver and apron flash if they swing to and fro. So he sinks to his knees in
# one go, and then only throws his head back and his arms out until he bursts.
SINKING = STAND.but(hips=(0, 0.72, 0), spine=(0, 0, 4), head=(-20, 0, 8), left=Arm(10, 34, 40))
KNEELING = STAND.but(hips=(0, 0.5, 0.06), spine=(-8, 0, 4), head=(-30, 0, 12), left=Arm(15, 45, 40), feet=Leg(8, 14, 96, 60))
BURSTING = KNEELING.but(spine=(-20, 0, 0), head=(-55, 0, 0), left=Arm(20, 60, 30), right=Arm(0, 40, 40))
dying = Clip({0: STAND, 0.35: SINKING, 0.7: KNEELING, 1.1: BURSTING, 1.5: BURSTING}).heard(giants.HOWL).heard(giants.STOMP, 0.7)

graph = Graph("Bosses/Butcher/Clips", "Appear Idle Jump AttackKnife AttackGun Behit Dead Preview".split())
graph.state("Waiting", giants.heave(STAND))
graph.state("Idle", "Waiting")
graph.state("AppearJump", Clip({**giants.dropping_in(STAND, 1.0), 1.7: STAND}))
graph.state("AppearAngry", angry)
graph.state("JumpBegin", Clip({0: STAND, 0.3: CROUCH, 0.42: CROUCH.but(arms=Arm(-35, 30, 20)), 0.52: STRETCHED}))
graph.state("JumpIdle", Clip({0: STRETCHED, 0.35: TUCKED, 0.8: TUCKED, 1.1: FALLING}))
graph.state("JumpLand", Clip({0: LANDED, 0.12: LANDED.but(hips=(0, 0.64, -0.12)), 0.7: STAND}))
graph.state("AttackGun", gun, {0.3: "PreparePoison", 1.42: "AttackDone"})
graph.state("AttackKnife", knife, {2.15: "AttackDone"})
graph.state("Behit", giants.reel(STAND, 2.0))
graph.state("Dead", dying)
graph.state("Preview", "AppearAngry")

# Killed in the air, he first comes down.
graph.when(["AppearAngry", "Idle", "JumpLand", "AttackGun", "AttackKnife", "Behit"], "Dead", "Dead", fade=0.1)
graph.when("Waiting", "AppearJump", "Appear", fade=0)
graph.when("Waiting", "Preview", "Preview", fade=0)
graph.when(["Idle", "AttackGun", "AttackKnife"], "Behit", "Behit", fade=0.08)
for trigger, state in (("Jump", "JumpBegin"), ("AttackKnife", "AttackKnife"), ("AttackGun", "AttackGun")):
    graph.when("Idle", state, trigger, fade=0.1)
graph.after("AppearJump", "AppearAngry")
graph.after("JumpBegin", "JumpIdle", fade=0)
graph.after("JumpIdle", "JumpLand", fade=0)
graph.after(["AppearAngry", "JumpLand", "AttackGun", "AttackKnife", "Behit", "Preview"], "Idle")
