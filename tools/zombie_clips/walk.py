"""The family Walk: the upright walker."""
from . import crawl, entrances, upright
from .tables import (ANY, ATTACK, BE_HIT, BUFF, CHANGE_STATE, CLIMB_DOWN, CLIMB_UP, CRAWL_LAYER, DEAD, IDLE, JUMP, MOVE,
                     THROW,
                     WAY_POINT_JUMP, Family, by_cause)

FLINCHES = {
    "HitHead": upright.hit_head, "HitChest": upright.hit_chest, "HitBelly": upright.hit_belly,
    "HitLeftArm": upright.hit_arm.mirrored(), "HitRightArm": upright.hit_arm,
    "HitLeftLeg": upright.hit_leg.mirrored(), "HitRightLeg": upright.hit_leg,
    "Blasted": upright.blasted, "Chilled": upright.chilled, "Shocked": upright.shocked,
    "Burning": upright.burning, "BurningFace": upright.burning_face, "BurningBeat": upright.burning_beat}
DEATHS = {
    "DieBackwards": upright.die_backwards, "DieKneeling": upright.die_kneeling, "DieStaggering": upright.die_staggering,
    "DieFolding": upright.die_folding, "DieSpinningLeft": upright.die_spinning.mirrored(),
    "DieSpinningRight": upright.die_spinning,
    "DieTrippingLeft": upright.die_tripping.mirrored(), "DieTrippingRight": upright.die_tripping,
    "DieBurning": upright.die_burning, "DieShocked": upright.die_shocked}
DEATH_BY_CAUSE = by_cause("DieBackwards", "DieStaggering", "DieSpinningLeft", "DieSpinningRight", "DieTrippingLeft",
                          "DieTrippingRight",
                          "DieBurning", "DieShocked", BodyBelow="DieFolding", Fire="DieBackwards", Ice="DieKneeling")
# In the order of AnimDeadType.
DEATH_VARIANTS = {"Head1": "DieBackwards", "Head2": "DieKneeling", "Head3": "DieSpinningRight",
                  "BodyUpper1": "DieStaggering", "BodyUpper2": "DieFolding", "BodyUpper3": "DieSpinningLeft"}
# By AnimAttackType; the last answers any other.
BLOWS = {"LeftHandDown": (1, upright.swipe_down.mirrored()), "LeftHandUp": (2, upright.swipe_across.mirrored()),
         "RightHandDown": (3, upright.swipe_down), "RightHandUp": (4, upright.swipe_across),
         "RightHandStick": (11, upright.club), "Head": (ANY, upright.bite)}
APPEARANCES = {
    "ClimbUp": entrances.out_of_the_ground, "CreepOut": entrances.creeping, "FallDown": entrances.from_above,
    "JumpLeft": entrances.from_the_side, "JumpRight": entrances.from_the_side.mirrored(),
    "JumpWindow1": entrances.window_leap, "JumpWindow2": entrances.window_vault, "JumpWindow3": entrances.window_climb,
    "JumpWindow4": entrances.window_dive, "JumpTube": entrances.out_of_a_tank,
    "JumpContainer": entrances.off_a_container,
    "JumpRailing": entrances.over_a_railing}
# In the order of "JumpType".
WAY_POINT_JUMPS = {"JumpNow": entrances.jump_down, "StepUpFenceAndJump": entrances.over_a_fence,
                   "StepUp": entrances.step_up}
LANDS = f"{upright.BLOW_LANDS / upright.BLOW_SECONDS:.2f}"

family = Family("Walk", {
    "Idle": upright.idle, **{name: clip for name, (_, clip) in upright.gaits.items()},
    **{"Attack" + name: clip for name, (_, clip) in BLOWS.items()}, "Spit": upright.spit, "Roar": upright.roar,
    **FLINCHES, **DEATHS, **APPEARANCES, **WAY_POINT_JUMPS, "ClimbDown": entrances.into_the_ground,
    "Buried": entrances.buried,
    "HopUp": entrances.hop_up, "HopDown": entrances.hop_down, "GoingDown": crawl.going_down, "CrawlIdle": crawl.idle})

