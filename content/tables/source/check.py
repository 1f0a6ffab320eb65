"""Proves the made tables as the client reads them: from the files, by the records' own declarations."""
import json
import re
import sys
from collections import Counter, defaultdict

sys.dont_write_bytecode = True

import check_art
from headers import OPERATIONS, RECORDS, unknown
from kit import HOME, LANGUAGES, fields, written

problems = []
rows = defaultdict(list)  # record: all rows of the answers
named = {}  # text id that a row names: where


def wrong(where, what):
    problems.append(f"{where}: {what}")


def load(path):
    return json.loads(path.read_text())


# --- declared members and types -------------------------------------------------------------------------------------------------

PLAIN = {"int": int, "long": int, "float": (int, float), "bool": bool, "text": str}


def typed(where, value, kind):
    if kind.endswith("[]"):
        if not isinstance(value, list):
            return wrong(where, "is no list")
        for i, v in enumerate(value):
            typed(f"{where}[{i}]", v, kind[:-2])
    elif kind in RECORDS:
        record(where, value, kind)
    elif kind in PLAIN:
        if not isinstance(value, PLAIN[kind]) or (isinstance(value, bool) and kind != "bool"):
            wrong(where, f"{value!r} is no {kind}")
        elif kind == "text":
            if not value:
                wrong(where, "is an empty text")
            ids = [] if where.startswith("GetMultilanguageTable") else re.findall("<[^<>]+>", value)
            if ids and ids != [value] and "mail_" not in where:
                wrong(where, "has a text id among words")
            for id in ids:
                named.setdefault(id, where)
        elif kind == "int" and abs(value) >= 2**31:
            wrong(where, f"{value} is too large")
    else:
        wrong(where, f"unknown kind {kind}")


def record(where, value, name):
    declared = fields(name)
    for member, v in value.items():
        if member not in declared:
            wrong(where, f"{name} does not carry {member}")
        else:
            typed(f"{where}.{member}", v, declared[member]["type"])
    rows[name].append(value)


def answers(folder):
    for path in sorted((HOME / folder).glob("*.json")):
        operation = path.name.split(".")[0]
        declared = fields(OPERATIONS.get(operation, operation))
        for member, value in load(path).items():
            if member not in declared:
                wrong(path.name, f"{operation} does not answer {member}")
            else:
                typed(f"{path.name} {member}", value, declared[member]["type"])


# --- references -----------------------------------------------------------------------------------------------------------------

ITEM, HERO, PACKAGE, AURA, UI, FEATURE = "item", "hero", "package", "aura", "screen", "feature"
POINTS_TO = {
    ITEM: "t_merge_fusion_data.id t_merge_fusion_data.fusion_ids t_star_up_set.item_ids t_stage_reward_group_items.item_id t_strengthen_artifact_value.item_id "
          "t_evolution_cost_data.evo_cost_id t_character_data.spell_id_1 t_character_data.spell_id_2 t_character_data.spell_id_3 t_character_data.support_spell_id "
          "t_character_data.passive_id_1 t_character_data.passive_id_2 t_character_passive_data.passive_id t_activity_pieces_fusion_data.item_id "
          "t_activity_pieces_fusion_schedule.fusion_item_id t_account_warehouse_equip.equip_id t_account_warehouse_fusion_item.fusion_item_id "
          "t_account_warehouse_store_item.store_item_id t_account_warehouse_pieces.piece_id t_account_warehouse_artifact_pieces.piece_id "
          "t_account_warehouse_artifact_pieces.complete_item_id",
    HERO: "t_character_base_value.cid t_character_karma_data.cid t_character_passive_data.cid t_character_speciality_data.cid t_evolution_character_data.cid "
          "t_evolution_character_data.evo_cid t_evolution_cost_data.cid t_stage_data.boss_cid t_event_stage_data.boss_cid t_team_stage_char_data.cid "
          "t_xiatravel_match_ratio_data.match_cid t_event_lottery_data.cid t_event_lottery_show_characters.char_cid t_account_warehouse_char.cid",
    PACKAGE: "t_vip_def.vip_package_id t_force_mission_data.reward_package_id t_force_treasure_data.package_id t_force_stage_reward.reward_package_id "
             "t_daily_boss_rewards.reward_package_id t_xiatravel_mission_data.package_id t_newbie_mission_list.reward_package_id t_rich_mission_reward.package_id "
             "t_event_lottery_reward.package_id t_pvpb_rewards.reward_package_id t_pvp_c_stage_data.keeper_reward",
    AURA: "t_escort_augur_data.augur_aura_id t_aura_data.aura_id t_star_up_equip_ability_set.string_tag",
    UI: "t_force_mission_data.goto_ui t_daily_mission_data.goto_ui t_activity_type.goto_ui",
    FEATURE: "t_ui_def.unlock_teaching_id",
}
# A reward is a kind, an item or package, an amount and perhaps a hero.
REWARDS = [("_type", "_item_id", "_amount", "_cid"), ("reward_type", "reward_item_id", "reward_amount", "reward_cid"),
           ("exchange_type", "exchange_item_id", "exchange_value", "exchange_cid"), ("reward_type1", "reward_item_id1", "reward_amount1", None),
           ("reward_type2", "reward_item_id2", "reward_amount2", None), ("exc_type", "exc_item_id", "exc_value", None),
           ("reward_resource_type", "reward_resource_item_id", "reward_resource_value", "reward_resource_cid"),
           ("reward_resource_type", "reward_resource_item_id", "reward_resource_amount", "reward_resource_cid")]


