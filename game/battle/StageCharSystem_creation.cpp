// Makes fighters out of scene objects, with all that they bring along.
#include "engine/world/Collider.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/MaterialEffects.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharDataLink.h"
#include "game/battle/CharDataLinkExtra.h"
#include "game/battle/CharGameEventMgr.h"
#include "game/battle/CharStrengthenParticles.h"
#include "game/battle/CharacterMoveSystem.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GhostEffect.h"
#include "game/battle/PhysicalAttack_Back.h"
#include "game/battle/PowerExplosionProcess.h"
#include "game/battle/SpellParametersMono.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/ai/ArpgAI_Process.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/StageConfig.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/tutorial/TeachingManager.h"

using Fighter = StageCharSystem::Fighter;

namespace {

// The usual mind for heroes in an arena. Opponents get it outside pk mode too, and so do friends
// in a team stage.
constexpr auto kPvpRoadMap = "ArpgAI_PvpAutoAttack";

// The first guard of each Init method below: a null object is logged and refused before anything
// is touched.
bool Exists(const Fighter& fighter, std::string_view kind) {
  if (!fighter) LogWarning("There is a null " + std::string(kind) + "transform ");
  return static_cast<bool>(fighter);
}

Ref<CharDataLink> FindLink(const Fighter& fighter, std::string_view kind) {
  const auto link = fighter->GetComponent<CharDataLink>();
  if (!link) LogWarning("there is no CharDataLink with " + std::string(kind) + ": " + fighter->name);
  return link;
}

// A road map given by the caller wins, and the usual one stands in for an empty string. Without an
// ArpgAI_Center the fighter is made all the same, but has no mind bound to him.
void BindMind(const Fighter& fighter, const std::string& road_map, const std::string& usual) {
  if (const auto& minds = ArpgAI_Center::Instance) {
    minds->BindArpgAIProcess(fighter, road_map.empty() ? usual : road_map);
  }
}

// What everybody has who can be hit.
void AddBody(const Fighter& fighter) {
  fighter->AddComponent<PhysicalAttack_Back>();
  fighter->AddComponent<CharacterMoveSystem>();
}
void AddHeroEffects(const Fighter& fighter) {
  fighter->AddComponent<GhostEffect>();
  fighter->AddComponent<CharStrengthenParticles>();
}

// In an arena one side is easier to hit.
void SetupHandicap(CharData& record, int side) {
  // Players pass 1, enemies and opponents pass -1. A mode that equals neither leaves both sides
  // with the flags their records already have.
  if (GameDataSystem::m_pvp_op_mode != side) return;
  record.m_op_flag_normal = GameDataSystem::m_op_flag_normal;
  record.m_op_flag_spell = GameDataSystem::m_op_flag_spell;
}

}  // namespace

// ---- Records

Row<CharData> StageCharSystem::InitCharData(const Ref<CharDataLink>& link, const Ref<CharDataLinkExtra>& extra,
                                            const std::string& sn, int game_type) {
  // Has to come before BuildCharData, which is handed the link. A level of 0 or less becomes 1,
  // and the change stays on the link.
  link->m_char_level = std::max(link->m_char_level, 1);
  const auto record = GameDataSystem::BuildCharData(link, extra, sn, GameGlobalMode::GetGameMode());
  if (!record) return nullptr;
  record->Reset();
  record->SetupType(game_type);
  // Counted up first, so each record made here gets a number of its own. The instance dictionary
  // uses it as its key, and enemies and npcs carry it in their names.
  record->m_instance_sn = ++m_char_serial;
  return record;
}

// Returns null when no record could be built, and callers then give up before they attach anything
// to the object.
Row<CharData> StageCharSystem::Init_Player_Data(const Ref<CharDataLink>& link, const std::string& warehouse_sn,
                                                int game_type) {
  if (GameGlobalVariables::m_bAssetBundleMode && !TeachingManager::IsTutorialRunning()) {
    // Must happen before the record is built from the link. In this mode the four levels set on
    // the object don't count, except while a tutorial runs.
    link->m_char_hp_lv = link->m_char_atk_lv = link->m_char_def_lv = link->m_char_spd_lv = 0;
  }
  const auto record = InitCharData(link, nullptr, warehouse_sn, game_type);
  if (record) record->m_char_sn = warehouse_sn;
  return record;
}

