/*
 * Shows a drawn fortune for a robbery or a guarded trip, lets it be drawn again, and leads on into
 * the fight. ESCORT_AUGUR_SHOW opens it, and a redraw passes through the same Draw. Accepting
 * starts a chain of server requests in which each success triggers the next step: a robbery is
 * started, its target's team fetched and the stage entered, while a guard trip fetches its event,
 * starts and enters. `m_EndAugurFlag` holds off further presses during the chain, and a refusal
 * clears it.
 */
#include "game/escort/EscortAugurManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameModeManager.h"
#include "game/data/StringTable.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(EscortAugurManager)

using namespace GameDataSystem;

namespace {

constexpr int kGuardChapter = 401, kRobChapter = 402, kRobStage = 1, kRank = 1;

const std::string& Target() { return m_escort_robed_string_data->at(0); }

void Enter(int chapter, int stage, GameMode mode) {
  // The mode is set up before the event goes out, so whoever loads the stage finds it in place.
  GameModeManager::SetupGameMode(chapter, stage, kRank, mode, 1);
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{chapter, stage, kRank}});
}

}  // namespace

void EscortAugurManager::Awake() {
  // Listening begins before the object is switched off, because this event is what switches it on
  // again.
  Listen(this, Event::ESCORT_AUGUR_SHOW, &EscortAugurManager::AugurShow);
  object().SetActive(false);
}

void EscortAugurManager::AugurShow(GameEvent& evt) {
  m_bRobs = evt.iData == 1;
  // The flag stays set after a successful departure, so without this reset the next fortune could
  // not be accepted.
  m_EndAugurFlag = false;
  object().SetActive(true);
  Draw(evt.id);
}

// ---- The slip

void EscortAugurManager::Draw(int augur) {
  (m_bRobs ? own::m_escort_rob_augur_id : own::m_escort_guard_augur_id) = augur;
  // The buttons and both effects stay hidden until OnAugurShowEnd, which picks the effect by the
  // title sprite set in ShowAugurDetail.
  for (const auto& part : {m_objAllConfirm, m_objLight, m_objDark}) part->SetActive(false);
  ShowAugurDetail(augur);
  MenuSoundManager::PlaySound("UI_UB_pray");
  m_AnimeAugur->PlayFromStart();
}

void EscortAugurManager::ShowAugurDetail(int id) {
  const auto augur = Lookup(m_escort_augur_data_dict, id);
  // An unknown fortune leaves the previous title and texts in place.
  if (!augur) return;
  m_spriteTitle->SetSprite(augur->augur_title);
  m_labelText->SetText(augur->augur_text);
  m_labelDes->SetText(augur->augur_description);
  const int free = GetAccountResource("escort_augur_points");
  m_labelHintFree->object().SetActive(free > 0);
  m_labelHintFree->SetText(StringTable::GetStringByKey("ESCORT_AUGUR_TIMES", free));
  m_spriteGoldIcon->SetActive(free < 1);
  m_labelHintGold->object().SetActive(free < 1);
}

void EscortAugurManager::AugurDetailSound() {
  const auto& title = m_spriteTitle->spriteName();
  MenuSoundManager::PlaySound(title == "ans_word_good01" || title == "ans_word_good02" ? "UI_UB_pray_good"
                                                                                       : "UI_UB_pray_bad");
}
void EscortAugurManager::OnAugurShowEnd() {
  m_objAllConfirm->SetActive(true);
  m_objLight->SetActive(m_spriteTitle->spriteName() == "ans_word_good01");
  m_objDark->SetActive(m_spriteTitle->spriteName() == "ans_word_bad01");
}

void EscortAugurManager::OnClick_RefreshAugur() {
  const _OnResponseCallback callback{this, &EscortAugurManager::Response_RefreshAugur};
  if (m_bRobs) return AppNetworkSystem::RefreshEscortRobAugur(m_escort_rob_path_id, Target(), 1, callback);
  AppNetworkSystem::RefreshEscortGuardAugur(m_escort_guard_path_id, 1, callback);
}
// The code is the fortune.
void EscortAugurManager::Response_RefreshAugur(const Row<WWWResponse>&, int code, const std::string&) {
  // A code of 0 or less keeps the fortune already on show.
  if (code > 0) Draw(code);
}

// ---- Setting off

void EscortAugurManager::OnClick_EndAugur() {
  if (m_EndAugurFlag) return;
  MenuSoundManager::PlaySound("UI_UB_pray");
  // Without a road there is nothing to pay for.
  m_EndAugurFlag = m_bRobs ? AppNetworkSystem::PrepareStage(kRobChapter, kRobStage, kRank)
                           : AppNetworkSystem::PrepareStage(kGuardChapter, m_escort_guard_path_id, kRank);
  // When PrepareStage returns false the flag is false too, so the button can be pressed again.
  if (!m_EndAugurFlag) return;
  // A target whose robbery has already been started goes straight to the team request, so a retry
  // does not start it a second time.
  if (m_bRobs && m_paid_target == Target()) {
    AskForTeam();
  } else if (m_bRobs) {
    AppNetworkSystem::StartEscortRob(m_escort_rob_path_id, Target(), Then(1, &EscortAugurManager::AskForTeam));
  } else {
    AppNetworkSystem::GetEscortGuardEventHandler(m_escort_guard_path_id, Then(0, &EscortAugurManager::StartGuard));
  }
}

// After a refusal he may try again.
_OnResponseCallback EscortAugurManager::Then(int lowest, Step next) {
  return {this, [=, this](const Row<WWWResponse>&, int code, const std::string&) {
            // `lowest` is the smallest code that counts as success: a code of 0 passes with 0 but
            // is a refusal with 1.
            if (code >= lowest) return (this->*next)();
            m_EndAugurFlag = false;
          }};
}

// An answer that goes wrong from here on doesn't cost him another try.
void EscortAugurManager::AskForTeam() {
  // Noted before the request goes out, so that even a failed answer leaves the target marked for
  // the next try.
  m_paid_target = Target();
  AppNetworkSystem::GetEscortRobedTeamHandler(m_escort_rob_path_id, Target(),
                                              Then(0, &EscortAugurManager::EnterRobStage));
}
void EscortAugurManager::EnterRobStage() {
  own::m_escort_rob_fight_order = 0;
  Enter(kRobChapter, kRobStage, GameMode::DUAL_MODE);
}

void EscortAugurManager::StartGuard() {
  AppNetworkSystem::StartEscortGuard(m_escort_guard_path_id, Then(1, &EscortAugurManager::EnterGuardStage));
}
void EscortAugurManager::EnterGuardStage() {
  BeginEscortGuard(StageJsonManager::GetStageBlocksInfo()->m_total_trigger_area_cnt);
  Enter(kGuardChapter, m_escort_guard_path_id, GameMode::CART_MODE);
}
