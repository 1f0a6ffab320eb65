// The team goes on to the next block of a stage, and a tower's heroes are as their last fight left them.
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/PowerManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/records/arenas.h"

void StageCharSystem::SaveToStaticData() {
  playerTransformSave = m_curr_players;
  m_bFriendCallingSave = m_bFriendCalling();
  m_bFriendTimeUpSave = m_bFriendTimeUp();
  m_FriendSave = m_Friend;
  m_supporterTransformSave = m_curr_supporters;
  m_FriendTansformSave = m_curr_friends;
  s_saveFlag = true;
}

void StageCharSystem::RestoreFromStaticData(const Ref<SceneObject>& start_point) {
  const auto place = [&](const Fighter& fighter) {
    fighter->SetPosition(start_point->position());
    fighter->SetRotation(start_point->rotation());
  };
  int index = 0;
  for (const Fighter& player : Fighters(playerTransformSave)) {
    const int i = index++;
    if (!player) continue;
    place(player);
    InitPlayerObj(player, "0", "", s_saveFlag);
    i == 0 ? SetPlayerIntoStage(player, true) : SetPlayerOutOfStage(player);
    PowerManager::AddPlayer(player);
    dispatchEvent(Event::CHAR_ICON_SET, {.iData = i, .gameObj = player});
  }
  m_Friend = m_FriendSave;
  for (const Fighter& helper : Fighters(m_FriendTansformSave)) {
    if (!helper) continue;
    place(helper);
    InitFriendObj(helper, "0", "", s_saveFlag);
  }
  if (GameGlobalMode::IsTeamStageMode()) {
    for (int i = 0; i < std::ssize(m_curr_friends); ++i) ShowFriend(i, nullptr);
  } else if (!m_curr_friends.empty()) {
    m_bFriendCalling(m_bFriendCallingSave);
    m_bFriendTimeUp(m_bFriendTimeUpSave);
    if (IsFriendShowing(0)) ShowFriend(0, nullptr);
  }
  for (const Fighter& supporter : Fighters(m_supporterTransformSave)) {
    if (!supporter) continue;
    place(supporter);
    InitSupportObj(supporter, 0, "0", true, "", s_saveFlag);
  }
  ClearSavedData();
}

void StageCharSystem::ClearSavedData() {
  playerTransformSave.clear();
  m_supporterTransformSave.clear();
  m_FriendTansformSave.clear();
  m_FriendSave = nullptr;
  m_bFriendCallingSave = m_bFriendTimeUpSave = false;
  s_saveFlag = false;
}

void StageCharSystem::ReleaseSavedData() {
  for (const Fighters* saved : {&playerTransformSave, &m_supporterTransformSave, &m_FriendTansformSave}) {
    for (const Fighter& fighter : *saved) ReleaseChar(fighter);
  }
}

void StageCharSystem::ClearStaticCache_CharData() {
  GameDataSystem::m_char_data_instance_dict.clear();
  GameDataSystem::m_char_data_sn_dict.clear();
  GameDataSystem::m_fight_player_char_data = nullptr;
}

void StageCharSystem::InitCharData_ExpeditionMode() {
  if (const auto& fights = GameDataSystem::m_pvpc_stage_records; !fights.empty()) {
    const auto& last = fights[fights.size() - 1];
    PowerManager::SetPlayerPower(last->team_rage_points);
    PowerManager::SetEnemyPower(last->opponent_rage_points);
  }
  const auto apply = [](const Fighters& fighters, const auto& heroes) {
    for (const Fighter& fighter : fighters) {
      const auto fcom = FightComponentCenter::GetComponent(fighter);
      const auto hero = fcom ? Lookup(heroes, fcom->GetCharData()->m_char_sn) : nullptr;
      if (!hero) continue;
      fcom->UpdateAuraFlags();  // a higher maximum would heal him once more
      if (hero->char_hp != -1) fcom->GetCharData()->SetHp(static_cast<float>(hero->char_hp));
      fcom->SetupSpellCD_NormalSkill(0, static_cast<float>(hero->spell_1_cd));
      fcom->SetupSpellCD_NormalSkill(1, static_cast<float>(hero->spell_2_cd));
      fcom->SetupSpellCD_NormalSkill(2, static_cast<float>(hero->spell_3_cd));
    }
  };
  apply(m_PlayersOnStage, GameDataSystem::m_pvpc_my_warehouse_char_dict);
  apply(m_EnemiesOnStage, GameDataSystem::m_pvpc_opponent_warehouse_char_dict);
}