// try_emplace keeps the first entry for a key. Two heroes made with "0" are both found by instance
// number, but "0" leads only to the first of them until ClearStaticCache_CharData empties the
// dictionaries.
void StageCharSystem::AddToStaticCache_CharData(const Row<CharData>& char_data) {
  GameDataSystem::own::m_char_data_instance_dict.try_emplace(char_data->m_instance_sn, char_data);
  if (!char_data->m_char_sn.empty()) {
    GameDataSystem::own::m_char_data_sn_dict.try_emplace(char_data->m_char_sn, char_data);
  }
}

void StageCharSystem::AddToStaticCache_PlayerCharData(const Row<CharData>& char_data) {
  auto& records = GameDataSystem::own::m_fight_player_char_data;
  // The list has no key to keep it unique, so it is searched before a record is added.
  if (std::ranges::find(records, char_data) == records.end()) records.push_back(char_data);
}

// ---- Making them

bool StageCharSystem::ComesBack(const Fighter& trans, bool fromSave) {
  // Two things are needed: the caller says that the fighter was saved, and he still has his
  // FightComponent. If either is missing, the caller builds him from the start.
  const auto fcom = FightComponentCenter::GetComponent(trans);
  if (!fromSave || !fcom) return false;
  fcom->DispatchSpawnEvent();
  // The record lives on in the component, but this roster must learn of it. The Init methods read
  // it back through GetCharDataByTransform right afterwards.
  m_roster.m_dict_CharDataInstance[trans] = fcom->GetCharData();
  return true;
}

// The part that is common to all who belong to a side. It puts the record into the component, the
// static caches and the roster's map, and takes team flag and layer from bPlayerTeam. What kind of
// fighter it is, the caller still has to mark on the returned component.
Ref<FightComponent> StageCharSystem::BindFightComponent(const Fighter& trans, const Row<CharData>& char_data,
                                                        bool bPlayerTeam) {
  trans->AddComponent<CharGameEventMgr>()->Init();
  const auto fcom = trans->AddComponent<FightComponent>();
  fcom->SetupCharData(char_data);
  AddToStaticCache_CharData(char_data);
  char_data->SetupLinkTransform(trans);
  if (bPlayerTeam) AddToStaticCache_PlayerCharData(char_data);
  (bPlayerTeam ? fcom->m_bPlayerTeam : fcom->m_bEnemyTeam) = true;
  trans->SetLayer(Layer(bPlayerTeam ? "Player" : "Enemy"));
  m_roster.m_dict_CharDataInstance[trans] = char_data;
  return fcom;
}

// Works in two halves. The first builds components and mind and is left out for a fighter who
// comes back; the second enters him in the lists and gives him his auras, and runs both times.
// False means that the object, its link or its record was missing, and by then no component has
// been added.
bool StageCharSystem::InitPlayerObj(const Fighter& aCharTransform, const std::string& char_sn,
                                    const std::string& ai_roadmap, bool fromSave) {
  if (!Exists(aCharTransform, "player ")) return false;
  if (!ComesBack(aCharTransform, fromSave)) {
    const auto link = FindLink(aCharTransform, "player");
    const auto record = link ? Init_Player_Data(link, char_sn, GameTypes::Player) : nullptr;
    if (!record) return false;

    const auto fcom = BindFightComponent(aCharTransform, record, true);
    // The object must outlive the loading of the next block, since SaveToStaticData carries the
    // object itself and not a description of it.
    aCharTransform->KeepAcrossLoads();
    fcom->m_bIsPlayer = true;
    AddBody(aCharTransform);
    AddHeroEffects(aCharTransform);
    if (m_pk_mode) {
      fcom->EnableAutoRunningSpeedUp(false);
      SetupHandicap(*record, 1);
      BindMind(aCharTransform, ai_roadmap, kPvpRoadMap);
    } else {
      const bool pad = GameGlobalVariables::m_bVirtualPadMode;
      aCharTransform->AddComponent<PowerExplosionProcess>();
      if (const auto model = aCharTransform->FindChild("Model")) model->AddComponent<HightLightController>();
      // The road map passed here is never empty, so outside pk mode the caller's ai_roadmap has no
      // effect on a player.
      BindMind(aCharTransform, pad ? "ArpgAI_PlayerAutoAttackWithPad" : "ArpgAI_PlayerAutoAttack", "");
      fcom->EnableAutoRunningSpeedUp(!pad);
      if (record->m_EnableComboAttack) fcom->SetComboAttackEnableFlag(true);
      // Relies on AddBody above, which has added the CharacterMoveSystem.
      aCharTransform->GetComponent<CharacterMoveSystem>()->SetPlayerMode(true);
    }
  }
  // Read from the roster, because the record made above exists only on the branch for new
  // fighters. Both branches have filled the map.
  const auto record = m_roster.GetCharDataByTransform(aCharTransform);
  m_roster.SetToPlayerList(aCharTransform);
  CollectResourcesFromCharacter(aCharTransform, record, GameGlobalVariables::m_bAssetBundleMode);
  AuraSystem::AddFrontHealAura(aCharTransform);
  // His passive auras may also count for the team. They are collected here and handed round later
  // by InitTriggerAruas.
  SetupPassiveSpell(aCharTransform, record, true, true, false);
  SetupEquipAuras(aCharTransform, char_sn);
  if (GameGlobalMode::IsDualMode()) SetupEscortAuras(aCharTransform, 1);
  return true;
}