STANDING = "Normal.Idle"
family.state(STANDING, "Idle", "Idle")

deaths = {ending: clip for ending, clip in DEATH_BY_CAUSE.items() if ending not in ("Head", "BodyUpper")}
family.reactions("Dead.", DEAD, {**DEATH_VARIANTS, **deaths, "SpecState": "DieTrippingRight"}, variants=DEATH_VARIANTS)
family.reactions("BeHit.", BE_HIT, by_cause(
    "HitHead", "HitChest", "HitLeftArm", "HitRightArm", "HitLeftLeg", "HitRightLeg", "Burning", "Shocked",
    BodyBelow="HitBelly", Fire="Blasted", Ice="Chilled", OnFire2="BurningFace", OnFire3="BurningBeat"), STANDING)

family.state("Normal.BeforeCrawl", "GoingDown", "ChangeState")
family.state("Normal.CrawlIdle", "CrawlIdle")
family.when(ANY, "Normal.BeforeCrawl", 0.08, CurrentStatus=CHANGE_STATE, NextState=CRAWL_LAYER)
family.after("Normal.BeforeCrawl", "Normal.CrawlIdle")

for name, (attack_type, _) in BLOWS.items():
    family.state("Attack." + name, "Attack" + name, "Attack|" + LANDS)
    family.when(ANY, "Attack." + name, 0.18, CurrentStatus=ATTACK, AttackType=attack_type)
    family.after("Attack." + name, STANDING)
for name, clip, kind, status in (("Normal.Throw", "Spit", "Throw|" + LANDS, THROW),
                                 ("Normal.Buff", "Roar", "None", BUFF)):
    family.state(name, clip, kind)
    family.when(ANY, name, 0.18, CurrentStatus=status, AttackType=ANY)
    family.after(name, STANDING)

for name in APPEARANCES:
    family.state("Appear." + name, name, "Appear" + name)
    family.after("Appear." + name, STANDING)

# The landing moves the zombie to where its feet are, so the clip must not be seen for another frame: no fade.
for jump_type, name in enumerate(WAY_POINT_JUMPS, 1):
    family.state("Move." + name, name)
    family.when(ANY, "Move." + name, CurrentStatus=WAY_POINT_JUMP, JumpType=jump_type)
    family.after("Move." + name, STANDING, fade=0)

for move_type, (name, (speed, _)) in enumerate(upright.gaits.items(), 1):
    family.state("Move.Move" + name, name, f"Move|{speed}")
    family.when(STANDING, "Move.Move" + name, 0.25, CurrentStatus=MOVE, MoveType=move_type)
    family.when("Move.Move" + name, STANDING, 0.25, CurrentStatus=IDLE)
    family.when("Move.Move" + name, "Move.JumpNow", CurrentStatus=WAY_POINT_JUMP)
family.when(STANDING, "Move.MoveRun2", 0.25, CurrentStatus=MOVE)

for name, clip in (("ClimbDown", "ClimbDown"), ("Waiting", "Buried"), ("ClimbUp", "ClimbUp"), ("JumpBegin", "HopUp"),
                   ("JumpEnd", "HopDown")):
    family.state("Normal." + name, clip)
for source in [STANDING] + ["Move.Move" + name for name in upright.gaits]:
    for target, status in (("Normal.ClimbDown", CLIMB_DOWN), ("Normal.ClimbUp", CLIMB_UP), ("Normal.JumpBegin", JUMP)):
        family.when(source, target, CurrentStatus=status)
family.after("Normal.ClimbDown", "Normal.Waiting")
family.when("Normal.Waiting", "Normal.ClimbUp", CurrentStatus=CLIMB_UP)
family.after("Normal.ClimbUp", STANDING)
family.after("Normal.JumpBegin", "Normal.JumpEnd", 0.05)
family.after("Normal.JumpEnd", STANDING)
