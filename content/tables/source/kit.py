"""What every table is made with: design pages, texts in two languages, and rows that a record declares."""
import json
import re
import shutil
from pathlib import Path

from headers import RECORDS

HOME = Path(__file__).resolve().parent.parent
CONTENT = HOME.parent
LANGUAGES = {"uk": "en", "tw": "zh"}  # the client's country id: the design pages' column


class Entry(dict):
    """One line of a design table; its cells are members."""
    __getattr__ = dict.__getitem__


def cell(text):
    text = text.strip()
    if re.fullmatch(r"-?\d+", text):
        return int(text)
    return float(text) if re.fullmatch(r"-?\d+\.\d+", text) else text


def design(page):
    """The tables of a design page by the heading above them."""
    tables, heading, columns = {}, "", None
    for line in (HOME / "design" / f"{page}.md").read_text().splitlines():
        if line.startswith("#"):
            heading, columns = line.lstrip("# "), None
        elif line.startswith("|"):
            cells = [cell(c) for c in line.strip().strip("|").split("|")]
            if columns is None:
                columns, tables[heading] = cells, []
            elif not set(str(cells[0])) <= set("-: ") or not cells[0]:
                if len(cells) != len(columns):
                    raise ValueError(f"{page}, {heading}: {line}")
                tables[heading].append(Entry(zip(columns, cells)))
    return tables


def named(entries, key="name", value="value"):
    return {e[key]: e[value] for e in entries}


def shown(heading):
    """Looks up a use of design/pictures.md: its own picture or that of its kind."""
    uses = {}
    for p in design("pictures")[heading]:
        for use in p["for"].split():
            if uses.setdefault(use, p.picture) != p.picture:
                raise ValueError(f"{use} has two pictures")

    def look_up(kind, what=""):
        return uses.get(f"{kind}.{what}".replace(" ", "_")) or uses[kind]
    return look_up


picture, sprite = shown("Pictures"), shown("Sprites")


def heroes():
    """All of the world's characters; the heroes come first. Each keeps his number for good: old accounts hold his corners."""
    people, known = [], {}
    for h in json.loads((CONTENT / "world/heroes.json").read_text()):
        if known.setdefault(h["no"], h["id"]) != h["id"]:
            raise ValueError(f"{h['id']} has the number of {known[h['no']]}")
        people.append(Entry(h, key=h["id"].removeprefix("Char_")))
    return people


def written(name):
    """A text file of ../texts: the number of a message (else ""), its text in English and in Chinese, by id."""
    out = {}
    for country in LANGUAGES:
        for line in (CONTENT / f"texts/{name}.{country}.txt").read_text().splitlines():
            *code, id, words = line.split("=")[:3 if name == "messages" else 2]
            out.setdefault(id, ["".join(code)]).append(words)
    return out


class Texts:
    """The multi-language table. A row carries the id in angle brackets."""

    def __init__(self):
        self.rows = {}

    def __call__(self, id, en, zh):
        id = f"<{id}>"
        if self.rows.setdefault(id, (en, zh)) != (en, zh):
            raise ValueError(f"text {id} has two wordings")
        return id

    def answer(self, country):
        language = list(LANGUAGES).index(country)
        return {"multi_language_country_set": [row("t_multi_language_country_set", _c=c) for c in LANGUAGES],
                "multi_language_table": [row("t_multi_language_table", _id=id, _c=country, _val=both[language])
                                         for id, both in self.rows.items()]}


text = Texts()

EMPTY = {"int": 0, "long": 0, "float": 0, "bool": False, "text": ""}


def fields(record):
    r = RECORDS[record]
    inherited = fields(r["base"]) if r.get("base") else {}
    return inherited | {f["name"]: f for f in r["fields"]}


def row(record, **values):
    """A row in field order. What equals the record's default is left out: the client fills it in."""
    declared = fields(record)
    if unknown := set(values) - set(declared):
        raise ValueError(f"{record} has no {unknown}")
    out = {}
    for name, field in declared.items():
        if name not in values:
            continue
        value, kind = values[name], field["type"]
        if kind == "text":
            value = str(value)
        default = field.get("default", EMPTY.get(kind))
        if value != default and value != "":
            out[name] = value
    return out


def line(value):
    return json.dumps(value, ensure_ascii=False, separators=(",", ":"))


made = {}  # path: text


def write(path, members):
    """An object with one row a line, so that a change of one row changes one line."""
    parts = []
    for name, value in members.items():
        if isinstance(value, list) and value and isinstance(value[0], (dict, list)):
            value = "[\n" + ",\n".join(map(line, value)) + "\n]"
        else:
            value = line(value)
        parts.append(f"{line(name)}:{value}")
    made[path] = "{\n" + ",\n".join(parts) + "\n}\n"


def save():
    """All that was made takes the place of the old, once nothing more can go wrong."""
    for folder in ("answers", "settings/StageSettings", "accounts"):  # some settings are written by hand
        shutil.rmtree(HOME / folder, ignore_errors=True)
    for path, content in made.items():
        (HOME / path).parent.mkdir(parents=True, exist_ok=True)
        (HOME / path).write_text(content)


def write_answer(operation, file=None, **members):
    write(f"answers/{file or operation}.json", {"err_code": 0, **members})


class Packages(list):
    """Reward packages: what a letter, a mission or a chest brings. Those that pay the same are one, however it is called.

    Each keeps its number for good, also when nothing gives it any more: old accounts still have its letters."""

    def __init__(self):
        self.known = {}  # by what they pay
        for icon, en, zh, rewards in json.loads((HOME / "parcels.json").read_text())["parcels"]:
            self(rewards, icon, (en, zh))

    def __call__(self, rewards, icon=picture("parcel"), name=("A parcel", "一個包裹")):
        """`rewards`: entries of (type, item or hero id, amount)."""
        key = line(rewards)
        if key not in self.known:
            self.known[key] = Entry(id=1001 + len(self.known))
            for i, (kind, what, amount) in enumerate(rewards, 1):
                self.append(row("t_package_reward_data", _id=self.known[key].id, _i=i, _type=kind, _amount=amount,
                                **({"_cid": what} if kind == 500 else {"_item_id": what})))
        self.known[key].update(icon=icon, name=name)
        return self.known[key].id

    def defs(self):
        return [row("t_package_def", package_id=p.id, package_icon=p.icon, apply_status=1, package_subject=text(f"package.{p.id}", *p.name))
                for p in self.known.values()]

    def keep(self):
        write("parcels.json", {"parcels": [[p.icon, *p.name, json.loads(pays)] for pays, p in self.known.items()]})


package = Packages()


def rewards(cell, items):
    """Reads "gold 50, bun 2, Char_QVMB0004 1": currencies, items and heroes by their design names."""
    out = []
    for part in str(cell).split(","):
        if not part.strip() or part.strip() == "-":
            continue
        what, amount = part.strip().rsplit(" ", 1)
        if what.startswith("Char_"):
            out.append((500, what, int(amount)))
        elif what in items.currency:
            out.append((items.currency[what], 0, int(amount)))
        else:
            out.append((0, items.id[what], int(amount)))
    return out
