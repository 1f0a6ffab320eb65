"""Three accounts, each a folder with the answers that bring it."""
import math

import items
import messages
from basics import master_levels, team_levels
from items import currency
from headers import ENUMS
from kit import design, fields, row, write
from modes import missions, page as modes_page
from roster import artifacts, by_id, equipment_stars, guests, hero_exp, value
from stages import stages

page = design("accounts")
money = design("currencies")
WHEN = "2024-01-01 08:00:00"  # the peer moves all dates by one offset
RESTED = "2023-12-31 08:00:00"  # events and the arena can be played at once
TUTORIALS = list(ENUMS["TeachingDef"].values())
hero_levels = {r["level"]: r.get("add_exp", 0) for r in hero_exp()[:99]}
team_start = {r["team_level"]: r.get("team_exp", 0) for r in team_levels()}  # experience with which a level begins
master_start = {r["lv"]: r.get("add_exp", 0) for r in master_levels()}
RESOURCE_FIELDS = set(fields("t_account_resource")) - {"guid", "team_level", "vip"}


def equip_points(rank, level, star):
    """As the peer weighs it."""
    return rank * (10 + 10 * star) + max(12, 4 * rank) * level


def hero_points(h, level, step, star, skill, gear):
    """What the peer calls fight points, see README.md."""
    return math.floor((value(h, "hp", level, step) / 10 + value(h, "atk", level, step) / 2) * (1 + star / 10) + 0.5) + 5 * skill + gear // 6


