/*
 * Runs the panel that plays a stage already won with all stars without fighting it. Refresh comes
 * first, since it stores the chapter, stage and rank that every later check and request reads. A
 * press on a play button goes through Play, which tests the conditions in turn and hands over to a
 * VIP check; its callback, CheckNowFightTeam, sends the request. The answer opens the results and
 * redraws the panel, and closing the results announces any team level gained since the level was
 * noted.
 */
#include "game/campaign/StagePlayQuicklyUIManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/campaign/PlayQuicklyResultUI.h"
#include "game/cards/CharInfoUnit.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(StagePlayQuicklyUIManager)

namespace {
constexpr int kMostAtOnce = 5;
}  // namespace

void StagePlayQuicklyUIManager::Start() { resultUI->object().SetActive(false); }
void StagePlayQuicklyUIManager::OnDisable() { resultUI->object().SetActive(false); }

void StagePlayQuicklyUIManager::Refresh(int chapter, int stage, int rank) {
  m_iChpater = chapter;
  m_iStage = stage;
  m_iRank = rank;
  m_iTeam = GameDataSystem::m_now_team_id;
  if (const auto row = GameDataSystem::GetStageData(chapter, stage, rank)) {
    const auto boss = GameDataSystem::GetCharacterDef(row->boss_cid);
    // Has to be set before Refresh_Team, which passes it to each hero cell; a boss without a
    // definition counts as element 0.
    m_iBossElement = boss ? boss->element : 0;
  }
  Refresh_Stage();
  Refresh_Team();
}

void StagePlayQuicklyUIManager::Refresh_Team() {
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  for (std::size_t i = 0; i < charInfoUnit.size(); ++i) {
    const auto hero = team ? GameDataSystem::GetMyChar(team->team_sns[i]) : nullptr;
    charInfoUnit[i]->Refresh_SetBossElementHint(hero, m_iBossElement);
    charInfoUnit[i]->object().SetActive(hero != nullptr);
  }
  // Kept as well as shown: CheckNowFightTeam later sends this number with the request, so it is as
  // fresh as the last Refresh_Team.
  m_iTeamFightPoints = FightPoint::GetStageTeamFightPoints();
  if (team) team->fight_points = m_iTeamFightPoints;
  LabelFightPoint->SetText(LanguageStringTable::GetText("STAGEMENU_14_BATTLE_CHECK", m_iTeamFightPoints));
  const auto stage = GameDataSystem::GetStageData(m_iChpater, m_iStage, m_iRank);
  // Only a team below the stage's points is marked: with 5000 asked, 4999 turns the label to kBad
  // and 5000 leaves it in kInk.
  LabelFightPoint->SetColour(stage && m_iTeamFightPoints < stage->fight_points ? Theme::kBad : Theme::kInk);
}

void StagePlayQuicklyUIManager::Refresh_Stage() {
  using namespace GameDataSystem;
  LabelQuickPlayPoint->SetText(Number(GetAccountResource("play_stage_ticket")));
  // Holds the full number of plays left; the cap is applied where it is used. With 8 left the
  // label says 5, with 3 left it says 3, and below 1 it shows the text for no raid.
  m_iMaxPlayTimes = GetCanStagePlayTimes(m_iChpater, m_iStage, m_iRank);
  SpriteQuickPlayTimes->SetText(
      m_iMaxPlayTimes < 1
          ? LanguageStringTable::GetText("STAGEMENU_25_QUICKFIGHT_NORAID")
          : LanguageStringTable::GetText("STAGEMENU_24_QUICKFIGHT_MUL", std::min(m_iMaxPlayTimes, kMostAtOnce)));
  const bool swept = CheckAllStarOrNot();
  for (const auto& shown : {m_quickPlayPad, btnQuicllyPlay, btnQuicklyPlayMutli}) shown->SetActive(swept);
  // Tickets matter only until the VIP level for free sweeps is reached, so from that level on they
  // are hidden.
  nodeTickets->SetActive(swept && vip() < GetVipUnlockLevel(VIP_TYPE::FREE_QUICKLY_PLAY));
}

// ---- What a sweep takes

void StagePlayQuicklyUIManager::OnClick_PlayOneTime() {
  // The same operation serves a repeat from the open results. The noted level then stays as it
  // was, so a run of sweeps is counted as one: starting at 10 and reaching 11, then 12, closing
  // announces 10 to 12.
  if (resultUI->object().active()) {
    SoundManager::FadeInBGM();  // once more
  } else {
    m_temp_team_level = GameDataSystem::team_level();
  }
  m_btnPlayAgain->SetActive(true);
  Play(1, VIP_TYPE::PLAY_STAGE_TICKET);
}

void StagePlayQuicklyUIManager::OnClick_PlayMultiTimes() {
  m_temp_team_level = GameDataSystem::team_level();
  m_btnPlayAgain->SetActive(false);
  // With no plays left this asks for 0, which CheckPlayTimes turns into the offer to reset the
  // stage.
  Play(std::min(m_iMaxPlayTimes, kMostAtOnce), VIP_TYPE::QUICKLY_PLAY_TIMES);
}

