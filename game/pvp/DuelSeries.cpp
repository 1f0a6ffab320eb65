/*
 * Runs the series as a loop driven by events and the ends of clips. BeginDuel raises the banner,
 * whose end dispatches GAME_START; PVPB_RESULT leads to OnDuelEnd, and the end of the result clip
 * asks Decide. At 0 the next pair is set up behind the mask and BeginDuel runs again; otherwise
 * Report closes the loop. The first BeginDuel and ShowFightResult are left to subclasses.
 */
#include "game/pvp/DuelSeries.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/assets/SpriteNameTable.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(DuelSeries)

void DuelSeries::Awake() {
  const auto fill = [this](EventName event, std::array<Ref<DuelCell>, 5>& cells) {
    for (const auto& cell : cells) cell->object().SetActive(false);
    // cells refers to the member array itself, so the listener can use it after fill has returned.
    Listen(this, event, [&cells](GameEvent& evt) {
      const auto fighter = StageCharSystem::instance->m_roster.GetCharDataByTransform(evt.gameObj);
      if (fighter && evt.iData >= 0 && evt.iData < std::ssize(cells)) {
        // Place 0 is in colour, places 1 to 4 are gray.
        cells[evt.iData]->Init(fighter->m_char_icon, evt.iData != 0);
      }
    });
  };
  fill(Event::CHAR_ICON_SET, m_PlayerTeam);
  fill(Event::OPPONENT_ICON_SET, m_OpponentTeam);
  Listen(this, Event::PVPB_RESULT, &DuelSeries::OnDuelEnd);
  for (const auto& part :
       {m_FightRound, m_FightResult, m_animeResultWin, m_animeResultWinLight, m_animeResultLose, m_objResultInfo}) {
    part->SetActive(false);
  }
  m_AllMask->object().SetActive(false);
  GameGlobalMode::m_bTurnOffDamageCamera = false;
}

// ---- One duel

void DuelSeries::BeginDuel() {
  // Only the first duel needs this: later fighters are already shown by OnFadeOutEnd, behind the
  // mask.
  if (std::exchange(m_bFirstInitHp, false)) ShowFighters();
  m_labelFightRound->SetText(RoundText());
  // The banner is still active from the duel before, so it goes off first to start afresh.
  m_FightRound->SetActive(false);
  m_FightRound->SetActive(true);
}

void DuelSeries::OnFightRoundSound() { MenuSoundManager::PlaySound("UI_GB_Ready"); }

void DuelSeries::OnDuelEnd(GameEvent& evt) {
  Count(evt.id);
  // A duel out of time (0) looks and sounds like a lost one; Count has received the number itself.
  const bool won = evt.id == 1;
  MenuSoundManager::PlaySound(won ? "UI_GB_win" : "UI_GB_lose");
  WidgetExtensionMethods::SetSpriteNameByID(m_spriteFightResult,
                                            won ? "EscortFightAtlas_WIN" : "EscortFightAtlas_LOSE");
  DuelCell::WriteResult(m_labelFightResult, won);
  m_FightResult->SetActive(true);
}

void DuelSeries::OnFightResultEnd() {
  const int result = Decide();
  GameGlobalMode::m_bTurnOffDamageCamera = result != 0;
  if (result == 0) return void(CallLater(1, &DuelSeries::StartFadeOut));
  MarkCells();
  dispatchEvent(Event::FUNCTION_UI_HIDE);  // there is nothing left to pause
  Report(result > 0);
}

// ---- On to the next

void DuelSeries::StartFadeOut() {
  m_AllMask->object().SetActive(true);
  m_AllMask->PlayFromStart("AllMaskFadeOut");
}

void DuelSeries::OnFadeOutEnd() {
  m_FightResult->SetActive(false);
  m_AllMask->PlayFromStart("AllMaskFadeIn");
  // The next pair has to be called before MarkCells and ShowFighters, which deal with the coming
  // duel.
  CallNext();
  dispatchEvent(Event::ESCORT_ROB_RESET_CAMERA);
  dispatchEvent(Event::ESCORT_ROB_RESET_GAME_RESULT);
  MarkCells();
  ShowFighters();
}

void DuelSeries::OnFadeInEnd() {
  m_AllMask->object().SetActive(false);
  BeginDuel();
}

// ---- The end

void DuelSeries::ShowFightResult(bool won) {
  MenuSoundManager::StopBGM();
  MenuSoundManager::PlaySound(won ? "UI_GB_Success" : "UI_GB_fall");
  m_FightResult->SetActive(false);
  (won ? m_animeResultWin : m_animeResultLose)->SetActive(true);
  CallLater(won ? 0.92f : 1.85f, &DuelSeries::ShowResultInfo);
}

void DuelSeries::ShowResultInfo() {
  // The delayed call carries no result, so the active win animation tells that the series was won.
  m_animeResultWinLight->SetActive(m_animeResultWin->activeSelf());
  m_objResultInfo->SetActive(true);
  ShowResource();
}
