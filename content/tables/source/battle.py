"""The battle's settings assets: auras, spells, character records and road maps.

Assets refer to each other by name: a spell's or an aura's m_...Aura..., m_...Buffer... and ..._Spell_Ids members hold ids of
the other lists. Emitters and hit effects stand inside the spell that uses them.
"""
import json
import re

import items
from headers import ENUMS, unknown
from kit import HOME, design, text, write
from roster import ELEMENT, people, style

page = design("battle")
where = {w.word: w for w in page["Where"]}
strength = {s.slot: s for s in page["How strong"]}
states = {s.word: s for s in page["States"]}
passive = {p.word: p for p in page["Passives"]}
sounds = {s.word: s for s in page["Sounds"]}
AURA, FLAG = ENUMS["AURA_TYPE"], ENUMS["ArpgAI_Enum"]
OPPONENT, MYSELF, TEAM, OPPONENTS = 2, 1, 3, 4

auras, spells = {}, {}


def members(fields):
    return {k: json.loads(v) for k, v in (f.split("=") for f in str(fields).split())}


def effects(words, share=1.0):
    out = []
    for kind, how, amount, gap in re.findall(r"(\w+):([vp])(-?[\d.]+)(?:\+([\d.]+))?", str(words)):
        name = {"v": "m_value", "p": "m_percentage"}[how]
        out.append({"m_type": AURA[kind], name: round(float(amount) * share, 2),
                    **({f"{name}_lv_gap": round(float(gap) * share, 2)} if gap else {})})
    return out


def aura(id, seconds, about="", effect=(), **fields):
    """One definition; told twice it must be the same."""
    new = {"m_AuraName": id, "m_AuraDescription": about, "m_AuraEffect": list(effect), **fields}
    if not fields.get("m_interval_effect"):
        new["m_exit_time"] = float(seconds)
    if auras.setdefault(id, new) != new:
        raise ValueError(f"aura {id} has two meanings")
    return id


def state(word):
    """The aura that a skill leaves behind."""
    s = states[word]
    good = word.startswith("+")
    return aura(f"State_{word.strip('+').title()}", s.seconds, s.en, effects(s.effects), m_IsNegative=not good, m_CanRefresh=True,
                m_aura_icon=f"buff_{word.strip('+')}", **members(s.fields))


def passive_aura(fx):
    """always +guard shared; low +regen; hit slow; hurt daze"""
    how, word, *shared = fx.split()
    p, s = passive[how], states[word]
    name = f"{how.title()}_{word.strip('+').title()}"
    if how in ("hit", "hurt"):
        letter, to_other = ("A", "m_OnTarget") if how == "hit" else ("B", "m_OnAttack")
        trigger = "m_AttackTriggerAuraId" if how == "hit" else "m_BeattackedTriggerAuraId"
        return aura(name, 0, s.en, **{trigger: state(word), f"m_TriggerProbability_{letter}": p.value, to_other: not word.startswith("+")})
    fields = members(s.fields)
    if fields.get("m_interval_effect"):
        fields |= {"m_effect_times": 0, "m_effect_gap": 2.0}  # goes on all fight
    if how == "low":
        fields |= {"m_AuraTriggerType": 1, "m_AuraTriggerPercentage": p.value}
    if shared:
        fields["m_IsTeamEffect"] = True
    return aura(name + "_Shared" * bool(shared), 0, s.en, effects(s.effects, p.share), **fields)


