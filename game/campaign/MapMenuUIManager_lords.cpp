// The lords on the map's front: who they are, and the way into the fight for their place.
#include "game/app/MenuSoundManager.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/campaign/MapMenuUIManager.h"
#include "game/cards/StageMight.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/ui/GameEventDef_ui.h"

namespace {
constexpr int kLordChapter = 500;
}

void MapMenuUIManager::RefreshLordData() {
  for (int i = 0; i < std::ssize(m_LordIconUnit); ++i) {
    // The first icon is stage 1 of the lords, with the key "500-1", and stands for chapter 2 of
    // the map.
    const int stage = i + 1;  // of the lords; it belongs to the chapter after this one
    const auto lords = GameDataSystem::GetChapterLordDataByKey(Join("-", kLordChapter, stage));
    const bool open = GameDataSystem::GetAccountStageLog(kLordChapter, stage, 1) != nullptr;
    // Of the lords on record the first in the list is shown. Null makes the icon show a vacant
    // place.
    m_LordIconUnit[i]->Refresh(lords.empty() ? nullptr : lords[0], open);

    const auto chapter = GameDataSystem::GetChapterData(stage + 1);
    const auto& logs = GameDataSystem::m_dict_account_stage_logs;
    // A log of the chapter's first stage at any rank will do. Without it, or below the chapter's
    // level, the icon is hidden altogether, while open merely changes how it looks.
    const bool reached = std::ranges::any_of(
        logs, [&](const auto& log) { return log.second->chapter_id == stage + 1 && log.second->stage_id == 1; });
    m_LordIconUnit[i]->object().SetActive(reached && chapter && GameDataSystem::team_level() >= chapter->team_level);
  }
  // The stage comes from an event, so it is checked before it becomes an index. The flag stays up
  // until GetLordTexCallBack takes it down.
  if (m_bFightCallback && m_iCallbackStage > 0 && m_iCallbackStage <= std::ssize(m_LordIconUnit)) {
    OnClick_EnterLordFight(m_LordIconUnit[m_iCallbackStage - 1]);
  }
}

void MapMenuUIManager::OnClick_EnterLordFight(Ref<MapLordIconUnit> icon) {
  // The stage, the lock and its text are kept in members because the window is filled later, when
  // the answer arrives.
  m_iLordStage = static_cast<int>(std::ranges::find(m_LordIconUnit, icon) - m_LordIconUnit.begin()) + 1;
  m_bUnlockLord = GameDataSystem::GetAccountStageLog(kLordChapter, m_iLordStage, 1) != nullptr;
  // CheckUnlockStage may find nothing, and then the text of the lord tapped before would remain.
  m_unlockText.clear();
  if (const auto before = GameDataSystem::CheckUnlockStage(Join("-", kLordChapter, m_iLordStage, 1))) {
    m_unlockText = StringTable::GetStringByKey("CHAPTER_LORD_UNLOCK_CONDITION", RankText(before->rank_id),
                                               Join("-", before->chapter_id, before->stage_id));
  }
  // The request takes the chapter on the map, which is one more than the lord's stage.
  AppNetworkSystem::GetChapterLordTex(m_iLordStage + 1, {this, &MapMenuUIManager::GetLordTexCallBack});
}

void MapMenuUIManager::GetLordTexCallBack(const Row<WWWResponse>&, int err_code, const std::string&) {
  if (err_code < 0 || !object().active()) return;
  // Reads the flag and clears it in one step, so that the rise in rank is played once and not at
  // the next tap on a lord.
  const bool from_fight = std::exchange(m_bFightCallback, false);
  m_objLordData->Refresh(kLordChapter, m_iLordStage, from_fight);
  m_objLordData->SetPlayButtonState(m_bUnlockLord, m_unlockText);
  m_objLordData->object().SetActive(true);
  // From here on the team window's button leads to the lord's fight and no longer to the cellar's.
  m_enter = &MapMenuUIManager::OnClick_EnterLordFighting;
  if (from_fight) m_objLordData->PlayRankUp(kLordChapter, m_iLordStage);
}

void MapMenuUIManager::ReadyPlayLordStage() {
  const auto stage = GameDataSystem::GetStageData(kLordChapter, m_iLordStage, 1);
  if (!stage) return;
  // Short of action points the player gets the offer to buy some, and the team window stays shut.
  if (GameDataSystem::game_ap() < stage->cost_ap) {
    dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = static_cast<int>(VIP_TYPE::BUY_AP)});
    return;
  }
  ShowTeam(stage);
}

// The five who would go, and whom of them the boss is strong against.
void MapMenuUIManager::ShowTeam(const Row<t_stage_data>& stage) {
  ShowStageMight(m_labelTeamFightPoint, m_labelStageFightPoint, *stage);
  // A stage with 0 fight points has nothing to compare the team with, so its label is hidden after
  // it has been filled.
  m_labelStageFightPoint->object().SetActive(stage->fight_points != 0);
  const auto boss = GameDataSystem::GetCharacterDef(stage->boss_cid);

  // Has to come before the loop, which reads its heroes from the current fight team.
  GameDataSystem::SetupCurrentFightTeam(static_cast<int>(TEAM_TYPE::STAGE_TEAM));
  for (int i = 0; i < std::ssize(charInfoUnit); ++i) {
    const auto hero = GameDataSystem::GetChar(GameDataSystem::m_curr_fight_team->GetCharSn(i));
    // Without a boss the hint gets element 0. An empty place in the team hides its cell, so what
    // was in there before doesn't matter.
    if (hero) charInfoUnit[i]->Refresh_SetBossElementHint(hero, boss ? boss->element : 0);
    charInfoUnit[i]->object().SetActive(hero != nullptr);
  }
  m_nodeTeamWindow->SetActive(true);
}

void MapMenuUIManager::OnClick_EnterLordFighting() {
  MenuSoundManager::PlaySound("UI_OPEN");
  dispatchEvent(Event::LORD_STAGE_CHOOSE_FRIEND_UI_SHOW, {.iDataArray = std::vector{kLordChapter, m_iLordStage, 1}});
  // Loads the stage's blocks while the player is still choosing a friend.
  StageJsonManager::PreLoadStageBlocksJson(kLordChapter, m_iLordStage, 1, {});
  m_nodeTeamWindow->SetActive(false);
  m_objLordData->object().SetActive(false);  // it would take the first step back
}

void MapMenuUIManager::OnClick_EditTeam() {
  m_nodeTeamWindow->SetActive(false);
  m_iCallbackStage = m_iLordStage;
  // With the flag down the stage alone opens nothing: RefreshLordData looks at both.
  m_bFightCallback = false;
  MenuSoundManager::PlaySound("SELECT2");
  object().SetActive(false);
  dispatchEvent(Event::TEAM_MENU_SHOW);
}