def references():
    known = {ITEM: {r["guid"] for r in rows["t_item_data"]}, HERO: {r["cid"] for r in rows["t_character_data"]} | {"0"},
             PACKAGE: {r["_id"] for r in rows["t_package_reward_data"]}, UI: {r["id"] for r in rows["t_ui_def"]},
             FEATURE: {r["unlock_teaching_id"] for r in rows["t_team_level_unlock_data"]},
             AURA: {a["m_AuraName"] for a in load(HOME / "settings/AuraSettings.json")["m_AuraDataList"]}}
    currencies = {r.get("cost_type", 0) for r in rows["t_market_cost_type"]}
    for kind, places in POINTS_TO.items():
        for place in places.split():
            name, member = place.split(".")
            for r in rows[name]:
                value = r.get(member, 0)
                for v in value if isinstance(value, list) else [value]:
                    v = int(v) if isinstance(v, str) and v.isdigit() and kind != HERO else v
                    if v and v not in known[kind]:
                        wrong(place, f"no {kind} {v}")
    for name, list_ in rows.items():
        for kind, item, amount, hero in REWARDS:
            if not {kind, item, amount} <= set(fields(name)):
                continue
            for r in filter(lambda r: r.get(amount), list_):
                k, i = r.get(kind, 0), r.get(item, 0)
                free = name == "t_market_shop_data" and r["shop_id"] in (5, 11)  # a service, no goods
                if not (free or i in known[ITEM] if k == 0 else i in known[PACKAGE] or free if k == 200 else r.get(hero) in known[HERO] if k == 500
                        else k in currencies):
                    wrong(name, f"no reward of kind {k}, {i}")
    people, things = {r["cid"]: r["c_name"] for r in rows["t_character_data"]}, {r["guid"]: r["c_name"] for r in rows["t_item_data"]}
    for i in rows["t_item_data"]:
        if i["sub_type"] == 42 and i["string_tag"] not in known[HERO]:
            wrong("t_item_data", f"{i['guid']} belongs to nobody")
        if i["item_type"] == 5:
            whole = people.get(i["string_tag"]) if i["sub_type"] == 42 else things.get(i["id_tag"])
            if not whole:
                wrong("t_item_data", f"piece {i['guid']} makes nothing")
            elif i["sub_type"] != 45 and i["c_name"] != whole:  # the client adds the word for a piece
                wrong("t_item_data", f"piece {i['guid']} is not called like what it makes")
        if 40 in (i.get("plus_type_1"), i.get("plus_type_2")) and i["string_tag"] not in known[AURA]:
            wrong("t_item_data", f"{i['guid']} has no aura")
    groups = {r["group_id"] for r in rows["t_character_data"]}
    for k in rows["t_karma_data"]:
        pool = known[ITEM] if k["target_type"] in (2, 8, 13, 14, 15) else groups
        if not set(k["target_ids"]) - {0} <= pool:
            wrong("t_karma_data", f"{k['id']} asks for somebody unknown")


