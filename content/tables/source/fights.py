"""Who stands in a block, and the blocks that have an idea of their own: Fights and Traits of design/stages.md."""
from math import prod

from battle import members
from kit import design, line, text
from roster import by_id, on_top, value

page = design("stages")
fights = {f.fight: f for f in page["Fights"]}
traits = {t.word: t for t in page["Traits"]}
# Where waves come from: metres on from the line that sends them, and to the right.
SPOTS = {"ahead": ((4.5, -3), (4.5, 3), (4.5, -1), (4.5, 1)), "behind": ((-1.6, -3), (-1.6, 3), (-0.8, -1.3), (-0.8, 1.3)),
         "around": ((2.5, -2.5), (-2.5, 2.5), (2.5, 2.5), (-2.5, -2.5))}
SPOTS["late"] = SPOTS["ahead"]
GROUND = {"Soup": "ground_soup", "Soup_Power": "ground_soup", "State_Slow": "ground_slow", "State_Soft": "ground_soft"}


said = {}  # what foes say, by the message's id


def foe(kind):
    """Numbers are foes; B0004 is somebody in the clothes of that hero."""
    return f"Char_QVMG{kind:0>4}" if str(kind).isdigit() else f"Char_QVM{kind}"


def mind(**switches):
    """AI parameters as a layout carries them: a text in a text."""
    inner = {"AI_RoadMap": "", "ActiveAttackVision": True, "AutoRush": False, "IdleProcessIntervalTime": 3.0,
             "LastAttackIntervalTime": 3.0, "GroupId": 0, "SpellProbability": 0.3, "PointGuardMode": False, "ChaseMode": True,
             "RandomWalk": False} | switches
    return line({"StageEnemyData": line(inner)})


def strength(level, hp=1.0, atk=1.0):
    """What a foe has on top of its own health and attack, in percent. Layouts and waves call both "levels"."""
    more = on_top(level)
    return round((100 + more["hp"]) * hp - 100), round((100 + more["atk"]) * atk - 100)


def enemy(gid, cid, level, spot, strong=None, boss=False, **switches):
    hp_lv, atk_lv = strong or strength(level)
    link = {"m_char_id": cid, "m_char_rank": by_id[cid]["rank"], "m_char_level": level, "m_char_hp_lv": hp_lv, "m_char_atk_lv": atk_lv}
    return {"id": cid, "inst_gid": str(gid), "inst_name": by_id[cid]["en"], **spot, **({"isBoss": True, "isFinalBoss": True} if boss else {}),
            "aiSettings": mind(**switches), "m_CharDataModifyParameter": link}


def called(gid, cid, level, spot, strong=None):
    """Comes when a summon point calls him."""
    return {**enemy(gid, cid, level, spot, strong, GroupId=9, AutoRush=True), "isSummon": True}


def call(gid, target, spot, who, count, *shares):
    """Whoever is hurt calls so many each time that only such a percentage of his health is left."""
    return {"inst_gid": str(gid), **spot, "m_Target": str(target), "m_Conditions": [{"m_Logic": 1, "m_Value": left, "m_Unit": 1} for left in shares],
            "m_SummonUnits": [{"m_Char": str(who), "m_Count": count, "m_SummonWay": 2, "m_AroundDistance": 1.5}]}


def rounds(waves, level, delay, key_men=False):
    """One wave after the other. Each is a list of who comes and how strong he is; the first stands at spawn point 0."""
    calm = {"m_delay_time": 2, "m_all_enemy_killed": True, "m_all_key_enemy_killed": False}
    content = []
    for n, comers in enumerate(waves, 1):
        units = [{"m_cid": cid, "m_position_id": spot, "m_is_key_man": key_men, "m_ai_roadmap": "ArpgAI_EnemyRush", "m_level": level, "m_hp_lv": hp_lv,
                  "m_atk_lv": atk_lv, "m_unit_amount": 1} for spot, (cid, (hp_lv, atk_lv)) in enumerate(comers)]
        content.append({"m_wave_id": str(n), "m_delay_start": delay, "m_wave_units": units, "m_repeat_condition": calm,
                        # The wave total on the screen counts the waves whose next-condition has no delay: an ambush is none.
                        "m_trigger_condition": calm | ({"m_delay_time": 0} if len(waves) > 1 else {}),
                        **({"m_trigger_next": True, "m_next_wave_id": str(n + 1)} if n < len(waves) else {})})
    return content


def people(*words):
    """2x1 1x3 are two of the first kind and one of the third."""
    return [foe(kind) for count, kind in (w.split("x") for w in words) for _ in range(int(count))]


def bands(words):
    """2x1 small 1x5 giant: two small ones come, then a giant. Each is who comes, and what they have in common."""
    out = []
    for word in words:
        if "x" in word:
            out.append((people(word), []))
        else:
            out[-1][1].append(traits[word])
    return out


def groups(fight):
    """Their numbers, how far on and to the right they stand, who is there, and what these have in common."""
    number = 0
    for part in fight.foes.split(" / "):
        number += not part.startswith("+")
        on, right, who, *words = part.removeprefix("+ ").split()
        yield number, float(on), float(right), people(who), [traits[w] for w in words]


