/*
 * Celebrates a new team level in a window driven by events. ShowStartLevelUp fills in the details
 * while they are still hidden, then a routine plays the ribbon and reveals them. A press only sets
 * m_bSkip; Update does the closing once the details are on show, and hands on either to the
 * fight's result or to the adventure check. InitAnimLevelUpState is the common reset, run before a
 * show as well as after it. Apart from this, one event stores a callback that another one runs.
 */
#include "game/campaign/FighterTeamLevelUIMgr.h"

#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/StringTable.h"
#include "game/missions/GameEventDef_missions.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

REGISTER(FighterTeamLevelUIMgr)

namespace {
constexpr int kHideFunction = 2004;  // a lesson closes the window

std::string Lit(const std::string& text) { return "[C4E08A]" + text + "[-]"; }
}  // namespace

void FighterTeamLevelUIMgr::Awake() {
  Listen(this, Event::FIGHTER_TEAM_LEVEL_UP, &FighterTeamLevelUIMgr::ShowStartLevelUp);
  Listen(this, Event::REGISTER_CHECK_TEAM_LEVEL_UP, &FighterTeamLevelUIMgr::OnRegisterCallback);
  Listen(this, Event::DO_CHECK_TEAM_LEVEL_UP, &FighterTeamLevelUIMgr::OnDoCallback);
  TeachingManager::RegisterTeachingFuncByID(kHideFunction, {this, &FighterTeamLevelUIMgr::OnTutorilHideLevelUp});
}

// The menu entry holds a callback into this component, so it must not outlive it.
void FighterTeamLevelUIMgr::OnDestroy() { MenuManager::RemoveShowingMenu(object().name); }

void FighterTeamLevelUIMgr::InitAnimLevelUpState() {
  // Stopped first: a routine still waiting would switch the loop and the details on again after
  // they were hidden.
  StopRoutines();
  MenuManager::RemoveShowingMenu(object().name);
  for (auto& object : {m_window, m_AnimLevelUp, m_AnimLoop, m_objDetail}) object->SetActive(false);
  m_PanelLevelUp->SetAlpha(1);
  // The animation leaves the ribbon at y 280, so the next show would start from there.
  m_AnimLevelUp->SetLocalPosition(Vec3(0));
}

void FighterTeamLevelUIMgr::ShowStartLevelUp(GameEvent& evt) {
  // While a fight's result waits for this window, further level-ups are dropped, which keeps the
  // waiting flag from being overwritten.
  if (m_isFightInvite || !evt.iDataArray || evt.iDataArray->size() < 2) return;
  m_bSkip = false;
  m_isFightInvite = evt.bFlag;
  InitAnimLevelUpState();
  SetLevelUpDetail(evt.iDataArray->at(0), evt.iDataArray->at(1));
  m_window->SetActive(true);
  m_AnimLevelUp->SetActive(true);
  MenuManager::AddShowingMenu(object().name, {this, &FighterTeamLevelUIMgr::OnClick_SkipLevelUpInfo});
  TeachingManager::StandBackFor(m_window);
  StartRoutine(PlayTeamLevelUpAnim());
}

// The details come 1.9 seconds in: 1.4 for the ribbon to shrink into place and stand, 0.5 for it
// to move up and make room.
Routine FighterTeamLevelUIMgr::PlayTeamLevelUpAnim() {
  SoundManager::FadeOutBGM(5);
  MenuSoundManager::PlaySound("LEVEL_UP");
  m_AnimLevelUp->SetLocalScale(Vec3(1.4f));
  TweenScale::Begin(*m_AnimLevelUp, 0.3f, Vec3(1));
  co_await Seconds(1.4f);
  TweenPosition::Begin(*m_AnimLevelUp, 0.5f, Vec3(0, 280, 0));
  co_await Seconds(0.5f);
  m_AnimLoop->SetActive(true);
  m_objDetail->SetActive(true);
  dispatchEvent(Event::TEACHING_UNLOCK);
}

void FighterTeamLevelUIMgr::OnClick_SkipLevelUpInfo() { m_bSkip = true; }

// Pressed before there is anything to read, it closes the window as soon as there is.
void FighterTeamLevelUIMgr::Update() {
  if (!m_bSkip || !m_objDetail->active()) return;
  m_bSkip = false;
  InitAnimLevelUpState();
  // The flag is cleared before the event goes out, so ShowStartLevelUp accepts level-ups again
  // from here on.
  if (std::exchange(m_isFightInvite, false)) return dispatchEvent(Event::FIGHT_RESULT_INVITE);
  MenuManager::Check_Adventure_Event();  // a sweep that has brought a level closes without it
}