# Texts that travel with their rows: the record that tells them, its id, and who names them.
TOLD = [("t_activity_description", "_id", "t_activity_type.title t_activity_type.description t_activity_schedule.title t_activity_schedule.description"),
        ("t_event_lottery_description", "_id", "t_event_lottery_data.description t_event_lottery_show_characters.description"),
        ("t_announce_description", "_sn", "t_announce_list.sn")]


def texts():
    """Every id that a row names has one wording in each language, and none is there for nobody."""
    tables = {c: [(r["_id"], r["_val"]) for r in load(HOME / f"answers/GetMultilanguageTable.{c}.json")["multi_language_table"]] for c in LANGUAGES}
    for country, table in tables.items():
        for id, n in Counter(id for id, _ in table).items():
            if n > 1:
                wrong(country, f"{id} is told {n} times")
        for id in named.keys() - dict(table).keys():
            wrong(country, f"no text {id} for {named[id]}")
        for id in dict(table).keys() - named.keys():
            wrong(country, f"nobody shows {id}")
        for teller, key, places in TOLD:
            told = {r[key] for r in rows[teller] if r["_c"] == country}
            for name, member in (p.split(".") for p in places.split()):
                for r in rows[name]:
                    if r[member] not in told:
                        wrong(country, f"no text {r[member]} for {name}.{member}")
        for i in rows["t_item_data"]:
            if i["item_type"] == 1 and dict(table).get(i["description"], "").endswith((".", "。")):
                wrong(country, f"{i['description']} ends with a stop, which the client adds")
    chinese = dict(tables["tw"])
    for id, english in tables["uk"]:
        if set(re.findall(r"\{\d\}", english)) != set(re.findall(r"\{\d\}", chinese.get(id, ""))):
            wrong("texts", f"{id} fills in different things")


# --- rules between rows ---------------------------------------------------------------------------------------------------------

ONE_ROW = {
    "t_game_cost_data": "_name", "t_market_cost_type": "cost_type", "t_timer_def": "timer_id", "t_vip_def": "vip_level", "t_team_level_data": "team_level",
    "t_item_data": "guid", "t_ui_def": "id", "t_master_level_data": "lv", "t_character_data": "cid", "t_character_base_value": "cid",
    "t_exp_data": "exp_type rank level", "t_star_up_set": "type_id now_star", "t_star_up_value": "id", "t_star_up_equip_exp_set": "exp_type now_star",
    "t_star_up_equip_ability_set": "ability_type now_star", "t_spell_up_money_set": "char_rank spell_level", "t_strengthen_data_char": "rank talent strengthen",
    "t_strengthen_equip_gap": "type rank", "t_strengthen_forging_equip": "forging", "t_strengthen_data_artifact": "rank sub_rank",
    "t_strengthen_data_artifact_level": "exp_type now_level", "t_strengthen_artifact_value": "item_id lv", "t_karma_data": "id sub_id",
    "t_merge_fusion_data": "id", "t_stage_data": "chapter_id stage_id rank_id", "t_chapter_data": "chapter_id", "t_chapter_reward": "chapter_id rank_id",
    "t_cross_arena_schedule_match": "_tag", "t_daily_mission_data": "mission_type order", "t_achievement_list": "achieve_group achieve_order achieve_condition achieve_value",
    "t_newbie_mission_list": "mission_group mission_order mission_condition", "t_activity_schedule": "sn", "t_market_shop_data": "shop_id shop_item_id",
    "t_escort_cart_data": "id lv", "t_rich_event_data": "event_order", "t_pvp_c_stage_data": "pvpc_stage_id", "t_evolution_character_data": "cid",
    "t_package_def": "package_id"}
ASCENDING = [  # record, what is grouped, what rises
    ("t_stage_data", "", "chapter_id"), ("t_vip_unlock_data", "vip_type", "vip_level"), ("t_team_level_reward_data", "", "team_level"),
    ("t_strengthen_data_artifact_level", "exp_type", "now_level"), ("t_team_level_data", "", "team_exp"), ("t_force_rank_name", "", "force_rank"),
    ("t_exp_data", "rank", "add_exp"), ("t_pvp_c_stage_data", "", "pvpc_stage_id")]
CONSTANTS = "char_strengthen_max char_star_up_max char_level_max equip_forging_max equip_star_up_max char_spell_up_level_gap unlock_refining_func".split()
PARAMETERS = "pvp_b_fight_points_limit escort_rob_fight_points_limit team_stage_room_complete_times pvp_op_param recast_return_ratio".split()
TAGS = {"sign_up_start", "sign_up_end", "pre_match_round_1", "pre_match_round_end", "semi_final_result", "final_result",
        *(f"{m}_round_{k}{end}" for m, n in (("semi_final", 3), ("final", 5)) for k in range(1, n + 1) for end in ("", "_result"))}


