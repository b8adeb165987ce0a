"""The family BringShield: a walker that holds a shield before it in its right hand."""
from . import crawl, upright, walk
from .posing import Arm, Clip, Foot
from .tables import ANY, ATTACK, BE_HIT, CHANGE_STATE, CRAWL_LAYER, DEAD, IDLE, MOVE, UPRIGHT_LAYER, Family, by_cause
from .upright import STAND, blow, flinch

SPEED = 1
# The hand points straight ahead, so that the shield on it stands upright.
GRIP = Arm(18, -4, 82, 8, 10)
GUARD = STAND.but(spine=(22, 0, 0), right=GRIP, lfoot=Foot(-0.14), rfoot=Foot(0.14))


def guarded(clip):
    """The same movement, with the shield kept up."""
    def held(pose):
        if pose in (STAND, STAND.mirrored()):
            return GUARD
        return pose.but(right=GRIP, spine=(min(pose.spine[0] * 0.65, 26), pose.spine[1] * 0.4, pose.spine[2] * 0.5))
    return Clip({time: held(pose) for time, pose in clip.keys.items()}, clip.loop)


DRAWN_BACK = GUARD.but(hips=(0.03, 0.86, -0.2), tilt=(0, 16, 0), spine=(4, 26, 0), right=Arm(-5, 8, 105, 16, 10),
                       left=Arm(60, 30, 60))
SHOVED = GUARD.but(hips=(0, 0.82, 0.24), tilt=(10, -10, 0), spine=(22, -16, 0), right=Arm(78, 0, 28, -10, 12),
                   left=Arm(-30, 25, 35),
                   rfoot=Foot(0.46), lfoot=Foot(-0.14, lift=0.05, toes=25))
KNOCKED_OPEN = STAND.but(hips=(0, 0.88, -0.2), spine=(-6, 28, 0), head=(-25, 20, 0), right=Arm(70, 70, 25),
                         left=Arm(40, 35, 30))

family = Family("BringShield", {
    "Idle": guarded(upright.idle),
    "Move": guarded(upright.gait(SPEED, 1.2, lambda p: (upright.dangling(p + 0.5), GRIP), height=0.84, limp=0.35)),
    "Bash": blow(DRAWN_BACK, DRAWN_BACK.but(hips=(0.03, 0.84, -0.25), rfoot=Foot(0.2, lift=0.1)), SHOVED,
                 SHOVED.but(spine=(30, -18, 0), right=Arm(66, 0, 34, -10, 12)), GUARD),
    **{name: guarded(walk.FLINCHES[name]) for name in
       ("HitHead", "HitChest", "HitLeftArm", "HitRightArm", "HitLeftLeg", "HitRightLeg", "Burning", "Shocked")},
    "ShieldLost": Clip({0: GUARD, 0.1: KNOCKED_OPEN, 0.35: KNOCKED_OPEN.but(spine=(8, 34, 0), right=Arm(10, 55, 20)),
                        0.85: STAND}),
    **walk.DEATHS, "GoingDown": crawl.going_down, "WalkIdle": upright.idle, "CrawlIdle": crawl.idle})

STANDING = "BringShield.Idle"
family.state(STANDING, "Idle", "Idle")
family.state("BringShield.Move", "Move", f"Move|{SPEED}")
family.when(STANDING, "BringShield.Move", 0.25, CurrentStatus=MOVE)
family.when("BringShield.Move", STANDING, 0.25, CurrentStatus=IDLE)

family.reactions("DeadBS.", DEAD, walk.DEATH_BY_CAUSE)
family.reactions("BeHitBS.", BE_HIT, by_cause("HitHead", "HitChest", "HitLeftArm", "HitRightArm", "HitLeftLeg",
                                              "HitRightLeg",
                                              "Burning", "Shocked"), STANDING)

family.state("BringShield.Attack", "Bash", "Attack|" + walk.LANDS)
family.when(ANY, "BringShield.Attack", 0.18, CurrentStatus=ATTACK, AttackType=ANY)
family.after("BringShield.Attack", STANDING)

# "NextState" stays set while the shield flies off, so the end of that clip must be tried before its beginning.
family.state("BeHitBS.Shield", "ShieldLost", "BeHit")
family.state("BringShield.NormalIde", "WalkIdle")
family.after("BeHitBS.Shield", "BringShield.NormalIde", ahead_of_all=True)
family.when(ANY, "BeHitBS.Shield", 0.06, CurrentStatus=CHANGE_STATE, NextState=UPRIGHT_LAYER)

family.state("BringShield.BeforeCrawl", "GoingDown", "ChangeState")
family.state("BringShield.CrawlIde", "CrawlIdle")
family.when(ANY, "BringShield.BeforeCrawl", 0.08, CurrentStatus=CHANGE_STATE, NextState=CRAWL_LAYER)
family.after("BringShield.BeforeCrawl", "BringShield.CrawlIde")