def turns(fight):
    for turn in filter(None, str(fight.turns).split(" / ")):
        where, what, *words = turn.split()
        yield float(where), what, words


def gift(aura):
    return {"m_strAuraId": aura} | ({"m_ground": GROUND[aura]} if aura in GROUND else {})


def looks(marks):
    by = round(prod(m["size"] / 100 for m in marks), 2)
    return ({"sx": by, "sy": by, "sz": by} if by != 1 else {}) | ({"m_spins": True} if any(m.word == "spins" for m in marks) else {})


def tell(fight, name, level, way, walk, boss, life, force):
    """The points of a fight, and its waves. All who come are together as strong as the `walk` that would stand there."""
    come = [(who, marks) for _, _, _, group, marks in groups(fight) for who in group]
    come += [(who, marks) for _, what, words in turns(fight) if what in ("sends", "calls") for band, marks in bands(words[what == "sends":]) for who in band]

    def own(stat, who, marks):
        return value(by_id[who], stat, level) * prod(m[stat] / 100 for m in marks)
    share = {stat: sum(value(by_id[f["id"]], stat, level) for f in walk) / sum(own(stat, *one) for one in come) for stat in ("hp", "atk")}
    if not boss and sum(own("hp", *one) for one in come[:4]) > sum(own("hp", *one) for one in come) / 2:
        raise ValueError(f"{name}: nobody has a burst before half of the health is gone")

    more = {"hp": 1 + life / 100, "atk": 1 + force / 100}

    def strong(marks=()):
        return strength(level, *(share[stat] * more[stat] * prod(m[stat] / 100 for m in marks) for stat in ("hp", "atk")))

    foes, first, points, waves = [], {}, {}, []
    for number, on, right, group, marks in groups(fight):
        fields = {k: v for m in marks for k, v in members(m.fields).items()}
        for i, who in enumerate(group):
            spot = way.at(on + i // 2 * 1.5, right + (i % 2 * 1.8 - 0.9) * (len(group) > 1), back="ActiveAttackVision" not in fields)
            foes.append(enemy(101 + len(foes), who, level, spot, strong(marks), GroupId=number, RandomWalk=i == 0 and not fields, **fields) | looks(marks))
            first.setdefault(number, foes[-1])
    for gid, (where, what, words) in enumerate(turns(fight), 401):
        if what == "calls":
            caller = first[where]
            spot = {k: caller[k] for k in ("px", "pz", "ry", "rw")}
            for k, (helpers, marks) in enumerate(bands(words)):
                foes.append(called(500 + k, helpers[0], level, spot, strong(marks)) | looks(marks))
                points.setdefault("m_SummonPointParam", []).append(call(510 + k, caller["inst_gid"], spot, 500 + k, len(helpers), 75 - 25 * k))
            continue
        area = {"inst_gid": str(gid), "m_areaId": what, **way.at(where), "m_fSizeX": 25.0, "m_fSizeZ": 1.0}
        if what == "sends":
            side, *words = words
            waves = rounds([[(who, strong(marks)) for who in band] for band, marks in bands(words)], level, 10.0 if side == "late" else 0.3)
            spots = SPOTS[side] + tuple((on + 1.5, right) for on, right in SPOTS[side])  # a second row
            points["m_spawn_params"] = [{"inst_gid": str(420 + i), **way.at(where + on, right, back=side == "ahead"), "m_iCharIndex": i}
                                        for i, (on, right) in enumerate(spots[:max(4, *(len(w["m_wave_units"]) for w in waves))])]
        area |= {"gives": lambda: gift(words[0]), "wakes": lambda: {"m_iAttackByGroupId": int(words[0])}, "opens": lambda: {"m_bOpenDoor": True},
                 "sends": lambda: {"m_trigger_stage_wave": True, "m_stage_wave_set_id": name}}[what]()
        points.setdefault("m_ta_params", []).append(area)
    return foes, points, waves


def speak(name, foes, points, waves):
    """Foes say the Lines of their fight."""
    by_gid = {f["inst_gid"]: f for f in foes}
    who, next_gid = {"boss": by_gid.get("200")}, 101
    for part, (_, _, _, group, _) in enumerate(groups(fights[name]) if name in fights else [], 1):
        who[part] = by_gid[str(next_gid)]
        next_gid += len(group)
    comers = [w["m_wave_units"][0] for w in waves] or [f for f in foes if f.get("isSummon")]
    calls = iter(points.get("m_SummonPointParam", []))
    for n, told in enumerate((t for t in page["Lines"] if t.fight == name), 1):
        id = str(100 * int(name.replace("_", "")) + n)
        said[id] = text(f"say.{name}.{n}", told.en, told.zh)
        if told.when == "calls":
            speaker = next(calls)
        elif told.when == "comes":
            speaker = comers[told.who - 1]
        else:
            speaker = who[told.who]
        speaker["m_says"] = id
