"""One family's clips, states and transitions, by name; the tables get the numbers."""
import pathlib

CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content"
NOTICE = "// Written by tools/make-zombie-clips."

INT_VARIABLES = ("CurrentStatus ActionPart ActionSkill CurrentState NextState AppearType MoveType DeadType AttackType "
                 "JumpType").split()
FLOAT_VARIABLES = ["ActionStrength", "Speed"]

# The numbers of game/battle/zombies/states: ZombieState, StateManagerID, ZombieStateManager::GetPartNum and AnimSkill.
IDLE, MOVE, ATTACK, BE_HIT, DEAD, CHANGE_STATE, APPEAR, CLIMB_UP, CLIMB_DOWN, JUMP, THROW, BUFF = range(1, 13)
WAY_POINT_JUMP = 23
UPRIGHT_LAYER, CRAWL_LAYER = 1, 2
PARTS = {name: number for number, name in enumerate(
    "Head BodyUpper BodyBelow LeftArmUpper LeftArmBelow RightArmUpper RightArmBelow "
    "LeftLegUpper LeftLegBelow RightLegUpper RightLegBelow".split(), 1)}
SKILLS = {"Fire": 1, "Ice": 2, "Lightning": 3, "SpecState": 4, "OnFire1": 7, "OnFire2": 8, "OnFire3": 9}

ANY = None  # as a source: every state; as a value: anything but 0


def by_cause(head, body, left_arm, right_arm, left_leg, right_leg, fire, shock, **others):
    """The clips of the seventeen usual flinches or deaths."""
    limbs = {"LeftArm": left_arm, "RightArm": right_arm, "LeftLeg": left_leg, "RightLeg": right_leg}
    return {"Head": head, "BodyUpper": body, "BodyBelow": body,
            **{limb + half: clip for limb, clip in limbs.items() for half in ("Upper", "Below")},
            "Fire": body, "Ice": body, "Lightning": shock, "OnFire1": fire, "OnFire2": fire, "OnFire3": fire, **others}


def by_plain_cause(head, body, arm, leg):
    """The same for a family that has no states for burning, and the same clips on both sides."""
    clips = by_cause(head, body, arm, arm, leg, leg, body, body)
    return {ending: clip for ending, clip in clips.items() if not ending.startswith("OnFire")}


def _write_table(name, columns, rows):
    lines = ["\t".join(columns.split()), NOTICE] + ["\t".join(map(str, row)) for row in rows]
    path = CONTENT / "Config/Animation" / f"{name}.txt"
    path.parent.mkdir(exist_ok=True)
    path.write_text("\n".join(lines) + "\n")


def write_variables():
    _write_table("Variables", "name type", [(n, "int") for n in INT_VARIABLES] + [(n, "float")
                                                                                  for n in FLOAT_VARIABLES])


class Family:
    """Its first state is where a zombie starts; that state's clip must be named "Idle"."""

    def __init__(self, name, clips):
        self.name, self.clips = name, clips
        self.states, self.transitions = {}, []

    def state(self, name, clip, kind="None"):
        self.states[name] = (clip, kind)

    def when(self, source, target, fade=0.2, **variables):
        """Of the transitions that hold, the first counts; those from any state come before a state's own."""
        items = [f"<int><{name}>" + ("<!=><0>" if value is ANY else f"<==><{value}>") for name,
                 value in variables.items()]
        self.transitions.append((source, target, ",".join(items), fade))

    def after(self, ended, target, fade=0.2, ahead_of_all=False):
        """When the clip of `ended` is over. Without a fade the new clip takes over at once."""
        self.transitions.append((ANY if ahead_of_all else ended, target, f"<ExitTime><{self._id(ended)}>", fade))

    def reactions(self, prefix, status, clips, idle=None, variants=()):
        """A flinch or death for each ending in `clips`: a part, a skill, or one of the `variants`, which "DeadType"
        counts. Any other cause gets the upper body's: a request that nothing answers would lock the zombie for good."""
        for ending, clip in clips.items():
            self.state(prefix + ending, clip, "BeHit" if status == BE_HIT else "Dead")
            if idle:
                self.after(prefix + ending, idle, 0.15)
        fade = 0.06 if status == BE_HIT else 0.1
        dead_types = {ending: number for number, ending in enumerate(variants, 1)}
        for variable, numbers in (("ActionSkill", SKILLS), ("DeadType", dead_types), ("ActionPart", PARTS)):
            for ending in (ending for ending in numbers if ending in clips):
                self.when(ANY, prefix + ending, fade, CurrentStatus=status, **{variable: numbers[ending]})
        fallback = next(prefix + ending for ending in clips if ending.startswith("BodyUpper"))
        for variable in ("ActionPart", "ActionSkill"):
            self.when(ANY, fallback, fade, CurrentStatus=status, **{variable: ANY})

    def _id(self, state):
        return -1 if state is ANY else list(self.states).index(state)

    def write(self):
        folder = CONTENT / "Zombies/Animation" / self.name
        folder.mkdir(parents=True, exist_ok=True)
        for old in folder.glob("*.clip.json"):
            old.unlink()
        for name, clip in self.clips.items():
            (folder / f"{name}.clip.json").write_text(clip.text())

        names = list(self.clips)
        _write_table(f"{self.name}_Animations", "id name fileName wrapMode layer",
                     [(i, name, f"{self.name}/{name}", "Loop" if self.clips[name].loop else "Once", 0)
                      for i, name in enumerate(names)])
        _write_table(f"{self.name}_States", "id name animID type",
                     [(i, name, names.index(clip), kind) for i, (name, (clip, kind)) in enumerate(self.states.items())])
        _write_table(f"{self.name}_Transitions", "id sourceStateID destStateID condition playMode fadeLength",
                     [(i, self._id(source), self._id(target), condition, "CrossFade" if fade else "Play", fade)
                      for i, (source, target, condition, fade) in enumerate(self.transitions)])