// A friend gets a player's record and stands on the player's side, but is marked as a friend and
// goes into the helpers' list. He is made hidden, and someone has to call ShowFriend for him.
bool StageCharSystem::InitFriendObj(const Fighter& aCharTransform, const std::string& char_sn,
                                    const std::string& ai_roadmap, bool fromSave) {
  if (!Exists(aCharTransform, "friend ")) return false;
  const bool stays = GameGlobalMode::IsTeamStageMode();
  if (ComesBack(aCharTransform, fromSave)) {
    m_helpers.SetupTimer(aCharTransform);
  } else {
    // Only new fighters are renamed. A friend who is carried over several blocks would otherwise
    // gather one prefix after another.
    aCharTransform->name = "friend - " + aCharTransform->name;
    const auto link = FindLink(aCharTransform, "friend");
    const auto record = link ? Init_Player_Data(link, char_sn, GameTypes::Player) : nullptr;
    if (!record) return false;

    BindFightComponent(aCharTransform, record, true)->m_bIsFriend = true;
    aCharTransform->KeepAcrossLoads();
    AddBody(aCharTransform);
    m_helpers.SetupTimer(aCharTransform);
    // In a team stage friends fight like arena heroes; elsewhere they have a road map of their
    // own.
    BindMind(aCharTransform, ai_roadmap, stays ? kPvpRoadMap : "ArpgAI_FriendAutoAttack");
  }
  const auto record = m_roster.GetCharDataByTransform(aCharTransform);
  CollectResourcesFromCharacter(aCharTransform, record);
  m_helpers.AddFriend(aCharTransform);
  // His passive spells work for himself alone and add nothing to the team's auras.
  SetupPassiveSpell(aCharTransform, record, false, true, false);
  SetupEquipAuras(aCharTransform, char_sn);
  // An absolute scale and not a factor, so coming back again and again doesn't make him smaller.
  aCharTransform->SetLocalScale({0.9f, 0.9f, 0.9f});
  dispatchEvent(Event::FRIEND_ICON_SET, {.gameObj = aCharTransform});
  // Counts on AddFriend having put him at the end of the list: with three friends he is number 2.
  m_helpers.HideFriend(static_cast<int>(m_roster.m_curr_friends.size()) - 1);
  return true;
}

