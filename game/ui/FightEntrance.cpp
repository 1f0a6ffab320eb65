/*
 * Leads from the lobby into a fight in three steps. The event READY_TO_LOAD_STAGE fills the
 * rosters and the stage data, a moment later effects and sounds are released and a loading picture
 * is fetched, and then the scene "ReadyToLoadStage" is loaded. The steps pass each other no teams
 * or stage: these wait in static data of StageConfig, GameDataSystem and StageLoadingSystem. The
 * game mode has to be set before the event comes, because it decides which teams, friends and
 * picture are taken.
 */
#include "game/ui/FightEntrance.h"

#include "engine/core/Random.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/assets/CachedTextureLoader.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/hud/TeamManager.h"
#include "game/battle/stage/StageConfig.h"
#include "game/battle/stage/StageLoadingMenu.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(FightEntrance)

static void CloseMenus() {
  if (const auto menus = MenuManager::instance) menus->Release();
}
// The comma expression hands CloseMenus to StageLoadingMenu while statics are initialised; the
// true after it merely gives the variable a value.
static const bool closes = (StageLoadingMenu::CloseLobby = CloseMenus, true);

namespace {

struct Teams {
  Row<t_account_team> mine, opponents;
};

// Either row may be null: carts and ordinary stages have no opposing team here, and a team may not
// be there yet. SetupRosters therefore tests both before it reads them.
Teams FindTeams() {
  using namespace GameDataSystem;
  switch (GameGlobalMode::GetGameMode()) {
    case GameMode::PVPB_MODE:
      return {GetFightTeam(TEAM_TYPE::PVPB_TEAM), m_pvpb_opponent_team};
    case GameMode::EXPEDITION_MODE:
      return {GetFightTeam(TEAM_TYPE::PVPC_TEAM), m_pvpc_opponent_team};
    case GameMode::FORCE_WAR:
      return {GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM), m_gvg_opponent_team};
    case GameMode::ARTIFACT_MODE:
      return {GetFightTeam(TEAM_TYPE::STAGE_TEAM), m_pvp_af_now_opponent_team};
    case GameMode::DUAL_MODE:
      return {m_escort_rob_team, m_escort_robed_team};
    case GameMode::CART_MODE:
      return {m_escort_guard_team, nullptr};
    default:
      return {GetFightTeam(TEAM_TYPE::STAGE_TEAM), nullptr};
  }
}

// Who isn't owned, or is there already, leaves his place empty.
void SetupStageTeamData(const t_account_team& team) {
  for (int i = 0; i < GameGlobalMode::m_TeamPlayerCountMax; ++i) {
    const std::string& sn = team.team_sns.at(i);
    const auto hero = GameDataSystem::GetChar(sn);
    if (!hero) continue;
    // Comes before the names are written, so a hero whose cid is already there gets no place in
    // StageConfig either. ReadyToLoadFightStage clears TeamManager beforehand; otherwise heroes of
    // the last fight could count as duplicates.
    if (!TeamManager::Add(hero->cid)) {
      LogWarning("[error] character duplicated! sn: " + sn + ' ' + hero->cid);
      continue;
    }
    StageConfig::battleNameList[i] = hero->cid;
    StageConfig::battleSNList[i] = sn;
  }
  for (int i = 0; i < GameGlobalMode::m_SupporterCountMax; ++i) {
    // Supporters begin at entry 3 of team_sns, whatever the number of fighters: i = 1 reads entry
    // 4. A shorter list makes at() throw, so empty places must be present as entries.
    const std::string& sn = team.team_sns.at(3 + i);
    const auto hero = GameDataSystem::GetChar(sn);
    if (!hero) continue;
    StageConfig::supportNameList[i] = hero->cid;
    StageConfig::supportSNList[i] = sn;
    const int own = i == 0 ? team.sub_sk_1 : team.sub_sk_2;  // a tower's team keeps them itself
    StageConfig::supportSpellIndexList[i] =
        GameGlobalMode::IsExpeditionMode() ? own : GameDataSystem::GetSupportSkill(GameDataSystem::m_now_team_id, sn);
  }
}

// Unlike the player's own heroes, these are not added to TeamManager, so the same cid may stand on
// both sides. Here too an sn that GetChar doesn't find leaves its place as it was.
void SetupOpponentTeamData(const t_account_team& team) {
  for (int i = 0; i < GameGlobalMode::m_TeamPlayerCountMax; ++i) {
    const std::string& sn = team.team_sns.at(i);
    const auto hero = GameDataSystem::GetChar(sn);
    if (!hero) continue;
    StageConfig::opponentNameList[i] = hero->cid;
    StageConfig::opponentSNList[i] = sn;
  }
  for (int i = 0; i < GameGlobalMode::m_SupporterCountMax; ++i) {
    const std::string& sn = team.team_sns.at(3 + i);
    const auto hero = GameDataSystem::GetChar(sn);
    if (!hero) continue;
    StageConfig::opponentSupportNameList[i] = hero->cid;
    StageConfig::opponentSupportSNList[i] = sn;
    // The opponents' spells come from their team row in every mode, as m_now_team_id speaks of the
    // player's own team.
    StageConfig::opponentSupportSpellIndexList[i] = i == 0 ? team.sub_sk_1 : team.sub_sk_2;
  }
}