def key(r, members):
    return tuple(r.get(m, 0) for m in members.split())


def rules():
    for name, members in ONE_ROW.items():
        if not rows[name]:
            wrong(name, "has no rows")
        for k, n in Counter(key(r, members) for r in rows[name]).items():
            if n > 1:
                wrong(name, f"{n} rows of {k}")
    for name, group, member in ASCENDING:
        last = {}
        for r in rows[name]:
            if r.get(member, 0) < last.get(r.get(group), -1):
                wrong(name, f"{member} falls at {r}")
            last[r.get(group)] = r.get(member, 0)
    for names, have in ((CONSTANTS, {r["_name"] for r in rows["t_game_cost_data"]}), (PARAMETERS, {r["main_id"] for r in rows["t_game_parameters"]}),
                        (TAGS, {r["_tag"] for r in rows["t_cross_arena_schedule_match"]})):
        for missing in set(names) - have:
            wrong("constants", f"no {missing}")
    for r in rows["t_character_base_value"]:
        if min(r.get(v, 1) for v in ("hp", "atk", "def", "rev")) < 1:
            wrong("t_character_base_value", f"{r['cid']} begins with nothing")
    for cid, n in Counter(r["cid"] for r in rows["t_character_karma_data"]).items():
        if n != 4:
            wrong("t_character_karma_data", f"{cid} has {n} bonds")
    for r in rows["t_strengthen_data_artifact_level"]:
        if not r.get("now_level") and (r.get("add_exp") or r.get("lock_level")):
            wrong("t_strengthen_data_artifact_level", "does not begin at 0")
    offsets = [(r.get("_day_time", 0), r["_minute_time"]) for r in rows["t_cross_arena_schedule_match"]]
    if offsets != sorted(offsets) or (0, 0) in offsets:
        wrong("t_cross_arena_schedule_match", "is not in time order")
    recipes = {r["id"]: r["fusion_ids"] for r in rows["t_merge_fusion_data"]}

    def circle(item, path):
        return item in path or any(circle(m, path | {item}) for m in recipes.get(item, ()))
    for item in recipes:
        if circle(item, frozenset()):
            wrong("t_merge_fusion_data", f"{item} is made of itself")


def campaign():
    stages = {key(r, "chapter_id stage_id rank_id"): r for r in rows["t_stage_data"]}
    chapters = {r["chapter_id"] for r in rows["t_chapter_data"]}
    counts = Counter((c, r) for c, _, r in stages)
    for (c, r), n in counts.items():
        if counts[c, 1] != n:
            wrong("t_stage_data", f"chapter {c} has {n} stages at rank {r}, {counts[c, 1]} at rank 1")
        if c not in chapters:
            wrong("t_stage_data", f"chapter {c} has no row")
    opened = {(1, 1, 1)}
    for k, r in stages.items():
        for opens in filter(None, r.get("unlock_stages", "").split(",")):
            opened.add(tuple(map(int, opens.split("-"))))
            if tuple(map(int, opens.split("-"))) not in stages:
                wrong("t_stage_data", f"{k} opens {opens}, which is nowhere")
    for k in stages:
        if (k[0] < 200 or k[0] == 500) and k not in opened:
            wrong("t_stage_data", f"nothing opens {k}")
    people = {c["m_id"] for c in load(HOME / "settings/CharSettings.json")["m_CharList"]}
    waves = {w["name"]: w["m_wave_set"] for w in load(HOME / "settings/StageWaveSettings.json")["m_List"]}
    layouts = {p.stem: load(p) for p in (HOME / "settings/StageSettings").glob("*.json")}
    for name, layout in layouts.items():
        points = [p for member in layout.values() if isinstance(member, list) for p in member]
        for member in unknown({*layout, *(m for p in points for m in p)}, "StageJsonData"):
            wrong(name, f"a layout has no {member}")
        if len({p["inst_gid"] for p in points}) != len(points):
            wrong(name, "two points share an id")
        for p in layout.get("m_cp_params", []):
            if not {p["id"], p["m_CharDataModifyParameter"]["m_char_id"]} <= people:
                wrong(name, f"{p['id']} has no record")
        spawns = {p.get("m_iCharIndex", 0) for p in layout.get("m_spawn_params", [])}
        for area in layout.get("m_ta_params", []):
            for wave in waves.get(area.get("m_stage_wave_set_id"), {"m_wave_content": []})["m_wave_content"]:
                for unit in wave["m_wave_units"]:
                    if unit["m_cid"] not in people or unit["m_position_id"] not in spawns:
                        wrong(name, f"wave {wave['m_wave_id']} has nobody or nowhere")
    for (c, s, r), row in stages.items():
        letter = "_" + " ABC"[r] if row.get("rank_xml") == 1 else ""
        blocks = [n for n in range(1, 9) if f"{c}_{s}_{n}{letter}" in layouts]
        if c != 201 and (not blocks or blocks != list(range(1, len(blocks) + 1))):
            wrong("layouts", f"none for {c}-{s}-{r}")
        for n in blocks[:-1]:
            if not layouts[f"{c}_{s}_{n}{letter}"].get("m_tp_params"):
                wrong("layouts", f"no way on from {c}_{s}_{n}{letter}")
    for condition in load(HOME / "settings/StageConditionSettings.json")["m_List"]:
        if key(condition, "chapter_id stage_id rank_id") not in stages or len(condition["m_conditions"]) != 3:
            wrong("StageConditionSettings", f"{condition['stage_description']} is odd")