// Makes supporters for both sides. The side decides the type of the record, the list he joins and
// the map that his team auras go into.
bool StageCharSystem::InitSupportObj(const Fighter& aCharTransform, int iSelectSpellIndex, const std::string& char_sn,
                                     bool bPlayerTeam, const std::string& ai_roadmap, bool fromSave) {
  if (!Exists(aCharTransform, "support ")) return false;
  if (!ComesBack(aCharTransform, fromSave)) {
    aCharTransform->name = "support - " + aCharTransform->name;
    const auto link = FindLink(aCharTransform, "support");
    const int type = bPlayerTeam ? GameTypes::Player_Supporter : GameTypes::Enemy_Supporter;
    const auto record = link ? Init_Player_Data(link, char_sn, type) : nullptr;
    if (!record) return false;

    const auto fcom = BindFightComponent(aCharTransform, record, bPlayerTeam);
    aCharTransform->KeepAcrossLoads();
    fcom->m_bIsSupporter = true;
    fcom->m_skills.FindSupportSpellIndex();
    // The chosen index replaces what FindSupportSpellIndex found, so it must be set after it.
    // Enemy supporters, and those made with "0", keep the spell that was found.
    const bool has_chosen = bPlayerTeam && char_sn != "0";
    if (has_chosen) fcom->m_skills.SetSupportSpellIndex(iSelectSpellIndex);
    AddBody(aCharTransform);
    AddHeroEffects(aCharTransform);
    BindMind(aCharTransform, ai_roadmap, "ArpgAI_SupportAutoAttack");
  }
  const auto record = m_roster.GetCharDataByTransform(aCharTransform);
  Fighters& supporters = bPlayerTeam ? m_roster.m_curr_supporters : m_roster.m_enemy_supporters;
  // Taken before push_back, so it is his own place: with two already there he gets 2. The
  // component, the icon event and HideSupporter must agree on this number. It is written again for
  // one who comes back, since his place depends on who was entered before him.
  const int index = static_cast<int>(supporters.size());
  supporters.push_back(aCharTransform);
  FightComponentCenter::GetComponent(aCharTransform)->m_iSupporterIndex = index;
  CollectResourcesFromCharacter(aCharTransform, record);
  SetupPassiveSpell(aCharTransform, record, true, bPlayerTeam, false);
  SetupEquipAuras(aCharTransform, char_sn);
  dispatchEvent(Event::SUPPORT_SPELL_ICON_SET, {.iData = index, .bData = bPlayerTeam, .gameObj = aCharTransform});
  m_helpers.HideSupporter(index, bPlayerTeam);
  return true;
}

// Makes the enemy but doesn't put him on stage: that is left to the caller, as
// CreateChar_EditorMode does with SetEnemyIntoStage. There is no way back from a save here, so
// each call builds anew.
bool StageCharSystem::InitEnemyObj(const Fighter& aCharTransform, bool boss_flag, const std::string& ai_roadmap) {
  if (!Exists(aCharTransform, "enemy ")) return false;
  aCharTransform->name = "enemy - " + aCharTransform->name;
  const auto link = FindLink(aCharTransform, "enemy");
  const auto extra = aCharTransform->GetComponent<CharDataLinkExtra>();
  const auto record = link ? InitCharData(link, extra, "0", GameTypes::Enemy) : nullptr;
  if (!record) return false;
  record->m_boss_flag = boss_flag;
  record->SetDmgFloatToEnemyType();
  // The number tells apart enemies made from the same model, as in "enemy - Wolf.7". It is added
  // only now because the record has to exist first.
  aCharTransform->name += "." + std::to_string(record->m_instance_sn);
  if (boss_flag) StrengthenForceBoss(*record);
  StrengthenForTeamStage(*record);

  BindFightComponent(aCharTransform, record, false)->m_bIsEnemy = true;
  AddBody(aCharTransform);
  if (m_pk_mode) {
    AddHeroEffects(aCharTransform);
    SetupHandicap(*record, -1);
    BindMind(aCharTransform, ai_roadmap, kPvpRoadMap);
  } else {
    BindMind(aCharTransform, ai_roadmap, "ArpgAI_Enemy001");
  }
  CollectResourcesFromCharacter(aCharTransform, record);
  // The last flag turns off the unlock check, so an enemy has all his passive spells whatever his
  // m_strengthen.
  SetupPassiveSpell(aCharTransform, record, false, false, true);
  if (!m_pk_mode && m_EnemyTouchTemplates) SetupEnemyTouch(aCharTransform);
  return true;
}

// All who fight against a force's boss take from the same health.
void StageCharSystem::StrengthenForceBoss(CharData& boss) {
  if (m_force_dungeon_mode && m_refresh_boss_hp) {
    boss.SetHp(static_cast<float>(GameDataSystem::GetForceStageBossMaxHp()));
  }
}

void StageCharSystem::StrengthenForTeamStage(CharData& enemy) {
  if (!GameGlobalMode::IsTeamStageMode() || !GameDataSystem::m_team_stage_now_room_data) return;
  // The row is found by the room's type and its lowest level. Without one the enemy stays as he
  // is. This is asked for each enemy of a team stage, not only for a boss.
  const auto row = Lookup(GameDataSystem::m_team_stage_boss_data, GameDataSystem::m_team_stage_now_room_data->type,
                          GameDataSystem::m_team_stage_now_room_min_level);
  if (!row) return;
  const auto hp = static_cast<float>(row->hp_value);
  const auto atk = static_cast<float>(row->atk_value);
  const auto def = static_cast<float>(row->def_value);
  enemy.m_hp_max_final += hp;
  enemy.SetHp(hp);
  // The bonus goes on the base and on the final value alike, as nothing here works the second out
  // from the first. With a row value of 50, an attack of 100 and a final one of 120 become 150 and
  // 170.
  enemy.m_atk += atk;
  enemy.m_atk_final += atk;
  enemy.m_def += def;
  enemy.m_def_final += def;
}

