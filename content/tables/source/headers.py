"""What the game's headers declare: records with their fields, answers of operations, enums and classes."""
import json
import re
from pathlib import Path

GAME = Path(__file__).resolve().parents[3] / "game"
PLAIN = {"std::string": "text", "std::int64_t": "long"}

RECORDS = {}     # name: {"base": name, "fields": [{"name", "type", "default"}]}
OPERATIONS = {}  # name: the record of its answer
ENUMS = {}       # name: {name: number}
CLASSES = set()


def kind(cpp):
    """List<Row<t_item_data>> -> t_item_data[]"""
    outer, _, inner = cpp.removesuffix(">").partition("<")
    if outer in ("List", "std::array"):
        return kind(inner.split(",")[0]) + "[]"
    return kind(inner) if outer == "Row" else PLAIN.get(cpp, cpp)


def value(cpp):
    """std::vector<int>{0, 0} -> [0, 0]. What only C++ understands stays a text."""
    try:
        return json.loads(re.sub(r"^[^{\"]*\{(.*)\}$", r"[\1]", cpp).rstrip("f"))
    except ValueError:
        return cpp


def field(line):
    renamed, arguments, default = re.match(r" *FIELD(_NAMED)?\((.*?)\)(?: = (.*))?;", line).groups()
    if renamed:
        name, _, cpp = arguments.split(", ", 2)
        name = name.strip('"')
    else:
        cpp, name = arguments.rsplit(", ", 1)
    return {"name": name, "type": kind(cpp), **({"default": value(default)} if default else {})}


def read(text):
    text = re.sub(r"\bFIELD[^;]*", lambda long: " ".join(long[0].split()), text)
    inside = []  # the class of this line and those around it
    for line in filter(str.strip, text.splitlines()):
        del inside[(len(line) - len(line.lstrip()) + 1) // 2:]
        if begin := re.match(r" *(?:template <.*> )?(?:struct|class) (\w+)(?: : (?:public )?(\w+).*)? \{", line):
            name, base = begin.groups()
            CLASSES.add(name)
            if name in ("Request", "Response"):
                name = f"{inside[-1]}.{name}"
            inside.append(name)
            RECORDS[name] = {"base": base, "fields": []}
            if name.endswith(".Response"):
                OPERATIONS[inside[-2]] = name
        elif line.lstrip().startswith("FIELD") and inside:
            RECORDS[inside[-1]]["fields"].append(field(line))
        elif alias := re.match(r" *using Response = (\w+);", line):
            OPERATIONS[inside[-1]] = alias[1]
    for name, wrapped, body in re.findall(r"(?:enum (?:class )?(\w+)|namespace (\w+) \{\s*enum) \{([^{}#]*)\}", text):
        number = -1
        for entry in filter(None, map(str.strip, body.split(","))):
            entry, _, given = entry.partition(" = ")
            number = int(given) if given else number + 1
            ENUMS.setdefault(name or wrapped, {})[entry] = number


for header in sorted(GAME.rglob("*.h")):
    read(re.sub(r"(?m)(^| +)//.*", "", header.read_text()))
MEMBERS = {f["name"] for r in RECORDS.values() for f in r["fields"]}
for source in (GAME / "battle/ai").glob("*.cpp"):  # what a road map may say stands there
    CLASSES.update(re.findall(r'\{"(ArpgAI_\w+)"', source.read_text()))
    MEMBERS.update(re.findall(r'settings_?\["(\w+)"\]', source.read_text()))


def unknown(names, owner):
    """Which members or kinds no header declares. None, as long as the game has no class that holds them."""
    return set(names) - MEMBERS - CLASSES if owner in CLASSES else set()
