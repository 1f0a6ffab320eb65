"""Where dialogues play and tutorials begin, and the assets that hold their scripts, steps and texts."""
import json
import math
import re

from battle import members
from headers import ENUMS
from kit import LANGUAGES, CONTENT, design, named, write

page = design("story")
WORD = named(page["Words of the steps"], "word", "fields")
ACTION = ENUMS["TeachingFuncID"]


def place(layouts):
    """Puts dialogues and tutorials into the layouts."""
    for d in page["Dialogues"]:
        ranks = {}  # each rank's blocks in their order
        for name in sorted(layouts):
            if re.fullmatch(rf"{d.stage}_\d(_[ABC])?", name):
                ranks.setdefault(name[len(d.stage) + 2:], []).append(layouts[name])
        for blocks in ranks.values():
            first, last = blocks[0], blocks[-1]
            boss = next((c for c in last["m_cp_params"] if c.get("isBoss")), None)
            if d.when == "end":
                last["m_game_end_story_id"] = d.story
            elif d.when == "death":
                boss["deathStoryId"] = d.story
            else:
                block = first if d.when == "start" else last
                start = block["m_sp_params"][0]
                spot = {k: start[k] for k in ("px", "pz", "ry", "rw")}
                if d.when == "boss":  # 4.5 m in front of it, right across the floor
                    share = 4.5 / math.dist((start["px"], start["pz"]), (boss["px"], boss["pz"]))
                    spot |= {k: round(boss[k] + (start[k] - boss[k]) * share, 2) for k in ("px", "pz")}
                area = {"inst_gid": "20", "m_areaId": d.when, **spot, "m_fSizeX": 25.0, "m_fSizeZ": 2.0}
                block["m_ta_params"] = [area | ({"m_storyId": d.story} if d.story else {}) |
                                        ({"m_iTeachingId": d.tutorial, "m_iTeachingSubId": 1} if d.tutorial else {})]


def steps(t):
    """The steps of one tutorial."""
    units = []
    for step in t.steps.split(" / "):
        *number, step = step.split(": ")
        actions, *words = step.split()
        begin, _, click = actions.rpartition(">")
        unit = {"m_iId": t.tutorial, "m_iSubId": int(number[0]) if number else len(units) + 1}
        for field, action in (("m_PreTeachingFuncID", begin), ("m_TeachingFuncID", click)):
            if action not in ("", "-"):
                unit[field] = ACTION[action]
        if "reward" in words:
            units[-1]["m_iNextSubIdForWait"] = unit["m_iSubId"]
        elif "result" in words:
            units[0]["m_iNextSubIdForWait_StageEnd"] = unit["m_iSubId"]
        elif "back" in words:
            unit["m_ReturnFromStage"] = True
        elif "later" not in words and units:
            units[-1]["m_iNextSubId"] = unit["m_iSubId"]
        for word in words:
            if word.isdigit():  # a line: beside what it points at, or alone until it is confirmed
                unit |= {"m_bHaveBox": True, "m_strBoxContent": f"TEACH_{t.tutorial:03}_{word}",
                         **({"m_bBoxConfirmLegal": True} if click == "-" else {"m_BoxType": 2, "m_iPosX": 640, "m_iPosY": -200})}
            elif word not in ("reward", "result", "back", "later"):
                unit |= members(WORD.get(word, word))
        units.append(unit)
    if t.after:
        units[0]["m_iPreId"] = t.after
    return units


def tutorials():
    told = page["Tutorials"]
    # What the server announces shows nothing and ends at once, so that the lobby goes on to the feature's own tutorial.
    announced = sorted({t.after for t in told} - {t.tutorial for t in told} - {0})
    return [u for t in told for u in steps(t)] + [{"m_iId": id, "m_iSubId": 1, "m_bSkipClick": True, "m_bEnd": True} for id in announced]


def build():
    for name, words, more in (("LanguageSettings", "ui", {}), ("TeachingSettings", "tutorial", {"m_teachingUnitList": tutorials()}),
                              ("StorySettings", "story", {"m_storyDataList": json.loads((CONTENT / "texts/story.json").read_text())})):
        write(f"settings/{name}.json", {"m_defaultCountryId": "uk", "m_languageTextAssets": [
            {"m_countryId": c, "m_textAsset": f"{words}.{c}"} for c in LANGUAGES], **more})
