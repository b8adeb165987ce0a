"""The family Crawl: a walker that drags itself along by its arms."""
from .posing import Arm, Clip, Leg, Pose, cycle, wave
from .tables import ANY, ATTACK, BE_HIT, DEAD, IDLE, MOVE, Family, by_cause
from .upright import BLOW_LANDS, BLOW_SECONDS, ON_FACE, PITCHING, STAND, blow, flinch, hit_leg, writhe

SPEED = 0.35
CRAWL = Pose(hips=(0, 0.17, -0.2), tilt=(82, 0, 0), spine=(-34, 0, 0), head=(-8, 0, 8), left=Arm(18, 24, 68, wrist=0),
             right=Arm(30, 22, 52, wrist=-5), lfoot=Leg(-2, 8, 4, 60), rfoot=Leg(-1, 16, 10, 60))
LIMP = ON_FACE.but(hips=(0, 0.16, -0.2))


def hauling(p):
    """An arm that is flung forward in the air and pulled back along the ground."""
    ahead, raised = wave(p), max(0, wave(p, 0.82))
    return Arm(22 + 42 * ahead + 24 * raised, 26 - 12 * ahead, 60 - 46 * ahead, wrist=25 * raised - 5)


# Pushed up on its left arm, so that the player sees the blow coming from below.
PROPPED = CRAWL.but(hips=(0, 0.24, -0.2), tilt=(62, 0, 0), spine=(-42, 24, 0), head=(-30, 0, 0),
                    left=Arm(22, 12, 10, wrist=-55),
                    lfoot=Leg(-14, 8, 12, 60), rfoot=Leg(-13, 16, 16, 60))
claw = blow(PROPPED.but(right=Arm(140, 35, 60)), PROPPED.but(spine=(-50, 34, 0), right=Arm(168, 32, 70)),
            PROPPED.but(hips=(0, 0.24, 0.08), spine=(-30, -20, 0), left=Arm(0, 14, 30, wrist=-55),
                        right=Arm(105, 8, 10, -10, 25)),
            CRAWL.but(hips=(0, 0.18, 0.08), spine=(-26, -14, 0), right=Arm(62, 5, 15, 10)), CRAWL)
hit_side = flinch(CRAWL.but(spine=(-42, 28, -10), head=(-20, 25, -15), right=Arm(30, 65, 30)),
                  CRAWL.but(spine=(-20, 12, -14), head=(15, 15, -15), right=Arm(50, 45, 30)), CRAWL)
THRASH = CRAWL.but(spine=(-42, 25, 12), head=(-35, 20, 15), right=Arm(120, 40, 70), rfoot=Leg(-4, 16, 70))

going_down = Clip({0: STAND, 0.1: hit_leg.keys[0.08], 0.3: hit_leg.keys[0.26],
                   0.52: PITCHING.but(hips=(0, 0.42, -0.05), head=(0, 0, 0), arms=Arm(55, 30, 25)),
                   0.7: LIMP.but(head=(55, 0, 0), arms=Arm(80, 35, 12)),
                   0.82: LIMP.but(hips=(0, 0.2, -0.2), head=(40, 20, 0), arms=Arm(78, 35, 15)),
                   1.05: LIMP.but(head=(55, 25, 0), arms=Arm(70, 35, 22)), 1.55: CRAWL})
idle = cycle(2.4, lambda p: CRAWL.but(spine=(-34 + 3 * wave(2 * p), 0, 4 * wave(p)),
                                      head=(-8, 12 * wave(p, 0.2), 8 * wave(p, 0.4))), steps=8)

family = Family("Crawl", {
    "Idle": idle,
    "Move": cycle(1.5, lambda p: CRAWL.but(
        hips=(0.03 * wave(p, 0.25), 0.17, -0.2 + 0.05 * wave(2 * p, 0.7)), tilt=(82, -6 * wave(p), 0),
        spine=(-32 - 5 * wave(2 * p, 0.5), 10 * wave(p, 0.85), -10 * wave(p)),
        head=(-8 + 6 * wave(2 * p, 0.1), 0, 10 * wave(p, 0.2)),
        left=hauling(p), right=hauling(p + 0.5), lfoot=Leg(-2, 10 - 6 * wave(p), 6, 60),
        rfoot=Leg(-1, 12 + 6 * wave(p), 10, 60))),
    "ClawLeft": claw.mirrored(), "ClawRight": claw,
    "HitHead": flinch(CRAWL.but(spine=(-48, 0, 0), head=(-55, 12, -14)),
                      CRAWL.but(spine=(-22, 0, 0), head=(28, 0, -12)), CRAWL),
    "HitBody": flinch(CRAWL.but(hips=(0, 0.22, -0.26), spine=(-14, 0, 0), head=(25, 0, 0), arms=Arm(45, 40, 45)),
                      CRAWL.but(spine=(-12, 0, 6), head=(35, 0, 12), arms=Arm(55, 40, 35)), CRAWL),
    "HitLeft": hit_side.mirrored(), "HitRight": hit_side,
    "Burning": writhe(THRASH, THRASH.mirrored(), 1.4, 4, CRAWL),
    "Shocked": writhe(CRAWL.but(spine=(-48, 6, 5), head=(-40, 8, 10)),
                      CRAWL.but(spine=(-38, -6, -5), head=(-25, -8, -10)), 0.8, 8, CRAWL),
    "DieSlumping": Clip({0: CRAWL, 0.12: CRAWL.but(spine=(-50, 0, 0), head=(-50, 0, 10)),
                         0.5: LIMP.but(arms=Arm(85, 45, 8)), 0.62: LIMP.but(head=(65, 45, 0), arms=Arm(85, 45, 8)),
                         1.1: LIMP.but(arms=Arm(85, 45, 8))}),
    "DieReaching": Clip({0: CRAWL, 0.2: PROPPED.but(right=Arm(125, 10, 15)),
                         0.6: PROPPED.but(spine=(-30, 10, 0), right=Arm(105, 8, 8, wrist=40)),
                         0.95: LIMP.but(left=Arm(70, 55, 15), right=Arm(88, 10, 5)),
                         1.4: LIMP.but(left=Arm(80, 55, 8), right=Arm(88, 10, 5))}),
})

family.state("Crawl.Idle", "Idle", "Idle")
family.state("Crawl.Move", "Move", f"Move|{SPEED}")
family.when("Crawl.Idle", "Crawl.Move", CurrentStatus=MOVE)
family.when("Crawl.Move", "Crawl.Idle", CurrentStatus=IDLE)
family.reactions("DeadCrawl.", DEAD, by_cause("DieSlumping", "DieReaching", *["DieSlumping"] * 4, "DieReaching",
                                              "DieSlumping"))
family.reactions("BeHitCrawl.", BE_HIT, by_cause("HitHead", "HitBody", "HitLeft", "HitRight", "HitBody", "HitBody",
                                                 "Burning", "Shocked"), "Crawl.Idle")
for name, clip, attack_type in (("CrawlAttack.LeftHand", "ClawLeft", 1), ("CrawlAttack.RightHand", "ClawRight", ANY)):
    family.state(name, clip, f"Attack|{BLOW_LANDS / BLOW_SECONDS:.2f}")
    family.when(ANY, name, 0.15, CurrentStatus=ATTACK, AttackType=attack_type)
    family.after(name, "Crawl.Idle")
