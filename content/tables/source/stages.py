"""GetStaticTable_Stage's stages, their layouts, waves and star conditions."""
import math

import art
import items
import messages
import story
from basics import pay
from ground import Way
from items import currency
from kit import design, line, package, picture, rewards, row, text, write
from roster import by_id, guests, value

page = design("stages")
places = {p.place: p for p in page["Places"]}
ways = {w.way: Way(w) for w in page["Ways"]}
RANK = {r["rank"]: r for r in page["Ranks"]}
LETTER = {1: "A", 2: "B", 3: "C"}
layouts, waves, conditions, stages = {}, {}, [], []


def foe(number):
    return f"Char_QVMG{int(number):04}"


def mind(**switches):
    """AI parameters as a layout carries them: a text in a text."""
    inner = {"AI_RoadMap": "", "ActiveAttackVision": True, "AutoRush": False, "IdleProcessIntervalTime": 3.0,
             "LastAttackIntervalTime": 1.2, "GroupId": 0, "SpellProbability": 0.3, "PointGuardMode": False, "ChaseMode": True,
             "RandomWalk": False} | switches
    return line({"StageEnemyData": line(inner)})


def enemy(gid, cid, level, spot, boss=False, **switches):
    link = {"m_char_id": cid, "m_char_rank": by_id[cid]["rank"], "m_char_level": level}
    return {"id": cid, "inst_gid": str(gid), "inst_name": by_id[cid]["en"], **spot, **({"isBoss": True, "isFinalBoss": True} if boss else {}),
            "aiSettings": mind(**switches), "m_CharDataModifyParameter": link}


def layout(name, place, level, way, boss=False, **points):
    """A block's scene with its points; the heroes come in where the way begins, a friend beside them."""
    p = places[place]
    layouts[name] = {"m_scene_description": place, "m_scene_id": p.scene, "m_scene_lv": level, "m_scene_sound_id": "bgm_boss" if boss else p.music,
                     "m_sp_params": [{"inst_gid": "1", **way.at(0)}], "m_FriendPointParam": [{"inst_gid": "2", **way.at(0, 1.2)}], **points}


def way_of(name, place):
    """Stages and blocks take the place's ways in turn, so that neighbours differ."""
    names = places[place].ways.split()
    _, stage_, block_, *_ = map(int, name.rstrip("_ABC").split("_"))
    return ways[names[max(0, stage_ + block_ - 2) % len(names)]]