void FighterTeamLevelUIMgr::OnRegisterCallback(GameEvent& evt) {
  // An event without a callback leaves the stored one in place; a later callback replaces it.
  if (evt.event_callback) m_callback = evt.event_callback;
}
// Emptied before the call, so a callback registered during it is kept for the next time.
void FighterTeamLevelUIMgr::OnDoCallback(GameEvent&) { std::exchange(m_callback, nullptr)(); }

// ---- What the level brings

void FighterTeamLevelUIMgr::SetLevelUpDetail(int level, int next) {
  m_NowLevel->SetText(std::to_string(level));
  m_NowLevelLimit->SetText(std::to_string(level));
  m_NextLevel->SetText(std::to_string(next));
  m_NewLevelLimit->SetText(Lit(std::to_string(next)));
  // AP depends on how many levels were gained, while the three steps below look only at the level
  // reached.
  SetApDetail(next - level);
  SetTeamLevelRewardData(next);
  SetUnlockChapterTex(next);
  CheckUnlockFunc(next);
}

// What there is now has the gifts of the new levels in it already.
void FighterTeamLevelUIMgr::SetApDetail(int levels) {
  const auto limits = GameDataSystem::GetGameParameters("add_ap_level_limit");
  const int gifts = levels * GameConstant("team_level_up_ap_reward", 30);
  const int limit = limits && !limits->empty() ? limits->front()->_value1 : 10;
  const int now = GameDataSystem::game_ap();
  // From the limit on, the gifts are taken off again to get the old amount. With a limit of 10 and
  // 30 a level, going from 11 to 13 with 150 now shows 90 before. Below the limit both labels show
  // the same amount.
  const int before = GameDataSystem::team_level() < limit ? now : now - gifts;
  const auto most = "/" + std::to_string(GameDataSystem::game_ap_max());
  m_NowAp->SetText(Number(before) + most);
  m_NewAp->SetText(Lit(Number(now) + most));
}

void FighterTeamLevelUIMgr::SetTeamLevelRewardData(int level) {
  const auto reward = GameDataSystem::GetTeamLvRewardData(level);
  m_itemUnit->object().SetActive(reward != nullptr);
  if (!reward) return;
  m_itemUnit->Refresh(reward->_type, reward->_item_id, reward->_amount);
  // The reward found may belong to a higher level: at level 12, one for level 15 is shown grey
  // with 3 levels to go.
  const int levels = reward->team_level - level;
  m_itemUnit->m_textureIcon->SetGrey(levels > 0);  // that one is still to come
  m_LabelRewardText->SetText(levels == 0 ? StringTable::GetStringByKey("GET_LEVEL_REWARD_NOW_TEXT")
                                         : StringTable::GetStringByKey("GET_LEVEL_REWARD_LATER_TEXT", levels));
}

void FighterTeamLevelUIMgr::SetUnlockChapterTex(int level) {
  m_UnlockStage->SetActive(false);
  for (const int at : {level, level + 1}) {
    const auto chapters = Lookup(GameDataSystem::m_chap_unlock_level_dict, at);
    // Of several chapters the lowest is named, so {8, 7} gives 7. A missing or empty list gives 0,
    // which moves the loop on to the level after.
    const int first = chapters && !chapters->empty() ? std::ranges::min(*chapters) : 0;
    if (first < 1) continue;
    const auto chapter = GameDataSystem::GetChapterData(first);
    m_LabelChapter->SetText("[b]" + (chapter ? chapter->chapter_name : "") + "[/b]");
    m_LabelUnlockStage->SetText(
        StringTable::GetStringByKey(at == level ? "CHAPTER_UNLOCK_TEXT" : "NEXT_LEVEL_UNLOCK_TEXT"));
    return;
  }
}

void FighterTeamLevelUIMgr::CheckUnlockFunc(int level) {
  m_UnlockFunction->SetActive(false);
  const auto& rows = GameDataSystem::m_team_level_unlock_data;
  if (!rows) return;
  for (const int at : {level, level + 1}) {
    // The new level is searched before the one after it, so at 12 a row for 12 wins over one for
    // 13, wherever they stand in the table. Rows with other flags are passed over, and without a
    // match the block stays hidden.
    const auto opens = [&](auto& row) { return row->team_level == at && (row->open_flag == 1 || row->open_flag == 2); };
    const auto row = std::ranges::find_if(*rows, opens);
    if (row == rows->end()) continue;
    m_UnlockDes->SetText((*row)->description);
    m_LabelUnlockFunc->SetText(
        StringTable::GetStringByKey(at == level ? "FUNCTION_UNLOCK_TEXT" : "NEXT_LEVEL_UNLOCK_TEXT"));
    m_UnlockFunction->SetActive(true);
    return;
  }
}