// A finger needs more room than a blade.
void StageCharSystem::SetupEnemyTouch(const Fighter& enemy) {
  const auto touch = Copy(m_EnemyTouchTemplates, enemy);
  touch->name = "InputManager.EnemyTouch";
  touch->SetLocalPosition(Vec3(0));
  const auto body = enemy->GetComponent<CapsuleCollider>();
  const auto area = touch->GetComponent<CapsuleCollider>();
  // Without a capsule on both, the touch area stays in the size of its template.
  if (!body || !area) return;
  // A body with radius 0.5 and height 2 gets an area of 0.6 and 2.4. If the body's centre is at 1,
  // the area's lies at 0.8, a little lower.
  area->radius = body->radius * 1.2f;
  area->height = body->height * 1.2f;
  area->centre = {area->centre.x, body->centre.y * 0.8f, 0};
}

// Builds a hero as for a player, from his char_sn and with equipment auras, but with an enemy's
// record type and on the enemy's side. He is neither kept across loads nor restored from a save.
bool StageCharSystem::InitOpponentObj(const Fighter& aCharTransform, const std::string& char_sn,
                                      const std::string& ai_roadmap) {
  if (!Exists(aCharTransform, "opponent ")) return false;
  aCharTransform->name = "opponent - " + aCharTransform->name;
  const auto link = FindLink(aCharTransform, "player");
  const auto record = link ? Init_Player_Data(link, char_sn, GameTypes::Enemy) : nullptr;
  if (!record) return false;

  const auto fcom = BindFightComponent(aCharTransform, record, false);
  fcom->m_bIsEnemy = true;
  AddBody(aCharTransform);
  AddHeroEffects(aCharTransform);
  BindMind(aCharTransform, ai_roadmap, kPvpRoadMap);
  if (m_pk_mode) {
    fcom->SetupPowerSkill(true, true);
    SetupHandicap(*record, -1);
  } else {
    aCharTransform->AddComponent<PowerExplosionProcess>();
  }
  m_roster.SetToOpponentList(aCharTransform);
  CollectResourcesFromCharacter(aCharTransform, record);
  AuraSystem::AddFrontHealAura(aCharTransform);
  // The team auras go into the map of the other side, which InitTriggerAruas hands out only in pk
  // mode.
  SetupPassiveSpell(aCharTransform, record, true, false, false);
  SetupEquipAuras(aCharTransform, char_sn);
  if (GameGlobalMode::IsDualMode()) SetupEscortAuras(aCharTransform, 0);
  return true;
}

// Joins the player list like any hero, but gets no passive, equipment or front heal auras. The
// augur's aura is added only when he is built, so coming back doesn't add it a second time.
bool StageCharSystem::InitEscortGuardPlayerObj(const Fighter& aCharTransform, const std::string& char_sn,
                                               const std::string& ai_roadmap, bool fromSave) {
  if (!Exists(aCharTransform, "player ")) return false;
  if (!ComesBack(aCharTransform, fromSave)) {
    const auto link = FindLink(aCharTransform, "player");
    const auto record = link ? Init_Player_Data(link, char_sn, GameTypes::Player) : nullptr;
    if (!record) return false;

    const auto fcom = BindFightComponent(aCharTransform, record, true);
    aCharTransform->KeepAcrossLoads();
    fcom->m_bIsPlayer = true;
    AddBody(aCharTransform);
    aCharTransform->AddComponent<CharStrengthenParticles>();
    fcom->EnableAutoRunningSpeedUp(false);
    BindMind(aCharTransform, ai_roadmap, "ArpgAI_EscortGuardPlayer");
    SetupEscortAuras(aCharTransform, 2);
  }
  m_roster.SetToPlayerList(aCharTransform);
  CollectResourcesFromCharacter(aCharTransform, m_roster.GetCharDataByTransform(aCharTransform));
  return true;
}

