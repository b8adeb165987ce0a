"""The family Scientist: a walker that throws with its left hand, and whose legs outlive the rest."""
from . import entrances, upright
from .posing import Arm, Clip, Foot, wave
from .tables import ANY, ATTACK, BE_HIT, DEAD, IDLE, MOVE, PARTS, SKILLS, Family
from .upright import JOLT, ON_FACE, ON_KNEES, PITCHING, STAND, dangling, fall, gait, pumping

THROW_SECONDS, TAKES_FLASK, LETS_GO = 1.9, 0.35, 1.3
BURSTS = 1.25  # seconds into its death, as in ZombieScientist


def fidgeting(p):
    return Arm(22 + 5 * wave(2 * p), 16, 105 + 10 * wave(p), 15, 45)


# In the order of AnimMoveType, by which each is the first of three.
GAITS = {"Walk1": (upright.WALK, gait(upright.WALK, 1.1, lambda p: (dangling(p + 0.5), fidgeting(p)), bend=24, limp=0.6,
                                      head=(0, 0, -14))),
         "WalkFast1": (upright.FAST_WALK, gait(upright.FAST_WALK, 0.96, lambda p: (dangling(p + 0.5, 28), fidgeting(p)),
                                               bend=28, planted=0.55, head=(0, 0, -14))),
         "Run1": (upright.RUN, gait(upright.RUN, 0.74, lambda p: (pumping(p + 0.5), pumping(p)), planted=0.38,
                                    lift=0.22))}

# It holds the flask up for all to see: a hit in that time makes it drop it.
RAISED = STAND.but(hips=(-0.03, 0.9, -0.12), tilt=(0, -12, 0), spine=(0, -14, -6), head=(-18, -20, 0),
                   left=Arm(160, 32, 30), right=Arm(55, 20, 45, wrist=30))
HURLED = STAND.but(hips=(0.03, 0.85, 0.14), tilt=(8, 12, 0), spine=(18, 24, 6), head=(-12, 0, 0), left=Arm(128, 10, 12),
                   right=Arm(-25, 25, 40), rfoot=Foot(0.4), lfoot=Foot(-0.12, 0.16, 0.05, 25))
throw = Clip({0: STAND, TAKES_FLASK: STAND.but(spine=(30, -22, 8), head=(25, -25, 0), left=Arm(-22, 22, 55)),
              0.7: RAISED, 1.12: RAISED.but(spine=(-12, -28, -8), head=(-6, 0, 0), left=Arm(190, 30, 75),
                                            rfoot=Foot(0.15, lift=0.1)),
              LETS_GO: HURLED, 1.48: HURLED.but(spine=(32, 34, 8), left=Arm(40, 0, 20, 20)),
              THROW_SECONDS: STAND}).heard("Sound/Zombies/ScientistCackle", TAKES_FLASK)

CHOKING = JOLT.but(head=(-50, 15, 10), arms=Arm(70, 25, 135, 20))
dying = fall({0.12: upright.hit_chest.keys[0.08], 0.4: CHOKING, 0.6: CHOKING.but(spine=(14, -18, -8)), 0.78: CHOKING,
              0.94: JOLT.but(arms=Arm(30, 75, 30)), 1.08: JOLT.but(spine=(-18, -8, -5), arms=Arm(40, 95, 20)),
              BURSTS: JOLT.but(spine=(-24, 0, 0), arms=Arm(30, 110, 10)),
              1.6: STAND.but(hips=(0.05, 0.86, 0.05), tilt=(0, 10, -6)), 2.0: ON_KNEES, 2.35: PITCHING}, ON_FACE, 2.55)

# Each with the parts or the skill that it answers.
FLINCHES = {"Fire": (upright.blasted, "Fire"), "Ice": (upright.chilled, "Ice"),
            "Lightning": (upright.shocked, "Lightning"), "OnFire1": (upright.burning, "OnFire1"),
            "Head": (upright.hit_head, "Head"),
            "LeftArm": (upright.hit_arm.mirrored(), "LeftArmUpper", "LeftArmBelow"),
            "RightArm": (upright.hit_arm, "RightArmUpper", "RightArmBelow"),
            "LeftLeg": (upright.hit_leg.mirrored(), "LeftLegUpper", "LeftLegBelow"),
            "RightLeg": (upright.hit_leg, "RightLegUpper", "RightLegBelow"), "Body": (upright.hit_chest,)}

family = Family("Scientist", {
    "Idle": upright.idle, **{name: clip for name, (_, clip) in GAITS.items()}, "Throw": throw,
    **{"Hit" + name: flinch[0] for name, flinch in FLINCHES.items()}, "Die": dying, "Drop": upright.die_tripping,
    "ClimbUp": entrances.out_of_the_ground})

STANDING = "Normal.Idle"
family.state(STANDING, "Idle", "Idle")

family.state("Dead", "Die", "Dead")
family.state("Dead.SpecState", "Drop", "Dead")
family.when(ANY, "Dead.SpecState", 0.1, CurrentStatus=DEAD, ActionSkill=SKILLS["SpecState"])
family.when(ANY, "Dead", 0.1, CurrentStatus=DEAD, DeadType=ANY)

for name, (_, *causes) in FLINCHES.items():
    family.state("BeHit." + name, "Hit" + name, "BeHit")
    family.after("BeHit." + name, STANDING, 0.15)
    for cause in causes:
        variable = {"ActionSkill": SKILLS[cause]} if cause in SKILLS else {"ActionPart": PARTS[cause]}
        family.when(ANY, "BeHit." + name, 0.06, CurrentStatus=BE_HIT, **variable)
for variable in ("ActionPart", "ActionSkill"):
    family.when(ANY, "BeHit.Body", 0.06, CurrentStatus=BE_HIT, **{variable: ANY})

family.state("Attack", "Throw", f"Attack|{TAKES_FLASK / THROW_SECONDS:.2f}|{LETS_GO / THROW_SECONDS:.2f}")
family.when(ANY, "Attack", 0.18, CurrentStatus=ATTACK, AttackType=ANY)
family.after("Attack", STANDING)

family.state("Appear.ClimbUp", "ClimbUp", "AppearClimbUp")
family.after("Appear.ClimbUp", STANDING)

for index, (name, (speed, _)) in enumerate(GAITS.items()):
    family.state("Move.Move" + name, name, f"Move|{speed}")
    family.when(STANDING, "Move.Move" + name, 0.25, CurrentStatus=MOVE, MoveType=3 * index + 1)
    family.when("Move.Move" + name, STANDING, 0.25, CurrentStatus=IDLE)
family.when(STANDING, "Move.MoveRun1", 0.25, CurrentStatus=MOVE)