def spell(id, fx, slot, sound, reach=1.2, icon="", animation=1, clip_repeats=True):
    """A spell definition from the battle's words. The clips of skills and bursts strike as often as `fx` says, others once."""
    words = fx.split()
    w, s = where[words[0]], strength[slot]
    hits = next((int(x[1:]) for x in words if re.fullmatch(r"x\d+", x)), 1)
    heals = {"heal", "mend"} & set(words)
    own = words[0] in ("self", "team")
    again = 0 if clip_repeats else hits - 1
    heard = sounds[next((x for x in words if x in sounds), sound) if slot != "attack" else sound]
    good = [state(x) for x in words if x.startswith("+")]
    bad = [state(x) for x in words if x in states and not x.startswith("+")]
    many = w.range > 0 or w.bullet in (1, 7, 8)  # what flies home finds one target
    hit = {"m_ValueEffect": w.effect, "m_Range": float(w.range), "m_Angle": float(w.angle), "m_Count": w["count"], "m_Center": w.centre,
           "m_PhysicalEffect": 3 if "toss" in words else 2 if "push" in words else 0 if own else 1, "m_Particle_A": "heal" if own else "hit",
           "m_HitSound": heard.hit}
    if hit["m_PhysicalEffect"] > 1:
        hit |= {"m_Force": 80.0 if "push" in words else 110.0, "m_HitToFly_Angle": 60.0}
    if own:  # the team's skills always heal a little, since only a landed effect carries states to everybody
        kind, amount = (6, 12) if "mend" in words else (4, s.heal if heals else 5)
        hit |= {"m_DamageType": kind, "m_DamageValue": amount}
        if words[0] == "self" and heals:
            hit |= {"m_ValueEffect": 1, "m_Range": 0.0}
    else:
        hit |= {"m_DamageType": 1 if "true" in words else 0, "m_DamageValue": max(1, s.damage * w.power // 100 // hits),
                "m_MustCritical": "crit" in words}
    carried = [(a, False) for a in bad] + [(a, not own) for a in good]  # a good state goes to the caster of a blow
    if len(carried) > 3:
        raise ValueError(f"{id}: a hit carries three states at most")
    if carried:
        hit |= {"m_TriggerFlag": True, "m_TriggerProbability": 100}
        for i, (name, to_caster) in enumerate(carried, 1):
            hit |= {f"m_TriggerEffectBuffer{i}": name, f"m_CasterTrigger{i}": to_caster}
    blow = {"m_HitedEffect": hit, "m_HitShakeType": 1 if slot == "burst" else 0, "m_HitShakeValue": 2 if slot == "burst" else 0}
    if w.bullet:
        blow |= {"m_LongTermSkill": True, "m_RepeatEmit": again, "m_RepeatEmitInterval": 0.15, "m_AnimationEmitter": {
            "m_SpellEmitterDef": w.bullet, "m_EmitterSpeed": 9.0, "m_BulletLifeTime": 1.2,
            "m_particles": [{"m_Particle_id": "crane", "m_Particle_emitfrom": 2, "m_Particle_capsule_collider": True,
                             "m_Particle_capsule_height": 0.6, "m_Particle_capsule_radius": 0.25}]}}
    elif again:
        blow |= {"m_RepeatHit": again, "m_RepeatHitInterval": 0.15}
    spells[id] = {
        "m_SpellName": id, "m_SpellDescription": fx, "m_SpellCdTime": float(s.cd), "m_CastingDistance": float(w.reach or reach),
        "m_SpellAttackTargetType": (MYSELF if words[0] == "self" else TEAM) if own else OPPONENTS if many else OPPONENT,
        "m_SpellAttackType": int(many), "m_AnimationStateId": animation, "m_OnAttackHit_EmitterSetA": blow, "m_SpellIcon": icon,
        "m_AttackCount": hits, **({"m_SpellGrowthParam": s.growth} if s.growth != "none" else {}),
        "m_SpellSoundEventIds": [f"{heard.swing}{1 + i % 2}" for i in range(hits - again)]}
    return id


def characters():
    rows = []
    for h in people:
        icons = [items.icon_of[b] for b in items.books[h["id"]]]
        weapon = h["style"].removeprefix("char_value_")
        reach = float(style(h).reach)
        # Three swings make a chain: two quick ones, then the heavy one that the heroes' page tells.
        attacks = [spell(f"{h.key}_a{k}", h.attack["fx"] if k == 3 else h.attack["fx"].split()[0], "attack", weapon, reach, animation=k, clip_repeats=False)
                   for k in (1, 2, 3)]
        skills = [spell(f"{h.key}_s{k}", s["fx"], f"skill{k}", h.element, reach, icons[k - 1], 3 + k) for k, s in enumerate(h.skills, 1)]
        passives = []
        for k, s in enumerate(h.get("passives") or [], 1):
            id = f"{h.key}_p{k}"
            spells[id] = {"m_SpellName": id, "m_SpellDescription": s["fx"], "m_SpellIcon": icons[len(h.skills) + k - 1],
                          "m_SpellAttackTargetType": MYSELF, "m_AnimationStateId": 0, "m_SpellEffect":
                          {"m_ValueEffect": 3, "m_TriggerFlag": True, "m_TriggerProbability": 100, "m_TriggerEffectBuffer1": passive_aura(s["fx"])}}
            passives.append(id)
        record = {"m_id": h["id"], "m_name": h.en, "m_char_icon": h.key, "m_element": ELEMENT[h.element], "m_EnableComboAttack": True,
                  "Attack_Spell_Ids": attacks, "Attack_Spell_Ids_Anim_Ids": [1, 2, 3],
                  "Spell_Spell_Ids": skills, "Spell_Spell_Ids_Anim_Ids": [4, 5, 6][:len(skills)],
                  "Passive_Spell_Ids": passives, "Passive_Spell_Ids_Anim_Ids": [0] * len(passives), "m_dead_particle": "burst"}
        if h.get("burst"):
            record["PowerBurstSpell"] = spell(f"{h.key}_burst", h.burst["fx"], "burst", h.element, reach, f"skill_{h.key}_b", 7)
        rows.append(record)
    return rows


def called_by_name():
    for a in page["Auras that the client calls by name"]:
        aura(a.id, a.seconds, a.id, effects(a.effects), **members(a.fields))
    for element, place in (("Power", "Mountain"), ("Skill", "Valley"), ("Speed", "Wind")):
        spell(f"Burst_{element}", "ring x5 toss", "burst", place, animation=7, clip_repeats=False)
    spell("S_ChangeCharPullAway", "ring push", "attack", "Wind", animation=0)
    spells["S_ChangeCharPullAway"]["m_OnAttackHit_EmitterSetA"]["m_HitedEffect"]["m_DamageValue"] = 1
    for id in ("S_CallFriend", "S_HideFriend"):
        spells[id] = {"m_SpellName": id, "m_SpellDescription": "a puff of paper", "m_SpellAttackTargetType": MYSELF, "m_AnimationStateId": 0,
                      "m_SpellEmitter": {"m_SpellEmitterDef": 5, "m_BulletLifeTime": 1.0, "m_particles":
                                         [{"m_Particle_id": "Ev_Smoke_01", "m_Particle_emitfrom": 0, "m_Particle_movetype": 1}]}}


def growth():
    tables = {}
    for g in page["Growth of skills"]:
        tables.setdefault(g.table, []).extend({"level": n, "type": g.type, "value": float(g.value)} for n in range(1 + g.every, 100, g.every))
    return [{"m_name": t, "spellGrothParameterSet": sorted(rows, key=lambda r: (r["level"], r["type"]))} for t, rows in tables.items()]


def road_maps():
    maps = []
    short = {"Inside": "CheckCurrentTargeInAttackRange(TargetInside=true)", "Outside": "CheckCurrentTargeInAttackRange"}

    def thing(words, prefix):
        name, arguments = re.fullmatch(r"(\w+)(?:\((.*)\))?", short.get(words, words)).groups()
        if name == "Flag":
            return {"kind": "ArpgAI_CheckCharFlagBoolean", "m_flag_name": FLAG[arguments]}
        kind = prefix + name
        if unknown([kind], "ArpgAI_RoadMap_Settings"):
            raise ValueError(f"no such kind: {kind}")
        return {"kind": kind, **members((arguments or "").replace(",", " "))}

    def element(words):
        words, _, next_state = words.partition(" -> ")
        action, _, checks = words.partition(" if ")
        out = {"m_action_name": action, "m_action_com": thing(action, "ArpgAI_Action_")}
        if next_state:
            out["m_next_state"] = next_state
        if "&" in checks:
            out["m_and_gate"] = True
        if checks:
            out["m_logics"] = [{"m_logic_com": thing(c.strip(), "ArpgAI_")} for c in re.split("[&|]", checks)]
        return out

    for name, body in re.findall(r"## (ArpgAI_\w+)\n.*?```\n(.*?)```", (HOME / "design/roadmaps.md").read_text(), re.S):
        states = []
        for words in body.splitlines():
            if words.endswith(":"):
                states.append({"m_state_name": words[:-1], "m_initial_actions": [], "m_actions": []})
            else:
                states[-1]["m_initial_actions" if words[0] == "+" else "m_actions"].append(element(words[2:]))
        maps.append({"name": name, "m_name": name, "m_states": states})
    return maps


def battle():
    """Writes the assets; returns the aura texts that the item table shows."""
    called_by_name()
    records = characters()
    write("settings/CharSettings.json", {"m_name": "CharSettings", "m_CharList": records})
    write("settings/SpellSettings.json", {"m_name": "SpellSettings", "m_Spell_List": list(spells.values()), "m_Growth_List": growth()})
    write("settings/AuraSettings.json", {"m_name": "AuraSettings", "m_AuraDataList": list(auras.values())})
    write("settings/ArpgAI_RoadMap_Settings.json", {"m_name": "ArpgAI_RoadMap_Settings", "m_List": road_maps()})
    return {t.id: text(f"aura.{t.id}", t.en, t.zh) for t in page["Their meaning in two languages"]}