// Belongs to the player's team by flag and layer, yet isn't entered in the player list, so code
// that walks that list won't meet it. It isn't kept across loads either.
bool StageCharSystem::InitEscortGuardHourseObj(const Fighter& aCharTransform, const std::string& ai_roadmap) {
  if (!Exists(aCharTransform, "")) return false;
  aCharTransform->name = "hourse - " + aCharTransform->name;
  const auto link = FindLink(aCharTransform, "hourse");
  const auto record = link ? Init_Player_Data(link, "0", GameTypes::Player) : nullptr;
  if (!record) return false;

  const auto fcom = BindFightComponent(aCharTransform, record, true);
  AddBody(aCharTransform);
  fcom->EnableAutoRunningSpeedUp(true);  // the longer it runs
  fcom->SetupRunningSpeedUpMax(1.5f);
  fcom->SetupRunningSpeedUpTimeScale(0.1f);
  BindMind(aCharTransform, ai_roadmap, "ArpgAI_EscortGuardHorse");
  CollectResourcesFromCharacter(aCharTransform, record);
  return true;
}

bool StageCharSystem::InitNpcObj(const Fighter& aCharTransform, const Row<CP_params>& cp_params) {
  if (!Exists(aCharTransform, "enemy ")) return false;
  aCharTransform->name = "npc - " + aCharTransform->name;
  const auto link = FindLink(aCharTransform, "enemy");
  const auto record = link ? InitCharData(link, nullptr, "0", GameTypes::NPC) : nullptr;
  if (!record) return false;
  record->SetDmgFloatToEnemyType();
  aCharTransform->name += "." + std::to_string(record->m_instance_sn);
  // BindFightComponent isn't used for an npc, because it would put him on one of the two sides.
  // The steps he needs are repeated below without team flag and without the team's layer.
  aCharTransform->SetLayer(Layer("NPC"));

  aCharTransform->AddComponent<CharGameEventMgr>()->Init();
  const auto fcom = aCharTransform->AddComponent<FightComponent>();
  fcom->SetupCharData(record);
  AddToStaticCache_CharData(record);
  fcom->m_cp_params = cp_params;
  fcom->m_bIsNPC = true;
  PhysicalAttack_Back::SetGravity(aCharTransform, false);
  record->SetupLinkTransform(aCharTransform);
  // Like the others he must be in this map, or his record can't be found from his object.
  m_roster.m_dict_CharDataInstance[aCharTransform] = record;
  CollectResourcesFromCharacter(aCharTransform, record);
  return true;
}

void StageCharSystem::CreateChar_EditorMode() {
  if (m_AssetBundleMode || m_Players.empty()) return;
  // Takes the slot by reference: when the fighter couldn't be made, his object is destroyed and
  // the slot set to null, so later loops can skip it.
  const auto keep = [](Fighter& fighter, bool made) {
    if (!made && fighter) {
      LogInfo("Destroy: " + fighter->name);
      fighter->SetActive(false);
      fighter->Destroy();
    }
    if (!made) fighter = nullptr;
    return made;
  };
  // Five players give three fighters, or all five when the demo flag raises the limit to 200.
  // Slots past the limit are left untouched.
  const std::size_t count = std::min<std::size_t>(m_Players.size(), m_DemoOrderChangePlayer ? 200 : 3);
  for (std::size_t i = 0; i < count; ++i) keep(m_Players[i], InitPlayerObj(m_Players[i], "0", "", false));
  // A second pass, because only now is it known who was made. If slot 0 failed, the hero in slot 1
  // leads and gets icon 0.
  bool led = false;
  for (std::size_t i = 0; i < count; ++i) {
    if (!m_Players[i]) continue;
    // exchange hands back the old value: false for the first fighter found, true for those after
    // him.
    if (std::exchange(led, true)) {
      m_roster.SetPlayerOutOfStage(m_Players[i]);
    } else {
      m_roster.SetPlayerIntoStage(m_Players[i], true);
      dispatchEvent(Event::CHAR_ICON_SET, {.iData = 0, .gameObj = m_Players[i]});
    }
  }
  for (Fighter& enemy : m_Enemies) {
    if (keep(enemy, InitEnemyObj(enemy, false, ""))) m_roster.SetEnemyIntoStage(enemy, false, false);
  }
  if (m_Friend) {
    keep(m_Friend, InitFriendObj(m_Friend, "0", "", false));
  } else {
    // Sent without an object, so that the icon's listeners hear that there is no friend.
    dispatchEvent(Event::FRIEND_ICON_SET);
  }
  if (m_Supporter) keep(m_Supporter, InitSupportObj(m_Supporter, 0, "0", true, "", false));
}

