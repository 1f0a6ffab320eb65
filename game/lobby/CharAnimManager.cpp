/*
 * Plays the entrance of one hero after another from a queue of ids that an event fills. ShowNext
 * takes the next hero, Prepare fills in the texts, and the Play routine fades in, makes the noise
 * of the rank and reveals him; it then goes on to ShowNext while heroes are left, or lets a tap
 * close the window. An earlier tap jumps to the reveal, so Play and OnClick_Skip share
 * m_isFinishing to avoid revealing him twice. Finish hides the window and runs the opener's
 * callback.
 */
#include "game/lobby/CharAnimManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(CharAnimManager)

using LanguageStringTable::GetText;
using StringUtility::StringFormat;

void CharAnimManager::Awake() {
  Listen(this, Event::SHOW_CHAR_ANIM, &CharAnimManager::OnShow);
  object().SetActive(false);
}

// Pending calls have to go with the window: a late SetCanFinish would set m_isCanFinish again
// after Finish has cleared it.
void CharAnimManager::OnDisable() {
  HidePieces();
  m_ObjNameText->SetActive(false);
  nodeAnim->SetActive(false);
  CancelCalls(&CharAnimManager::SetCanFinish);
  CancelCalls(&CharAnimManager::DelayShow);
  m_lock.Release();
}

void CharAnimManager::OnShow(GameEvent& evt) {
  btn_yes_callback = evt.btn_yes_callback;
  // Without an array the queue stays as it is; with one the old ids are replaced.
  if (evt.strDataArray) m_char_cid.assign(evt.strDataArray->begin(), evt.strDataArray->end());
  const auto count = "[00ff00]" + std::to_string(evt.iData) + "[-]";
  const auto text = StringTable::GetStringByKey("UI_SHOW_CHAR_PEICE_ANIMATION");
  // An empty text is the sign for ShowAll to leave the label hidden.
  charPeiceLabel->SetText(evt.iData > 0 ? StringFormat(text, count) : "");
  charPeiceLabel->object().SetActive(false);
  ShowNext();
}

// ---- One after the other

Row<t_character_data> CharAnimManager::TakeNext() {
  // Ids without a table row are dropped, so one unknown id does not end the series.
  while (!m_char_cid.empty()) {
    const auto hero = GameDataSystem::GetCharacterDef(m_char_cid.front());
    m_char_cid.pop_front();
    if (hero) return hero;
  }
  return nullptr;
}

void CharAnimManager::ShowNext() {
  MenuSoundManager::StopAllSound();  // the last one's fanfare is long
  // An older Play or a delayed reveal would otherwise go on over the new hero.
  StopRoutines();
  CancelCalls(&CharAnimManager::ShowNext);
  CancelCalls(&CharAnimManager::DelayShow);
  const auto hero = TakeNext();
  if (!hero) return Finish();
  // DelayShow does nothing while the model is active, so without this the next model would not
  // play its start.
  HidePieces();
  Prepare(*hero);
  object().SetActive(true);
  StartRoutine(Play());
}

void CharAnimManager::Prepare(const t_character_data& hero) {
  m_iRank = hero.rank;
  m_isFinishing = false;
  model_Name_Label->SetText(hero.c_name);
  model_InfoNum->SetText(GetText("REWARDSWINDOW_04", hero.talent));
  model_Content->SetText(GetText("REWARDSWINDOW_05", hero.feature));
  model_ElementType->SetSprite("type_iconball0" + std::to_string(hero.element));
  model_Name_Tex->Load(GameDataSystem::GetCharHeadTexName(hero.cid) + "_name");
  MyBlackManModelStage::SetupPreviewData(hero.cid, -1);
  MyBlackManModelStage::SetupPreviewMode(true, false, 0, false);
}