def warehouse(a, shelf):
    first = [r.hero for r in page["Who comes first"]]
    ids = (first + [h["id"] for h in guests if h["id"] not in first])[:a.guests]
    chars, worn, sn = [], [], a.guid * 100000
    best = min(6, 1 + a.level // 12)  # rank of the equipment that the level allows
    gear = 3 * equip_points(best, a.level, min(a.star, 7)) if shelf.equipment else 0
    for i, cid in enumerate(ids):
        h, level = by_id[cid], max(1, a.hero - (i // 3 if a.name == "middle" else 0))
        sn += 1
        skill = min(a.skill, level)
        points, more = (hero_points(h, lv, a.step, a.star, skill, gear) for lv in (level, level + 1))
        chars.append(row("t_account_warehouse_char", sn=sn, guid=a.guid, cid=cid, rank=h["rank"], star=a.star, level=level, strengthen=a.step,
                         add_exp=hero_levels[level], fight_points=points, skill_fight_points=points // 3, next_fight_points=more, karma_lv_1=1, karma_lv_2=1,
                         karma_lv_3=1, karma_lv_4=1, dmg_float_down=95, dmg_float_up=105, spell_lv_1=skill, spell_lv_2=skill, spell_lv_3=skill, passive_lv_1=skill,
                         passive_lv_2=skill, spell_lvs=[skill] * 5 + [1, 1], star_ups=[0] * 6, spell_sns=["0"] * 5))
        worn.append(str(sn))
    shelves = {"weapon": [], "armor": [], "acc": [], "artifact": []}
    # What it took to get this far.
    star_exp = {(r["exp_type"], r.get("now_star", 0)): r.get("add_exp", 0) for r in equipment_stars()[0]}
    artifact_exp = {(r["exp_type"], r.get("now_level", 0)): r.get("add_exp", 0) for r in artifacts()[1]}
    by_guid = {r["guid"]: r for r in items.rows}
    kinds = list(shelves)
    # The best first, so that everybody is dressed; the rest fills the shelf.
    choice = sorted(items.equipment, key=lambda e: (abs(e % 10 - best), e))
    for n in range(shelf.equipment):
        slot = n % 3
        star = min(a.star, 7) if n // 3 < len(worn) else 1
        of_slot = [e for e in choice if e // 100 % 10 == slot + 1]
        wearer = worn[n // 3] if n // 3 < len(worn) else "0"
        level = a.level if wearer != "0" else 0
        sn += 1
        shelves[kinds[slot]].append(row("t_account_warehouse_equip", sn=sn, guid=a.guid, equip_id=of_slot[(n // 3) // max(1, len(worn)) % len(of_slot)],
                                        equip_level=level, equip_char_sn=wearer, pos=slot + 1 if wearer != "0" else 0,
                                        star=star, star_exp=star_exp[best, star],
                                        fight_points=equip_points(best, level, star)))
    for n, artifact in enumerate(items.artifacts.values()):
        if shelf.equipment:
            sn += 1
            level = min(20, a.level // 5)
            shelves["artifact"].append(row("t_account_warehouse_equip", sn=sn, guid=a.guid, equip_id=artifact, equip_level=level, equip_char_sn="0",
                                           strengthen_exp=artifact_exp[by_guid[artifact]["id_tag"], level],
                                           fight_points=equip_points(by_guid[artifact]["rank"], level, 0)))
    stacks = {"fusion_item": [], "store_item": [], "pieces": [], "artifact_pieces": []}
    for item in items.rows:
        kind, id = item["item_type"], item["guid"]
        is_corner = item["sub_type"] == 42
        amount = shelf.corners if is_corner else shelf.stacks
        shelf_name = {items.FUSION: "fusion_item", items.STORE: "store_item", items.PIECE: "pieces"}.get(kind)
        if not amount or not shelf_name:
            continue
        sn += 1
        if item["sub_type"] == 45:
            stacks["artifact_pieces"].append(row("t_account_warehouse_artifact_pieces", sn=sn, guid=a.guid, complete_item_id=item["id_tag"], piece_pos=item["int_tag"],
                                                 piece_id=id, numbers=1 if a.name == "middle" else 20))
        else:
            member = "piece_id" if kind == items.PIECE else f"{shelf_name}_id"
            stacks[shelf_name].append(row(f"t_account_warehouse_{shelf_name}", sn=sn, guid=a.guid, numbers=amount, **{member: id}))
    books = []
    for item in [i for i in items.rows if i["item_type"] == items.SPELL][:shelf.books]:
        sn += 1
        books.append(row("t_account_warehouse_spell_book", sn=sn, guid=a.guid, spell_id=item["guid"], spell_level=1, equip_char_sn="0"))
    teams = []
    last = 1 if not a.tutorials else 9 if len(worn) >= 15 else 7  # the Fair's other two only where there are heroes for them
    for kind in range(1, last + 1):
        five = (worn[(kind - 7) * 5:] if kind > 7 else worn)[:5]
        five += ["0"] * (5 - len(five))
        slots = dict(zip(("main_sn_1", "main_sn_2", "main_sn_3", "sub_sn_1", "sub_sn_2"), five))
        points = sum(c["fight_points"] if i < 3 else c["skill_fight_points"] for i, s in enumerate(five) for c in chars if c["sn"] == s)
        teams.append(row("t_account_team", guid=a.guid, team_id=kind, fight_points=points, **slots))
    return {"account_team_rows": teams, "account_warehouse_char_rows": chars, "account_warehouse_spell_book_rows": books,
            **{f"account_warehouse_equip_{k}_rows": v for k, v in shelves.items()}, **{f"account_warehouse_{k}_rows": v for k, v in stacks.items()},
            "account_training_room_rows": []}


def stage_logs(a):
    """One log for every stage that was won, with three stars, and one without a win for every stage that this has opened."""
    done = [int(c) for c in a.chapters.split()]
    won = [s for s in stages if (s["chapter_id"] < 100 and s["chapter_id"] <= done[s["rank_id"] - 1]) or 100 < s["chapter_id"] <= 100 + a.back]
    keys = {(s["chapter_id"], s["stage_id"], s["rank_id"]): 3 for s in won}
    opened = [tuple(map(int, k.split("-"))) for s in won for k in s.get("unlock_stages", "").split(",") if k] + [(1, 1, 1)]
    if a.level >= 22:
        opened.append((700, 1, 1))
    for key in opened:
        keys.setdefault(key, 0)
    return [row("t_account_stage_log", guid=a.guid, chapter_id=c, stage_id=s, rank_id=r, game_timer=60 if stars else 0, play_times=2 if stars else 0,
                win_times=2 if stars else 0, stage_star=stars, refresh_time=WHEN) for (c, s, r), stars in sorted(keys.items())], won


def account(a, shelf):
    def answer(operation, **members):
        write(f"accounts/{a.name}/{operation}.json", {"err_code": 0, **members})

    logs, won = stage_logs(a)
    counters = [row("t_account_warehouse_achievement", guid=a.guid, a_id=c.id, a_value=c[a.name]) for c in missions["Counters"]] if a.tutorials else []
    resources = [row("t_account_warehouse_resources", guid=a.guid, resource_id=c.id, resource_value=c[a.name]) for c in money["Cost types"] if 0 < c.id < 200]
    master = row("t_account_master_level", guid=a.guid, lv=a.master, exp=master_start[a.master], add_exp=a.learned)
    answer("GetAccountDataHandler",
           account_info_row=row("t_account_info", guid=a.guid, register_time=WHEN, last_login_time=WHEN, login_counter=1, login_days=1, newbie_mission_start_time=WHEN),
           account_level=row("t_account_level", guid=a.guid, team_level=a.level, vip=a.vip, team_exp=team_start[a.level]),
           account_master_level=master, account_resource_row=row("t_account_resource", guid=a.guid, team_level=a.level, vip=a.vip,
                                                                 **{c.field: c[a.name] for c in money["Cost types"] if c.field in RESOURCE_FIELDS}),
           account_stage_logs=logs, account_tutorial_logs=[row("t_account_tutorial_logs", guid=a.guid, tutorial_id=t, pass_state=1, pass_part=99, complete_time=WHEN)
                                                          for t in TUTORIALS] if a.tutorials else [],
           account_warehouse_resources=resources, account_warehouse_timer=[row("t_account_warehouse_timer", guid=a.guid, timer_id=t.id, timer_value=RESTED if t.name.startswith(("event_stage", "pvpb_match")) else WHEN)
                                                                           for t in money["Timers"]],
           account_chapter_reward=[], achievement_records=[], achievement_values=counters, vip_package_records_rows=[], account_team_lv_reward_records=[],
           account_newbie_mission_records=[], account_buy_money_records=[], account_team_lv_package_records=[], account_xiatravel_change_mission_rows=[],
           account_rich_mission_records=[], account_rich_mission_value=[], account_rich_mission_reward_logs=[],
           account_first_clear_reward_records=[row("t_account_first_clear_reward_records", chapter_id=s["chapter_id"], stage_id=s["stage_id"], rank_id=1)
                                               for s in won if s["chapter_id"] < 100 and s["rank_id"] == 1])
    house = warehouse(a, shelf)
    answer("GetAccountWareHouseHandler", **house)
    answer("GetAccountAchievementValues_Handler", achievement_records=[], achievement_values=counters)
    answer("GetMarketShopRecordsHandler", market_shop_records=[])
    answer("GetDailyMissionRecordsHandler", daily_mission_records=[])
    answer("CheckAccountActivityScheduleHandler", schedule_check_time=WHEN, record_check_time=WHEN, create_check_time=WHEN, account_activity_records_rows=[
        row("t_account_activity_records", guid=a.guid, schedule_sn=m.sn, type_id=m.type, c_order=n, c_value=1 if n == 1 else 0, create_time=WHEN, update_time=WHEN)
        for m in missions["Activities"] if m.kind and m.type not in (98, 99, 105) for n in range(1, 2 if m.type == 3 else len(str(m.steps).split()) + 1)])
    heroes = house["account_warehouse_char_rows"]
    evolved = [h["sn"] for h in heroes if a.level >= 35]
    answer("EVO_GetAccountEvoDataHandler", evo_rows=[row("t_account_warehouse_char_evo", char_sn=sn, evo_level=5) for sn in evolved],
           slot_rows=[row("t_account_warehouse_char_evo_slot", char_sn=sn, slot_order=o, slot_level=15) for sn in evolved for o in range(1, 7)])
    weapons = [w for w in items.growth["Magic weapons"] if a.level >= int(w.unlocks.split()[0].split(":")[1])]
    answer("MW_GetAccountUnlockHandler", data_rows=[row("t_account_magic_weapon", guid=a.guid, mw_id=w.id, _unlock=1) for w in weapons],
           unlock_rows=[row("t_account_magic_weapon_unlock", guid=a.guid, mw_id=w.id, value_order=n, _value=int(u.split(":")[1]), _condition=int(u.split(":")[1]), _unlock=1)
                        for w in weapons for n, u in enumerate(w.unlocks.split(), 1)])
    answer("MW_GetAccountValuesHandler", data_rows=[row("t_account_magic_weapon_values", guid=a.guid, mw_id=w.id, _type=items.EFFECT[e], _value=int(cap) * (a.level + 9) // 2)
                                                   for w in weapons for e, cap in zip(w.effects.split(), w.caps.split())])
    if a.force:
        write(f"accounts/{a.name}/GetAccountForceDataHandler.json", {"err_code": 1, "force_data": row(
            "t_account_force", guid=a.guid, force_id=a.force, force_rank=18, force_feat_point=430, fight_times=4, win_times=2, total_win_times=9, join_time=WHEN)})
    else:
        answer("GetAccountForceDataHandler")
    answer("GetAccountMailListHandler", m_list=[row("t_account_mail_info", mail_time=f"{WHEN[:-2]}{m['sn']:0>2}", **m) for m in messages.written_rows["mails"][:a.mails]])
    if a.tutorials:
        errands = [row("t_account_xiatravel_mission", guid=a.guid, mission_order=n, mission_group=e.group, **{f"sn{k}": "0" for k in range(1, 6)})
                   for n, e in enumerate(modes_page["Errands"], 1)]
        answer("GetAccountXiaTravelMissionHandler", account_xiatravel_mission=errands)
        answer("GetAccountAdventureDataHandler", record_rows=[
            row("t_account_adventure_record", sn=e.type, guid=a.guid, group=e.type, type=e.type, appear_time=WHEN, disappear_time=e.until,
                cost_type=currency["game_money"] if e.price else 0, cost_value=e.price,
                exc_type=currency.get(e.gives, 0), exc_item_id=items.id.get(e.gives, 0), exc_value=e.amount) for e in page["Encounters"]])
        answer("PVPC_GetData_Handler", stage_records=[row("t_pvp_c_stage_records", guid=a.guid, username=a.player, stage_id=a.tower)], opponent_warehouse_chars=[], tower_keepers=[])


def build():
    shelves = {s.name: s for s in page["Shelves"]}
    for a in page["Sample accounts"]:
        account(a, shelves[a.name])