// ---- The auras that they bring along

void StageCharSystem::SetupPassiveSpell(const Fighter& trans, const Row<CharData>& char_data, bool a_bCanTeamEffect,
                                        bool a_bPlayer, bool a_bForcePassive) {
  // Walks the passive spells in order and turns those that always trigger into standing auras.
  // Those that may count for the team are also noted in the map of their side.
  if (!trans || !char_data) return;
  for (int i = 0; i < std::ssize(char_data->Passive_Spell_Ids); ++i) {
    const int unlocked_at = Lookup(GameDataSystem::m_character_passive_unlock_data, i + 1);
    // Ends the whole walk and doesn't just skip one spell, so the unlock values have to rise with
    // the index. With 1, 3 and 5 and an m_strengthen of 3, the first two spells count and the
    // third ends it.
    if (!a_bForcePassive && char_data->m_strengthen < unlocked_at) return;
    const auto spell = char_data->GetPassiveSpell(i);
    const auto hit = spell ? spell->m_SpellEffect : nullptr;
    // Only a trigger with a probability of exactly 100 becomes an aura here. A spell with a lower
    // chance is passed over.
    if (!hit || !hit->m_TriggerFlag || hit->m_TriggerProbability != 100) continue;
    const int level = char_data->GetPassiveSkillLevel(i);
    for (const auto* link :
         {&hit->m_TriggerEffectBuffer1, &hit->m_TriggerEffectBuffer2, &hit->m_TriggerEffectBuffer3}) {
      const auto aura = link->get();
      if (!aura) continue;
      AuraSystem::AddAura_FromTrigger(trans, aura->m_AuraName, level);
      // The first level of an aura counts for the whole team.
      if (!a_bCanTeamEffect || !aura->m_IsTeamEffect) continue;
      (a_bPlayer ? m_TeamAuraDatas : m_TeamAuraDatas_E).try_emplace(aura->m_AuraName, level);
    }
  }
}

// Has to run after all fighters are made, since each SetupPassiveSpell may still add to the maps.
// Supporters give their team auras to the maps, but only the heroes in the player list, and in pk
// mode the enemies on stage, receive them.
void StageCharSystem::InitTriggerAruas() {
  const auto give = [](const Fighters& fighters, const OrderedMap<std::string, int>& auras) {
    for (const Fighter& fighter : fighters) {
      for (const auto& [id, level] : auras) AuraSystem::AddAura_FromTrigger(fighter, id, level);
    }
  };
  give(m_roster.m_curr_players, m_TeamAuraDatas);
  if (m_pk_mode) give(m_roster.m_EnemiesOnStage, m_TeamAuraDatas_E);
}

void StageCharSystem::SetupEquipAuras(const Fighter& trans, const std::string& a_char_sn) {
  for (const std::string& id : GameDataSystem::GetEquipAurasInChar(a_char_sn)) {
    if (!id.empty()) AuraSystem::AddAura_FromTrigger(trans, id, 0);
  }
}

void StageCharSystem::SetupEscortAuras(const Fighter& trans, int type) {
  // In dual mode opponents pass 0 and players 1. Escort guards pass 2, and any other number would
  // be treated like theirs.
  const int augur = type == 0   ? GameDataSystem::m_now_escort_robed_augur_id
                    : type == 1 ? GameDataSystem::m_escort_rob_augur_id
                                : GameDataSystem::m_escort_guard_augur_id;
  const auto row = Lookup(GameDataSystem::m_escort_augur_data_dict, augur);
  // An augur id without a row simply brings no aura.
  if (row) AuraSystem::AddAura_FromTrigger(trans, row->augur_aura_id, 0);
}

// ---- Who attacks a cart

bool StageCharSystem::Show_Robber() {
  // The leader is needed for the place where the copy appears. It is only a scene object: it gets
  // no record or mind here, and another call puts a new copy into m_Robber.
  const Fighter leader = m_roster.GetPlayer(0);
  if (!Robber || !leader) return false;
  m_Robber = Copy(Robber);
  m_Robber->SetPosition(leader->position());
  m_Robber->SetRotation({1, 0, 0, 0});
  return true;
}