# The road maps that the game gives to fighters by name.
ROAD_MAPS = {f"ArpgAI_{m}" for m in ("Enemy001", "EscortGuardHorse", "EscortGuardPlayer", "FriendAutoAttack", "PlayerAutoAttack",
                                     "PlayerAutoAttackWithPad", "PvpAutoAttack", "SupportAutoAttack")}


def battle():
    """Spells, auras, characters and road maps: known members, known names."""
    settings = {p.stem: load(p) for p in (HOME / "settings").glob("*.json")}

    def members(value, where):
        if isinstance(value, dict):
            for k in unknown(value, where) - {"kind", "name"}:
                wrong(where, f"no such member {k}")
            for v in value.values():
                members(v, where)
        elif isinstance(value, list):
            for v in value:
                members(v, where)
    for name in ("CharSettings", "SpellSettings", "AuraSettings", "ArpgAI_RoadMap_Settings"):
        members(settings[name], name)
    auras = {a["m_AuraName"] for a in settings["AuraSettings"]["m_AuraDataList"]}
    spells = {s["m_SpellName"] for s in settings["SpellSettings"]["m_Spell_List"]}
    growths = {g["m_name"] for g in settings["SpellSettings"]["m_Growth_List"]}

    def links(value, where):
        for k, v in value.items() if isinstance(value, dict) else enumerate(value) if isinstance(value, list) else ():
            if re.search(r"EffectBuffer|TriggerAuraId$", str(k)) and v not in auras:
                wrong(where, f"no aura {v}")
            elif k == "m_SpellGrowthParam" and v not in growths:
                wrong(where, f"no growth {v}")
            elif re.search(r"_Spell_Ids$|PowerBurstSpell", str(k)):
                for s in v if isinstance(v, list) else [v]:
                    if s not in spells:
                        wrong(where, f"no spell {s}")
            links(v, where)
    for name in ("CharSettings", "SpellSettings", "AuraSettings"):
        links(settings[name], name)
    for c in rows["t_character_data"]:
        if c["cid"] not in {p["m_id"] for p in settings["CharSettings"]["m_CharList"]}:
            wrong("CharSettings", f"{c['cid']} cannot fight")
    maps = {m["name"]: m for m in settings["ArpgAI_RoadMap_Settings"]["m_List"]}
    for name in ROAD_MAPS - set(maps):
        wrong("road maps", f"no {name}")
    for name, m in maps.items():
        states = {s["m_state_name"] for s in m["m_states"]}
        reached = {m["m_states"][0]["m_state_name"]} | {a.get("m_next_state") for s in m["m_states"] for a in s["m_actions"]}
        if reached - {None} != states:
            wrong(name, f"states {reached - {None} ^ states} are not joined up")