// The others at the table fight along, as friends.
void SetupTableMembers() {
  std::size_t slot = StageConfig::FRIEND_INDEX;
  for (const auto& member : GameDataSystem::m_team_stage_now_room_members_data) {
    const std::string& sn = member->player_hero_sn;
    // The player sits at the table too. He is known by his guid, or by the sn of his first
    // fighter, which is why SetupStageTeamData has to run before this.
    const bool myself = member->player_guid == GameGlobalVariables::account_guid || sn == StageConfig::battleSNList[0];
    if (sn.empty() || member->player_hero_texName.empty() || myself) continue;
    // Members beyond the last place are left out. The slot moves on only when it has been filled,
    // so those skipped leave no gap: with A, the player and B at the table, A gets FRIEND_INDEX
    // and B the place after it.
    if (slot == StageConfig::battleNameList.size()) return;
    StageConfig::battleNameList[slot] = "Char_" + member->player_hero_texName;
    StageConfig::battleSNList[slot++] = sn;
  }
}

// The first case that fits decides, and the later ones are not looked at: modes without friends,
// lessons with a fixed friend, the table of a team stage, and at last the friend the player chose.
void SetupFriends() {
  if (GameGlobalMode::IsDualMode() || GameGlobalMode::IsCartMode() || GameGlobalMode::IsForceWarMode()) return;
  // Outside a tutorial -1 matches no lesson.
  const int lesson = TeachingManager::IsTutorialRunning() ? TeachingManager::CheckNowShouldBeTeaching() : -1;
  if (lesson == 6 || lesson == 9) return StageConfig::SetupFriend("Char_QVMB0004", "0");
  if (GameGlobalMode::IsTeamStageMode()) return SetupTableMembers();
  if (const auto& chosen = GameDataSystem::m_last_selected_friend) {
    StageConfig::SetupFriend(chosen->cid, chosen->main_sn_1);
  }
}

void SetupRosters() {
  // The setup functions write only the places they can fill, so without this the others would
  // still name heroes of the fight before.
  StageConfig::Clear();
  const auto [mine, opponents] = FindTeams();
  GameDataSystem::own::m_curr_fight_team = mine;  // their bonds look at it
  if (mine) {
    SetupStageTeamData(*mine);
    // Without a first fighter nobody fights along, and SetupTableMembers would have no sn to tell
    // the player by.
    if (!StageConfig::battleNameList[0].empty()) SetupFriends();
  } else {
    LogWarning("my team is null!");
  }
  if (opponents) SetupOpponentTeamData(*opponents);
}

// The boss in a force's cellar keeps the wounds of earlier fights.
void SetupForceBoss(const std::string& stage) {
  // Off first, so that a stage without progress doesn't keep the flag of an earlier one.
  GameGlobalMode::SetRefreshBossHp(false);
  const auto progress = Lookup(GameDataSystem::m_force_stage_progress_dict, stage);
  if (!progress) return;
  GameDataSystem::SetForceStageBossMaxHp(static_cast<float>(progress->boss_hp));
  GameGlobalMode::SetRefreshBossHp(true);
}

std::string ChooseLoadingPicture() {
  if (GameGlobalMode::IsForceWarMode() && GameDataSystem::m_account_force) {
    // Force 2 gets "loading_GVG02". A player without a force falls through to the general
    // pictures.
    return "loading_GVG0" + std::to_string(GameDataSystem::m_account_force->force_id);
  }
  const auto& pictures = GameDataSystem::m_stage_loading_pics;
  return pictures.empty() ? "" : pictures[Random::Int(0, static_cast<int>(pictures.size()), Random::looks)]->pic;
}

}  // namespace

void FightEntrance::Awake() { Listen(this, Event::READY_TO_LOAD_STAGE, &FightEntrance::ReadyToLoadFightStage); }

// Expects chapter, stage and rank as the first three numbers of the event. The rosters are set up
// before the stage, and everything is in place before the loading is scheduled.
void FightEntrance::ReadyToLoadFightStage(GameEvent& evt) {
  GameGlobalMode::Lock();
  const int chapter = evt.iDataArray[0], stage = evt.iDataArray[1], rank = evt.iDataArray[2];
  TeamManager::ClearAll();
  TeachingManager::Close();
  SetupRosters();
  GameDataSystem::ResetFightStage(chapter, stage, rank);
  if (GameGlobalMode::IsPkMode()) GameDataSystem::SetupOpMode();
  GameDataSystem::SetupFightStageRank();
  StageLoadingSystem::m_stage_name = StageConfig::GetStageNameWithRank(chapter, stage, rank, 1);
  StageLoadingSystem::m_is_teaching_stage = false;
  // The key joins the three numbers, as "3-2-1" for chapter 3, stage 2 and rank 1, and has to be
  // spelled like those of m_force_stage_progress_dict.
  if (GameGlobalMode::IsForceDungeonMode()) SetupForceBoss(Join("-", chapter, stage, rank));
  // Tested before the gate is set, so that a second event sets the data anew but schedules no
  // second loading. With the two lines swapped, nothing would ever be scheduled.
  if (!m_loads_stage) CallLater(0.01f, &FightEntrance::PrepareLoadFightStage);
  m_loads_stage.emplace();
  dispatchEvent(Event::CHAT_ROOM_RESET_MENU);
}

void FightEntrance::PrepareLoadFightStage() {
  ParticleEffectSystem::ReleaseResources();
  SoundManager::ReleaseResources();
  const std::string picture = ChooseLoadingPicture();
  // No picture is no failure: the level is then loaded at once, without the detour through the
  // texture.
  if (picture.empty()) return StartLoadFightStage();
  // The level waits for this callback, so the picture is saved as the loading background before
  // the scene changes.
  CachedTextureLoader::LoadTexture(picture, {this, [this](const std::string&, const TexturePtr& texture) {
                                               CachedTextureLoader::SaveLoadingBg(texture);
                                               CallLater(0.01f, &FightEntrance::StartLoadFightStage);
                                             }});
}

void FightEntrance::StartLoadFightStage() { GameGlobalFunctions::ApplicationLoadLevel("ReadyToLoadStage"); }