def block(name, place, level, minions, boss=None, groups=3, portal=False, rush=False, life=0):
    """A walk: groups of foes beside the way, at its end the boss or the crease to the next block.

    In front of a boss there is room to breathe, so its guards stand in two larger groups.
    """
    way, foes, gid = way_of(name, place), [], 100
    more = 2
    if boss and groups > 2:
        groups, more = 2, 3
    first, last = 5.0, way.length - (7 if boss else 3)
    for g in range(groups):
        on = first + (last - first) * g / max(1, groups - 1)
        for i in range(more + (g + len(name)) % 2):
            gid += 1
            spot = way.at(on + i // 2 * 1.5, way.sway * (1 if g % 2 else -1) + i % 2 * 1.8 - 0.9, back=True)
            foes.append(enemy(gid, foe(minions[(g + i) % len(minions)]), level, spot, GroupId=g + 1, AutoRush=rush, RandomWalk=i == 0))
    if boss:
        foes.append(enemy(200, foe(boss), level + 1, way.at(way.length, back=True), boss=True, SpellProbability=0.6, LastAttackIntervalTime=1.0))
        foes[-1]["m_CharDataModifyParameter"] |= {"m_char_hp_lv": life} if life else {}
    layout(name, place, level, way, bool(boss), m_cp_params=foes,
           **({"m_tp_params": [{"id": "Char_Portal", "inst_gid": "300", **way.at(way.length, back=True)}]} if portal else {}))
    return foes


def wave_block(name, place, level, minions, boss, rounds=3):
    """The foes come to the hero, round after round, from four points far off. The area at the start sets them off. Returns how many come."""
    way, corners = ways["waves"], range(4)
    unit = dict(m_is_key_man=True, m_ai_roadmap="ArpgAI_EnemyRush", m_level=level, m_unit_amount=1)
    calm = {"m_delay_time": 2, "m_all_enemy_killed": True, "m_all_key_enemy_killed": False}
    content = []
    for n in range(1, rounds + 1):
        units = [{"m_cid": foe(minions[(n + i) % len(minions)]), "m_position_id": i, **unit} for i in corners]
        if n == rounds:
            units = [{"m_cid": foe(boss), "m_position_id": 1, **unit}]
        content.append({"m_wave_id": str(n), "m_delay_start": 1.0, "m_wave_units": units, "m_repeat_condition": calm,
                        # The wave total on the screen counts the waves whose next-condition has no delay.
                        "m_trigger_condition": calm | {"m_delay_time": 0}, **({"m_trigger_next": True, "m_next_wave_id": str(n + 1)} if n < rounds else {})})
    waves[name] = {"description": name, "m_wave_content": content}
    layout(name, place, level, way,
           m_spawn_params=[{"inst_gid": str(10 + i), **way.at(way.length - i % 3 * 1.5, way.sway * (2 * i / 3 - 1), back=True), "m_iCharIndex": i} for i in corners],
           m_ta_params=[{"inst_gid": "20", "m_areaId": "bell", **way.at(0), "m_fSizeX": 6.0, "m_fSizeZ": 6.0, "m_trigger_stage_wave": True, "m_stage_wave_set_id": name}])
    return sum(len(w["m_wave_units"]) for w in content)


def duel(name, place, level, each_slot):
    """Two teams face to face: one start for every slot and side, or one for each side that sends its heroes in turn."""
    way = ways["duel"]
    slots = range(3) if each_slot else range(1)
    layout(name, place, level, way)
    del layouts[name]["m_FriendPointParam"]
    layouts[name]["m_sp_params"] = [
        {"inst_gid": str(1 + k + 10 * camp), **way.at(way.length * camp, (k - len(slots) // 2) * way.sway, back=bool(camp)),
         **({"m_bEnemyCamp": True} if camp else {}), **({"m_iCharIndex": k} if k else {})} for camp in (0, 1) for k in slots]


def fight_points(level):
    """What a well-kept team of that level has; the peer uses the same measure."""
    return 60 * (level + 9)


def seconds_to_win(foes, level):
    """How long a hero of the enemies' level, alone and without equipment, runs from one to the next and swings at them."""
    hero, path = by_id["Char_QVMC0101"], [(f["px"], f["pz"]) for f in foes]
    runs = sum(map(math.dist, path, path[1:])) / art.clip(hero["id"], "run")["speed"]
    return runs + sum(value(by_id[f["id"]], "hp", level) for f in foes) / value(hero, "atk", level) * art.chain_seconds(hero["id"]) / 3


def star_conditions(chapter, stage, rank, time, women):
    """Winning, then two that go round; each stage asks something else."""
    pool = [c for c in page["Star conditions"] if women or c.type != 7]
    picked = [pool[(stage + rank + k * 3) % len(pool)] for k in (0, 1)]
    conditions.append({"stage_description": f"{chapter}-{stage}-{rank}", "chapter_id": chapter, "stage_id": stage, "rank_id": rank, "m_conditions":
                       [{"type": 8}] + [{"type": c.type, "condition_int": time if c.number == "{time}" else c.number,
                                         **({"condition_str": str(c.text)} if c.text != "" else {})} for c in picked]})


def chapter_icon(chapter):
    return f"chapter_{chapter % 100:02}" if chapter < 200 else picture("chapter", chapter)


def stage(chapter, stage_, rank, level, name, unlock="", reward=1.0, times=None, **values):
    """`times`: what the place pays many times over."""
    def paid(what):
        return round(pay(what, level) * reward * (times or {}).get(what, 1))

    stages.append(row("t_stage_data", chapter_id=chapter, stage_id=stage_, rank_id=rank, stage_name=name, rank_lv=level, unlock_stages=unlock,
                      fight_points=fight_points(level), reward_char_exp=paid("char_exp"), reward_exp=paid("team_exp"), reward_money=paid("money"),
                      reward_hero_exp=paid("lessons"), reward_stones=(times or {}).get("stones", 0) * (1 + level // 5), reward_item_max=3,
                      condition_element_ratio=1,
                      stage_icon=f"STAGE_CH{chapter:02}_{stage_:02}" if chapter < 200 else chapter_icon(chapter), **values))


def campaign():
    last = page["Chapters"][-1].chapter
    for c in page["Chapters"]:
        minions = [int(m) for m in str(c.minions).split()]
        names = list(zip(c.stages.split(" / "), c.stages_zh.split(" / ")))
        for rank, r in RANK.items():
            for s, (en, zh) in enumerate(names, 1):
                level = min(98, 1 + 6 * (c.chapter - 1) + s - 1 + r.lift)
                blocks, foes = (2 if s in (4, 6) and c.chapter > 1 else 1), []
                for b in range(1, blocks + 1):
                    end = b == blocks
                    foes += block(f"{c.chapter}_{s}_{b}_{LETTER[rank]}", c.place, level, minions, c.boss if s == 6 and end else None,
                                  groups=2 if c.chapter == 1 and s < 4 else 3, portal=not end)
                time = min(600, max(60, round(seconds_to_win(foes, level) * 1.6 / 10) * 10))
                star_conditions(c.chapter, s, rank, time, women=c.chapter > 1)
                if s < 6:
                    opens = [f"{c.chapter}-{s + 1}-{rank}"]
                else:
                    opens = [f"{c.chapter}-1-{rank + 1}"] if rank < 3 else []
                    if rank == 1:
                        opens += [f"{c.chapter + 1}-1-1"] * (c.chapter < last) + [f"{100 + c.chapter}-1-1"]
                if rank == 1 and s == 2 and c.chapter > 1:
                    opens.append(f"500-{c.chapter - 1}-1")  # a doorstep of the chapter before
                stage(c.chapter, s, rank, level, text(f"stage.{c.chapter}.{s}", en, zh), ",".join(opens), r.reward, rank_xml=1, cost_ap=r.breath,
                      play_limit_per_day=r.plays, time_limit=600, enemies_cnt=len(foes),
                      **({"boss_flag": 1, "boss_cid": foe(c.boss)} if s == 6 else {}), flag=1)


def back_of_the_map():
    """Challenge chapters: three stages behind each chapter, where a known guest's ticket corners lie about."""
    for c in page["Chapters"]:
        for s in (1, 2, 3):
            level = min(98, 3 + 6 * (c.chapter - 1) + 3 * s)
            foes = block(f"{100 + c.chapter}_{s}_1", c.place, level, [int(m) for m in str(c.minions).split()], c.boss, groups=2)
            star_conditions(100 + c.chapter, s, 1, round(seconds_to_win(foes, level) * 1.6 / 10) * 10, women=False)
            opens = f"{100 + c.chapter}-{s + 1}-1" if s < 3 else ""
            stage(100 + c.chapter, s, 1, level, text(f"stage.back.{s}", f"Back of the Map, {'I' * s}", f"圖背．{'一二三'[s - 1]}"), opens, 1.5, cost_ap=12,
                  play_limit_per_day=3, time_limit=600, enemies_cnt=len(foes), boss_flag=1, boss_cid=foe(c.boss), flag=1)


def other_chapters():
    for o in page["Other chapters"]:
        minions = [int(m) for m in str(o.minions).split()]
        what, _, times = o.pays.partition(" ")
        for s in range(1, o.stages + 1):
            level, name, count = min(98, o.level + o.step * (s - 1)), f"{o.chapter}_{s}_1", 0
            if o.mode in (1, 2):
                duel(name, o.place, level, each_slot=True)
            elif o.mode in (5, 14):
                duel(name, o.place, level, each_slot=False)
            elif o.chapter == 302:
                count = wave_block(name, o.place, level, minions, o.boss)
            elif o.mode == 4:  # three stretches of road; robbers come out of the trigger areas
                for b in (1, 2, 3):
                    road = f"{o.chapter}_{s}_{b}"
                    block(road, o.place, level, minions, groups=0, portal=True)
                    way = way_of(road, o.place)
                    layouts[road]["m_ta_params"] = [{"inst_gid": str(20 + k), "m_areaId": f"bend{k}", **way.at(way.length * k / 4), "m_fSizeX": 25.0, "m_fSizeZ": 1.0}
                                                    for k in (1, 2, 3)]
            elif o.mode != 16:
                count = len(block(name, o.place, level, minions, o.boss, groups=0 if o.place in ("cellar", "kitchen", "yard") else 3, life=o.life))
            stage(o.chapter, s, 1, level, text(f"chapter.{o.chapter}", o.en, o.zh), f"{o.chapter}-{s + 1}-1" if o.chapter == 700 and s < o.stages else "", 1.0,
                  {what: int(times)} if times else None, stage_name_icon=picture("pays", what) if times else "",
                  game_mode=o.mode, cost_ap=o.breath, play_limit_per_day=o.plays, time_limit=120 if o.mode == 10 else 300, enemies_cnt=count,
                  condition_team_level=o.team, boss_flag=1, boss_cid=foe(o.boss), flag=1)
    # The prologue is fight 0_0_0: the last flat night, with the Office's first clerks on the jetty.
    block("0_0_0", "ferry", 1, [2, 3], 3, groups=2)


def drops():
    """What lies about: each stage has two kinds of pledges, equipment of its age, and behind the map a guest's corners."""
    groups, props, rare, slots = [], [], [], []

    def group(id, *ids):
        groups.extend(row("t_stage_reward_group_items", group_id=id, item_id=i) for i in ids)

    for tier, ids in items.pledges.items():
        for k in range(6):
            group(100 * tier + k, ids[k], ids[(k + 1) % 6])
    for rank in range(1, 7):
        group(1000 + rank, *[e for e in items.equipment if e % 10 == rank])
    for corner in items.corners.values():
        group(corner, corner)
    group(2000, *(items.id[f"dust_{r}"] for r in (1, 2, 3)))
    known = [h for h in guests if h["rank"] < 6]
    for s in stages:
        c, st, r = s["chapter_id"], s["stage_id"], s["rank_id"]
        key = dict(chapter_id=c, stage_id=st, rank_id=r, item_amount=1)
        if c == 306:
            props.append(row("t_stage_reward_group_prop", group_id=2000, group_prop=100, **key))
        if c < 200:
            tier = 1 + (r - 1 if c < 100 else min(2, c % 100 // 4))
            props.append(row("t_stage_reward_group_prop", group_id=100 * tier + (st - 1) % 6, group_prop=60, **key))
            props.append(row("t_stage_reward_group_prop", group_id=1000 + min(6, 1 + c % 100 // 3 + r // 2), group_prop=25, **key))
            if c > 100 or r == 3:
                h = known[(c % 100 * 3 + st + r) % len(known)]
                rare.append(row("t_stage_reward_group_prop_rare", group_id=items.corners[h["id"]], group_prop=20, **key))
            slots += [row("t_stage_reward_slot", chapter_id=c, stage_id=st, rank_id=r, reward_slot=k, reward_percent=p) for k, p in ((1, 100), (2, 50), (3, 20))]
    return {"stage_reward_group_items": groups, "stage_reward_group_prop": props, "stage_reward_group_prop_rare": rare, "stage_reward_slot": slots}


def prizes():
    chapter_rows, boxes, full, first = [], [], [], []
    for c in page["Chapters"]:
        chapter_rows.append(row("t_chapter_data", chapter_id=c.chapter, chapter_icon=chapter_icon(c.chapter), team_level=max(1, 6 * (c.chapter - 1) - 2),
                                chapter_name=text(f"chapter.{c.chapter}", f"{c.chapter}:{c.en}", f"{c.chapter}:{c.zh}")))
        for r in RANK:
            parcel = package(rewards(f"game_gold {20 * r}, dust_{min(5, r + 1)} {c.chapter}, silver_key {r}", items), picture("parcel", "chapter"), ("Chapter's thanks", "一章的謝禮"))
            boxes.append(row("t_chapter_reward", chapter_id=c.chapter, rank_id=r, reward_resource_type=200, reward_resource_value=1,
                             reward_resource_item_id=parcel, reward_icon=picture("parcel", "chapter")))
    for c in page["Chapters"]:
        chapter_rows.append(row("t_chapter_data", chapter_id=100 + c.chapter, chapter_icon=chapter_icon(c.chapter), team_level=max(3, 6 * (c.chapter - 1)),
                                chapter_name=text(f"chapter.{100 + c.chapter}", f"{c.chapter}:Back of {c.en}", f"{c.chapter}:{c.zh}．圖背")))
    for o in page["Other chapters"]:
        chapter_rows.append(row("t_chapter_data", chapter_id=o.chapter, chapter_icon=chapter_icon(o.chapter), chapter_name=f"<chapter.{o.chapter}>", team_level=o.team))
    for s in stages:
        c, st, r = s["chapter_id"], s["stage_id"], s["rank_id"]
        if c < 100:
            full.append(row("t_stage_fullstar_reward_data", chapter_id=c, rank_id=r, stage_id=st, reward_type=currency["game_gold"], reward_amount=5 * r))
            if r == 1:
                boss = {"reward_type2": 0, "reward_item_id2": items.corners["Char_QVMB0001"], "reward_amount2": 5} if st == 6 else {}
                first.append(row("t_stage_first_clear_reward", chapter_id=c, stage_id=st, rank_id=r, reward_type1=currency["game_gold"], reward_amount1=10,
                                 reward_title=text("first_clear", "Thank you for coming", "多謝光臨"), reward_title_icon=picture("parcel", "first"), **boss))
    return {"chapter_data": chapter_rows, "chapter_reward": boxes, "stage_fullstar_reward": full, "stage_first_clear_reward": first}


def build():
    campaign()
    back_of_the_map()
    other_chapters()
    story.place(layouts)
    stages.sort(key=lambda s: (s["chapter_id"], s["rank_id"], s["stage_id"]))
    for name, layout in layouts.items():
        write(f"settings/StageSettings/{name}.json", layout)
    write("settings/StageWaveSettings.json", {"m_name": "StageWaveSettings", "m_List": [{"name": n, "m_wave_set": w} for n, w in waves.items()]})
    write("settings/StageConditionSettings.json", {"m_name": "StageConditionSettings", "m_List": conditions})
    bands = []
    for s in range(1, 8):
        for b in page["Daily boss"]:
            bands.append(row("t_daily_boss_rewards", boss_stage_id=s, demage_1=b["from"], demage_2=b.to, reward_description=text(f"damage.{b['from']}", b.en, b.zh),
                             reward_package_id=package(rewards(b.reward, items))))
    return {"stage_data": stages, **prizes(), **drops(), "daily_boss_rewards": bands,
            "stage_loading_hints": messages.rows("t_stage_loading_hint", "stage_loading_hints"),
            "stage_loading_pics": [row("t_stage_loading_pic", sn=i, pic=p, flag=1) for i, p in enumerate(dict.fromkeys(picture("loading", p) for p in places), 1)]}
