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

// Hands the team's scene objects from one stage block to the next through s_carried, and puts
// saved health, cooldowns and power back on fighters who are already on stage. Saving fills
// s_carried with the three team lists and two helper flags. Restoring empties it, moves the same
// objects to the start point and runs them through the Init methods with fromSave set, so that
// they keep their records. ReleaseSavedData is the way out when no restore follows.
// InitCharData_ExpeditionMode stands apart from this and reads the stage lists, so they must be
// filled first.
void StageCharSystem::SaveToStaticData() {
  s_carried = Carried{m_roster.m_curr_players, m_roster.m_curr_friends, m_roster.m_curr_supporters,
                      m_helpers.m_bFriendCalling(), m_helpers.m_bFriendTimeUp()};
}

void StageCharSystem::RestoreFromStaticData(const Ref<SceneObject>& start_point) {
  const auto place = [&](const Fighter& fighter) {
    fighter->SetPosition(start_point->position());
    fighter->SetRotation(start_point->rotation());
  };
  // SaveToStaticData must have run before, as the optional is read without a check. The exchange
  // leaves it empty, so a later ReleaseSavedData can't let go of fighters who are in use again.
  const Carried carried = *std::exchange(s_carried, std::nullopt);
  int index = 0;
  for (const Fighter& player : carried.players) {
    // Counted before the null check, so that slots keep their numbers: from {A, null, C}, C still
    // gets icon 2.
    const int i = index++;
    if (!player) continue;
    place(player);
    InitPlayerObj(player, "0", "", true);
    i == 0 ? m_roster.SetPlayerIntoStage(player, true) : m_roster.SetPlayerOutOfStage(player);
    PowerManager::AddPlayer(player);
    dispatchEvent(Event::CHAR_ICON_SET, {.iData = i, .gameObj = player});
  }
  for (const Fighter& helper : carried.friends) {
    if (!helper) continue;
    place(helper);
    InitFriendObj(helper, "0", "", true);
  }
  // InitFriendObj has just hidden each friend, so those who should be seen must be shown again.
  if (GameGlobalMode::IsTeamStageMode()) {
    for (int i = 0; i < std::ssize(m_roster.m_curr_friends); ++i) m_helpers.ShowFriend(i, nullptr);
  } else if (!m_roster.m_curr_friends.empty()) {
    m_helpers.m_bFriendCalling(carried.friend_calling);
    m_helpers.m_bFriendTimeUp(carried.friend_time_up);
    if (m_helpers.IsFriendShowing(0)) m_helpers.ShowFriend(0, nullptr);
  }
  for (const Fighter& supporter : carried.supporters) {
    if (!supporter) continue;
    place(supporter);
    InitSupportObj(supporter, 0, "0", true, "", true);
  }
}

void StageCharSystem::ReleaseSavedData() {
  if (!s_carried) return;
  for (const Fighters* team : {&s_carried->players, &s_carried->supporters, &s_carried->friends}) {
    for (const Fighter& fighter : *team) StageRoster::ReleaseChar(fighter);
  }
  s_carried.reset();
}

void StageCharSystem::ClearStaticCache_CharData() {
  GameDataSystem::own::m_char_data_instance_dict.clear();
  GameDataSystem::own::m_char_data_sn_dict.clear();
  GameDataSystem::own::m_fight_player_char_data = nullptr;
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
      // A stored -1 leaves the health as it is, while the cooldowns are still set.
      if (hero->char_hp != -1) fcom->GetCharData()->SetHp(static_cast<float>(hero->char_hp));
      fcom->m_skills.SetupSpellCD_NormalSkill(0, static_cast<float>(hero->spell_1_cd));
      fcom->m_skills.SetupSpellCD_NormalSkill(1, static_cast<float>(hero->spell_2_cd));
      fcom->m_skills.SetupSpellCD_NormalSkill(2, static_cast<float>(hero->spell_3_cd));
    }
  };
  apply(m_roster.m_PlayersOnStage, GameDataSystem::m_pvpc_my_warehouse_char_dict);
  apply(m_roster.m_EnemiesOnStage, GameDataSystem::m_pvpc_opponent_warehouse_char_dict);
}