Routine CharAnimManager::Play() {
  const auto panel = object().GetComponent<UIWidget>();
  panel->SetAlpha(0);
  nodeAnim->SetActive(true);
  // Alpha grows by 2.5 a second, about 0.4 seconds in all; the cap at 1 ends the loop.
  while (panel->alpha() < 1) {
    panel->SetAlpha(std::min(panel->alpha() + 2.5f * Time::delta, 1.0f));
    co_await NextFrame();
  }

  constexpr std::array sounds{"CARD_GET1", "CARD_GET4", "CARD_GET2", "CARD_GET2"};
  constexpr std::array waits{0.0f, 1.0f, 1.5f, 1.5f};
  // The check keeps the index within 0 to 3: rank 5 takes index 2, so CARD_GET2 and 1.5 seconds.
  // Other ranks make no noise and do not wait.
  if (m_iRank >= 3 && m_iRank <= 6) {
    MenuSoundManager::PlaySound(sounds[m_iRank - 3]);
    if (m_iRank > 3) ShowTicket();
    co_await Seconds(waits[m_iRank - 3]);
  }
  animCharBgCircle->object().SetActive(true);
  animCharBgCircle->PlayFromStart();
  co_await Seconds(0.4f);
  // A tap may have revealed him during the waits; a second ShowAll would repeat the sound.
  if (!m_isFinishing) {
    DelayShow();
    ShowAll();
  }
  co_await Seconds(2);

  if (!m_char_cid.empty()) {
    // Delayed, because ShowNext stops the running routines and this is one of them.
    CallLater(0, &CharAnimManager::ShowNext);
  } else if (!m_isCanFinish) {
    // Makes OnClick_Skip ignore taps during the second until SetCanFinish.
    m_isFinishing = true;
    CallLater(1, &CharAnimManager::SetCanFinish);
  }
}

// It shakes until it bursts, when he comes. Whoever is seen already needs none.
void CharAnimManager::ShowTicket() {
  const auto& ticket = particleEffect.at(m_iRank == 4 ? 0 : 1);
  ticket->SetActive(true);
  if (m_isFinishing) ticket->GetComponent<Animation>()->state().SetPart(1);
}

void CharAnimManager::DelayShow() {
  // A tap after Play's own reveal leads here again; the guard keeps the start animation from
  // playing twice.
  if (nodeCharModel->activeSelf()) return;
  nodeCharModel->SetActive(true);
  for (const auto& model : nodeCharModel->GetComponentsInChildren<UIModel>()) model->PlayOnce("start");
}

void CharAnimManager::ShowAll() {
  nodeCharBgShine->SetActive(true);
  specCharLight->SetActive(m_iRank > 4);
  // Rank 3 has index 0, so rank 5 needs a list of at least three. Outside the list there is no
  // emblem, name or ball effect.
  const int emblem = m_iRank - 3;
  if (emblem >= 0 && emblem < std::ssize(objRankTex)) {
    objRankTex[emblem]->SetActive(true);
    m_ObjNameText->SetActive(true);
    objBallParticle->SetActive(true);
  }
  charPeiceLabel->object().SetActive(!charPeiceLabel->text().empty());
  MenuSoundManager::PlaySound("CARD_STAR");
}

void CharAnimManager::HidePieces() {
  for (const auto* pieces : {&particleEffect, &objRankTex}) {
    for (const auto& piece : *pieces) piece->SetActive(false);
  }
  for (const auto& piece : {objBallParticle, nodeCharModel, nodeCharBgShine, specCharLight, m_ObjNameText}) {
    piece->SetActive(false);
  }
  animCharBgCircle->object().SetActive(false);
}

void CharAnimManager::Finish() {
  m_isCanFinish = false;
  MyBlackManModelStage::HidePreview();
  object().SetActive(false);
  constexpr int kFirstPieces = static_cast<int>(TeachingDef::CHAR_PIECE_FUSION);
  if (TeachingManager::IsTutorialRunning() && TeachingManager::GetCurTeachingId() == kFirstPieces) {
    TeachingManager::Run(kFirstPieces, 3, false);  // the lesson goes on with him
  }
  // The member is emptied before the call, so a callback that opens this window again keeps the
  // one it sets.
  std::exchange(btn_yes_callback, {})();
}

// ---- Taps

void CharAnimManager::OnClick_Skip() {
  // The first tap shows him whole, taps in the next second are ignored, and one after that goes
  // on.
  if (m_isCanFinish) return ShowNext();
  if (m_isFinishing) return;
  for (const auto& clip : {animCharBgCircle, m_animWhiteShine, m_animBlackLighting}) clip->state().SetPart(1);
  m_isFinishing = true;
  if (m_iRank > 3) ShowTicket();
  ShowAll();
  CallLater(0.5f, &CharAnimManager::DelayShow);
  CallLater(1, &CharAnimManager::SetCanFinish);
}

void CharAnimManager::SetCanFinish() {
  m_isCanFinish = true;
  m_isFinishing = false;
}
