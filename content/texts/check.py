#!/usr/bin/env python3
"""Tells what is wrong with the text files; only the counts when all is well."""
import json, re, sys, unicodedata
from pathlib import Path

here = Path(__file__).parent
problems = []
COLOURS_ELSEWHERE = {"PVP_AF_GET_PIECE": 2, "CHAPTER_LORD_SCORE_TOTAL": -1}  # opened by values, closed by the caller
LIMITS = {"b": 10, "s": 24, "t": 24, "m": 112, "L": 400, "c": 0}  # a Chinese character counts as two


def read(table, country, first):
    """first: place of the id in a line (messages begin with a code)."""
    raw = (here / f"{table}.{country}.txt").read_text("utf8")
    if "\r" in raw:
        problems.append(f"{table}.{country}: carriage return")
    texts = {}
    for line in raw.splitlines():
        parts = line.split("=")
        if len(parts) not in (first + 2, first + 3) or not parts[first + 1] or parts[first + 2:] not in ([], [""]):
            problems.append(f"{table}.{country}: {line}")
            continue
        if parts[first] in texts:
            problems.append(f"{table}.{country}: {parts[first]} twice")
        texts[parts[first]] = (parts[0] if first else "", parts[first + 1])
    if list(texts) != sorted(texts, key=str.encode):
        problems.append(f"{table}.{country}: not sorted")
    return texts


def width(text):
    text = re.sub(r"\[[^\]]*\]", "", re.sub(r"\{\d\}", "00", text))
    return sum(2 if unicodedata.east_asian_width(c) in "WF" else 1 for c in text)


uses = {i: (int(n), kind) for i, n, kind in (l.split() for l in (here / "places.txt").read_text("utf8").splitlines())}
tables = {}
for table, first in (("ui", 0), ("messages", 1), ("tutorial", 0), ("story", 0), ("server", 0)):
    uk, tw = read(table, "uk", first), read(table, "tw", first)
    tables[table] = uk
    for i in uk.keys() ^ tw.keys():
        problems.append(f"{table}: {i} in one language only")
    for i in uk.keys() & tw.keys():
        if uk[i][0] != tw[i][0]:
            problems.append(f"{table}: {i} has two codes")
        places = [set(re.findall(r"\{(\d+)\}", t[i][1])) for t in (uk, tw)]
        if places[0] != places[1]:
            problems.append(f"{table}: {i}: places differ")
        passed, kind = uses.get(i, (1, "m")) if table in ("ui", "messages") else (1, "L")
        if any(int(n) >= passed for n in places[0]):
            problems.append(f"{table}: {i}: more places than values")
        for _, text in (uk[i], tw[i]):
            marks = re.findall(r"\[([^\]]*)\]", text)
            opened = sum(bool(re.fullmatch(r"[0-9A-F]{6}", m)) for m in marks) + COLOURS_ELSEWHERE.get(i, 0)
            if any(not re.fullmatch(r"[0-9A-F]{6}|-|br|BR", m) for m in marks) or text.count("[") != len(marks):
                problems.append(f"{table}: {i}: unknown markup: {text}")
            if kind != "c" and opened != marks.count("-"):
                problems.append(f"{table}: {i}: colour not closed: {text}")
            if re.search(r"[{}]", re.sub(r"\{\d\}", "", text)):
                problems.append(f"{table}: {i}: stray brace: {text}")
            widest = max(map(width, text.split("|")))
            if widest > LIMITS[kind]:
                problems.append(f"{table}: {i}: {widest} of {LIMITS[kind]} wide: {text}")

codes = [c for c, _ in tables["messages"].values()]
if len(codes) != len(set(codes)):
    problems.append("messages: a code twice")
for i in tables["ui"].keys() & tables["messages"].keys():
    if tables["ui"][i][1] != tables["messages"][i][1]:
        problems.append(f"{i}: ui and messages differ")
for path in sorted([*(here / "../art/ui/layouts").rglob("*.json"), *(here / "../scenes").glob("*.json")]):
    def hold(part):
        """Called with each object of the file."""
        if part.get("id") in tables["ui"] and {"text", "zh"} & part.keys():
            problems.append(f"{path.name}: {part['id']} has its words here already")
        return part
    json.loads(path.read_text("utf8"), object_hook=hold)
rows = (here / "server.json").read_text("utf8")
for country, names in json.loads(rows)["username_array"].items():
    if sum(max(len(n[part]) for n in names) for part in ("lastname", "username")) > 9:
        problems.append(f"server: a name in {country} can be too long")
sent = "".join(p.read_text("utf8") for p in (here / "../../peer/rules").glob("*.cpp"))
used = set(re.findall(r"<([A-Z0-9_]+)>", rows)) | {i for i in tables["server"] if f"<{i}>" in sent}
for i in used ^ set(tables["server"]):
    problems.append(f"server: {i} is not in both the rows and the texts")
lines = {l["content"] for s in json.loads((here / "story.json").read_text("utf8")) for l in s["storyLines"]}
for i in lines ^ set(tables["story"]):
    problems.append(f"story: {i} is not in both the scripts and the texts")

for problem in problems:
    print(problem)
print(", ".join(f"{t} {len(x)}" for t, x in tables.items()), "texts in each language")
sys.exit(bool(problems))
