// From a stage of an event into its fight. Whoever has won there once can send somebody instead.
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/campaign/PlayQuicklyResultUI.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/StageMight.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/events/EventStageMenuUIManager.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/teams/TeamLeader.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

// A stage without a log counts as not won. The answer decides whether the raid button is shown,
// and is asked for again when it is pressed.
static bool HasWon(int chapter, int stage, int rank) {
  const auto log = GameDataSystem::GetAccountStageLog(chapter, stage, rank);
  return log && log->win_times > 0;
}

// ---- Who goes

void EventStageMenuUIManager::OnClick_ShowTeamInfoWindow(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  // From here the chosen stage lives in m_iSelectStage; the team window, the fight and the raid
  // all read it from there.
  m_iSelectStage = button->GetComponentInParents<EventSubStageUnit>()->stage();
  GameDataSystem::CacheCurrentSelectedStage(m_iChapter, m_iSelectStage, m_iRank);
  ReadyPlayEventStage();
}

// Opens the team window only if the stage can be paid for. With 10 AP and a cost of 12 the player
// is sent to buy AP; only when that suffices are the remaining plays looked at.
void EventStageMenuUIManager::ReadyPlayEventStage() {
  const auto stage = GameDataSystem::GetStageData(m_iChapter, m_iSelectStage, m_iRank);
  if (stage && GameDataSystem::game_ap() < stage->cost_ap) {
    return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_AP});
  }
  if (GameDataSystem::GetEventStageRemainTimes(m_iChapter) < 1) {
    // The callback merely redraws the event with its new count. It doesn't open the team window,
    // so the stage has to be pressed again.
    return dispatchEvent(Event::VIP_BUY_RESET_STAGE,
                         {.iDataArray = std::vector{m_iChapter, m_iStage, m_iRank},
                          .btn_yes_callback = {this, &EventStageMenuUIManager::OnRefreshSubStage}});
  }
  Refresh_Team();
  m_nodeTeamWindow->SetActive(true);
  m_ObjRaid->SetActive(m_iChapter != EVENT_STAGE_ID::DAILY_BOSS_STAGE && HasWon(m_iChapter, m_iSelectStage, m_iRank));
}

void EventStageMenuUIManager::Refresh_Team() {
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  const auto stage = GameDataSystem::GetStageData(m_iChapter, m_iSelectStage, m_iRank);
  for (std::size_t i = 0; i < charInfoUnit.size(); ++i) {
    // One serial is read for each slot of charInfoUnit, so team_sns must have at least as many
    // entries. No team, or no hero for a serial, switches the slot off.
    const auto hero = team ? GameDataSystem::GetMyChar(team->team_sns[i]) : nullptr;
    charInfoUnit[i]->object().SetActive(hero != nullptr);
    if (hero) charInfoUnit[i]->Refresh(hero);
  }
  if (stage) ShowStageMight(m_labelTeamFightPoint, m_labelStageFightPoint, *stage);
}

// Its heroes are chosen elsewhere; the event is still open when the player comes back.
void EventStageMenuUIManager::OnClick_EditEventStageTeam() {
  MenuSoundManager::PlaySound("SELECT2");
  HideWindows();
  MenuManager::RegisterBackCallback(nullptr, {});
  // HideMenu is not used here because it would drop the open event. ShowMenu later finds the
  // selection still set and, through ShowChapter, registers the way back that was cleared above.
  object().SetActive(false);
  dispatchEvent(Event::TEAM_MENU_SHOW, {.iData = 0});
}

// ---- Into the fight

// The boss never rests.
bool EventStageMenuUIManager::MayPlayNow() const {
  // PlayTip also has a text when no plays are left, so that stops the player here too, with the
  // same message as the rest does.
  if (m_iChapter == EVENT_STAGE_ID::DAILY_BOSS_STAGE || PlayTip().empty()) return true;
  ShowMessageBox(LanguageStringTable::GetText("EVENTSTAGE_26_CD_NOW_TEXT"));
  return false;
}

// The checks run from the team's strength to the timer, and the first that fails ends the attempt.
// The team window is closed only after the last of them, so after a refusal the player still has
// it.
void EventStageMenuUIManager::OnClick_EnterFight() {
  using namespace GameDataSystem;
  MenuSoundManager::PlaySound("OPEN");
  const auto stage = GetStageData(m_iChapter, m_iSelectStage, m_iRank);
  if (!CheckFightPointLimitPass(FPLimitType::Stage, stage ? stage->fight_points_limit : 0,
                                FightPoint::GetStageTeamFightPoints())) {
    return ShowMessageBox(StringTable::GetStringByKey("STAGE_CANT_PLAY_BY_LIMIT"));
  }
  if (!IsAvailableStage(m_iChapter, m_iSelectStage, m_iRank)) {
    return ShowMessageBox(LanguageStringTable::GetText("EVENTSTAGE_25_STAGE_UNAVAILABLE"));
  }
  if (CheckWarehouseEquipCntMax()) return dispatchEvent(Event::SALESMAN_WAREHOUSE_EQUIP, {.bData = true});
  if (!MayPlayNow()) return;
  dispatchEvent(Event::EVENT_STAGE_CHOOSE_FRIEND_UI_SHOW,
                {.iDataArray = std::vector{m_iChapter, m_iSelectStage, m_iRank}});
  m_nodeTeamWindow->SetActive(false);  // it would take the first step back
  // The player still has a friend to choose, so the stage's blocks can be loaded ahead of the
  // fight.
  StageJsonManager::PreLoadStageBlocksJson(m_iChapter, m_iSelectStage, m_iRank, {});
}

// ---- Somebody is sent

void EventStageMenuUIManager::OnClick_RaidStage() {
  // The raid may raise the level, so the old one has to be kept before anything is sent. If it
  // goes from 29 to 30, Response_Raid hands both numbers to the result window.
  m_temp_team_level = GameDataSystem::team_level();
  if (!MayPlayNow()) return;
  if (HasWon(m_iChapter, m_iSelectStage, m_iRank)) {
    m_nodeTeamWindow->SetActive(false);
    // The raid goes on only through the callback: CheckNowFightTeam sends the request, and
    // Response_Raid shows what it brought.
    dispatchEvent(Event::VIP_CHECK_UNLOCK, {.id = VIP_TYPE::EVENT_STAGE_RAID_VIP,
                                            .iData = 1,
                                            .btn_yes_callback = {this, &EventStageMenuUIManager::CheckNowFightTeam}});
  } else {
    ShowMessageBox(LanguageStringTable::GetText("EVENTSTAGE_29_NO"));
  }
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void EventStageMenuUIManager::CheckNowFightTeam() {
  // Without a leader nothing is sent, though the team window is already closed by now.
  if (!HasLeader()) return;
  AppNetworkSystem::PlayEventStageQuickly(m_iChapter, m_iSelectStage, m_iRank, TEAM_TYPE::STAGE_TEAM,
                                          {this, &EventStageMenuUIManager::Response_Raid});
}

void EventStageMenuUIManager::Response_Raid(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  resultUI->object().SetActive(true);
  resultUI->ShowResult(GameDataSystem::GetCacheRewardInfoList(), m_temp_team_level, GameDataSystem::team_level());
  // The event may have been closed while the request was under way, and OnRefreshSubStage needs an
  // open card.
  if (m_select_fightPrepare_stage) OnRefreshSubStage();
}

void EventStageMenuUIManager::OnClick_CloseResult() {
  resultUI->object().SetActive(false);
  MenuSoundManager::PlaySound("OPEN");
  SoundManager::FadeInBGM();
  MenuManager::Check_Adventure_Event();
}
