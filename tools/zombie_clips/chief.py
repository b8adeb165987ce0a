"""The family Boss_Chief."""
from . import giants
from .posing import Clip
from .tables import ANY, ATTACK, BE_HIT, DEAD, IDLE, MOVE, Family

SCALE, SPEED = 1.55, 1.5  # as in his row and his wave
BLOW_LANDS, BLOW_SECONDS = 2.1, 3.1
RUN_OUT_OF_ARMOUR = 12

STAND = giants.stance(14)

family = Family("Boss_Chief", {
    "Idle": giants.heave(STAND),
    "Move": giants.stomping(giants.trudge(STAND, SPEED / SCALE, 1.3)),
    # His pale claw flashes if he comes nearer with it.
    "Attack": giants.haymaker(STAND, BLOW_LANDS, BLOW_SECONDS, ahead=-0.06).heard(giants.BLOW, BLOW_LANDS),
    "BeHit": giants.reel(STAND, 2.4),
    "Dead": giants.collapse(STAND, 2.5),
    "AppearJump": Clip({**giants.dropping_in(STAND, 0.8), **giants.roaring(STAND, 1.7, 2.6), 3.1: STAND})
    .heard(giants.BLOW, 0.8).heard(giants.BELLOW, 1.5)})

# His death has no type, or its clip would remove him before his last blast.
for name, clip, kind in (("Idle", "Idle", "Idle"), ("IdleAttack", "Idle", "None"), ("Move", "Move", f"Move|{SPEED}"),
                         ("Attack", "Attack", f"Attack|{BLOW_LANDS / BLOW_SECONDS:.2f}"), ("BeHit", "BeHit", "BeHit"),
                         ("Dead", "Dead", "None"), ("AppearJump", "AppearJump", "AppearJump")):
    family.state(name, clip, kind)

family.when(ANY, "Dead", 0.1, CurrentStatus=DEAD, ActionPart=ANY)
family.when(ANY, "Dead", 0.1, CurrentStatus=DEAD, ActionSkill=ANY)
family.when(ANY, "BeHit", 0.08, CurrentStatus=BE_HIT, ActionSkill=RUN_OUT_OF_ARMOUR)
family.when(ANY, "Attack", 0.2, CurrentStatus=ATTACK, AttackType=ANY)
for standing in ("Idle", "IdleAttack"):
    family.when(standing, "Move", 0.25, CurrentStatus=MOVE)
family.when("Move", "Idle", 0.25, CurrentStatus=IDLE)
family.after("Attack", "IdleAttack")
family.after("BeHit", "Idle")
family.after("AppearJump", "Idle")