// The first thing that's missing says so, or offers itself.
void StagePlayQuicklyUIManager::Play(int times, int privilege) {
  // Stored because the callback of the VIP check takes no arguments; CheckNowFightTeam reads it
  // from here.
  m_iPlayTimes = times;
  // The && chain stops at the first failure, so at most one message or offer opens per press.
  // Action points come first, then the earlier win and warehouse room, then the plays left.
  if (!CheckAllStarOrNot()) {
    ShowMessageBox(StringTable::GetStringByKey("LOCK_QUICK_PLAY_BY_STAGE_STAR"));
  } else if (CheckAp(times) && CheckPlayStage() && CheckPlayTimes(times)) {
    dispatchEvent(
        Event::VIP_CHECK_UNLOCK,
        {.id = privilege, .iData = times, .btn_yes_callback = {this, &StagePlayQuicklyUIManager::CheckNowFightTeam}});
  }
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

bool StagePlayQuicklyUIManager::CheckAllStarOrNot() const {
  const auto log = GameDataSystem::GetAccountStageLog(m_iChpater, m_iStage, m_iRank);
  // A stage without a log has never been opened to the player and counts as not swept; otherwise
  // three stars are needed.
  return log && log->stage_star > 2;
}

bool StagePlayQuicklyUIManager::CheckAp(int times) const {
  const auto row = GameDataSystem::GetStageData(m_iChpater, m_iStage, m_iRank);
  // The cost grows with the number of plays: at 6 points each, 5 plays need 30, and 29 bring up
  // the offer to buy more.
  if (!row || GameDataSystem::game_ap() >= row->cost_ap * times) return true;
  dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_AP});
  return false;
}

bool StagePlayQuicklyUIManager::CheckPlayStage() const {
  const auto log = GameDataSystem::GetAccountStageLog(m_iChpater, m_iStage, m_iRank);
  if (!log || log->win_times < 1) {
    ShowMessageBox(StringTable::GetStringByKey("STAGE_UNPASS"));
    return false;
  }
  // Here true means that the warehouse has no room for more equipment, so the sweep stops and the
  // event offers a way to deal with it.
  if (!GameDataSystem::CheckWarehouseEquipCntMax()) return true;
  dispatchEvent(Event::SALESMAN_WAREHOUSE_EQUIP, {.bData = true});
  return false;
}

bool StagePlayQuicklyUIManager::CheckPlayTimes(int times) {
  const int left = GameDataSystem::GetCanStagePlayTimes(m_iChpater, m_iStage, m_iRank);
  // The first test is not covered by the second: for a request of 0 plays, 0 left would pass as
  // enough.
  if (left > 0 && left >= times) return true;
  dispatchEvent(Event::VIP_BUY_RESET_STAGE,
                {.id = VIP_TYPE::MAIN_STAGE_RESET,
                 .iDataArray = std::vector{m_iChpater, m_iStage, m_iRank},
                 .btn_yes_callback = {this, &StagePlayQuicklyUIManager::Listener_BuyPlayTimes}});
  return false;
}

void StagePlayQuicklyUIManager::Listener_BuyPlayTimes() {
  // Buying does not resume the sweep. The owner is told, the count is read anew, and the player
  // presses again.
  callbackRefresh.Call("plays bought");
  Refresh_Stage();
}

void StagePlayQuicklyUIManager::CheckNowFightTeam() {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  // Serial numbers are strings, and "0" marks an empty place, here that of the leader.
  if (!team || team->main_sn_1 == "0") return ShowMessageBox(StringTable::GetStringByKey("TEAM_MUST_HAVE_LEADER"));
  if (m_iPlayTimes < 1) return;
  AppNetworkSystem::PlayStageQuickly(m_iChpater, m_iStage, m_iRank, m_iTeam, m_iPlayTimes, m_iTeamFightPoints,
                                     {this, &StagePlayQuicklyUIManager::Response_PlayQuickly});
}

// ---- What it has brought

void StagePlayQuicklyUIManager::Response_PlayQuickly(const Row<WWWResponse>& answer, int code, const std::string&) {
  // A failed request leaves the panel and the noted level as they were.
  if (!answer || code < 0) return;
  resultUI->object().SetActive(true);
  // The noted level is from before the sweep and team_level() is read after the answer, so the
  // results can show the difference.
  resultUI->ShowResult(GameDataSystem::GetCacheRewardInfoList(), m_temp_team_level, GameDataSystem::team_level());
  callbackRefresh.Call("sweep");
  Refresh_Team();
  Refresh_Stage();
}

void StagePlayQuicklyUIManager::OnClick_CloseResult() {
  Refresh_Stage();
  CheckTeamLevelUp();
  resultUI->object().SetActive(false);
  MenuSoundManager::PlaySound("OPEN");
  SoundManager::FadeInBGM();
  MenuManager::Check_Adventure_Event();
}

void StagePlayQuicklyUIManager::CheckTeamLevelUp() const {
  const int level = GameDataSystem::team_level();
  if (level <= m_temp_team_level) return;
  dispatchEvent(Event::FIGHTER_TEAM_LEVEL_UP, {.iDataArray = std::vector{m_temp_team_level, level}});
}