def stories():
    """Dialogues and tutorials: the layouts start them, and their lines are told in each language."""
    scripts = {s["storyId"]: s["storyLines"] for s in load(HOME / "settings/StorySettings.json")["m_storyDataList"]}
    steps = {(u["m_iId"], u["m_iSubId"]): u for u in load(HOME / "settings/TeachingSettings.json")["m_teachingUnitList"]}
    played = set()
    for path in (HOME / "settings/StageSettings").glob("*.json"):
        layout = load(path)
        areas, foes = layout.get("m_ta_params", []), layout.get("m_cp_params", [])
        played |= {layout.get("m_game_end_story_id"), *(a.get("m_storyId") for a in areas), *(f.get("deathStoryId") for f in foes)}
        for a in areas:
            if a.get("m_iTeachingId") and (a["m_iTeachingId"], a["m_iTeachingSubId"]) not in steps:
                wrong(path.stem, f"no tutorial {a['m_iTeachingId']}")
            for (id, _), u in steps.items():
                if id == a.get("m_iTeachingId") and not {u.get("m_strGid"), u.get("m_TargetGid")} <= {None, *(f["inst_gid"] for f in foes)}:
                    wrong(path.stem, f"tutorial {id} points at nobody")
    for id in played - {None} ^ set(scripts):
        wrong("StorySettings", f"{id} is not both written and played")
    for key, u in steps.items():
        if odd := unknown(u, "TeachingSettings"):
            wrong(f"step {key}", f"has no {odd}")
        for to in ("m_iNextSubId", "m_iNextSubIdForWait", "m_iNextSubIdForWait_StageEnd"):
            if u.get(to) and (key[0], u[to]) not in steps:
                wrong(f"step {key}", f"{to} leads nowhere")
        if u.get("m_iPreId") and (u["m_iPreId"], 1) not in steps:
            wrong(f"step {key}", "comes after nothing")
    shown = {"story": {line["content"] for lines in scripts.values() for line in lines},
             "tutorial": {u[m] for u in steps.values() for m in ("m_strBoxContent", "m_strTitleContent") if m in u} | {"Comfirm"}}
    for name, ids in shown.items():
        told = {id for id, (_, *languages) in written(name).items() if len(languages) == len(LANGUAGES)}
        for id in ids ^ told:
            wrong(name, f"{id} is not both shown and told in each language")


def against_art():
    settings = {p.stem: load(p) for p in (HOME / "settings").rglob("*.json")}
    layouts = {p.stem: settings[p.stem] for p in (HOME / "settings/StageSettings").glob("*.json")}
    check_art.names(wrong, rows, settings)
    check_art.clips(wrong, settings)
    check_art.floors(wrong, layouts, settings["TeachingSettings"]["m_teachingUnitList"])


def accounts():
    for folder in sorted(p for p in (HOME / "accounts").iterdir()):
        for name in list(rows):
            if name.startswith("t_account_"):
                rows[name].clear()
        answers(f"accounts/{folder.name}")
        chars = rows["t_account_warehouse_char"]
        if len({c["cid"] for c in chars}) != len(chars):
            wrong(folder.name, "owns somebody twice")
        owned = {c["sn"] for c in chars}
        for t in rows["t_account_team"]:
            if not {t.get(s, "0") for s in ("main_sn_1", "main_sn_2", "main_sn_3", "sub_sn_1", "sub_sn_2")} <= owned | {"0"}:
                wrong(folder.name, f"team {t['team_id']} has a stranger")
        room = {r["resource_id"]: r.get("resource_value", 0) for r in rows["t_account_warehouse_resources"]}
        if len(rows["t_account_warehouse_equip"]) > room[54]:
            wrong(folder.name, "the shelf is too short")
        serials = Counter(r["sn"] for n in rows if n.startswith("t_account_warehouse") for r in rows[n] if "sn" in r)
        if serials and max(serials.values()) > 1:
            wrong(folder.name, "two things share a serial")
        references()


def main():
    answers("answers")
    references()
    rules()
    campaign()
    battle()
    stories()
    against_art()
    accounts()
    texts()  # the accounts' mails name some, too
    found = list(dict.fromkeys(problems))  # each account repeats what is wrong with the tables
    for p in found[:40]:
        print(p[:200])
    size = sum(p.stat().st_size for p in HOME.rglob("*") if p.is_file()) / 1e6
    print(f"{sum(map(len, rows.values()))} rows, {size:.1f} MB, {len(found)} problems")
    sys.exit(bool(found))


if __name__ == "__main__":
    main()
