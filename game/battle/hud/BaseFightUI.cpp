/*
 * Keeps the counters on the fight's screen up to date. The base Start listens to the manager for
 * the start of the game and for changes of money and things, and Update turns frames into ticks of
 * a real second that call UpdateClock, which the kinds of fight fill in. The clocks read the
 * elapsed time anew from GameDataSystem at each tick instead of adding up seconds themselves. In
 * the fights that count down, the first tick with nothing left sets m_time_up and calls EndTime,
 * which sends the event that ends the fight.
 */
#include "game/battle/hud/BaseFightUI.h"

#include <cmath>

#include "engine/formats/Text.h"
#include "engine/ui/UITweener.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/Theme.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/FightUIManager.h"
#include "game/battle/stage/StageClearManager.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameEventDef_data.h"
#include "game/net/operations/fights.h"

// ---- All kinds

void BaseFightUI::Start() {
  auto& manager = m_FightUIManager;
  Listen(&manager, Event::GAME_START, [this](GameEvent&) { SetupGameDataUI(); });
  Listen(&manager, Event::IN_FIGHT_DATA_UPDATE, [this](GameEvent& event) { RefreshGameDataUI(event); });
  manager.m_StageInfo->SetActive(true);
}

void BaseFightUI::Update() {
  m_frameTimer += Time::real_delta;
  // The rest beyond a second is dropped, so ticks come a little more than a second apart. That
  // does no harm to the times shown, since no clock counts its ticks.
  if (m_frameTimer < 1) return;
  m_frameTimer = 0;
  UpdateClock();
}

std::string BaseFightUI::ConvertToTimerString(int seconds) {
  return seconds < 0 ? "" : Format("{0:00}:{1:00}", seconds / 60, seconds % 60).text;
}

// The last enemy may fall in the last second, or in a burst that goes on beyond it.
bool BaseFightUI::IsUndecided() {
  // StageCharSystem::instance must exist here: the clocks that ask check it beforehand. Without a
  // StageClearManager the stage counts as not yet cleared.
  const auto clear = StageClearManager::Instance;
  return StageCharSystem::instance->IsGamePlaying() && !(clear && clear->IsStageClear());
}

void BaseFightUI::SetLimitTimeLabel(int seconds) {
  m_FightUIManager.m_limitTime_label->SetText(ConvertToTimerString(seconds));
}

int BaseFightUI::FightingSeconds() {
  // Rounds to the nearest second, so 59.6 is already 60, and a timer below zero counts as 0.
  return std::max(0, static_cast<int>(std::nearbyint(GameDataSystem::GetStageFightingTimer())));
}

void BaseFightUI::SetupGameDataUI() {
  using namespace GameDataSystem;
  auto& manager = m_FightUIManager;
  manager.m_block_label->SetText(Join(" / ", m_current_block_id, m_fight_stage_block_cnt));
  manager.m_money_label->SetText(Number(m_fight_stage_money_total));
  manager.m_item_label->SetText(Number(m_fight_stage_item_total));
  const bool waves = GameGlobalMode::IsEventMode() && GameGlobalVariables::m_bWaveMode;
  manager.m_block_label->object().SetActive(!waves && !GameGlobalMode::IsSurviveMode());
  const auto& stage = PlayStageStartHandler::m_stage_data;
  // A negative time empties the label, so a stage without a limit shows no "00:00".
  if (stage && stage->time_limit < 1) SetLimitTimeLabel(-1);
}

void BaseFightUI::RefreshGameDataUI(GameEvent& event) {
  MenuSoundManager::PlaySound(event.bData ? "COINS" : "TREASURE");
  auto& manager = m_FightUIManager;
  // The flag that picks the sound decides here too: with bData set the chest stays still.
  if (const auto chest = manager.m_anim_Chest->GetComponent<Animation>(); chest && !event.bData) chest->PlayFromStart();
  const auto money = Number(GameDataSystem::m_fight_stage_money_total);
  // The texts are compared, so the label jumps only when the sum as shown has changed. The tween
  // must go back to its beginning first, or one that has run to its end would have nowhere to go.
  if (manager.m_money_label->text() != money) {
    manager.m_money_label->SetText(money);
    if (const auto tween = manager.m_money_label->object().GetComponent<TweenScale>()) {
      tween->ResetToBeginning();
      tween->PlayForward();
    }
  }
  manager.m_item_label->SetText(Number(GameDataSystem::m_fight_stage_item_total));
}

// ---- Stages

void NormalStageFightUI::Start() {
  BaseFightUI::Start();
  if (const auto& stage = PlayStageStartHandler::m_stage_data) m_stage_time_limit = std::max(stage->time_limit, 0);
  const bool untimed =
      GameGlobalMode::IsEventMode() || GameGlobalMode::IsADVMode() || StageLoadingSystem::m_stage_name == "0_0_0";
  if (untimed) m_FightUIManager.m_obj_limit_time->SetActive(false);
  SetLimitTimeLabel(m_stage_time_limit > 0 ? FightingSeconds() : -1);  // a later block goes on counting
}

void NormalStageFightUI::UpdateClock() {
  if (m_stage_time_limit > 0) SetLimitTimeLabel(FightingSeconds());
}

// ---- Holding out

void SurviceStageFightUI::Start() {
  BaseFightUI::Start();
  if (const auto stage = GameDataSystem::GetCurrentSelectedStage()) m_stage_time_limit = stage->time_limit;
  m_FightUIManager.m_obj_limit_time->SetActive(true);
}

void SurviceStageFightUI::UpdateClock() {
  if (!StageCharSystem::instance || m_time_up || m_stage_time_limit <= 0) return;
  int left = m_stage_time_limit - FightingSeconds();
  if (left < 1) {
    // Set before EndTime, so that the end is announced once: later ticks return at the top. With a
    // limit of 60, a timer of 59.6 gives 60 - 60 = 0 and ends it.
    m_time_up = true;
    left = 0;
    EndTime();
  }
  SetLimitTimeLabel(left);
  if (left < 5) m_FightUIManager.m_limitTime_label->SetColour(Theme::kBadLight);
}

void SurviceStageFightUI::EndTime() { dispatchEvent(Event::SURVIVE_STAGE_CLEAR); }
void TeamStageFightUI::EndTime() {
  // m_time_up is set by now, so a fight found decided at this moment is not asked again.
  if (IsUndecided()) dispatchEvent(Event::GAME_OVER);
}
