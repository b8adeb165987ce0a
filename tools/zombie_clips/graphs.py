"""The animator graph of a boss with its clips, and clips for a skeleton that is not the human one."""
import json
from dataclasses import dataclass

from .tables import ANY, CONTENT, NOTICE


@dataclass(frozen=True)
class BoneClip:
    """Keys by time, each `{"turn": {bone: angles}, "at": {...}, "scale": {...}}`. A loop says its length."""
    keys: dict
    loop: float = 0

    def text(self):
        def rounded(v): return [round(n, 3) + 0 for n in v] if isinstance(v, (list, tuple)) else round(v, 3)
        lines = [json.dumps({"time": round(time, 3), **{part: {bone: rounded(v) for bone, v in bones.items()}
                                                        for part, bones in key.items()}}, separators=(",", ":"))
                 for time, key in self.keys.items()]
        length, wrap = (self.loop, "Loop") if self.loop else (round(max(self.keys), 3), "Once")
        return f'{NOTICE}\n{{"length": {length}, "wrap": "{wrap}", "smooth": true, "keys": [\n' + ",\n".join(lines) + "\n]}\n"


def _with_events(text, calls):
    """A clip's text with these events beside those that it has."""
    if not calls:
        return text
    if '"events": [' in text:
        return text.replace('"events": [', f'"events": {json.dumps(calls)[:-1]}, ', 1)
    return text.replace('"keys": [', f'"events": {json.dumps(calls)}, "keys": [', 1)


class Graph:
    """Written as FOLDER/Graph.animator.json, with a clip of each state's name beside it. It begins at its first state.

    While a transition fades, the game still sees the old state, and no other transition can begin.
    """

    def __init__(self, folder, triggers=(), **parameters):
        self.folder, self.triggers, self.parameters = folder, list(triggers), parameters
        self.clips, self.states, self.from_any = {}, {}, []

    def state(self, name, clip, events=None, speed=1):
        """`clip` is a `Clip` or `BoneClip`, or the name of an earlier state that shares its clip and events.
        `events` gives by time a method, or a method and its value."""
        if not isinstance(clip, str):
            self.clips[name] = (clip, events or {})
        self.states[name] = {"clip": "./" + (clip if isinstance(clip, str) else name), "transitions": [],
                             **({"speed": speed} if speed != 1 else {})}

    def when(self, sources, target, *conditions, fade=0.15, after=None):
        """From ANY, a state or a list of states. Those from ANY are tried first; else the first that holds counts."""
        transition = {"to": target, **({"when": list(conditions)} if conditions else {}),
                      **({"after": after} if after is not None else {}), "seconds": fade}
        if sources is ANY:
            return self.from_any.append(transition)
        for source in [sources] if isinstance(sources, str) else sources:
            self.states[source]["transitions"].append(transition)

    def after(self, sources, target, fade=0.15):
        """When the clip is over."""
        self.when(sources, target, fade=fade, after=1)

    def write(self):
        folder = CONTENT / self.folder
        folder.mkdir(parents=True, exist_ok=True)
        for old in folder.glob("*.clip.json"):
            old.unlink()
        for name, (clip, events) in self.clips.items():
            calls = [{"time": round(time, 3), **({"method": call} if isinstance(call, str) else
                                                 {"method": call[0], "value": call[1]})} for time, call in events.items()]
            (folder / f"{name}.clip.json").write_text(_with_events(clip.text(), calls))

        states = ",\n".join(f"    {json.dumps(name)}: {json.dumps(state)}" for name, state in self.states.items())
        (folder / "Graph.animator.json").write_text(
            f'{NOTICE}\n{{"parameters": {json.dumps(self.parameters)}, "triggers": {json.dumps(self.triggers)}, "layers": [{{\n'
            f'  "fromAnyState": {json.dumps(self.from_any)},\n  "states": {{\n{states}\n  }}\n}}]}}\n')
