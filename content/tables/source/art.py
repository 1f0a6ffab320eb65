"""What ../../art has: names of pictures, sprites, sounds and effects, the figures' clips and the stages' floors."""
import functools
import json
import math
import struct

from kit import CONTENT

ART = CONTENT / "art"
STAGES = ART / "models/stages"


def load(path):
    return json.loads((ART / path).read_text())


def names():
    """Every name by its kind."""
    def listed(path):
        return {entry["name"] for entry in load(path)}
    textures = listed("ui/icons/icons.json") | listed("ui/backgrounds/backgrounds.json") | {p.stem for p in (ART / "models/pictures").iterdir()}
    return {"picture": textures, "sprite": listed("ui/sprites/sprites.json"), "sound": {p.stem for p in (ART / "sound").glob("*.ogg")},
            "effect": set(load("models/effects/effects.json")) | {p.name for p in (CONTENT / "bundles/particles").iterdir()}}


clips = load("models/clips.json")


def clip(figure, name):
    """A figure's clip: its own, or the one that most figures share."""
    return clips["figures"].get(figure, {"clips": {}})["clips"].get(name) or clips["clips"][name]


def events(figure, name, event):
    return sum(e[1] == event for e in clip(figure, name).get("events", []))


def chain_seconds(figure):
    """The three swings of a chain: the next begins at 0.85 of the first two, the last one ends."""
    one, two, three = (clip(figure, f"attack{n}") for n in (1, 2, 3))
    return 0.85 * (one["length"] + two["length"]) + three["length"]


@functools.cache
def floor(stage):
    """The triangles of a stage's NaviMesh as (x, z) corners. The game mirrors models in x."""
    data = (STAGES / f"{stage}.glb").read_bytes()
    length = struct.unpack_from("<I", data, 12)[0]
    gltf, start = json.loads(data[20:20 + length]), 28 + length
    node = next(n for n in gltf["nodes"] if n.get("name") == "NaviMesh")
    move = node.get("translation", (0, 0, 0))
    part = gltf["meshes"][node["mesh"]]["primitives"][0]

    def read(accessor, code, size, many):
        a = gltf["accessors"][accessor]
        view = gltf["bufferViews"][a["bufferView"]]
        at = start + view.get("byteOffset", 0) + a.get("byteOffset", 0)
        return [struct.unpack_from(f"<{many}{code}", data, at + i * (view.get("byteStride") or many * size)) for i in range(a["count"])]
    points = [(-x - move[0], z + move[2]) for x, _, z in read(part["attributes"]["POSITION"], "f", 4, 3)]
    code, size = {5121: ("B", 1), 5123: ("H", 2), 5125: ("I", 4)}[gltf["accessors"][part["indices"]]["componentType"]]
    corners = [points[i] for i, in read(part["indices"], code, size, 1)]
    return list(zip(*[iter(corners)] * 3))


@functools.cache
def walkable(stage, turn, x, z):
    """Whether one can stand at a scene's point; the scene has its stage turned by so many degrees."""
    cos, sin = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    x, z = x * cos - z * sin, x * sin + z * cos

    def side(a, b):
        return (b[0] - a[0]) * (z - a[1]) - (b[1] - a[1]) * (x - a[0])
    return any(min(s) >= -1e-4 or max(s) <= 1e-4 for a, b, c in floor(stage) for s in [(side(a, b), side(b, c), side(c, a))])
