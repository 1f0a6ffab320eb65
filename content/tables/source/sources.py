"""Where each thing comes from, by the numbers that the client has words for: looked up in all that gives it."""
import json
from collections import defaultdict

import items
from kit import made, package

SHOPS = {1: 1, 2: 7, 3: 5, 4: 6, 5: 8, 6: 20}  # a rotating shop: its place
NOBODY_KNOWS, EVENTS, BACK_OF_THE_MAP, BOSS, RAIDS, MEETINGS, ACHIEVEMENTS, TICKETS = 0, 2, 3, 4, 9, 10, 12, 13
LINES = 4  # that the bag has room for


def answer(name):
    return json.loads(made[f"answers/{name}.json"])


def places():
    """The places of each item by its id."""
    found = defaultdict(dict)  # their order counts, not their values
    for shop, place in SHOPS.items():
        for goods in answer(f"GetAccountMultipleShopDataHandler.{shop}")["rows"]:
            found[goods.get("exchange_item_id")][place] = True
    stages = answer("GetStaticTable_Stage")
    groups = defaultdict(list)
    for r in stages["stage_reward_group_items"]:
        groups[r["group_id"]].append(r["item_id"])
    for r in stages["stage_reward_group_prop"] + stages["stage_reward_group_prop_rare"]:
        for item in groups[r["group_id"]] if r["chapter_id"] > 100 else []:
            found[item][EVENTS if r["chapter_id"] > 200 else BACK_OF_THE_MAP] = True
    parcels = {b["reward_package_id"] for b in stages["daily_boss_rewards"]}
    for reward in package:
        if reward["_id"] in parcels:
            found[reward.get("_item_id")][BOSS] = True
    for reward in answer("GetAchievementData_Handler")["achievement_rewards"]:
        found[reward.get("reward_item_id")][ACHIEVEMENTS] = True
    for item in items.rows:  # what the server draws without a table
        id, kind, sub = item["guid"], item["item_type"], item["sub_type"]
        if (sub == 42 and item["rank"] < 6) or (kind in (items.EQUIP, items.FUSION) and 2 <= item.get("rank", 0) <= 4):
            found[id][TICKETS] = True
        if sub in (45, 61, 62):
            found[id][RAIDS] = True
        if id in (items.id["silver_key"], items.id["lesson"], items.id["bun"]):
            found[id][MEETINGS] = True
        if sub in (41, 42) and len(found[id]) > 1:  # the window of dust and corners lists stages itself, and has no way to these
            for place in (EVENTS, BACK_OF_THE_MAP):
                found[id].pop(place, None)
    return found


def told():
    """The item table with the places. Skills come with their heroes."""
    found = places()
    return [item if item["item_type"] == items.SPELL else
            item | {"drop_description": ",".join(map(str, [*found[item["guid"]]][:LINES])) or str(NOBODY_KNOWS)} for item in items.rows]
